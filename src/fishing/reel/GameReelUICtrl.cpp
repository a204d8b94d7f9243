/*
 * Keeps the state of the reel's controls and decides which changes of state are let through.
 * Requests go through ChangeRule, which drops those that would break into a swing, and Ready
 * brings the controls back to their start between rounds.
 */
#include "fishing/reel/GameReelUICtrl.h"

#include "core/MessageCenter.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/reel/ReelActive.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/round/SubCtrl_CastSPower.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"

namespace game {

using enum FSMRule;

REGISTER(GameReelUICtrl, CtrlManager)

bool GameReelUICtrl::IsFight() {
  const FSMRule round = GameMainCtrl::Instance ? GameMainCtrl::Instance->GetCtrl_R() : NullRule;
  return round == GameFighting_R || (round >= TutDragPause_R && round <= TutDragPreLand_R);
}

void GameReelUICtrl::Created() {
  MessageCenter::AddMsgListener(MsgType::Fail_PopupGift, {this, &GameReelUICtrl::HandleMessage});
  ReelListenerCtrl();
}

void GameReelUICtrl::ChangeRule(FSMRule R) {
  const FSMRule last = GetCtrl_R();
  // Relies on the order of FSMRule: the swinging states must stay next to each other.
  const bool isSwinging = last >= ReelUIDraggingGo_R && last <= ReelUIPowerShak_R;
  if (R == ReelUIActive_R && isSwinging) return;
  // A press is refused when the reel is already active or swinging. The shaking state alone gives
  // way, and bJerkOK is then cleared.
  if (R == ReelUIPressActive_R) {
    const bool shakesItselfOut = last == ReelUIDraggingShak_R;
    if (last == ReelUIActive_R || (isSwinging && !shakesItselfOut)) return;
    if (shakesItselfOut) bJerkOK = false;
  }
  CtrlManager::ChangeRule(R);
}

void GameReelUICtrl::Ready() {
  TweenReelActive(true);
  ResetIt();
  ChangeRule(ReelUINull_R);  // which every state takes, also a swing that a fight's end has cut short
  ChangeRule(ReelUIReady_R);
  if (const auto meter = InGameUICtrlS::GetCtrl_CastPower()) meter->node()->active(false);
  ZqUtil::PressToCastCtrl(true);
}

void GameReelUICtrl::ResetIt() {
  ResetRotAngle();
  fAccumInactiveTime = 0;
  bReelOnPress = bCheckBoostInput = false;
  fPrevDist = TargetFishing::m_fVirDist;
}

}  // namespace game
