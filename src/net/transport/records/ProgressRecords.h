// Rewards and progress that the replies of many features carry.
// Members of type JsonText are records that their own feature defines.
#pragma once

#include "data/Equip.h"
#include "events/EventSave.h"
#include "payment/GiftSave.h"
#include "quests/QuestSave.h"

namespace game {

// A reward as the popups show it.
ENUM(RewardType, energy, gold, jewel, exp, EtcItem)

struct RewardItem {
  RewardType m_eRewardType = RewardType::energy;
  int m_iCount = 0, m_iNetCount = 0, m_iUpgrade = 0;
  std::string m_strItemId, m_strEvtDesc;
  bool isDoubleFirst = false;
  FIELDS(RewardItem, m_eRewardType, m_iCount, m_iNetCount, m_iUpgrade, m_strItemId, m_strEvtDesc, isDoubleFirst)
};

struct RewardData {
  std::string strIcon;
  int iCnt = 0, iStar = 0;
  FIELDS(RewardData, strIcon, iCnt, iStar)
};

struct RewardItemData {
  std::string RewardID;
  int RewardCnt = 0, RewardTime = 0;
  FIELDS(RewardItemData, RewardID, RewardCnt, RewardTime)
};

// The coupon of a catch: its row among the other goods, 0 for none, and the discount.
struct CouponDrop {
  int ID = 0, Off = 0;
  FIELDS(CouponDrop, ID, Off)
};

struct ResActHeroReward {
  std::string RewardID;
  int RewardCnt = 0;
  FIELDS(ResActHeroReward, RewardID, RewardCnt)
};

struct ResConsume {
  std::vector<Ptr<Equip>> ListEquip;
  int Energy = 0;
  std::string EnergyTime;
  FIELDS(ResConsume, ListEquip, Energy, EnergyTime)
};

struct Reward {
  int Gold = 0, Jewel = 0, Exp = 0, Energy = 0, Score = 0;
  std::string Obj;
  FIELDS(Reward, Gold, Jewel, Exp, Energy, Score, Obj)
};

struct RRReward {
  std::vector<Ptr<Equip>> GiveEquips;
  FIELDS(RRReward, GiveEquips)
};

struct DQuestInfo {
  std::string ID;
  float Prog = 0;
  FIELDS(DQuestInfo, ID, Prog)
};
struct MQuestInfo {
  std::string ID, NextID;  // the next one is "Empty" at the end of the chain
  float Prog = 0;
  bool Quest = false;
  FIELDS(MQuestInfo, ID, NextID, Prog, Quest)
};
struct STQuestInfo {
  std::string ID;
  float Prog = 0;
  FIELDS(STQuestInfo, ID, Prog)
};

// Progress of achievements, daily quests, the main quest and the season pass.
struct ResADMInfo {
  std::vector<Ptr<AchvInfo>> A;
  std::vector<Ptr<DQuestInfo>> D;
  Ptr<MQuestInfo> M;
  std::vector<Ptr<STQuestInfo>> ST;
  FIELDS(ResADMInfo, A, D, M, ST)
};

struct ResCommon {
  int State = 0;
  Ptr<ResADMInfo> ResADM;
  JsonText t3;
  int OddsType = 0;
  std::string OddsTime;
  int FreeTime = 0, AHLockLevel = 0;
  Ptr<EquipChallenge> EqpCha;
  int VitReward = 0;
  Ptr<Liveness> Live;
  Ptr<LivenessWeek> LiveWeek;
  int Energy = 0;
  std::string EnergyTime;
  int Jewel = 0;
  Ptr<AdvertInfo> AdvertRetry;
  FIELDS(ResCommon, State, ResADM, t3, OddsType, OddsTime, FreeTime, AHLockLevel, EqpCha, VitReward, Live, LiveWeek,
         Energy, EnergyTime, Jewel, AdvertRetry)
};

struct ResReward {
  int S = 0, J = 0, G = 0, E = 0, T = 0, M = 0;
  Ptr<ResADMInfo> ResADM;
  FIELDS(ResReward, S, J, G, E, T, M, ResADM)
};

struct ResTempClose {
  int S = 0;
  FIELDS(ResTempClose, S)
};

}  // namespace game
