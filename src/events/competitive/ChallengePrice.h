// What a round in the challenges costs, in jewels, by how many the player has won today. The server reckons in the same
// way.
#pragma once

#include <cmath>

namespace game {

struct ChallengePrice {
  static constexpr int kNoMore = -99;  // none is to be had today

  static int OfHero(int level, int rounds) {
    if (rounds < 0) return kNoMore;
    return rounds == 0 ? 0 : level * (rounds * 5 + 45);
  }
  static int OfGear(int difficulty, int rounds) {
    constexpr int free = 2;
    if (rounds < 0) return kNoMore;
    return rounds < free ? 0 : (rounds + static_cast<int>(std::pow(static_cast<float>(difficulty), 1.2F))) * 10;
  }
};

}  // namespace game
