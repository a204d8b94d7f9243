// Reminds a player who has just paid to bind a phone number.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ViewTiny_BangDingTiShi : public IView_Tiny {
 private:
  void BangDing();
  OPERATIONS(ViewTiny_BangDingTiShi, BangDing)
};

}  // namespace game
