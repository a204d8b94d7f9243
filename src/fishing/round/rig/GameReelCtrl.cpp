#include "fishing/round/rig/GameReelCtrl.h"

#include "engine/clip.h"
#include "engine/log.h"

namespace game {

REGISTER(GameReelCtrl, Component)

void GameReelCtrl::PlayReelForward(float) { NOT_BUILT(); }
void GameReelCtrl::PlayReelBackward() { NOT_BUILT(); }
void GameReelCtrl::OnCreated() { NOT_BUILT(); }

}  // namespace game
