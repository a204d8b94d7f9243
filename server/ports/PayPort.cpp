#include "server/ports/PayPort.h"

#include "server/features/payment/payments.h"

namespace game::server {

namespace {

struct StoreSecret {
  std::string text;
  FIELDS(StoreSecret, text)
};

std::string KeptSecret(Realm& realm) {
  auto kept = realm.Note<StoreSecret>();
  if (kept.text.empty()) {
    kept.text = Cipher::NewSecret();
    realm.Note(kept);
  }
  return kept.text;
}

}  // namespace

PayPort::PayPort(SocketServer& sockets, GamePort& game)
    : HttpService(sockets,
                  [this, &game](const HttpCall& call) {
                    const std::string answer = TakeNotice(game.realm, call.text(), secret, game.Now());
                    return HttpReply{.status = answer.empty() ? 503 : 200, .body = answer, .type = "text/plain"};
                  }),
      secret(KeptSecret(game.realm)) {}

}  // namespace game::server
