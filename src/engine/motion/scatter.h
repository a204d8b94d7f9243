// Chance for looks only. It leaves the game's own draws alone, so a spark more or less changes no outcome.
#pragma once

#include <cstdint>

namespace engine {

struct Scatter {
  static float Range(float low, float high) {
    static std::uint32_t state = 0x9E3779B9;
    state ^= state << 13;
    state ^= state >> 17;
    state ^= state << 5;
    return low + (high - low) * static_cast<float>(state >> 8) * 0x1.0p-24F;
  }
};

}  // namespace engine
