// Follows another object along one axis, but no further than a limit, where it stays pinned.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class UIFollow : public Component {
 public:
  bool x = false;  // along x; else along y
  Ref<Node> targetTF;
  Vec2 range{0};                 // y is the limit
  Ref<ScrollView> m_ScrollView;  // along y: what it shows moves up by this much while the object is pinned
  float m_ScrollOff = 0;

 protected:
  void Tick() override;

 private:
  void Pin(bool pinned);
  bool isChange = false;
  FIELDS(UIFollow, x, targetTF, range, m_ScrollView, m_ScrollOff)
};

}  // namespace game
