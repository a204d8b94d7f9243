#include <cmath>

#include "engine/world/shapes/clay.h"

namespace engine {

namespace {

struct Finish {
  Color wood, metal, gem;
};
constexpr Finish kFinishes[] = {
    {{0.36F, 0.56F, 0.72F, 1}, {0.90F, 0.95F, 1.00F, 1}, {0.36F, 0.92F, 1.00F, 1}},  // platinum
    {{0.68F, 0.20F, 0.18F, 1}, {1.00F, 0.78F, 0.26F, 1}, {0.30F, 0.86F, 0.52F, 1}},  // king's
    {{0.55F, 0.36F, 0.22F, 1}, {0.76F, 0.82F, 0.90F, 1}, {0.42F, 0.72F, 1.00F, 1}},  // silver
    {{0.94F, 0.62F, 0.16F, 1}, {1.00F, 0.88F, 0.46F, 1}, {0.98F, 0.26F, 0.30F, 1}},  // the store's: gold
    {{0.50F, 0.24F, 0.74F, 1}, {1.00F, 0.80F, 0.36F, 1}, {0.98F, 0.48F, 0.90F, 1}},  // purple
    {{0.30F, 0.46F, 0.66F, 1}, {0.82F, 0.88F, 0.95F, 1}, {0.50F, 0.88F, 1.00F, 1}},  // silver
};

constexpr float kWide = 0.62F, kDeep = 0.4F, kHigh = 0.56F;

// Full of gold, and open at the top.
void Body(Clay& clay, const Finish& finish) {
  clay.color = finish.wood;
  for (const float side : {-1.0F, 1.0F}) {
    clay.Box({0, kHigh / 2, side * (kDeep - 0.03F)}, {2 * kWide, kHigh, 0.06F});
    clay.Box({side * (kWide - 0.03F), kHigh / 2, 0}, {0.06F, kHigh, 2 * kDeep});
  }
  clay.color = Shade(finish.wood, 0.7F);
  for (const float y : {0.2F, 0.38F}) clay.Box({0, y, -kDeep - 0.002F}, {2 * kWide, 0.012F, 0.01F});
  clay.color = {1.00F, 0.80F, 0.28F, 1};
  clay.Blob({0, kHigh - 0.1F, 0}, {kWide - 0.08F, 0.17F, kDeep - 0.07F}, 0.16F, {0.9F, 0.6F, 0.15F, 1});
  clay.color = finish.metal;
  for (const float side : {-1.0F, 1.0F}) {
    for (const float z : {-kDeep, kDeep})
      clay.Box({side * (kWide - 0.03F), kHigh / 2, z}, {0.13F, kHigh + 0.02F, 0.07F});
    clay.Box({side * (kWide + 0.005F), kHigh - 0.04F, 0}, {0.05F, 0.09F, 2 * kDeep});
    clay.Box({side * 0.27F, kHigh / 2, -kDeep - 0.01F}, {0.09F, kHigh, 0.03F});
  }
  clay.Box({0, kHigh - 0.04F, -kDeep - 0.01F}, {2 * kWide, 0.09F, 0.05F});
  clay.Box({0, 0.04F, -kDeep - 0.01F}, {2 * kWide, 0.08F, 0.05F});
  clay.color = Shade(finish.metal, 0.82F);
  clay.Box({0, kHigh - 0.12F, -kDeep - 0.03F}, {0.24F, 0.2F, 0.05F});
}

// A piece of the vault between two places along x; bands that grow around it are only seen from outside.
void Vault(Clay& clay, float from, float to, float grow) {
  constexpr int steps = 8;
  const auto at = [grow](float x, int step) {
    const float angle = Math::Pi * static_cast<float>(step) / steps;
    return Vec3(x, std::sin(angle) * (0.32F + grow), -kDeep + std::cos(angle) * (kDeep + grow));
  };
  for (int i = 0; i < steps; ++i) {
    if (grow > 0) {
      clay.Quad(at(from, i), at(to, i), at(to, i + 1), at(from, i + 1));
      continue;
    }
    clay.Leaf(at(from, i), at(to, i), at(to, i + 1), at(from, i + 1));
    for (const float x : {from, to}) clay.Leaf(at(x, i), at(x, i + 1), {x, 0, -kDeep});
  }
}

// Turns about its hinge, which is at the origin.
void Lid(Clay& clay, const Finish& finish) {
  clay.color = finish.wood;
  Vault(clay, -kWide, kWide, 0);
  clay.color = finish.metal;
  for (const float x : {-kWide + 0.03F, -0.27F, 0.27F, kWide - 0.03F}) {
    const float half = std::abs(x) > 0.4F ? 0.065F : 0.045F;
    Vault(clay, x - half, x + half, 0.02F);
  }
  clay.Box({0, 0.03F, -2 * kDeep - 0.01F}, {2 * kWide, 0.07F, 0.05F});
  clay.color = Shade(finish.metal, 0.9F);
  clay.Box({0, -0.02F, -2 * kDeep - 0.05F}, {0.17F, 0.2F, 0.06F});
  clay.color = finish.gem;
  clay.Blob({0, -0.02F, -2 * kDeep - 0.09F}, {0.06F, 0.07F, 0.04F}, 0, Shade(finish.gem, 0.8F));
}

// "chest 2" is the third finish's body, "lid 2" its lid.
const Finish& FinishOf(unsigned kind) { return kFinishes[kind % std::size(kFinishes)]; }
void Chest(Clay& clay, unsigned kind) { Body(clay, FinishOf(kind)); }
void ChestLid(Clay& clay, unsigned kind) { Lid(clay, FinishOf(kind)); }

}  // namespace

const std::vector<ReadyShape>& ChestShapes() {
  static const std::vector<ReadyShape> shapes{{"chest", &Chest}, {"lid", &ChestLid}};
  return shapes;
}

}  // namespace engine
