// The tabs of the hub of gifts for the calendar and for the present of the player's level.
#pragma once

#include "events/framework/WelfareRewardIconBase.h"

namespace game {

struct zq_RewardsData;

class NewThrityDaySign : public WelfareRewardIconBase {
  bool IsOn() const override;
  void OnCreated() override;
  void CreateUI() override;
};

// It keeps its present when that has been taken; the next one comes with the hub's next visit.
class FreeGiftIconCtr : public WelfareRewardIconBase {
  bool IsOn() const override { return static_cast<bool>(m_rewardData); }
  void OnCreated() override;
  void CreateUI() override;
  std::string Title() const override;
  void ShowNews();
  Ptr<zq_RewardsData> m_rewardData;
  int lv = 0;  // from which he can have it
};

}  // namespace game
