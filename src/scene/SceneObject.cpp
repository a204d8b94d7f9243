/*
 * Puts its node at the origin, shows or removes a copy of FishingSceneBegin in the interface, and
 * changes the shaders of a model's materials.
 */
#include "scene/SceneObject.h"

#include "boot/files/OtherBundle.h"
#include "engine/model.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(SceneObject, Component)

void SceneObject::OnCreated() { node()->position(Vec3(0)); }

void SceneObject::OnDestroyed() {
  // The copy hangs in the interface and not below this node, so it must be removed here.
  FishingSceneCtrl(false);
  OtherBundle::ClearOnLeaveScene();
}

void SceneObject::FishingSceneCtrl(bool b) {
  if (fishingSceneBegion) Destroy(fishingSceneBegion);
  fishingSceneBegion = b ? FishingSceneBegin->CopyInto(UISceneManager::IViewTiny()) : nullptr;
}

void SceneObject::SetShader(const Ref<Node>& go, std::string_view shader, bool isNol) {
  constexpr int queue = 3300;
  const Ref<Renderer> renderer = go->Below<Renderer>(Node::Inactive);
  const std::vector<Ptr<Material>> materials = renderer ? renderer->materials() : std::vector<Ptr<Material>>();
  if (materials.empty()) return;
  if (materials.size() == 1) {
    materials[0]->shader = isNol ? m_shaderNorCut : shader;
    if (isNol) materials[0]->queue = queue;
    return;
  }
  // With two or more materials just the first two change. m_shaderBt goes to the second if that is
  // named "1 (Instance)", otherwise to the first, and the other one gets m_shaderNorColor.
  if (shader != m_shaderBt) {
    materials[0]->shader = materials[1]->shader = shader;
    return;
  }
  const bool isSecond = materials[1]->name == "1 (Instance)";
  materials[isSecond ? 1 : 0]->shader = m_shaderBt;
  materials[isSecond ? 0 : 1]->shader = m_shaderNorColor;
  materials[0]->queue = materials[1]->queue = queue;
}

}  // namespace game
