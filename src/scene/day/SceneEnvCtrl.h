// The clock of day, dusk and night in a fishing scene, and who follows it.
#pragma once

#include <algorithm>
#include <vector>

#include "core/Singletons.h"
#include "engine/values.h"

namespace game {

ENUM(DayState, baitian, bangwan, wanshang, max, dayNull)  // day, dusk, night

class IObserver : public Component {
 public:
  virtual void Behavior(DayState targetDayState) = 0;
};

// Where a list has what belongs to a state.
inline std::size_t IndexOf(DayState state) {
  return state == DayState::bangwan || state == DayState::wanshang ? static_cast<std::size_t>(state) : 0;
}
// What a list has for a state. The last entry serves for those that are missing.
template <class T>
T OfState(const std::vector<T>& values, DayState state, T otherwise = {}) {
  return values.empty() ? otherwise : values[std::min(IndexOf(state), values.size() - 1)];
}

class SceneEnvCtrl : public Only<SceneEnvCtrl> {
 public:
  void AddObserver(Ref<IObserver> observer);
  void RedObserver(const Ref<IObserver>& observer);
  void Notify(DayState targetDayState);
  void CalcuTime();
  static bool IsSceneOn();  // otherwise most observers stand still; outside of fishing scenes it always is
  DayState m_eCurrDayState = DayState::dayNull;
  bool m_bAutoSwitch = true;  // by its own clock; else somebody notifies it

 protected:
  void OnStarted() override;

 private:
  std::vector<Ref<IObserver>> observers;
  DateTime now;  // the virtual clock
  FIELDS(SceneEnvCtrl, m_bAutoSwitch)
};

}  // namespace game
