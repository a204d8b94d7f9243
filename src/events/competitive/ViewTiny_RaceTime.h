// Tells that a race, or the player's time in it, is over.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_RaceTime : public IView_Tiny {
 public:
  void Show(bool bCast);  // the player has tried to cast
};

}  // namespace game
