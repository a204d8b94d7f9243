// Where stores tell of payments. Whatever the path, the notice is taken, and the answer says whether it counts.
#pragma once

#include "engine/system/http_server.h"
#include "server/ports/GamePort.h"

namespace game::server {

class PayPort : public HttpService {
 public:
  PayPort(SocketServer& sockets, GamePort& game);
  const std::string secret;  // with which the stores sign; receipts may come after a restart
};

}  // namespace game::server
