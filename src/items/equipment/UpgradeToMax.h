// How far a rod or reel can be upgraded now, and what that costs.
#pragma once

#include "engine/values.h"

namespace game {
using namespace engine;

struct zq_PropData;

struct UpgradeToMax {
  static constexpr int Possible = 1, GoldShort = -2, LevelShort = -10;
  int state = 0;  // 0: the player has none
  int needGold = 0, needDebris = 0;
  Ptr<zq_PropData> canUpgData;  // the row of the highest level that can be reached, else of the next one
};

}  // namespace game
