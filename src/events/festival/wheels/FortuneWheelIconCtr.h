// The tab of a wheel, or of another page whose `Show` takes the event's entry.
#pragma once

#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class FortuneWheelIconCtr : public WelfareRewardIconBase {
 protected:
  void CreateUI() override;
};

}  // namespace game
