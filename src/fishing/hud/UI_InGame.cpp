#include "fishing/hud/UI_InGame.h"

#include "engine/log.h"

namespace game {

REGISTER(UI_InGame, IView_UI)

void UI_InGame::BulletCtrl(bool) { NOT_BUILT(); }

}  // namespace game
