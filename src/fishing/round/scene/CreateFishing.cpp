#include "fishing/round/scene/CreateFishing.h"

#include "engine/log.h"

namespace game {

REGISTER(CreateFishing, Component)

Routine CreateFishing::LoadFish(std::string, FishShaderMode, ActionGeneric<Ref<Node>>) {
  NOT_BUILT();
  co_return;
}
void CreateFishing::FishModeSetShader(const Ref<Node>&, FishShaderMode) { NOT_BUILT(); }
void CreateFishing::SetShader(const Ref<Node>&, std::string_view, bool) { NOT_BUILT(); }

}  // namespace game
