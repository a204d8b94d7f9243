// A giant passes by just below the surface and makes for the land. Whoever wants to show it calls PlayAnim.
#pragma once

#include "tutorial/scenes/IntroScene.h"

namespace game {

class AnimSenceCtl : public IntroScene {
 public:
  AnimSenceCtl() : IntroScene(10) {}
  int index() override { return 0; }
  float GetTime() override { return time_or; }

 protected:
  void OnCreated() override;
  void LateTick() override;
  void Sustain() override;
  void Act() override;
  void OnDestroyed() override;

 private:
  Ref<Node> m_water;  // goes with the fish
  float camerFoll = 3;
  FIELDS(AnimSenceCtl, m_water, camerFoll)
};

}  // namespace game
