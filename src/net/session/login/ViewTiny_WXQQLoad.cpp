/*
 * Keeps the callback given to Show, closes when a button is pressed, and then passes on the
 * choice: 1 for QQ, 2 for WeChat.
 */
#include "net/session/login/ViewTiny_WXQQLoad.h"

#include "ui/button/ClickDad.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_WXQQLoad, IView_Tiny)

Ref<ViewTiny_WXQQLoad> ViewTiny_WXQQLoad::Instance() { return SingleView<ViewTiny_WXQQLoad>::Instance(); }

void ViewTiny_WXQQLoad::OnCreated() {
  IView_Tiny::OnCreated();
  BtnWX->onClick = {this, [this] { Choose(WeChat); }};
  BtnQQ->onClick = {this, [this] { Choose(QQ); }};
}

void ViewTiny_WXQQLoad::Show(ActionGeneric<int> act) {
  m_act = std::move(act);
  Open();
}

void ViewTiny_WXQQLoad::Choose(int messenger) {
  // Closed first, so the popup is dealt with before the callback starts the login.
  Close();
  RunOnce(m_act, messenger);
}

}  // namespace game
