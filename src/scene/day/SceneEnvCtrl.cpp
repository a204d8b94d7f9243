#include "scene/day/SceneEnvCtrl.h"

#include "engine/log.h"

namespace game {

REGISTER(SceneEnvCtrl, Component)

void SceneEnvCtrl::AddObserver(Ref<IObserver>) { NOT_BUILT(); }
void SceneEnvCtrl::RedObserver(const Ref<IObserver>&) { NOT_BUILT(); }
void SceneEnvCtrl::Notify(DayState) { NOT_BUILT(); }
void SceneEnvCtrl::CalcuTime() { NOT_BUILT(); }
void SceneEnvCtrl::Created() { NOT_BUILT(); }

}  // namespace game
