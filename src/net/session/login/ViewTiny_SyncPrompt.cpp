/*
 * Shows a text and runs the given action when the player agrees. Insist hides the close button,
 * and escape works only while that button is shown.
 */
#include "net/session/login/ViewTiny_SyncPrompt.h"

#include "engine/widgets.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"

namespace game {

REGISTER(ViewTiny_SyncPrompt, IView_Tiny)

void ViewTiny_SyncPrompt::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnSync->onClick = {this, &ViewTiny_SyncPrompt::Do};
  m_btnClose->onClick = {this, [this] { Close(); }};
}

void ViewTiny_SyncPrompt::Show(std::string_view lblContent, ActionDefault act, int i) {
  m_lblContent->text(std::string(lblContent));
  Act = std::move(act);
  m_btnClose->node()->active(i != Insist);
  Open();
}

void ViewTiny_SyncPrompt::Do() {
  // Locked before the action runs; the other way round, an action that releases the lock at once
  // would leave the screen locked.
  View_Masks::LockCircle(true);  // the action's to release
  Act();
  Close();
}

void ViewTiny_SyncPrompt::OnTinyEscape() {
  if (m_btnClose->node()->activeSelf()) IView_Tiny::OnTinyEscape();
}

}  // namespace game
