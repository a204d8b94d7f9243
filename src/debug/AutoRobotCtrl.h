// Plays fishing rounds by itself, for tests.
#pragma once

namespace game {

struct AutoRobotCtrl {
  static inline bool _ctrlFightRecord = false;  // a fight is being recorded
  static inline bool Switch_ConFight = false;   // fights one round after the other
};

}  // namespace game
