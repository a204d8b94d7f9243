// The energy that is given away twice a day: at noon and in the evening, by the server's clock.
#pragma once

#include <optional>

#include "engine/fwd.h"
#include "events/framework/ActivityDataBaseData.h"

namespace game {

struct zq_DailyVitReward {
  static void RefreshDailyVitReward();  // asks the server what has been taken today
  // Whether there is some to take now, or from so many hours before on.
  static bool CanReceiveEnergy(int hoursBefore);
  static bool AllowActivityRedPoint() { return CanReceiveEnergy(0); }

  // The gift that can be taken, else the next one; none while the event doesn't run.
  struct Look {
    bool isEvening = false, canTake = false;
    bool operator==(const Look&) const = default;
  };
  static std::optional<Look> LookNow();
  // Takes it, if it is time. What comes flies up from there.
  static void GiveVitToPlayer(const Ref<Node>& btn);

  static constexpr int _MorReStartTime = 12, _MorReEndtTime = 14, _EveReStartTime = 21, _EveReEndtTime = 23;  // hours
  static inline bool isRewardMor = false, isRewardEve = false;  // taken today
};

struct EnergyData : ActivityDataBaseData {
  using ActivityDataBaseData::ActivityDataBaseData;
  void GetItems() override;
};

}  // namespace game
