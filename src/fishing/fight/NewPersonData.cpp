#include "fishing/fight/NewPersonData.h"

#include "engine/log.h"

namespace game {

REGISTER(NewPersonData, Component)

void NewPersonData::Init() { NOT_BUILT(); }

}  // namespace game
