// Something that crosses the view now and then, each time on a path of its own.
#pragma once

#include <vector>

#include "engine/animator.h"

namespace game {
using namespace engine;

class FourSenceAnim : public Component {
 public:
  Ref<Node> beginTF, controlTF01, controlTF02, endTF;
  int nodeCount = 4;  // points of the path, one a frame; it is seen from the second one on
  std::vector<Vec3> coordinates;
  Ref<Node> goYing;
  Ref<StateAnimator> goYing2Anim;  // plays once and is gone

  void GenerateCurvePoint();
  static Vec3 CreatePoint(Vec3 begin, Vec3 control01, Vec3 control02, Vec3 end, float t);

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  int index = 0;
  float time = 0;
  FIELDS(FourSenceAnim, beginTF, controlTF01, controlTF02, endTF, nodeCount, goYing, goYing2Anim)
};

}  // namespace game
