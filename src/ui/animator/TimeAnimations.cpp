/*
 * Turns elapsed real time into progress and reports it to a callback at each Tick while running.
 * zq_TimeAnimation moves between two resting ends and announces where a movement begins and ends;
 * the loop and repeat animations run on until stopped and share their clock through
 * PlayedAnimation.
 */
#include "ui/animator/TimeAnimations.h"

#include "engine/time.h"

namespace game {

namespace {

// Also sets last to now, so a second call in the same frame gets almost nothing.
float Since(double& last) {
  const double now = Time::real();
  return static_cast<float>(now - std::exchange(last, now));
}

}  // namespace

// --- Show and hide

void zq_TimeAnimation::Tick() {
  if (m_direction == 0) return;
  m_time_cur += static_cast<float>(m_direction) * Since(m_time_last);
  if (m_direction > 0 ? m_time_cur > Max : m_time_cur < 0) {
    const bool shown = m_direction > 0;
    // Settled before the callback, which may then call Show again without being overwritten.
    Rest(shown);
    m_delegateAni(shown ? 1 : 0, shown ? Ani::EndShow : Ani::EndHide);
  } else {
    m_delegateAni(Max > 0 ? m_time_cur / Max : 1, Ani::Moving);
  }
}

void zq_TimeAnimation::Rest(bool shown) {
  m_show = shown;
  m_stable = true;
  m_direction = 0;
  m_time_cur = shown ? Max : 0;
}

void zq_TimeAnimation::Show(bool shown) {
  if (shown == m_show) return;
  const float progress = Max > 0 ? m_time_cur / Max : 0;
  // Turning round midway first closes the old movement: 0.4 s into showing with Max 1, Show(false)
  // reports EndShow and then BeginHide, both at 0.4, and needs 0.4 s back to 0.
  if (!m_stable) m_delegateAni(progress, shown ? Ani::EndHide : Ani::EndShow);
  m_show = shown;
  m_stable = false;
  m_time_last = Time::real();
  m_direction = shown ? 1 : -1;
  m_delegateAni(progress, shown ? Ani::BeginShow : Ani::BeginHide);
}

void zq_TimeAnimation::ShowJust() {
  Rest(true);
  m_delegateAni(0, Ani::BeginShow);
  m_delegateAni(1, Ani::EndShow);
}

void zq_TimeAnimation::HideJust() {
  Rest(false);
  m_delegateAni(1, Ani::BeginHide);
  m_delegateAni(0, Ani::EndHide);
}

void zq_TimeAnimation::ForcedShow() {
  Rest(true);
  m_time_cur = 0;
  m_time_last = Time::real();
  m_direction = 1;
  m_delegateAni(0, Ani::BeginShow);
}

// --- Endless ones

void PlayedAnimation::Play() {
  m_play = m_rising = true;
  // m_time_cur is kept, so it goes on where Stop left it; the new time stamp leaves out the time
  // it stood still.
  m_time_last = Time::real();
}

float PlayedAnimation::Elapsed() { return Since(m_time_last); }

void zq_LoopAnimation::Tick() {
  if (!m_play) return;
  m_time_cur += m_rising ? Elapsed() : -Elapsed();
  if (m_rising && m_time_cur >= Max) {
    m_time_cur = Max;
    m_rising = false;
  } else if (!m_rising && m_time_cur <= 0) {
    m_time_cur = 0;
    m_rising = true;
    m_delegateEnd();
  }
  m_delegateAni(Value());
}

void zq_RepeatAnimation::Tick() {
  if (!m_play) return;
  m_time_cur += Elapsed();
  if (m_time_cur >= Max) {
    // The callback sees 0 here, not 1, and what ran past Max is dropped.
    m_time_cur = 0;
    m_delegateEnd();
  }
  m_delegateAni(Value());
}

void zq_RepeatAnimation::Reset() {
  m_time_cur = 0;
  m_time_last = Time::real();
}

}  // namespace game
