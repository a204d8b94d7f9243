/*
 * Steps the scene's controllers once a frame and switches the scene off and on around full-screen
 * windows. Tick goes from the round through lure, rod and line to the fish or the boss, then the
 * reel's input and the camera. Controllers that are absent or not ready are passed over, as some
 * arrive later than the scene. Other code reaches the controllers through the getters and asks for
 * states by rule.
 */
#include "fishing/round/FSMManager.h"

#include "boot/PreStart.h"
#include "engine/camera.h"
#include "engine/physics.h"
#include "engine/time.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "hub/notices/BulletScreen.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "player/zq_UserInfo.h"

namespace game {

REGISTER(FSMManager, Component)

namespace {

// Tells whether the controller was really stepped, so that callers do their follow-up work only
// after a step.
template <class Controller>
bool Step(const Ref<Controller>& controller) {
  if (!controller || !controller->bReadyOK) return false;
  controller->Step();
  return true;
}

// The static getters come through here, so they give null instead of failing when there is no
// manager.
template <class Controller>
Ref<Controller> Of(Ref<Controller> FSMManager::* controller) {
  return FSMManager::Instance ? *FSMManager::Instance.*controller : nullptr;
}

// A missing activity counts as closed, which ends a fight with the world boss.
bool IsOpen(const Ptr<WorldBossActivity>& activity) {
  return activity && activity->MActiveState == ActivityState::Activiting;
}

template <class Controller>
void Ask(const Ref<Controller>& controller, FSMRule rule) {
  if (controller) controller->ChangeRule(rule);
}

}  // namespace

Ref<GameMainCtrl> FSMManager::GetGameMainCtrl() const { return gameMainCtrl; }
Ref<GameReelUICtrl> FSMManager::GetGameReelUICtrl() const { return gameReelUICtrl; }
Ref<GameFishCtrl> FSMManager::GetGameFishCtrl() { return Of(&FSMManager::gameFishCtrl); }
Ref<GameActHeroFishCtrl> FSMManager::GetGameActHeroFishCtrl() { return Of(&FSMManager::gameActHeroFishCtrl); }
Ref<GameFishStateCtrl> FSMManager::GetGameFishStateCtrl() { return Of(&FSMManager::gameFishStateCtrl); }
Ref<GameCameraCtrl> FSMManager::GetGameCameraCtrl() { return Of(&FSMManager::gameCameraCtrl); }
Ref<InGameCoreCtrlV2> FSMManager::GetGameCoreCtrl() { return Of(&FSMManager::ingameCoreCtrl); }

bool FSMManager::IsReadyState() const {
  return IsGetGameSate(FSMRule::GameReady_R) || IsGetGameSate(FSMRule::TutDragLead_R);
}
// Without a round controller the answer is false for every rule, NullRule included.
bool FSMManager::IsGetGameSate(FSMRule rule) const { return gameMainCtrl && gameMainCtrl->GetCtrl_R() == rule; }

void FSMManager::Tick() {
  const Ref<RoundCtrl> round = RoundCtrl::Running();
  const bool showsTips = zq_UserInfo::SetData && zq_UserInfo::SetData->m_bBullet();
  // Step stands first in the condition; behind showsTips, switching the tips off would stop the
  // round as well.
  if (Step(round) && showsTips && BulletScreen::Instance) BulletScreen::Instance->TimerBulletScreen();
  Step(gameLureCtrl);
  if (Step(gameRodCtrl)) gameRodCtrl->fAddTime += Time::delta();
  Step(gameLineCtrl);
  // Boss and ordinary fish exclude each other: while isActHero is set, gameFishCtrl isn't stepped
  // at all.
  if (zq_ActHeroFishing::isActHero) {
    StepBoss();
  } else if (IsGetGameSate(FSMRule::GamePause_R)) {
    // The player reads why he would have lost it: it waits.
  } else if (gameFishCtrl && gameFishCtrl->GetCtrl_R() > FSMRule::FishNull_R && Step(gameFishCtrl)) {
    // Reached only when the fish is past FishNull_R and has just been stepped, so the checks see
    // this frame's position.
    gameFishCtrl->CheckFishHeight();
    gameFishCtrl->UpdateRenderCheck();
    StepCycle();
  }
  if (Step(gameReelUICtrl)) {
    gameReelUICtrl->CheckPress();
    gameReelUICtrl->ReelHandleRun();
    gameReelUICtrl->PressReelAndFightTime();
    gameReelUICtrl->DragJumpPerfectTimeScaleCtrl();
    if (PreStart::Instance->isKinect) gameReelUICtrl->AccelerationPress_OnOrOff();
  }
  // Comes last, after rod, lure, line and fish have done their work for the frame.
  Step(gameCameraCtrl);
}

// The cycle is stepped right after its fish or boss, and only once a rule above NullRule has been
// asked for.
void FSMManager::StepCycle() {
  if (gameFishStateCtrl && gameFishStateCtrl->GetCtrl_R() > FSMRule::NullRule) Step(gameFishStateCtrl);
}

void FSMManager::StepBoss() {
  const Ref<GameActHeroFishCtrl>& boss = gameActHeroFishCtrl;
  if (!boss || !boss->bReadyOK || boss->GetCtrl_R() <= FSMRule::ActFishNull_R) return;
  // Asked before the step below, so the boss's death is dealt with in the same frame.
  if (TargetFishing::m_fCurHP <= 0) boss->ChangeRule(FSMRule::ActFishDead_R);
  if (IsGetGameSate(FSMRule::GameFighting_R)) {
    using Why = TargetFishing::LineBreak;
    const bool isOver = zq_ActHeroFishing::isWorldBoss && !IsOpen(WorldBossActivity::CurrActivity);
    // The reason doubles as a mark: at 0 health with None noted, the defeat is asked for and the
    // reason set; with ActHeroHPZero noted, this test no longer holds.
    const bool isBeaten =
        TargetFishing::m_fCurrPersionHP <= 0 && TargetFishing::m_lastLineBreakWhy != Why::ActHeroHPZero;
    if (isOver || isBeaten) {
      TargetFishing::m_lastLineBreakWhy = Why::ActHeroHPZero;
      gameMainCtrl->ChangeRule(FSMRule::GameDefeat_R);
    }
  }
  boss->Step();
  StepCycle();
}

// Needs gameCameraCtrl and both its cameras, while the root and the action panel may be absent.
void FSMManager::HideScene() {
  if (root) root->active(true);
  gameCameraCtrl->MainCamera->enabled(false);
  gameCameraCtrl->SubCamera->enabled(false);
  if (const auto panel = InGameUICtrlS::InGameActionNew()) panel->Out();
}

// With refreshAction the action panel comes back in, without it the top bar is switched. In both
// cases the lure starts anew from LureReady_R.
void FSMManager::ShowScene(bool refreshAction) {
  if (root) root->active(true);
  gameCameraCtrl->MainCamera->enabled(true);
  gameCameraCtrl->SubCamera->enabled(true);
  if (!refreshAction) {
    ViewInner_CommTops::Instance()->SwitchTopBar(true, true, false);
  } else if (const auto panel = InGameUICtrlS::InGameActionNew()) {
    panel->node()->active(true);
    panel->In();
  }
  Ask(gameLureCtrl, FSMRule::LureReady_R);
  start(LureWait(), "LureWait");
}

// Once the lure hangs where it shall, the spring joins both where they are.
Routine FSMManager::LureWait() {
  // The lure gets one frame to take its place. It is tested again afterwards, because it may have
  // been removed in the meantime.
  co_await NextFrame();
  if (gameLureCtrl) gameLureCtrl->m_zqLure->findsAnchor = true;
}

// The controllers are put back first, then the equipment bar is redrawn if it exists.
void FSMManager::SceneFishingEquipRefresh() {
  SceneFishingEquipRefresh_Fail();
  if (const auto panel = InGameUICtrlS::InGameActionNew()) panel->Refresh(true);
}

void FSMManager::SceneFishingEquipRefresh_Fail() {
  // Ask skips what isn't there yet, so this can be called before all the equipment has been
  // loaded.
  Ask(gameRodCtrl, FSMRule::RodReady_R);
  Ask(gameLureCtrl, FSMRule::LureReady_R);
  Ask(gameLineCtrl, FSMRule::LineReady_R);
}

RoutineHandle FSMManager::GoCoroutine(Routine routine, std::string_view name) {
  return start(std::move(routine), name);
}

}  // namespace game
