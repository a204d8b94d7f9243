// What the camera does from the ready pose to the lift of the fish.
#include <algorithm>

#include "core/util/zq_MathUtil.h"
#include "engine/camera.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/SceneEnvCon.h"
#include "fishing/round/SubCtrl_CastSPower.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/RoundCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "scene/day/SceneObserverLightSourceCtr.h"

namespace game {

using enum FSMRule;
using Place = SceneEnvCon;

namespace {

using CameraState = StateOf<GameCameraCtrl>;

float Near(float from, float to, float speed, float rate) { return zq_MathUtil::FloatNearTo(from, to, speed, rate); }

// Each angle the shortest way.
void TurnToFight(const Ref<Node>& rig, float speed, float rate) {
  // From 350 to 0 the difference is +10, not -350, so the camera doesn't swing round.
  const Vec3 now = rig->euler(), to = Place::vMainCamFightRot;
  // At most the whole way: a long frame would otherwise carry it past the goal.
  const float share = std::min(speed * rate, 1.0F);
  rig->euler(now +
             Vec3(Math::DeltaAngle(now.x, to.x), Math::DeltaAngle(now.y, to.y), Math::DeltaAngle(now.z, to.z)) * share);
}
// Only the tilt is compared; the other two angles may still be off, which is why
// CameraWaitingState sets all three afterwards.
bool LooksToFight(const Ref<Node>& rig) {
  return zq_MathUtil::IsFloatValueEqual(rig->euler().x, Place::vMainCamFightRot.x, 0.01F);
}
// Without a successful cast the view stays as it is; InitMainCamera sets that flag before each
// cast.
void View(const GameCameraCtrl& camera, float to, float speed) {
  if (zq_CastingResultData::bSuccess) {
    camera.MainCamera->view = Near(camera.MainCamera->view, to, speed, Time::delta());
  }
}
void TellSun(const GameCameraCtrl& camera, bool isUp) {
  if (camera.m_LightSourceCtr) camera.m_LightSourceCtr->ChangeLightYun(isUp);
}
bool IsFast() {
  const Ref<ViewInner_InGame> panel = InGameUICtrlS::InGameActionNew();
  return panel && panel->FishingFastMode;
}

// Passes straight on to the idle state, whose entry rebuilds the pose, so asking for the ready
// state is enough to reset the camera.
struct CameraReadyState : CameraState {
  void Entering() override { ctrl->ChangeRule(CameraIdle_R); }
};

struct CameraIdleState : CameraState {
  void Entering() override { ctrl->InitMainCamera(); }
};

// Looks up after the flying lure until that falls below the line of sight, then hands over to the
// look down.
struct CameraCastLookUpState : CameraState {
  void Change_Rule() override {
    TellSun(*ctrl, true);
    const Ref<Node>& rig = ctrl->tmThis;
    const Vec3 way = GameLureCtrl::Instance->node()->position() - rig->position();
    // Negative when the lure is below the line of sight: looking along (0, 0, 1) with the lure at
    // (0, -1, 5) gives -1.
    if (Math::Cross(way, rig->forward()).x < 0) return ctrl->ChangeRule(CameraCastLookDown_R);
    if (GameCameraCtrl::IsClose()) {
      rig->rotation(Math::Slerp(rig->rotation(), Math::FromEuler(Place::vMainCamFightRot), 3 * Time::delta()));
    } else {
      // Negative turns go upward. The share of the angle is limited to 1, so a long frame doesn't
      // look past the lure.
      rig->Rotate({-Math::Angle(way, rig->forward()) * std::min(0.9F * Time::delta(), 1.0F), 0, 0});
    }
    View(*ctrl, Place::CastFieldOfView, 2.5F);
  }
};

// Has no way out of its own; it goes on turning until a rule is asked for from outside.
struct CameraCastLookDownState : CameraState {
  void Change_Rule() override {
    TellSun(*ctrl, false);
    TurnToFight(ctrl->tmThis, 1, Time::delta());
    View(*ctrl, Place::CastFieldOfView, 2.5F);
  }
};

// Sets no aim and no view, so the camera keeps what the cast left.
struct CameraPerfectCastingState : CameraState {};

// Turns the camera back to its fighting pose, and only then lets the round wait for a bite.
// Leaving the state in the same step makes sure that the round is asked once for each cast.
struct CameraWaitingState : CameraState {
  void Entering() override {
    if (const auto top = ViewInner_CommTops::Instance()) top->Out();
    if (const auto panel = InGameUICtrlS::InGameActionNew()) panel->Out();
  }
  void Change_Rule() override {
    if (!LooksToFight(ctrl->tmThis)) {
      TurnToFight(ctrl->tmThis, 1.5F, 2.3F * Time::delta());
      return View(*ctrl, Place::MaxFieldOfView, 0.1F);
    }
    // Takes away what is left of all three angles before the round goes on.
    ctrl->tmThis->euler(Place::vMainCamFightRot);
    const auto cast = InGameUICtrlS::GetCtrl_CastPower();
    // A cast that is to be repeated must not start the wait, which would ask the server for a
    // fish. With no cast control at all, the wait starts.
    if (!cast || cast->State_Success() != CASTING_SUCCESS_STATE::Retry) {
      RoundCtrl::Running()->ChangeRule(GameWait_R);
    }
    ctrl->ChangeRule(CameraPostWaiting_R);
  }
};

struct CameraPostWaitingState : CameraState {
  void Change_Rule() override {
    if (!LooksToFight(ctrl->tmThis)) TurnToFight(ctrl->tmThis, 1.5F, Time::delta());
    View(*ctrl, Place::MaxFieldOfView, 0.1F);
  }
};

// Does nothing by itself meanwhile: the coroutine prepares the pursuit and changes the rule, after
// 4.5 seconds in a hero round and otherwise without a set delay.
struct CameraFishChaseState : CameraState {
  void Entering() override {
    FSMManager::Instance->GoCoroutine(ctrl->ChangePostFishChase(zq_ActHeroFishing::isActHero ? 4.5F : 0));
  }
};

struct CameraPostFishChaseState : CameraState {
  void Change_Rule() override {
    // LateTick flies the camera around the boss now, and the pursuit would pull against it.
    if (ctrl->isBossDead) return;
    ctrl->SetPosAndAng();
    ctrl->MainCamera->view = Near(ctrl->MainCamera->view, Place::MaxFieldOfView, 7, Time::delta());
  }
};

struct CameraZoomInOutState : CameraState {
  void Change_Rule() override {
    // Comes first, because Zoom judges the leap by the fish's position that is taken here.
    ctrl->SetPosAndAng();
    ctrl->Zoom();
  }
};

struct CameraLandingState : CameraState {
  void Entering() override { Tween::KillAll(ctrl->tmThis); }  // the way back from a jump
  void Change_Rule() override { ctrl->ChangeRule(CameraLandingLookDown_R); }
};

struct CameraLandingLookDownState : CameraState {
  void Change_Rule() override {
    if (IsBossRound()) return;  // nobody lifts it
    const Ref<Node>& rig = ctrl->tmThis;
    if (!IsFast()) {
      Vec3 way = GameCameraCtrl::LurePoint() - rig->position();
      // Only the height counts: a fish off to the side would otherwise disturb the sign below.
      way.x = 0;
      // Negative once the mouth is above the line of sight: (0, 0, 1) and (0, 1, 5) give -1.
      // SetCamBow has to run before the change, as the next state reads its roll in every frame.
      if (Math::Cross(rig->forward(), way).x < 0) {
        ctrl->SetCamBow();
        return ctrl->ChangeRule(CameraLandingLookUp_R);
      }
    }
    Vec3 place = rig->position();
    // Until then, and all the while in fast mode, the camera slides back to the middle.
    place.x = Near(place.x, 0, 10, Time::delta());
    rig->position(place);
  }
};

struct CameraLandingLookUpState : CameraState {
  void Change_Rule() override { ctrl->FollowLanded(); }
};

// By way of the ready state to the idle one, which sets up the pose again.
struct CameraRetryState : CameraState {
  void Change_Rule() override { ctrl->ChangeRule(CameraReady_R); }
};

}  // namespace

void GameCameraCtrl::MakeFSM() {
  using enum FSMEvent;
  // Ways that are open from every state below. The look up and the retry are left out: the first
  // leads to different states before and after the cast, and the second is open from some states
  // only.
  const std::vector<FSMRule> rules{
      CameraReady_R,     CameraIdle_R,        CameraCastLookDown_R,    CameraPerfectCasting_R,
      CameraWaiting_R,   CameraPostWaiting_R, CameraFishChase_R,       CameraPostFishChase_R,
      CameraZoomInOut_R, CameraLanding_R,     CameraLandingLookDown_R, CameraLandingLookUp_R};
  // Once the lure is in the water, a look up is the look after the landed fish.
  const Way before{CameraCastLookUp_R, CameraCastLookUp_E}, after{CameraCastLookUp_R, CameraLandingLookUp_E};
  // A state without this way doesn't take a retry; one that should be left by it needs it in its
  // own list.
  const Way retry{CameraRetry_R, CameraRetry_E};
  Add<CameraReadyState>(CameraReady_E, rules, {before});
  Add<CameraIdleState>(CameraIdle_E, rules, {before, retry});
  Add<CameraCastLookUpState>(CameraCastLookUp_E, rules, {before});
  Add<CameraCastLookDownState>(CameraCastLookDown_E, rules, {before});
  Add<CameraPerfectCastingState>(CameraPerfectCasting_E, rules, {before});
  Add<CameraWaitingState>(CameraWaiting_E, rules, {after});
  Add<CameraPostWaitingState>(CameraPostWaiting_E, rules, {after});
  Add<CameraFishChaseState>(CameraFishChase_E, rules, {after});
  Add<CameraPostFishChaseState>(CameraPostFishChase_E, rules, {after});
  Add<CameraZoomInOutState>(CameraZoomInOut_E, rules, {after, retry});
  Add<CameraLandingState>(CameraLanding_E, rules, {after});
  Add<CameraLandingLookDownState>(CameraLandingLookDown_E, rules, {after, retry});
  Add<CameraLandingLookUpState>(CameraLandingLookUp_E, rules, {after, retry});
  Add<CameraRetryState>(CameraRetry_E, rules, {after});
}

}  // namespace game
