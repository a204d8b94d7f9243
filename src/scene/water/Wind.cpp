/*
 * Lets a random value drift from one weather to the next and turns it, frame by frame, into the
 * strength of the sea, which scales the waves found at the start.
 */
#include "scene/water/Wind.h"

#include <cmath>

#include "engine/environment.h"
#include "engine/time.h"
#include "engine/waves.h"

namespace game {

REGISTER(Ocean, Component)
REGISTER(Wind, Component)

void Ocean::OnStarted() {
  m_usual = Environment::Get().waves;
  strength(m_strength);
}

void Ocean::strength(float strength) {
  m_strength = strength;
  // Strength 2 gives the factor 1, 0 gives 0.6 and 4 gives 1.4; before the start the strength is
  // just remembered.
  if (m_usual >= 0) Environment::Get().waves = m_usual * (0.6F + 0.2F * strength);
}

float Ocean::HeightAt(float x, float z) { return Waves::HeightAt({x, 0, z}); }

void Wind::OnStarted() { start(Blow()); }

Routine Wind::Blow() {
  const Ref<Ocean> ocean = Get<Ocean>();
  while (true) {
    co_await EndOfFrame();
    humidity = forceStorm ? 1 : GetHumidity();
    if (ocean) ocean->strength(Math::Lerp(0, waveScale, humidity));
  }
}

float Wind::GetHumidity() {
  constexpr float period = 280;  // seconds from one weather to the next
  const auto now = static_cast<float>(Time::game());
  const float turns = now / period;
  // In a new period the old goal becomes the start, so the value doesn't jump.
  if (std::floor(turns) != std::floor(prevTime / period)) {
    prevValue = nextValue;
    nextValue = Random::Value();
  }
  prevTime = now;
  const float part = turns - std::floor(turns);
  return Math::Lerp(prevValue, nextValue, part * part * (3 - 2 * part));
}

}  // namespace game
