// What an ordinary round and the lesson on jumps share: the wait for a bite.
#pragma once

#include "fishing/round/CtrlManager.h"

namespace game {

class RoundCtrl : public CtrlManager {
 public:
  static Ref<RoundCtrl> Running();  // the lesson's while it lasts; none outside the fishing scene

  // The bite comes after a random number of frames, and never before the server's answer has been taken in.
  bool bChange1 = false, bChange2 = false, bChange3 = false;
  int iRandomWaitTime = 0, iWaitingTime = 0;
  void RandomWaitTimeCtrl();
  void WaitToChangeCtrl() { bChange1 = bChange2 = bChange3 = false; }
};

}  // namespace game
