// Timed events in the player's save.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

// The hero challenge.
struct ActHero {
  int AHTimeFree = 0, AHTimes = 0, AHExtItem = 0;
  std::string Date;
  int TimeLimit = 0, AHLevel = 0;
  std::string AHName;
  int AHLockLevel = 0;
  // A new member has to be named here too, since the macro knows only the names it is given.
  FIELDS(ActHero, AHTimeFree, AHTimes, AHExtItem, Date, TimeLimit, AHLevel, AHName, AHLockLevel)
};

struct EquipChallenge {
  int ChaTime = 0, Ocean = 0, Lake = 0, River = 0;
  std::string Date;
  FIELDS(EquipChallenge, ChaTime, Ocean, Lake, River, Date)
};

struct Sign {
  std::string SignStarActiv, Signtime;
  int SignCheck = 0, SignDay = 0;
  FIELDS(Sign, SignStarActiv, Signtime, SignCheck, SignDay)
};

struct RaceInfo {
  int Rank = 0;
  float Score = 0;
  FIELDS(RaceInfo, Rank, Score)
};

struct SpecialEventData {
  int SpItmCnt01 = 0, SpItmCnt02 = 0;
  // Lists of any length, unlike the two fixed counters above.
  std::vector<int> SpeCdn, SpeRrd;
  std::vector<std::string> RrdT;
  FIELDS(SpecialEventData, SpItmCnt01, SpItmCnt02, SpeCdn, SpeRrd, RrdT)
};

struct CoinActivity {
  // Keyed by text, so another kind of coin needs no new member.
  Map<std::string, int> Coins;
  FIELDS(CoinActivity, Coins)
};

// Three groups of the same shape, each with a time as text, a count and a rate; they share
// nothing, so changing one leaves the others alone.
struct ActivityCanSave {
  std::string LastestTime;
  int Times = 0, LastestRate = 0;
  std::string SpecialFishTime;
  int SpecialFishTimes = 0, SpecialFishRate = 0;
  std::string CNGreenFishTime;
  int CNGreenFishTimes = 0, CNGreenFishRate = 0;
  FIELDS(ActivityCanSave, LastestTime, Times, LastestRate, SpecialFishTime, SpecialFishTimes, SpecialFishRate,
         CNGreenFishTime, CNGreenFishTimes, CNGreenFishRate)
};

struct SeasonTheoryQuest {
  std::string ID;
  // A fraction is possible here, while Open is a whole number.
  float Prog = 0;
  int Open = 0;
  FIELDS(SeasonTheoryQuest, ID, Prog, Open)
};

struct SeasonTheory {
  int Season = 0, Lv = 0, Exp = 0, Style = 0, NReward = 0, HReward = 0;
  std::string ResetDate, StartData, EndData;
  // The quests are objects of their own behind pointers, so a copy of the list doesn't by itself
  // copy their progress.
  std::vector<Ptr<SeasonTheoryQuest>> Quest;
  FIELDS(SeasonTheory, Season, Lv, Exp, Style, NReward, HReward, ResetDate, StartData, EndData, Quest)
};

}  // namespace game
