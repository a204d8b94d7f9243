// The windows that fill the screen below the top bar, and need its way back.
#pragma once

#include "hub/topbar/ViewInner_CommTops.h"

namespace game {

struct OpenScreen {
  Ref<IView_Tiny> window;  // none: nothing is open
  CurrUIView kind = CurrUIView::Main;

  // The uppermost one. `left` is the one that the player leaves, which may still be there.
  static OpenScreen Find(CurrUIView left = CurrUIView::Main);
  // Where the one that he leaves lay over another one the bar goes to that, which would have no way back without it.
  static bool TakesBar(CurrUIView left);
  // The bar goes with its scene; what stayed open would have no way back.
  static void CloseAll();
};

}  // namespace game
