// Progress from 0 to 1 in real time, so that it goes on while the game is paused. Plain objects: the owner calls Tick
// once a frame.
#pragma once

#include "core/Callbacks.h"
#include "engine/fields.h"

namespace game {

// Shows and hides. The callback gets the progress and where the movement stands.
class zq_TimeAnimation {
 public:
  enum class Ani { BeginShow, EndShow, BeginHide, EndHide, Moving };
  using Callback = ActionGeneric<float, Ani>;

  explicit zq_TimeAnimation(float length, Callback ani = {}) : Max(length), m_delegateAni(std::move(ani)) {}
  static zq_TimeAnimation Empty() { return zq_TimeAnimation(1); }

  float Max;  // its length in seconds

  void Tick();
  // Turns round on the way when it is moving.
  void Show(bool shown);
  void ShowJust();
  void HideJust();
  // From the beginning, and counts as stable while it runs.
  void ForcedShow();

  bool IsShow() const { return m_show; }
  bool IsShowComplete() const { return m_show && m_stable; }
  bool IsHideComplete() const { return !m_show && m_stable; }

 private:
  void Rest(bool shown);

  Callback m_delegateAni;
  float m_time_cur = 0;
  double m_time_last = 0;
  int m_direction = 0;
  bool m_stable = true, m_show = false;
};

// What the two endless ones share.
class PlayedAnimation {
 public:
  using Callback = ActionGeneric<float>;

  float Max;

  void Play();
  void Stop() { m_play = false; }
  void SetAni(Callback ani) { m_delegateAni = std::move(ani); }
  void SetAni(Callback ani, ActionDefault end) {
    SetAni(std::move(ani));
    m_delegateEnd = std::move(end);
  }
  float Value() const { return Max > 0 ? m_time_cur / Max : 0; }
  bool IsPlay() const { return m_play; }

 protected:
  PlayedAnimation(float length, Callback ani) : Max(length), m_delegateAni(std::move(ani)) {}
  float Elapsed();

  Callback m_delegateAni;
  ActionDefault m_delegateEnd;  // each time the value is back at 0
  float m_time_cur = 0;
  double m_time_last = 0;
  bool m_play = false, m_rising = true;
};

// Back and forth.
class zq_LoopAnimation : public PlayedAnimation {
 public:
  explicit zq_LoopAnimation(float length, Callback ani = {}) : PlayedAnimation(length, std::move(ani)) {}
  static zq_LoopAnimation Empty() { return zq_LoopAnimation(1); }
  void Tick();
  void Reset() { m_time_cur = 0; }
};

// From 0 to 1 again and again.
class zq_RepeatAnimation : public PlayedAnimation {
 public:
  explicit zq_RepeatAnimation(float length, Callback ani = {}) : PlayedAnimation(length, std::move(ani)) {}
  static zq_RepeatAnimation Empty() { return zq_RepeatAnimation(1); }
  void Tick();
  void Reset();
};

// How long parts of windows move, in seconds.
struct zq_TimeAnimaCtrl {
  static constexpr float m_fTimeAchvIn = 0.5F, m_fTimeAchvOut = 0.5F, m_fTimeAchvSvIn = 0.5F;
  static constexpr float m_fTimeTopBarIn = 0.335F, m_fTimeTopBarOut = 0.335F;
  static constexpr float m_fTimeBtmBarIn = 0.3F, m_fTimeBtmBarOut = 0.335F;
  static inline float m_fTimeTopBtmGap = 0.5F;
  static constexpr float m_fTimeBgFade = 0.3F;
  static constexpr float m_fTimePartsIn_Aqua = 0.335F, m_fTimePartsOut_Aqua = 0.335F;
};

}  // namespace game
