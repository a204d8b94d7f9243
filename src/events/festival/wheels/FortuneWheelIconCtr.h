// The tab of a wheel, or of another page whose `Show` takes the event's entry.
#pragma once

#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class FortuneWheelIconCtr : public WelfareRewardIconBase {
 protected:
  void ShowUI() override;
  void CreateUI() override;

 private:
  bool isFestive = false;  // its page lies before the picture for festivals
  FIELDS(FortuneWheelIconCtr, isFestive)
};

}  // namespace game
