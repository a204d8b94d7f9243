/*
 * Fills in an item's name, icon, background and water corner from its StoreItem, so that rows and
 * popups show it alike.
 */
#include "items/market/MarketItem.h"

#include "engine/widgets.h"
#include "items/StoreInfoS.h"
#include "items/StoreItem.h"
#include "ui/icon/IconItem.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/text/labels.h"

namespace game {

REGISTER(MarketItem, Component)

void MarketItem::Show(const StoreItem& item, bool asPart) {
  const bool isRod = item.m_viewItemType == BagViewItemType::Rod;
  // With asPart, an id such as Rod1 is looked up as D_Rod1.
  ZqUtil::SetTextShadow(lblName, LocalizationFishS::Get((asPart ? "D_" : "") + item.m_strPropID));
  m_IconBg->sprite = StoreInfoS::GetPropBg(item.m_strPropID);
  m_Icon->spriteName(item.m_strTuBiao);
  m_Icon->node()->localEuler({0, 0, isRod ? 10.0F : 0.0F});
  m_ItemType->sprite = item.m_WaterType.empty() ? "" : item.m_WaterType + "Corner";
}

}  // namespace game
