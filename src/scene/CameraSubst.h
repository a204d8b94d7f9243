// The camera that blurs the scene behind popups and results. It draws nothing itself: what cameras with a lower depth
// show is blurred, what those with a higher one show stays sharp.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class CameraSubst : public Component {
 public:
  // Without effect in scenes that have no such camera.
  static void SetFailedBlur(bool showBlur);
  static bool BlurEnabled();
  static void SetDepth(float depth);

 protected:
  void OnCreated() override;

 private:
  static Ref<CameraSubst> _instance;
};

}  // namespace game
