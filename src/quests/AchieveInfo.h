// The player's achievements.
#pragma once

#include "player/save/SaveData.h"

namespace game {

struct AchieveInfo {
  static inline Map<std::string, Ptr<::game::AchvInfo>> AchvInfo;
};

}  // namespace game
