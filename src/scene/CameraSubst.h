// The camera that blurs the scene behind popups and results. It draws nothing itself: what cameras with a lower depth
// show is blurred, what those with a higher one show stays sharp.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class MotionBlur;

class CameraSubst : public Component {
 public:
  // Without effect in scenes that have no such camera.
  static void SetFailedBlur(bool showBlur);
  static bool BlurEnabled();
  static void SetDepth(float depth);

  Ref<MotionBlur> effect1;
  Ref<Component> effect2;  // goes off with it
  bool isClose = true;
  // Takes a little of the motion blur away; at its end both effects are off, and so are the component's timers.
  void CloseEffects();

 protected:
  void OnCreated() override;

 private:
  static Ref<CameraSubst> _instance;
  FIELDS(CameraSubst, effect1, effect2)
};

}  // namespace game
