/*
 * Turns a fish's growing steps and its start into a ripening time and a yes or no.
 */
#include "aquarium/sim/growth.h"

#include <cmath>

#include "engine/clock.h"
#include "engine/text.h"

namespace game {

// Part minutes round up: 3 steps of 25 minutes at a bonus of 2 make 37.5, so 38.
int FishGrowth::Minutes(int minutesAStep, int steps, float bonus) {
  const float plain = static_cast<float>(minutesAStep * steps);
  const float share = bonus > 0 ? 1 / bonus : 1;  // rounded to a float before it is used
  return static_cast<int>(std::ceil(plain * share));
}

bool FishGrowth::IsRipe(std::string_view start, int minutes, long long now) {
  const auto began = engine::Text::ToInt(start);
  return began && now >= *began + minutes * 60LL;
}

long long FishGrowth::Second(engine::DateTime now) { return (now - engine::Clock::Offset()).unix(); }

}  // namespace game
