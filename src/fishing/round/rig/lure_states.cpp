// What the lure does from the throw to the bite.
#include "engine/physics.h"
#include "engine/time.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "fishing/round/scene/ParticleEffManagerS.h"
#include "fishing/round/zq_SpecialData.h"
#include "platform/VibratorCtrl.h"

namespace game {

using enum FSMRule;

namespace {

using LureState = StateOf<GameLureCtrl>;

// Needs a round with its core controller and particle controller in place, as neither is tested.
ParticleEffManagerS& Effects() { return *FSMManager::GetGameCoreCtrl()->m_ParticleCtrl; }
void ShowEffect(ParticleEffType effect, Vec3 place) {
  // The test comes first, so Effects() isn't reached while isActHero is set.
  if (!zq_ActHeroFishing::isActHero) Effects().TryShowEffect(effect, place);
}

struct LureReadyState : LureState {
  void Entering() override {
    // Outside a fish rank round, each return to this state resets the lure.
    if (!InGameUICtrlS::IsFishRank()) ctrl->Reset();
  }
  void Change_Rule() override { GoOn(LureIdle_R); }
};

struct LureIdleState : LureState {};

struct LureCastState : LureState {
  void Execute_Event() override {
    ctrl->CastLure();
    // Turns the depth in the scene into the distance cast. LurePostCastState multiplies z by it:
    // with a ratio of 2, a lure at z 10 counts as 20 away.
    ctrl->m_fDistRatio = zq_EquipInfo::m_fCurCastedDist / zq_SpecialData::fCastLureDist;
    // Among the line's states only LineStraight and LineLerpStraight list this rule, so the line
    // should be in one of them when the cast begins.
    GameLineCtrl::Instance->ChangeRule(LineCurve_R);
    GameCameraCtrl::Instance->ChangeRule(CameraCastLookUp_R);
    VibratorCtrl::VibePattern(zq_ViberatorArgs::Casting_T1);
  }
  void Change_Rule() override { GoOn(LurePostCast_R); }
};

struct LurePostCastState : LureState {
  void Execute_Event() override {
    const Vec3 place = ctrl->node()->position();
    ctrl->m_fVirtualDist = place.z * ctrl->m_fDistRatio;
    // The water's surface is at height 0. Above it only the distance is kept up to date; the steps
    // below belong to the moment the lure goes under.
    if (place.y >= 0) return;
    ctrl->SetUnderWaterPosition();
    ctrl->Get<Body>()->fixed = true;
    // LureEmitParticleState only adds to this time, so it must start from 0 here.
    ctrl->m_fParticleTime = 0;
    ShowEffect(ParticleEffType::FallInWater, {place.x, 0.2F, place.z});
    GameCameraCtrl::Instance->ChangeRule(CameraWaiting_R);
    // The reel may be absent and is tested; the camera has to be there.
    if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->ChangeRule(ReelUIHitWater_R);
    ShowEffect(ParticleEffType::Circlewise, {place.x, -0.28F, place.z});
    VibratorCtrl::Vibe(50);
  }
  void Change_Rule() override {
    // Reads the position afresh. Once SetUnderWaterPosition has run, the height it gives must
    // still be below 0, or the state wouldn't end.
    if (ctrl->node()->position().y < 0) ctrl->ChangeRule(LureEmitParticle_R);
  }
};

struct LureEmitParticleState : LureState {
  void Execute_Event() override {
    ctrl->m_fParticleTime += Time::delta();
    // Everything after this belongs to the end of the splash: the lure is hidden, the effect
    // stopped and the animation started.
    if (!IsOver()) return;
    ctrl->RenderEnable(false);
    if (!zq_ActHeroFishing::isActHero) {
      Effects().StopEffectNew(ParticleEffType::FallInWater, true);
      ShowEffect(ParticleEffType::Circlewise, Vec3(0));
    }
    ctrl->m_vFixedLurePos = ctrl->node()->position();
    FSMManager::Instance->GoCoroutine(ctrl->StartLureAnimate());
  }
  void Change_Rule() override {
    if (IsOver()) ctrl->ChangeRule(LureWait_R);
  }

 private:
  // Both methods ask this one test, so the closing steps and the change to LureWait_R fall due
  // together. With steps of 0.2 seconds that is the second one, at 0.4.
  bool IsOver() const { return ctrl->m_fParticleTime > 0.3F; }
};

struct LureWaitState : LureState {
  // Names no rule itself. The state lasts until LureStopAnimate_R or LureReady_R is asked for
  // elsewhere.
  void Change_Rule() override { ctrl->m_aniLure.Tick(); }
};

struct LureStopAnimateState : LureState {
  void Execute_Event() override {
    // The animation is stopped before the lure is put back under water, so it can't move the lure
    // away again.
    ctrl->m_aniLure.Stop();
    ctrl->SetUnderWaterPosition();
  }
  void Change_Rule() override { GoOn(LureIdle_R); }
};

struct LureRetryState : LureState {
  void Change_Rule() override { GoOn(LureReady_R); }
};

}  // namespace

void GameLureCtrl::MakeFSM() {
  using enum FSMEvent;
  // Lists for each state the rules it may go on to; those that the states above ask for themselves
  // must stay among them.
  Add<LureReadyState>(LureReady_E, {LureReady_R, LureIdle_R, LureCast_R, LureRetry_R, LureStopAnimate_R});
  Add<LureIdleState>(LureIdle_E, {LureCast_R, LureRetry_R, LureReady_R});
  // The throw and the flight have one way on each, so a retry or a reset isn't listed again until
  // the lure is in the water.
  Add<LureCastState>(LureCast_E, {LurePostCast_R});
  Add<LurePostCastState>(LurePostCast_E, {LureEmitParticle_R});
  // A refused cast ends this early.
  Add<LureEmitParticleState>(LureEmitParticle_E, {LureWait_R, LureStopAnimate_R, LureReady_R});
  Add<LureWaitState>(LureWait_E, {LureStopAnimate_R, LureReady_R});
  // The way to a retry after a cast: LureWait doesn't list LureRetry_R, but LureStopAnimate does.
  Add<LureStopAnimateState>(LureStopAnimate_E, {LureRetry_R, LureIdle_R});
  Add<LureRetryState>(LureRetry_E, {LureReady_R});
}

}  // namespace game
