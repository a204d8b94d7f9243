// Tells that the player's place in a race has changed.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class RankChangeTip : public Component {
 public:
  void Init(int oldRank, int newRank);
};

}  // namespace game
