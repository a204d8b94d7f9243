#include "scene/day/DayAir.h"

#include "engine/environment.h"
#include "engine/numbers.h"
#include "engine/time.h"

namespace game {

REGISTER(DayAir, Component)

void DayAir::Behavior(DayState targetDayState) {
  const bool isFirst = m_state == DayState::dayNull;
  m_state = targetDayState;
  if (isFirst) Approach(1);
}

void DayAir::Tick() {
  if (m_state != DayState::dayNull) Approach(Time::delta());
}

void DayAir::Approach(float share) const {
  Environment& air = Environment::Get();
  const auto approach = [&](Color& color, const std::vector<Color>& colors) {
    color = Mix(color, OfState(colors, m_state, color), share);
  };
  approach(air.ambient, ambient);
  approach(air.skyTop, skyTop);
  approach(air.skyBottom, horizon);
  approach(air.fogColor, fog.empty() ? horizon : fog);
}

}  // namespace game
