#include "scene/day/sky/SpriteMeshInstance.h"

#include <algorithm>

#include "scene/day/SceneEnvCtrl.h"
#include "scene/day/sky/paint.h"

namespace game {

REGISTER(SpriteMeshInstance, Renderer)

void SpriteMeshInstance::OnCreated() {
  m_bIsSky = false;
  if (!mesh) mesh = Mesh::Ready("card");
  if (!shared) {
    shared = Material::New("Custom/WC_Sky");
    shared->queue = queue;
  }
  if (!Get<IObserver>() && !ArrSpriteMesh().empty()) spriteMesh(ArrSpriteMesh().front());
}

const std::vector<Ptr<Texture>>& SpriteMeshInstance::ArrSpriteMesh() {
  if (!arrSpriteMesh.empty() || picture.empty()) return arrSpriteMesh;
  for (std::size_t i = 0; i < light.size(); ++i) {
    const auto of = [i](const auto& list) { return list[std::min(i, list.size() - 1)]; };
    arrSpriteMesh.push_back(PaintSky(of(picture), light[i], shade.empty() ? light[i] : of(shade)));
  }
  return arrSpriteMesh;
}

void SpriteMeshInstance::LateTick() {
  if (!m_bIsSky && m_spriteMesh) shared->texture(m_spriteMesh);
}

void SpriteMeshInstance::spriteMesh(Ptr<Texture> picture) {
  m_spriteMesh = std::move(picture);
  SpriteMeshInstance::LateTick();
}

void SpriteMeshInstance::SkyInit(const Ptr<Texture>& next) {
  if (!next) return;
  shared->texture(m_spriteMesh);
  shared->texture(next, "_Texture2");
}

void SpriteMeshInstance::SkyCtrl(const Ptr<Texture>& texture, bool b) {
  if (texture) shared->texture(texture, b ? "_MainTex" : "_Texture2");
}

}  // namespace game
