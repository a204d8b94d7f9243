#include "shop/ViewTiny_NoBoxNum.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_NoBoxNum, IView_Tiny)

void ViewTiny_NoBoxNum::Show() { NOT_BUILT(); }

}  // namespace game
