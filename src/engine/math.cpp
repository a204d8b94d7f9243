/*
 * Works out rotations, vector steps, rounding and random draws. Sound brings quaternions to length
 * 1 before they are compared, blended or read as angles, and WithoutHair tidies the angles that
 * ToEuler gives back. Random takes its draws from one shared Chance, which hands out laid out
 * draws before its generator's, so Seed and Draws affect whoever draws next.
 */
#include "engine/math.h"

#include <cmath>
#include <cstdint>
#include <deque>
#include <glm/gtc/quaternion.hpp>
#include <random>

namespace engine {

namespace {

// Brings an angle into 0..360, so -30 becomes 330. Values within 0.0005 of either end become 0, so
// that rounding can't make 359.9999 out of nothing.
float WithoutHair(float degrees) {
  degrees = std::fmod(degrees, 360.0F);
  if (degrees < 0) degrees += 360;
  return degrees > 359.9995F || degrees < 0.0005F ? 0 : degrees;
}

struct Chance {
  std::mt19937_64 source{std::random_device{}()};
  std::deque<double> draws;

  static Chance& Get() {
    static Chance chance;
    return chance;
  }
  // From 0 to 1, 1 only from laid out draws.
  double Next() {
    // The top 53 bits are as many as a double holds exactly, so the result stays below 1.
    if (draws.empty()) return static_cast<double>(source() >> 11) * 0x1.0p-53;
    const double next = draws.front();
    draws.pop_front();
    return next;
  }
};

}  // namespace

Quat Math::Sound(const Quat& q) {
  const float length = std::sqrt(q.w * q.w + q.x * q.x + q.y * q.y + q.z * q.z);
  // Written as a negation so that a length that is not a number gives the identity too.
  if (!(length > 0)) return {1, 0, 0, 0};
  return {q.w / length, q.x / length, q.y / length, q.z / length};
}

Quat Math::AngleAxis(float degrees, Vec3 axis) {
  axis = Normal(axis);
  const float half = degrees * ToRadians / 2, s = std::sin(half);
  return {std::cos(half), axis.x * s, axis.y * s, axis.z * s};
}

Quat Math::FromEuler(Vec3 degrees) {
  // The rightmost factor turns first. ToEuler takes the angles apart in this same order, so the
  // two have to change together.
  return AngleAxis(degrees.y, {0, 1, 0}) * AngleAxis(degrees.x, {1, 0, 0}) * AngleAxis(degrees.z, {0, 0, 1});
}

Vec3 Math::ToEuler(const Quat& rotation) {
  const Quat q = Sound(rotation);
  const float sine = 2 * (q.w * q.x - q.y * q.z);
  Vec3 angles;
  // Applies within about 0.26 degrees of the vertical. y then takes the whole turn and z is 0; it
  // also keeps a sine that rounding pushed past 1 away from asin.
  if (std::abs(sine) > 0.99999F) {  // looking straight up or down: only the sum of the other two counts
    angles = {std::copysign(90.0F, sine), 2 * std::atan2(q.y, q.w) * ToDegrees, 0};
  } else {
    angles = {std::asin(sine) * ToDegrees,
              std::atan2(2 * (q.w * q.y + q.x * q.z), 1 - 2 * (q.x * q.x + q.y * q.y)) * ToDegrees,
              std::atan2(2 * (q.w * q.z + q.x * q.y), 1 - 2 * (q.x * q.x + q.z * q.z)) * ToDegrees};
  }
  return {WithoutHair(angles.x), WithoutHair(angles.y), WithoutHair(angles.z)};
}

Quat Math::LookRotation(Vec3 forward, Vec3 up) {
  forward = Normal(forward);
  if (forward == Vec3(0)) return {1, 0, 0, 0};
  Vec3 right = Normal(Cross(up, forward));
  // When up is parallel to forward their cross product is zero, so another axis stands in: y, or z
  // if forward itself is close to y.
  if (right == Vec3(0)) right = Normal(Cross(std::abs(forward.y) < 0.9F ? Vec3(0, 1, 0) : Vec3(0, 0, 1), forward));
  const Vec3 top = Cross(forward, right);
  // From the three axes to a quaternion, by the largest part for a sound division.
  const float trace = right.x + top.y + forward.z;
  // The root needs a part well above zero. Facing (0, 0, -1) the trace is -1 and top.y is largest,
  // so s is 4 and the result is (0, 0, 1, 0), a half turn around y.
  if (trace > 0) {
    const float s = std::sqrt(trace + 1) * 2;
    return Sound({s / 4, (top.z - forward.y) / s, (forward.x - right.z) / s, (right.y - top.x) / s});
  }
  if (right.x > top.y && right.x > forward.z) {
    const float s = std::sqrt(1 + right.x - top.y - forward.z) * 2;
    return Sound({(top.z - forward.y) / s, s / 4, (top.x + right.y) / s, (forward.x + right.z) / s});
  }
  if (top.y > forward.z) {
    const float s = std::sqrt(1 + top.y - right.x - forward.z) * 2;
    return Sound({(forward.x - right.z) / s, (top.x + right.y) / s, s / 4, (forward.y + top.z) / s});
  }
  const float s = std::sqrt(1 + forward.z - right.x - top.y) * 2;
  return Sound({(right.y - top.x) / s, (forward.x + right.z) / s, (forward.y + top.z) / s, s / 4});
}

float Math::Angle(const Quat& a, const Quat& b) {
  const Quat p = Sound(a), q = Sound(b);
  // q and -q are the same rotation, hence the absolute value. Angles below about 0.16 degrees
  // count as 0, which also keeps acos from a value above 1.
  const float dot = std::abs(p.w * q.w + p.x * q.x + p.y * q.y + p.z * q.z);
  return dot > 0.999999F ? 0 : 2 * std::acos(dot) * ToDegrees;
}

// The clamp keeps rounding from pushing acos out of its range. A zero vector gives a dot product
// of 0 and so 90 degrees.
float Math::Angle(Vec3 a, Vec3 b) { return std::acos(Clamp(Dot(Normal(a), Normal(b)), -1.0F, 1.0F)) * ToDegrees; }

float Math::Length(Vec3 v) { return std::sqrt(Dot(v, v)); }
float Math::Length(Vec2 v) { return std::sqrt(v.x * v.x + v.y * v.y); }

Vec3 Math::Normal(Vec3 v) {
  const float length = Length(v);
  return length > 1e-12F ? v / length : Vec3(0);
}

Vec3 Math::MoveTowards(Vec3 from, Vec3 to, float most) {
  const float distance = Distance(from, to);
  // Lands exactly on the target instead of passing it; the test for 0 prevents a division by zero
  // when `most` is negative.
  return distance <= most || distance == 0 ? to : from + (to - from) / distance * most;
}

float Math::MoveTowards(float from, float to, float most) {
  return std::abs(to - from) <= most ? to : from + std::copysign(most, to - from);
}

Quat Math::SlerpUnclamped(const Quat& from, const Quat& to, float t) {
  return Sound(glm::slerp(Sound(from), Sound(to), t));
}

float Math::DeltaAngle(float from, float to) {
  // From 350 to 10 the difference is -340, which becomes 20.
  float delta = std::fmod(to - from, 360.0F);
  if (delta > 180) delta -= 360;
  if (delta < -180) delta += 360;
  return delta;
}

int Math::Round(double value) {
  // Tested first, because not-a-number would fail both range checks below and reach the cast,
  // which is undefined for it.
  if (std::isnan(value)) return 0;
  const double rounded = std::nearbyint(value);
  return rounded <= INT32_MIN ? INT32_MIN : rounded >= INT32_MAX ? INT32_MAX : static_cast<int>(rounded);
}

int Random::Range(int low, int high) {
  if (high <= low) return low;
  // In 64 bits, since high - low can exceed an int.
  const auto width = static_cast<std::int64_t>(high) - low;
  const auto step = static_cast<std::int64_t>(Chance::Get().Next() * static_cast<double>(width));
  // Only a laid out draw of 1 reaches width: for 0 to 10 it gives step 10, which is held at 9.
  return static_cast<int>(low + (step < width ? step : width - 1));
}

float Random::Range(float low, float high) {
  return static_cast<float>(low + (static_cast<double>(high) - low) * Chance::Get().Next());
}

void Random::Seed(unsigned seed) {
  Chance::Get().source.seed(seed);
  // Leftover laid out draws would otherwise come before the seeded ones.
  Chance::Get().draws.clear();
}

void Random::Draws(std::vector<double> draws) { Chance::Get().draws.assign(draws.begin(), draws.end()); }

}  // namespace engine
