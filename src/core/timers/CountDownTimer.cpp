/*
 * Each reading takes off the game time since the last one and stamps time and frame, so further
 * readings in that frame return the same value. Reset fills the countdown, and Pause and Continue
 * keep the time between them from counting.
 */
#include "core/timers/CountDownTimer.h"

#include <algorithm>

#include "engine/time.h"

namespace game {

CountDownTimer::CountDownTimer(float duration, bool autocycle, bool autoStart) : IsAutoCycle(autocycle) {
  Reset(duration, !autoStart);
}

void CountDownTimer::UpdateLastTimeInfo() {
  m_lastTime = engine::Time::game();
  m_lastFrame = engine::Time::frame();
}

void CountDownTimer::Reset(float duration, bool isStoped) {
  UpdateLastTimeInfo();
  Duration = m_currentTime = std::max(0.0F, duration);
  IsStoped = isStoped;
}

void CountDownTimer::Pause() {
  // Must come before the stop: a stopped countdown no longer takes off the time since its last
  // reading.
  CurrentTime();
  IsStoped = true;
}

void CountDownTimer::Continue() {
  UpdateLastTimeInfo();
  IsStoped = false;
}

void CountDownTimer::End() {
  IsStoped = true;
  m_currentTime = 0;
}

float CountDownTimer::CurrentTime() {
  if (IsStoped || m_lastFrame == engine::Time::frame()) return m_currentTime;
  if (m_currentTime > 0) {
    m_currentTime -= static_cast<float>(engine::Time::game() - m_lastTime);
    UpdateLastTimeInfo();
  } else if (IsAutoCycle) {
    Start();
  }
  return m_currentTime;
}

float CountDownTimer::GetPercent() {
  const float left = CurrentTime();
  // A Duration of 0 counts as over, which also avoids dividing by it. With 3 of 12 left it gives
  // 0.75.
  return left <= 0 || Duration <= 0 ? 1 : 1 - left / Duration;
}

}  // namespace game
