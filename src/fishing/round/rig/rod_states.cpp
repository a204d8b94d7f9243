// What the rod does from the wind-up to the landing.
#include "core/util/zq_MathUtil.h"
#include "engine/time.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "fishing/round/zq_SpecialData.h"
#include "platform/VibratorCtrl.h"

namespace game {

using enum FSMRule;

namespace {

using RodState = StateOf<GameRodCtrl>;

constexpr float kEver = 150'000;  // a release speed that lets go at once

// Compares the angles with a tolerance in degrees. PreCast needs one because it turns by a share
// of what is left and so only creeps up to its goal.
bool HasTurned(const GameRodCtrl& rod, const Quat& to, float degrees) {
  return zq_MathUtil::IsVector3ValueEqual(rod.node()->euler(), Math::ToEuler(to), degrees);
}
// Without a reel on the screen the player counts as not reeling.
bool IsReeling() { return GameReelUICtrl::Instance && GameReelUICtrl::Instance->GetReelRotAngle() > 0; }
void AskReel(FSMRule rule) {
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->ChangeRule(rule);
}

// One step each time the pause has passed, until the shaking is over.
bool HasShaken(GameRodCtrl& rod, float pause, float step) {
  // The states here only set fAddTime back; it grows elsewhere. With a step of 0.17, an amplitude
  // of 0.5 falls to 0.33, 0.16 and -0.01, so the third pause ends the shaking. An amplitude of
  // exactly 0 isn't the end yet.
  if (rod.fAddTime > pause) {
    rod.fAddTime = 0;
    rod.fAmplitude -= step;
  }
  return rod.fAmplitude < 0;
}

struct RodReadyState : RodState {
  void Entering() override {
    // In a fish rank round the rod stays as it was.
    if (!InGameUICtrlS::IsFishRank()) ctrl->RodRest();
  }
  void Change_Rule() override { GoOn(RodIdle_R); }
};

struct RodIdleState : RodState {};

// Draws the rod back a share at a time, then sets off the sound, the vibration and the reel once,
// in the same run that asks for RodCast_R.
struct RodPreCastState : RodState {
  void Execute_Event() override {
    const Ref<Node> rod = ctrl->node();
    if (!HasTurned(*ctrl, ctrl->qCastStartRot, 1)) {
      // The rotation is also kept in qRodObjectRot, because RodCastState swings from that fixed
      // start rather than from where the rod is.
      rod->rotation(ctrl->qRodObjectRot =
                        Math::Slerp(rod->rotation(), ctrl->qCastStartRot, GameRodCtrl::fReadyToCastSpeed));
      return;
    }
    FSMManager::GetGameCoreCtrl()->SafePlayEffectSound(INGAME_EFFECT_SOUND::RodCasting);
    VibratorCtrl::Vibe(1000);
    AskReel(ReelUICasting_R);
    ctrl->ChangeRule(RodCast_R);
  }
};

struct RodCastState : RodState {
  void Execute_Event() override {
    if (!HasTurned(*ctrl, ctrl->qCastEndRot, 0.1F)) {
      // The share comes from the time and not from the last rotation: at an fAddTime of 0.02 the
      // rod is 0.3 of the way, and at 1/15 it reaches the end.
      ctrl->node()->rotation(Math::Slerp(ctrl->qRodObjectRot, ctrl->qCastEndRot, 15 * ctrl->fAddTime));
      return;
    }
    // The shaking in RodPostCastState counts its pauses with the same timer.
    ctrl->fAddTime = 0;
    // The lure leaves only when the swing has reached its end, and its own state then starts the
    // line and the camera.
    GameLureCtrl::Instance->ChangeRule(LureCast_R);
    ctrl->SetBoneOrgRot();
    ctrl->ChangeRule(RodPostCast_R);
  }
};

struct RodPostCastState : RodState {
  void Execute_Event() override {
    // Every cast starts with this cleared; RodJerkingState reads it to decide whether the line
    // goes slack.
    zq_EquipInfo::m_bLoseTens = false;
    if (!HasShaken(*ctrl, 0.035F, 0.17F)) return;
    ctrl->ChangeRule(RodWait_R);
    // HasShaken leaves the amplitude below 0. If it weren't restored, the next shaking would be
    // over before it began.
    ctrl->fAmplitude = GameRodCtrl::fRestAmplitude;
    ctrl->fAddTime = ctrl->fNewAddTime = 0;
  }
};

struct RodWaitState : RodState {
  void Entering() override {
    // From here on the line leads to a landed fish, while the rod is hidden.
    if (!ctrl->node()->active()) ctrl->GetGuideToEnd()->position({-0.096F, 4.947F, 1.681823F});
  }
};

struct RodHookState : RodState {
  void Execute_Event() override {
    // Either condition is enough to go on: the kept bend has come back to about 0, or the player
    // reels.
    if (!zq_MathUtil::IsFloatValueEqual(ctrl->vBoneOrgRot.z, 0, 0.01F) && !IsReeling()) return;
    // The pull starts from zero on both timers, whatever the cast or an earlier fish left in them.
    ctrl->fAddTime = ctrl->fPullCurrT = 0;
    ctrl->SetBoneOrgRot();
    ctrl->fReleaseSpeed = 15;
    ctrl->ChangeRule(RodPull_R);
  }
};

struct RodPullState : RodState {
  void Execute_Event() override {
    ctrl->FishRodRotating();
    const float turned = GameReelUICtrl::Instance ? GameReelUICtrl::Instance->GetReelRotAngle() : 0;
    // Once m_fCurHP is below 0 the same turn of the reel counts 10,000 times. An angle of 3 gives
    // RodRotAndPos 30,000 and 20 instead of 3 and 0.002. At exactly 0 it still counts once.
    const float angle = turned * (TargetFishing::m_fCurHP < 0 ? 10'000.0F : 1.0F);
    ctrl->RodRotAndPos(angle, angle / 1500);
  }
};

// Puts the rod to rest and then goes on to RodWait_R, where a rod that is no longer active gets
// its guide moved.
struct RodLandingState : RodState {
  void Entering() override {
    ctrl->RodRest();
    ctrl->RodMainCtrl(false);
  }
  void Change_Rule() override { GoOn(RodWait_R); }
};

struct RodLineBreakingState : RodState {
  void Change_Rule() override { GoOn(RodReady_R); }
};

// Only a step on the way to RodVibrat_R. A vibrating rod lists RodStraighten_R too, so it can come
// through here again.
struct RodStraightenState : RodState {
  void Execute_Event() override { ctrl->ChangeRule(RodVibrat_R); }
};

struct RodVibratState : RodState {
  void Execute_Event() override {
    // While isActHero is set, the rod neither turns nor asks for an answer here; only the shaking
    // runs down.
    if (!zq_ActHeroFishing::isActHero) {
      ctrl->FishRodRotating();
      ctrl->fNewAddTime += Time::delta();
      // The shaking has to last more than 0.3 seconds before the player is asked. fNewAddTime goes
      // back to 0 only when the shaking ends, so from then on each run may ask, and MayBeAnswered
      // holds it back.
      if (ctrl->fNewAddTime > 0.3F && MayBeAnswered()) AskForAnswer();
    }
    if (!HasShaken(*ctrl, 0.03F, 0.12F)) return;
    // Both values are set back for the next shaking, as in RodPostCastState.
    ctrl->fNewAddTime = 0;
    ctrl->fAmplitude = GameRodCtrl::fRestAmplitude;
    ctrl->ChangeRule(RodPostVibrat_R);
  }

 private:
  static bool MayBeAnswered() {
    const Ref<FSMManager> round = FSMManager::Instance;
    // All of these must hold at once. AskForAnswer sets m_bInDragTime, which makes this false, so
    // a panel that is already up isn't asked for again.
    return GameCameraCtrl::Instance->GetCtrl_R() == CameraZoomInOut_R &&
           round->gameFishCtrl->eZoomInZone != GameFishCtrl::ZOOM_IN_ZONE::Outside &&
           TargetFishing::FishState != FishStru_R && !InGameInfoS::m_bUseDargOk && !InGameInfoS::m_bInDragTime;
  }
  static void AskForAnswer() {
    AskReel(ReelUIActive_R);
    FSMManager::Instance->gameFishStateCtrl->ChangeRule(DirectionalJumpCycle_R);
    // A fish that opens with a jump has the reel and its own rule set, but gets no direction panel
    // and no drag time.
    if (TargetFishing::OpensWithJump()) return;
    InGameInfoS::m_bInDragTime = true;
    // The side comes from m_bMoveRight, which also decides to which side RodJerkingState moves the
    // rod.
    GameReelUICtrl::Instance->Show(TargetFishing::m_bMoveRight ? MAIN_PANEL_CTRL::RightDir : MAIN_PANEL_CTRL::LeftDir,
                                   true);
  }
};

struct RodPostVibratState : RodState {
  void Execute_Event() override {
    ctrl->FishRodRotating();
    // HasShaken set fAddTime to 0 at its last step, so this is a quarter of a second after the
    // shaking. Only then does the reel decide between pulling on and letting go.
    if (ctrl->fAddTime <= 0.25F) return;
    if (IsReeling()) {
      // Tested as in RodPullState: below 0, not at 0.
      ctrl->fReleaseSpeed = TargetFishing::m_fCurHP < 0 ? kEver : 15;
      // The line may still lie in a curve, and a pull goes on with a straight one.
      GameLineCtrl::Instance->ChangeRule(LineStraight_R);
      ctrl->ChangeRule(RodContinuePull_R);
    } else {
      // Nobody reels: the rod gives way at a speed of 11 instead of 15, with its kept bend
      // cleared.
      ctrl->fReleaseSpeed = 11;
      ctrl->vBoneOrgRot = Vec3(0);
      ctrl->ChangeRule(RodReleasePull_R);
    }
  }
};

// Asks for no rule of its own; one from elsewhere has to end it.
struct RodContinuePullState : RodState {
  void Execute_Event() override { ctrl->FishRodRotating(); }
};

struct RodReleasePullState : RodState {
  void Execute_Event() override {
    ctrl->FishRodRotating();
    // Keeps giving way until fPullCurrT is within 0.01 of 0, then takes up the pull again.
    if (!zq_MathUtil::IsFloatValueEqual(ctrl->fPullCurrT, 0, 0.01F)) return ctrl->RodRotAndPos(-1, 1);
    // Brings back the speed of a normal pull after the 11 or kEver that RodPostVibratState may
    // have set.
    ctrl->fReleaseSpeed = 15;
    ctrl->ChangeRule(RodPull_R);
  }
};

// Moves the rod beside where the hand rests; true once it is there.
bool Moves(const GameRodCtrl& rod, Vec3 to, float near) {
  const Ref<Node> node = rod.node();
  // Tested before the step, so the run that brings the rod near enough still gives false and the
  // next one gives true.
  if (zq_MathUtil::IsVector3ValueEqual(node->localPosition(), to, near)) return true;
  node->localPosition(zq_MathUtil::VectorNearTo(node->localPosition(), to, Time::delta(), 13));
  return false;
}

struct RodJerkingState : RodState {
  void Execute_Event() override {
    ctrl->FishRodRotating();
    constexpr float right = 0.3F, left = -0.2F;  // further it would leave the picture
    // The rod counts as there within 0.05, so on its way to 0.3 a place of 0.26 is enough.
    if (!Moves(*ctrl, {TargetFishing::m_bMoveRight ? right : left, 0, 0}, 0.05F)) return;
    // The line goes slack only if the drag time still runs and m_bLoseTens has been set since the
    // cast, which cleared it.
    if (InGameInfoS::m_bInDragTime && zq_EquipInfo::m_bLoseTens) GameLineCtrl::Instance->ChangeRule(LineCurve_R);
    ctrl->ChangeRule(RodPostJerking_R);
  }
};

struct RodPostJerkingState : RodState {
  void Execute_Event() override {
    ctrl->FishRodRotating();
    if (!Moves(*ctrl, Vec3(0), 0.005F)) return;
    // RodReleasePullState works until this is about 0. Starting from 1 makes it let the rod give
    // way first; at 0 it would go straight to RodPull_R.
    ctrl->fPullCurrT = 1;
    // Moves stops within 0.005; this takes away the rest, so that it can't add up over several
    // jerks.
    ctrl->node()->localPosition(Vec3(0));
    ctrl->ChangeRule(RodReleasePull_R);
  }
};

// Goes from rest straight to the wind-up, without passing through RodReady or RodIdle.
struct RodRetryState : RodState {
  void Entering() override { ctrl->RodRest(); }
  void Execute_Event() override { ctrl->ChangeRule(RodPreCast_R); }
};

}  // namespace

void GameRodCtrl::MakeFSM() {
  using enum FSMEvent;
  // Given to every state below except RodRetry.
  const Way pause{RodPause_R, RodPause_E};  // no state has it: only the answer to GetCtrl_R changes
  Add<RodReadyState>(RodReady_E, {RodReady_R, RodIdle_R, RodPreCast_R, RodRetry_R, RodHook_R}, {pause});
  Add<RodIdleState>(RodIdle_E, {RodReady_R, RodRetry_R, RodPreCast_R}, {pause});
  // Apart from the pause, the wind-up, swing and shaking have one way on each, so a cast once
  // begun runs through to RodWait.
  Add<RodPreCastState>(RodPreCast_E, {RodCast_R}, {pause});
  Add<RodCastState>(RodCast_E, {RodPostCast_R}, {pause});
  Add<RodPostCastState>(RodPostCast_E, {RodWait_R}, {pause});
  Add<RodWaitState>(RodWait_E, {RodReady_R, RodLanding_R, RodHook_R}, {pause});
  // Neither landing nor a broken line is listed here; both become possible from RodPull or
  // RodStraighten on.
  Add<RodHookState>(RodHook_E, {RodPull_R, RodStraighten_R, RodReady_R}, {pause});
  Add<RodPullState>(RodPull_E, {RodStraighten_R, RodLanding_R, RodLineBreaking_R, RodJerking_R, RodReady_R}, {pause});
  Add<RodLandingState>(RodLanding_E, {RodWait_R, RodReady_R}, {pause});
  Add<RodLineBreakingState>(RodLineBreaking_E, {RodReady_R}, {pause});
  Add<RodStraightenState>(RodStraighten_E, {RodLanding_R, RodLineBreaking_R, RodVibrat_R, RodReleasePull_R, RodReady_R},
                          {pause});
  Add<RodVibratState>(RodVibrat_E,
                      {RodLanding_R, RodLineBreaking_R, RodPostVibrat_R, RodJerking_R, RodStraighten_R, RodReady_R},
                      {pause});
  Add<RodPostVibratState>(
      RodPostVibrat_E, {RodLanding_R, RodLineBreaking_R, RodContinuePull_R, RodReleasePull_R, RodJerking_R, RodReady_R},
      {pause});
  Add<RodContinuePullState>(RodContinuePull_E,
                            {RodLanding_R, RodLineBreaking_R, RodPull_R, RodJerking_R, RodStraighten_R, RodReady_R},
                            {pause});
  Add<RodReleasePullState>(RodReleasePull_E,
                           {RodLanding_R, RodLineBreaking_R, RodPull_R, RodStraighten_R, RodJerking_R, RodReady_R},
                           {pause});
  Add<RodJerkingState>(RodJerking_E, {RodLanding_R, RodLineBreaking_R, RodPostJerking_R, RodReady_R}, {pause});
  Add<RodPostJerkingState>(RodPostJerking_E, {RodLanding_R, RodLineBreaking_R, RodReleasePull_R, RodReady_R}, {pause});
  // Has no way to pause, and only leads into a new cast.
  Add<RodRetryState>(RodRetry_E, {RodPreCast_R});
}

}  // namespace game
