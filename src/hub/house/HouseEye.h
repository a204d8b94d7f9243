// The house's camera. The menu moves the harbour before it; the camera goes the opposite way instead, because models
// that move have to be lit anew in each frame.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class HouseEye : public Component {
 protected:
  void OnCreated() override;
  void LateTick() override;

 private:
  static constexpr float kUnit = 0.01F;  // of the harbour's pose
  Ref<Node> harbour;                     // its pose; what it looks like stands in `view`
  Ref<Node> view;
  float m_slope = 0;  // of its upper edge, on a screen of the usual shape
  Vec3 m_place{0};
  Quat m_turn{1, 0, 0, 0};
  FIELDS(HouseEye, harbour, view)
};

// Holds a part of the interface over a place in the harbour.
class HouseSign : public Component {
 public:
  Ref<Node> over;

 protected:
  void LateTick() override;
  FIELDS(HouseSign, over)
};

}  // namespace game
