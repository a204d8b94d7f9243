// Numbers, colours and places between others.
#pragma once

#include "engine/math.h"
#include "engine/values.h"

namespace engine {

// From one value to the other, slowly at both ends. `t` is clamped to 0..1.
float SmoothStep(float from, float to, float t);
// `t` is clamped to 0..1.
Color Mix(const Color& from, const Color& to, float t);

// Anywhere inside, each place as likely as the others.
Vec2 PointInDisc(float radius = 1);
Vec3 PointInSphere(float radius = 1);

// "[-][d.]hh:mm:ss[.fffffff]"
std::string TextOf(TimeSpan span);

}  // namespace engine
