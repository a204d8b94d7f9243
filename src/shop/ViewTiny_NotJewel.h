// Offers the smallest product that covers what a purchase lacked.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_NotJewel : public IView_Tiny {
 public:
  static void Show(int Currency, int count);  // 0 jewels, 1 gold
};

}  // namespace game
