// The states of a hooked fish, from the bite to the boat or back into the sea.
#pragma once

#include "fishing/fish/GameFishCtrl.h"

namespace game {

struct HookedFish : StateOf<GameFishCtrl> {
 protected:
  void LineFollows() const;  // its end is the fish's mouth
  void ToOrigin() const;     // the model; the fish's own place moves it on
};

// --- Until the fight
struct FishReadyState : HookedFish {
  void Change_Rule() override;
};
struct FishIdleState : HookedFish {};
struct FishHookState : HookedFish {
  void Entering() override;
  void Execute_Event() override;
  void Change_Rule() override;
  void Leaving() override;

 private:
  bool isTurn = false;  // the pause after the bite is over
};
struct FishRunAwayState : HookedFish {
  void Entering() override;
};
struct FishFightingState : HookedFish {
  void Entering() override;
  void Change_Rule() override;
};

// --- A jump. Some fish open the fight with one: the round waits for its end, and more is said about it.
struct FishJump : HookedFish {
 protected:
  bool LeavesWater() const;
  bool Dives() const;
  bool IsOver() const;
};
struct FishPreJumpState : FishJump {
  void Change_Rule() override;
};
struct FishJumpingState : FishJump {
  void Change_Rule() override;
};
struct FishPostJumpState : FishJump {
  void Change_Rule() override;
  void Leaving() override;
};
struct FishBossPreJumpState : FishJump {
  void Change_Rule() override;
};
struct FishBossJumpingState : FishJump {
  void Change_Rule() override;
};
struct FishBossPostJumpState : FishJump {
  void Entering() override;
  void Execute_Event() override;
  void Change_Rule() override;

 private:
  bool isTurn = false;  // all has been said
  int told = -1;        // the player's count of catches at the last telling
  float timer = 0;
};

// --- To the boat
struct FishPreLandState : HookedFish {
  void Change_Rule() override;
};
struct FishStruState : HookedFish {
  void Change_Rule() override;
};
struct FishLandingState : HookedFish {
  void Entering() override;
};
struct FishLiftingState : HookedFish {
  void Entering() override;
  void Change_Rule() override;
  void Leaving() override;

 private:
  void Lift() const;
  void TryPhoto() const;
  bool isForShark = false, isTaken = false;
};
struct FishWhiteOutState : HookedFish {
  void Entering() override;
  void Change_Rule() override;

 private:
  float seconds = 0;
};
struct FishHangingState : HookedFish {
  void Entering() override;
};
struct FishPostHangState : HookedFish {
  void Entering() override;
  void Change_Rule() override;

 private:
  void Turn() const;
  void FeelTouch();
  bool bTouch = false;  // this touch has met it
};

// --- Lost
struct FishLineBreakState : HookedFish {
  void Entering() override;
};
struct FishRetryState : HookedFish {
  void Change_Rule() override;
};

}  // namespace game
