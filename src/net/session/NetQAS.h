// Watches over the network: after a failed connection it looks once a second whether the device can be reached, and
// tells the player.
#pragma once

#include <atomic>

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

 protected:
  void Tick() override;

 private:
  float fTimer = 1;
};

}  // namespace game
