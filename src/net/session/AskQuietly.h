// Ask for what the game wants to know by itself, as when a new day begins: the player may be in the middle of a fight,
// so nothing holds him up or tells of a bad line. It asks again until there is an answer.
//
//   AskQuietly<proto::ReqGetMCardData, ResMCard2>(&TakeCards);
#pragma once

#include "engine/tween.h"
#include "net/session/Ask.h"

namespace game {

template <class Request, class Record>
void AskQuietly(const ActionGeneric<const Record&>& answered) {
  constexpr float pause = 10;
  const Ptr<Request> request = RequestFor<Request>(Arguments());
  request->WaitUnseen();
  SendOnce(request, Reading<Record>(answered, {}), [answered](int state) {
    if (state == +StateUnit::NONE) Tween::Delay(pause).OnEnd([answered] { AskQuietly<Request>(answered); });
  });
}

}  // namespace game
