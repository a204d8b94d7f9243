// Watches over the network: after a failed connection it looks once a second whether the device can be reached, and
// tells the player.
#pragma once

#include <atomic>
#include <string>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

enum class NetState { Null = 0, SLOW = 1, OK = 2, Error = 5, Err_Login = 6 };

class NetQAS : public Component {
 public:
  static inline std::atomic<NetState> ENetState{NetState::Null};

  static bool IsNetworks();  // reachable in any way
  static bool CheckWifiNetwork();
  static bool CheckDataNetwork();

  // For whoever looks into a fault: whether a machine answers within two seconds, told in the log, and whether a page
  // loads in that time.
  void CheckResServerNetWorkReadyNew() { start(PingConnectNew()); }
  Routine _CheckConnect(ActionGeneric<bool> result);
  std::string PingHost, PageAddress;
  int PingPort = 80;

 protected:
  void Tick() override;

 private:
  Routine PingConnectNew();
  float fTimer = 1;
  FIELDS(NetQAS, PingHost, PingPort, PageAddress)
};

}  // namespace game
