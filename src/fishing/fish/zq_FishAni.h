// Names and switches of what fish models play: clips of ordinary fish, states of the animator of bosses.
#pragma once

#include <array>
#include <string_view>

#include "engine/animator.h"

namespace game {
using namespace engine;

ENUM(zq_FISH_ANI_TYPE, Swim, Jump, Splash, Struggling, Jump_high, MAX)
ENUM(zq_FishAnim, Null = -1, Idle, Entrance, Threat, Jump, Right, Left, Beat, Pluviose, Fight1, Fight2, Dead,
     EntryDiving)

struct zq_FishAni {
  static constexpr std::array strAni{"yd01", "ty01", "cs01", "dd01"};  // by zq_FISH_ANI_TYPE
  static const char* TryAnimName(zq_FISH_ANI_TYPE type) { return strAni.at(static_cast<std::size_t>(+type)); }
  static void SwimOn(const Ref<ClipPlayer>& fish);  // where it is, for as long as it is there
  static void PlayAnimatorClip(const Ref<StateAnimator>& animator, zq_FishAnim fishAnim);
  static void StopAnimatorClicp(const Ref<StateAnimator>& animator);
  static Ptr<Clip> GetClip(const Ref<StateAnimator>& animator, std::string_view ClipName);

 private:
  static inline zq_FishAnim currentStrBool = zq_FishAnim::Null;
};

}  // namespace game
