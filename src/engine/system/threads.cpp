#include "engine/system/threads.h"

#include <algorithm>
#include <thread>
#include <vector>

#include "engine/clock.h"
#include "engine/log.h"

namespace engine {

void RunBeside(std::function<void()> action) {
  std::thread([action = std::move(action)]() mutable {
    Log::Guard("thread", action);
    Log::Guard("thread", [&] { action = nullptr; });
  }).detach();
}

void RunTogether(int count, const std::function<void(int)>& step) {
  std::atomic<int> next = 0;
  const auto work = [&] {
    for (int i = next++; i < count; i = next++) Log::Guard("thread", [&] { step(i); });
  };
  const int threads = std::min(count, std::clamp(static_cast<int>(std::thread::hardware_concurrency()), 1, 8));
  std::vector<std::jthread> helpers;
  for (int i = 1; i < threads; ++i) helpers.emplace_back(work);
  work();
}

bool PeriodicTimer::Start(double everySeconds, std::function<void()> action) {
  const std::scoped_lock lock(m_lock);
  if (m_stopped) return false;
  const auto stopped = std::make_shared<std::atomic<bool>>(false);
  RunBeside([stopped, start = Clock::Elapsed(), step = std::max(everySeconds, 0.001), action = std::move(action)] {
    for (double next = start; !*stopped; Clock::Wait(next, *stopped)) {
      Log::Guard("timer", action);
      next += step;
    }
  });
  m_stopped = stopped;
  return true;
}

bool PeriodicTimer::Stop() {
  const std::scoped_lock lock(m_lock);
  if (!m_stopped) return false;
  *m_stopped = true;
  m_stopped = nullptr;
  Clock::Wake();
  return true;
}

bool PeriodicTimer::running() const {
  const std::scoped_lock lock(m_lock);
  return m_stopped != nullptr;
}

}  // namespace engine
