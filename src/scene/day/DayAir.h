// Sky, fog, light, clouds and water of a place by day, at dusk and at night.
#pragma once

#include <utility>
#include <vector>

#include "engine/environment.h"
#include "engine/model.h"
#include "scene/day/SceneEnvCtrl.h"

namespace game {

// What a state makes of the place's own colours: the sky is mixed in by `share`, the others multiply.
struct Hour {
  float share = 0;
  Color skyTop, horizon, ambient, sun, water, clouds;
  FIELDS(Hour, share, skyTop, horizon, ambient, sun, water, clouds)
};

class DayAir : public IObserver {
 public:
  void Behavior(DayState targetDayState) override;
  std::vector<Hour> hours;  // by DayState

 private:
  void Remember();
  void Step();
  void Show(const Hour& hour) const;

  bool m_isKnown = false;
  Environment m_place;
  std::vector<std::pair<Ref<Light>, Color>> m_lights;
  std::vector<std::pair<Ref<Renderer>, Color>> m_water, m_clouds;
  Hour m_from, m_to, m_now;
  int m_step = 0;
  FIELDS(DayAir, hours)
};

}  // namespace game
