/*
 * Copies one coordinate of the target each frame, cut off at range.y.
 */
#include "ui/widgets/UIFollow.h"

#include <algorithm>

#include "engine/widgets.h"

namespace game {

REGISTER(UIFollow, Component)

void UIFollow::Tick() {
  const Vec3 target = targetTF->position(), place = node()->position();
  if (x) return node()->position({std::min(target.x, range.y), place.y, place.z});
  Pin(target.y > range.y);
  node()->position({place.x, std::min(target.y, range.y), place.z});
}

void UIFollow::Pin(bool pinned) {
  // Acts only when the state changes, so the clip offset is moved once and taken back once instead
  // of every frame.
  if (std::exchange(isChange, pinned) == pinned || !m_ScrollView) return;
  const Ref<Panel> panel = m_ScrollView->panel();
  panel->clipOffset(panel->clipOffset() + Vec2(0, pinned ? -m_ScrollOff : m_ScrollOff));
}

}  // namespace game
