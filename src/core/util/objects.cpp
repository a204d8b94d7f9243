/*
 * Moves scene objects between layers, sets their place in the drawing order, and finds or hides
 * them. The three moves to a fixed layer share one helper, which marks the root first and then
 * walks down through active nodes only, while SetLayerRecursively hands the whole branch to the
 * node itself.
 */
#include "core/util/objects.h"

#include "engine/model.h"
#include "engine/particles.h"
#include "engine/resources.h"
#include "engine/widgets.h"

namespace game {

namespace {

void LayerOfActive(const Ref<Node>& node, int layer) {
  // An inactive node ends the walk for its whole branch, so active nodes below it keep their layer
  // too.
  if (!node->active()) return;
  node->layer(layer);
  for (const Ref<Node>& child : node->children()) LayerOfActive(child, layer);
}

void ShowInLayer(const Ref<Node>& node, int layer) {
  node->layer(ZqUtil::Layer_Interface);  // where it stays when it is hidden
  LayerOfActive(node, layer);
}

}  // namespace

void ZqUtil::LayerToFish(const Ref<Node>& tm) { ShowInLayer(tm, Layer_Fish); }
void ZqUtil::LayerToLight(const Ref<Node>& tm) { ShowInLayer(tm, Layer_Light); }
void ZqUtil::LayerToInterface(const Ref<Node>& tm) { ShowInLayer(tm, Layer_Interface); }
void ZqUtil::SetLayerRecursively(const Ref<Node>& tmObj, int nLayer) { tmObj->LayerBelow(nLayer); }

void ZqUtil::RenderUpTo(const Ref<Node>& tm, int renderQueue) {
  for (const Ref<Renderer>& renderer : tm->AllBelow<Renderer>()) {
    for (const Ptr<Material>& material : renderer->materials()) {
      if (material) material->queue = renderQueue;
    }
  }
  for (const Ref<Particles>& effect : tm->AllBelow<Particles>()) {
    // Each effect gets a material of its own, a copy where it had one, so the new queue does not
    // reach others that share the old one. The renderers above are changed in place.
    effect->material = effect->material ? Ptr<Material>::New(*effect->material) : Material::New("Glass");
    effect->material->queue = renderQueue;
  }
}

Ref<Node> ZqUtil::GetChild(const Ref<Node>& tmObj, std::string_view strObjName) {
  if (tmObj->name() == strObjName) return tmObj;
  for (const Ref<Node>& child : tmObj->children()) {
    if (const Ref<Node> found = GetChild(child, strObjName)) return found;
  }
  return nullptr;
}

void ZqUtil::Hide(const Ref<Widget>& w, bool isHide) {
  if (w) w->node()->active(!isHide);
}

}  // namespace game
