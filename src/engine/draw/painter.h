// Keeps the picture of the present frame and paints only what has changed in it.
#pragma once

#include "engine/draw/list.h"

namespace engine::draw {

class Painter {
 public:
  // True when the picture differs from the last one. See List for `exact`.
  bool Paint(bool exact = false);
  const Canvas& canvas() const { return m_canvas; }

 private:
  std::vector<Box> FindChanges(const List& next) const;
  void PaintBox(const std::vector<Item>& items, const Box& box, bool hasWorld);
  void PaintModel(Component& model, const Box& seen, int alpha);

  Canvas m_canvas;
  List m_shown;
  bool m_hadWorld = false;
};

}  // namespace engine::draw
