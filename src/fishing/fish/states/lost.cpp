// The fish that got away, and its second chance.
#include "engine/time.h"
#include "fishing/fish/states/states.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/scene/ParticleEffManagerS.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;

// The round's camera is called back and the model put away before the fish goes idle, so
// FishIdle_R is the last thing asked for.
void FishLineBreakState::Entering() {
  // Turns the starting moment into a length: begun at 100 seconds and lost at 130, it gives 30.
  Fish::m_fHookTotalTime = static_cast<float>(Time::game()) - Fish::m_fHookBeginTime;
  GameCameraCtrl::Instance->ChangeRule(CameraReady_R);
  ToOrigin();
  ctrl->ChangeRule(FishIdle_R);
}

// A jump that has begun is finished first.
void FishRetryState::Change_Rule() {
  if (ctrl->AnimationFish_IsPlaying(zq_FishAni::TryAnimName(zq_FISH_ANI_TYPE::Jump))) return;
  // eAniType still says Jump once the clip has ended, so the splash comes after the leap. It lies
  // at height 0, whatever the height of the mouth.
  if (ctrl->eAniType == zq_FISH_ANI_TYPE::Jump) {
    const Vec3 mouth = ctrl->GetLureDummyPosition();
    WithEffects(
        [mouth](ParticleEffManagerS& effects) { effects.TryShowEffect(ParticleEffType::Jump, {mouth.x, 0, mouth.z}); });
  }
  GameFishCtrl::StopFishJump();
  GameFishCtrl::StopFishPump();
  if (ctrl->tmFish && Fish::m_bAllowFishJump) {
    ctrl->SetFightingFishInfo();
    ctrl->FishRestore_Dummy01();
  }
  ctrl->RecalcRetryCurrentHP();
  ctrl->ChangeRule(FishReady_R);
  ctrl->fCycleTime = 0;
}

}  // namespace game
