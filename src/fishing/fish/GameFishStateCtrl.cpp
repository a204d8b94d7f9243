#include "fishing/fish/GameFishStateCtrl.h"

#include "engine/log.h"

namespace game {

REGISTER(GameFishStateCtrl, CtrlManager)

void GameFishStateCtrl::ChangeRule(FSMRule) { NOT_BUILT(); }
void GameFishStateCtrl::CtrlFightingStepCycle(FSMRule) { NOT_BUILT(); }
void GameFishStateCtrl::SetRandomFightingCycle() { NOT_BUILT(); }
void GameFishStateCtrl::MakeFSM() { NOT_BUILT(); }

}  // namespace game
