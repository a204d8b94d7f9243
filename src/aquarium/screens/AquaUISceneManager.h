// The screens of the aquarium.
#pragma once

#include "core/Callbacks.h"

namespace game {

struct AquaUISceneManager {
  static inline bool IsCrosswise = false;  // held in landscape
  // Fish of all tanks that can be harvested; -1 as long as nobody has counted them.
  static int Ripe() { return _ripe; }
  static void Ripe(int fish) { EventRipe(_ripe = fish); }
  static inline ActionGeneric<int> EventRipe;
  // One screen back. The last one leaves the aquarium, and the action follows.
  static void Return(const ActionDefault& act);

 private:
  static inline int _ripe = -1;
};

}  // namespace game
