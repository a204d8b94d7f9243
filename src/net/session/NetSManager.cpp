#include "net/session/NetSManager.h"

#include "engine/log.h"

namespace game {

REGISTER(NetSManager, Component)

void NetSManager::OnPacket(const std::string&) { NOT_BUILT(); }

}  // namespace game
