/*
 * Computes hits of lines, comparisons with a tolerance, steps of approach and random shifts, all
 * from the arguments alone. The water test is the plane test with an upward normal and distance 0.
 */
#include "core/util/zq_MathUtil.h"

#include <algorithm>

namespace game {

std::optional<Vec3> zq_MathUtil::IntersectLinePlane(Vec3 origin, Vec3 direction, const zq_Plane& plane) {
  const float slope = Math::Dot(plane.normal, direction);
  // Also the answer for a line that lies within the plane.
  if (slope == 0) return {};
  // From height 10 with direction y = -2 to the water: -(10 + 0) / -2 = 5, so the hit is five
  // directions away.
  return origin + direction * (-(Math::Dot(plane.normal, origin) + plane.distance) / slope);
}

std::optional<Vec3> zq_MathUtil::IntersectLineWaterPlane(Vec3 origin, Vec3 direction) {
  return IntersectLinePlane(origin, direction, {.normal = {0, 1, 0}});
}

bool zq_MathUtil::IsCollideLineSphere(Vec3 origin, Vec3 direction, Vec3 center, float radius) {
  const Vec3 way = center - origin;
  const float outside = Math::Dot(way, way) - radius * radius;
  if (outside <= 0) return true;
  const float ahead = Math::Dot(way, direction);
  // Compares squares and so needs no root. Center 4 ahead and 3 aside, radius 3: outside is 25 - 9
  // = 16, ahead is 4, and 16 <= 16 counts as a touch.
  return ahead >= 0 && outside <= ahead * ahead;
}

bool zq_MathUtil::IsFloatValueEqual(float a, float b, float epsilon) { return a >= b - epsilon && a <= b + epsilon; }

bool zq_MathUtil::IsVector3ValueEqual(Vec3 a, Vec3 b, float epsilon) {
  return IsFloatValueEqual(a.x, b.x, epsilon) && IsFloatValueEqual(a.y, b.y, epsilon) &&
         IsFloatValueEqual(a.z, b.z, epsilon);
}

Vec3 zq_MathUtil::VectorNearTo(Vec3 current, Vec3 target, float speedBase, float speedRatio) {
  return Math::LerpUnclamped(current, target, std::min(speedBase * speedRatio, 1.0F));
}

float zq_MathUtil::FloatNearTo(float current, float target, float speedBase, float speedRatio) {
  return Math::LerpUnclamped(current, target, std::min(speedBase * speedRatio, 1.0F));
}

Quat zq_MathUtil::TurnTowards(const Quat& current, const Quat& target, float most) {
  const float angle = Math::Angle(current, target);
  // With most at 0 or above, the division is never by zero, because equal rotations take the other
  // branch.
  return angle > most ? Math::Slerp(current, target, most / angle) : target;
}

float zq_MathUtil::RandomRange(float value, float range) {
  const float change = static_cast<float>(Random::Range(1, 9)) * range;
  return Random::Range(0, 2) == 0 ? value - change : value + change;
}

}  // namespace game
