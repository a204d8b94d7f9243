// The tabs of the cards that pay something every day: one among the gifts, one among the events.
#pragma once

#include <vector>

#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class MonthCardIconCtr : public WelfareRewardIconBase {
 public:
  bool IsOn() const override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  void CreateUI() override;

 private:
  void SetReceiveNum(const std::vector<int>& num);
};

class MonthCardIconCtr1 : public MonthCardIconCtr {};

}  // namespace game
