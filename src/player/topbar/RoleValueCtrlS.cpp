#include "player/topbar/RoleValueCtrlS.h"

#include "engine/log.h"

namespace game {

void RoleValueCtrlS::PlayFireWork1(bool, bool) { NOT_BUILT(); }

}  // namespace game
