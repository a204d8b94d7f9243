/*
 * Both calls hold just the NOT_BUILT marker and change no state.
 */
#include "hub/BulletScreen.h"

#include "engine/log.h"

namespace game {

void BulletScreen::AddSceneTips() { NOT_BUILT(); }
void BulletScreen::ForceToDestroy() { NOT_BUILT(); }

}  // namespace game
