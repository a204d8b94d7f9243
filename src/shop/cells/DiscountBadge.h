// The star with what an event takes off the price.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class DiscountBadge : public Component {
 public:
  void Show(int percent);  // of the full price; larger when it is less than half, hidden when nothing is taken off

 private:
  Ref<Label> lbl_DisCountNum;
  FIELDS(DiscountBadge, lbl_DisCountNum)
};

}  // namespace game
