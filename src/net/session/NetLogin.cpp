#include "net/session/NetLogin.h"

#include "engine/log.h"

namespace game {

void NetLogin::NoForceUpdate(Ptr<ResAddr>) { NOT_BUILT(); }

}  // namespace game
