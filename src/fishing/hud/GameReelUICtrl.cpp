/*
 * Sets up the reel's shared instance, empty until a component is created.
 */
#include "fishing/hud/GameReelUICtrl.h"

namespace game {

Ref<GameReelUICtrl> GameReelUICtrl::Instance;
REGISTER(GameReelUICtrl, Component)

}  // namespace game
