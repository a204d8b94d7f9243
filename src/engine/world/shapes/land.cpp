/*
 * Makes landscape, ice and sky shapes in a Clay and lists them by name in LandShapes. Mountain,
 * Volcano, Hill and Shore pass a height function and a colour function to the template Land, which
 * lays the rings of triangles; the others place their own faces, blobs or rings. The kind seeds
 * the noise and, through a remainder, picks variants such as snow, stone or the number of puffs,
 * so many kinds share a look but differ in form.
 */
#include <cmath>

#include "engine/world/shapes/clay.h"

namespace engine {

namespace {

constexpr Color kRock{0.47F, 0.47F, 0.50F, 1}, kDarkRock{0.34F, 0.35F, 0.40F, 1}, kSnow{0.95F, 0.97F, 1, 1};
constexpr Color kGrass{0.42F, 0.60F, 0.27F, 1}, kMeadow{0.55F, 0.69F, 0.32F, 1}, kSand{0.90F, 0.80F, 0.58F, 1};
constexpr Color kWood{0.20F, 0.39F, 0.26F, 1}, kClay{0.72F, 0.44F, 0.29F, 1};
constexpr Color kIce{0.86F, 0.94F, 0.99F, 1}, kBlueIce{0.52F, 0.75F, 0.88F, 1};

// A round piece of land, one unit wide to each side, whose height and colour follow from the place.
template <class Height, class Tone>
void Land(Clay& clay, int rings, int sides, Height height, Tone tone) {
  const auto at = [&](int ring, int side) {
    const float wide = static_cast<float>(ring) / static_cast<float>(rings);
    // Each ring is turned half a step further than the one inside it, so a corner lies between two
    // inner ones and the triangles interlock. At ring 0 all corners fall on the middle, so the
    // first face of each pair there has no area.
    const float turn = (static_cast<float>(side) + static_cast<float>(ring) / 2) / static_cast<float>(sides);
    const Vec3 place{wide * std::sin(turn * 2 * Math::Pi), 0, wide * std::cos(turn * 2 * Math::Pi)};
    return Vec3(place.x, height(place.x, place.z, wide), place.z);
  };
  const auto face = [&](Vec3 a, Vec3 b, Vec3 c) {
    const Vec3 normal = Math::Normal(Math::Cross(b - a, c - a));
    // The colour is asked for once, at the middle of the face and after its heights are known, so
    // a face has a single tone.
    const Color color = tone((a + b + c) / 3.0F, normal);
    clay.Triangle(a, b, c, color, color, color);
  };
  for (int ring = 0; ring < rings; ++ring) {
    for (int side = 0; side < sides; ++side) {
      const Vec3 right = at(ring, side + 1), out = at(ring + 1, side);
      // This order of corners makes the normals point up, which Mountain needs when it tests
      // normal.y for snow.
      face(at(ring, side), out, right);
      face(right, out, at(ring + 1, side + 1));
    }
  }
}

// One unit high. Woods at the foot, rock above, snow on top of every second kind.
void Mountain(Clay& clay, unsigned kind) {
  const bool snowy = kind % 2 == 0;
  const auto height = [kind](float x, float z, float wide) {
    // Folding the noise at 0 turns its zero lines into sharp crests.
    const float ridge = 1 - std::abs(Noise(x * 2.3F, z * 2.3F, kind));
    // wide never passes 1, so the base is not negative; pow would give NaN for a negative base
    // with this exponent.
    const float slope = std::pow(1 - wide, 1.15F);
    // On the outermost ring the slope is 0 and the noise is left out, so the whole rim lies at
    // -0.02, just below the ground.
    return slope * (0.62F + 0.38F * ridge) + (wide < 0.95F ? 0.06F * Noise(x * 7, z * 7, kind + 9) : -0.02F);
  };
  const auto tone = [&](Vec3 place, Vec3 normal) {
    const float edge = 0.07F * Noise(place.x * 9, place.z * 9, kind + 5);
    // Steep faces stay bare, even above the snow line. The noise in edge makes that line ragged.
    if (snowy && place.y > 0.60F + edge && normal.y > 0.35F) return kSnow;
    if (place.y > 0.30F + edge) return Mix(kRock, kDarkRock, 0.5F + 0.8F * edge * 7);
    return Mix(kWood, kGrass, 0.25F + edge * 5);
  };
  Land(clay, 8, 18, height, tone);
}

// Burnt slopes up to a crater of fire.
void Volcano(Clay& clay, unsigned kind) {
  constexpr Color ash{0.30F, 0.25F, 0.28F, 1}, ember{1, 0.45F, 0.12F, 1};
  const auto height = [kind](float x, float z, float wide) {
    const float slope = std::pow(1 - wide, 1.35F) + 0.05F * Noise(x * 6, z * 6, kind);
    // Of the 9 rings, 0 and 1 lie within 0.14 and form the crater floor at 0.66. Ring 2, at wide
    // 0.22, has a slope of about 0.71 before noise and stands around it as a lip. The min cuts off
    // the peak.
    return wide > 0.98F ? -0.02F : wide < 0.14F ? 0.66F : std::min(slope, 0.82F + 0.06F * Noise(x * 20, z * 20, kind));
  };
  const auto tone = [&](Vec3 place, Vec3) {
    const float wide = std::sqrt(place.x * place.x + place.z * place.z);
    // Depends on the direction alone, so a stream of fire runs straight down from the top until
    // place.y falls to 0.22.
    const float stream = Noise(std::atan2(place.x, place.z) * 4.5F, 3, kind + 4);
    if (wide < 0.17F || (stream > 0.5F && place.y > 0.22F)) return ember;
    return Mix(ash, kDarkRock, 0.5F + 0.5F * Noise(place.x * 9, place.z * 9, kind));
  };
  Land(clay, 9, 20, height, tone);
}

void Hill(Clay& clay, unsigned kind) {
  const auto height = [kind](float x, float z, float wide) {
    // Squared, this is 1 in the middle, 0.5 halfway and 0 at the edge, level at both ends, which
    // gives a round top and a soft foot.
    const float round = std::cos(wide * Math::Pi / 2);
    return wide > 0.98F ? -0.03F : round * round * (0.8F + 0.2F * Noise(x * 3, z * 3, kind));
  };
  const auto tone = [kind](Vec3 place, Vec3) {
    return Mix(kGrass, kMeadow, 0.5F + 0.5F * Noise(place.x * 5, place.z * 5, kind + 3));
  };
  Land(clay, 5, 14, height, tone);
}

// Flat land whose ragged edge dips under the water: -0.5 to 0.5 high, the water at 0. Grass, sand, clay or snow.
void Shore(Clay& clay, unsigned kind) {
  const auto height = [kind](float x, float z, float wide) {
    const float rag = 0.16F * Noise(x * 3.1F, z * 3.1F, kind) + 0.05F * Noise(x * 9, z * 9, kind + 2);
    // Without noise the land is level at 0.35 out to wide 0.69, meets the water at 0.80 and
    // reaches -0.5 near 0.96. rag shifts all three, which bends the coast.
    return Math::Clamp((0.80F + rag - wide) * 3.2F, -0.5F, 0.35F) + 0.06F * Noise(x * 8, z * 8, kind + 1);
  };
  // Both lists go by the same remainder of kind and must keep the same order and length.
  const Color tops[] = {kGrass, kSand, kClay, kSnow}, rims[] = {kSand, kSand, kClay, kBlueIce};
  const auto tone = [&](Vec3 place, Vec3) {
    const float patch = 0.5F + 0.5F * Noise(place.x * 6, place.z * 6, kind + 7);
    const Color top = tops[kind % 4], rim = rims[kind % 4];
    // The rim colour starts a little above the water, so a beach shows, and covers all that is
    // below.
    return place.y < 0.14F ? Shade(rim, 0.85F + 0.15F * patch) : Mix(top, Shade(top, 1.16F), patch);
  };
  Land(clay, 9, 22, height, tone);
}

// A square of low dunes from -0.5 to 0.5, for the bottom of seas: sand, pebbles or ice.
void Ground(Clay& clay, unsigned kind) {
  constexpr int fields = 16;
  const Color tones[] = {kSand, kRock, kBlueIce};
  const auto at = [kind](int i, int j) {
    const float x = static_cast<float>(i) / fields - 0.5F, z = static_cast<float>(j) / fields - 0.5F;
    // The height depends on i and j alone, so fields that share a corner agree on it and leave no
    // gap.
    return Vec3(x, 0.5F * Noise(x * 7, z * 7, kind) + 0.2F * Noise(x * 17, z * 17, kind + 1), z);
  };
  for (int i = 0; i < fields; ++i) {
    for (int j = 0; j < fields; ++j) {
      clay.color = Shade(tones[kind % std::size(tones)], clay.Chance(0.92F, 1.04F));
      clay.Quad(at(i, j), at(i, j + 1), at(i + 1, j + 1), at(i + 1, j));
    }
  }
}

void Rock(Clay& clay, unsigned kind) {
  clay.color = Mix(kRock, kMeadow, clay.Chance() * 0.15F);
  clay.Blob({0, 0.25F, 0}, {0.5F, 0.38F, 0.45F}, 0.22F, kDarkRock);
  // Kinds 1, 4, 7 and so on get a smaller stone at their side.
  if (kind % 3 == 1) clay.Blob({0.42F, 0.12F, 0.12F}, {0.25F, 0.2F, 0.24F}, 0.2F, kDarkRock);
}

void Cliff(Clay& clay, unsigned kind) {
  const Color stone = kind % 2 == 0 ? kRock : kClay;
  std::vector<Clay::Ring> rings;
  for (int i = 0; i <= 5; ++i) {
    const float height = static_cast<float>(i) / 5;
    // Six rings from height 0 to 1. The radius shrinks from 0.5 to 0.34, give or take 0.05, and
    // the last ring takes the colour of the top.
    rings.push_back({{clay.Chance(-0.05F, 0.05F), height, 0},
                     Vec2(0.5F - 0.16F * height + clay.Chance(-0.05F, 0.05F)),
                     i == 5 ? Mix(kGrass, stone, kind % 2 == 0 ? 0 : 0.7F) : Shade(stone, clay.Chance(0.8F, 1.1F)),
                     clay.Chance()});
  }
  clay.Rings(rings, 9, {0, 1, 0}, 0.14F);
}

// A wall of rock with a hole to sail through.
void Arch(Clay& clay, unsigned kind) {
  const Color stone = kind % 2 == 0 ? kRock : kClay;
  const float tall = 0.95F;
  for (int i = 0; i < 9; ++i) {
    // Dividing by 8 puts the ninth blob at half a turn, so the feet stand at x -0.6 and 0.6 and
    // the fifth blob is the crown at 0.95.
    const float angle = static_cast<float>(i) / 8 * Math::Pi;
    clay.color = Shade(stone, clay.Chance(0.85F, 1.1F));
    clay.Blob({-std::cos(angle) * 0.6F, std::sin(angle) * tall, 0}, {0.26F, 0.24F, 0.26F}, 0.2F, Shade(stone, 0.7F));
  }
}

void Iceberg(Clay& clay, unsigned kind) {
  std::vector<Clay::Ring> rings{{{0, -0.3F, 0}, Vec2(0.55F), kBlueIce}, {{0, 0.05F, 0}, Vec2(0.52F), kBlueIce}};
  const float lean = clay.Chance(-0.15F, 0.15F);
  const int steps = 2 + static_cast<int>(kind % 3);
  for (int i = 1; i <= steps; ++i) {
    const float height = static_cast<float>(i) / static_cast<float>(steps);
    // With two steps the rings lie at 0.5 and 0.9 with radii 0.33 and 0.16. The lean grows with
    // the height, so the foot stays in place.
    rings.push_back({{lean * height, 0.1F + height * 0.8F, lean * height}, Vec2(0.5F - height * 0.34F), kIce, 0.4F});
  }
  clay.Rings(rings, 7, {0, 1, 0}, 0.2F);
}

// A flat plate of ice.
void Floe(Clay& clay, unsigned) {
  clay.Rings({{{0, -0.16F, 0}, Vec2(0.46F), kBlueIce},
              {{0, 0.05F, 0}, Vec2(0.5F), kBlueIce},
              {{0, 0.09F, 0}, Vec2(0.47F), kSnow}},
             9, {0, 1, 0}, 0.16F);
}

// A hanging veil of light, bright below and gone above. For the Glow shader.
void Aurora(Clay& clay, unsigned kind) {
  constexpr int folds = 28;
  const auto at = [kind](int i, float high) {
    const float along = static_cast<float>(i) / folds - 0.5F;
    // Both offsets depend on the place along the veil and not on high, so upper and lower edges
    // wave together and the light hangs straight.
    return Vec3(along, high + 0.10F * Noise(along * 5, 0.5F, kind), 0.12F * Noise(along * 7, 3.5F, kind));
  };
  for (int i = 0; i < folds; ++i) {
    const auto tone = [kind](int fold) {
      // 0 at both ends and 1 in the middle, so the veil fades out sideways as well.
      const float edge = std::sin(static_cast<float>(fold) / folds * Math::Pi);
      return Shade(White, edge * (0.65F + 0.35F * Noise(static_cast<float>(fold) * 0.9F, 7.5F, kind)));
    };
    const Color a = tone(i), b = tone(i + 1);
    const Vec3 low = at(i, 0), next = at(i + 1, 0), high = at(i, 0.5F), nextHigh = at(i + 1, 0.5F);
    clay.Triangle(low, high, nextHigh, a, Black, Black);
    clay.Triangle(low, nextHigh, next, a, Black, b);
    // A narrow strip that fades from the bright line down to black, so the lower edge is not cut
    // off hard.
    clay.Triangle(at(i, -0.05F), low, next, Black, a, b);
    clay.Triangle(at(i, -0.05F), next, at(i + 1, -0.05F), Black, b, Black);
  }
}

void Cloud(Clay& clay, unsigned kind) {
  const int puffs = 4 + static_cast<int>(kind % 3);
  for (int i = 0; i < puffs; ++i) {
    const float along = (static_cast<float>(i) + 0.5F) / static_cast<float>(puffs) - 0.5F;
    // The middle puffs are the largest: with four of them the sizes are 0.18, 0.28, 0.28 and 0.18
    // before chance is added.
    const float size = 0.13F + 0.2F * (1 - 2 * std::abs(along)) + clay.Chance(0, 0.05F);
    clay.color = {1, 1, 1, 1};
    clay.Blob({along, size * 0.5F, clay.Chance(-0.08F, 0.08F)}, {size, size * 0.75F, size}, 0.06F,
              {0.78F, 0.86F, 0.94F, 1});
  }
  clay.Smooth();
}

}  // namespace

const std::vector<ReadyShape>& LandShapes() {
  static const std::vector<ReadyShape> shapes{{"mountain", &Mountain}, {"volcano", &Volcano}, {"hill", &Hill},
                                              {"shore", &Shore},       {"ground", &Ground},   {"rock", &Rock},
                                              {"cliff", &Cliff},       {"arch", &Arch},       {"iceberg", &Iceberg},
                                              {"floe", &Floe},         {"aurora", &Aurora},   {"cloud", &Cloud}};
  return shapes;
}

}  // namespace engine
