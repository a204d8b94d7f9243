// How hard nature makes a fight.
#pragma once

#include "core/Singletons.h"

namespace game {

class NewNatureBuff : public Only<NewNatureBuff> {
 public:
  void Init();
};

}  // namespace game
