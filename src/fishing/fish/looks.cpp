// What is seen of the hooked fish: its model, its clips and the water around it.
#include <algorithm>
#include <cmath>

#include "engine/model.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/framework/activities.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLineCtrl.h"

namespace game {

namespace {

void StopEffect(ParticleEffType effect) {
  WithEffects([effect](ParticleEffManagerS& effects) { effects.StopEffectNew(effect, false); });
}

// Hiding touches the HP panel alone. Showing brings back both bars, as the leap's end has to
// restore the tension panel too.
void FadeBars(bool isHidden) {
  With(InGameUICtrlS::InGameFighting(), [isHidden](ViewTiny_InGameFighting& bars) {
    bars.HPPanelCtrl(isHidden, 0.01F);
    if (!isHidden) bars.TensionPanelCtrl(false, 1);
  });
}

}  // namespace

// --- The model

void GameFishCtrl::OpenRender() {
  // A fish may have no renderer, so both switches pass over null and callers needn't ask.
  if (_fishRender) _fishRender->enabled(true);
}

// Under water only the close style shows it.
void GameFishCtrl::CloseRender() {
  // This doesn't simply switch off: with either condition true the renderer is turned on, even for
  // a fish under water.
  if (_fishRender) _fishRender->enabled(zq_ActHeroFishing::isActHero || ZqUtil::IsShowFightingStyle());
}

// A leaping fish is seen as long as its mouth or its tail is out of the water.
void GameFishCtrl::CheckFishHeight() {
  // Outside a leap the renderer stays as UpdateRenderCheck() has set it, and this must not
  // interfere.
  if (eAniType != zq_FISH_ANI_TYPE::Jump || !_fishRender) return;
  // Without a clip player there is no leap to watch, so the model is hidden for as long as the
  // type is Jump.
  if (!animationFish) {
    _fishRender->enabled(false);
  } else if (AnimationFish_IsPlaying("ty01")) {
    // The tail has no node of its own, so it is taken as the mouth mirrored through the body's
    // position. With the body at 0.2 and the mouth at -0.3 the tail is at 0.4 + 0.3 = 0.7, above
    // the surface at 0, and the fish is shown.
    const float mouth = GetLureDummyPosition().y, tail = 2 * objAniFish->position().y - mouth;
    std::max(mouth, tail) > 0 ? OpenRender() : CloseRender();
  }
}

// Sorts the fish's rules into three groups: under water, leaping or just back, and landed. A rule
// that isn't listed, such as FishPreJump_R, leaves model and bars as they were, so a new state has
// to be entered here if it needs a change.
void GameFishCtrl::UpdateRenderCheck() {
  using enum FSMRule;
  switch (GetCtrl_R()) {
    case FishReady_R:
    case FishIdle_R:
    case FishHook_R:
    case FishRunAway_R:
    case FishPreFight_R:
    case FishFighting_R:
      // Under water vFishPos leads and the model follows. The leaping states leave this out: there
      // the clip moves the mouth and vFishPos is read from it, so writing it back would push the
      // model along with its own movement.
      FishPosCtrl();
      return CloseRender();
    case FishBossJumping_R:
    case FishJumping_R:
      return FadeBars(true);
    case FishBossPostJump_R:
    case FishPostJump_R:
      return FadeBars(false);
    case FishPreLand_R:
    case FishStru_R:
    case FishLanding_R:
    case FishLifting_R:
    case FishWhiteOut_R:
    case FishHanging_R:
    case FishPostHang_R:
    case FishLineBreak_R:
    case FishRetry_R:
      return OpenRender();
    default:
      return;
  }
}

// A model without the mouth node is treated as a point at vFishPos, so line and effects still get
// a place.
Vec3 GameFishCtrl::GetLureDummyPosition() const { return tmLureDummy ? tmLureDummy->position() : vFishPos; }

// --- The water around it

void GameFishCtrl::ShowAtMouth(ParticleEffType effect) const {
  // The height is dropped: splashes belong on the surface at 0, however high the mouth is.
  const Vec3 mouth = GetLureDummyPosition();
  WithEffects([&](ParticleEffManagerS& effects) { effects.TryShowEffect(effect, {mouth.x, 0, mouth.z}); });
}

void GameFishCtrl::UpdateParticle() {
  if (eAniType != zq_FISH_ANI_TYPE::Jump) return;
  // Each flag is used up by the exchange, so its effects start once per leap. If both are set,
  // this call handles the start and the next one the end; Dives() relies on that by calling twice.
  if (std::exchange(bAniStart, false)) {
    ShowAtMouth(ParticleEffType::Jump);
    TargetFishing::m_bJumpShowTime = true;
    GameLineCtrl::Instance->EnableEffect(false);
  } else if (std::exchange(bAniEnd, false)) {
    ShowAtMouth(ParticleEffType::FallInWater);
    TargetFishing::m_bJumpShowTime = false;
    InGameInfoS::m_bUseDargOk = false;
    GameCameraCtrl::Instance->bZoomIn = false;
    GameCameraCtrl::Instance->TweenToRestore();
    GameLineCtrl::Instance->EnableEffect(true);
  }
}

void GameFishCtrl::StopParticle() {
  // What to stop is chosen by the current type. Call this before the type changes, as
  // CheckVirtualZone() does: after FishSwim() it would be Swim and neither effect would end.
  if (eAniType == zq_FISH_ANI_TYPE::Struggling) StopEffect(ParticleEffType::Rewind);
  if (eAniType == zq_FISH_ANI_TYPE::Jump) StopEffect(ParticleEffType::Jump);
}

void GameFishCtrl::UpdateParticleRewind() {
  const Vec3 mouth = GetLureDummyPosition();
  const float size = tmFish ? tmFish->localScale().x : 1;
  // The effect sits in front of the mouth by half the model's scale: at scale 2 and a mouth at z 5
  // it is placed at z 4. Without a model the scale counts as 1.
  const Vec3 place{mouth.x, 0.1F, mouth.z - 0.5F * size};
  WithEffects([place](ParticleEffManagerS& effects) { effects.MoveEffect(ParticleEffType::Rewind, place); });
  StopEffect(ParticleEffType::MoveHor);
  StopEffect(ParticleEffType::SmallMoveHor);
}

// --- Its clips

void GameFishCtrl::AnimationFish_Play(std::string_view name) {
  if (animationFish) animationFish->Start(name);
}
void GameFishCtrl::AnimationFish_Stop(std::string_view name) {
  if (animationFish) animationFish->Stop(name);
}
void GameFishCtrl::AnimationFish_CrossFade(std::string_view name) {
  if (animationFish) animationFish->CrossFade(name);
}
bool GameFishCtrl::AnimationFish_IsPlaying(std::string_view name) const {
  return animationFish && animationFish->isPlaying(name);
}
void GameFishCtrl::AnimationFish_Speed(std::string_view name, float speed) {
  // Has() goes before the index, so a model that lacks the clip is passed over.
  if (animationFish && animationFish->Has(name)) (*animationFish)[name].speed = speed;
}
void GameFishCtrl::AnimationFish_WrapMode(std::string_view name, Wrap mode) {
  if (animationFish && animationFish->Has(name)) (*animationFish)[name].wrap = mode;
}
float GameFishCtrl::AnimationFish_Length(std::string_view name) const {
  return animationFish ? animationFish->Length(name) : 0;
}
int GameFishCtrl::AnimationFish_PlayFrame(std::string_view name) const {
  if (!animationFish || !animationFish->Has(name)) return 0;
  // Whole loops are cut off and the rest is scaled to frames: at a normal time of 1.25 and 40
  // frames, 0.25 * 40 gives frame 10. The result stays below iFishJumpFrame. A missing clip gives
  // 0, the same as the first frame.
  const float time = (*animationFish)[name].normalTime();
  return static_cast<int>((time - std::floor(time)) * static_cast<float>(iFishJumpFrame));
}
// Like SetAniSpeed(), this acts on the clip of the current eAniType, so it has to run before the
// type is changed to another clip's.
void GameFishCtrl::StopAnimation() { AnimationFish_Stop(zq_FishAni::TryAnimName(eAniType)); }
void GameFishCtrl::SetAniSpeed(float speed) { AnimationFish_Speed(zq_FishAni::TryAnimName(eAniType), speed); }

}  // namespace game
