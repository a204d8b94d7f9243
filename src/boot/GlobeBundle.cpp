#include "boot/GlobeBundle.h"

#include "engine/log.h"

namespace game {

void GlobeBundle::Init() { NOT_BUILT(); }

}  // namespace game
