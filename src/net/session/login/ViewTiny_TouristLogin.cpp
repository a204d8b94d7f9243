#include "net/session/login/ViewTiny_TouristLogin.h"

#include "engine/widgets.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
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
  if (!LocalizationFishS::IsEnglish()) return;
  m_lblContent->text(
      "Currently for the visitor account, in order to prevent the loss of visitor records, please bind the account as "
      "soon as possible!");
  m_lblContent->font(20);
  m_lblContent->spacing({1, 6});
  btn_Bind->SetText("Enter the game", false);
  btn_Tourist->SetText("Going right now", false);
  for (const Ref<ClickDad>& button : {btn_Bind, btn_Tourist}) {
    button->Text()->font(22);
    button->Text()->spacing(Vec2(0));
  }
}

void ViewTiny_TouristLogin::Open(ActionDefault act) {
  isExit = false;
  m_actGuest = std::move(act);
  View_Masks::ForceUnLock();
  IView_Tiny::Open();
}

void ViewTiny_TouristLogin::Choose(ActionDefault act) {
  if (std::exchange(isExit, true)) return;
  Close();
  act();
}

void ViewTiny_TouristLogin::Out() {
  if (isExit) IView_Tiny::Out();
}

}  // namespace game
