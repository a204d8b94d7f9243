/*
 * Fills one row and lets its bar and number grow together. InitData prepares the tween before it
 * starts the clip, because the clip calls PlayAttributeAnim, which plays it; Tick then reads the
 * number off the tween.
 */
#include "items/equipment/card/BaseBagAttributeItem.h"

#include <cmath>

#include "engine/animator.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {

REGISTER(BaseBagAttributeItem, Component)

void BaseBagAttributeItem::InitData(float last, float cur, float allMax, float max, float lastFill, float fill,
                                    const std::string& name, LvUpType changeKind) {
  m_lblName->text(name);
  m_lblBaseData->text(engine::Text::Of(cur));
  oddsValue = max / allMax;
  spr_curMax->fill(oddsValue);
  _addData = std::nearbyint(cur - last);
  m_lblAddData->node()->active(cur > last);
  m_lblAddData->text("+" + engine::Text::Of(_addData));
  _attributeCur = std::abs(cur);
  const bool isMade = changeKind == LvUpType::Synthetic;  // then it grows from nothing
  const float end = isMade ? lastFill : cur == max ? 1 : fill;
  m_tweenFill->from = isMade ? 0 : oddsValue * lastFill;
  m_tweenFill->to = oddsValue * end;
  m_tweenFill->Reset();
  // An empty end would divide by 0.
  rate = end == 0 ? 1 : 1 / end;
  _anim->Start();
}

void BaseBagAttributeItem::Tick() {
  if (_addData <= 0) return;
  // The way back from fill to value: with max 50 of 100, cur 40 and fill 0.8 the tween ends at
  // 0.4, and 0.4 * 1.25 * 40 / 0.5 = 40.
  m_lblBaseData->text(engine::Text::Of(std::nearbyint(m_tweenFill->value() * rate * _attributeCur / oddsValue)));
}

void BaseBagAttributeItem::PlayAttributeAnim() {
  m_tweenFill->Play();
  // The next row starts at once, not when this bar is full.
  NextAttributeAnim();
}

}  // namespace game
