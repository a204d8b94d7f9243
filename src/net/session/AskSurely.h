// Ask for what changes what the player has. When no answer comes it asks a second time: a server that has done it
// already tells its answer again, so that the game knows of it too.
//
//   AskSurely<proto::ReqEquipSkin, ResEquipSkin>({{"EID", item}, {"SID", look}}, answered);
//
// `failed` runs when there is no answer to the second one either, or a refusal.
#pragma once

#include <memory>
#include <utility>

#include "engine/json.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"

namespace game {

// With the texts of the reply.
template <class Request>
void SendSurely(const Ptr<Request>& request, const ActionGeneric<std::vector<Any>>& answered,
                const ActionGeneric<int>& failed = {}) {
  // The first answer may come after all, beside the second.
  const auto once = [answered, told = std::make_shared<std::string>()](const std::vector<Any>& texts) {
    const std::string text = texts.at(0).value<std::string>();
    if (std::exchange(*told, text) != text) answered(texts);
  };
  const auto send = [request, once](ActionGeneric<int> failed) {
    const auto reply = Ptr<typename proto::ReplyTo<Request>::Type>::New();
    reply->Act = once;
    reply->ActFail = std::move(failed);
    NetLogin::Req(request, reply);
  };
  send([request, send, failed](int state) {
    if (state != +StateUnit::NONE) return failed(state);  // that was an answer
    request->RePack();
    send(failed);
  });
}

template <class Request, class Record, class What = Arguments>
void AskSurely(const What& what, const ActionGeneric<const Record&>& answered, const ActionGeneric<int>& failed = {}) {
  const auto read = [answered, failed](const std::vector<Any>& texts) {
    const Ptr<Record> record = FromJson<Record>(texts.at(0).value<std::string>());
    return record ? answered(*record) : failed(+StateUnit::NONE);
  };
  if constexpr (std::is_constructible_v<Request, const What&>) {
    SendSurely(Ptr<Request>::New(what), read, failed);
  } else {
    SendSurely(Ptr<Request>::New(), read, failed);
  }
}

}  // namespace game
