/*
 * Brings the aquarium's top bar, passes on the back key and shows the number of ripe fish on an
 * icon. The icon reads the number when it appears and follows EventRipe until it is hidden.
 */
#include "aquarium/screens/Manager_AquaUIS.h"

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/sim/RefreshFishReward.h"
#include "engine/widgets.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "tutorial/Tut_Switch.h"

namespace game {

REGISTER(Manager_AquaUIS, Component)
REGISTER(AquaIcon, Component)

Routine Manager_AquaUIS::TakeBar() {
  ViewInner_CommTops::Instance()->INCtrlBySceneType(CurrUIView::Aqua);
  co_await Seconds(0.35F);
  ViewInner_CommTops::SetCurrUI(CurrUIView::Aqua);
}

void Manager_AquaUIS::OnSceneEscape() {
  if (!Tut_Switch::IsTutMode()) ViewInner_CommTops::TryExit();
}

// What the psionic fish have brought is marked here too.
void AquaIcon::OnStarted() { RefreshFishReward::RefreshReward(); }

void AquaIcon::OnShown() {
  // The event tells of changes only, so the present number is read first.
  SetRipe(AquaUISceneManager::instance()->Ripe());
  AquaUISceneManager::instance()->EventRipe += {this, &AquaIcon::SetRipe};
}

void AquaIcon::OnHidden() {
  // The manager may be gone before the icon, and then there is nothing to leave.
  if (AquaUISceneManager::IsThere()) AquaUISceneManager::instance()->EventRipe -= {this, &AquaIcon::SetRipe};
}

void AquaIcon::SetRipe(int Num) {
  // The count starts at -1, so a first 0 still gets through and clears the label.
  if (_ripeCot == Num) return;
  _ripeCot = Num;
  Tipe->alpha(Num > 0 ? 1 : 0.001F);
  Lbl_ripeCot->text(Num > 0 ? std::to_string(Num) : "");
}

}  // namespace game
