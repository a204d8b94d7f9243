#include "items/ViewTiny_NewBag.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_NewBag, IView_Tiny)

void ViewTiny_NewBag::RefreshEquipOn() { NOT_BUILT(); }

}  // namespace game
