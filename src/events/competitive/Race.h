// Fishing races against other players.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"
#include "events/competitive/RaceRules.h"

namespace game {

struct RaceInfos;
struct ResRaceRank;
struct ResRaceResult;
struct UserRace;

// What the window of a race shows, and what its round has to know.
struct RaceInfoDetail {
  int RaceID = 0;
  std::string FishID, TimeRange;
  DateTime TimeStart, TimeEnd;
  int StartLv = 0, EndLv = 0;
  int Place = 0;  // from 0
  RaceType Type = RaceType::Null;
  bool CanRace = false;  // the player has the level for it
  std::vector<std::string> Reward;
  bool IsGuide = false;
};

struct Race {
  static void GetRaceInfo();  // asks for the list of races, which comes ten times a day at most
  static void BeginDay();     // that makes the old list useless
  static bool HasList();
  // The list; without one it asks, and gives none this time.
  static Ptr<::game::RaceInfos> RaceInfos();
  static inline DateTime DateTimeCur;     // the clock by which the list is read
  static inline bool isBulletin = false;  // a line about a race is being posted
  static inline int RaceID = -1;          // of one of today that runs now; -1: none
  static inline bool IsMaintain = false;  // closed for maintenance
  static inline bool IsOpen = true;       // else no race asks the server for anything
  static void GetRaceResult(int raceID, ActionGeneric<const ResRaceResult&> callback);
  static void UpdateTheRaceRank(int raceID, ActionGeneric<int> callback);  // the player's place from 1; 0: none

  // To the water for a race.
  static void Begin(const RaceInfoDetail& race);
  static void JoinTheRace();   // the present one, once
  static int GetJoinRaceLv();  // the player's level then
  // The name of a mark on the device that is this player's own.
  static std::string Mark(const std::string& name);

  // --- The one that is being fished
  static inline RaceType Type = RaceType::Null;
  static int ID() { return _id; }
  static void ID(int id);
  static inline std::string SID;                          // its number as text
  static inline std::string Fish;                         // the one that counts there
  static inline DateTime DateTimeRaceEnd, DateTimeMyEnd;  // of the race, and of the player's own time in it
  static inline bool IsMyTimeOut = false, IsRaceTimeOut = false;

  static inline Ptr<::game::ResRaceRank> ResRaceRank;  // the first ranks of this visit; none: they haven't come

  // Tells the latest catch. The answer comes when it counts.
  static void UpRaceWeight(ActionGeneric<const ::game::ResRaceRank&> callback);
  static void GetMyRankAround(ActionGeneric<const ::game::ResRaceRank&> callback);

  // --- The lesson: five minutes against robots that live on the device
  static bool IsGuide() { return _id == RaceRules::Lesson; }
  NESTED_ENUM(GUIDESTATE, NULL_, ING, RESULT, OVER)
  static GUIDESTATE GuideState();
  static const std::vector<std::string>& GuideRewards();  // for each tier of places
  static std::vector<Ptr<UserRace>> GetGuideRacer();      // all ten, in order
  static void _CreateGuideRobot();                        // as they stand, and the player with them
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
