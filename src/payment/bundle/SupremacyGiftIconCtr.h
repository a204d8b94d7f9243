// The tab of the bundle among the gifts, as long as it can be had.
#pragma once

#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class SupremacyGiftIconCtr : public WelfareRewardIconBase {
 public:
  bool IsOn() const override;

 protected:
  void CreateUI() override;
};

}  // namespace game
