#include "scene/sound/WorldUpSound.h"

namespace game {

REGISTER(WorldUpSound, Component)

}  // namespace game
