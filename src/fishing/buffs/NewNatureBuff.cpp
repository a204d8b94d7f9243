#include "fishing/buffs/NewNatureBuff.h"

#include "engine/log.h"

namespace game {

REGISTER(NewNatureBuff, Component)

void NewNatureBuff::Init() { NOT_BUILT(); }

}  // namespace game
