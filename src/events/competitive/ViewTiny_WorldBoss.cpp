/*
 * Registers the window and overrides the way it comes in.
 */
#include "events/competitive/ViewTiny_WorldBoss.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_WorldBoss, IView_Tiny)

void ViewTiny_WorldBoss::In() { NOT_BUILT(); }

}  // namespace game
