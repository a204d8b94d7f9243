/*
 * Runs a frame as one fixed sequence. Step first moves the clocks, then runs the actions queued
 * for the main thread, and after that alternates the functions that joined each phase with the
 * stage's starts, ticks and timed calls and with the routines. The Time getters read the same
 * clocks that Step writes, so their values hold still between two calls of Step. Pause, Focus and
 * Quit each keep a flag and tell the components only when it changes.
 */
#include "engine/frame.h"

#include <algorithm>
#include <array>
#include <atomic>
#include <chrono>
#include <condition_variable>
#include <mutex>
#include <vector>

#include "engine/clock.h"
#include "engine/log.h"
#include "engine/motion/first_pose.h"
#include "engine/stage.h"
#include "engine/time.h"

namespace engine {

namespace {

struct Clocks {
  float delta = 0, unscaledDelta = 0, scale = 1;
  double game = 0, real = 0;
  double steps = 0;  // game time that physics has not yet had
  // Atomic, so another thread can read the frame number while Step raises it. The other clocks are
  // plain fields that belong to the thread running Step.
  std::atomic<std::int64_t> frame{0};
} clocks;

struct Members {
  // One list for each value of Phase, indexed by its number: a ninth phase needs a larger array.
  // Within a phase, functions run in the order they joined.
  std::array<std::vector<void (*)(float)>, 8> phases;
  // Built on first use, so a static JoinFrame in another source file can join whichever file is
  // initialized first.
  static Members& Get() {
    static Members members;
    return members;
  }
};

// Never destroyed: other threads may still add to it while the program ends.
struct MainQueue {
  std::mutex lock;
  std::condition_variable added;
  std::vector<std::function<void()>> actions;
  static MainQueue& Get() {
    static MainQueue& queue = *new MainQueue;
    return queue;
  }
};

bool isPaused = false, isFocused = true, isQuitting = false;

void Run(Phase phase, float seconds) {
  for (void (*step)(float) : Members::Get().phases[static_cast<std::size_t>(phase)]) {
    Log::Guard("frame", [&] { step(seconds); });
  }
}

void RunQueue() {
  std::vector<std::function<void()>> actions;
  {
    MainQueue& queue = MainQueue::Get();
    const std::scoped_lock lock(queue.lock);
    // Taken out under the lock but run after it is released. An action may therefore call OnMain
    // itself without a deadlock; what it adds waits for the next frame.
    actions.swap(queue.actions);
  }
  for (const auto& action : actions) Log::Guard("main thread", action);
}

}  // namespace

void Frame::Join(Phase phase, void (*step)(float seconds)) {
  Members::Get().phases[static_cast<std::size_t>(phase)].push_back(step);
}

void Frame::Step(float seconds) {
  Stage& stage = Stage::Get();
  ++clocks.frame;
  // A long hitch is cut to LongestFrame and a negative length becomes 0, which bounds the physics
  // steps below. The real clock takes the uncut length.
  clocks.unscaledDelta = std::clamp(seconds, 0.0F, Time::LongestFrame);
  clocks.delta = isPaused ? 0 : clocks.unscaledDelta * clocks.scale;
  clocks.game += static_cast<double>(clocks.delta);
  clocks.real += static_cast<double>(std::max(seconds, 0.0F));
  if (Clock::held()) Clock::Advance(static_cast<double>(seconds));

  RunQueue();
  Run(Phase::Input, clocks.unscaledDelta);
  stage.RunStarts();
  constexpr double step = static_cast<double>(Time::FixedStep);
  // Spends game time in whole steps and carries the rest over. With a step of 0.02 and 0.01 left,
  // a delta of 0.035 makes 0.045: two passes, and 0.005 stays for sinceStep. The 1e-9 keeps
  // rounding from delaying a step that is due.
  for (clocks.steps += static_cast<double>(clocks.delta); clocks.steps >= step - 1e-9; clocks.steps -= step) {
    Run(Phase::Physics, Time::FixedStep);
    stage.RunFixedTicks();
    Routines::RunAtStep();
  }
  stage.RunCalls();
  stage.RunTicks();
  Routines::Run();
  FirstPose::Run();
  Run(Phase::Tweens, clocks.delta);
  Run(Phase::Animation, clocks.delta);
  stage.RunStarts();
  FirstPose::Run();
  stage.RunLateTicks();
  FirstPose::Run();
  Run(Phase::Layout, clocks.delta);
  Run(Phase::Drawing, clocks.delta);
  Run(Phase::Drawn, clocks.delta);
  Routines::RunAtEndOfFrame();
  stage.Bury();
  Run(Phase::Scenes, 0);
}

void Frame::OnMain(std::function<void()> action) {
  MainQueue& queue = MainQueue::Get();
  const std::scoped_lock lock(queue.lock);
  queue.actions.push_back(std::move(action));
  queue.added.notify_all();
}

void Frame::AwaitDelivery(float seconds) {
  MainQueue& queue = MainQueue::Get();
  std::unique_lock lock(queue.lock);
  // Returns at once if something is already queued, and the condition filters out false wake-ups.
  // The actions stay in the queue until Step runs them.
  queue.added.wait_for(lock, std::chrono::duration<float>(seconds), [&] { return !queue.actions.empty(); });
}

void Frame::Pause(bool paused) {
  if (paused == isPaused) return;
  // Acts on the game clock from the next Step on, where delta becomes 0; unscaled and real time go
  // on.
  isPaused = paused;
  Stage::Get().Tell("OnPaused", [paused](Component& component) { Stage::Paused(component, paused); });
}

void Frame::Focus(bool focused) {
  if (focused == isFocused) return;
  isFocused = focused;
  Stage::Get().Tell("OnFocusChanged", [focused](Component& component) { Stage::FocusChanged(component, focused); });
}

void Frame::Quit() {
  if (isQuitting) return;
  // Set before the components are told, so quitting() is already true in their handlers and a
  // nested Quit returns at once.
  isQuitting = true;
  Stage::Get().Tell("OnQuit", [](Component& component) { Stage::Quit(component); });
}

bool Frame::quitting() { return isQuitting; }

float Time::delta() { return clocks.delta; }
double Time::game() { return clocks.game; }
float Frame::sinceStep() { return static_cast<float>(clocks.steps); }
float Time::unscaledDelta() { return clocks.unscaledDelta; }
double Time::real() { return clocks.real; }
std::int64_t Time::frame() { return clocks.frame; }
float Time::scale() { return clocks.scale; }
// Negative values and NaN both fail the comparison and become 0. The new scale counts from the
// next Step.
void Time::scale(float scale) { clocks.scale = scale > 0 ? scale : 0; }

}  // namespace engine
