// Inside the engine only: how much room the widgets of an object take.
#pragma once

#include "engine/object.h"

namespace engine {

struct Bounds {
  Vec2 low{0}, high{0};
  bool isEmpty = true;

  Vec2 size() const { return high - low; }
  void Add(Vec2 point);
  // Of all widgets at and below an object that are not hidden below it, in its own space.
  static Bounds Of(const Node& node);
  // The same without the object itself, in its own space.
  static Bounds Below(const Node& node);
};

}  // namespace engine
