/*
 * Fades a light in where a finger lands and out again once Tick sees no touch, while bTouch keeps
 * repeated calls from starting either fade anew.
 */
#include "fishing/reel/ReelActive.h"

#include <utility>

#include "engine/touch.h"

namespace game {

REGISTER(ReelActive, Component)

void ReelActive::Show() {
  if (std::exchange(bTouch, true)) return;
  const Vec2 place = Screen::ToUnits(Touch::position());
  const Ref<Node> light = m_Alpha->node();
  light->position({place, light->position().z});
  m_Alpha->alpha(0);
  FadeTo(1, 0.1F);
}

void ReelActive::Hide() {
  if (std::exchange(bTouch, false)) FadeTo(0, 0.2F);
}

void ReelActive::Tick() {
  if (!Touch::isDown()) Hide();
}

void ReelActive::FadeTo(float alpha, float seconds) {
  // Otherwise two fades would pull at the same alpha.
  tween.Kill();
  tween = Tween::Alpha(m_Alpha, alpha, seconds);
}

}  // namespace game
