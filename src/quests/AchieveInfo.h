// The player's achievements, as the server reports them.
#pragma once

#include "quests/QuestSave.h"

namespace game {

struct zq_AchvData;

struct AchieveInfo {
  static inline Map<std::string, Ptr<::game::AchvInfo>> AchvInfo;
  static constexpr float GET_ACHV_REWARD = -1;  // in place of a progress: the reward has been taken
  // Ends of the keys of an achievement's title, of what is said when it is reached, and of its goal.
  static constexpr const char *PostFix01 = "_01", *PostFix02 = "_02", *PostFix04 = "_04";

  // What a reply tells of them. Each that has reached its goal is announced.
  static void ChangeAchvInfo(const std::vector<Ptr<::game::AchvInfo>>& list);
  static void ChangeAchvProg(const Ptr<::game::AchvInfo>& entry);
  static void PopAchv(const Ptr<::game::AchvInfo>& entry);
  static bool IsShowPoint();  // one is done, and its reward waits
  static const std::vector<Ptr<zq_AchvData>>& GetAchivDataList();
};

}  // namespace game
