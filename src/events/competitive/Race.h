// Fishing races against other players.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "engine/fields.h"

namespace game {

struct ResRaceRank;
struct UserRace;

// What counts in a race.
ENUM(RaceType, Null, Weight, Amount, AllWeight, A_AllWeight, INTEGRATION)

struct Race {
  static void GetRaceInfo();              // asks for the list of races
  static inline int RaceID = -1;          // of the one that runs now; -1: none
  static inline bool IsMaintain = false;  // closed for maintenance
  static inline bool IsOpen = true;       // else no race asks the server for anything

  // --- The one that is being fished
  static inline RaceType Type = RaceType::Null;
  static int ID() { return _id; }
  static void ID(int id);
  static inline std::string SID;                          // its number as text
  static inline std::string Fish;                         // the one that counts there
  static inline DateTime DateTimeRaceEnd, DateTimeMyEnd;  // of the race, and of the player's own time in it
  static inline bool IsMyTimeOut = false, IsRaceTimeOut = false;

  // Tells the latest catch. The answer comes when it counts.
  static void UpRaceWeight(ActionGeneric<const ResRaceRank&> callback);
  static void GetMyRankAround(ActionGeneric<const ResRaceRank&> callback);

  // --- The lesson: five minutes against robots that live on the device
  static bool IsGuide() { return _id == 1; }
  static void _CreateGuideRobot();  // as they stand, and the player with them
  static void AddMyWeight(float weight);
  static void CalcRobotsWeight();                    // they gain too
  static int GuideRobotsSort();                      // the player's place, from 0
  static std::vector<Ptr<UserRace>> Select5Robot();  // around the player
  static inline std::vector<Ptr<UserRace>> ListGuideRobots;
  static DateTime GetRaceTime();  // when it began
  static void TutRace();          // begins it, for the player and for the server
  // Asks for the reward.
  static void ResultGuideRace();
  static inline bool IsShowResult = false;  // its result is to be shown

 private:
  static inline int _id = 0;
};

}  // namespace game
