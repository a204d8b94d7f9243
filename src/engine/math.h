// Vectors, rotations and chance. x points right, y up, z forward; angles are in degrees.
#pragma once

#include <glm/ext/quaternion_float.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>
#include <vector>

namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;

struct Math {
  static constexpr float Pi = 3.14159265358979F;
  static constexpr float ToRadians = Pi / 180;
  static constexpr float ToDegrees = 180 / Pi;

  // Angles turn around z first, then x, then y. They are read back in 0..360, and a hair below 0 reads as 0.
  static Quat FromEuler(Vec3 degrees);
  static Vec3 ToEuler(const Quat& rotation);
  static Quat AngleAxis(float degrees, Vec3 axis);
  // The rotation whose forward points along the direction; a zero direction gives none.
  static Quat LookRotation(Vec3 forward, Vec3 up = {0, 1, 0});
  // In degrees, 0 to 180.
  static float Angle(const Quat& a, const Quat& b);
  static float Angle(Vec3 a, Vec3 b);
  static Quat Back(const Quat& rotation) { return {rotation.w, -rotation.x, -rotation.y, -rotation.z}; }
  // A rotation of four zeros counts as none.
  static Quat Sound(const Quat& rotation);

  static float Length(Vec3 v);
  static float Length(Vec2 v);
  static float Distance(Vec3 a, Vec3 b) { return Length(a - b); }
  static Vec3 Normal(Vec3 v);  // of a zero vector: zero
  static float Dot(Vec3 a, Vec3 b) { return a.x * b.x + a.y * b.y + a.z * b.z; }
  static Vec3 Cross(Vec3 a, Vec3 b) { return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x}; }
  static Vec3 MoveTowards(Vec3 from, Vec3 to, float most);
  static float MoveTowards(float from, float to, float most);

  static float Clamp(float value, float low, float high) { return value < low ? low : value > high ? high : value; }
  static int Clamp(int value, int low, int high) { return value < low ? low : value > high ? high : value; }
  // Not-a-number gives 0.
  static float Clamp01(float value) { return value > 0 ? (value < 1 ? value : 1) : 0; }
  static float Lerp(float a, float b, float t) { return LerpUnclamped(a, b, Clamp01(t)); }
  static Vec3 Lerp(Vec3 a, Vec3 b, float t) { return LerpUnclamped(a, b, Clamp01(t)); }
  static float LerpUnclamped(float a, float b, float t) { return a + (b - a) * t; }
  static Vec3 LerpUnclamped(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }
  static Quat Slerp(const Quat& a, const Quat& b, float t) { return SlerpUnclamped(a, b, Clamp01(t)); }
  static Quat SlerpUnclamped(const Quat& a, const Quat& b, float t);
  // The shortest way from one angle to another, -180 to 180.
  static float DeltaAngle(float from, float to);

  // Halves go to the even neighbour. Values outside the int range stop at its ends.
  static int Round(double value);
};

// The one source of chance. Tests seed it or lay out the next draws.
struct Random {
  static int Range(int low, int high);        // without `high`; `low` when the range is empty
  static float Range(float low, float high);  // with both ends
  static float Value() { return Range(0.0F, 1.0F); }

  static void Seed(unsigned seed);
  // The next draws, each from 0 (lowest) to 1 (highest) of whatever range is asked for; then chance goes on.
  static void Draws(std::vector<double> draws);
};

}  // namespace engine
