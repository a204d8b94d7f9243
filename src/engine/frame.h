// The frame: one fixed order of everything that happens.
#pragma once

#include <functional>

namespace engine {

// Where a module of the engine takes part in the frame. Between these stand the hooks, timed calls and routines.
enum class Phase {
  Input,      // touches, keys, what the device delivered; before everything else
  Physics,    // one step, before its FixedTicks; several a frame or none
  Tweens,     // after the routines
  Animation,  // clips, animators, particles
  Layout,     // after the LateTicks
  Drawing,
  Drawn,   // before anything else goes on
  Scenes,  // after everything else, when what was destroyed is gone
};

struct Frame {
  // One whole frame of this length in real seconds.
  static void Step(float seconds);

  // Takes part in every frame from now on. `seconds`: of game time; for Input of unscaled time.
  static void Join(Phase phase, void (*step)(float seconds));

  static float sinceStep();  // game time that physics has not had yet

  // Runs on the main thread in the next frame's first step. Any thread may ask.
  static void OnMain(std::function<void()> action);
  // Waits until something has been asked for the main thread, at most this long in real time.
  static void AwaitDelivery(float seconds);

  // Tells all components; focus and pause only when they change.
  static void Pause(bool paused);
  static void Focus(bool focused);
  static void Quit();
  static bool quitting();
};

// `static const JoinFrame tweens(Phase::Tweens, &StepTweens);`
struct JoinFrame {
  JoinFrame(Phase phase, void (*step)(float seconds)) { Frame::Join(phase, step); }
};

}  // namespace engine
