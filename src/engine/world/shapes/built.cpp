/*
 * Models things that people build, out of boxes, lathed bodies and single faces. Each function
 * adds its parts to the Clay it is given, and BuiltShapes pairs the functions with the names by
 * which they are found. The clay's colour stays until it is set again, so it has to be set before
 * the parts that wear it. Where `kind` is used, a remainder turns any number into one of a few
 * variants, while Chance varies details.
 */
#include <cmath>

#include "engine/world/shapes/clay.h"

namespace engine {

namespace {

constexpr Color kPlank{0.66F, 0.49F, 0.33F, 1}, kPost{0.45F, 0.33F, 0.23F, 1}, kWhite{0.95F, 0.94F, 0.90F, 1};
constexpr Color kRed{0.82F, 0.29F, 0.25F, 1}, kRoof{0.70F, 0.33F, 0.26F, 1}, kGlass{0.99F, 0.86F, 0.52F, 1};

// Runs one unit along z from the origin, half a unit wide; walked on at height 0, its posts reach down.
void Pier(Clay& clay, unsigned) {
  // Ten planks lie 0.1 apart and are 0.086 deep, which leaves gaps of 0.014.
  constexpr int planks = 10;
  for (int i = 0; i < planks; ++i) {
    clay.color = Shade(kPlank, clay.Chance(0.82F, 1.08F));
    const float along = (static_cast<float>(i) + 0.5F) / planks;
    // Centred at -0.015 and 0.03 thick, so the upper side lies exactly at 0.
    clay.Box({clay.Chance(-0.01F, 0.01F), -0.015F, along}, {0.42F, 0.03F, 0.086F});
  }
  clay.color = kPost;
  for (const float z : {0.06F, 0.5F, 0.94F}) {
    // The posts reach from -0.33 up to 0.09, a little above the planks.
    for (const float x : {-0.2F, 0.2F}) clay.Box({x, -0.12F, z}, {0.045F, 0.42F, 0.045F});
  }
}

void Hut(Clay& clay, unsigned kind) {
  static constexpr Color kWalls[] = {
      {0.72F, 0.52F, 0.35F, 1}, kWhite, {0.55F, 0.70F, 0.78F, 1}, {0.80F, 0.36F, 0.30F, 1}};
  // Walls repeat after four kinds and roofs after two, so a wall colour always comes with the same
  // roof: kind 1 is white with a grey roof, kind 2 blue with a red one.
  const Color wall = kWalls[kind % std::size(kWalls)];
  clay.color = wall;
  clay.Box({0, 0.3F, 0}, {0.8F, 0.6F, 0.6F});
  // The gables stand on the box, whose top is at 0.6. Each is given twice with its corners in
  // opposite order, so that it can be seen from both sides.
  clay.Triangle({-0.4F, 0.6F, -0.3F}, {-0.4F, 0.6F, 0.3F}, {-0.4F, 0.95F, 0});
  clay.Triangle({0.4F, 0.6F, 0.3F}, {0.4F, 0.6F, -0.3F}, {0.4F, 0.95F, 0});
  clay.Triangle({-0.4F, 0.6F, 0.3F}, {-0.4F, 0.6F, -0.3F}, {-0.4F, 0.95F, 0});
  clay.Triangle({0.4F, 0.6F, -0.3F}, {0.4F, 0.6F, 0.3F}, {0.4F, 0.95F, 0});
  clay.color = kind % 2 == 0 ? kRoof : Color{0.38F, 0.42F, 0.50F, 1};
  for (const float side : {-1.0F, 1.0F}) {
    // Reaches past the walls by 0.08 in x and 0.07 in z. Above the wall at z 0.3 the roof is at
    // about 0.615, just clear of the box's top at 0.6.
    clay.Leaf({-0.48F, 0.53F, side * 0.37F}, {-0.48F, 0.98F, 0}, {0.48F, 0.98F, 0}, {0.48F, 0.53F, side * 0.37F});
  }
  clay.color = kPost;
  // Centred just outside the wall at z -0.3, so the front stands out by 0.015. Level with the
  // wall, the two faces would fight for the same pixels; the window below does the same.
  clay.Box({0.15F, 0.2F, -0.305F}, {0.17F, 0.4F, 0.02F});
  clay.color = kGlass;
  clay.Box({-0.18F, 0.34F, -0.305F}, {0.18F, 0.16F, 0.02F});
  clay.color = Shade(kWhite, 0.7F);
  clay.Box({0.25F, 0.95F, 0.1F}, {0.1F, 0.3F, 0.1F});
}

// Two units long along z; floats with the water at 0.
void Boat(Clay& clay, unsigned kind) {
  static constexpr Color kHulls[] = {kRed, {0.25F, 0.50F, 0.68F, 1}, kWhite, {0.36F, 0.58F, 0.42F, 1}};
  const Color hull = kHulls[kind % std::size(kHulls)];
  struct Rib {
    float z, wide, low, high;
  };
  // Cross-sections from stern to bow; `wide` is half the width at the rim, and the bottom has 0.55
  // of it. The rib at 0.1 is thus 0.8 wide above and 0.44 below. The last is almost closed, so the
  // bow needs no plate.
  constexpr Rib ribs[] = {{-0.95F, 0.30F, -0.05F, 0.30F},
                          {-0.5F, 0.38F, -0.12F, 0.26F},
                          {0.1F, 0.40F, -0.12F, 0.26F},
                          {0.6F, 0.28F, -0.08F, 0.32F},
                          {1.0F, 0.02F, 0.12F, 0.44F}};
  // Each pair of neighbouring ribs makes one section, so five ribs give four.
  for (std::size_t i = 0; i + 1 < std::size(ribs); ++i) {
    const Rib &a = ribs[i], &b = ribs[i + 1];
    for (const float side : {-1.0F, 1.0F}) {
      const Vec3 lowA{side * a.wide * 0.55F, a.low, a.z}, highA{side * a.wide, a.high, a.z};
      const Vec3 lowB{side * b.wide * 0.55F, b.low, b.z}, highB{side * b.wide, b.high, b.z};
      clay.color = hull;
      // Mirroring a side turns its faces round, so the order of corners is swapped for the left
      // one. The quad after it has the opposite order and forms the inside.
      side < 0 ? clay.Quad(lowA, lowB, highB, highA) : clay.Quad(lowA, highA, highB, lowB);
      clay.color = Shade(kPlank, 0.85F);
      side < 0 ? clay.Quad(lowA, highA, highB, lowB) : clay.Quad(lowA, lowB, highB, highA);
      clay.color = kWhite;
      // A strip along the upper edge, 0.03 outwards and 0.03 up.
      const Vec3 rim{side * 0.03F, 0.03F, 0};
      clay.Leaf(highA, highB, highB + rim, highA + rim);
    }
    clay.color = kPlank;
    clay.Leaf({-a.wide * 0.42F, a.low + 0.05F, a.z}, {-b.wide * 0.42F, b.low + 0.05F, b.z},
              {b.wide * 0.42F, b.low + 0.05F, b.z}, {a.wide * 0.42F, a.low + 0.05F, a.z});
  }
  clay.color = hull;
  // Closes the stern. Its corners repeat the first rib, with 0.165 = 0.3 * 0.55, and must change
  // along with it.
  clay.Leaf({-0.165F, -0.05F, -0.95F}, {-0.3F, 0.3F, -0.95F}, {0.3F, 0.3F, -0.95F}, {0.165F, -0.05F, -0.95F});
  clay.color = kPlank;
  for (const float z : {-0.55F, 0.2F}) clay.Box({0, 0.17F, z}, {0.54F, 0.04F, 0.18F});
}

void SailBoat(Clay& clay, unsigned kind) {
  Boat(clay, kind);
  clay.color = kPost;
  clay.Box({0, 1.0F, 0.1F}, {0.05F, 1.8F, 0.05F});
  clay.color = kWhite;
  // The lower back corner is set 0.1 to the side, so the sail looks filled with wind.
  clay.Leaf({0, 0.45F, 0.04F}, {0.1F, 0.45F, -0.85F}, {0, 1.85F, 0.04F});
  // Red hulls have kinds divisible by four and so get the yellow sail; red on red does not occur.
  clay.color = kind % 2 == 0 ? Color{0.98F, 0.75F, 0.35F, 1} : kRed;
  clay.Leaf({0, 0.5F, 0.95F}, {0.06F, 0.55F, 0.2F}, {0, 1.6F, 0.14F});
}

void Lighthouse(Clay& clay, unsigned) {
  std::vector<Clay::Ring> rings;
  for (int i = 0; i < 6; ++i) {
    // Six bands of 0.13 each; the radius shrinks from 0.15 to 0.111 at the foot of the last.
    const float low = static_cast<float>(i) * 0.13F, wide = 0.15F - low * 0.06F;
    const Color tone = i % 2 == 0 ? kWhite : kRed;
    rings.push_back({{0, low, 0}, Vec2(wide), tone});
    // Each band has two rings of its own in one tone, and the next starts 0.001 higher. Shared
    // rings would let red and white run into each other.
    rings.push_back({{0, low + 0.129F, 0}, Vec2(wide - 0.006F), tone});
  }
  clay.Rings(rings, 10);
  clay.color = kGlass;
  // Points are radius and height. The lamp goes on where the tower ends, near 0.78, and the roof
  // closes to a tip at 1.
  clay.Lathe({{0.07F, 0.78F}, {0.07F, 0.88F}}, 8);
  clay.color = kRed;
  clay.Lathe({{0.10F, 0.88F}, {0, 1}}, 8);
  clay.color = Shade(kWhite, 0.6F);
  clay.Lathe({{0.12F, 0.76F}, {0.12F, 0.78F}}, 8);
}

void Lantern(Clay& clay, unsigned) {
  clay.color = kPost;
  clay.Box({0, 0.45F, 0}, {0.05F, 0.9F, 0.05F});
  clay.Box({0.1F, 0.88F, 0}, {0.24F, 0.04F, 0.04F});
  clay.color = kGlass;
  // The lamp hangs 0.2 to the side under the arm, while the origin stays at the foot of the post.
  clay.Box({0.2F, 0.78F, 0}, {0.1F, 0.13F, 0.1F});
}

void Barrel(Clay& clay, unsigned) {
  clay.color = kPlank;
  clay.Lathe({{0.3F, 0}, {0.37F, 0.3F}, {0.37F, 0.5F}, {0.3F, 0.8F}}, 9);
  clay.color = Shade(kPost, 0.7F);
  // The hoops need a larger radius than the staves: at height 0.22 the barrel measures about 0.351
  // and the hoop 0.375, or it would vanish inside.
  clay.Lathe({{0.375F, 0.22F}, {0.385F, 0.28F}}, 9);
  clay.Lathe({{0.385F, 0.52F}, {0.375F, 0.58F}}, 9);
}

void Buoy(Clay& clay, unsigned) {
  clay.color = kRed;
  // Widest at height 0 and reaching down to -0.2, so it seems to float when its origin lies at the
  // water's surface.
  clay.Lathe({{0.1F, -0.2F}, {0.3F, 0}, {0.28F, 0.2F}}, 9);
  clay.color = kWhite;
  clay.Lathe({{0.2F, 0.2F}, {0.1F, 0.7F}}, 7);
  clay.color = kGlass;
  clay.Lathe({{0.08F, 0.7F}, {0.05F, 0.82F}}, 6);
}

// Two posts and a beam, as stands in shrines.
void Gate(Clay& clay, unsigned) {
  clay.color = kRed;
  // The posts start at -0.3, so uneven ground does not leave them hanging. Their tops at 0.84 end
  // inside the beam, which begins at 0.83.
  for (const float x : {-0.38F, 0.38F}) clay.Lathe({{0.05F, -0.3F}, {0.042F, 0.84F}}, 7, 0, {x, 0, 0});
  clay.Box({0, 0.66F, 0}, {0.92F, 0.06F, 0.05F});
  clay.color = Shade(kRed, 0.75F);
  clay.Box({0, 0.87F, 0}, {1.14F, 0.08F, 0.11F});
  clay.color = {0.2F, 0.2F, 0.25F, 1};
  clay.Box({0, 0.93F, 0}, {1.24F, 0.04F, 0.14F});
}

void Bridge(Clay& clay, unsigned) {
  constexpr int steps = 10;
  const auto at = [](int i) {
    const float along = static_cast<float>(i) / steps * 2 - 1;
    // A parabola over x from -0.5 to 0.5, with height 0 at both ends and 0.22 in the middle.
    return Vec3(along * 0.5F, 0.22F * (1 - along * along), 0);
  };
  for (int i = 0; i < steps; ++i) {
    const Vec3 a = at(i), b = at(i + 1), middle = (a + b) / 2.0F;
    // Tilts each piece along its stretch of the arch. The first rises 0.0792 over 0.1, which is
    // about 38 degrees.
    const float angle = std::atan2(b.y - a.y, b.x - a.x) * Math::ToDegrees;
    clay.color = Shade(kPlank, clay.Chance(0.85F, 1.05F));
    clay.Box(middle, {0.104F, 0.02F, 0.2F}, Math::FromEuler({0, 0, angle}));
    clay.color = kRed;
    for (const float z : {-0.095F, 0.095F}) {
      clay.Box(middle + Vec3(0, 0.09F, z), {0.104F, 0.015F, 0.012F}, Math::FromEuler({0, 0, angle}));
      if (i % 2 == 0) clay.Box(a + Vec3(0, 0.05F, z), {0.014F, 0.1F, 0.014F});
    }
  }
}

// Of a sunken temple; every second one has lost its head.
void Column(Clay& clay, unsigned kind) {
  clay.color = {0.72F, 0.72F, 0.68F, 1};
  // Broken columns end between 0.4 and 0.7; whole ones take no chance value.
  const float tall = kind % 2 == 0 ? 1 : clay.Chance(0.4F, 0.7F);
  clay.Box({0, 0.02F, 0}, {0.3F, 0.08F, 0.3F});
  // The shaft of a whole column ends at 0.9, inside the head, which begins at 0.89.
  clay.Lathe({{0.11F, 0.05F}, {0.09F, tall * 0.9F}}, 8, kind % 2 == 0 ? 0 : 0.08F);
  if (kind % 2 == 0) clay.Box({0, 0.94F, 0}, {0.3F, 0.1F, 0.3F});
}

// A string of little flags from -0.5 to 0.5.
void Flags(Clay& clay, unsigned) {
  static constexpr Color kTones[] = {kRed, {0.98F, 0.78F, 0.30F, 1}, {0.30F, 0.62F, 0.86F, 1}, kWhite};
  constexpr int flags = 14;
  const auto at = [](float i) {
    const float along = i / flags - 0.5F;
    // The string hangs from height 0 at both ends to -0.09 in the middle: 0.5 * 0.5 * 0.36 is
    // 0.09.
    return Vec3(along, along * along * 0.36F - 0.09F, 0);
  };
  for (int i = 0; i < flags; ++i) {
    const auto from = static_cast<float>(i);
    clay.color = kTones[static_cast<std::size_t>(i) % std::size(kTones)];
    // Each flag takes 0.1 to 0.9 of its share, which leaves a gap to the next, and its tip hangs
    // 0.07 below the string.
    clay.Leaf(at(from + 0.1F), at(from + 0.9F), at(from + 0.5F) - Vec3(0, 0.07F, 0));
  }
}

// Light that falls through the surface, seen from below. For the Glow shader.
void Beam(Clay& clay, unsigned) {
  const auto strip = [&clay](float left, float right, Color a, Color b) {
    // The foot is 1.7 times as wide as the top. Added light makes black invisible, so the beam
    // fades out downwards and to both sides, and is brightest at the top of the middle, where the
    // strips meet.
    clay.Triangle({left * 1.7F, 0, 0}, {left, 1, 0}, {right, 1, 0}, Black, a, b);
    clay.Triangle({left * 1.7F, 0, 0}, {right, 1, 0}, {right * 1.7F, 0, 0}, Black, b, Black);
  };
  strip(-0.5F, 0, Black, White);
  strip(0, 0.5F, White, Black);
}

// Lies open, one unit wide, its lines along x.
void Book(Clay& clay, unsigned) {
  constexpr Color paper{0.99F, 0.96F, 0.88F, 1}, ink{0.55F, 0.60F, 0.66F, 1}, fish{0.25F, 0.62F, 0.86F, 1};
  for (const float side : {-1.0F, 1.0F}) {
    const Quat turn = Math::FromEuler({0, 0, side * 9});
    // Mirrors x first and then turns by 9 degrees, so both halves rise from the spine towards
    // their outer edges.
    const auto on = [&](float x, float y, float z) { return turn * Vec3(side * x, y, z); };
    clay.color = {0.20F, 0.42F, 0.66F, 1};
    clay.Box(on(0.26F, 0.01F, 0), {0.52F, 0.025F, 0.76F}, turn);
    clay.color = paper;
    clay.Box(on(0.24F, 0.05F, 0), {0.47F, 0.07F, 0.70F}, turn);
    clay.color = ink;
    for (int line = 0; line < 5; ++line) {
      if (side < 0 && line > 2) continue;  // there is a picture
      // The pages end at 0.085 and the lines at 0.089, so the ink stands out just enough to be
      // seen.
      clay.Box(on(0.24F, 0.086F, 0.24F - static_cast<float>(line) * 0.11F), {0.34F, 0.006F, 0.025F}, turn);
    }
    if (side > 0) continue;
    clay.color = fish;
    clay.Box(on(0.22F, 0.088F, -0.2F), {0.2F, 0.01F, 0.1F}, turn);
    clay.Leaf(on(0.32F, 0.094F, -0.2F), on(0.42F, 0.094F, -0.13F), on(0.42F, 0.094F, -0.27F));
  }
  clay.color = kRed;
  // The ribbon reaches to z -0.52, which is 0.14 beyond the cover.
  clay.Box({0.03F, 0.08F, -0.42F}, {0.05F, 0.01F, 0.2F});
}

// A cup with two handles on its foot; every kind has a metal of its own.
void Trophy(Clay& clay, unsigned kind) {
  static constexpr Color kMetals[] = {{0.98F, 0.76F, 0.24F, 1}, {0.80F, 0.84F, 0.90F, 1}, {0.84F, 0.54F, 0.32F, 1}};
  const Color metal = kMetals[kind % std::size(kMetals)];
  clay.color = {0.30F, 0.24F, 0.24F, 1};
  clay.Box({0, 0.07F, 0}, {0.36F, 0.14F, 0.36F});
  clay.color = metal;
  // Marks where the cup begins, so that Smooth below leaves the foot before it alone; the handles
  // are added after it.
  const std::size_t first = clay.size();
  clay.Lathe({{0.15F, 0.14F}, {0.05F, 0.22F}, {0.04F, 0.36F}, {0.16F, 0.46F}, {0.25F, 0.68F}, {0.28F, 0.98F}}, 14);
  clay.color = Shade(metal, 0.7F);
  // The inside: from the rim at 0.28 inwards and down to height 0.6, so the cup looks hollow from
  // above.
  clay.Lathe({{0.28F, 0.98F}, {0.24F, 0.97F}, {0.05F, 0.6F}}, 14);
  clay.Smooth(first);
  clay.color = metal;
  for (const float side : {-1.0F, 1.0F}) {
    // Both ends of a handle touch or enter the wall of the cup, which is about 0.27 wide at 0.88
    // and 0.2 at 0.56.
    clay.Tube({{side * 0.25F, 0.88F, 0}, {side * 0.42F, 0.86F, 0}, {side * 0.42F, 0.66F, 0}, {side * 0.2F, 0.56F, 0}},
              0.03F, 0.03F, 5);
  }
}

// A broken hull on the ground.
void Wreck(Clay& clay, unsigned) {
  clay.color = {0.36F, 0.30F, 0.26F, 1};
  for (int i = 0; i < 7; ++i) {
    // Seven pairs of ribs from z -1 to 1, with half a width of 0.36 amidships and 0.144 at the
    // ends.
    const float along = static_cast<float>(i) / 6 * 2 - 1, wide = 0.36F * (1 - along * along * 0.6F);
    for (const float side : {-1.0F, 1.0F}) {
      // Each rib ends at a height of its own between 0.35 and 0.62, which makes the hull look
      // broken.
      clay.Tube({{0, 0, along}, {side * wide, 0.14F, along}, {side * wide * 1.15F, clay.Chance(0.35F, 0.62F), along}},
                0.035F, 0.022F, 4);
    }
  }
  clay.Box({0, 0, 0}, {0.08F, 0.08F, 2.1F});
  clay.Box({0.08F, 0.55F, 0.2F}, {0.05F, 1.1F, 0.05F}, Math::FromEuler({0, 0, -14}));
}

}  // namespace

// Built on the first call and kept from then on, so the reference stays valid. The names count,
// not those of the functions: Hut is found as "house". A new shape needs an entry here, as the
// functions cannot be reached from other files.
const std::vector<ReadyShape>& BuiltShapes() {
  static const std::vector<ReadyShape> shapes{{"pier", &Pier},
                                              {"house", &Hut},
                                              {"boat", &Boat},
                                              {"sailboat", &SailBoat},
                                              {"lighthouse", &Lighthouse},
                                              {"lantern", &Lantern},
                                              {"barrel", &Barrel},
                                              {"buoy", &Buoy},
                                              {"gate", &Gate},
                                              {"bridge", &Bridge},
                                              {"wreck", &Wreck},
                                              {"book", &Book},
                                              {"trophy", &Trophy},
                                              {"column", &Column},
                                              {"flags", &Flags},
                                              {"beam", &Beam}};
  return shapes;
}

}  // namespace engine
