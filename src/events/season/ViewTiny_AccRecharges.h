// Rewards for all that a player has bought; so far only when that runs.
#pragma once

#include "engine/values.h"

namespace game {
using namespace engine;

struct ViewTiny_AccRecharges {
  static inline int Status = 0;
  static inline DateTime StartTime, EndTime;
};

}  // namespace game
