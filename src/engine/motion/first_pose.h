// Inside the engine only: what begins to move after its own step of the frame is drawn before its next one. It stands
// as it begins by then, whatever else has been set on it since it began.
#pragma once

#include <functional>

namespace engine {

struct FirstPose {
  static void Ask(std::function<void()> pose);
  // Before the tweens, which write over it, before the LateTicks, which follow it, and after these for what they began.
  static void Run();
};

}  // namespace engine
