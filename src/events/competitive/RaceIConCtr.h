// The way to the races, in the house and on the fishing screen. It counts down to the next one, and blinks while one
// runs. Of several it follows the first, until another one is about to start.
#pragma once

#include "core/Callbacks.h"
#include "hub/icons/IBaseIcon.h"

namespace game {

ENUM(RaceSituation, Nill, WillStart, AlreadyStart, Close)

class RaceIConCtr : public IBaseIcon {
 public:
  // `span`: until the next race starts.
  void Init(RaceSituation raceState, TimeSpan span);
  void Reset();
  void TutShow();                   // while the race's lesson runs
  static inline ActionDefault act;  // it has shown itself for a race

 protected:
  void OnStarted() override;
  void Tick() override;

 private:
  void RefreshRollingBulletin();
  void PlayPlayAni1();

  RaceSituation _raceState = RaceSituation::Nill;
  int m_race = -1;       // whose time it shows; 0: it is over
  float t = 1.5F;        // seconds from one blink to the next
  bool IsInMain = true;  // stays when no race is near
  Ref<Label> m_lblTime;
  Ref<Node> m_TimeSprObj, m_EffectObj;  // the dial with the time, and the glow
  FIELDS(RaceIConCtr, t, IsInMain, m_lblTime, m_TimeSprObj, m_EffectObj)
};

}  // namespace game
