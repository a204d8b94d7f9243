#include "events/competitive/ViewTiny_RaceInfos.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewTiny_RaceInfos, IView_Tiny)

void ViewTiny_RaceInfos::Show() { NOT_BUILT(); }

}  // namespace game
