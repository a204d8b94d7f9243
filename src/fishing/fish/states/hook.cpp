// From the parked fish over the bite to the fight.
#include <algorithm>

#include "core/ToolTime.h"
#include "core/timers/countdowns.h"
#include "data/tables/FishTables.h"
#include "engine/time.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/fish/states/speech.h"
#include "fishing/fish/states/states.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/scene/BossAppearService.h"
#include "fishing/round/scene/ParticleEffManagerS.h"
#include "fishing/round/zq_FishDefData.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/TutDragCtrl.h"
#include "tutorial/Tut_Switch.h"
#include "web/EVT.h"
#include "web/GoUtilS.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;

namespace {

// Below this distance the fight turns into the landing; it also limits how far away the fish is
// drawn.
constexpr float kNear = zq_FishDefData::fFishDizzyDist;

}  // namespace

void FishReadyState::Change_Rule() {
  ctrl->SetDefaultFishPos();
  ctrl->fCycleTime = 0;
  Fish::FishState = RunAwayCycle_R;
  Ask(GameFishStateCtrl::Instance, RunAwayCycle_R);  // or it would take the next fight's first cycle for a repeated one
  WithEffects([](ParticleEffManagerS& effects) { effects.StopAll(); });
  WithScene([](InGameCoreCtrlV2& core) { core.SafeStopEffectSound(INGAME_EFFECT_SOUND::FishSplash); });
  ctrl->ChangeRule(FishIdle_R);
}

// --- Hook

void FishHookState::Entering() {
  // This overwrites the whole of vFishPos, so it has to come before z is set from the lure.
  ctrl->SetDefaultFishPos();
  Fish::m_fHookBeginTime = static_cast<float>(Time::game());
  Fish::StarTTime = ToolTime::SerTimeNewest;
  Fish::FishInfoRestore();
  // Must be set before SetRunAwayCurrDist(), which adds its run to m_fVirDist.
  ctrl->vFishPos.z = Fish::m_fVirDist = GameLureCtrl::Instance->m_fVirtualDist;
  Fish::m_fMaxDist = zq_EquipInfo::m_fLineTotalLen;
  GameFishCtrl::SetRunAwayCurrDist();
  With(GameReelUICtrl::Instance, [](GameReelUICtrl& reel) {
    reel.RestartReelHint();
    reel.FishBaitCtrl();
  });
  GoUtilS::TutEvent_Hook();
  EVT::TutEvent_Hook();
  if (Fish::m_bBoss) BossAppearService::Show(Fish::CurFishData()->m_strID);
  With(GameReelUICtrl::Instance, [](GameReelUICtrl& reel) {
    const float banner = reel.m_fishBait ? reel.m_fishBait->Length() : 0;
    // A boss's appearance replaces the wait for the banner; without a banner an ordinary fish
    // waits 0 seconds. The second timer keeps the full length, and FishBossPostJumpState reads it
    // later as the delay for a lesson.
    reel.fWaitToHookTimer = reel.fWaitToHookTimer_Original = Fish::m_bBoss ? BossAppearService::Length : banner;
  });
  With(GameCameraCtrl::Instance, [](GameCameraCtrl& camera) { camera.RetakeCtrl(); });
}

void FishHookState::Execute_Event() {
  // This just raises a flag, and Change_Rule() makes the change in its own step. The ways through
  // here end in it, at once or after the talk; one that didn't would leave the fish on the hook
  // state.
  const ActionDefault goOn{this, [this] { isTurn = true; }};
  const Ref<GameReelUICtrl> reel = GameReelUICtrl::Instance;
  if (!reel) return goOn();
  ZqUtil::TimerUtil(reel->fWaitToHookTimer, reel->fWaitToHookTimer_Original, {}, [goOn] {
    // Lessons before the first and the fourth catch are told here. Those at 1 and 2 catches come
    // after the opening leap, in FishBossPostJumpState.
    switch (zq_UserInfo::UserData()->m_nCatchCnt) {
      case 0:
        return SayInFight({"_Start_Dialogue_01", "_Start_Dialogue_02"}, goOn);
      case 3:
        return SayInFight({"_Start_Dialogue_06", "_Start_Dialogue_07"}, goOn);
      default:
        goOn();
    }
  });
}

void FishHookState::Change_Rule() {
  if (isTurn) ctrl->ChangeRule(FishRunAway_R);
}

void FishHookState::Leaving() {
  // The state is entered again for the next fish; a flag left set would skip its wait and its
  // talk.
  isTurn = false;
  With(GameReelUICtrl::Instance, [](GameReelUICtrl& reel) { reel.RestartReelHint(); });
}

// --- Fight

void FishRunAwayState::Entering() {
  ctrl->vFishPos = GameLureCtrl::Instance->node()->position();
  // The scene shows the fish no farther away than kNear, while m_fVirDist keeps the real distance.
  // With kNear at 15, a distance of 40 is drawn at 15 and one of 10 at 10.
  ctrl->vFishPos.z = std::min(Fish::m_fVirDist, kNear);
  ctrl->fTargetPos = Random::Range(ctrl->LeftMax, ctrl->RightMax);
  Fish::m_bMoveRight = ctrl->fTargetPos > 0;
  ctrl->ChangeRule(FishFighting_R);
  Fish::m_bFightTime = false;
  // After a stun has been used the cycle stays as it is, so the stun isn't cut short by the
  // fight's usual one.
  if (!InGameInfoS::m_bUseStunOk) Ask(GameFishStateCtrl::Instance, Fighting3StepCycle_R);
  if (Tut_Switch::sm_bTutorialDrag) Ask(TutDragCtrl::Instance, GameFighting_R);
}

void FishFightingState::Entering() {
  // The run is applied on the first entry alone. The fight is entered again after each leap, and
  // setting the distance then would undo what the player has reeled in.
  if (!Fish::m_iVirDist) {
    Fish::m_fVirDist = Fish::m_fCurRunAwayDist;
    Fish::m_iVirDist = true;
  }
  if (Fish::OpensWithJump()) ctrl->CheckZoomInZone();
}

void FishFightingState::Change_Rule() {
  if (Fish::m_fVirDist < kNear) {
    ctrl->ChangeRule(FishPreLand_R);
  } else if (!Fish::m_bJump) {
    ctrl->UpdateMovement();
    LineFollows();
  }
  if (Fish::OpensWithJump()) return;
  const Ref<GameMainCtrl> round = GameMainCtrl::Instance;
  // Pause counts as well as the fight, or the next frame would end a pause the player has asked
  // for. An opening leap returns above, so the round's fight starts after it.
  if (round->GetCtrl_R() != GameFighting_R && round->GetCtrl_R() != GamePause_R) round->ChangeRule(GameFighting_R);
}

}  // namespace game
