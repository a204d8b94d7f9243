// Records that are a request's whole text.
#pragma once

#include "engine/fields.h"

namespace game {
using namespace engine;

struct CDKRequest {
  std::string CdkCode;
  int UserId = 0;
  FIELDS(CDKRequest, CdkCode, UserId)
};

struct CDKRewardData {
  std::string ItemID;
  int ItemCount = 0;
  FIELDS(CDKRewardData, ItemID, ItemCount)
};
struct CDKRewardDel {
  int UID = 0;
  std::vector<CDKRewardData> Datas;
  FIELDS(CDKRewardDel, UID, Datas)
};

// A sign-in, a red packet or an activation reward of the spring festival.
struct zq_ReqXinChunData {
  int UID = 0, Index = 0, IsComplete = 0, RewardCount = 0;
  std::string AddDate;
  FIELDS(zq_ReqXinChunData, UID, Index, IsComplete, RewardCount, AddDate)
};

// The gear with which the robot plays.
struct zq_AutoRobotEquipData {
  std::string RodID;
  int RodLv = 0;
  std::string SrID;
  int SrLv = 0;
  std::string LineID, BaitID;
  FIELDS(zq_AutoRobotEquipData, RodID, RodLv, SrID, SrLv, LineID, BaitID)
};

}  // namespace game
