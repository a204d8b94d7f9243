// The first server that a client asks: it tells where the game server is.
#pragma once

#include "server/ports/MessagePort.h"

namespace game::server {

class RoutePort : public MessagePort {
 public:
  using MessagePort::MessagePort;

  // Where the game server is.
  std::string address;
  int port = 0;

 private:
  std::optional<TextMessage> Take(int client, const RequestRow& request, const std::string& text,
                                  const Trouble& trouble) override;
};

}  // namespace game::server
