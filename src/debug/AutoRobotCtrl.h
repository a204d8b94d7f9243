// Plays fishing rounds by itself, for tests.
#pragma once

#include <string>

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
  static void AutoRobotChangeEquip() { NOT_BUILT(); }
  static inline int _robotFishIndex = 0;  // rounds that it has played
  // What is to bite in this round, by its table.
  static std::string GetRobotFishID() { return NOT_BUILT(); }
  static int GetRobotFishGrade() { return NOT_BUILT(); }
};

// The fish that a tester wants to bite.
struct TestFishForTop {
  static inline bool bEnhanceTestFishId = false;
  static inline bool _bRobotSwitchFish = false;  // the robot's table says which, while it plays
  static inline std::string _strCurrFishId;
  static inline int lv = 0;  // stars, from 0 to 4
};

}  // namespace game
