// The one blocker of all touches, and what the player sees while the network is slow.
//
// Who must not be interrupted holds an InputLock, which gives itself back; timed locks end by themselves.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

class ViewTiny_CommonPrompt;

class View_Masks : public Component {
 public:
  static Ref<View_Masks> Instance;

  static bool IsLock();
  // Counted: as many releases as locks. Extra releases change nothing.
  static void Lock(bool lockIt);
  static void LockB(bool lockIt);  // the same count
  // Releases one counted lock, and ends a timed one when that was the last.
  static void ForceUnLock();
  // Releases everything that is counted: each arrival on the hub starts with free input.
  static void Free();
  static void LockSecond(float seconds);  // real time; ignored while a counted lock holds
  static void LockCircle(bool lockIt);
  static void LockCircleTime(float seconds);
  // Prompts that must stand above the blocker take this and one more.
  static int GetPanelDepth();

  // The wait for a reply: first only the catcher, then the overlay too.
  static void IsAddCollider(bool block);
  static bool IsShowWait();
  static void IsShowWait(bool wanted);
  static void WaitExit();                   // the reply has come
  static void WaitOut();                    // takes the overlay away
  static inline bool IsFishingErr = false;  // a prompt about a failed fishing request is up
  static bool MayWaitOn();                  // it asks whether to go on waiting, and the request is kept for that
  static void CloseFishingErr();            // the request has its answer after all

  // The hint about the network that slides in and out.
  static void NetReminder(bool shown);
  static bool IsReminding();

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  struct Counted {
    int count = 0;
    bool byTime = false;
    float time = 0;
    bool holds() const { return count > 0; }
  };
  void ShowBlockers();
  void RunTimer(Counted& lock);
  void WatchRequest();
  void OnRequestLost();
  void WaitAgain();
  void GiveUp();
  void ShowNetState();

  Counted m_lock, m_circle;
  Ref<ViewTiny_CommonPrompt> m_fishingErr;
  bool m_mayWaitOn = false;
  bool m_second = false;  // the last counted lock wants the second blocker
  bool _isShowWait = false, _bNetReminder = false;
  Ref<Node> m_goLockA, m_goLockB, m_goLockCircle;
  Ref<Node> m_tmNetWait, m_tmNetCollider, m_tmNetHint;
  Ref<Label> m_lblNet, m_lblNetHint;
  Ref<Sprite> m_tmWifiOk, m_tmWifiErr;
  FIELDS(View_Masks, m_goLockA, m_goLockB, m_goLockCircle, m_tmNetWait, m_tmNetCollider, m_tmNetHint, m_lblNet,
         m_lblNetHint, m_tmWifiOk, m_tmWifiErr)
};

// Blocks touches as long as it lives; a copy holds a lock of its own.
class InputLock {
 public:
  InputLock() { View_Masks::Lock(true); }
  InputLock(const InputLock&) : InputLock() {}
  InputLock& operator=(const InputLock&) { return *this; }
  ~InputLock() { View_Masks::Lock(false); }
};

// The same with a circle that turns, for who waits.
class WaitCircle {
 public:
  WaitCircle() { View_Masks::LockCircle(true); }
  WaitCircle(const WaitCircle&) = delete;
  WaitCircle& operator=(const WaitCircle&) = delete;
  ~WaitCircle() { View_Masks::LockCircle(false); }
};

// The buttons of result screens do nothing while one of these lives. A screen keeps it from the click to the end of
// what the click has begun, also when the request fails:
//
//   std::optional<BtnEventShield> m_shield;
//   if (BtnEventShield::IsOn()) return;
//   m_shield.emplace();
class BtnEventShield {
 public:
  BtnEventShield() { ++s_count; }
  BtnEventShield(const BtnEventShield&) : BtnEventShield() {}
  BtnEventShield& operator=(const BtnEventShield&) { return *this; }
  ~BtnEventShield() { --s_count; }
  static bool IsOn() { return s_count > 0; }

 private:
  static inline int s_count = 0;
};

}  // namespace game
