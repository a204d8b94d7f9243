// The clocks of a frame. Within one frame they stand still.
#pragma once

#include <cstdint>

namespace engine {

struct Time {
  // Seconds of the present frame and since the start, both under the time scale; 0 stops them.
  static float delta();
  static double game();
  // The same without the time scale.
  static float unscaledDelta();
  static double real();
  // The number of the present frame; any thread may ask.
  static std::int64_t frame();

  static float scale();
  static void scale(float scale);

  static constexpr float FixedStep = 0.02F;        // of physics and FixedTick, in game time
  static constexpr float LongestFrame = 1 / 3.0F;  // a frame never counts as longer
  static constexpr float StandardFrame = 1 / 60.0F;
};

}  // namespace engine
