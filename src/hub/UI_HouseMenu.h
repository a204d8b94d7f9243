// The menu of the house: the buttons to all features and the strip of the latest chat line.
#pragma once

#include <string_view>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

class UI_HouseMenu : public Component {
 public:
  static Ref<UI_HouseMenu> Instance;
  void IsShowBagNew(const std::vector<int>& canUpgrade);
  void GiveChatDetails(std::string_view channel, std::string_view line);
  void DailyRedWarnCtrl();  // the mark of daily quests, after a change of ZqUtil::inotGetRewardNum
  void SetLiveRewardNum();  // the badge of the day's activity
  void SetNextOpenFunc();   // the hint at what opens next
};

}  // namespace game
