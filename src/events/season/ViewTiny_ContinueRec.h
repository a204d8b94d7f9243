// Rewards for purchases on following days; so far only when that runs.
#pragma once

#include "engine/values.h"

namespace game {
using namespace engine;

struct ViewTiny_ContinueRec {
  static inline int Status = 0;
  static inline DateTime StartTime, EndTime;
};

}  // namespace game
