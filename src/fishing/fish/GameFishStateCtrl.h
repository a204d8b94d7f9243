// The cycles of a fight: what the fish is up to decides how it pulls, flees and swims.
#pragma once

#include "fishing/round/CtrlManager.h"

namespace game {

class GameFishStateCtrl : public Only<GameFishStateCtrl, CtrlManager> {
 public:
  void ChangeRule(FSMRule R) override;  // a dizzy fish stays dizzy
  void CtrlFightingStepCycle(FSMRule fishState);
  void SetRandomFightingCycle();

 protected:
  void MakeFSM() override;
};

}  // namespace game
