#pragma once

#include <string>

#include "engine/callback.h"

namespace engine {

struct SceneEvents {
  // A scene has been loaded, alone or beside the present one; with its name. Its objects stand.
  inline static Callback<void(std::string)> onLoaded;
};

}  // namespace engine
