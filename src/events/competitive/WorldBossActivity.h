// An appearance of the giant fish that all players fight together.
#pragma once

#include <vector>

#include "events/framework/ActivityBase.h"

namespace game {

struct WorldBossActivity : ActivityBase {
  static inline std::vector<Ptr<WorldBossActivity>> Activities;  // as the server announces them
  // The first one that is open or still to come; or none.
  static Ptr<WorldBossActivity> GetCurrWoldBoss();
};

}  // namespace game
