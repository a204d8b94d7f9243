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
//
// AskSurely.h is for what changes what the player has, AskQuietly.h for what the game asks by itself.
#pragma once

#include "engine/json.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"

namespace game {

using ReplyTexts = std::vector<Any>;

template <class Request, class What>
Ptr<Request> RequestFor(const What& what) {
  if constexpr (std::is_constructible_v<Request, const What&>) {
    return Ptr<Request>::New(what);
  } else {
    static_assert(std::is_same_v<What, Arguments>, "this request takes something else");
    return Ptr<Request>::New();
  }
}

// Makes a record of the reply's text.
template <class Record>
ActionGeneric<ReplyTexts> Reading(const ActionGeneric<const Record&>& answered, const ActionGeneric<int>& failed) {
  return [answered, failed](const ReplyTexts& texts) {
    const std::string text = texts.at(0).value<std::string>();
    if constexpr (std::is_same_v<Record, std::string>) {
      answered(text);
    } else {
      const Ptr<Record> record = FromJson<Record>(text);
      return record ? answered(*record) : failed(+StateUnit::NONE);
    }
  };
}

template <class Request>
void Send(const Ptr<Request>& request, const ActionGeneric<ReplyTexts>& answered, const ActionGeneric<int>& failed) {
  const auto reply = Ptr<typename proto::ReplyTo<Request>::Type>::New();
  reply->Act = answered;
  reply->ActFail = failed;
  NetLogin::Req(request, reply);
}

template <class Request, class Record, class What = Arguments>
void Ask(const What& what, const ActionGeneric<const Record&>& answered, const ActionGeneric<int>& failed = {}) {
  Send(RequestFor<Request>(what), Reading<Record>(answered, failed), failed);
}

}  // namespace game
