// What a player can pay for in the fight against the world boss, in jewels. The server reckons in the same way.
#pragma once

#include <array>

namespace game {

struct BossPrice {
  static constexpr int Levels = 5;   // of more damage
  static constexpr int OfRest = 50;  // to fight again at once

  // For who has some of them already.
  static constexpr int OfBoost(int has, int more) {
    constexpr std::array prices{20, 20, 30, 30, 50};
    int price = 0;
    for (int level = has; level < has + more && level < Levels; ++level) {
      price += prices.at(static_cast<std::size_t>(level));
    }
    return price;
  }
  static constexpr int OfAllBoosts(int has) { return OfBoost(has, Levels - has); }
};

}  // namespace game
