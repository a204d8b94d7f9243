// The choice of a fishing place.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_NewGoFishing : public IView_Tiny {
 public:
  // The marker of the chosen place and the line to it go, so that other windows can open above.
  static void HideGuide();
};

}  // namespace game
