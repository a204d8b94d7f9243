// The tabs of the events that lower the prices of chests and of the hot products.
#pragma once

#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class GaChaIconCtr : public WelfareRewardIconBase {
 protected:
  void CreateUI() override;
};

class LimitShopIconCtr : public GaChaIconCtr {
 public:
  void ShowCtr() override;
};

}  // namespace game
