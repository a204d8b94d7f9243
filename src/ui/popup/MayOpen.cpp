/*
 * Decides from the open popups, button shields, lessons, screen changes and the fishing round
 * whether something may open unasked.
 */
#include "ui/popup/MayOpen.h"

#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/SubCtrl_CastSPower.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UISceneManager.h"

namespace game {

bool ZqUtil::IsCasting() {
  const auto power = InGameUICtrlS::GetCtrl_CastPower();
  // A missing power control or rod counts as not casting.
  return (power && power->isOn()) || (GameRodCtrl::Instance && !GameRodCtrl::Instance->isAtRest());
}

bool ZqUtil::MayOpenByItself(const Ref<IView_Tiny>& below) {
  const Ref<IView_Tiny> top = UIManager::GetTopViewTiny();
  const bool isCovered = top && top != below;
  if (isCovered || BtnEventShield::IsOn() || Tut_Switch::IsTutMode() || ViewInner_CommTops::IsOnTheWay()) return false;
  const Ref<FSMManager>& scene = FSMManager::Instance;
  if (!UISceneManager::IsInGame() || !scene) return true;
  // In the fishing scene there is room only in the defeat state, or in the ready state before a
  // cast begins.
  return scene->IsGetGameSate(FSMRule::GameDefeat_R) || (scene->IsReadyState() && !IsCasting());
}

}  // namespace game
