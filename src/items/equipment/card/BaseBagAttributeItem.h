// One value of a rod or reel in the result of an upgrade: the bar grows from the old value to the new one, the number
// counts along, and then the next row begins.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "items/equipment/card/LvUpType.h"

namespace game {

class BaseBagAttributeItem : public Component {
 public:
  ActionDefault NextAttributeAnim;  // starts the next row
  // `max` of `allMax` is the bar's place; `lastFill` and `fill` are parts of that.
  void InitData(float last, float cur, float allMax, float max, float lastFill, float fill, const std::string& name,
                LvUpType changeKind);

 protected:
  void Tick() override;

 private:
  void PlayAttributeAnim();  // called by the row's clip
  float _addData = 0, _attributeCur = 0;
  float oddsValue = 0;  // the part of the bar that the place takes
  float rate = 1;       // from the fill to the value
  Ref<Label> m_lblName, m_lblBaseData, m_lblAddData;
  Ref<Sprite> spr_curMax;
  Ref<TweenFill> m_tweenFill;
  Ref<ClipPlayer> _anim;
  FIELDS(BaseBagAttributeItem, m_lblName, m_lblBaseData, m_lblAddData, spr_curMax, m_tweenFill, _anim)
  OPERATIONS(BaseBagAttributeItem, PlayAttributeAnim)
};

}  // namespace game
