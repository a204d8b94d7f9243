// Rewards for spent jewels; so far only when that runs.
#pragma once

#include "engine/values.h"

namespace game {
using namespace engine;

struct ViewTiny_JewelExpend {
  static inline int status = 0;
  static inline DateTime startTime, endTime;
};

}  // namespace game
