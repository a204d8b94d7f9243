// Replies of races, the world boss and the challenges.
// Members of type JsonText are records that their own feature defines.
#pragma once

#include "aquarium/sim/AquaSave.h"
#include "net/transport/records/ProgressRecords.h"

namespace game {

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

struct ResRaceResult {
  int State = 0, Type = 0;
  std::vector<Ptr<UserRace>> Top10, LR15;
  FIELDS(ResRaceResult, State, Type, Top10, LR15)
};

struct ResGoRacePlace {
  int State = 0;
  std::string EndTime;
  std::vector<JsonText> Players;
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

struct ResUIBossInfo {
  std::int64_t BossHP = 0, BossTotalHP = 0;
  std::string IntvTime;
  int Boost = 0;
  std::vector<JsonText> RankInfo;
  JsonText MyRank;
  std::vector<Ptr<ResWBossRewardData>> WBossRewardData;
  int WBCurrency = 0, IsDead = 0, FishLv = 0, IsAddReward = 0;
  FIELDS(ResUIBossInfo, BossHP, BossTotalHP, IntvTime, Boost, RankInfo, MyRank, WBossRewardData, WBCurrency, IsDead,
         FishLv, IsAddReward)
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
