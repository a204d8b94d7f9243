// Plays fishing rounds by itself, for tests.
#pragma once

#include "engine/log.h"

namespace game {

struct AutoRobotCtrl {
  static inline bool _ctrlFightRecord = false;  // a fight is being recorded
  static inline bool Switch_ConFight = false;   // fights one round after the other
  static inline bool Switch_Robot = false;      // holds the reel in the player's place
  static void GetDragUse() { NOT_BUILT(); }     // draws whether it will answer the fish's jerk
  static inline bool _bDrag = false;            // and has decided so
  static inline bool Switch_QuestStop = false;  // goes on until the main quest is complete
  static inline bool OnChangeEquip = false;     // waits for other equipment
};

}  // namespace game
