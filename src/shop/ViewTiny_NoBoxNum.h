// Tells that no chests are left to buy.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_NoBoxNum : public IView_Tiny {
 public:
  static void Show();
};

}  // namespace game
