#include "hub/icons/OpenFuncTip.h"

#include "engine/log.h"

namespace game {

REGISTER(OpenFuncTip, IBaseIcon)

void OpenFuncTip::Init(bool) { NOT_BUILT(); }

}  // namespace game
