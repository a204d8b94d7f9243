// An event in which caught fish are worth several times their gold.
#pragma once

#include "core/ToolTime.h"

namespace game {

struct ViewTiny_DoubleGolds {
  static inline DateTime startTime, endTime;
  static inline int Status = 1;  // how many times
  static bool IsGoldDouble() { return startTime <= ToolTime::SerTimeNewest && ToolTime::SerTimeNewest <= endTime; }
};

}  // namespace game
