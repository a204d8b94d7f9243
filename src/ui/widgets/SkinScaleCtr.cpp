/*
 * Scales and fades a card by its distance from the middle whenever it has moved, and calls m_Act
 * near the middle.
 */
#include "ui/widgets/SkinScaleCtr.h"

#include <cmath>

#include "engine/widgets.h"

namespace game {

REGISTER(SkinScaleCtr, Component)

void SkinScaleCtr::Tick() {
  const Vec3 place = node()->position();
  if (place == StartPos) {
    if (std::exchange(isRoll, false)) CheckMiddle();
    return;
  }
  isRoll = true;
  StartPos = place;
  // With Pro equal to WH, 0.25 units away gives 0.75.
  const float nearness = 1 - std::abs((place.x - TargetPos.x) * Pro / WH);
  node()->localScale(nearness);
  CheckMiddle();
  MBg->alpha(nearness);
}

void SkinScaleCtr::CheckMiddle() {
  if (node()->localScale().x >= 0.99F) m_Act();
}

}  // namespace game
