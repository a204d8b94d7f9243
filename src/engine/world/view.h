// Inside the engine only: what a camera sees, and where on its picture.
#pragma once

#include "engine/environment.h"
#include "engine/world/water.h"

namespace engine {

struct View {
  Surface surface;
  Eye eye;
  bool flat = false;
  float nearest = 0.1F, farthest = 1000;
  const Environment* fog = nullptr;
  float water = -1e9F;  // the height of the water's surface

  // What is see-through and just below the water swims on it.
  Vec3 OnWater(Vec3 place) const {
    constexpr float below = 0.5F, above = 0.02F;
    if (place.y < water + above && place.y > water - below) place.y = water + above;
    return place;
  }

  Vec3 See(Vec3 place) const {
    const Vec3 way = place - eye.place;
    return {Math::Dot(eye.right, way), Math::Dot(eye.up, way), Math::Dot(eye.forward, way)};
  }
  // From the eye's space to the picture.
  Corner Project(Vec3 seen, Vec3 color) const {
    const float near = flat ? 1 : 1 / seen.z;
    const float depth = flat ? std::max(1 - seen.z / farthest, 1e-6F) : near;
    return {eye.centerX + eye.scale * seen.x * near,
            eye.centerY - eye.scale * seen.y * near,
            depth,
            color.r,
            color.g,
            color.b};
  }
};

View ViewOf(const Camera& camera, int width, int height, std::uint32_t* colors);
// Depths for a picture of so many pixels; all pictures share them.
std::vector<float>& Depths(std::size_t pixels);
// The background, as the camera wants it.
void ClearPicture(const View& view, const Camera& camera);
void ClearDepths(const Surface& surface);

}  // namespace engine
