// The mouse as a pointer with three buttons, for cameras that testers steer. The game itself knows touches only.
#pragma once

#include "engine/math.h"

namespace engine {

struct Mouse {
  enum Button { Left, Right, Middle };
  static bool isHeld(Button button);
  static Vec2 position();  // pixels from the lower left corner
  // Within this frame: a tenth for each pixel, and for each step of the wheel; upwards above 0.
  static Vec2 movement();
  static float wheel();
  static bool hasZoomKeys();  // the left Alt and Control keys are held

  // From the window or a test; they take effect in the next frame.
  static void Hold(Button button, bool held);
  static void Move(Vec2 pixels);
  static void Wheel(float steps);
  static void HoldZoomKeys(bool held);
};

}  // namespace engine
