/*
 * Loads the model of a fish and puts it into a window, swimming, in its own colours or black.
 */
#include "handbook/fishModel.h"

#include "boot/PreStart.h"
#include "engine/model.h"
#include "fishing/fish/zq_FishAni.h"
#include "fishing/round/scene/CreateFishing.h"

namespace game {

void ShowFish(const Ref<Showcase>& into, const std::string& fish, bool isKnown) {
  // Empties the window so that the last fish doesn't stay during loading.
  into->Show(nullptr);
  const auto arrived = [into, isKnown](const Ref<Node>& model) {
    if (!model) return;
    // The window may have gone meanwhile, and the model has no other place to go.
    if (!into) return Destroy(model);
    zq_FishAni::SwimOn(model->Below<ClipPlayer>(Node::Inactive));
    for (const Ref<Renderer>& part : model->AllBelow<Renderer>(Node::Inactive)) part->tint = isKnown ? White : Black;
    into->Show(model);
  };
  PreStart::GoCoroutine(CreateFishing::Instance->LoadFish(fish, FishShaderMode::normal, arrived));
}

}  // namespace game
