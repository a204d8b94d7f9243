#include "events/competitive/Race.h"

#include "engine/log.h"

namespace game {

void Race::GetRaceInfo() { NOT_BUILT(); }
void Race::ResultGuideRace() { NOT_BUILT(); }

}  // namespace game
