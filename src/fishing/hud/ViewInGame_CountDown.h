// Counts down to the fight after a revive.
#pragma once

#include "core/Singletons.h"

namespace game {

class ViewInGame_CountDown : public Component {
 public:
  void StartCountingNew();
  void ResetItNew();
};

}  // namespace game
