#include "fishing/round/FSMManager.h"

#include "engine/log.h"

namespace game {

FSMRule GameMainCtrl::GetCtrl_R() const { return NOT_BUILT(); }

}  // namespace game
