/*
 * Measures waiting times in hours against the newest server time, to decide whether a visit counts
 * and to pick among the waiting fish.
 */
#include "aquarium/sim/visits.h"

#include <algorithm>

#include "core/ToolTime.h"
#include "engine/math.h"
#include "player/zq_UserInfo.h"

namespace game {

namespace {

double HoursSince(std::string_view time) {
  return (ToolTime::SerTimeNewest - ToolTime::StringToDate(time)).totalSeconds() / 3600;
}

}  // namespace

bool AquaVisits::LoadFishState() {
  constexpr int away = 2;
  std::string& last = zq_UserInfo::UserData()->m_strComeAquaTime;
  // Rounding makes the limit softer than it looks: 1.6 hours count as 2 and pass, 1.4 do not. An
  // empty time is a first visit and passes.
  if (!last.empty() && Math::Round(HoursSince(last)) < away) return false;
  last = ToolTime::SerTimeNewest.Text();
  return true;
}

bool AquaVisits::TimeSpan(std::string_view time1, std::string_view time2) {
  return ToolTime::StringToDate(time1) > ToolTime::StringToDate(time2);
}

std::vector<FishState> AquaVisits::_SetListFish(const std::vector<FishState>& state, int Hour) {
  std::vector<FishState> waiting;
  std::ranges::copy_if(state, std::back_inserter(waiting), [Hour](const FishState& fish) {
    // Not rounded here, so 1.6 hours are too few for 2.
    return !fish.bCanReward && HoursSince(fish.m_strUpdateDate) >= Hour;
  });
  return waiting;
}

int AquaVisits::RandomFish(const std::vector<FishState>& state) {
  if (state.empty()) return -1;
  return state[static_cast<std::size_t>(Random::Range(0, static_cast<int>(state.size())))].m_idx;
}

const FishState* AquaVisits::_GetMaxTimeFish(const std::vector<FishState>& state) {
  const auto longest =
      std::ranges::max_element(state, {}, [](const FishState& fish) { return HoursSince(fish.m_strUpdateDate); });
  // Points into the caller's vector, so it lasts no longer than that.
  return longest == state.end() ? nullptr : &*longest;
}

}  // namespace game
