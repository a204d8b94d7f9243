// Lets the parts of a long body follow the way that its node has taken, the head first.
#pragma once

#include <vector>

#include "engine/math.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class Coils : public Component {
 public:
  std::vector<Ref<Node>> parts;
  float spacing = 1;  // between two parts, in their size
  float wave = 0;     // how high the body rises and falls behind the head

 protected:
  void OnShown() override { m_way.clear(); }
  void LateTick() override;

 private:
  float Gap(std::size_t part) const;
  void LayOut();
  std::vector<Vec3> m_way;  // where the head has been, the latest first
  FIELDS(Coils, parts, spacing, wave)
};

}  // namespace game
