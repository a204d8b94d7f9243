// Plays fishing rounds by itself, so that testers can run long series of fights. The panel at the water switches it on;
// the reel follows it in fishing/reel/robot.cpp. Its table, by player level, names gear, places and chances, and which
// fish is to bite in which round.
#pragma once

#include <string>
#include <string_view>

#include "core/Callbacks.h"

namespace game {

struct AutoRobotCtrl {
  static inline bool Switch_Robot = false;      // holds the reel in the player's place
  static inline bool Switch_ConFight = false;   // fights one round after the other
  static inline bool Switch_QuestStop = false;  // goes on until the main quest is complete
  static bool Switch_ChooseFish();              // its table says what bites
  static inline bool _ctrlFightRecord = false;  // a fight is being recorded
  static inline int _robotFishIndex = 0;        // rounds that it has played

  // --- What is to bite in this round. The table begins anew when all its rows have been played.
  static std::string GetRobotFishID();
  static int GetRobotFishGrade();

  // --- What it makes up its mind to. Without a row for the player's level nothing changes.
  static void GetTensionMin();
  static void GetTensionMax();
  static void GetTensionMaxMiss();
  static void GetAngerUse();
  static void GetDragUse();
  static inline float _tensionMin = 0, _tensionMax = 0;                // between these it holds the line
  static inline bool _bMiss = false, _bAnger = false, _bDrag = false;  // lets the line get too tight; answers

  // --- Gear and place for the player's level
  static void AutoRobotChangeEquip();        // puts it on, piece by piece
  static inline bool OnChangeEquip = false;  // and waits meanwhile
  static void AutoUpgradeEquip();            // to the table's levels, in this game only
  static void AutoRobotUpgrade(std::string_view id, int level);
  static void AutoRobotChangeScene();

 private:
  static void AutoRobotEquip(const std::string& id, const ActionDefault& done);
  static void WearFrom(std::size_t step);
};

}  // namespace game
