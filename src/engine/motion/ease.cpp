#include <cmath>

#include "engine/tween.h"

namespace engine {

namespace {

// Each family is given by its way in, from 0 at 0 to 1 at 1; the other two forms mirror it.
float SineIn(float t) { return 1 - std::cos(t * Math::Pi / 2); }
float QuadIn(float t) { return t * t; }
float CubicIn(float t) { return t * t * t; }
float QuartIn(float t) { return t * t * t * t; }
float ExpoIn(float t) { return std::exp2(10 * (t - 1)); }
float CircIn(float t) { return 1 - std::sqrt(1 - t * t); }
float BackIn(float t) {
  constexpr float draw = 1.70158F;  // swings 10 % beyond
  return t * t * ((draw + 1) * t - draw);
}
float ElasticIn(float t) {
  constexpr float period = 0.3F;
  return -std::exp2(10 * (t - 1)) * std::sin((t - 1 - period / 4) * 2 * Math::Pi / period);
}
float BounceIn(float t) {
  // Four hops, each half as long as the one before, the last one a half hop that ends at 1.
  constexpr float width = 2.75F, height = width * width;
  const float left = 1 - t;
  const float middles[] = {0, 1.5F, 2.25F, 2.625F}, ends[] = {1, 2, 2.5F, width};
  const float lows[] = {0, 0.75F, 0.9375F, 0.984375F};
  int hop = 0;
  while (hop < 3 && left * width >= ends[hop]) ++hop;
  const float from = left - middles[hop] / width;
  return 1 - (height * from * from + lows[hop]);
}

using Family = float (*)(float);
constexpr Family kFamilies[] = {SineIn, QuadIn, CubicIn, QuartIn, ExpoIn, CircIn, BackIn, ElasticIn, BounceIn};

}  // namespace

float Eased(Ease ease, float t) {
  if (!(t > 0)) return 0;
  if (t >= 1) return 1;
  if (ease == Ease::Linear) return t;
  const int index = +ease - 1;
  const Family in = kFamilies[index / 3];
  switch (index % 3) {
    case 0:
      return in(t);
    case 1:
      return 1 - in(1 - t);
    default:
      return t < 0.5F ? in(2 * t) / 2 : 1 - in(2 - 2 * t) / 2;
  }
}

}  // namespace engine
