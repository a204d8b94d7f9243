// The gift that a player earns with his first purchase, and whether he can have it.
#pragma once

#include <optional>

#include "core/Callbacks.h"
#include "engine/values.h"

namespace game {
using namespace engine;

struct zq_RewardsData;

class FirstPayPackData {
 public:
  FirstPayPackData();
  const Ptr<zq_RewardsData> Data;  // none when there is no such gift

  void Recharge();  // what the player has paid has changed
  void SetState();

  // As the server says: 0 is open, 1 taken, -1 closed; and 2 when it can be taken. None when the server knows nothing.
  std::optional<int> State() const { return m_state; }
  void State(std::optional<int> value);
  int RechargeNum() const { return m_rechargeNum; }
  void RechargeNum(int value);

  // Whenever the state has been set, in this order.
  ActionGeneric<std::optional<int>, int> DataChange;
  ActionDefault act;

 private:
  std::optional<int> m_state;
  int m_rechargeNum = 0;
};

}  // namespace game
