// Distances, angles and comparisons for the cameras of the test tools.
#pragma once

#include <cmath>
#include <string_view>

#include "engine/math.h"

namespace game {
using namespace engine;

struct Algorithm {
  static constexpr float EPSILON = 0.00001F;

  static bool IsEqual(float a, float b) { return std::abs(a - b) < EPSILON; }
  static bool IsEqual(Vec3 a, Vec3 b) { return IsEqual(a.x, b.x) && IsEqual(a.y, b.y) && IsEqual(a.z, b.z); }
  static float Distance(Vec3 a, Vec3 b) { return Math::Distance(a, b); }
  static float Clamp(float distances, float mindis, float maxdis) { return Math::Clamp(distances, mindis, maxdis); }
  // An angle further out than a full turn comes back by one.
  static float ClampAngle(float angle, float min, float max) {
    if (angle < -360) angle += 360;
    if (angle > 360) angle -= 360;
    return Math::Clamp(angle, min, max);
  }
  static bool EqualString(std::string_view a, std::string_view b) { return a == b; }
};

}  // namespace game
