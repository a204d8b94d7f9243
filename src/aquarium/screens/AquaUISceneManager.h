// The screens of the aquarium.
#pragma once

#include "core/Callbacks.h"

namespace game {

struct AquaUISceneManager {
  static inline bool IsCrosswise = false;  // held in landscape
  // One screen back. The last one leaves the aquarium, and the action follows.
  static void Return(const ActionDefault& act);
};

}  // namespace game
