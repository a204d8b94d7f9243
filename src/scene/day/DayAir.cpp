/*
 * Eases the colours of the one shared Environment towards those of the current state; only the
 * first state is taken over at once.
 */
#include "scene/day/DayAir.h"

#include <algorithm>
#include "engine/environment.h"

#include "engine/numbers.h"
#include "engine/time.h"

namespace game {

REGISTER(DayAir, Component)

void DayAir::Behavior(DayState targetDayState) {
  const bool isFirst = m_state == DayState::dayNull;
  // Any change out of night starts the dawn, any other change ends it; the same state told again
  // leaves it running.
  if (m_state != targetDayState) m_dawn = m_state == DayState::wanshang ? 1 : 0;
  m_state = targetDayState;
  if (isFirst) Approach(1);
}

void DayAir::Tick() {
  constexpr float lasts = 15;
  m_dawn = std::max(m_dawn - Time::delta() / lasts, 0.0F);
  if (m_state != DayState::dayNull) Approach(Time::delta());
}

void DayAir::Approach(float share) const {
  Environment& air = Environment::Get();
  const auto approach = [&](Color& color, const std::vector<Color>& colors) {
    // With m_dawn at 1 dusk has a share of 0.9, which holds until m_dawn falls below 0.5625, after
    // some 6.6 seconds. An empty list yields the present colour, so nothing moves.
    const Color target =
        Mix(OfState(colors, m_state, color), OfState(colors, DayState::bangwan, color), std::min(m_dawn * 1.6F, 0.9F));
    color = Mix(color, target, share);
  };
  approach(air.ambient, ambient);
  approach(air.skyTop, skyTop);
  approach(air.skyBottom, horizon);
  approach(air.fogColor, fog.empty() ? horizon : fog);
}

}  // namespace game
