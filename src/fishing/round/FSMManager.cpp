#include "fishing/round/FSMManager.h"

#include "engine/log.h"

namespace game {

void CtrlManager::ChangeRule(FSMRule) { NOT_BUILT(); }
FSMRule CtrlManager::GetCtrl_R() const { return NOT_BUILT(); }

}  // namespace game
