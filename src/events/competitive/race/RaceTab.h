// The races among the events: a tab that is marked while one runs at which the player hasn't looked, and its page.
#pragma once

#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class RaceIconCtr : public WelfareRewardIconBase {
 public:
  bool IsOn() const override;
  void ShowCtr() override;

 protected:
  void OnCreated() override;
};

class RaceTip : public Component {
  void _OpenRace();
  OPERATIONS(RaceTip, _OpenRace)
};

}  // namespace game
