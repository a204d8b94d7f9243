// A hero of the challenge: it comes out of the water with a roar, and swims to where it strikes from.
#pragma once

#include "fishing/fish/boss/ActFishState.h"

namespace game {

class HeroState : public ActFishState {
 public:
  void InitActFishAppearState() override;

 protected:
  // In each frame of the entrance, with the seconds that are left of it.
  virtual void Enter(float left) = 0;
  static bool IsDue(bool& cue, float at, float left) { return left <= at && std::exchange(cue, false); }
  static void Roar();  // shakes the player

  bool _playSound = false, _playSound2 = false;  // cues of the entrance that are still due

 private:
  void Appear();
  float _appear = 0;
  bool _stirs = false, _falls = false;  // so are those of the water
};

}  // namespace game
