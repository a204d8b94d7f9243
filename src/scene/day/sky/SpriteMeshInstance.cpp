/*
 * Holds a layer's pictures and puts the current one on its material. Painted makes a picture at
 * the first request and keeps it; spriteMesh shows one.
 */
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
  // With an observer beside it the first state brings the picture; without one nobody would.
  if (!Get<IObserver>()) spriteMesh(Painted(0));
}

Ptr<Texture> SpriteMeshInstance::Painted(std::size_t state) {
  // The number of lights sets the number of pictures, so painting needs at least one light.
  if (arrSpriteMesh.empty() && !picture.empty()) arrSpriteMesh.resize(light.size());
  if (arrSpriteMesh.empty()) return nullptr;
  const std::size_t at = std::min(state, arrSpriteMesh.size() - 1);
  Ptr<Texture>& painted = arrSpriteMesh[at];
  if (!painted && !picture.empty()) {
    // Shorter lists repeat their last entry: one picture with three lights is painted three times,
    // each in its own light.
    const auto of = [at](const auto& list) { return list[std::min(at, list.size() - 1)]; };
    painted = PaintSky(of(picture), of(light), of(shade.empty() ? light : shade));
  }
  return painted;
}

void SpriteMeshInstance::LateTick() {
  // Set again in each frame, unless others look after the material; a null picture leaves the old
  // texture there.
  if (!m_bIsSky && m_spriteMesh) shared->texture(m_spriteMesh);
}

void SpriteMeshInstance::spriteMesh(Ptr<Texture> picture) {
  m_spriteMesh = std::move(picture);
  SpriteMeshInstance::LateTick();
}

void SpriteMeshInstance::SkyInit(const Ptr<Texture>& next) {
  if (!next) return;
  // Current picture in the main slot, the next in the second, ready for a blend.
  shared->texture(m_spriteMesh);
  shared->texture(next, "_Texture2");
}

void SpriteMeshInstance::SkyCtrl(const Ptr<Texture>& texture, bool b) {
  if (texture) shared->texture(texture, b ? "_MainTex" : "_Texture2");
}

}  // namespace game
