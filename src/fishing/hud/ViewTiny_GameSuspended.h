// The pause window of a fight.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_GameSuspended : public IView_Tiny {
 public:
  // Back to the state before the cast.
  static void ReStart();
};

}  // namespace game
