// Asks the game server for a record:
//
//   Ask<proto::ReqDecomBuyEquip, StructBuyEquip>({{"Type", "0"}, {"Count", "3"}}, {this, &Window::OnPlaced},
//                                                {this, &Window::OnFailed});
//
// The first argument is what the request's constructor takes: named arguments, {} for none, a number, a text, a record.
// With std::string in place of the record the reply's text comes as it is.
// `failed` runs in place of `answered` when no usable answer comes. It gets the server's state, or 0 when there was no
// answer or it could not be read; what the player has to know of it he has been told.
//
// What a reply gives the player is applied by a free function: one that is bound to a window is skipped when the window
// has gone first.
#pragma once

#include "engine/json.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"

namespace game {

template <class Request, class Record, class What = Arguments>
void Ask(const What& what, ActionGeneric<const Record&> answered, ActionGeneric<int> failed = {}) {
  const auto reply = Ptr<typename proto::ReplyTo<Request>::Type>::New();
  reply->Act = [answered = std::move(answered), failed](const std::vector<Any>& texts) {
    const std::string text = texts.at(0).value<std::string>();
    if constexpr (std::is_same_v<Record, std::string>) {
      answered(text);
    } else {
      const Ptr<Record> record = FromJson<Record>(text);
      return record ? answered(*record) : failed(+StateUnit::NONE);
    }
  };
  reply->ActFail = std::move(failed);
  if constexpr (std::is_constructible_v<Request, const What&>) {
    NetLogin::Req(Ptr<Request>::New(what), reply);
  } else {
    static_assert(std::is_same_v<What, Arguments>, "this request takes something else");
    NetLogin::Req(Ptr<Request>::New(), reply);
  }
}

}  // namespace game
