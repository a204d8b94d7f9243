/*
 * Hides the reel while two pages are up, turns from the first to the second, and then destroys its
 * own node; that destruction brings back the reel and the top bar.
 */
#include "tutorial/guides/NewUserGuideS.h"

#include "engine/widgets.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(NewUserGuideS, Component)

namespace {

void ShowReel(bool isShown) {
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->m_goReelParent->active(isShown);
}

}  // namespace

void NewUserGuideS::OnCreated() {
  ShowReel(false);
  m_btnClose->onClick = {this, &NewUserGuideS::_CloseOnclick};
}

void NewUserGuideS::_CloseOnclick() {
  // Whether the end page is active tells the second tap from the first, so that page has to start
  // inactive.
  if (m_txEnd->node()->active()) return Destroy(node());
  m_txFirst->node()->active(false);
  m_txEnd->node()->active(true);
  m_lblText->key("_ExitGuide");
}

void NewUserGuideS::OnDestroyed() {
  ShowReel(true);
  if (const auto top = SingleView<ViewInner_CommTops>::Living()) top->SetTopBarActive(true);
}

}  // namespace game
