/*
 * Opens the one shared window, which needs no data of its own.
 */
#include "shop/ViewTiny_NoBoxNum.h"

#include "ui/window/UI_ViewPool.h"

namespace game {

REGISTER(ViewTiny_NoBoxNum, IView_Tiny)

void ViewTiny_NoBoxNum::Show() { SingleView<ViewTiny_NoBoxNum>::Instance()->Open(); }

}  // namespace game
