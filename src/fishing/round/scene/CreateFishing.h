// Loads the model of a fish for any screen, from the pool or its bundle.
#pragma once

#include <string>

#include "core/Callbacks.h"
#include "core/Singletons.h"

namespace game {

ENUM(FishShaderMode, translucence, cucoloris, normal)

class CreateFishing : public Only<CreateFishing> {
 public:
  // The callback gets none when nothing could be loaded.
  Routine LoadFish(std::string strFishID, FishShaderMode fishShaderMode, ActionGeneric<Ref<Node>> callback);
  static void FishModeSetShader(const Ref<Node>& go, FishShaderMode mode);
  static void SetShader(const Ref<Node>& go, std::string_view shader, bool isNol);
};

}  // namespace game
