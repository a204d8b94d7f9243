// Energy that is given away at certain hours.
#pragma once

namespace game {

struct zq_DailyVitReward {
  static void RefreshDailyVitReward();  // asks the server what has been taken today
  // Whether there is some to take now, or from so many hours before on.
  static bool CanReceiveEnergy(int hoursBefore);
};

}  // namespace game
