/*
 * Shows one lure or line on a single page, filled before the window opens and again on a refresh.
 * While it is open the top bar's way back closes it, and Out clears that action for the next
 * window.
 */
#include "items/equipment/page/ViewTiny_NewLLInfo.h"

#include "engine/widgets.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/equipment/page/UI_LureLineInfo.h"
#include "player/zq_UserInfo.h"

namespace game {

REGISTER(ViewTiny_NewLLInfo, IView_Tiny)

Ref<ViewTiny_NewLLInfo> ViewTiny_NewLLInfo::Instance() { return SingleView<ViewTiny_NewLLInfo>::Instance(); }

void ViewTiny_NewLLInfo::In() {
  IView_Tiny::In();
  ViewInner_CommTops::Instance()->actOut = {this, [this] { Close(); }};
}

void ViewTiny_NewLLInfo::Open(const Ptr<StoreItem>& data, bool refresh) {
  m_CurrentEquip->OpenItemInfo(data, zq_UserInfo::Instance().GetProp(data->m_strPropID));
  if (!refresh) IView_Tiny::Open();
}

void ViewTiny_NewLLInfo::Out() {
  ActOut();
  ViewInner_CommTops::Instance()->actOut = {};
  IView_Tiny::Out();
}

}  // namespace game
