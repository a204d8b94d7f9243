/*
 * Fills two pages of the same kind, the chosen item and the worn one, and then opens the window
 * unless this is a refresh. Either page can close the window or have both filled again.
 */
#include "items/equipment/page/ViewTiny_NewCompareItem.h"

#include "boot/PreStart.h"
#include "data/zq_PropCommon.h"
#include "engine/device.h"
#include "items/BagDataTool.h"
#include "items/equipment/page/UI_EquipInfo.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_NewCompareItem, IView_Tiny)

Ref<ViewTiny_NewCompareItem> ViewTiny_NewCompareItem::Instance() {
  return SingleView<ViewTiny_NewCompareItem>::Instance();
}

void ViewTiny_NewCompareItem::Open(const Ptr<StoreItem>& storeItem, bool refresh, const Ptr<Trial>& lentAs) {
  mainStore = storeItem;
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  const BagViewItemType kind = storeItem->m_viewItemType;
  // Whatever is not a rod is treated as a reel.
  const std::string& other = kind == BagViewItemType::Rod ? worn.RodID : worn.ReelID;
  zq_UserInfo& player = zq_UserInfo::Instance();
  const auto fill = [&](const Ref<UI_EquipInfo>& page, const Ptr<StoreItem>& item, const Ptr<Trial>& trial) {
    page->ActOut = {this, [this] { Close(); }};
    // Both pages keep the chosen item's trial here, not their own, because the refill starts from
    // the chosen item. It is copied, so it outlasts this call.
    page->RoadOut = {this, [this, lentAs] { Open(mainStore, true, lentAs); }};
    // Set before the page is filled, so that the filling can take the trial into account.
    page->lentAs = trial;
    page->OpenItemInfo(item, player.GetProp(item->m_strPropID), true);
  };
  fill(m_CurrentEquip, storeItem, lentAs);
  fill(m_CompareEquip, BagDataTool::GetStoreBase(kind, other), zq_PropCommon::GetUserTrial(player.GetProp(other)));
  if (!refresh) IView_Tiny::Open();
}

void ViewTiny_NewCompareItem::In() {
  IView_Tiny::In();
  if (!Tut_Switch::IsTutMode()) PreStart::Instance->CommonMarkDestroy(false);
  constexpr int kLooksForGear = 4;
  const bool isTaught = Preferences::Int("Index_GuideChange") == kLooksForGear;
  // The hand points at the button only when the stored guide step is the one for gear and the item
  // suits the water.
  if (isTaught && BagDataTool::IsEquipAdaptWater(mainStore->m_strPropID)) {
    ShowHandGuide(m_CurrentEquip->m_BtnEquip->node());
  }
}

void ViewTiny_NewCompareItem::Out() {
  ActOut();
  if (Tut_Switch::sm_bTutUpgrade) PreStart::Instance->CommonMarkDestroy(false);
  IView_Tiny::Out();
}

}  // namespace game
