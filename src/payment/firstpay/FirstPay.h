// The gift for the first purchase among the gifts, and its tab there.
#pragma once

#include <optional>

#include "events/framework/WelfareRewardIconBase.h"

namespace game {

class FristPayIconCtr : public WelfareRewardIconBase {
 public:
  bool IsOn() const override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  void CreateUI() override;

 private:
  void SetReceiveNum(std::optional<int> state, int rechargeNum);
};

}  // namespace game
