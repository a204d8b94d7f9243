/*
 * Fills the cell from an item's id, which serves both as the sprite's name and as the key to its
 * stars. Jewels count five and gold four; for other ids the item data is asked.
 */
#include "ui/reward/RewardAtRew.h"

#include "data/constants/zq_CommonValue.h"
#include "data/zq_PropCommon.h"
#include "engine/widgets.h"
#include "ui/icon/IconItem.h"
#include "ui/widgets/ItemStar.h"

namespace game {

REGISTER(RewardAtRew, Component)

namespace {

int StarsOf(std::string_view id) {
  if (id == zq_CommonValue::JEWEL_ID) return 5;
  return id == zq_CommonValue::GOLD_ID ? 4 : zq_PropCommon::GetPropStar(id);
}

}  // namespace

void RewardAtRew::Reward(std::string_view count, std::string_view strIcon) {
  m_icon->spriteName(std::string(strIcon));
  if (const Ref<Widget> picture = m_icon->Get<Widget>()) picture->size({60, 63});
  if (m_itemStar) m_itemStar->Star(StarsOf(strIcon));
  m_lblCount->text("x" + std::string(count));
}

}  // namespace game
