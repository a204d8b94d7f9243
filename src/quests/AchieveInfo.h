// The player's achievements.
#pragma once

#include "quests/QuestSave.h"

namespace game {

struct AchieveInfo {
  static inline Map<std::string, Ptr<::game::AchvInfo>> AchvInfo;
  // What a reply tells of them.
  static void ChangeAchvInfo(const std::vector<Ptr<::game::AchvInfo>>& list);
  static bool IsShowPoint();  // one is done, and its reward waits

 private:
  static void PopAchv(const ::game::AchvInfo& info);
};

}  // namespace game
