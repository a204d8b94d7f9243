/*
 * Builds a ball of radius 0.5 with seas, coasts and mountains as coloured triangles in a Clay.
 * Globe hands the twenty faces of an icosahedron to Earth::Split, which divides them until Face
 * cuts the small triangles at the shoreline and passes the pieces on to Land and Sea. Heights come
 * from NoiseAt, seeded by the kind, so a place has the same height whichever triangle asks for it.
 * GlobeShapes offers the result by name.
 */
#include <algorithm>
#include <array>
#include <cmath>

#include "engine/world/shapes/clay.h"

namespace engine {

namespace {

constexpr Color kSand{0.97F, 0.87F, 0.62F, 1}, kGrass{0.52F, 0.78F, 0.29F, 1}, kWood{0.21F, 0.55F, 0.30F, 1};
constexpr Color kDesert{0.93F, 0.63F, 0.34F, 1}, kRock{0.58F, 0.55F, 0.55F, 1}, kSnow{0.97F, 0.99F, 1, 1};
constexpr Color kFoam{0.70F, 0.96F, 0.95F, 1}, kShallow{0.24F, 0.76F, 0.87F, 1}, kDeep{0.07F, 0.38F, 0.74F, 1};

float NoiseAt(Vec3 place, unsigned kind) {
  const Vec3 low = glm::floor(place);
  // This weight is level at 0 and at 1, so the slopes show no crease where one unit cube meets the
  // next.
  const Vec3 t = place - low, soft = t * t * (3.0F - 2.0F * t);
  const auto corner = [&](int x, int y, int z) {
    // The way through int matters: turning a negative float straight into unsigned is undefined,
    // while a negative int wraps.
    unsigned h = static_cast<unsigned>(static_cast<int>(low.x) + x) * 374761393U +
                 static_cast<unsigned>(static_cast<int>(low.y) + y) * 668265263U +
                 static_cast<unsigned>(static_cast<int>(low.z) + z) * 1440662683U + kind * 2246822519U;
    h = (h ^ (h >> 13)) * 1274126177U;
    return static_cast<float>((h ^ (h >> 16)) & 0xFFFF) / 32767.5F - 1;
  };
  const auto row = [&](int y, int z) { return Math::LerpUnclamped(corner(0, y, z), corner(1, y, z), soft.x); };
  const auto side = [&](int z) { return Math::LerpUnclamped(row(0, z), row(1, z), soft.y); };
  return Math::LerpUnclamped(side(0), side(1), soft.z);
}

// A point of the surface, one unit from the middle, and how far it lies above the sea.
struct Spot {
  Vec3 place;
  float high = 0;
};

class Earth {
 public:
  Earth(Clay& clay, unsigned kind) : m_clay(clay), m_kind(kind) {}

  void Split(const Spot& a, const Spot& b, const Spot& c, int times) {
    if (times == 0) return Face(a, b, c);
    // Neighbouring faces work out the middle of their shared edge separately, but a + b and b + a
    // are the same sum, so both get the same spot and no crack opens.
    const Spot ab = Between(a, b), bc = Between(b, c), ca = Between(c, a);
    Split(a, ab, ca, times - 1);
    Split(ab, b, bc, times - 1);
    Split(ca, bc, c, times - 1);
    Split(ab, bc, ca, times - 1);
  }
  Spot At(Vec3 place) const {
    place = Math::Normal(place);
    return {place, 0.62F * NoiseAt(place * 1.5F, m_kind) + 0.3F * NoiseAt(place * 3.1F, m_kind + 1) +
                       0.14F * NoiseAt(place * 6.3F, m_kind + 2)};
  }

 private:
  Spot Between(const Spot& a, const Spot& b) const { return At(a.place + b.place); }

  // The shore runs through the triangle where it lies, not along its edges.
  void Face(const Spot& a, const Spot& b, const Spot& c) {
    const std::array corners{a, b, c};
    std::vector<Spot> land, sea;
    for (std::size_t i = 0; i < 3; ++i) {
      const Spot &from = corners[i], &to = corners[(i + 1) % 3];
      (from.high > 0 ? land : sea).push_back(from);
      if ((from.high > 0) == (to.high > 0)) continue;
      // The fraction is where the height passes 0: from 0.03 to -0.01 it is 0.03 / 0.04 = 0.75 of
      // the way. The divisor cannot be 0, as just one end is above 0. The shore keeps the default
      // height of 0.
      const Spot shore{Math::Normal(Math::LerpUnclamped(from.place, to.place, from.high / (from.high - to.high)))};
      land.push_back(shore);
      sea.push_back(shore);
    }
    // With one corner on land, land holds 3 points and sea 4, which gives one and two triangles.
    // An empty side gives none.
    for (std::size_t i = 2; i < land.size(); ++i) Land(land[0], land[i - 1], land[i]);
    for (std::size_t i = 2; i < sea.size(); ++i) Sea(sea[0], sea[i - 1], sea[i]);
  }

  // At one pole only: the other is a warm one.
  bool IsIce(Vec3 place) const { return 0.05F * NoiseAt(place * 5.0F, m_kind + 3) - place.y > 0.96F; }

  void Land(const Spot& a, const Spot& b, const Spot& c) {
    const Vec3 middle = Math::Normal(a.place + b.place + c.place);
    const float high = (a.high + b.high + c.high) / 3 + 0.03F * NoiseAt(middle * 23.0F, m_kind + 4);
    const float dry = NoiseAt(middle * 2.3F, m_kind + 5);
    // The tests below overrule one another in order, so snow wins over rock and rock over beach.
    Color tone = Mix(kGrass, kWood, (high - 0.08F) * 7 + NoiseAt(middle * 9.0F, m_kind + 6));
    if (dry > 0.18F) tone = Mix(kSand, kDesert, high * 7);
    if (high < 0.035F) tone = kSand;
    if (high > 0.33F) tone = kRock;
    if (high > 0.40F || IsIce(middle)) tone = kSnow;
    const auto lift = [](const Spot& spot) {
      // Height 0 stays at radius 0.5 and meets the sea. From 0.05 to 0.2 the land is level, then
      // it climbs again: 0.5 gives 0.5 + 0.006 + 0.036 = 0.542.
      return spot.place * (0.5F + std::min(spot.high, 0.05F) * 0.12F + std::max(spot.high - 0.2F, 0.0F) * 0.12F);
    };
    m_clay.Triangle(lift(a), lift(b), lift(c), tone, tone, tone);
  }

  void Sea(const Spot& a, const Spot& b, const Spot& c) {
    const auto tone = [](const Spot& spot) {
      const float deep = -spot.high;
      return deep < 0.05F ? Mix(kFoam, kShallow, deep * 20) : Mix(kShallow, kDeep, (deep - 0.05F) * 5);
    };
    // Marks where the new corners begin, so that only the water gets normals straight out from the
    // middle and looks round.
    const std::size_t first = m_clay.size();
    m_clay.Triangle(a.place * 0.5F, b.place * 0.5F, c.place * 0.5F, tone(a), tone(b), tone(c));
    Mesh& mesh = m_clay.mesh();
    for (std::size_t i = first; i < m_clay.size(); ++i) mesh.normals[i] = Math::Normal(mesh.vertices[i]);
  }

  Clay& m_clay;
  unsigned m_kind;
};

// The earth, radius 0.5. Each kind has continents of its own.
void Globe(Clay& clay, unsigned kind) {
  constexpr float g = 1.618034F;
  constexpr std::array<Vec3, 12> corners{Vec3(-1, g, 0), Vec3(1, g, 0), Vec3(-1, -g, 0), Vec3(1, -g, 0),
                                         Vec3(0, -1, g), Vec3(0, 1, g), Vec3(0, -1, -g), Vec3(0, 1, -g),
                                         Vec3(g, 0, -1), Vec3(g, 0, 1), Vec3(-g, 0, -1), Vec3(-g, 0, 1)};
  constexpr std::array<std::array<std::size_t, 3>, 20> faces{
      {{0, 11, 5},  {0, 5, 1},  {0, 1, 7},  {0, 7, 10}, {0, 10, 11}, {1, 5, 9}, {5, 11, 4},
       {11, 10, 2}, {10, 7, 6}, {7, 1, 8},  {3, 9, 4},  {3, 4, 2},   {3, 2, 6}, {3, 6, 8},
       {3, 8, 9},   {4, 9, 5},  {2, 4, 11}, {6, 2, 10}, {8, 6, 7},   {9, 8, 1}}};
  Earth earth(clay, kind);
  // Four splits make 256 triangles of each face, 5120 in all before the shore cuts some of them.
  // At also brings the corners to length one.
  for (const auto& [a, b, c] : faces) earth.Split(earth.At(corners[a]), earth.At(corners[b]), earth.At(corners[c]), 4);
}

}  // namespace

const std::vector<ReadyShape>& GlobeShapes() {
  static const std::vector<ReadyShape> shapes{{"globe", &Globe}};
  return shapes;
}

}  // namespace engine
