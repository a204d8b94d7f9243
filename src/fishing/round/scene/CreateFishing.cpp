#include "fishing/round/scene/CreateFishing.h"

#include <array>

#include "boot/TSinglePath.h"
#include "core/pool/GameObjectPool.h"
#include "engine/model.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/round/scene/FishManagerS.h"

namespace game {

REGISTER(CreateFishing, Component)

namespace {

constexpr const char* kDefaultModel = "fish_02_03_12";
constexpr Vec3 kOutOfSight{500, 500, 500};

Ptr<Template> ModelIn(const std::string& name) {
  const Ptr<Bundle> bundle = Bundle::Open(TSinglePath::Streaming() + "/shark/" + name);
  return bundle ? bundle->Load<Template>(name) : nullptr;
}

}  // namespace

Routine CreateFishing::LoadFish(std::string strFishID, FishShaderMode fishShaderMode,
                                ActionGeneric<Ref<Node>> callback) {
  const Ref<GameObjectPool> pool = GameObjectPool::instance();
  Ref<Node> fish = pool->FindUsable(strFishID);
  if (!fish) {
    const std::string model = FishManagerS::GetStrModel(strFishID);
    Ptr<Template> original = ModelIn(Text::Lower(model.empty() ? strFishID : model));  // some only take part in stories
    if (!original) original = ModelIn(kDefaultModel);
    co_await NextFrame();
    if (!original) {
      callback(nullptr);
      co_return;
    }
    fish = original->root->Copy();
    pool->Add(strFishID, fish);
  }
  fish->active(true);
  fish->position(kOutOfSight);
  if (!zq_ActHeroFishing::isActHero) FishModeSetShader(fish, fishShaderMode);
  callback(fish);
}

void CreateFishing::FishModeSetShader(const Ref<Node>& go, FishShaderMode mode) {
  constexpr std::array shaders{"Unlit/FishTou", "Legacy Shaders/Diffuse", "Unlit/FishBt"};
  SetShader(go, shaders[static_cast<std::size_t>(+mode)], mode == FishShaderMode::normal);
  // Of a fish that the player doesn't know he sees the shadow.
  const Ref<Renderer> renderer = go->Below<Renderer>(Node::Inactive);
  if (renderer)
    renderer->material()->color(mode == FishShaderMode::translucence ? Color{0.07F, 0.17F, 0.34F, 1} : White);
}

void CreateFishing::SetShader(const Ref<Node>& go, std::string_view shader, bool) {
  const Ref<Renderer> renderer = go->Below<Renderer>(Node::Inactive);
  if (!renderer) return;
  for (const Ptr<Material>& material : renderer->materials()) {
    if (material) material->shader = shader;
  }
}

}  // namespace game
