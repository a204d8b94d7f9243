#include "fishing/hud/ViewInGame_CountDown.h"

#include "engine/log.h"

namespace game {

REGISTER(ViewInGame_CountDown, Component)

void ViewInGame_CountDown::StartCountingNew() { NOT_BUILT(); }
void ViewInGame_CountDown::ResetItNew() { NOT_BUILT(); }

}  // namespace game
