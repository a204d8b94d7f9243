// The calendars in which a player signs in day by day.
#pragma once

namespace game {

struct SignLandManager {
  static void CreateSignInfo();  // builds those that are open
};

}  // namespace game
