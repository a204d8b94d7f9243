#include "fishing/fish/zq_FishAni.h"

#include "engine/log.h"

namespace game {

void zq_FishAni::PlayAnimatorClip(const Ref<StateAnimator>&, zq_FishAnim) { NOT_BUILT(); }
void zq_FishAni::StopAnimatorClicp(const Ref<StateAnimator>&) { NOT_BUILT(); }
Ptr<Clip> zq_FishAni::GetClip(const Ref<StateAnimator>&, std::string_view) { return NOT_BUILT(); }

}  // namespace game
