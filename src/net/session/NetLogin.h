// The session with the servers.
#pragma once

#include <string>

#include "engine/fields.h"
#include "engine/values.h"

namespace game {
using namespace engine;

// The route server's answer. State 1: the game server's address; 2: maintenance; 3: an update is needed; 4: one is
// offered.
struct ResAddr {
  int State = 0, Port = 0;
  std::string IP, Url, R, Domain;
  FIELDS(ResAddr, State, Port, IP, Url, R, Domain)
};

struct NetLogin {
  static constexpr const char *ConnOk = "Connected", *ConnErr = "ConnectError", *ConnDis = "Disconnected";

  static inline std::string ConnState;      // the last event of the game connection
  static inline bool IsReqFishing = false;  // a fishing request has no reply yet
  static inline bool IsTimeOut = false;     // a request has run out of time

  // Goes on to the game server without the offered update.
  static void NoForceUpdate(Ptr<ResAddr> res);
};

}  // namespace game
