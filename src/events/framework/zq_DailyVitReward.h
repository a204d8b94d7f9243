// Energy that is given away at certain hours.
#pragma once

namespace game {

struct zq_DailyVitReward {
  static void RefreshDailyVitReward();  // asks the server what has been taken today
};

}  // namespace game
