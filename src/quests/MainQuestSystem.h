// The main quest and the daily ones, as the server reports them.
#pragma once

namespace game {

struct MainQuestSystem {
  static bool MainQuestIsComplete();  // the reward waits
  // Reads the current main quest's row again, and its hint for the next cast.
  static void ResetQuestCasting(bool flag);
};

}  // namespace game
