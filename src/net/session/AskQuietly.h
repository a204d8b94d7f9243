// Ask for what the game wants to know by itself, as when a new day begins: the player may be in the middle of a fight,
// so nothing holds him up or tells of a bad line. It asks again until there is an answer.
//
//   AskQuietly<proto::ReqGetMCardData, ResMCard2>(&TakeCards);
//
// AskPatiently is for what a window is empty without: the player waits for the answer, and only when it got lost the
// game goes on asking unseen.
#pragma once

#include <memory>

#include "engine/tween.h"
#include "net/session/Ask.h"
#include "net/session/Inquiry.h"

namespace game {

template <class Request, class Record>
void AskQuietly(const ActionGeneric<const Record&>& answered,
                const Ptr<Request>& request = RequestFor<Request>(Arguments())) {
  constexpr float pause = 10;
  request->WaitUnseen();
  const auto isKnown = std::make_shared<bool>(false);  // the answer may come during the pause
  const ActionGeneric<const Record&> learn = [answered, isKnown](const Record& record) {
    *isKnown = true;
    answered(record);
  };
  const Inquiry inquiry;
  SendOnce(request, Reading<Record>(learn, {}), [answered, request, isKnown](int state) {
    if (state != +StateUnit::NONE) return;
    Tween::Delay(pause).OnEnd([answered, request, isKnown] {
      if (!*isKnown) AskQuietly(answered, request);
    });
  });
}

template <class Request, class Record>
void AskPatiently(const ActionGeneric<const Record&>& answered) {
  const Ptr<Request> request = RequestFor<Request>(Arguments());
  const Inquiry inquiry;
  SendOnce(request, Reading<Record>(answered, {}), [answered, request](int state) {
    if (state == +StateUnit::NONE) AskQuietly(answered, request);
  });
}

}  // namespace game
