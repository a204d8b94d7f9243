#include "net/session/RegistOl.h"

#include "engine/log.h"

namespace game {

Ptr<RegInfo> RegistOl::Get_RegInfo() { return NOT_BUILT(); }

}  // namespace game
