#include "aquarium/sim/sizes.h"

#include <algorithm>

#include "engine/text.h"

namespace game {

using engine::Text;

std::string TankSizes::Following(std::string_view tank) {
  const std::size_t base = tank.size() - std::min<std::size_t>(tank.size(), 2);
  return std::string(tank.substr(0, base)) + Text::Format("{0:00}", {Text::Int(tank.substr(base)) + 1});
}

// The first tank becomes a full one in a single step.
std::string TankSizes::Next(std::string_view tank) { return tank == "Aqua_01_01" ? "Aqua_01_06" : Following(tank); }

}  // namespace game
