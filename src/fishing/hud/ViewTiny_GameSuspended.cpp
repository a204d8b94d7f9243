#include "fishing/hud/ViewTiny_GameSuspended.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_GameSuspended, IView_Tiny)

void ViewTiny_GameSuspended::ReStart() { NOT_BUILT(); }

}  // namespace game
