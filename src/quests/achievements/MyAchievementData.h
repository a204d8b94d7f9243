// How the player stands with an achievement.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct zq_AchvData;

// In the order in which they are listed.
ENUM(Achievement, DoneNoGet, None, Get)  // the reward waits, on the way, rewarded

struct MyAchievementData {
  Ptr<zq_AchvData> AchvData;
  Achievement State = Achievement::None;
  float Percent = 0;  // 1 is all
  float DoneNum = 0;

  static std::vector<MyAchievementData> GetMyAchvData();
};

}  // namespace game
