// Replies of the fishing round, the places and the aquarium.
#pragma once

#include "aquarium/sim/AquaSave.h"
#include "net/transport/records/ProgressRecords.h"

namespace game {

// Brings back the outcome of a catch and the changes to places and tanks, as plain records without
// methods. The records for quest progress and liveness are shared with other features and hang on
// Ptr members, which can be null when a reply has nothing to tell of them.
struct ResFishing {
  int State = 0;
  Ptr<ResConsume> Consume;
  float Weight = 0, Len = 0, HP = 0;
  std::vector<Ptr<Equip>> DropEquip;
  int PlayMode = 0, Star = 0, Grade = 0, Code = 0, RewardCash = 0, RewardExp = 0, RewardExpBefore = 0, RewardGold = 0,
      RewardGoldBefore = 0, RewardScore = 0, QuestCatchFish = 0;
  // There are two ways to have no coupon: a null pointer, or a record whose ID is 0. Testing the
  // pointer alone is not enough.
  Ptr<CouponDrop> Coupondrop;
  std::string ID;
  std::int64_t FID = 0;
  std::string RewardID;
  int RetryJewel = 0;
  Ptr<ResADMInfo> ResADM;
  std::vector<Ptr<ResActHeroReward>> RewardArray;
  FIELDS(ResFishing, State, Consume, Weight, Len, HP, DropEquip, PlayMode, Star, Grade, Code, RewardCash, RewardExp,
         RewardExpBefore, RewardGold, RewardGoldBefore, RewardScore, QuestCatchFish, Coupondrop, ID, FID, RewardID,
         RetryJewel, ResADM, RewardArray)
};

struct ResRetry {
  int State = 0, Jewel = 0;
  Ptr<ResConsume> Consume;
  FIELDS(ResRetry, State, Jewel, Consume)
};

struct ResCastCheck {
  int State = 0;
  FIELDS(ResCastCheck, State)
};

struct ResFirstGetFish {
  int S = 0;
  std::vector<Ptr<AquaInfo::AquaFish>> A;
  FIELDS(ResFirstGetFish, S, A)
};

struct Rescollectfish {
  int FishLove = 0;
  FIELDS(Rescollectfish, FishLove)
};

// The result code and the amounts come from ResReward, which has a FIELDS list of its own; this
// one names only the members added here.
struct ResPutAqua : ResReward {
  std::string D;
  Ptr<Liveness> Live;
  Ptr<LivenessWeek> LiveWeek;
  FIELDS(ResPutAqua, D, Live, LiveWeek)
};

struct ResPFishCData {
  int State = 0;
  Ptr<PsionicFishInfo> PFishInfo;
  // One key leads to a fish in these two, but AllPAqua below needs two. Each is optional by
  // itself, so finding one set says nothing about the other.
  std::optional<Map<std::string, Ptr<PsionicFishInfo>>> OAqua, NAqua;
  std::string RwdType;
  int RwdCnt = 0;
  std::optional<Map<std::string, Map<std::string, Ptr<PsionicFishInfo>>>> AllPAqua;
  FIELDS(ResPFishCData, State, PFishInfo, OAqua, NAqua, RwdType, RwdCnt, AllPAqua)
};

struct ResUpdatePlace {
  int State = 0;
  Ptr<ResADMInfo> ResADM;
  Ptr<MapGifts> MapGift;
  FIELDS(ResUpdatePlace, State, ResADM, MapGift)
};

struct ResQuestState {
  float Race = 0, WorldBoss = 0;
  FIELDS(ResQuestState, Race, WorldBoss)
};

struct ResRefBosInt {
  int State = 0, JewelChange = 0;
  FIELDS(ResRefBosInt, State, JewelChange)
};

}  // namespace game
