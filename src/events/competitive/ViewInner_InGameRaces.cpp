#include "events/competitive/ViewInner_InGameRaces.h"

#include "engine/log.h"

namespace game {

void ViewInner_InGameRaces::RefreshRacers(const std::vector<JsonText>&, bool) { NOT_BUILT(); }
void ViewInner_InGameRaces::BoardAction(bool) { NOT_BUILT(); }

}  // namespace game
