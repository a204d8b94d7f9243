#include "engine/world/water.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include "engine/system/threads.h"
#include "engine/world/basin.h"

namespace engine {

namespace {

constexpr int kBlock = 32;  // pixels between which everything runs evenly
constexpr int kPairs = kBlock / 2;
constexpr int kStretch = 16;  // pixels that are laid down at once
constexpr int kTile = 512;

// How steep the ripples are to the side and, in the upper byte, away, with 128 for a level surface: on a tile that
// repeats.
using Ripples = std::array<std::uint16_t, kTile * kTile>;

const Ripples& Tile() {
  static const Ripples& tile = *[] {
    struct Wave {
      int x, z;
      float high, turn;
    };
    constexpr Wave waves[] = {{1, 2, 1.0F, 0.3F},   {-2, 3, 0.8F, 1.9F}, {3, 1, 0.7F, 4.1F},  {-1, 5, 0.45F, 2.2F},
                              {4, -3, 0.40F, 5.3F}, {2, 6, 0.30F, 0.9F}, {-5, 4, 0.3F, 3.7F}, {7, 2, 0.2F, 1.1F}};
    std::vector<Vec2> slopes(static_cast<std::size_t>(kTile) * kTile);
    for (const Wave& wave : waves) {
      std::array<float, kTile> steps{};
      for (int i = 0; i < kTile; ++i) {
        steps[static_cast<std::size_t>(i)] =
            std::cos(static_cast<float>(i) * 2 * Math::Pi / kTile + wave.turn) * wave.high * 12;
      }
      const Vec2 way(wave.x, wave.z);
      for (int z = 0; z < kTile; ++z) {
        for (int x = 0; x < kTile; ++x) {
          slopes[static_cast<std::size_t>(z * kTile + x)] +=
              way * steps[static_cast<std::size_t>((wave.x * x + wave.z * z) & (kTile - 1))];
        }
      }
    }
    auto* made = new Ripples;
    const auto small = [](float slope) { return static_cast<int>(Math::Clamp(slope, -127.0F, 127.0F)) + 128; };
    for (std::size_t i = 0; i < slopes.size(); ++i) {
      (*made)[i] = static_cast<std::uint16_t>(small(slopes[i].x) | small(slopes[i].y) << 8);
    }
    return made;
  }();
  return tile;
}

// What the water looks like along one ray.
struct Sample {
  float x = 0, z = 0;  // place on the water
  float mirrorX = 0, mirrorY = 0;
  float shine = 0;  // how much it mirrors, 0 to 256
};

// How the surface looks along two lines; two neighbouring pixels look the same too.
struct Face {
  int first = 0, last = 0;           // columns in which either line shows water
  std::vector<std::uint32_t> open;   // where nothing is seen below
  std::vector<std::uint32_t> shine;  // what it mirrors and its light: added to
  std::vector<std::uint32_t> body;   // so much of what is below, 0 to 256
};

// All four parts at once; they must not run over.
std::uint32_t Part(std::uint32_t pixel, std::uint32_t by) {
  return ((pixel & 0xFF00FFU) * by >> 8 & 0xFF00FFU) | ((pixel >> 8 & 0xFF00FFU) * by & 0xFF00FF00U);
}

class Painter {
 public:
  Painter(const Surface& surface, const Eye& eye, const WaterLook& look)
      : m_surface(surface), m_eye(eye), m_look(look), m_above(eye.place.y - look.level) {
    m_deep = Pixel(look.deep.r * 255, look.deep.g * 255, look.deep.b * 255);
    m_sky = Pixel(look.sky.r * 255, look.sky.g * 255, look.sky.b * 255);
    m_light = Pixel(look.light.r * 255, look.light.g * 255, look.light.b * 255);
    m_dark = Pixel(look.deep.r * 120, look.deep.g * 120, look.deep.b * 120);
    m_bright = static_cast<int>(look.sky.g * 255) + 10;
    m_glow = std::max({look.glow.r, look.glow.g, look.glow.b});
    const auto pale = [this](float part) { return 120 + 135 * part / std::max(m_glow, 0.01F); };
    m_glitter = Pixel(pale(look.glow.r), pale(look.glow.g), pale(look.glow.b));
    m_nearest = 1 / std::max(look.shore * 0.25F, 1.0F);
  }

  // For a line and the next one. `depth` is that of the first pixel.
  void Ripple(Face& face, int y, float depth, Slope slope) const {
    for (auto* part : {&face.open, &face.shine, &face.body}) {
      part->resize(static_cast<std::size_t>(m_surface.width + kBlock));
    }
    const float way = WayToGlow(y);
    Sample start = Look(face.first, y);
    for (int x = face.first; x < face.last; x += kBlock) {
      const int count = std::min(kBlock, face.last - x);
      const float here = depth + static_cast<float>(x + kBlock / 2 - face.first) * slope.dx;
      const Sample end = Look(x + kBlock, y);
      // At the horizon the next line is much nearer.
      if (!IsHidden(x, y, count, here + std::max(slope.dy, 0.0F))) RippleBlock(face, x, here, way, start, end);
      start = end;
    }
  }

  void Fill(const Face& face, int y, int first, int last, float depth, float deeper) const {
    const std::ptrdiff_t line = static_cast<std::ptrdiff_t>(y) * m_surface.width;
    for (int begin = first, end = 0; begin < last; begin = end) {
      end = std::min(begin + kStretch, last);
      const float here = depth + static_cast<float>(begin - first) * deeper;
      Lay(face, m_surface.colors + line, m_surface.depths + line, begin, end, here, deeper);
    }
  }

 private:
  // Whether things stand before this line and the next.
  bool IsHidden(int first, int y, int count, float depth) const {
    const std::ptrdiff_t at = static_cast<std::ptrdiff_t>(y) * m_surface.width + first;
    const float* depths = m_surface.depths + at;
    const float* next = y + 1 < m_surface.bottom ? depths + m_surface.width : depths;
    const float nearer = std::max(depth * 1.1F, 1e-9F);  // the sky is never before it
    int open = 0;
    for (int i = 0; i < count; ++i) open += (depths[i] < nearer) | (next[i] < nearer);
    return open == 0;
  }

  // From `first` and without `last`, with the depth of the first.
  void Lay(const Face& face, std::uint32_t* colors, float* depths, int first, int last, float depth,
           float deeper) const {
    const std::uint32_t *open = face.open.data(), *shine = face.shine.data(), *body = face.body.data();
    int empty = 0;
    for (int x = first; x < last; ++x) empty += depths[x] == 0;
    if (empty == last - first) {
      for (int x = first; x < last; ++x) depths[x] = depth + static_cast<float>(x - first) * deeper;
      std::copy(open + first, open + last, colors + first);
      return;
    }
    // How thick the water is there, in parts of what can be seen through; below 0 where something stands before it.
    float thick[kStretch];
    constexpr float foam = 0.07F, most = 1;
    const float through = 1 / (depth * depth * std::max(m_look.clear, 0.01F));
    int foams = 0;
    for (int x = first; x < last; ++x) {
      const float here = depth + static_cast<float>(x - first) * deeper, below = depths[x];
      const float part = below == 0 ? most : std::min((here - below) * through, most);
      thick[x - first] = part;
      foams += (part > 0) & (part < foam);
      depths[x] = here > below ? here : below;
    }
    for (int x = first; x < last; ++x) {
      const float part = thick[x - first];
      const auto deep = static_cast<std::uint32_t>(static_cast<int>(std::min(std::max(part, 0.0F) * 256 + 40, 256.0F)));
      const std::uint32_t below = colors[x];
      const std::uint32_t color =
          Part(below, (256 - deep) * body[x] >> 8) + Part(m_deep, deep * body[x] >> 8) + shine[x];
      colors[x] = part > 0 ? color | 0xFF000000U : below;
    }
    for (int x = first; foams > 0 && x < last; ++x) {
      const float part = thick[x - first];
      if (part <= 0 || part >= foam) continue;
      colors[x] = MixPixels(colors[x], m_light, static_cast<std::uint32_t>((foam - part) / foam * 160));
    }
  }

  // The column in which the light in the sky lies behind this line.
  float WayToGlow(int y) const {
    const float up = (m_eye.centerY - static_cast<float>(y) - 0.5F) / m_eye.scale;
    const Vec3 ray = m_eye.forward + m_eye.up * up, to = m_look.glowFrom;
    const float turn = m_eye.right.x * to.z - m_eye.right.z * to.x;
    if (ray.x * to.x + ray.z * to.z <= 0 || std::abs(turn) < 1e-3F) return -1e6F;
    return m_eye.centerX - m_eye.scale * (ray.x * to.z - ray.z * to.x) / turn;
  }

  Sample Look(int x, int y) const {
    const float right = (static_cast<float>(x) + 0.5F - m_eye.centerX) / m_eye.scale;
    const float up = (m_eye.centerY - static_cast<float>(y) - 0.5F) / m_eye.scale;
    const Vec3 ray = m_eye.forward + m_eye.right * right + m_eye.up * up;
    const float fall = std::max(std::abs(ray.y), 1e-5F);
    const float reach = std::min(std::abs(m_above) / fall, 4000.0F);
    const float wide = std::sqrt(ray.x * ray.x + ray.z * ray.z) + 1e-6F;
    Sample sample;
    sample.x = m_eye.place.x + ray.x * reach;
    sample.z = m_eye.place.z + ray.z * reach;
    const float flat = 1 - fall / std::sqrt(wide * wide + fall * fall);
    sample.shine = (0.10F + 0.75F * flat * flat * flat) * 256;
    // The mirrored ray runs up again as far as the shore.
    const float further = std::max(m_look.shore - wide * reach, 0.0F) / wide;
    const Vec3 seen(ray.x * (reach + further), fall * (further - reach), ray.z * (reach + further));
    const float away = Math::Dot(m_eye.forward, seen);
    if (away < 1e-3F) {
      sample.mirrorY = -1e6F;
      return sample;
    }
    const auto near = [](float pixels) { return Math::Clamp(pixels, -1e6F, 1e6F); };
    sample.mirrorX = near(m_eye.centerX + m_eye.scale * Math::Dot(m_eye.right, seen) / away);
    sample.mirrorY = near(m_eye.centerY - m_eye.scale * Math::Dot(m_eye.up, seen) / away);
    return sample;
  }

  // Of the water on a line below the horizon.
  float DepthAt(int line) const {
    const float up = (m_eye.centerY - static_cast<float>(line) - 0.5F) / m_eye.scale;
    return -(m_eye.forward.y + m_eye.up.y * up) / m_above;
  }

  // What stands near has its mirror image elsewhere, and would leave a hole in that of the shore: what is seen beside
  // it fills it.
  int Past(int column, const float* depths) const {
    if (depths[column] <= m_nearest) return column;
    for (int aside = 2; aside <= 256; aside *= 2) {
      for (const int other : {column - aside, column + aside}) {
        if (other >= m_surface.left && other < m_surface.right && depths[other] <= m_nearest) return other;
      }
    }
    return column;
  }

  // What stands there in the picture; towards its upper edge, where it ends, more and more of the sky.
  std::uint32_t Mirrored(int column, int line) const {
    constexpr int fading = 128;
    const int left = line - m_surface.top;
    if (left <= 0 || line >= m_surface.bottom) return m_sky;
    const std::ptrdiff_t start = static_cast<std::ptrdiff_t>(line) * m_surface.width;
    const std::ptrdiff_t at = start + Past(column, m_surface.depths + start);
    const float depth = m_surface.depths[at];
    if (depth > m_nearest || depth < DepthAt(line) * 1.001F) return m_sky;  // not itself either
    return left >= fading ? m_surface.colors[at]
                          : MixPixels(m_sky, m_surface.colors[at], static_cast<std::uint32_t>(left * 256 / fading));
  }

  // What a block's pairs need, in one loop for each step: so the compiler takes several at a time.
  struct Block {
    float side[kPairs], away[kPairs];  // how steep the surface is
    float light[kPairs];               // of rings; dark below 0
    int column[kPairs], line[kPairs], mirrors[kPairs], lit[kPairs], glitter[kPairs];
  };

  // One layer of ripples. `u` and `v` are the places on the tile and how they change from pair to pair.
  static void Add(Block& block, Vec2 u, Vec2 v, float part) {
    const Ripples& tile = Tile();
    int places[kPairs], slopes[kPairs];
    for (int i = 0; i < kPairs; ++i) {
      const auto at = static_cast<float>(i);
      places[i] =
          (static_cast<int>(v.x + v.y * at) & (kTile - 1)) * kTile + (static_cast<int>(u.x + u.y * at) & (kTile - 1));
    }
    for (int i = 0; i < kPairs; ++i) slopes[i] = tile[static_cast<std::size_t>(places[i])];
    for (int i = 0; i < kPairs; ++i) {
      block.side[i] += static_cast<float>((slopes[i] & 0xFF) - 128) * part;
      block.away[i] += static_cast<float>((slopes[i] >> 8) - 128) * part;
    }
  }

  void AddRings(Block& block, Vec2 x, Vec2 z) const {
    for (int i = 0; i < kPairs; ++i) {
      const auto at = static_cast<float>(i);
      const Vec2 place = m_basin.At(x.x + x.y * at, z.x + z.y * at);
      if (!Basin::IsInside(place)) continue;
      const Vec2 slope = m_basin.SlopeAt(place);
      block.side[i] += slope.x * 500;
      block.away[i] += slope.y * 500;
      // The light comes from behind and the right.
      const float lit = slope.y + slope.x * 0.5F;
      block.light[i] = lit * 180 / (std::abs(lit) + 0.08F);
    }
  }

  void RippleBlock(Face& face, int first, float depth, float way, const Sample& from, const Sample& to) const {
    constexpr float step = 1.0F / kPairs;
    const auto run = [](float a, float b) { return Vec2(a, (b - a) * step); };
    const Vec2 x = run(from.x, to.x), z = run(from.z, to.z), shine = run(from.shine, to.shine);
    const Vec2 mirrorX = run(from.mirrorX, to.mirrorX), mirrorY = run(from.mirrorY, to.mirrorY);
    // Far away several waves share a pixel, and the surface looks calm.
    const float calm = std::min(1.0F, depth * 28) * m_look.waves;
    const float glitter = calm * std::min(1.0F, 0.1F / depth);
    const float sway = calm * 0.07F * std::min(1.0F, 0.3F + depth * 12) * m_look.distortion;
    const Vec2 time(m_look.time * 40 + 1e5F, 0), slow(m_look.time * 24 + 1e5F, 0), fast(m_look.time * 70 + 1e5F, 0);
    // The further away, the more of the surface lies between two lines, and the longer are the waves that are seen.
    const float apart = 1 / (depth * depth * std::max(std::abs(m_above), 0.5F) * m_eye.scale);
    const auto seen = [apart](float fine) { return Math::Clamp01(1.4F - apart * fine * 0.09F); };
    const float brief = seen(88), middle = seen(36), wide = (1 - brief) * seen(9);
    // Small ripples near the eye, and smaller ones right before it.
    const float fine = Math::Clamp01(depth * 9 - 0.45F) * 0.55F, finest = Math::Clamp01(depth * 4 - 0.8F) * 0.5F;

    Block block{};
    if (brief > 0) Add(block, x * 88.0F + time, z * 88.0F + slow, brief);
    if (middle > 0) Add(block, x * 36.0F - z * 9.0F + time, z * 36.0F + x * 9.0F - slow + time * 2.0F, middle);
    if (wide > 0) Add(block, x * 7.0F + slow, z * 9.0F + slow, wide);
    if (fine > 0) Add(block, x * 310.0F - z * 120.0F + fast, z * 330.0F + x * 90.0F + fast, fine);
    if (finest > 0) Add(block, x * 870.0F + z * 410.0F + fast, z * 930.0F - x * 280.0F + fast, finest);
    if (MeetsRings(from, to)) AddRings(block, x, z);

    const auto left = static_cast<float>(m_surface.left), right = static_cast<float>(m_surface.right - 1);
    for (int i = 0; i < kPairs; ++i) {
      const auto at = static_cast<float>(i);
      const float side = block.side[i], away = block.away[i];
      block.column[i] = static_cast<int>(std::min(std::max(mirrorX.x + mirrorX.y * at + side * sway, left), right));
      block.line[i] = static_cast<int>(mirrorY.x + mirrorY.y * at + away * sway);
      const float mirrors = (shine.x + shine.y * at + away * calm * 0.35F) * m_look.mirrors;
      block.mirrors[i] = static_cast<int>(std::min(std::max(mirrors, 0.0F), 256.0F));
      const float light = std::max((away * glitter - 118) * 5, 0.0F) + block.light[i];
      block.lit[i] = static_cast<int>(std::min(std::max(light, -200.0F), 200.0F));
    }
    const bool glitters = Glitter(block, first, depth, way);
    for (int i = 0; i < kPairs; ++i) {
      const std::uint32_t mirrored = Mirrored(block.column[i], block.line[i]);
      const int light = std::max(static_cast<int>(mirrored >> 8 & 0xFF) - m_bright, 0);  // sun, moon and lamps
      const auto mirrors = static_cast<std::uint32_t>(std::min(block.mirrors[i] + light * 5 / 8, 256));
      std::uint32_t shine = Part(mirrored, mirrors), body = 256 - mirrors;
      const auto add = [&](std::uint32_t color, int strength) {
        const auto lit = static_cast<std::uint32_t>(strength);
        shine = Part(shine, 256 - lit) + Part(color, lit);
        body = body * (256 - lit) >> 8;
      };
      if (block.lit[i] != 0) add(block.lit[i] < 0 ? m_dark : m_light, std::abs(block.lit[i]));
      if (glitters && block.glitter[i] > 0) add(m_glitter, block.glitter[i]);
      const std::uint32_t open = (Part(m_deep, body) + shine) | 0xFF000000U;
      const auto at = static_cast<std::size_t>(first + i * 2);
      for (const std::size_t pixel : {at, at + 1}) {
        face.open[pixel] = open;
        face.shine[pixel] = shine;
        face.body[pixel] = body;
      }
    }
  }

  // Crests flash on the way to the light; far away they run together.
  bool Glitter(Block& block, int first, float depth, float way) const {
    const float width = m_eye.scale * (0.05F + std::min(depth, 0.3F) * 0.35F);
    const float from = (static_cast<float>(first) - way) / width, step = 2 / width;
    if (m_glow <= 0.02F || from > 1 || from + step * kPairs < -1) return false;
    const float dull = Math::Clamp(depth * 900 - 50, -50.0F, 80.0F), strength = m_glow * 5;
    for (int i = 0; i < kPairs; ++i) {
      const float aside = from + step * static_cast<float>(i), near = std::max(1 - aside * aside, 0.0F);
      const float bright = (block.away[i] + block.side[i] * 0.5F - dull) * near * near * strength;
      block.glitter[i] = static_cast<int>(std::min(std::max(bright, 0.0F), 230.0F));
    }
    return true;
  }

  bool MeetsRings(const Sample& from, const Sample& to) const {
    if (!m_basin.moves()) return false;
    const Vec2 a = m_basin.At(from.x, from.z), b = m_basin.At(to.x, to.z);
    return std::max(a.x, b.x) > 1 && std::max(a.y, b.y) > 1 && std::min(a.x, b.x) < Basin::Size &&
           std::min(a.y, b.y) < Basin::Size;
  }

  const Surface& m_surface;
  const Eye& m_eye;
  const WaterLook& m_look;
  float m_above, m_nearest;
  std::uint32_t m_deep, m_sky, m_light, m_dark, m_glitter;
  int m_bright;  // what mirrors more than the sky does
  float m_glow;
  const Basin& m_basin = Basin::Get();
};

}  // namespace

void FillWater(const Surface& surface, const Corner& a, const Corner& b, const Corner& c, const Eye& eye,
               const WaterLook& look) {
  const Area area(surface, a, b, c);
  if (area.empty()) return;
  const Slope depth = area.SlopeOf(a.depth, b.depth, c.depth);
  const Painter painter(surface, eye, look);
  // First it is looked at everywhere, since it mirrors what other lines show, and then laid down.
  static std::vector<Face>& faces = *new std::vector<Face>;
  const int pairs = (area.bottom() - area.top() + 1) / 2;
  faces.resize(std::max(faces.size(), static_cast<std::size_t>(pairs)));
  const auto eachPair = [&](const auto& work) {
    constexpr int kBand = 8;
    RunInBands(0, pairs, kBand, [&](int first, int end) {
      for (int i = first; i < end; ++i) {
        const int y = area.top() + 2 * i;
        work(faces[static_cast<std::size_t>(i)], y, std::min(y + 2, area.bottom()));
      }
    });
  };
  eachPair([&](Face& face, int top, int bottom) {
    face.first = surface.right;
    face.last = surface.left;
    for (int y = top, first = 0, last = 0; y < bottom; ++y) {
      area.Line(y, first, last);
      if (first >= last) continue;
      face.first = std::min(face.first, first & ~1);
      face.last = std::max(face.last, last);
    }
    if (face.first < face.last) painter.Ripple(face, top, area.At(a.depth, depth, face.first, top), depth);
  });
  eachPair([&](const Face& face, int top, int bottom) {
    for (int y = top, first = 0, last = 0; y < bottom; ++y) {
      area.Line(y, first, last);
      if (first < last) painter.Fill(face, y, first, last, area.At(a.depth, depth, first, y), depth.dx);
    }
  });
}

}  // namespace engine
