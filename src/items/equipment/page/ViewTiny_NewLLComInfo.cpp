/*
 * Puts a chosen lure or line beside the worn one of its kind. One helper fills both pages and
 * gives each the means to close the window; a refresh fills them without opening.
 */
#include "items/equipment/page/ViewTiny_NewLLComInfo.h"

#include "engine/widgets.h"
#include "items/BagDataTool.h"
#include "items/equipment/page/UI_LureLineInfo.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_NewLLComInfo, IView_Tiny)

Ref<ViewTiny_NewLLComInfo> ViewTiny_NewLLComInfo::Instance() { return SingleView<ViewTiny_NewLLComInfo>::Instance(); }

void ViewTiny_NewLLComInfo::Open(const Ptr<StoreItem>& data, bool refresh) {
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  const BagViewItemType kind = data->m_viewItemType;
  const std::string& other = kind == BagViewItemType::Lure ? worn.LureID : worn.LineID;
  const auto fill = [this](const Ref<UI_LureLineInfo>& page, const Ptr<StoreItem>& item, const std::string& id) {
    page->ActOut = {this, [this] { Close(); }};
    page->OpenItemInfo(item, zq_UserInfo::Instance().GetProp(id));
  };
  fill(m_CurrentEquip, data, data->m_strPropID);
  // Nothing may be worn in this slot. The ID is then empty, and the page gets a null item instead
  // of one looked up by that ID.
  fill(m_CompareEquip, other.empty() ? nullptr : BagDataTool::GetStoreBase(kind, other), other);
  if (!refresh) IView_Tiny::Open();
}

void ViewTiny_NewLLComInfo::Out() {
  ActOut();
  // Closing the window lets the lure lesson go on if it is running.
  Tut_Switch::GoOn(Tut_Switch::sm_bTutEquipLure, &Tut_Switch::TutEquipLure);
  IView_Tiny::Out();
}

}  // namespace game
