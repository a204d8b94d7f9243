/*
 * Blends values, picks evenly spread random points and writes time spans as text; each function
 * stands alone.
 */
#include "engine/numbers.h"

#include <cinttypes>
#include <cmath>
#include <cstdio>

namespace engine {

float SmoothStep(float from, float to, float t) {
  t = Math::Clamp01(t);
  // The weight stays within 0..1 because t does, so no second clamp is needed; 0.25 gives 0.15625.
  return Math::LerpUnclamped(from, to, t * t * (3 - 2 * t));
}

Color Mix(const Color& from, const Color& to, float t) {
  return {Math::Lerp(from.r, to.r, t), Math::Lerp(from.g, to.g, t), Math::Lerp(from.b, to.b, t),
          Math::Lerp(from.a, to.a, t)};
}

Vec2 PointInDisc(float radius) {
  // Area grows with the square of the radius; without the root, points would crowd at the centre.
  // The sphere takes the cube root for its volume.
  const float away = radius * std::sqrt(Random::Value()), angle = Random::Range(0.0F, 2 * Math::Pi);
  return {away * std::cos(angle), away * std::sin(angle)};
}

Vec3 PointInSphere(float radius) {
  const float away = radius * std::cbrt(Random::Value()), angle = Random::Range(0.0F, 2 * Math::Pi);
  // Even heights give even directions on a sphere; `across` is the radius of the circle at that
  // height.
  const float up = Random::Range(-1.0F, 1.0F), across = std::sqrt(1 - up * up);
  return Vec3(across * std::cos(angle), up, across * std::sin(angle)) * away;
}

std::string TextOf(TimeSpan span) {
  // The sign is dropped here and put back below: minus 90061.5 seconds gives
  // "-1.01:01:01.5000000".
  const std::int64_t ticks = std::abs(span.ticks()), second = 10'000'000, days = ticks / second / 86400;
  const std::int64_t rest = ticks % second, seconds = ticks / second % 86400;
  char text[64];
  std::snprintf(text, sizeof text, "%02d:%02d:%02d", static_cast<int>(seconds / 3600),
                static_cast<int>(seconds / 60 % 60), static_cast<int>(seconds % 60));
  std::string whole = (span.ticks() < 0 ? "-" : "") + (days > 0 ? std::to_string(days) + "." : "") + text;
  if (rest == 0) return whole;
  std::snprintf(text, sizeof text, ".%07d", static_cast<int>(rest));
  return whole + text;
}

}  // namespace engine
