/*
 * Keeps actions in a multimap under the clock time at which they are due, so that the first entry
 * is the next one for both Run and Wait.
 */
#include "server/Timers.h"

#include <algorithm>
#include <cmath>

#include "engine/clock.h"
#include "engine/log.h"

namespace game::server {

void Timers::After(double seconds, std::function<void()> action) {
  m_actions.emplace(engine::Clock::Elapsed() + seconds, std::move(action));
}

void Timers::Run() {
  const double now = engine::Clock::Elapsed();
  while (!m_actions.empty() && m_actions.begin()->first <= now) {
    // Out of the map before it runs, so that the action may call After itself.
    const auto action = m_actions.extract(m_actions.begin());
    engine::Log::Guard("server", action.mapped());
  }
}

int Timers::Wait() const {
  if (m_actions.empty()) return -1;
  // Rounded up below: 0.3 ms left gives 1, since 0 would be too early.
  const double rest = std::max(0.0, m_actions.begin()->first - engine::Clock::Elapsed()) * 1000;
  // A test's clock may run ahead of ours.
  return static_cast<int>(std::ceil(engine::Clock::held() ? std::min(rest, 2.0) : rest));
}

}  // namespace game::server
