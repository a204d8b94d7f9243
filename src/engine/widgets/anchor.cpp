// Anchored widgets follow their surroundings in the layout step, those above before those below.
#include <algorithm>

#include "engine/frame.h"
#include "engine/widgets/scan.h"

namespace engine {

namespace {

struct Box {
  Vec2 low, high;
};

// The box to follow, in the space in which the widget's node stands.
Box Surroundings(const Node& node) {
  const Ref<Node> parent = node.parent();
  const Ref<Widget> around = parent ? parent->Above<Widget>() : nullptr;
  const Vec2 half(Screen::width() / 2, Screen::height() / 2);
  const Vec2 low = around ? around->boxMin() : -half, high = around ? around->boxMax() : half;
  const auto lead = [&](Vec2 corner) {
    const Vec3 world = around ? around->node()->ToWorld(Vec3(corner, 0)) : Vec3(corner, 0);
    return Vec2(parent ? parent->ToLocal(world) : world);
  };
  if (around && around->node() == parent) return {low, high};
  const Vec2 one = lead(low), other = lead(high);  // its parent may lie on its side
  return {glm::min(one, other), glm::max(one, other)};
}

}  // namespace

void Follow(Widget& widget) {
  Node& node = *widget.node();
  const Box box = Surroundings(node);
  const Vec4 offsets = widget.anchorOffsets;
  const Vec2 low = box.low + Vec2(offsets.x, offsets.z), high = box.high - Vec2(offsets.y, offsets.w);
  const Vec2 scale(node.localScale());
  if (scale.x == 0 || scale.y == 0) return;
  const Vec2 room = (high - low) / scale, size = widget.size();
  const bool isStretched = widget.aspect() == Aspect::Free;
  widget.size(isStretched ? room : size * std::max(room.x / size.x, room.y / size.y));
  const Vec2 place = (low + high - (widget.boxMin() + widget.boxMax()) * scale) / 2.0F;
  node.localPosition(Vec3(place, node.localPosition().z));
}

namespace {

void FollowAll(float) {
  for (const Scan::Part& part : Scan::Now().parts) {
    if (part.widget && part.widget->anchored && part.widget->enabled()) Follow(*part.widget);
  }
}

const JoinFrame anchors(Phase::Layout, &FollowAll);

}  // namespace

}  // namespace engine
