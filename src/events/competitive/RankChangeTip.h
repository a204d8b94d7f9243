// Tells that the player's place in a race has changed. It rises, stays for a moment and goes.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class RankChangeTip : public Component {
 public:
  void Init(int oldRank, int newRank);

 private:
  Ref<Label> lblRankTip;
  Ref<Widget> _widget;
  FIELDS(RankChangeTip, lblRankTip, _widget)
};

}  // namespace game
