// The clock of day, dusk and night in a fishing scene, and who follows it.
#pragma once

#include <vector>

#include "core/Singletons.h"
#include "engine/values.h"

namespace game {

ENUM(DayState, baitian, bangwan, wanshang, max, dayNull)  // day, dusk, night

class IObserver : public Component {
 public:
  virtual void Behavior(DayState targetDayState) = 0;
};

class SceneEnvCtrl : public Only<SceneEnvCtrl> {
 public:
  void AddObserver(Ref<IObserver> observer);
  void RedObserver(const Ref<IObserver>& observer);
  void Notify(DayState targetDayState);
  void CalcuTime();
  DayState m_eCurrDayState = DayState::dayNull;
  bool m_bAutoSwitch = true;

 protected:
  void OnStarted() override;

 private:
  std::vector<Ref<IObserver>> observers;
  DateTime now;  // the virtual clock
};

}  // namespace game
