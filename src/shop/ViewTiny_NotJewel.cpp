#include "shop/ViewTiny_NotJewel.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_NotJewel, IView_Tiny)

void ViewTiny_NotJewel::Show(int, int) { NOT_BUILT(); }

}  // namespace game
