// The colours of a place's air: an entry for each state of the day. Without entries it keeps its own. After a night the
// day begins with some of the colours of dusk.
#pragma once

#include <vector>

#include "engine/values.h"
#include "scene/day/SceneEnvCtrl.h"

namespace game {

class DayAir : public IObserver {
 public:
  std::vector<Color> ambient, skyTop, horizon, fog;
  void Behavior(DayState targetDayState) override;

 protected:
  void Tick() override;

 private:
  void Approach(float share) const;
  DayState m_state = DayState::dayNull;
  float m_dawn = 0;  // how much of it is left
  FIELDS(DayAir, ambient, skyTop, horizon, fog)
};

}  // namespace game
