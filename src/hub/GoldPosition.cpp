/*
 * Sends a node on a short hop in a random direction, then up to half a screen height above the
 * world's origin, and destroys it there. The waits equal the tweens' lengths, so the legs don't
 * overlap.
 */
#include "hub/GoldPosition.h"

#include <cmath>

#include "engine/log.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {

REGISTER(GoldPosition, Component)

void GoldPosition::OnShown() { start(Fly()); }

Routine GoldPosition::Fly() {
  const float turn = static_cast<float>(Random::Range(0, 360));
  co_await NextFrame();  // until then its maker places it
  // Sine and cosine of one angle make a unit vector, so the hop is 50 long whatever the turn.
  Tween::Move(node(), node()->localPosition() + Vec3(std::sin(turn), std::cos(turn), 0) * 50.0F, 0.2F);
  co_await Seconds(0.2F);
  Tween::MoveWorld(node(), {0, Screen::height() / 2, 0}, 0.4F);
  co_await Seconds(0.4F);
  DestoryThis();
}

void GoldPosition::DestoryThis() {
  NOT_BUILT();  // the value's pulse
  Destroy(node());
}

}  // namespace game
