// Gifts for recharging, as the web service describes them.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct RewardItemConfig {
  int m_iRewardType = 0, m_iCount = 0, m_iUpgrade = 0;
  std::string m_strItemId, m_strEvtDesc;
  int isDoubleFirst = 0;
  FIELDS(RewardItemConfig, m_iRewardType, m_iCount, m_iUpgrade, m_strItemId, m_strEvtDesc, isDoubleFirst)
};

// What a recharge of so much money gives.
struct FullGiftReward {
  std::optional<std::vector<Ptr<RewardItemConfig>>> listPropReward;
  int money = 0, index = 0;
  FIELDS(FullGiftReward, listPropReward, money, index)
};

struct FullGift {
  std::optional<std::vector<Ptr<FullGiftReward>>> listGiftReward;
  std::string content, startTime, endTime;
  int tag = 0;
  FIELDS(FullGift, listGiftReward, content, startTime, endTime, tag)
};

}  // namespace game
