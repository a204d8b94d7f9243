/*
 * Fills an icon, a count and a grade frame that the caller hands in, by one item id.
 */
#include "items/cells/iconItems.h"
#include "data/constants/zq_CommonValue.h"
#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "ui/icon/IconItem.h"
#include "ui/text/amounts.h"

namespace game {

void ZqUtil::SetIcomItem(std::string_view Id, int num, const Ref<IconItem>& icon, const Ref<Label>& lblNum,
                         const Ref<Sprite>& iconBg) {
  iconBg->sprite = StoreInfoS::GradeSprite(Id);
  const bool isGold = Id == zq_CommonValue::GOLD_ID;
  // For these the id itself names the picture, so no StoreItem is made.
  if (isGold || Id == zq_CommonValue::EXP_ID || Id == zq_CommonValue::JEWEL_ID) {
    icon->spriteName(std::string(Id));
    return lblNum->text(isGold ? StoreFontChangeFomat(num) : std::to_string(num));
  }
  const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(Id);
  // An id without a store item still gets a picture name, the id.
  icon->spriteName(item ? item->m_strTuBiao : std::string(Id));
  lblNum->text("x" + std::to_string(num));
  const bool isLong =
      item && (item->m_viewItemType == BagViewItemType::Rod || item->m_viewItemType == BagViewItemType::DebrisRod);
  // Rods lean by 10 degrees; others are set to 0, since the icon may have shown a rod before.
  icon->node()->localEuler({0, 0, isLong ? 10.0F : 0.0F});
}

}  // namespace game
