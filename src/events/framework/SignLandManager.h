// The calendars in which a player signs in day by day.
#pragma once

#include "engine/values.h"

namespace game {
using namespace engine;

struct SignLandBase {
  int DaysNum = 0, signId = 0;
};

struct SignLandManager {
  static inline Map<int, Ptr<SignLandBase>> OpenSigns;
  static void CreateSignInfo();      // builds those that are open
  static void BuyMonthCard(int id);  // after one has been paid for
};

}  // namespace game
