// What chance begins with, in the game and in the tests' servers: the environment's SEED, or 1.
#pragma once

#include <cstdlib>

namespace game {

inline unsigned Seed() {
  const char* const seed = std::getenv("SEED");
  return seed ? static_cast<unsigned>(std::strtoul(seed, nullptr, 10)) : 1;
}

}  // namespace game
