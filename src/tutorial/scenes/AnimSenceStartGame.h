// An earlier way for the game to begin, which no place brings by itself: the launch passes by, the fish below it.
#pragma once

#include "tutorial/scenes/StartScene.h"

namespace game {

class AnimSenceStartGame : public StartScene {
 public:
  AnimSenceStartGame() : StartScene(14) {}

 protected:
  void OnStarted() override;
  void LateTick() override;
  void Sustain() override;
  void Act() override;

 private:
  Vec3 fishVec{0};  // how far the fish swims before the launch
  Vec3 Dis{0};      // where the camera wants to be from there
  float v = 0;      // by which it rises
  float camerFoll = 2, c_sheep = 20;
  FIELDS(AnimSenceStartGame, fishVec, Dis, v, camerFoll, c_sheep)
};

}  // namespace game
