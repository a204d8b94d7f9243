// The session with the servers. It owns the two connections; the transport's threads read its stage.
#pragma once

#include <atomic>
#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "net/session/Shared.h"
#include "net/transport/records/AccountRecords.h"

namespace game {

class NetworkPeer;
class NetworkRoute;

// From Game on a lost connection is made anew by itself.
ENUM(NetConnStage, SDKLogin, ConnectRoute, RouteServer, ConnectOL, RegistOL, Config, Game, Bind)

class NetLogin : public Component {
 public:
  static Ref<NetLogin> Instance;
  static constexpr const char *ConnOk = "Connected", *ConnErr = "ConnectError", *ConnDis = "Disconnected";

  static inline std::atomic<NetConnStage> EConnStage{NetConnStage::SDKLogin};
  static inline Shared<std::string>& NetDoing = Shared<std::string>::Lasting();  // "Reconnect" while that is tried
  static inline std::string ConnState;      // the last event of the game connection
  static inline bool IsReqFishing = false;  // a fishing request has no reply yet
  static inline bool IsTimeOut = false;     // a request has run out of time

  Ref<NetworkPeer> peer;     // to the game server
  Ref<NetworkRoute> router;  // to the server that knows its address

  // The heartbeat goes past the request pipeline. The action runs at each answer.
  void RegistHeartBeat(const ActionDefault& action);
  void SendHeatBeat();

  // Goes on to the game server without the offered update.
  static void NoForceUpdate(Ptr<ResAddr> res);

 protected:
  void OnCreated() override { Instance = this; }
};

}  // namespace game
