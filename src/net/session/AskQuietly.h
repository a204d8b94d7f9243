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

namespace game {

template <class Request, class Record>
void AskQuietly(const ActionGeneric<const Record&>& answered) {
  constexpr float pause = 10;
  const Ptr<Request> request = RequestFor<Request>(Arguments());
  request->WaitUnseen();
  const auto isKnown = std::make_shared<bool>(false);  // the answer may come during the pause
  const ActionGeneric<const Record&> learn = [answered, isKnown](const Record& record) {
    *isKnown = true;
    answered(record);
  };
  SendOnce(request, Reading<Record>(learn, {}), [answered, isKnown](int state) {
    if (state != +StateUnit::NONE) return;
    Tween::Delay(pause).OnEnd([answered, isKnown] {
      if (!*isKnown) AskQuietly<Request>(answered);
    });
  });
}

template <class Request, class Record>
void AskPatiently(const ActionGeneric<const Record&>& answered) {
  Ask<Request, Record>({}, answered, [answered](int state) {
    if (state == +StateUnit::NONE) AskQuietly<Request>(answered);
  });
}

}  // namespace game
