/*
 * Builds plants from a few coloured faces by laying tubes, blobs, rings and triangles into a Clay.
 * PlantShapes pairs names with builders of one signature. Their `kind` picks a variant by
 * remainder, so any unsigned value is valid, and clay.Chance varies the details. Builders set
 * clay.color before the shapes that take it, so that order matters; Blades and the tiers of Pine
 * pass their colours along instead.
 */
#include <cmath>

#include "engine/world/shapes/clay.h"

namespace engine {

namespace {

constexpr Color kTrunk{0.42F, 0.30F, 0.21F, 1}, kPine{0.18F, 0.42F, 0.30F, 1}, kLeaf{0.45F, 0.66F, 0.26F, 1};
constexpr Color kDarkLeaf{0.24F, 0.44F, 0.22F, 1}, kPalm{0.38F, 0.66F, 0.30F, 1};

// Trees stand on the ground, one unit high.
void Pine(Clay& clay, unsigned kind) {
  clay.color = kTrunk;
  clay.Tube({{0, 0, 0}, {0, 0.3F, 0}}, 0.035F, 0.025F, 4);
  // Even kinds get three tiers, odd ones four. `part` stays below 1: the last of three has its
  // foot at 0.57 and its tip at 0.90, the last of four 0.63 and 0.94.
  const int tiers = 3 + static_cast<int>(kind % 2);
  for (int i = 0; i < tiers; ++i) {
    const float part = static_cast<float>(i) / static_cast<float>(tiers);
    // Tiers overlap, so no gap shows: of three, the first ends at 0.58 and the second starts at
    // 0.37.
    const float foot = 0.16F + part * 0.62F, tall = 0.42F - part * 0.14F, wide = 0.25F - part * 0.14F;
    const Color tone = Mix(Shade(kPine, 0.9F), Color{0.36F, 0.58F, 0.34F, 1}, part + clay.Chance(0, 0.15F));
    clay.Rings({{{0, foot, 0}, Vec2(wide), Shade(tone, 0.72F), clay.Chance()}, {{0, foot + tall, 0}, Vec2(0), tone}}, 7,
               {0, 1, 0}, 0.08F);
  }
}

// `kind % 5` picks the crown: kind 7 gives entry 2, the orange one. The smaller blob sits to one
// side and breaks the symmetry.
void Tree(Clay& clay, unsigned kind) {
  static constexpr Color kCrowns[] = {
      kLeaf, {0.56F, 0.70F, 0.28F, 1}, {0.88F, 0.58F, 0.22F, 1}, {0.80F, 0.34F, 0.24F, 1}, {0.95F, 0.70F, 0.78F, 1}};
  clay.color = kTrunk;
  clay.Tube({{0, 0, 0}, {0, 0.5F, 0}}, 0.045F, 0.03F, 4);
  const Color crown = kCrowns[kind % std::size(kCrowns)];
  clay.color = crown;
  clay.Blob({0, 0.66F, 0}, {0.27F, 0.30F, 0.26F}, 0.13F, Shade(crown, 0.62F));
  clay.Blob({0.17F, 0.5F, 0.06F}, {0.16F, 0.15F, 0.16F}, 0.12F, Shade(crown, 0.62F));
}

void Birch(Clay& clay, unsigned kind) {
  clay.color = {0.92F, 0.92F, 0.88F, 1};
  clay.Tube({{0, 0, 0}, {0, 0.7F, 0}}, 0.025F, 0.015F, 4);
  clay.color = kind % 2 == 0 ? Color{0.72F, 0.78F, 0.34F, 1} : Color{0.94F, 0.78F, 0.28F, 1};
  for (int i = 0; i < 3; ++i) {
    // The centres climb over 0.45, 0.65 and 0.85 while the widths shrink over 0.16, 0.13 and 0.10.
    const auto up = static_cast<float>(i);
    clay.Blob({clay.Chance(-0.06F, 0.06F), 0.45F + 0.2F * up, clay.Chance(-0.06F, 0.06F)},
              Vec3(0.16F - 0.03F * up, 0.13F, 0.16F - 0.03F * up), 0.12F, Shade(clay.color, 0.7F));
  }
}

void Palm(Clay& clay, unsigned kind) {
  clay.color = {0.62F, 0.47F, 0.31F, 1};
  // The lean is 0.12, 0.20 or 0.28 at the top. It grows with the square of the height, so the
  // trunk leaves the ground upright: with 0.20 it is only 0.05 aside halfway up.
  const float lean = 0.12F + 0.08F * static_cast<float>(kind % 3);
  std::vector<Vec3> path;
  for (int i = 0; i <= 4; ++i) {
    const float up = static_cast<float>(i) / 4;
    path.emplace_back(lean * up * up, up * 0.8F, 0);
  }
  clay.Tube(path, 0.04F, 0.022F, 5);
  const Vec3 top = path.back();
  for (int i = 0; i < 8; ++i) {
    // Fronds are 45 degrees apart and turn by at most 18 more, so they never change places.
    const float angle = (static_cast<float>(i) + clay.Chance(0, 0.4F)) * Math::Pi / 4;
    const Vec3 out{std::sin(angle), 0, std::cos(angle)}, side{out.z * 0.06F, 0, -out.x * 0.06F};
    const Vec3 mid = top + out * 0.2F + Vec3(0, 0.07F, 0), end = top + out * 0.4F + Vec3(0, -0.1F, 0);
    clay.color = Shade(kPalm, clay.Chance(0.8F, 1.1F));
    // Two halves rise to a ridge 0.03 above the frond's middle, and a third leaf runs down to the
    // tip, 0.1 below the top of the trunk.
    clay.Leaf(top, mid - side, mid + Vec3(0, 0.03F, 0));
    clay.Leaf(top, mid + Vec3(0, 0.03F, 0), mid + side);
    clay.Leaf(mid - side, end, mid + side);
  }
  clay.color = {0.45F, 0.30F, 0.18F, 1};
  clay.Blob(top - Vec3(0.03F, 0.03F, 0.02F), Vec3(0.035F), 0, clay.color);
}

// Stands on arched roots in the water.
void Mangrove(Clay& clay, unsigned) {
  clay.color = {0.45F, 0.36F, 0.28F, 1};
  for (int i = 0; i < 6; ++i) {
    const float angle = (static_cast<float>(i) + clay.Chance(0, 0.5F)) * Math::Pi / 3;
    const Vec3 out = Vec3(std::sin(angle), 0, std::cos(angle)) * clay.Chance(0.16F, 0.28F);
    // Roots start below the ground and meet on the axis at 0.32. The trunk starts at 0.3, so the
    // joint is covered.
    clay.Tube({out + Vec3(0, -0.08F, 0), {0, 0.32F, 0}}, 0.014F, 0.018F, 3);
  }
  clay.Tube({{0, 0.3F, 0}, {0, 0.6F, 0}}, 0.035F, 0.025F, 4);
  clay.color = {0.30F, 0.52F, 0.27F, 1};
  for (int i = 0; i < 3; ++i) {
    const float angle = static_cast<float>(i) * Math::Pi + clay.Chance();
    // The first blob sits higher on the axis, the other two 0.2 out on roughly opposite sides,
    // half a turn apart before the random part.
    const float wide = i == 0 ? 0 : 0.2F;
    clay.Blob({wide * std::sin(angle), 0.72F + (i == 0 ? 0.1F : 0), wide * std::cos(angle)}, {0.24F, 0.15F, 0.24F},
              0.14F, Shade(clay.color, 0.6F));
  }
}

void Bush(Clay& clay, unsigned kind) {
  clay.color = kind % 2 == 0 ? kLeaf : kDarkLeaf;
  clay.Blob({0, 0.3F, 0}, {0.45F, 0.36F, 0.42F}, 0.15F, Shade(clay.color, 0.6F));
  clay.Blob({0.35F, 0.2F, 0.1F}, {0.28F, 0.24F, 0.28F}, 0.15F, Shade(clay.color, 0.6F));
}

// `wide` is half the width of a blade's foot. Each blade is laid twice with opposite winding, so
// that it has a face to either side; the colours follow the order of the corners, with `high` at
// the tip.
void Blades(Clay& clay, int count, float wide, Color low, Color high) {
  for (int i = 0; i < count; ++i) {
    const Vec3 foot{clay.Chance(-0.3F, 0.3F), 0, clay.Chance(-0.3F, 0.3F)};
    const Vec3 top = foot + Vec3(clay.Chance(-0.15F, 0.15F), clay.Chance(0.6F, 1), clay.Chance(-0.15F, 0.15F));
    const Vec3 left = foot - Vec3(wide, 0, 0), right = foot + Vec3(wide, 0, 0);
    clay.Triangle(left, top, right, low, high, low);
    clay.Triangle(left, right, top, low, low, high);
  }
}

void Reed(Clay& clay, unsigned) {
  Blades(clay, 9, 0.025F, kDarkLeaf, {0.62F, 0.72F, 0.36F, 1});
  for (int i = 0; i < 3; ++i) {
    clay.color = {0.45F, 0.28F, 0.17F, 1};
    clay.Box({clay.Chance(-0.25F, 0.25F), clay.Chance(0.85F, 1), clay.Chance(-0.2F, 0.2F)}, {0.04F, 0.16F, 0.04F});
  }
}

void Weed(Clay& clay, unsigned kind) {
  const Color high = kind % 2 == 0 ? Color{0.34F, 0.72F, 0.42F, 1} : Color{0.78F, 0.36F, 0.40F, 1};
  Blades(clay, 7, 0.06F, Shade(high, 0.5F), high);
}

void Lily(Clay& clay, unsigned kind) {
  clay.color = {0.35F, 0.62F, 0.30F, 1};
  for (int i = 0; i < 3; ++i) {
    const Vec3 center{clay.Chance(-0.35F, 0.35F), 0.02F, clay.Chance(-0.35F, 0.35F)};
    const float wide = clay.Chance(0.14F, 0.24F);
    // Seven of eight wedges leave a notch of 45 degrees in the leaf.
    for (int side = 0; side < 7; ++side) {
      const float a = static_cast<float>(side) * Math::Pi / 4, b = a + Math::Pi / 4;
      clay.Triangle(center, center + Vec3(std::sin(a), 0, std::cos(a)) * wide,
                    center + Vec3(std::sin(b), 0, std::cos(b)) * wide);
    }
  }
  // Only odd kinds bloom. The flower stands at the origin, wherever the leaves fell.
  if (kind % 2 == 0) return;
  clay.color = {0.98F, 0.78F, 0.86F, 1};
  clay.Lathe({{0.02F, 0.02F}, {0.09F, 0.1F}, {0.03F, 0.12F}}, 6);
}

void Coral(Clay& clay, unsigned kind) {
  static constexpr Color kTones[] = {
      {0.95F, 0.45F, 0.42F, 1}, {0.96F, 0.70F, 0.35F, 1}, {0.72F, 0.48F, 0.86F, 1}, {0.36F, 0.76F, 0.78F, 1}};
  clay.color = kTones[kind % std::size(kTones)];
  // Tone and form go by different remainders, 4 and 3, so they combine freely: kind 5 is a brain
  // in the second tone.
  if (kind % 3 == 2) {  // a brain
    clay.Blob({0, 0.2F, 0}, {0.45F, 0.35F, 0.45F}, 0.06F, Shade(clay.color, 0.5F));
    return;
  }
  for (int i = 0; i < 6; ++i) {
    const float angle = (static_cast<float>(i) + clay.Chance(0, 0.6F)) * Math::Pi / 3;
    const Vec3 out{std::sin(angle), 0, std::cos(angle)};
    const float tall = clay.Chance(0.5F, 1);
    clay.Tube({{0, 0, 0}, out * 0.22F + Vec3(0, tall * 0.5F, 0), out * 0.3F + Vec3(0, tall, 0)}, 0.07F, 0.035F, 4);
  }
}

}  // namespace

// The list is built on the first call and then shared, so the reference stays good.
const std::vector<ReadyShape>& PlantShapes() {
  static const std::vector<ReadyShape> shapes{
      {"pine", &Pine}, {"tree", &Tree}, {"birch", &Birch}, {"palm", &Palm}, {"mangrove", &Mangrove},
      {"bush", &Bush}, {"reed", &Reed}, {"weed", &Weed},   {"lily", &Lily}, {"coral", &Coral}};
  return shapes;
}

}  // namespace engine
