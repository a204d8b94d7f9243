/*
 * At each late tick the widget is set to the middle, angle and length of the way between both
 * nodes, or made clear when it is switched off or an end is missing.
 */
#include "ui/effects/DrawLine.h"

#include <cmath>

#include "engine/widgets.h"

namespace game {

Ref<DrawLine> DrawLine::Instance;
REGISTER(DrawLine, Component)

void DrawLine::OnHidden() { Get<Widget>()->alpha(0); }

void DrawLine::LateTick() {
  const Ref<Widget> line = Get<Widget>();
  const bool isSeen = isShow && m_tfStart && m_tfEnd;
  line->alpha(isSeen ? 1 : 0);
  if (!isSeen) return;
  const Vec2 from(m_tfStart->position()), way = Vec2(m_tfEnd->position()) - from;
  node()->position(Vec3(from + way * 0.5F, 0));
  node()->euler({0, 0, std::atan2(way.y, way.x) / Math::ToRadians});
  // The way is measured in world units, so the node's scale is divided out: 2 at a scale of 0.5
  // needs a width of 4.
  line->width(Math::Length(way) / node()->worldScale().x);
}

}  // namespace game
