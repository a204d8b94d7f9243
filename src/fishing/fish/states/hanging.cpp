// The landed fish beside its result.
#include <algorithm>

#include "core/util/objects.h"
#include "core/util/zq_MathUtil.h"
#include "core/zq_EventManager.h"
#include "engine/camera.h"
#include "engine/device.h"
#include "engine/time.h"
#include "engine/touch.h"
#include "fishing/fish/states/states.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/RoundCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/scene/ParticleEffManagerS.h"
#include "scene/CameraEffects.h"
#include "ui/window/UISceneManager.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;

namespace {

void CountWin() {
  // A negative count is lifted to 0 first, so both -1 and 0 become 1, and 3 becomes 4.
  Fish::Index_winCount = std::max(Fish::Index_winCount, 0) + 1;
  Fish::Index_AnimUpgrade = 0;
  const char* const sinceLevel = "FishIndexAfterLV";
  const int caught = Preferences::Int(sinceLevel);
  // The stored count moves from 1 to 2 and from 2 to 3, then stands still. A 0 stays 0, so it has
  // to be started elsewhere.
  if (caught == 1 || caught == 2) Preferences::Set(sinceLevel, caught + 1);
}

void ShowResult() {
  const InGameSceneType scene = UISceneManager::Instance->sceneType;
  const bool isOrdinary = scene == InGameSceneType::Ordinary;
  // Other scenes get neither a window nor a change of the round's rule from here.
  if (!isOrdinary && scene != InGameSceneType::EquipChallenge) return;
  if (isOrdinary) CountWin();
  const Ref<IViewInGame_Success> result = IViewInGame_Success::Current();
  if (!result) {  // its closing would do this
    With(GameCameraCtrl::Instance->imageEffectBlurBox, [](ImageEff_BoxBlur& blur) { blur.enabled(false); });
    RoundCtrl::Running()->ChangeRule(GameReady_R);
  } else if (isOrdinary) {
    result->LoadResult1();
  } else {
    result->LoadEqpChaResult();
  }
}

}  // namespace

void FishHangingState::Entering() {
  // The lift slows the game down; the hanging fish turns at normal speed.
  Time::scale(1);
  ctrl->bRotCCW = false;
  ctrl->fTouchTime = ctrl->fAccumTime = ctrl->fAccumRotTime = 0;
  GameCameraCtrl::Instance->ChangeRule(CameraReady_R);
  const Ref<Node>& model = ctrl->tmFish;
  if (model) {
    ZqUtil::LayerToLight(model);
    ctrl->SetLandingFishPosition();
    // The place is remembered after SetLandingFishPosition() has moved the model, so touches start
    // from where it really hangs.
    ctrl->vTouchStartPos = model->position();
  }
  ctrl->vTouchAngle.x = Random::Range(0, 2) == 0 ? 180 : 0;
  ctrl->vTouchAngle.z = 270;
  ctrl->ResetTouchFish();
  ctrl->bFishTouchVib = true;
  GameLineCtrl::Instance->RenderLine(true);
  if (model) model->euler({-90, 40, 0});
  ctrl->ChangeRule(FishPostHang_R);
  With(GameReelUICtrl::Instance, [](GameReelUICtrl& reel) { reel.ClosePlayHint(); });
  ShowResult();
}

void FishPostHangState::Entering() {
  WithEffects([](ParticleEffManagerS& effects) {
    effects.StopEffectNew(ParticleEffType::Rewind, false);
    effects.StopEffectNew(ParticleEffType::Skill, false);
  });
}

void FishPostHangState::Change_Rule() {
  // Until both are there nothing runs, not even the clock. The steps below use the model without
  // asking again.
  if (!ctrl->bUpdatePostHanging || !ctrl->tmFish) return;
  ctrl->fAccumTime += Time::delta();
  ctrl->StrugglingAfterLanding();
  Turn();
  FeelTouch();
  if (ctrl->bFishTouch) ctrl->UpdateTouch();
}

void FishPostHangState::Turn() const {
  constexpr float period = 3, speed = 30;
  ctrl->fAccumRotTime += Time::delta();
  // Every three seconds a draw decides whether the turning changes its direction; otherwise it
  // goes on as before.
  if (ctrl->fAccumRotTime > period) {
    ctrl->fAccumRotTime = 0;
    if (Random::Range(0, 2) == 0) ctrl->bRotCCW = !ctrl->bRotCCW;
  }
  ctrl->UpdateFishRotation();
  // A finger stops the turning by itself, but the three seconds above run on.
  if (Touch::isDown()) return;
  // With fTouchDeltaX at 0 it turns 30 degrees a second, at 1 it turns 60. bRotCCW flips the sign.
  const float angle = Time::delta() * speed * (ctrl->fTouchDeltaX + 1) * (ctrl->bRotCCW ? -1.0F : 1.0F);
  // Multiplied from the left, the turn goes about the upright axis of the scene, whatever pose the
  // model was laid in. From the right it would go about the fish's own axis.
  ctrl->tmFish->rotation(Math::FromEuler({0, angle, 0}) * ctrl->tmFish->rotation());
}

// It answers when a finger meets it, and again while that stays.
void FishPostHangState::FeelTouch() {
  if (!ctrl->isShoot || !Touch::isDown()) {
    bTouch = false;
    ctrl->fTouchTime = 0;
    return;
  }
  constexpr float again = 0.5F;
  ctrl->fTouchTime += Time::delta();
  // bTouch means that this touch has already met the fish. Until then each frame is tested, so a
  // finger that slides onto the fish is felt at once; after a hit the next test waits until half a
  // second has passed.
  if (bTouch && ctrl->fTouchTime <= again) return;
  const auto meetsFish = [this](const Touch::Finger& finger) {
    const Camera::Ray ray = Camera::Main()->ScreenRay(finger.position);
    // The fish is met as a ball around its position, with a ray from the camera through the
    // finger.
    return zq_MathUtil::IsCollideLineSphere(ray.from, ray.direction, ctrl->tmFish->position(), Fish::m_fFishRad);
  };
  if (std::ranges::none_of(Touch::fingers(), meetsFish)) return;
  bTouch = true;
  ctrl->fTouchTime = 0;
  if (Fish::m_bIsDropItem) zq_EventManager::Notify("TouchFish");
  ctrl->ResetTouchFish();
  // Set after ResetTouchFish(), in the same order as on entering FishHangingState. bFishTouch then
  // lets UpdateTouch() run from this frame on.
  ctrl->bFishTouch = ctrl->bFishTouchVib = true;
  ctrl->eAniType = zq_FISH_ANI_TYPE::Struggling;
  const char* const clip = zq_FishAni::TryAnimName(ctrl->eAniType);
  // The clip is found by the type set just above, and its speed is doubled before it fades in.
  ctrl->AnimationFish_Speed(clip, 2);
  ctrl->AnimationFish_CrossFade(clip);
  if (Fish::m_bAllowFishJump) {
    Play(INGAME_EFFECT_SOUND::FishJoggleLong);
  }
}

}  // namespace game
