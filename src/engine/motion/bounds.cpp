/*
 * Measures the widgets of an object and its children as one box, by taking the corners of each
 * widget into the space of the object asked about.
 */
#include "engine/motion/bounds.h"

#include <algorithm>

#include "engine/widgets.h"

namespace engine {

namespace {

void Gather(const Node& node, const Node& space, bool withItself, Bounds& bounds) {
  for (const Component* component : node.components()) {
    const Widget* widget = withItself && !component->absent() ? dynamic_cast<const Widget*>(component) : nullptr;
    if (!widget || !widget->enabled()) continue;
    const Vec2 low = widget->boxMin(), high = widget->boxMax();
    // Under a turned node any corner may lie outermost, so two are not enough.
    for (const Vec2& corner : {low, high, Vec2(low.x, high.y), Vec2(high.x, low.y)}) {
      const Vec3 point(corner.x, corner.y, 0);
      const Vec3 place = &node == &space ? point : space.ToLocal(node.ToWorld(point));
      bounds.Add({place.x, place.y});
    }
  }
  // A hidden child drops out with all below it; whether the starting node itself is active is not
  // asked.
  for (const Node* child : node.childNodes()) {
    if (child->activeSelf()) Gather(*child, space, true, bounds);
  }
}

}  // namespace

void Bounds::Add(Vec2 point) {
  // The first point replaces the zeros, which would otherwise stretch the box to the origin.
  low = isEmpty ? point : Vec2(std::min(low.x, point.x), std::min(low.y, point.y));
  high = isEmpty ? point : Vec2(std::max(high.x, point.x), std::max(high.y, point.y));
  isEmpty = false;
}

Bounds Bounds::Of(const Node& node) {
  Bounds bounds;
  Gather(node, node, true, bounds);
  return bounds;
}

Bounds Bounds::Below(const Node& node) {
  Bounds bounds;
  Gather(node, node, false, bounds);
  return bounds;
}

}  // namespace engine
