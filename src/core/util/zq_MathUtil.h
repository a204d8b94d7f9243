// Comparisons, approaches and hits of lines for the fishing scene.
#pragma once

#include <optional>

#include "engine/math.h"

namespace game {
using namespace engine;

// The points p with normal · p + distance = 0.
struct zq_Plane {
  Vec3 normal;
  float distance = 0;
};

struct zq_MathUtil {
  static constexpr float m_fInv360 = 0.002777778F;  // from degrees to whole turns

  static float Clamp(float fValue, float fMin, float fMax) { return Math::Clamp(fValue, fMin, fMax); }

  // Where a line meets the plane, also behind its origin; nothing when it runs beside it.
  static std::optional<Vec3> IntersectLinePlane(Vec3 origin, Vec3 direction, const zq_Plane& plane);
  static std::optional<Vec3> IntersectLineWaterPlane(Vec3 origin, Vec3 direction);  // y = 0
  // Whether a ray of unit direction hits the sphere; always from inside.
  static bool IsCollideLineSphere(Vec3 origin, Vec3 direction, Vec3 center, float radius);

  // The bounds count as equal.
  static bool IsFloatValueEqual(float a, float b, float epsilon = 0.0001F);
  static bool IsVector3ValueEqual(Vec3 a, Vec3 b, float epsilon = 0.0001F);

  // One step of an approach that slows down: the share speedBase * speedRatio of the way, at most all of it.
  static Vec3 VectorNearTo(Vec3 current, Vec3 target, float speedBase, float speedRatio);
  static float FloatNearTo(float current, float target, float speedBase, float speedRatio);
  // A turn by so many degrees at most.
  static Quat TurnTowards(const Quat& current, const Quat& target, float most);

  // The value moved up or down by 1 to 8 times the range.
  static float RandomRange(float value, float range);
  static float ChangeFloatValue(float value) { return RandomRange(value, 0.0001F); }
};

struct zq_MathHelper {
  static constexpr float Pi = 3.141593F, HalfPi = 1.570796F;
  // Also beyond both ends.
  static float Lerp(float from, double to, double step) { return from + static_cast<float>((to - from) * step); }
};

}  // namespace game
