#include "server/Timers.h"

#include <chrono>
#include <cmath>

#include "engine/log.h"

namespace game::server {

namespace {

double Now() { return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count(); }

}  // namespace

void Timers::After(double seconds, std::function<void()> action) {
  m_actions.emplace(Now() + seconds, std::move(action));
}

void Timers::Run() {
  const double now = Now();
  while (!m_actions.empty() && m_actions.begin()->first <= now) {
    const auto action = m_actions.extract(m_actions.begin());
    engine::Log::Guard("server", action.mapped());
  }
}

int Timers::Wait() const {
  if (m_actions.empty()) return -1;
  return static_cast<int>(std::ceil(std::max(0.0, m_actions.begin()->first - Now()) * 1000));
}

}  // namespace game::server
