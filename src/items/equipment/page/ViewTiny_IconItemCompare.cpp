/*
 * Shows an offered item beside a second card of the same kind, which is given no item. Both cards
 * are filled before the window opens, and the caller's action is kept until closing, where it runs
 * first.
 */
#include "items/equipment/page/ViewTiny_IconItemCompare.h"

#include "data/Equip.h"
#include "items/StoreItem.h"
#include "items/equipment/page/UI_EquipSimpleInfo.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_IconItemCompare, IView_Tiny)

Ref<ViewTiny_IconItemCompare> ViewTiny_IconItemCompare::Instance() {
  return SingleView<ViewTiny_IconItemCompare>::Instance();
}

void ViewTiny_IconItemCompare::Open(const Ptr<Equip>& equip, ActionDefault actOut) {
  _actOut = std::move(actOut);
  const BagViewItemType kind = StoreItem::CreateStoreItemData(equip->ID)->m_viewItemType;
  m_CurrentEquip->OpenItemInfo(kind, equip);
  m_CompareEquip->OpenItemInfo(kind, nullptr);
  IView_Tiny::Open();
}

void ViewTiny_IconItemCompare::Out() {
  _actOut();
  IView_Tiny::Out();
}

}  // namespace game
