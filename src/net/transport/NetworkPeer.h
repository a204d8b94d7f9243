// The two connections: to the game server for the whole run, and to the route server, which knows where that one is.
#pragma once

#include "net/transport/NetworkPeerBase.h"

namespace game {

class NetworkPeer : public NetworkPeerBase {
 public:
  NetworkPeer();

 protected:
  bool SendFailed(std::string_view why) override;
};

class NetworkRoute : public NetworkPeerBase {
 public:
  NetworkRoute();

 protected:
  bool SendFailed(std::string_view why) override;
};

}  // namespace game
