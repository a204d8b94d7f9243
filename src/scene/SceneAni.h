// Moments of a round at which the surroundings play along.
#pragma once

namespace game {

struct SceneAni {
  static inline bool isPlayAni = false, isPlayAni2 = false;  // until somebody in the scene has taken it up
};

}  // namespace game
