/*
 * Uses one window for two messages, and runs m_TutComplete on its way out. ShowProtect3End changes
 * the text and the button's action before it opens, so its button leaves PreStart::FirstGuide
 * alone.
 */
#include "tutorial/hints/ViewTiny_TutCom.h"

#include "boot/PreStart.h"
#include "engine/widgets.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_TutCom, IView_Tiny)

void ViewTiny_TutCom::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnSure->onClick = {this, &ViewTiny_TutCom::Welcome};
}

void ViewTiny_TutCom::ShowWelcome() { Open(); }

void ViewTiny_TutCom::ShowProtect3End() {
  m_lblText->key("_Tut_ProEnd");
  m_btnSure->onClick = {this, [this] { Close(); }};
  Open();
}

void ViewTiny_TutCom::Welcome() {
  PreStart::FirstGuide = false;
  Close();
}

void ViewTiny_TutCom::Out() {
  RunOnce(m_TutComplete);
  IView_Tiny::Out();
}

}  // namespace game
