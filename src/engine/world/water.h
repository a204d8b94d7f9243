// Inside the engine only: water seen by a camera. It ripples, mirrors what stands behind it and lets what lies below
// shine through where it is shallow.
#pragma once

#include "engine/world/raster.h"

namespace engine {

struct WaterLook {
  Color deep;          // what it looks like from above
  Color sky;           // what it mirrors where the picture has nothing to mirror
  Color light;         // on its crests
  float clear = 2.5F;  // how far one sees into it
  float waves = 1;
  float mirrors = 1, distortion = 1;  // how much it mirrors, and how far the ripples bend that
  float shore = 60;                   // distance of what it mirrors
  float level = 0;                    // its height
  Color glow{0, 0, 0, 1};             // of a light in the sky, which glitters on the way to it
  Vec3 glowFrom{0, 0, 1};
  float time = 0;
};

struct Eye {
  Vec3 place, right, up, forward;
  float scale = 1;  // pixels for one unit at distance 1
  float centerX = 0, centerY = 0;
};

void FillWater(const Surface& surface, const Corner& a, const Corner& b, const Corner& c, const Eye& eye,
               const WaterLook& look);

}  // namespace engine
