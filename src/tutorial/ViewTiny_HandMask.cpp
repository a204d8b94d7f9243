#include "tutorial/ViewTiny_HandMask.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_HandMask, IView_Tiny)

void ViewTiny_HandMask::Close(bool) { NOT_BUILT(); }

}  // namespace game
