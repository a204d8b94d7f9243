// The lesson on answering a fish's jumps, with the twelfth catch: a round that cannot be lost.
#pragma once

#include "core/Singletons.h"
#include "fishing/round/main/RoundCtrl.h"

namespace game {

class TutDragCtrl : public Only<TutDragCtrl, RoundCtrl> {
 public:
  bool bIsReady = false;    // it may begin
  bool bIsNextTut = false;  // the present step is done
  void Finish();

 protected:
  void MakeFSM() override;
  void OnDestroyed() override;
};

}  // namespace game
