// The states of the round.
#pragma once

#include "fishing/round/main/GameMainCtrl.h"

namespace game {

using GameState = StateOf<GameMainCtrl>;

struct GameInitState : GameState {};
struct GameReadyState : GameState {
  void Entering() override;
  void Execute_Event() override;
  void Change_Rule() override;
};
struct GameCastState : GameState {
  void Entering() override;
};
struct GameWaitState : GameState {
  void Entering() override;
  void Change_Rule() override;
  void Leaving() override;
};
struct GameLoadState : GameState {
  void Entering() override;
};
struct GameHookState : GameState {
  void Entering() override;
};
struct GameFightingState : GameState {
  void Entering() override;
  void Execute_Event() override;
  void Change_Rule() override;
  void Leaving() override;
};
struct GameLandingState : GameState {
  void Entering() override;
  void Leaving() override;
};
struct GameDefeatState : GameState {
  void Entering() override;
};
struct GameRetryState : GameState {
  void Entering() override;
};
struct GamePauseState : GameState {};

}  // namespace game
