// What holds for races on both sides.
#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

// What counts in a race.
ENUM(RaceType, Null, Weight, Amount, AllWeight, A_AllWeight, INTEGRATION)

struct RaceRules {
  static constexpr int Lesson = 1;         // its number
  static constexpr double Minutes = 5;     // the lesson lasts so long
  static constexpr std::size_t Shown = 5;  // racers around the player

  // Prizes go by tiers of places, which count from 0: the first three, then those up to 10, 20, 100, 200 and 500.
  static int TierOf(int place) {
    constexpr int ends[] = {1, 2, 3, 10, 20, 100, 200, 500};
    return static_cast<int>(std::ranges::upper_bound(ends, place) - std::begin(ends));
  }
  // Of the lesson, for each tier.
  static const std::vector<std::string>& LessonPrizes() {
    static const std::vector<std::string> prizes = {
        "Ie_jewel_01*50&D_Sr_0004_01*4",   "Ie_jewel_01*40&D_Sr_0004_01*3",  "Ie_jewel_01*30&D_Sr_0004_01*2",
        "Ie_jewel_01*20&D_Sr_0004_01*1",   "Ie_jewel_01*10&Bait_0003_01*10", "Ie_gold_01*5000&Bait_0003_01*5",
        "Ie_gold_01*3000&Bait_0002_01*10", "Ie_gold_01*1000&Bait_0002_01*5"};
    return prizes;
  }
};

}  // namespace game
