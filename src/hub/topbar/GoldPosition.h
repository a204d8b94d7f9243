// One icon of a reward: it bursts from the place of the gain and flies to its value on the top bar.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

ENUM(CoinKind, Gold = 1, Jewel = 2, Exp = 4, Energy = 5)

class GoldPosition : public Component {
 public:
  void Init(CoinKind kind) { typeCoin = kind; }

 protected:
  void OnShown() override;

 private:
  Routine Fly();

  CoinKind typeCoin = CoinKind::Gold;
};

}  // namespace game
