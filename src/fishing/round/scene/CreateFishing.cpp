/*
 * Hands out fish models, reusing pooled ones and building the rest from bundles. LoadFish looks in
 * the pool first, then tries the fish's own bundle and a default one, dresses the copy and pools
 * it under its id. Either way the fish is activated, placed out of sight and given its shader
 * before the callback gets it.
 */
#include "fishing/round/scene/CreateFishing.h"

#include <array>

#include "boot/TSinglePath.h"
#include "core/pool/GameObjectPool.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/atlas.h"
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

// Each species looks like its picture: both have their form and colours from one line, "fish/trout 5E9A84 F8EAE4
// E8687C".
void Dress(const Ref<Node>& fish, std::string_view id) {
  constexpr std::string_view folder = "fish/";
  const std::string look = Atlas::StandIn(id);
  const std::size_t form = look.find(' ');
  const Ptr<zq_FishData> row = zq_GameData::GetFish(id);
  const Ref<Renderer> body = fish->Below<SkinnedRenderer>(Node::Inactive);
  if (!row || !body || !look.starts_with(folder) || form == std::string::npos) return;
  // With that line and an m_iNO of 12, the name is "trout" and the mesh is "trout 12 5E9A84 F8EAE4
  // E8687C". If anything is missing, the model keeps its own mesh.
  const std::string name = look.substr(folder.size(), form - folder.size());
  body->mesh = Mesh::Ready(name + " " + std::to_string(row->m_iNO) + look.substr(form));
}

}  // namespace

// The id is taken by value because the routine outlives the call once it waits for the next frame.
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
    Dress(fish, strFishID);
    // Added after dressing, so a pooled fish comes back with its mesh. A default model is pooled
    // under the id asked for, too.
    pool->Add(strFishID, fish);
  }
  fish->active(true);
  // Keeps the fish from showing up where it last was until the callback places it.
  fish->position(kOutOfSight);
  if (!zq_ActHeroFishing::isActHero) FishModeSetShader(fish, fishShaderMode);
  callback(fish);
}

void CreateFishing::FishModeSetShader(const Ref<Node>& go, FishShaderMode mode) {
  // Picked by the mode's number, so the order must follow FishShaderMode: translucence, cucoloris,
  // normal.
  constexpr std::array shaders{"Unlit/FishTou", "Legacy Shaders/Diffuse", "Unlit/FishBt"};
  SetShader(go, shaders[static_cast<std::size_t>(+mode)], mode == FishShaderMode::normal);
  // Of a fish that the player doesn't know he sees the shadow.
  const Ref<Renderer> renderer = go->Below<Renderer>(Node::Inactive);
  // The other modes set white, which also clears the shadow colour from a pooled fish.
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
