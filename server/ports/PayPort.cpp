#include "server/ports/PayPort.h"

#include "server/features/payments.h"

namespace game::server {

PayPort::PayPort(SocketServer& sockets, GamePort& game)
    : HttpService(sockets, [this, &game](const HttpCall& call) {
        return HttpReply{.body = TakeNotice(game.realm, call.text(), secret, game.Now()), .type = "text/plain"};
      }) {}

}  // namespace game::server
