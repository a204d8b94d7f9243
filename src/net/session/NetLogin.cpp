#include "net/session/NetLogin.h"

#include "engine/log.h"
#include "net/transport/NetworkPeer.h"
#include "net/transport/messages/Messages.h"

namespace game {

Ref<NetLogin> NetLogin::Instance;

REGISTER(NetLogin, Component)

void NetLogin::RegistHeartBeat(const ActionDefault& action) {
  peer->RegisterMessage<proto::ResHeartBeat>([action] { action(); });
}

void NetLogin::SendHeatBeat() { peer->SendMessage(Ptr<proto::ReqHeartBeat>::New()); }

void NetLogin::NoForceUpdate(Ptr<ResAddr>) { NOT_BUILT(); }

}  // namespace game
