#pragma once

#include <string>

#include "engine/callback.h"

namespace engine {

struct SceneEvents {
  // Another scene takes the place of this one at the end of the frame. What is left of it is not worth a picture.
  static bool IsLeaving();
  // A scene has been loaded, alone or beside the present one; with its name. Its objects stand.
  inline static Callback<void(std::string)> onLoaded;
};

}  // namespace engine
