/*
 * Swaps the gauge light's sprite to its shining look for 0.3 seconds, then back to gray.
 */
#include "fishing/fight/lights/Sub_PowerAdd.h"

#include "engine/widgets.h"

namespace game {

REGISTER(Sub_PowerAdd, Component)

void Sub_PowerAdd::PlayOnce() { start(Shine()); }

Routine Sub_PowerAdd::Shine() {
  m_angerLightTex->sprite = "LightShining";
  co_await Seconds(0.3F);
  m_angerLightTex->sprite = "LightGray";
}

}  // namespace game
