// For what the game asks by itself, as when a new day begins: the player may be in the middle of a fight, so nothing
// holds him up or tells of a bad line. It asks again until there is an answer.
//
//   AskQuietly<proto::ReqGetMCardData, ResMCard2>(&TakeCards);
#pragma once

#include "engine/json.h"
#include "engine/tween.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"

namespace game {

struct Unseen : proto::SPBase {
  static void Make(proto::SPBase& request) { request.*(&Unseen::_eNetWait) = NetWait::No; }
};

template <class Request, class Record>
void AskQuietly(const ActionGeneric<const Record&>& answered) {
  constexpr float pause = 10;
  Ptr<Request> request;
  if constexpr (std::is_constructible_v<Request, const Arguments&>) {
    request = Ptr<Request>::New(Arguments());
  } else {
    request = Ptr<Request>::New();
  }
  Unseen::Make(*request);
  const auto reply = Ptr<typename proto::ReplyTo<Request>::Type>::New();
  reply->Act = [answered](const std::vector<Any>& texts) {
    if (const Ptr<Record> record = FromJson<Record>(texts.at(0).value<std::string>())) answered(*record);
  };
  reply->ActFail = [answered](int state) {
    if (state == +StateUnit::NONE) Tween::Delay(pause).OnEnd([answered] { AskQuietly<Request>(answered); });
  };
  NetLogin::Req(request, reply);
}

}  // namespace game
