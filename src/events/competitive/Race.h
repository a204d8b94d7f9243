// Fishing races against other players.
#pragma once

#include <string>

#include "engine/fields.h"

namespace game {

// What counts in a race.
ENUM(RaceType, Null, Weight, Amount, AllWeight, A_AllWeight, INTEGRATION)

struct Race {
  static inline RaceType Type = RaceType::Null;  // of the race that is being fished
  static inline bool IsMyTimeOut = false;        // the player's own time in it has run out
  static inline int RaceID = -1;                 // of the one that runs now; -1: none
  static inline std::string SID;                 // of the present race
  static void GetRaceInfo();                     // asks for the list of races
  static inline bool IsMaintain = false;         // closed for maintenance
  // Asks for the reward of the race lesson.
  static void ResultGuideRace();
};

}  // namespace game
