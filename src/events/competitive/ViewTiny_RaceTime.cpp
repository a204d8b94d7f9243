#include "events/competitive/ViewTiny_RaceTime.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_RaceTime, IView_Tiny)

void ViewTiny_RaceTime::Show(bool) { NOT_BUILT(); }

}  // namespace game
