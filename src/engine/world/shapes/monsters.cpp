/*
 * Models three sea monsters in separate parts, so that a part can be placed and moved by itself.
 * The functions named Dragon, Crab and Whale take a part number and pass the clay to one builder
 * from their list, which makes the order of those lists the meaning of the number. Most builders
 * shape a body from rings, smooth it, repaint its corners by height and then add eyes, teeth or
 * fins. Left and right come from one loop that mirrors x.
 */
#include <array>
#include <cmath>

#include "engine/world/shapes/clay.h"

namespace engine {

namespace {

constexpr Color kBone{0.93F, 0.88F, 0.74F, 1}, kEye{0.99F, 0.80F, 0.20F, 1}, kPupil{0.08F, 0.05F, 0.06F, 1};

// --- A sea dragon of a head, a jaw, joints of its body and the end of its tail, all along z and about one unit wide

constexpr Color kScales{0.07F, 0.36F, 0.42F, 1}, kPlates{0.86F, 0.74F, 0.46F, 1}, kMane{0.90F, 0.34F, 0.20F, 1};

// Scales above, plates below: each corner by its height in the ring.
void Plate(Clay& clay, std::size_t first, float half) {
  Mesh& mesh = clay.mesh();
  // Repaints from first up to the end of the clay, so it has to run before anything with a colour
  // of its own is added.
  for (std::size_t i = first; i < clay.size(); ++i) {
    const float up = mesh.vertices[i].y / half;
    // With half 0.52 a corner at y 0.26 has up 0.5 and a weight of 0.65 towards the light scales.
    // Below -0.45 it is belly.
    mesh.colors[i] = up < -0.45F ? kPlates : Mix(kScales, Shade(kScales, 1.7F), up * 0.5F + 0.4F);
  }
}

void Spike(Clay& clay, Vec3 root, Vec3 tip, float wide) {
  // The middle point is raised by 12 percent of the length, which bends the spike upward, and the
  // tip is a tenth as thick as the root.
  clay.Tube({root, (root + tip) / 2.0F + Vec3(0, Math::Distance(root, tip) * 0.12F, 0), tip}, wide, wide * 0.1F, 5);
}

void DragonJoint(Clay& clay) {
  // Both end rings have the same size at the same distance from the middle, so joints set in a row
  // fit each other.
  clay.Rings({{{0, 0, -0.72F}, Vec2(0.40F, 0.42F), kScales},
              {{0, 0.02F, -0.2F}, Vec2(0.5F, 0.52F), kScales},
              {{0, 0.02F, 0.3F}, Vec2(0.5F, 0.52F), kScales},
              {{0, 0, 0.72F}, Vec2(0.40F, 0.42F), kScales}},
             10, {0, 0, 1});
  clay.Smooth();
  // Starts at corner 0, so it counts on a clay that was empty. The mane comes after it, or it
  // would be painted over with scales.
  Plate(clay, 0, 0.52F);
  clay.color = kMane;
  clay.Leaf({0, 0.46F, 0.4F}, {0, 1.02F, -0.42F}, {0, 0.46F, -0.3F});
  clay.Leaf({0, 0.46F, -0.1F}, {0, 0.84F, -0.8F}, {0, 0.4F, -0.66F});
}

void DragonHead(Clay& clay) {
  clay.Rings({{{0, 0.02F, -0.5F}, Vec2(0.42F, 0.44F), kScales},
              {{0, 0.12F, 0}, Vec2(0.56F, 0.5F), kScales},
              {{0, 0.16F, 0.4F}, Vec2(0.46F, 0.36F), kScales},
              {{0, 0.1F, 0.9F}, Vec2(0.3F, 0.2F), kScales},
              {{0, 0.1F, 1.32F}, Vec2(0.26F, 0.17F), kScales},
              {{0, 0.08F, 1.46F}, Vec2(0.14F, 0.1F), kScales}},
             10, {0, 0, 1});
  clay.Smooth();
  Plate(clay, 0, 0.6F);
  for (const float side : {-1.0F, 1.0F}) {
    clay.color = kBone;
    // Two horns to a side, a long one upward and a shorter one outward, both swept back.
    Spike(clay, {side * 0.26F, 0.46F, -0.1F}, {side * 0.62F, 1.12F, -0.95F}, 0.11F);
    Spike(clay, {side * 0.48F, 0.2F, -0.15F}, {side * 0.98F, 0.34F, -0.75F}, 0.08F);
    for (const float z : {0.62F, 0.84F, 1.06F, 1.26F}) {
      // The teeth hang from y 0.02 down to -0.24; those of DragonJaw stand up instead.
      clay.Leaf({side * 0.24F, 0.02F, z}, {side * 0.22F, -0.24F, z + 0.04F}, {side * 0.22F, 0.02F, z + 0.1F});
    }
    clay.color = kEye;
    clay.Blob({side * 0.38F, 0.38F, 0.3F}, {0.1F, 0.12F, 0.14F}, 0, kEye);
    clay.color = kPupil;
    // Further out and further forward than the eye, so that it looks ahead and is not buried in
    // it.
    clay.Blob({side * 0.44F, 0.39F, 0.36F}, {0.06F, 0.09F, 0.05F}, 0, kPupil);
    clay.color = kMane;
    clay.Leaf({side * 0.4F, 0.3F, -0.1F}, {side * 0.9F, 0.7F, -0.9F}, {side * 0.5F, -0.1F, -0.5F});
    clay.Leaf({side * 0.44F, 0.1F, -0.1F}, {side * 1.0F, -0.05F, -0.8F}, {side * 0.42F, -0.34F, -0.4F});
    clay.Tube({{side * 0.16F, 0.1F, 1.34F}, {side * 0.5F, 0.3F, 1.5F}, {side * 0.9F, -0.2F, 1.1F}}, 0.035F, 0.012F, 4);
  }
  // The crest on the middle line belongs to no side and so stands outside the loop. It takes the
  // mane colour that the loop set last.
  clay.Leaf({0, 0.5F, 0.1F}, {0, 1.1F, -0.8F}, {0, 0.44F, -0.5F});
}

void DragonJaw(Clay& clay) {
  clay.Rings({{{0, 0, 0}, Vec2(0.38F, 0.14F), kPlates},
              {{0, -0.02F, 0.5F}, Vec2(0.27F, 0.12F), kPlates},
              {{0, 0, 1.0F}, Vec2(0.2F, 0.09F), kPlates},
              {{0, 0.02F, 1.16F}, Vec2(0.08F, 0.05F), kPlates}},
             8, {0, 0, 1});
  clay.Smooth();
  clay.color = kBone;
  for (const float side : {-1.0F, 1.0F}) {
    for (const float z : {0.5F, 0.72F, 0.94F}) {
      clay.Leaf({side * 0.2F, 0.06F, z}, {side * 0.19F, 0.26F, z + 0.04F}, {side * 0.19F, 0.06F, z + 0.1F});
    }
  }
}

void DragonTail(Clay& clay) {
  clay.Rings({{{0, 0, -0.9F}, Vec2(0.04F), kScales},
              {{0, 0, 0}, Vec2(0.3F, 0.32F), kScales},
              {{0, 0, 0.72F}, Vec2(0.42F), kScales}},
             8, {0, 0, 1});
  clay.Smooth();
  // 0.42 is the half height of the thickest ring, at z 0.72. The thin end has small y values, so
  // it gets the middle tones and no belly plates.
  Plate(clay, 0, 0.42F);
  clay.color = kMane;
  clay.Leaf({0, 0.1F, -0.1F}, {0, 1.1F, -1.5F}, {0, 0, -0.8F});
  clay.Leaf({0, -0.1F, -0.1F}, {0, 0, -0.8F}, {0, -0.9F, -1.4F});
  clay.Leaf({0.1F, 0, -0.2F}, {0.9F, 0.1F, -1.3F}, {0, 0, -0.8F});
  // Mirrors the leaf above. Its last two corners are swapped as well, so that it faces the same
  // way.
  clay.Leaf({-0.1F, 0, -0.2F}, {0, 0, -0.8F}, {-0.9F, 0.1F, -1.3F});
}

void Dragon(Clay& clay, unsigned part) {
  // Part 0 is the head, 1 the jaw, 2 a joint and 3 the tail. The remainder brings 4 back to the
  // head, so a part put in between would change what the later numbers mean.
  constexpr std::array parts{&DragonHead, &DragonJaw, &DragonJoint, &DragonTail};
  parts[part % parts.size()](clay);
}

// --- A hermit crab: its shell, its front, an arm with the fixed half of a claw, the other half, and a leg

constexpr Color kArmour{0.80F, 0.30F, 0.18F, 1}, kRock{0.52F, 0.46F, 0.44F, 1}, kMoss{0.36F, 0.48F, 0.30F, 1};

// A coil that runs out into a point, overgrown like the rocks around it.
void CrabShell(Clay& clay) {
  for (int i = 0; i < 11; ++i) {
    const auto turn = static_cast<float>(i);
    // Each blob turns by 0.9 radians, about 1.4 turns over all eleven, and shrinks from 1 to 0.15.
    // From the thirteenth on, the size would be negative.
    const float size = 1 - turn * 0.085F, angle = turn * 0.9F;
    clay.color = Mix(kRock, kMoss, clay.Chance(0, 0.8F));
    clay.Blob({std::sin(angle) * 0.34F * size, 0.35F + turn * 0.13F + std::cos(angle) * 0.1F, -turn * 0.09F},
              Vec3(0.85F, 0.62F, 0.85F) * size, 0.12F, Shade(kRock, 0.6F));
  }
  clay.color = kBone;
  for (int i = 0; i < 9; ++i) {
    // The angle covers nearly a full turn. The radius follows the narrowing shell, from 0.87 at
    // height 0.3 to 0.54 at 1.1.
    const float angle = clay.Chance(0, 6.28F), height = clay.Chance(0.3F, 1.1F), wide = 1.0F - height * 0.42F;
    const Vec3 root{std::sin(angle) * wide, height, std::cos(angle) * wide};
    // Scaling the root by 0.9 and 1.25 starts the spike inside the shell and ends it well outside,
    // so its base does not float.
    Spike(clay, root * 0.9F, root * 1.25F + Vec3(0, 0.14F, 0), 0.07F);
  }
}

void CrabFront(Clay& clay) {
  clay.color = kArmour;
  clay.Blob({0, 0, 0}, {0.62F, 0.36F, 0.7F}, 0, Shade(kArmour, 0.6F));
  for (const float side : {-1.0F, 1.0F}) {
    clay.color = kArmour;
    clay.Tube({{side * 0.2F, 0.24F, 0.36F}, {side * 0.28F, 0.6F, 0.5F}}, 0.07F, 0.05F, 5);
    clay.color = White;
    clay.Blob({side * 0.28F, 0.66F, 0.52F}, Vec3(0.11F), 0, White);
    clay.color = kPupil;
    // Sits 0.08 in front of the white ball, on the side the crab looks to.
    clay.Blob({side * 0.28F, 0.67F, 0.6F}, {0.05F, 0.07F, 0.05F}, 0, kPupil);
    clay.color = Shade(kArmour, 1.2F);
    clay.Tube({{side * 0.12F, 0.1F, 0.6F}, {side * 0.4F, 0.5F, 1.1F}, {side * 0.9F, 0.4F, 1.5F}}, 0.03F, 0.01F, 4);
    for (const float x : {0.08F, 0.2F}) {
      clay.Leaf({side * x, 0, 0.66F}, {side * (x + 0.05F), -0.3F, 0.78F}, {side * (x + 0.1F), 0, 0.62F});
    }
  }
}

void CrabArm(Clay& clay) {
  clay.color = kArmour;
  clay.Tube({{0, 0, 0}, {0, 0.16F, 0.5F}}, 0.16F, 0.2F, 7);
  clay.Blob({0, 0.18F, 0.8F}, {0.32F, 0.3F, 0.4F}, 0, Shade(kArmour, 0.65F));
  clay.color = Mix(kArmour, kBone, 0.5F);
  // The fixed half of the claw, along the lower edge. The moving half is CrabPincer, a part of its
  // own.
  Spike(clay, {0, 0.06F, 1}, {0, 0, 1.7F}, 0.2F);
  for (const float z : {0.6F, 0.85F}) Spike(clay, {0, 0.4F, z}, {0, 0.6F, z + 0.06F}, 0.06F);
}

void CrabPincer(Clay& clay) {
  clay.color = Mix(kArmour, kBone, 0.4F);
  // Starts at the origin, so turning the part opens and shuts the claw about its root.
  clay.Tube({{0, 0, 0}, {0, 0.2F, 0.36F}, {0, 0.06F, 0.8F}}, 0.16F, 0.02F, 6);
}

void CrabLeg(Clay& clay) {
  clay.color = kArmour;
  clay.Tube({{0, 0, 0}, {0.7F, 0.42F, 0}}, 0.12F, 0.1F, 6);
  clay.color = Mix(kArmour, kBone, 0.3F);
  // Begins where the thigh ends and with the same width of 0.1, so the knee has no step. The foot
  // comes down to y -0.8.
  clay.Tube({{0.7F, 0.42F, 0}, {1.15F, -0.8F, 0}}, 0.1F, 0.02F, 6);
}

void Crab(Clay& clay, unsigned part) {
  constexpr std::array parts{&CrabShell, &CrabFront, &CrabArm, &CrabPincer, &CrabLeg};
  parts[part % parts.size()](clay);
}

// --- A fish as large as an island, one unit long with its head at z 0.5: the body, the lower jaw, a fin, the fluke,
// and what shines on it

constexpr Color kNight{0.15F, 0.22F, 0.46F, 1}, kThroat{0.78F, 0.82F, 0.98F, 1}, kStars{0.56F, 0.95F, 1, 1};

// Where along it, how wide and how tall, and how much higher than its middle.
constexpr std::array<Vec4, 8> kWhale{{{0.5F, 0.05F, 0.03F, 0.01F},
                                      {0.47F, 0.1F, 0.07F, 0.01F},
                                      {0.38F, 0.145F, 0.11F, 0.01F},
                                      {0.2F, 0.16F, 0.135F, 0},
                                      {0, 0.15F, 0.13F, 0},
                                      {-0.2F, 0.1F, 0.09F, 0.01F},
                                      {-0.36F, 0.05F, 0.05F, 0.02F},
                                      {-0.46F, 0.025F, 0.028F, 0.03F}}};

void WhaleBody(Clay& clay) {
  std::vector<Clay::Ring> rings;
  // In kWhale x is the place along the body, y the half width, z the half height and w the lift of
  // the middle, while a ring wants its place as x, y, z.
  for (const Vec4& at : kWhale) rings.push_back({{0, at.w, at.x}, {at.y, at.z}, kNight});
  // The table runs from head to tail, towards falling z, hence the axis of -1. WhaleJaw lists its
  // rings the other way and passes 1.
  clay.Rings(rings, 14, {0, 0, -1});
  clay.Smooth();
  Mesh& mesh = clay.mesh();
  for (std::size_t i = 0; i < clay.size(); ++i) {
    const Vec3 place = mesh.vertices[i];
    // Up to y -0.1 the inner mix is pure throat; a little above 0 it is night. The outer one then
    // brightens the back, by 0.78 at y 0.13. Fin and eyes are added later and keep their colours.
    mesh.colors[i] = Mix(Mix(kThroat, kNight, place.y * 9 + 0.9F), Shade(kNight, 1.8F), place.y * 6);
  }
  clay.color = Shade(kNight, 1.4F);
  clay.Leaf({0, 0.12F, -0.06F}, {0, 0.2F, -0.2F}, {0, 0.09F, -0.17F});
  for (const float side : {-1.0F, 1.0F}) {
    clay.color = kEye;
    clay.Blob({side * 0.134F, 0.05F, 0.36F}, {0.014F, 0.02F, 0.026F}, 0, kEye);
    clay.color = kPupil;
    clay.Blob({side * 0.143F, 0.051F, 0.37F}, {0.007F, 0.01F, 0.008F}, 0, kPupil);
  }
}

// Stars on its back. For the Glow shader.
void WhaleStars(Clay& clay) {
  for (int i = 0; i < 90; ++i) {
    // Cut to a whole number this is 1 to 5, so ring + 1 is at most 6 and stays within the eight
    // entries. Snout and tail end get no stars.
    const auto ring = static_cast<std::size_t>(clay.Chance(1, 5.99F));
    const Vec4 at = kWhale[ring] + (kWhale[ring + 1] - kWhale[ring]) * clay.Chance();
    // Measured from straight up. 1.7 is slightly more than a quarter turn, so the stars cover the
    // back and end just below the sides.
    const float angle = clay.Chance(-1.7F, 1.7F);
    clay.color = Mix(kStars, White, clay.Chance());
    // Puts the star on the same oval that WhaleBody draws at that place, so a change to kWhale
    // moves skin and stars together.
    clay.Blob({std::sin(angle) * at.y, at.w + std::cos(angle) * at.z, at.x}, Vec3(clay.Chance(0.002F, 0.005F)), 0,
              clay.color);
  }
}

void WhaleJaw(Clay& clay) {
  clay.Rings({{{0, 0, -0.14F}, Vec2(0.1F, 0.06F), kThroat},
              {{0, -0.012F, 0}, Vec2(0.138F, 0.084F), kThroat},
              {{0, -0.016F, 0.12F}, Vec2(0.124F, 0.066F), kThroat},
              {{0, 0, 0.24F}, Vec2(0.072F, 0.03F), kThroat},
              {{0, 0.01F, 0.27F}, Vec2(0.03F, 0.01F), kThroat}},
             12, {0, 0, 1});
  clay.Smooth();
  Mesh& mesh = clay.mesh();
  for (std::size_t i = 0; i < clay.size(); ++i) {  // its grooves
    // Stripes 1/90 wide, dark and light by turns. floor has to come before the cast: cutting -0.5
    // and 0.5 both to 0 would make the stripe in the middle twice as wide.
    const bool isGroove = static_cast<int>(std::floor(mesh.vertices[i].x * 90)) % 2 == 0;
    mesh.colors[i] = Shade(kThroat, isGroove ? 0.75F : 1);
  }
}

void WhaleFin(Clay& clay) {
  clay.color = kNight;
  // One fin, reaching towards +x from a root near the origin; nothing here mirrors it.
  clay.Leaf({0, 0, 0.05F}, {0.16F, -0.03F, 0}, {0.26F, -0.05F, -0.1F}, {0.02F, 0, -0.06F});
  clay.color = kStars;
  // Shares two corners with the leaf above, so the light runs along the edge of the fin.
  clay.Leaf({0.26F, -0.05F, -0.1F}, {0.16F, -0.03F, 0}, {0.2F, -0.03F, -0.02F});
}

void WhaleFluke(Clay& clay) {
  clay.color = kNight;
  for (const float side : {-1.0F, 1.0F}) {
    clay.Leaf({0, 0, 0.03F}, {side * 0.1F, 0.01F, -0.02F}, {side * 0.2F, 0.02F, -0.1F}, {0, 0, -0.06F});
  }
}

void Whale(Clay& clay, unsigned part) {
  // The stars are a part apart from the body so that they can be drawn with another shader. As
  // with Dragon, the order gives the numbers: 0 is the body, 4 the stars.
  constexpr std::array parts{&WhaleBody, &WhaleJaw, &WhaleFin, &WhaleFluke, &WhaleStars};
  parts[part % parts.size()](clay);
}

}  // namespace

const std::vector<ReadyShape>& MonsterShapes() {
  // Made once, on the first call. Each entry is a whole monster, and the number passed to its
  // function chooses the part.
  static const std::vector<ReadyShape> shapes{{"dragon", &Dragon}, {"crab", &Crab}, {"whale", &Whale}};
  return shapes;
}

}  // namespace engine
