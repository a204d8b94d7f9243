/*
 * Moves the fill by 1/120 a frame, with fillInverted as the memory of whether it is growing or
 * shrinking.
 */
#include "items/cells/ClockDial.h"

#include "engine/widgets.h"

namespace game {

REGISTER(ClockDial, Component)

namespace {

constexpr int kSteps = 120;

}  // namespace

void ClockDial::OnShown() { m_left = kSteps; }

void ClockDial::Tick() {
  // Counting from 120, the value is 0 or more for 121 frames; the next finds -1 and rests.
  if (rests && m_left-- < 0) {
    m_left = kSteps;
    return;
  }
  Step(*Get<Sprite>());
}

void ClockDial::Step(Sprite& dial) {
  constexpr float step = 1.0F / kSteps;
  if (dial.fillInverted && dial.fill() < 1) {
    dial.fill(dial.fill() + step);
    dial.fillInverted = dial.fill() < 1;
  } else if (dial.fill() > 0) {
    dial.fill(dial.fill() - step);
    dial.fillInverted = dial.fill() <= 0;
  }
}

}  // namespace game
