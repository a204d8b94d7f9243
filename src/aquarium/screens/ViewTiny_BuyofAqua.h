// Sells a tank, or a larger one in place of a tank that the player has.
#pragma once

#include <string_view>

#include "ui/window/IView.h"

namespace game {

ENUM(UPDATE_WAY, UPDATE1_EXPAND, UPDATE2_OTHER, UPDATE3_MOVE, UPDATE4_SET_MAIN, UPDATE5_SALE)

class ViewTiny_BuyofAqua : public IView_Tiny {
 public:
  bool bInAqua = true;  // opened from the aquarium
  void Init(std::string_view strAquaId, UPDATE_WAY eBuyWay, bool bFromMove);
};

}  // namespace game
