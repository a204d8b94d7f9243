#include "events/competitive/WorldBossActivity.h"

#include <algorithm>

namespace game {

Ptr<WorldBossActivity> WorldBossActivity::GetCurrWoldBoss() {
  const auto current = std::ranges::find_if(Activities, [](const Ptr<WorldBossActivity>& activity) {
    return activity->MActiveState == ActivityState::WaitActivityOpen ||
           activity->MActiveState == ActivityState::Activiting;
  });
  return current == Activities.end() ? nullptr : *current;
}

}  // namespace game
