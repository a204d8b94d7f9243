#include "scene/SceneType.h"

namespace game {

REGISTER(SceneType, Component)

}  // namespace game
