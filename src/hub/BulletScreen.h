// The barrage: tips that float over the water.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class BulletScreen : public Component {
 public:
  static inline Ref<BulletScreen> Instance;
  void AddSceneTips();    // of the present place's water
  void ForceToDestroy();  // takes all lines away
};

}  // namespace game
