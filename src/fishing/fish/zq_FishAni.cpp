/*
 * Plays fish models in two ways: ordinary fish loop a clip by name, bosses switch flags on an
 * animator. The flag last set is remembered once for the whole program.
 */
#include "fishing/fish/zq_FishAni.h"

namespace game {

void zq_FishAni::SwimOn(const Ref<ClipPlayer>& fish) {
  const char* const swim = TryAnimName(zq_FISH_ANI_TYPE::Swim);
  if (!fish) return;
  (*fish)[swim].wrap = Wrap::Loop;
  (*fish)[swim].speed = 0.7F;
  fish->Start(swim);
}

void zq_FishAni::PlayAnimatorClip(const Ref<StateAnimator>& animator, zq_FishAnim fishAnim) {
  if (!animator || fishAnim == currentStrBool) return;
  animator->speed = 1;
  // The old flag goes down before the new one goes up, so the two are not set together.
  animator->SetBool(EnumName(currentStrBool), false);
  currentStrBool = fishAnim;
  animator->SetBool(EnumName(fishAnim), true);
}

// Freezes the pose by speed alone; the flags stay, and a change to another state sets the speed
// back to 1.
void zq_FishAni::StopAnimatorClicp(const Ref<StateAnimator>& animator) { animator->speed = 0; }

Ptr<Clip> zq_FishAni::GetClip(const Ref<StateAnimator>& animator, std::string_view ClipName) {
  const Ref<ClipPlayer> player = animator && !ClipName.empty() ? animator->Get<ClipPlayer>() : nullptr;
  return player ? player->Find(ClipName) : nullptr;
}

}  // namespace game
