// Sells the season's other track. It has no layout yet, so nobody can open it.
#pragma once

#include "ui/window/UI_ViewPool.h"

namespace game {

class ViewTiny_SeasonTheoryBuy : public IView_Tiny {
 public:
  void BuyToCtrl();  // it has been bought
  FIELDS(ViewTiny_SeasonTheoryBuy)
};

}  // namespace game
