// Offers the bundle that can be had once after a lost fish.
#pragma once

#include "ui/window/IView.h"

namespace game {

class SupremacyGift;

class ViewTiny_Cheap01 : public IView_Tiny {
 public:
  void In() override;

 private:
  Ref<SupremacyGift> gift;
  FIELDS(ViewTiny_Cheap01, gift)
};

}  // namespace game
