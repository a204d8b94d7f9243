/*
 * Shapes the fishing tackle and a bird out of rings, leaves and boxes, and offers them by name
 * through FishingShapes. Each maker fills the Clay it is given; where it uses its kind, that
 * number picks colours and, for lures, the form too. Rod and line are separate meshes that get
 * their blend shapes from the same function, so equal weights keep them together. The reel's
 * handle and the bird's wing are shapes of their own as well, so that they can move apart from the
 * body.
 */
#include <array>
#include <cmath>

#include "engine/world/shapes/clay.h"

namespace engine {

namespace {

// Colours of tackle: of the body, and of what adorns it. From 20 on the same tackle wears other ones.
struct Paint {
  Color body, trim;
};

// Thirteen paints serve twenty kinds, so 13 to 19 repeat the first seven. From 20 on body and trim
// change places: kind 33 gives 33 % 20 = 13, then 13 % 13 = 0, the first paint with its colours
// swapped.
Paint PaintOf(unsigned kind) {
  static constexpr std::array<Paint, 13> kPaints{{{{0.20F, 0.24F, 0.32F, 1}, {0.85F, 0.87F, 0.90F, 1}},
                                                  {{0.16F, 0.38F, 0.62F, 1}, {0.90F, 0.94F, 0.98F, 1}},
                                                  {{0.22F, 0.44F, 0.38F, 1}, {0.94F, 0.84F, 0.56F, 1}},
                                                  {{0.56F, 0.30F, 0.20F, 1}, {0.95F, 0.76F, 0.46F, 1}},
                                                  {{0.08F, 0.46F, 0.66F, 1}, {0.98F, 0.58F, 0.24F, 1}},
                                                  {{0.34F, 0.58F, 0.22F, 1}, {0.98F, 0.92F, 0.60F, 1}},
                                                  {{0.70F, 0.22F, 0.20F, 1}, {0.98F, 0.88F, 0.76F, 1}},
                                                  {{0.14F, 0.20F, 0.56F, 1}, {0.36F, 0.84F, 0.96F, 1}},
                                                  {{0.08F, 0.34F, 0.28F, 1}, {0.48F, 0.94F, 0.62F, 1}},
                                                  {{0.46F, 0.16F, 0.46F, 1}, {0.98F, 0.62F, 0.82F, 1}},
                                                  {{0.92F, 0.94F, 0.98F, 1}, {0.20F, 0.54F, 0.96F, 1}},
                                                  {{0.12F, 0.14F, 0.13F, 1}, {0.42F, 0.92F, 0.36F, 1}},
                                                  {{0.90F, 0.70F, 0.26F, 1}, {0.80F, 0.16F, 0.16F, 1}}}};
  // The remainder by 20 must come first, so that kind 20 wears the swapped colours of kind 0; 20 %
  // 13 alone would lead to paint 7.
  const Paint& paint = kPaints[kind % 20 % kPaints.size()];
  return kind < 20 ? paint : Paint{Mix(paint.trim, White, 0.1F), paint.body};
}

// Rods are one unit long, from the handle's end along z. Their four blend shapes bend them downward, each from further
// down than the one before.
Vec3 Droop(float along, int shape) {
  // Shape 0 starts to bend at 0.6 and drops the tip by 0.14; shape 3 starts at 0.12 and drops it
  // by 0.50.
  const float start = 0.6F - 0.16F * static_cast<float>(shape), drop = 0.14F + 0.12F * static_cast<float>(shape);
  // Clamped, so that what lies before the start stays still.
  const float part = Math::Clamp01((along - start) / (1 - start));
  // The square lets the bend begin without a kink, and the pull back along z makes a bent rod
  // reach less far rather than stretch. In shape 0 a point at 0.8 has part 0.5, so it sinks by
  // 0.14 * 0.25 = 0.035.
  return {0, -drop * part * part, -drop * drop * part * part * part * 0.7F};
}

// Call it when the last vertex is in place: each shape holds one move for each vertex, in the same
// order. It takes a vertex's z as its place along the rod, so the mesh must lie along z from 0 to
// 1.
void AddBends(Mesh& mesh) {
  for (int shape = 0; shape < 4; ++shape) {
    Mesh::Shape& bend = mesh.shapes.emplace_back();
    bend.name = "bend" + std::to_string(shape);
    for (const Vec3& vertex : mesh.vertices) bend.moves.push_back(Droop(vertex.z, shape));
  }
}

void Rod(Clay& clay, unsigned kind) {
  const auto [blank, trim] = PaintOf(kind);
  const Color cork{0.80F, 0.62F, 0.42F, 1};
  // The last two rings are only 0.001 apart, which ends the thick cork in a sharp step instead of
  // a long slope.
  std::vector<Clay::Ring> rings{
      {{0, 0, 0}, Vec2(0.013F), cork}, {{0, 0, 0.16F}, Vec2(0.015F), cork}, {{0, 0, 0.161F}, Vec2(0.009F), blank}};
  // Starts at 0.2, as the grip reaches to 0.161. The rod thins from about 0.0076 there to 0.0018
  // at the tip.
  for (int i = 2; i <= 10; ++i) {
    const float along = static_cast<float>(i) / 10;
    rings.push_back({{0, 0, along}, Vec2(0.009F - 0.0072F * along), i == 3 || i == 5 ? trim : blank});
  }
  clay.Rings(rings, 6, {0, 0, 1});
  clay.Smooth();
  clay.color = trim;
  // The rings that lead the line. RodLine repeats these places and runs 0.002 above their lowest
  // points, so change both together.
  for (const float along : {0.32F, 0.46F, 0.59F, 0.71F, 0.82F, 0.92F}) {
    clay.Leaf({-0.007F, -0.006F, along}, {0, -0.020F + 0.008F * along, along + 0.002F}, {0.007F, -0.006F, along});
  }
  AddBends(clay.mesh());
}

// The line below the rod: a narrow band whose corners 0, 2, 4 … 10 and 13 lie in the rod's rings and at its tip.
void RodLine(Clay& clay, unsigned) {
  // Expects an empty mesh, since the triangles below count their corners from 0.
  Mesh& mesh = clay.mesh();
  const std::array<float, 7> rings{0.32F, 0.46F, 0.59F, 0.71F, 0.82F, 0.92F, 1};
  for (const float along : rings) {
    // At the tip the line meets the middle of the rod; elsewhere it hangs within the rings.
    const float below = along < 1 ? -0.018F + 0.008F * along : 0;
    // The last pair is shifted to the other side, which puts corner 13 and not 12 exactly on the
    // tip.
    const bool isTip = along >= 1;
    mesh.vertices.emplace_back(isTip ? -0.001F : 0, below, along);
    mesh.vertices.emplace_back(isTip ? 0 : 0.001F, below, along);
  }
  // Joins neighbouring pairs into two triangles with the same winding. With 14 corners i ends at
  // 10, which makes six pieces; the test on i + 3 keeps the last one within the mesh.
  for (int i = 0; i + 3 < static_cast<int>(mesh.vertices.size()); i += 2) {
    for (const int corner : {i, i + 2, i + 1, i + 1, i + 2, i + 3}) mesh.triangles.push_back(corner);
  }
  mesh.colors.assign(mesh.vertices.size(), {0.90F, 0.92F, 0.94F, 1});
  mesh.MakeNormals();
  // The same moves as the rod's at equal z, so the line follows its rings as the rod bends.
  AddBends(mesh);
}

void Reel(Clay& clay, unsigned kind) {
  const auto [body, trim] = PaintOf(kind);
  // The spool lies along x, with wide ends in the body's colour and a narrower middle in the
  // trim's.
  clay.Rings({{{-0.3F, -0.3F, 0}, Vec2(0.3F), body},
              {{-0.12F, -0.3F, 0}, Vec2(0.22F), trim},
              {{0.12F, -0.3F, 0}, Vec2(0.22F), trim},
              {{0.3F, -0.3F, 0}, Vec2(0.3F), body}},
             10, {1, 0, 0});
  clay.color = {0.16F, 0.17F, 0.21F, 1};
  clay.Box({0, -0.04F, 0}, {0.14F, 0.12F, 0.34F});
}

// Its handle, with the axle in the origin.
void Crank(Clay& clay, unsigned) {
  clay.color = {0.16F, 0.17F, 0.21F, 1};
  clay.Box({0.42F, 0, 0.1F}, {0.06F, 0.06F, 0.5F});
  clay.color = {0.85F, 0.87F, 0.90F, 1};
  clay.Box({0.5F, 0, 0.34F}, {0.16F, 0.1F, 0.1F});
}

// A small fish, a spoon or a worm with hooks, one unit long.
void Lure(Clay& clay, unsigned kind) {
  const auto [body, trim] = PaintOf(kind);
  // Colour goes by twos and form by threes, so they vary independently: kind 4 is a spoon in the
  // plain body colour, kind 5 a worm with trim mixed in.
  const Color tone = Mix(body, trim, kind % 2 == 0 ? 0.0F : 0.6F);
  const unsigned form = kind % 3;
  if (form == 0) {
    clay.Rings({{{0, 0, 0.5F}, Vec2(0.05F), trim},
                {{0, 0, 0.25F}, Vec2(0.13F, 0.17F), tone},
                {{0, 0, -0.1F}, Vec2(0.11F, 0.15F), White},
                {{0, 0, -0.45F}, Vec2(0.03F), tone}},
               8, {0, 0, -1});
  } else if (form == 1) {
    clay.Rings({{{0, 0.04F, 0.5F}, Vec2(0.03F), trim},
                {{0, 0, 0.15F}, Vec2(0.08F, 0.03F), trim},
                {{0, -0.04F, -0.2F}, Vec2(0.17F, 0.04F), tone},
                {{0, 0.02F, -0.48F}, Vec2(0.05F, 0.02F), tone}},
               8, {0, 0, -1});
  } else {
    std::vector<Clay::Ring> rings;
    // Nine rings from 0.5 to -0.5 wind up and down by 0.05 through 8 radians, a little more than
    // one wave, and thin from 0.09 to 0.04.
    for (int i = 0; i <= 8; ++i) {
      const float along = static_cast<float>(i) / 8;
      rings.push_back(
          {{0, 0.05F * std::sin(along * 8), 0.5F - along}, Vec2(0.09F - 0.05F * along), i % 2 == 0 ? tone : trim});
    }
    clay.Rings(rings, 7, {0, 0, -1});
  }
  clay.Smooth();
  clay.color = {0.78F, 0.80F, 0.84F, 1};
  // Two hooks, hanging below the body in all three forms.
  for (const float z : {0.1F, -0.42F}) clay.Leaf({-0.05F, -0.05F, z}, {0, -0.30F, z + 0.06F}, {0.05F, -0.05F, z});
}

void Float(Clay& clay, unsigned) {
  // Stands along y with its origin near the change from white to red, so the white part lies below
  // y 0.
  clay.Rings({{{0, -0.5F, 0}, Vec2(0.02F), White},
              {{0, -0.1F, 0}, Vec2(0.16F), White},
              {{0, 0.02F, 0}, Vec2(0.17F), {0.93F, 0.28F, 0.24F, 1}},
              {{0, 0.2F, 0}, Vec2(0.05F), {0.93F, 0.28F, 0.24F, 1}},
              {{0, 0.6F, 0}, Vec2(0.02F), {0.98F, 0.80F, 0.28F, 1}}},
             8);
}

// Flies forward; it has no wings, which move on their own.
void Bird(Clay& clay, unsigned kind) {
  // Wing picks light or dark by the same parity, so give a bird and its wings the same kind.
  const Color tone = kind % 2 == 0 ? Color{0.96F, 0.97F, 0.98F, 1} : Color{0.34F, 0.26F, 0.20F, 1};
  clay.Rings({{{0, 0, -0.5F}, Vec2(0.02F), tone},
              {{0, 0, -0.22F}, Vec2(0.07F, 0.06F), tone},
              {{0, 0, 0.12F}, Vec2(0.11F, 0.10F), tone},
              {{0, 0.04F, 0.34F}, Vec2(0.07F), tone},
              {{0, 0.03F, 0.44F}, Vec2(0.04F), {0.95F, 0.70F, 0.25F, 1}},
              {{0, 0.01F, 0.54F}, Vec2(0.01F), {0.95F, 0.60F, 0.20F, 1}}},
             6, {0, 0, 1});
  clay.Smooth();
  clay.color = tone;
  clay.Leaf({0, 0.01F, -0.3F}, {-0.14F, 0.01F, -0.66F}, {0.14F, 0.01F, -0.66F});
}

// The right one, from its root.
void Wing(Clay& clay, unsigned kind) {
  const Color tone = kind % 2 == 0 ? Color{0.90F, 0.92F, 0.95F, 1} : Color{0.40F, 0.30F, 0.22F, 1};
  clay.color = tone;
  // The inner half ends in two corners at x 0.5 which the outer half below repeats; move them
  // together or a gap opens.
  clay.Leaf({0, 0, 0.18F}, {0.5F, 0.07F, 0.26F}, {0.5F, 0.05F, -0.02F}, {0, 0, -0.16F});
  clay.color = Shade(tone, 0.5F);
  clay.Leaf({0.5F, 0.07F, 0.26F}, {1.15F, 0, -0.1F}, {0.5F, 0.05F, -0.02F});
}

}  // namespace

const std::vector<ReadyShape>& FishingShapes() {
  // Built at the first call and kept until the program ends, so the reference stays valid. The
  // makers are local to this file and are reached through these pointers, so a new one needs an
  // entry here.
  static const std::vector<ReadyShape> shapes{{"rod", &Rod},     {"rodline", &RodLine}, {"reel", &Reel},
                                              {"crank", &Crank}, {"lure", &Lure},       {"float", &Float},
                                              {"bird", &Bird},   {"wing", &Wing}};
  return shapes;
}

}  // namespace engine
