/*
 * Tells the time from the machine's clocks until Hold is called, and from then on from a virtual
 * one that Advance moves. One lock guards the shared state. Threads in Wait sleep on its
 * condition, so whatever changes the time or stops them has to notify it.
 */
#include "engine/clock.h"

#include <chrono>
#include <condition_variable>
#include <ctime>
#include <mutex>

namespace engine {

namespace {

using Steady = std::chrono::steady_clock;

struct State {
  std::mutex lock;
  std::condition_variable changed;
  Steady::time_point start = Steady::now();
  bool held = false;
  double advanced = 0;
  // The virtual moment at which `advanced` was 0.
  DateTime utc;
  TimeSpan offset;
};

// Never destroyed: other threads may still ask while the program ends.
State& Get() {
  static State& state = *new State;
  return state;
}

// Makes the state during start-up; otherwise `start` would be the moment of the first question.
[[maybe_unused]] const State& startWithTheProgram = Get();

}  // namespace

double Clock::Elapsed() {
  State& state = Get();
  const std::scoped_lock lock(state.lock);
  return state.held ? state.advanced : std::chrono::duration<double>(Steady::now() - state.start).count();
}

TimeSpan Clock::Offset() {
  {
    State& state = Get();
    const std::scoped_lock lock(state.lock);
    if (state.held) return state.offset;
  }
  const std::time_t now = std::time(nullptr);
  std::tm local{};
  localtime_r(&now, &local);
  return TimeSpan::FromSeconds(static_cast<double>(local.tm_gmtoff));
}

void Clock::Hold(DateTime utc, TimeSpan offset) {
  State& state = Get();
  const std::scoped_lock lock(state.lock);
  state.held = true;
  // UtcNow adds `advanced` again. Held at 12:00:05 after 5 advanced seconds, this stores 12:00:00.
  state.utc = utc - TimeSpan::FromSeconds(state.advanced);
  state.offset = offset;
  state.changed.notify_all();
}

void Clock::Advance(double seconds) {
  State& state = Get();
  const std::scoped_lock lock(state.lock);
  state.advanced += seconds;
  state.changed.notify_all();
}

void Clock::Wait(double until, const std::atomic<bool>& stopped) {
  State& state = Get();
  std::unique_lock lock(state.lock);
  // Each waking checks everything afresh, since it may be spurious or come from Hold switching
  // clocks.
  while (!stopped) {
    if (state.held) {
      if (state.advanced >= until) return;
      // No time limit, as real time does not move this clock.
      state.changed.wait(lock);
    } else {
      const auto end = state.start + std::chrono::duration_cast<Steady::duration>(std::chrono::duration<double>(until));
      if (Steady::now() >= end) return;
      state.changed.wait_until(lock, end);
    }
  }
}

void Clock::Wake() {
  State& state = Get();
  // With the lock taken, the notice cannot fall between a waiter's look at `stopped` and its
  // sleep. Set `stopped` before calling.
  const std::scoped_lock lock(state.lock);
  state.changed.notify_all();
}

bool Clock::held() {
  State& state = Get();
  const std::scoped_lock lock(state.lock);
  return state.held;
}

DateTime DateTime::UtcNow() {
  {
    State& state = Get();
    const std::scoped_lock lock(state.lock);
    if (state.held) return state.utc + TimeSpan::FromSeconds(state.advanced);
  }
  const auto now = std::chrono::system_clock::now().time_since_epoch();
  // Counts in steps of 100 nanoseconds, 10,000,000 a second, from the value that 1970 has on this
  // scale.
  return DateTime(621'355'968'000'000'000 + std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100);
}

DateTime DateTime::Now() { return UtcNow() + Clock::Offset(); }

}  // namespace engine
