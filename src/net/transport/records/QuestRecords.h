// Replies of quests, achievements, liveness and the handbook.
// Members of type JsonText are records that their own feature defines.
#pragma once

#include "net/transport/records/ProgressRecords.h"
#include "player/save/ProfileSave.h"

namespace game {

// Reports rewards and progress for quests, achievements, liveness and the handbook as plain
// records. Many of them pair the item lists with a ResADM, because taking one reward can move
// other quests and achievements on. The result code is not uniform: it is called state, State or
// S, and some records have none, so code written for one reply cannot be carried over to another
// unchanged.
struct ResAchvReward {
  std::string RewardID;
  std::vector<Ptr<Equip>> ArrEquips;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResAchvReward, RewardID, ArrEquips, ResADM)
};

struct ResQuestRewardCtrl {
  int state = 0, Change = 0;
  float Sec = 0;
  // At the end of the chain its NextID holds the word "Empty", so a test for an empty string would
  // miss the end.
  Ptr<MQuestInfo> Q;
  std::vector<Ptr<Equip>> ArrEquips;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResQuestRewardCtrl, state, Change, Sec, Q, ArrEquips, ResADM)
};

struct ResRewardCtrl {
  int state = 0;
  std::vector<Ptr<Equip>> ArrEquips;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResRewardCtrl, state, ArrEquips, ResADM)
};

struct ResRefreshDaily {
  int S = 0, R = 0, G = 0, M = 0;
  Ptr<DailyItem> D;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResRefreshDaily, S, R, G, M, D, ResADM)
};

struct ResGiveUpDaily {
  int S = 0;
  Ptr<DailyItem> D;
  FIELDS(ResGiveUpDaily, S, D)
};

struct ResRewardDaily {
  int S = 0;
  // A float here but an int in ResReward; passing it through that type would turn 2.5 into 2.
  float T = 0;
  std::vector<Ptr<Equip>> ArrEquips;
  Ptr<ResADMInfo> ResADM;
  Ptr<Liveness> Live;
  Ptr<LivenessWeek> LiveWeek;
  FIELDS(ResRewardDaily, S, T, ArrEquips, ResADM, Live, LiveWeek)
};

struct ResRefreshAllLive {
  // The same types that other replies call Live and LiveWeek; only the member names differ, so
  // code that relies on those names does not fit this record.
  Ptr<Liveness> DayLive;
  Ptr<LivenessWeek> WeekLive;
  FIELDS(ResRefreshAllLive, DayLive, WeekLive)
};

struct ResLiveReward {
  int State = 0;
  // Inside this struct the name Reward means this member, not the struct game::Reward, and what it
  // points to is a RewardItemData with an id, a count and a time.
  Ptr<RewardItemData> Reward;
  std::vector<Ptr<::game::Equip>> Equip, GiveEquips;
  Ptr<Liveness> Live;
  Ptr<LivenessWeek> LiveWeek;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResLiveReward, State, Reward, Equip, GiveEquips, Live, LiveWeek, ResADM)
};

struct ResDailyVitReward {
  int NowEnergy = 0, RewardVit = 0, IsRewardMor = 0, IsRewardEve = 0;
  std::string TimeCur, EnergyTime;
  int BoxLimit = 0, BoxLimitHide = 0;
  FIELDS(ResDailyVitReward, NowEnergy, RewardVit, IsRewardMor, IsRewardEve, TimeCur, EnergyTime, BoxLimit, BoxLimitHide)
};

struct ResRevEnergy {
  int State = 0, Energy = 0;
  Ptr<ResADMInfo> ResADM;
  int GiveNum = 0;
  FIELDS(ResRevEnergy, State, Energy, ResADM, GiveNum)
};

struct ResFishBookReward {
  std::string RewardID;
  int Jewel = 0, JewelAdd = 0, Gold = 0, GoldAdd = 0;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResFishBookReward, RewardID, Jewel, JewelAdd, Gold, GoldAdd, ResADM)
};

struct ResHandbookStarReward {
  int Level = 0;
  std::vector<Ptr<Equip>> GiveEquips, TotalEquips;
  Ptr<HandbookInfo> Info;
  FIELDS(ResHandbookStarReward, Level, GiveEquips, TotalEquips, Info)
};

}  // namespace game
