// Fishing races against other players.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/json.h"

namespace game {

struct ResRaceRank;

// What counts in a race.
ENUM(RaceType, Null, Weight, Amount, AllWeight, A_AllWeight, INTEGRATION)

struct Race {
  static inline RaceType Type = RaceType::Null;  // of the race that is being fished
  static inline bool IsMyTimeOut = false;        // the player's own time in it has run out
  static inline int RaceID = -1;                 // of the one that runs now; -1: none
  static inline std::string SID;                 // of the present race
  static void GetRaceInfo();                     // asks for the list of races
  static inline std::string Fish;                // the one that counts there
  static inline bool IsMaintain = false;         // closed for maintenance
  static inline bool IsOpen = true;              // else no race asks the server for anything
  static bool IsGuide() { return RaceID == 1; }  // the lesson, against robots

  // Tells the latest catch. The answer comes when it counts.
  static void UpRaceWeight(ActionGeneric<const ResRaceRank&> callback);
  static void GetMyRankAround(ActionGeneric<const ResRaceRank&> callback);

  // --- The lesson
  static void AddMyWeight(float weight);
  static void CalcRobotsWeight();  // they gain too
  static void GuideRobotsSort();
  static std::vector<JsonText> Select5Robot();  // around the player

  // Asks for the reward of the race lesson.
  static void ResultGuideRace();
};

}  // namespace game
