// Shows how the player has risen in a ranking.
#pragma once

#include "ui/window/IView.h"

namespace game {

enum class RankIn : int;

class ViewTiny_SuccessFishRank : public IView_Tiny {
 public:
  void Open(RankIn type);
  ActionDefault outAct;  // runs when it closes
};

}  // namespace game
