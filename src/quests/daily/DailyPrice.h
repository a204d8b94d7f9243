// What it costs not to wait for the next daily quest. The server reckons in the same way.
#pragma once

#include <cmath>

namespace game {

struct DailyPrice {
  int amount = 0;  // 0: free
  bool isJewels = false;

  // `refreshes`: how many there have been today; `gentle`: the second way to reckon, from the fourteenth on.
  static DailyPrice Of(float seconds, int refreshes, bool gentle) {
    constexpr int free = 3, inGold = 13;
    constexpr float quarterOfAnHour = 900, goldForAJewel = 1200, chest = 52.77954F;
    const float blocks = std::ceil(seconds / quarterOfAnHour), before = static_cast<float>(refreshes - free);
    const float gold = blocks * ((std::floor(before * 0.33F) + 1 + std::floor(before * 0.11F) * 1.5F) * 50);
    if (refreshes < free) return {};
    if (refreshes < inGold) return {static_cast<int>(gold), false};
    const float jewels =
        gentle ? std::pow(before * 0.015F, 3.0F) * chest * blocks : gold / goldForAJewel + std::sqrt(blocks);
    if (jewels < 1) return {static_cast<int>(jewels * goldForAJewel), false};
    return {static_cast<int>(jewels), true};
  }
};

}  // namespace game
