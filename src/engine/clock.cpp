#include "engine/clock.h"

#include <chrono>
#include <ctime>
#include <mutex>

namespace engine {

namespace {

using Steady = std::chrono::steady_clock;

struct State {
  std::mutex lock;
  Steady::time_point start = Steady::now();
  bool held = false;
  double advanced = 0;
  DateTime utc;
  TimeSpan offset;
};

State& Get() {
  static State state;
  return state;
}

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
  state.utc = utc - TimeSpan::FromSeconds(state.advanced);
  state.offset = offset;
}

void Clock::Advance(double seconds) {
  State& state = Get();
  const std::scoped_lock lock(state.lock);
  state.advanced += seconds;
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
  return DateTime(621'355'968'000'000'000 + std::chrono::duration_cast<std::chrono::nanoseconds>(now).count() / 100);
}

DateTime DateTime::Now() { return UtcNow() + Clock::Offset(); }

}  // namespace engine
