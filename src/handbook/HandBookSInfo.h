// What the handbook of fish holds of the player's catches.
#pragma once

#include <string_view>

namespace game {

struct HandBookSInfo {
  static HandBookSInfo& Instance();
  void Init();
  void UpdateAchvHandbook(std::string_view fishId);
  int GetCurGrade(std::string_view placeId);
  static bool GetLevelFishGrade(int chapter);  // its next star can be taken
  int GetNewCompleteCount();  // pages completed since they were looked at
};

namespace ZqUtil {

int PopBookNew();  // kinds of fish that the player has caught

}  // namespace ZqUtil

}  // namespace game
