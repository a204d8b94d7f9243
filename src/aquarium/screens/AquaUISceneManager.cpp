#include "aquarium/screens/AquaUISceneManager.h"

#include "engine/log.h"

namespace game {

void AquaUISceneManager::Return(const ActionDefault&) { NOT_BUILT(); }

}  // namespace game
