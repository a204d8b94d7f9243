#include "fishing/fight/NewFishData.h"

#include "data/tables/FishTables.h"
#include "engine/log.h"

namespace game {

REGISTER(NewFishData, Component)

void NewFishData::Init() { NOT_BUILT(); }

}  // namespace game
