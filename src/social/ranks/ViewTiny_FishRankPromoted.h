// Congratulates the player on his first place in a ranking.
#pragma once

#include "ui/window/IView.h"

namespace game {

enum class RankIn : int;

class ViewTiny_FishRankPromoted : public IView_Tiny {
 public:
  void Open(RankIn type);
};

}  // namespace game
