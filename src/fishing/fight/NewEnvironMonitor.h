// What the surroundings add to a fight.
#pragma once

#include "core/Singletons.h"

namespace game {

class NewEnvironMonitor : public Only<NewEnvironMonitor> {
 public:
  void Init() {}
};

}  // namespace game
