#include "scene/SceneObject.h"

#include "engine/log.h"
#include "fishing/round/main/GameMainCtrl.h"

namespace game {

REGISTER(SceneObject, Component)

void SceneObject::FishingSceneCtrl(bool) { NOT_BUILT(); }
void SceneObject::SetShader(const Ref<Node>&, std::string_view, bool) { NOT_BUILT(); }
void SceneObject::OnCreated() { NOT_BUILT(); }
void SceneObject::OnDestroyed() { NOT_BUILT(); }

}  // namespace game
