// How kept fish grow, and what they are worth: the one rule of the game and its server.
#pragma once

#include <string_view>

#include "engine/fwd.h"

namespace game {

struct FishGrowth {
  // Minutes until a fish is ripe. `bonus` is its tank's.
  static int Minutes(int minutesAStep, int steps, float bonus);
  // `start`: the second since 1970 at which it came into its tank, as text. One that can't be read never ripens.
  static bool IsRipe(std::string_view start, int minutes, long long now);
  // A moment by the server's clock as such a second: in UTC, since the game adds the zone.
  static long long Second(engine::DateTime now);
  static int Worth(int gold, bool isRipe) { return isRipe ? gold * 10 : gold; }
};

}  // namespace game
