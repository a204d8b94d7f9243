// The lesson on answering a fish's jumps: a round that cannot be lost.
#pragma once

#include "fishing/round/CtrlManager.h"

namespace game {

class TutDragCtrl : public CtrlManager {
 public:
  static inline Ref<TutDragCtrl> Instance;
  bool bIsReady = false;    // it may begin
  bool bIsNextTut = false;  // the player has read the introduction
  void Finish();

 protected:
  void OnCreated() override { Instance = this; }
};

}  // namespace game
