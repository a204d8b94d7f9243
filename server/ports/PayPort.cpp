/*
 * Each call's text goes to TakeNotice with the game's realm and time; an empty answer becomes
 * status 503, any other goes back as plain text with 200.
 */
#include "server/ports/PayPort.h"

#include "server/features/payment/payments.h"

namespace game::server {

PayPort::PayPort(SocketServer& sockets, GamePort& game)
    : HttpService(sockets,
                  [&game](const HttpCall& call) {
                    const std::string answer = TakeNotice(game.realm, call.text(), game.Now());
                    return HttpReply{.status = answer.empty() ? 503 : 200, .body = answer, .type = "text/plain"};
                  }),
      secret(KeptSecret(game.realm)) {}

}  // namespace game::server
