// Layers, scales and look-ups of scene objects.
#include "core/ZqUtil.h"
#include "engine/particles.h"
#include "engine/resources.h"
#include "engine/world.h"
#include "hub/ViewInner_CommTops.h"
#include "ui/button/ClickDad.h"
#include "ui/window/FitMode.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// Stops at a hidden node, so the whole branch below it keeps its layers.
void LayerOfActive(const Ref<Node>& node, int layer) {
  if (!node->active()) return;
  node->layer(layer);
  for (const Ref<Node>& child : node->children()) LayerOfActive(child, layer);
}

// LayerOfActive returns at once for a hidden root, which then ends up in the interface layer
// whatever layer was asked for.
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
    // Each effect gets a material of its own, so the new queue doesn't reach others that share the
    // old one.
    effect->material = effect->material ? Ptr<Material>::New(*effect->material) : Material::New("Glass");
    effect->material->queue = renderQueue;
  }
}

// Goes depth first and starts with the node itself. Of several nodes with the name, the first one
// met wins, even if another lies less deep in a later branch.
Ref<Node> ZqUtil::GetChild(const Ref<Node>& tmObj, std::string_view strObjName) {
  if (tmObj->name() == strObjName) return tmObj;
  for (const Ref<Node>& child : tmObj->children()) {
    if (const Ref<Node> found = GetChild(child, strObjName)) return found;
  }
  return nullptr;
}

void ZqUtil::SetScreenScale(const Ref<Node>& trans, Vec3 scale) { trans->localScale(scale * FitMode::m_fScenePercent); }

// Only the named axis is fitted; the other two are set to 1, whatever they were. Any other text
// changes nothing.
void ZqUtil::SetScreenScale(const Ref<Node>& trans, std::string_view s) {
  const float fit = FitMode::m_fScenePercent;
  if (s == "x") trans->localScale({fit, 1, 1});
  if (s == "y") trans->localScale({1, fit, 1});
}

void ZqUtil::m_TopBackBtnCtrl(bool enable, bool isShowOther) {
  const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
  if (!bar) return;
  bar->m_btnBack->isEnabled(enable);
  for (const Ref<OnclickEnhance>& button : {bar->m_btnEnergy, bar->m_btnGold, bar->m_btnJewel}) {
    // The flag for the others matters only while the back button is off: it keeps these three in
    // use.
    button->isEnabled(enable || isShowOther);
  }
}

std::string ZqUtil::FishPhotoPathCtrl(std::string_view fishid) {
  // Photos are kept apart by player: user 42 and fish "Fish_7" give "/42/Fish_7" below the data
  // folder.
  return Resources::dataFolder() + "/" + std::to_string(GoUtilS::UID()) + "/" + std::string(fishid);
}

}  // namespace game
