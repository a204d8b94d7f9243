// What hangs on the line and is no fish. Like fish, these are one unit long, and the line holds them at z 0.5; they
// show their sides.
#include <cmath>

#include "engine/world/shapes/clay.h"

namespace engine {

namespace {

// A corked bottle with a letter in it.
void Bottle(Clay& clay, unsigned) {
  const Color glass{0.36F, 0.72F, 0.58F, 1}, light{0.70F, 0.94F, 0.82F, 1}, paper{0.98F, 0.92F, 0.74F, 1},
      cork{0.72F, 0.50F, 0.30F, 1};
  constexpr int sides = 14;
  const auto ring = [](float z, float radius, Color color) { return Clay::Ring{{0, 0, z}, Vec2(radius), color}; };
  clay.Rings({ring(-0.5F, 0.12F, glass), ring(-0.47F, 0.16F, light), ring(-0.40F, 0.17F, glass)}, sides, {0, 0, 1});
  clay.Rings({ring(-0.40F, 0.17F, paper), ring(0.02F, 0.17F, paper)}, sides, {0, 0, 1}, 0, false);
  clay.Rings({ring(0.02F, 0.17F, light), ring(0.08F, 0.165F, glass), ring(0.18F, 0.10F, light),
              ring(0.24F, 0.062F, glass), ring(0.38F, 0.056F, light)},
             sides, {0, 0, 1});
  clay.Rings({ring(0.36F, 0.074F, light), ring(0.41F, 0.074F, glass)}, sides, {0, 0, 1});
  clay.Rings({ring(0.40F, 0.046F, cork), ring(0.50F, 0.056F, Shade(cork, 1.2F))}, sides, {0, 0, 1});
  clay.Smooth();
  // Lines of writing, and a red seal.
  for (const float side : {-1.0F, 1.0F}) {
    clay.color = {0.42F, 0.34F, 0.28F, 1};
    for (const float z : {-0.06F, -0.13F, -0.20F}) clay.Box({side * 0.168F, 0, z}, {0.012F, 0.13F, 0.016F});
    clay.color = {0.86F, 0.20F, 0.18F, 1};
    clay.Box({side * 0.168F, 0, -0.31F}, {0.016F, 0.06F, 0.06F}, Math::FromEuler({45, 0, 0}));
  }
}

// A chest that has lain on the ground of the sea for long: closed, with weed on it, and a ring in its lid.
void Coffer(Clay& clay, unsigned) {
  const Color wood{0.48F, 0.31F, 0.20F, 1}, iron{0.80F, 0.62F, 0.26F, 1}, weed{0.26F, 0.56F, 0.30F, 1};
  constexpr float wide = 0.46F, deep = 0.28F, foot = -0.5F, edge = -0.04F, vault = 0.26F;
  constexpr int steps = 8;
  clay.color = wood;
  clay.Box({0, 0, (foot + edge) / 2}, {2 * deep, 2 * wide, edge - foot});
  clay.color = Shade(wood, 0.7F);
  for (const float z : {-0.35F, -0.2F}) clay.Box({0, 0, z}, {2 * deep + 0.01F, 2 * wide + 0.01F, 0.014F});
  // The lid's vault runs over x, and its bands lie on it.
  const auto at = [&](float y, int step, float grow) {
    const float angle = Math::Pi * static_cast<float>(step) / steps;
    return Vec3(std::cos(angle) * (deep + grow), y, edge + std::sin(angle) * (vault + grow));
  };
  const auto arch = [&](float from, float to, float grow) {
    for (int i = 0; i < steps; ++i) {
      clay.Leaf(at(from, i, grow), at(to, i, grow), at(to, i + 1, grow), at(from, i + 1, grow));
      for (const float y : {from, to}) clay.Leaf(at(y, i, grow), at(y, i + 1, grow), {0, y, edge});
    }
  };
  clay.color = Shade(wood, 1.15F);
  arch(-wide, wide, 0);
  clay.color = iron;
  for (const float y : {-wide + 0.05F, 0.0F, wide - 0.05F}) {
    arch(y - 0.045F, y + 0.045F, 0.016F);
    clay.Box({0, y, (foot + edge) / 2}, {2 * deep + 0.03F, 0.09F, edge - foot + 0.01F});
  }
  clay.Box({0, 0, edge}, {2 * deep + 0.04F, 2 * wide + 0.03F, 0.05F});
  for (const float side : {-1.0F, 1.0F}) {
    clay.color = Shade(iron, 1.2F);
    clay.Box({side * (deep + 0.02F), 0, edge - 0.05F}, {0.05F, 0.16F, 0.17F});
    clay.color = {0.16F, 0.12F, 0.10F, 1};
    clay.Box({side * (deep + 0.045F), 0, edge - 0.06F}, {0.01F, 0.03F, 0.07F});
    clay.color = weed;
    const float x = side * (deep + 0.03F);
    clay.Leaf({x, 0.20F, 0.10F}, {x, 0.31F, 0.08F}, {x, 0.24F, -0.34F});
    clay.Leaf({x, 0.28F, 0.02F}, {x, 0.38F, 0.04F}, {x, 0.36F, -0.22F});
    clay.Leaf({x, -0.36F, -0.16F}, {x, -0.27F, -0.14F}, {x, -0.33F, -0.46F});
  }
  clay.color = Shade(iron, 0.9F);
  std::vector<Vec3> ring;
  for (int i = 0; i <= steps * 2; ++i) {
    const float angle = Math::Pi * static_cast<float>(i) / steps;
    ring.push_back({0, std::sin(angle) * 0.11F, 0.37F + std::cos(angle) * 0.11F});
  }
  clay.Tube(ring, 0.025F, 0.025F, 5);
}

}  // namespace

const std::vector<ReadyShape>& FindShapes() {
  static const std::vector<ReadyShape> shapes{{"bottle", &Bottle}, {"coffer", &Coffer}};
  return shapes;
}

}  // namespace engine
