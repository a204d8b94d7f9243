// What is met on the open sea.
#include <array>
#include <cmath>

#include "engine/world/shapes/clay.h"

namespace engine {

namespace {

// --- A marlin, one unit long with the end of its bill at z 0.5

constexpr Color kBack{0.05F, 0.13F, 0.34F, 1}, kFlank{0.10F, 0.38F, 0.72F, 1}, kSilver{0.90F, 0.95F, 0.98F, 1};
constexpr Color kStripe{0.42F, 0.80F, 0.95F, 1}, kSail{0.09F, 0.19F, 0.44F, 1}, kPupil{0.04F, 0.05F, 0.08F, 1};

// Half its height above and below the middle, and half its width.
struct Slice {
  float z, up, down, wide;
};
// Runs from the bill to the tail with z always falling. MarlinBody joins each slice to the next
// one, so a slice out of order would fold the skin back on itself.
constexpr std::array<Slice, 20> kMarlin{
    {{0.500F, 0.002F, 0.002F, 0.002F},  {0.430F, 0.006F, 0.005F, 0.006F},  {0.365F, 0.011F, 0.008F, 0.011F},
     {0.340F, 0.020F, 0.016F, 0.018F},  {0.315F, 0.032F, 0.030F, 0.027F},  {0.285F, 0.046F, 0.043F, 0.035F},
     {0.250F, 0.060F, 0.055F, 0.042F},  {0.205F, 0.071F, 0.064F, 0.046F},  {0.155F, 0.075F, 0.069F, 0.048F},
     {0.100F, 0.073F, 0.070F, 0.047F},  {0.040F, 0.068F, 0.066F, 0.044F},  {-0.020F, 0.060F, 0.060F, 0.039F},
     {-0.080F, 0.051F, 0.052F, 0.034F}, {-0.140F, 0.042F, 0.042F, 0.028F}, {-0.200F, 0.033F, 0.032F, 0.022F},
     {-0.260F, 0.024F, 0.022F, 0.017F}, {-0.320F, 0.016F, 0.014F, 0.013F}, {-0.370F, 0.012F, 0.011F, 0.010F},
     {-0.400F, 0.014F, 0.014F, 0.006F}, {-0.425F, 0.012F, 0.012F, 0.001F}}};

Color SkinOf(float z, float up) {
  const Color side = Mix(kSilver, kFlank, (up + 0.25F) * 2.6F);
  // Whichever is darker wins. The back starts at 0.25 and is full at about 0.67; the tail starts
  // at z -0.34 and is full near -0.375, where 0.035 * 12 * 2.4 is about 1.
  const float dark = std::max(up - 0.25F, (-0.34F - z) * 12);  // towards the back and the tail
  const Color skin = Mix(side, kBack, dark * 2.4F);
  const bool isStriped = z < 0.24F && z > -0.28F && up > -0.35F && up < 0.72F;
  // One stripe for every 0.062 of length. Cutting the cosine off at 0 leaves half of that length
  // as plain skin.
  const float band = isStriped ? std::max(std::cos(z * 2 * Math::Pi / 0.062F), 0.0F) : 0;
  return Mix(skin, kStripe, band * 0.55F);
}

// Each ray is a root and a tip, and two triangles fill the gap to the next ray. Fewer than two
// rays draw nothing.
void Fin(Clay& clay, const std::vector<std::array<Vec3, 2>>& rays, Color root, Color tip) {
  for (std::size_t i = 0; i + 1 < rays.size(); ++i) {
    const auto& [a, b] = rays[i];
    const auto& [c, d] = rays[i + 1];
    // Neighbouring panels differ in brightness, so the rays can be told apart.
    const Color edge = Shade(tip, i % 2 == 0 ? 1.12F : 0.94F);
    clay.Triangle(a, b, d, root, edge, edge);
    clay.Triangle(a, d, c, root, edge, root);
    // The same two triangles with their corners the other way round, so the thin fin has a face on
    // both sides.
    clay.Triangle(a, d, b, root, edge, edge);
    clay.Triangle(a, c, d, root, root, edge);
  }
}

void MarlinBody(Clay& clay) {
  // Along the body the slices of kMarlin lie up to 0.06 apart, almost the length of a stripe, so
  // colours taken at them alone would lose the pattern. Cutting each gap into three gives about
  // three samples to a stripe.
  constexpr int sides = 16, between = 3;
  std::vector<Slice> slices;
  for (std::size_t i = 0; i + 1 < kMarlin.size(); ++i) {
    for (int part = 0; part < between; ++part) {
      const Slice &a = kMarlin[i], &b = kMarlin[i + 1];
      const float t = static_cast<float>(part) / between;
      slices.push_back({Math::Lerp(a.z, b.z, t), Math::Lerp(a.up, b.up, t), Math::Lerp(a.down, b.down, t),
                        Math::Lerp(a.wide, b.wide, t)});
    }
  }
  // The loop stops at two thirds of the last gap, so the end of the tail has to be added: 19 * 3 +
  // 1 = 58 slices.
  slices.push_back(kMarlin.back());
  const auto up = [](int side) { return std::cos(static_cast<float>(side) * 2 * Math::Pi / sides); };
  const auto corner = [&](const Slice& slice, int side) {
    const float high = up(side), wide = std::sin(static_cast<float>(side) * 2 * Math::Pi / sides);
    // Back and belly have their own heights but share the width, so the two halves of the oval
    // meet at the sides.
    return Vec3(wide * slice.wide, high * (high > 0 ? slice.up : slice.down), slice.z);
  };
  for (std::size_t i = 0; i + 1 < slices.size(); ++i) {
    const Slice &front = slices[i], &behind = slices[i + 1];
    // side + 1 goes up to 16, a full turn, which closes the ring at the place of side 0.
    for (int side = 0; side < sides; ++side) {
      const Vec3 a = corner(front, side), b = corner(front, side + 1), c = corner(behind, side + 1),
                 d = corner(behind, side);
      const Color ca = SkinOf(front.z, up(side)), cb = SkinOf(front.z, up(side + 1)),
                  cc = SkinOf(behind.z, up(side + 1)), cd = SkinOf(behind.z, up(side));
      clay.Triangle(a, b, c, ca, cb, cc);
      clay.Triangle(a, c, d, ca, cc, cd);
    }
  }
  // Runs while the clay holds nothing but the body. Marlin adds fins and eyes afterwards, so they
  // are not part of this smoothing.
  clay.Smooth();
}

void Marlin(Clay& clay, unsigned) {
  MarlinBody(clay);
  // The sail: where it stands along the back, and how high.
  constexpr std::array<Vec3, 13> sail{{{0.235F, 0.062F, 0.02F},
                                       {0.222F, 0.066F, 0.085F},
                                       {0.200F, 0.070F, 0.130F},
                                       {0.175F, 0.072F, 0.125F},
                                       {0.150F, 0.073F, 0.098F},
                                       {0.120F, 0.072F, 0.072F},
                                       {0.085F, 0.070F, 0.055F},
                                       {0.045F, 0.066F, 0.044F},
                                       {0.000F, 0.061F, 0.036F},
                                       {-0.045F, 0.055F, 0.030F},
                                       {-0.090F, 0.048F, 0.024F},
                                       {-0.130F, 0.042F, 0.018F},
                                       {-0.165F, 0.036F, 0.002F}}};
  std::vector<std::array<Vec3, 2>> rays;
  // In the table x is the place along the body, y the height of the root and z the length of the
  // ray. The tip leans back by 0.55 of that length: the third ray goes from height 0.070 at z
  // 0.200 to height 0.200 at z 0.1285.
  for (const Vec3& ray : sail) rays.push_back({Vec3(0, ray.y, ray.x), Vec3(0, ray.y + ray.z, ray.x - ray.z * 0.55F)});
  Fin(clay, rays, kBack, kSail);

  // A tail like a sickle.
  for (const float way : {1.0F, -1.0F}) {
    // The lower half is the upper one with y turned over. That also reverses the corners, which
    // does no harm because Fin draws both faces.
    const auto at = [way](float y, float z) { return Vec3(0, y * way, z); };
    Fin(clay,
        {{at(0.013F, -0.385F), at(0.013F, -0.385F)},
         {at(0, -0.412F), at(0.070F, -0.425F)},
         {at(0, -0.418F), at(0.128F, -0.468F)},
         {at(0.030F, -0.432F), at(0.165F, -0.515F)}},
        kBack, kSail);
  }
  clay.color = kSail;
  clay.Leaf({0, 0.026F, -0.250F}, {0, 0.052F, -0.285F}, {0, 0.020F, -0.285F});
  clay.Leaf({0, -0.040F, -0.130F}, {0, -0.098F, -0.185F}, {0, -0.034F, -0.180F});
  clay.Leaf({0, -0.026F, -0.235F}, {0, -0.050F, -0.272F}, {0, -0.019F, -0.270F});
  for (const float side : {-1.0F, 1.0F}) {
    clay.Leaf({side * 0.040F, -0.030F, 0.232F}, {side * 0.125F, -0.098F, 0.090F}, {side * 0.044F, -0.040F, 0.185F});
    clay.color = kSilver;
    clay.Blob({side * 0.0305F, 0.009F, 0.296F}, {0.0050F, 0.0100F, 0.0100F}, 0, kSilver);
    clay.color = kPupil;
    // The middle of the pupil lies 0.0025 further out than that of the eye, while it is just
    // 0.0005 thinner, so it shows in front of the silver.
    clay.Blob({side * 0.0330F, 0.009F, 0.297F}, {0.0045F, 0.0070F, 0.0070F}, 0, kPupil);
    clay.color = Shade(kBack, 0.8F);  // the mouth
    clay.Leaf({side * 0.0125F, -0.004F, 0.362F}, {side * 0.0365F, -0.016F, 0.283F}, {side * 0.0300F, -0.012F, 0.312F});
    // The loop starts with the side fin, which takes the current colour. Without this the second
    // one would be as dark as the mouth.
    clay.color = kSail;
  }
}

// --- A launch for the open sea with its skipper, two units long along z; it floats with the water at 0

constexpr Color kHull{0.96F, 0.96F, 0.94F, 1}, kNavy{0.12F, 0.24F, 0.42F, 1}, kTeak{0.74F, 0.52F, 0.32F, 1};
constexpr Color kGlass{0.45F, 0.68F, 0.78F, 1}, kMotor{0.20F, 0.22F, 0.26F, 1}, kSkin{0.86F, 0.62F, 0.46F, 1};

// Draws the boat between neighbouring ribs, from stern to bow. A rib gives half the width at the
// rim and the heights of its keel, chine and rim; the strips scale that width, so the chine lies
// at 0.82 of it.
void Hull(Clay& clay) {
  struct Rib {
    float z, wide, keel, chine, rim;
  };
  constexpr std::array<Rib, 8> ribs{{{-0.95F, 0.33F, -0.12F, 0.00F, 0.24F},
                                     {-0.55F, 0.35F, -0.13F, 0.00F, 0.24F},
                                     {-0.10F, 0.36F, -0.13F, 0.01F, 0.25F},
                                     {0.25F, 0.34F, -0.11F, 0.03F, 0.27F},
                                     {0.52F, 0.27F, -0.07F, 0.07F, 0.30F},
                                     {0.74F, 0.18F, -0.01F, 0.12F, 0.33F},
                                     {0.90F, 0.09F, 0.08F, 0.18F, 0.36F},
                                     {1.02F, 0.01F, 0.22F, 0.28F, 0.39F}}};
  for (std::size_t i = 0; i + 1 < ribs.size(); ++i) {
    const Rib &a = ribs[i], &b = ribs[i + 1];
    for (const float side : {-1.0F, 1.0F}) {
      const auto strip = [&](Vec3 lowA, Vec3 highA, Vec3 lowB, Vec3 highB, Color tone) {
        clay.color = tone;
        // Mirroring x reverses the corners, so one side takes them in the other order. Both then
        // face outward.
        side < 0 ? clay.Quad(lowA, lowB, highB, highA) : clay.Quad(lowA, highA, highB, lowB);
      };
      const auto at = [side](const Rib& rib, float wide, float high) {
        return Vec3(side * rib.wide * wide, high, rib.z);
      };
      // The height of the colour line, 62 percent of the way from chine to rim: 0.149 at the
      // stern, where these are 0 and 0.24.
      const auto band = [](const Rib& rib) { return Math::Lerp(rib.chine, rib.rim, 0.62F); };
      strip(at(a, 0, a.keel), at(a, 0.82F, a.chine), at(b, 0, b.keel), at(b, 0.82F, b.chine), kNavy);
      strip(at(a, 0.82F, a.chine), at(a, 0.95F, band(a)), at(b, 0.82F, b.chine), at(b, 0.95F, band(b)), kHull);
      strip(at(a, 0.95F, band(a)), at(a, 1, a.rim), at(b, 0.95F, band(b)), at(b, 1, b.rim), kNavy);
      // Starts at the rim and goes down, the opposite of the outer strips, and so faces into the
      // boat. Its foot at 0.07 is the height of the open deck.
      strip(at(a, 0.86F, a.rim + 0.004F), at(a, 0.86F, 0.07F), at(b, 0.86F, b.rim + 0.004F), at(b, 0.86F, 0.07F),
            Shade(kHull, 0.86F));  // from inside
      clay.color = kTeak;
      // The teak spans the gap between the outer skin and the inner one, a little beyond the
      // outer.
      clay.Leaf(at(a, 1.02F, a.rim), at(b, 1.02F, b.rim), at(b, 0.86F, b.rim + 0.004F), at(a, 0.86F, a.rim + 0.004F));
    }
    // The deck; the bow is covered.
    const bool isBow = a.z >= 0.25F;
    // Low and level behind z 0.25, just under the rim in front of it. The rear rib decides for the
    // whole piece, so the step falls exactly on a rib.
    const auto floor = [isBow](const Rib& rib) { return isBow ? rib.rim - 0.005F : 0.07F; };
    clay.color = Shade(kTeak, isBow ? 0.95F : 0.85F);
    clay.Quad({-a.wide * 0.87F, floor(a), a.z}, {-b.wide * 0.87F, floor(b), b.z}, {b.wide * 0.87F, floor(b), b.z},
              {a.wide * 0.87F, floor(a), a.z});
  }
  clay.color = kHull;
  clay.Box({0, 0.1F, -0.95F}, {0.62F, 0.28F, 0.03F});
  clay.color = Shade(kTeak, 0.85F);
  // Closes that step. It goes from the deck at 0.07 up to 0.265, which is the rim of the rib
  // there, 0.27, less 0.005.
  clay.Quad({-0.29F, 0.07F, 0.25F}, {-0.29F, 0.265F, 0.25F}, {0.29F, 0.265F, 0.25F}, {0.29F, 0.07F, 0.25F});
}

// Planks, a hatch and a rail.
void Bow(Clay& clay) {
  // Half width, height and z of the rim, the same numbers as the front ribs in Hull except for the
  // last z. A change to the ribs has to be made here too, or planks and rail leave the boat.
  constexpr std::array<Vec3, 5> rim{{{0.34F, 0.27F, 0.25F},
                                     {0.27F, 0.30F, 0.52F},
                                     {0.18F, 0.33F, 0.74F},
                                     {0.09F, 0.36F, 0.90F},
                                     {0.01F, 0.39F, 1.0F}}};
  clay.color = Shade(kTeak, 0.72F);
  for (int plank = -5; plank <= 5; ++plank) {
    const float x = static_cast<float>(plank) * 0.052F;
    for (std::size_t i = 0; i + 1 < rim.size(); ++i) {
      Vec3 a = rim[i], b = rim[i + 1];
      // How much of this piece the seam can follow before it meets the narrowing edge. At x 0.208
      // the first piece gives 1.32 and is drawn whole, the second gives 0.25 and ends there, and
      // the third is below 0 and stops the seam. The widths have to keep shrinking, or the divisor
      // would reach 0.
      const float wide = 0.84F, inside = (a.x * wide - std::abs(x)) / ((a.x - b.x) * wide);
      if (inside <= 0) break;
      b = Math::Lerp(a, b, std::min(inside, 1.0F));
      // The seams lie 0.002 above the deck, which is 0.005 under the rim, so the two surfaces do
      // not flicker through each other.
      clay.Quad({x - 0.003F, a.y - 0.003F, a.z}, {x - 0.003F, b.y - 0.003F, b.z}, {x + 0.003F, b.y - 0.003F, b.z},
                {x + 0.003F, a.y - 0.003F, a.z});
    }
  }
  clay.color = kHull;
  // The tilt follows the deck, which climbs 0.03 over a length of 0.27, about 6 degrees. The pane
  // below is smaller and 0.01 higher, which leaves a frame around it.
  clay.Box({0, 0.296F, 0.44F}, {0.20F, 0.03F, 0.17F}, Math::FromEuler({-6, 0, 0}));
  clay.color = kGlass;
  clay.Box({0, 0.306F, 0.44F}, {0.15F, 0.03F, 0.12F}, Math::FromEuler({-6, 0, 0}));
  clay.color = {0.80F, 0.84F, 0.88F, 1};
  const Vec3 high(0, 0.12F, 0);
  for (const float side : {-1.0F, 1.0F}) {
    const auto at = [side](Vec3 place) { return Vec3(side * place.x * 0.95F, place.y, place.z); };
    for (std::size_t i = 0; i < rim.size(); ++i) {
      clay.Tube({at(rim[i]), at(rim[i]) + high}, 0.005F, 0.005F, 4);
      // Five posts need four rails, so the last post starts none.
      if (i + 1 < rim.size()) clay.Tube({at(rim[i]) + high, at(rim[i + 1]) + high}, 0.007F, 0.007F, 5);
    }
  }
}

void Skipper(Clay& clay) {
  const Vec3 foot{0, 0.07F, -0.28F};
  // The path comes by value because its points are moved by foot. All parts are given from the
  // soles, so changing foot moves the whole figure; its y is the height of the deck.
  const auto limb = [&](std::vector<Vec3> path, float from, float to, Color tone) {
    clay.color = tone;
    for (Vec3& point : path) point += foot;
    clay.Tube(path, from, to, 6);
  };
  for (const float side : {-1.0F, 1.0F}) {
    limb({{side * 0.035F, 0, 0}, {side * 0.03F, 0.16F, 0}}, 0.022F, 0.030F, kNavy);
    // Shoulder, elbow and hand. With foot added the hand ends at height 0.27 and z -0.15, just
    // behind the console that Launch puts up.
    limb({{side * 0.06F, 0.27F, 0}, {side * 0.085F, 0.21F, 0.05F}, {side * 0.05F, 0.20F, 0.13F}}, 0.018F, 0.014F,
         kSkin);
  }
  clay.color = {0.94F, 0.42F, 0.28F, 1};
  clay.Blob(foot + Vec3(0, 0.225F, 0), {0.062F, 0.078F, 0.042F}, 0, clay.color);
  clay.color = kSkin;
  clay.Blob(foot + Vec3(0, 0.345F, 0.004F), {0.034F, 0.042F, 0.036F}, 0, kSkin);
  clay.color = {0.96F, 0.82F, 0.48F, 1};
  // Radius and height from the brim up. The last radius of 0 closes the crown.
  clay.Lathe({{0.082F, 0.366F}, {0.04F, 0.380F}, {0.034F, 0.410F}, {0, 0.414F}}, 10, 0, foot);
}

void Launch(Clay& clay, unsigned) {
  Hull(clay);
  Bow(clay);
  // The wheel behind its pane, a roof on four posts, rods, a seat and the motor.
  clay.color = kHull;
  clay.Box({0, 0.17F, -0.08F}, {0.26F, 0.2F, 0.10F});
  clay.color = kGlass;
  clay.Leaf({-0.16F, 0.28F, -0.03F}, {-0.14F, 0.40F, -0.08F}, {0.14F, 0.40F, -0.08F}, {0.16F, 0.28F, -0.03F});
  clay.color = kMotor;
  for (const float x : {-0.22F, 0.22F}) {
    // The posts lean inward by 5 percent and end at 0.60, just inside the underside of the roof at
    // 0.599.
    clay.Tube({{x, 0.1F, -0.02F}, {x * 0.95F, 0.60F, -0.06F}}, 0.009F, 0.009F, 4);
    clay.Tube({{x, 0.1F, -0.46F}, {x * 0.95F, 0.60F, -0.44F}}, 0.009F, 0.009F, 4);
  }
  clay.color = kNavy;
  clay.Box({0, 0.61F, -0.25F}, {0.50F, 0.022F, 0.50F});
  clay.color = kHull;
  clay.Box({0, 0.625F, -0.25F}, {0.46F, 0.012F, 0.46F});
  for (const float x : {-0.2F, -0.07F, 0.07F, 0.2F}) {
    clay.color = {0.90F, 0.36F, 0.24F, 1};
    // The factors 1.3 and 1.7 spread the rods like a fan: the one at 0.2 ends at 0.34, the one at
    // 0.07 at 0.119.
    clay.Tube({{x, 0.60F, -0.49F}, {x * 1.3F, 0.86F, -0.62F}, {x * 1.7F, 1.08F, -0.80F}}, 0.007F, 0.002F, 4);
  }
  clay.color = kHull;
  clay.Box({0, 0.14F, -0.62F}, {0.44F, 0.13F, 0.14F});
  clay.color = kMotor;
  for (const float x : {-0.1F, 0.1F}) {
    clay.Box({x, 0.3F, -1.03F}, {0.11F, 0.17F, 0.15F});
    // Reaches from 0.25 down to -0.09, so its foot is under the waterline at 0.
    clay.Box({x, 0.08F, -1.03F}, {0.05F, 0.34F, 0.07F});
  }
  Skipper(clay);
}

}  // namespace

// Built on the first call and kept until the program ends, so the reference stays good. Both
// functions ignore the kind.
const std::vector<ReadyShape>& HighSeaShapes() {
  static const std::vector<ReadyShape> shapes{{"marlin", &Marlin}, {"launch", &Launch}};
  return shapes;
}

}  // namespace engine
