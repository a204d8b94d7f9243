// The screens of the aquarium.
#pragma once

namespace game {

struct AquaUISceneManager {
  static inline bool IsCrosswise = false;  // held in landscape
};

}  // namespace game
