// The gift on the fishing screen that costs nothing.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

struct zq_RewardsData;

class IconFreeGift : public Component {
 public:
  // Without a gift it hides. The player can have it from this level on.
  void SetFreeGift(const Ptr<zq_RewardsData>& gift, int lv);
};

}  // namespace game
