#include "scene/day/SceneObserverLightSourceCtr.h"

#include "engine/log.h"

namespace game {

REGISTER(SceneObserverLightSourceCtr, Component)

void SceneObserverLightSourceCtr::Behavior(DayState) { NOT_BUILT(); }
void SceneObserverLightSourceCtr::ChangeLightYun(bool) { NOT_BUILT(); }

}  // namespace game
