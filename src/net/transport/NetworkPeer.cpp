/*
 * Defines two peers on one base that differ in the message types they hand to it and in what
 * SendFailed returns after logging: true for NetworkPeer, false for NetworkRoute.
 */
#include "net/transport/NetworkPeer.h"

#include "core/Debugger.h"
#include "net/transport/messages/Messages.h"

namespace game {

// Both constructors list their types in the same order: connected, disconnected, then connect,
// send and receive error.
REGISTER(NetworkPeer, NetworkPeerBase)
REGISTER(NetworkRoute, NetworkPeerBase)

NetworkPeer::NetworkPeer()
    : NetworkPeerBase({typeid(proto::PeerConnected), typeid(proto::PeerDisconnected), typeid(proto::PeerConnectError),
                       typeid(proto::PeerSendError), typeid(proto::PeerRecvError)}) {}

bool NetworkPeer::SendFailed(std::string_view why) {
  Debugger::LogError("retry send : " + std::string(why));
  return true;
}

NetworkRoute::NetworkRoute()
    : NetworkPeerBase({typeid(proto::RouteConnected), typeid(proto::RouteDisconnected),
                       typeid(proto::RouteConnectError), typeid(proto::RouteSendError),
                       typeid(proto::RouteRecvError)}) {}

bool NetworkRoute::SendFailed(std::string_view why) {
  Debugger::LogError("route :" + std::string(why));
  return false;
}

}  // namespace game
