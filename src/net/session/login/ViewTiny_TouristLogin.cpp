/*
 * Runs the action of the way that the player chooses. Open clears isExit and Choose sets it; until
 * then Out does nothing, which keeps the popup up.
 */
#include "net/session/login/ViewTiny_TouristLogin.h"

#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_TouristLogin, IView_Tiny)

Ref<ViewTiny_TouristLogin> ViewTiny_TouristLogin::Instance() { return SingleView<ViewTiny_TouristLogin>::Instance(); }

void ViewTiny_TouristLogin::OnCreated() {
  IView_Tiny::OnCreated();
  btn_Tourist->onClick = {this, [this] {
                            constexpr int guest = 1;
                            zq_UserInfo::REGIST_TYPE = guest;
                            Choose(m_actGuest);
                          }};
  btn_Bind->onClick = {this, [this] { Choose(ActBind); }};
}

void ViewTiny_TouristLogin::Open(ActionDefault act) {
  isExit = false;
  m_actGuest = std::move(act);
  View_Masks::ForceUnLock();
  IView_Tiny::Open();
}

void ViewTiny_TouristLogin::Choose(ActionDefault act) {
  // The exchange returns the old value, so a second press on either button ends here and only one
  // action runs. It comes before Close because Out needs the flag set.
  if (std::exchange(isExit, true)) return;
  Close();
  act();
}

void ViewTiny_TouristLogin::Out() {
  if (isExit) IView_Tiny::Out();
}

}  // namespace game
