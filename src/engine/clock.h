// Where moments and elapsed time come from: the machine's clocks, or one virtual clock that tests step.
#pragma once

#include <atomic>

#include "engine/values.h"

namespace engine {

struct Clock {
  // Seconds since the program started; never jumps.
  static double Elapsed();
  // The local time's distance from UTC.
  static TimeSpan Offset();

  // From now on the clock stands still at this moment and moves only by Advance.
  static void Hold(DateTime utc, TimeSpan offset = {});
  static void Advance(double seconds);
  static bool held();

  // Lets a thread other than the main one wait until Elapsed has come this far. Ends before when `stopped` is set and
  // Wake is called.
  static void Wait(double until, const std::atomic<bool>& stopped);
  static void Wake();
};

}  // namespace engine
