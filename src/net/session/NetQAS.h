// Watches over the network.
#pragma once

#include <atomic>

namespace game {

enum class NetState { Null = 0, SLOW = 1, OK = 2, Error = 5, Err_Login = 6 };

struct NetQAS {
  static inline std::atomic<NetState> ENetState{NetState::Null};
};

}  // namespace game
