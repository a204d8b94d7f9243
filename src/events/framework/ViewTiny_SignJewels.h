// Jewels for signing in day by day; so far only when that runs.
#pragma once

#include "engine/values.h"

namespace game {
using namespace engine;

struct ViewTiny_SignJewels {
  static inline bool m_bShowInActivity = false;
  static inline DateTime startTime, endTime;
  static inline int startLv = 0;
};

}  // namespace game
