// The states of the round. Those of a RoundCtrl serve the lesson on jumps as well.
#pragma once

#include "fishing/round/main/GameMainCtrl.h"

namespace game {

using RoundState = StateOf<RoundCtrl>;
using GameState = StateOf<GameMainCtrl>;

// Runs on each entry into the fight, also after a pause, so its steps must bear being repeated.
void BeginFight();  // sounds, camera and bars

// Has no steps of its own, but holds the place of the first state in the table.
struct GameInitState : GameState {};
// As a RoundState it sees only a RoundCtrl; what belongs to GameMainCtrl must be reached another
// way.
struct GameReadyState : RoundState {
  void Entering() override;
  void Execute_Event() override;
  void Change_Rule() override;
};
struct GameCastState : RoundState {
  void Entering() override;
};
struct GameWaitState : RoundState {
  void Entering() override;
  void Change_Rule() override;
  void Leaving() override;
};
// Only a fork: entering it changes the rule at once.
struct GameLoadState : GameState {
  void Entering() override;
};
struct GameHookState : RoundState {
  void Entering() override;
};
struct GameFightingState : GameState {
  void Entering() override;
  void Execute_Event() override;
  void Change_Rule() override;
  void Leaving() override;
};
struct GameLandingState : RoundState {
  void Entering() override;
  void Leaving() override;
};
struct GameDefeatState : GameState {
  void Entering() override;
};
struct GameRetryState : GameState {
  void Entering() override;
};
struct GamePauseState : GameState {
  void Entering() override;
  void Leaving() override;
};

}  // namespace game
