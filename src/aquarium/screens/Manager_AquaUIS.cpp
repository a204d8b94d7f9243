#include "aquarium/screens/Manager_AquaUIS.h"

#include "engine/log.h"

namespace game {

REGISTER(Manager_AquaUIS, Component)

void Manager_AquaUIS::OnSceneEscape() { NOT_BUILT(); }

}  // namespace game
