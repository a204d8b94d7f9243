// Ask for what the game wants to know by itself, as when a new day begins: the player may be in the middle of a fight,
// so nothing holds him up or tells of a bad line. It asks again until there is an answer.
//
//   AskQuietly<proto::ReqGetMCardData, ResMCard2>(&TakeCards);
//
// AskPatiently is for what a window is empty without: the player waits for the answer, and only when it got lost the
// game goes on asking unseen.
#pragma once

#include "net/session/Ask.h"
#include "net/session/Inquiry.h"

namespace game {

template <class Request, class Record>
void AskPatiently(const ActionGeneric<const Record&>& answered,
                  const Ptr<Request>& request = RequestFor<Request>(Arguments())) {
  request->repeat = proto::Repeat::UntilAnswered;
  const Inquiry inquiry;
  Send(request, Reading<Record>(answered, {}), {});
}

template <class Request, class Record>
void AskQuietly(const ActionGeneric<const Record&>& answered) {
  const Ptr<Request> request = RequestFor<Request>(Arguments());
  request->WaitUnseen();
  AskPatiently(answered, request);
}

}  // namespace game
