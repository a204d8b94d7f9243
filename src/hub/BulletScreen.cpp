#include "hub/BulletScreen.h"

#include "engine/log.h"

namespace game {

void BulletScreen::AddSceneTips() { NOT_BUILT(); }

}  // namespace game
