// What has become of the fish between two visits to the aquarium.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

struct FishState {
  std::string m_strAquaId;
  int m_idx = -1;
  std::string m_strUpdateDate;
  bool bCanReward = false;
};

struct AquaVisits {
  // Whether the player has been away for two hours; then this visit counts.
  static bool LoadFishState();
  static bool TimeSpan(std::string_view time1, std::string_view time2);  // whether the first is later
  // Those that have waited for so many hours.
  static std::vector<FishState> _SetListFish(const std::vector<FishState>& state, int Hour);
  static int RandomFish(const std::vector<FishState>& state);                    // -1: there is none
  static const FishState* _GetMaxTimeFish(const std::vector<FishState>& state);  // the one that has waited longest
};

}  // namespace game
