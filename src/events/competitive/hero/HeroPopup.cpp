/*
 * Opens a popup as its base does, then gives its panel's depth to the top bar.
 */
#include "events/competitive/hero/HeroPopup.h"

#include "engine/widgets.h"
#include "hub/topbar/ViewInner_CommTops.h"

namespace game {

REGISTER(HeroPopup, IView_Tiny)

void HeroPopup::In() {
  IView_Tiny::In();
  ViewInner_CommTops::Instance()->SetPanelDepth(false, mPanel->depth());
}

}  // namespace game
