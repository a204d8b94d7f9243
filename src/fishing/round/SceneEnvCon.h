// Where the fishing scene has its fish and its camera. The camera's start and the shark's shake write here.
#pragma once

#include "engine/math.h"

namespace game {
using namespace engine;

struct SceneEnvCon {
  static inline Vec3 vFishDefaultPos{0, -300, 10};
  static inline float fActFishPosition_Z_Min = 11, fActFishPosition_Z_Max = 30;
  static inline Vec3 vMainCamFightPos{0, 4, 0}, vMainCamFightRot{30, 0, 0};
  static inline float CastFieldOfView = 20, MinFieldOfView = 37, MidFieldOfView = 40, MaxFieldOfView = 60;
};

}  // namespace game
