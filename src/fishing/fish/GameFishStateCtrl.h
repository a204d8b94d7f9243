// The cycles of a fight: what the fish is up to decides how it pulls, flees and swims. TargetFishing::FishState holds
// the present one for all others.
#pragma once

#include "fishing/round/CtrlManager.h"

namespace game {

class GameFishStateCtrl : public Only<GameFishStateCtrl, CtrlManager> {
 public:
  void ChangeRule(FSMRule R) override;  // a dizzy fish stays dizzy
  void CtrlFightingStepCycle(FSMRule fishState);
  void SetFightingStepCycle();  // by the fish's patterns
  void SetRandomFightingCycle();

  // --- For its states
  Routine FishJerkOkGroggyDurationTime();
  Routine FishJerkFailDurationTime();

 protected:
  void MakeFSM() override;
};

}  // namespace game
