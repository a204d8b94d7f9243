// Replies of races, the world boss and the challenges.
#pragma once

#include <optional>

#include "aquarium/sim/AquaSave.h"
#include "net/transport/records/ProgressRecords.h"

namespace game {

// --- Races

// One of the list. Its number is 1 for the lesson's.
struct RaceInfoA {
  int ID = 0;
  std::string Start, End;
  int Place = 0;                    // from 0
  int Type = 0;                     // RaceType
  std::string Fish;                 // the one that counts
  std::vector<std::string> Reward;  // for each tier of places: "Ie_jewel_01*10&Bait_0003_01*5"
  int LvStart = 0, LvEnd = 0;
  FIELDS(RaceInfoA, ID, Start, End, Place, Type, Fish, Reward, LvStart, LvEnd)

  // What the game makes of it.
  DateTime DateTimeStart, DateTimeEnd;
  bool IsGuide = false;  // the lesson's
};

struct RaceInfos {
  int State = 0;
  std::string Time;  // the server's
  std::vector<Ptr<RaceInfoA>> Races;
  FIELDS(RaceInfos, State, Time, Races)
};

struct JoinRace {
  int State = 0;
  Ptr<Liveness> Live;
  Ptr<LivenessWeek> LiveWeek;
  Ptr<ResADMInfo> ResADM;
  FIELDS(JoinRace, State, Live, LiveWeek, ResADM)
};

struct TheRaceRank {
  int Rank = 0;  // from 1; 0: none
  FIELDS(TheRaceRank, Rank)
};

struct GuideRace {
  int State = 0;
  FIELDS(GuideRace, State)
};

// A racer with his place, from 0, and what he has reached in the kind of race it is.
struct UserRace {
  int UID = 0, Lv = 0, Rank = 0, Avatar = 0;
  std::string Name;
  float Weight = 0;
  FIELDS(UserRace, UID, Lv, Rank, Avatar, Name, Weight)
};

struct ResRaceRank {
  int State = 0;
  std::string EndTime;
  std::vector<Ptr<UserRace>> Players;
  FIELDS(ResRaceRank, State, EndTime, Players)
};

// What is known of a race's result.
ENUM(RaceResultState, Resulting = -101, NoJoin = -16, NoResult = -1, Ok = 1, InTop10 = 2, InTop25 = 3)

struct ResRaceResult {
  int State = 0, Type = 0;  // RaceResultState, RaceType
  std::vector<Ptr<UserRace>> Top10, LR15;
  FIELDS(ResRaceResult, State, Type, Top10, LR15)
};

struct ResGoRacePlace {
  int State = 0;
  std::string EndTime;
  std::vector<Ptr<UserRace>> Players;
  FIELDS(ResGoRacePlace, State, EndTime, Players)
};

struct ResTutRace {
  std::string StartTime;
  FIELDS(ResTutRace, StartTime)
};

struct ResRewardRaceFish {
  int S = 0, G = 0;
  FIELDS(ResRewardRaceFish, S, G)
};

// --- The world boss

struct ResWBossRewardData {
  int ID = 0, FishLv = 0;
  std::string FishID;
  int Grade = 0, RewardGear = 0, PeopleNum = 0;
  std::string Item1;
  int Count1 = 0;
  std::string Item2;
  int Count2 = 0;
  FIELDS(ResWBossRewardData, ID, FishLv, FishID, Grade, RewardGear, PeopleNum, Item1, Count1, Item2, Count2)
};

// Somebody who fights it: his place from 1 (0: none), name and damage.
struct BossRankInfo {
  int T1 = 0;
  std::string T2;
  int T3 = 0;
  FIELDS(BossRankInfo, T1, T2, T3)
};

struct ResUIBossInfo {
  std::int64_t BossHP = 0, BossTotalHP = 0;
  std::string IntvTime;
  int Boost = 0;
  std::optional<std::vector<Ptr<BossRankInfo>>> RankInfo;  // without them those from before stay
  BossRankInfo MyRank;
  std::vector<Ptr<ResWBossRewardData>> WBossRewardData;
  int WBCurrency = 0, IsDead = 0, FishLv = 0, IsAddReward = 0;
  FIELDS(ResUIBossInfo, BossHP, BossTotalHP, IntvTime, Boost, RankInfo, MyRank, WBossRewardData, WBCurrency, IsDead,
         FishLv, IsAddReward)
};

struct ResDmg {
  int State = 0;
  FIELDS(ResDmg, State)
};

struct ResWBBuy {
  int State = 0, CurCurrency = 0, Rander = 0;
  Ptr<Equip> Item, GiveItem;
  std::optional<Map<std::string, Map<std::string, Ptr<PsionicFishInfo>>>> AllPAqua;
  FIELDS(ResWBBuy, State, CurCurrency, Rander, Item, GiveItem, AllPAqua)
};

struct ResWBSE {
  std::int64_t BossHP = 0, BossTotalHP = 0;
  int State = 0;
  Ptr<Liveness> Live;
  Ptr<LivenessWeek> LiveWeek;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResWBSE, BossHP, BossTotalHP, State, Live, LiveWeek, ResADM)
};

// --- The heroes

struct ResActHero {
  int AHTimeFree = 0, AHTimes = 0, AHExtItem = 0, TimeLimit = 0;
  Ptr<ResADMInfo> ResADM;
  int State = 0;
  std::string AHName;
  int AHLevel = 0, AHLockLevel = 0;
  FIELDS(ResActHero, AHTimeFree, AHTimes, AHExtItem, TimeLimit, ResADM, State, AHName, AHLevel, AHLockLevel)
};

struct ResRefreshActHero {
  Ptr<::game::ActHero> ActHero;
  int ActHeroType = 0;
  FIELDS(ResRefreshActHero, ActHero, ActHeroType)
};

struct ResSweapActHero {
  int AHTimes = 0, AHExtItem = 0, State = 0, ExpReward = 0, GoldReward = 0;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResSweapActHero, AHTimes, AHExtItem, State, ExpReward, GoldReward, ResADM)
};

}  // namespace game
