// A countdown in game time that moves only when it is read, and at most once a frame.
#pragma once

#include <cstdint>

namespace game {

class CountDownTimer {
 public:
  CountDownTimer(float duration, bool autocycle, bool autoStart);

  void Reset(float duration, bool isStoped);
  void Start() { Reset(Duration, false); }
  void Pause();
  void Continue();
  void End();
  void UpdateLastTimeInfo();  // what has passed since the last reading doesn't count

  // What is left; below zero by as much as the last reading came late. A repeating countdown begins anew at the first
  // reading after the one that found it over.
  float CurrentTime();
  void CurrentTime(float seconds) { m_currentTime = seconds; }
  bool IsTimeUp() { return CurrentTime() <= 0; }
  float GetPercent();  // 0 at the start, 1 when it is over

  bool IsAutoCycle = false;
  bool IsStoped = false;
  float Duration = 0;

 private:
  double m_lastTime = 0;
  std::int64_t m_lastFrame = 0;
  float m_currentTime = 0;
};

}  // namespace game
