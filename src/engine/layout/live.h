// Inside the engine only: a row or column that is arranged again whenever something in it is shown, hidden or resized.
#pragma once

#include <vector>

#include "engine/layout/place.h"
#include "engine/object.h"

namespace engine {

class LiveLayout : public Component {
 public:
  // Takes over how the file arranged it. Labels without a size are from now on as large as their text.
  void Follow(LayoutBox& box);
  void Arrange();

 protected:
  void LateTick() override { Arrange(); }

 private:
  LayoutBox Now() const;

  bool isColumn = false, isSized = false, isSpread = false;
  float gap = 0;
  Vec2 padding{0}, align{0};
  std::vector<Ref<Node>> placed;   // stand where they are
  std::vector<Ref<Node>> m_items;  // what it has arranged
  std::vector<Vec2> m_seen;        // and its sizes
  FIELDS(LiveLayout, isColumn, isSized, isSpread, gap, padding, align, placed)
};

}  // namespace engine
