#include "engine/world/water.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <vector>

#include "engine/world/basin.h"

namespace engine {

namespace {

constexpr int kBlock = 32;  // pixels between which everything runs evenly
constexpr int kTile = 256;

// How steep the ripples are to the side and away, -127 to 127, on a tile that repeats.
struct Slopes {
  std::int8_t side, away;
};
using Ripples = std::array<Slopes, kTile * kTile>;

const Ripples& Tile() {
  static const Ripples tile = [] {
    struct Wave {
      int x, z;
      float high, turn;
    };
    constexpr Wave waves[] = {{1, 2, 1.0F, 0.3F},   {-2, 3, 0.8F, 1.9F}, {3, 1, 0.7F, 4.1F},  {-1, 5, 0.45F, 2.2F},
                              {4, -3, 0.40F, 5.3F}, {2, 6, 0.30F, 0.9F}, {-5, 4, 0.3F, 3.7F}, {7, 2, 0.2F, 1.1F}};
    Ripples made{};
    for (int z = 0; z < kTile; ++z) {
      for (int x = 0; x < kTile; ++x) {
        float side = 0, away = 0;
        for (const Wave& wave : waves) {
          const float angle = static_cast<float>(wave.x * x + wave.z * z) * 2 * Math::Pi / kTile + wave.turn;
          side += std::cos(angle) * wave.high * static_cast<float>(wave.x);
          away += std::cos(angle) * wave.high * static_cast<float>(wave.z);
        }
        const auto small = [](float slope) {
          return static_cast<std::int8_t>(Math::Clamp(slope * 12, -127.0F, 127.0F));
        };
        made[static_cast<std::size_t>(z * kTile + x)] = {small(side), small(away)};
      }
    }
    return made;
  }();
  return tile;
}

Slopes At(const Ripples& tile, float x, float z) {
  const int i = static_cast<int>(x) & (kTile - 1), j = static_cast<int>(z) & (kTile - 1);
  return tile[static_cast<std::size_t>(j * kTile + i)];
}

// What the water looks like along one ray.
struct Sample {
  float x = 0, z = 0;  // place on the water
  float mirrorX = 0, mirrorY = 0;
  float shine = 0;  // how much it mirrors, 0 to 256
};

// How the surface looks at two neighbouring pixels, on this line and the next one.
struct Pair {
  std::uint32_t mirrored, shine, light;
  std::uint32_t open;  // where nothing is seen below
};

class Painter {
 public:
  Painter(const Surface& surface, const Eye& eye, const WaterLook& look)
      : m_surface(surface), m_eye(eye), m_look(look), m_above(eye.place.y - look.level) {
    m_deep = Pixel(look.deep.r * 255, look.deep.g * 255, look.deep.b * 255);
    m_sky = Pixel(look.sky.r * 255, look.sky.g * 255, look.sky.b * 255);
    m_light = Pixel(look.light.r * 255, look.light.g * 255, look.light.b * 255);
    m_nearest = 1 / std::max(look.shore * 0.25F, 1.0F);
    m_pairs.resize(static_cast<std::size_t>(surface.width / 2 + kBlock));
  }

  void Line(int y, int first, int last, float depth, float deeper) {
    const int from = first & ~1;
    if (y % 2 == 0 || y != m_line + 1 || from < m_first || last > m_last) {
      m_line = y;
      m_first = from;
      m_last = last;
      Sample start = Look(from, y);
      for (int x = from; x < last; x += kBlock) {
        const Sample end = Look(x + kBlock, y);
        Ripple(x, std::min(kBlock, last - x), depth + static_cast<float>(x + kBlock / 2 - first) * deeper, start, end);
        start = end;
      }
    }
    std::uint32_t* colors = m_surface.colors + static_cast<std::ptrdiff_t>(y) * m_surface.width;
    float* depths = m_surface.depths + static_cast<std::ptrdiff_t>(y) * m_surface.width;
    float through = 0;
    for (int x = first; x < last; ++x) {
      const float here = depth + static_cast<float>(x - first) * deeper;
      if (x == first || x % 16 == 0) through = 1 / (here * here * std::max(m_look.clear, 0.01F));
      const Pair& pair = m_pairs[static_cast<std::size_t>(x / 2)];
      if (depths[x] == 0) {
        colors[x] = pair.open;
        depths[x] = here;
      } else if (depths[x] < here) {
        colors[x] = Shallow(colors[x], (here - depths[x]) * through, pair);
        depths[x] = here;
      }
    }
  }

 private:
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

  // What stands there in the picture; towards its upper edge, where it ends, more and more of the sky.
  std::uint32_t Mirrored(float x, float y) const {
    constexpr int fading = 128;
    const int column = Math::Clamp(static_cast<int>(x), m_surface.left, m_surface.right - 1);
    const int line = static_cast<int>(y), left = line - m_surface.top;
    if (left <= 0 || line >= m_surface.bottom) return m_sky;
    const std::ptrdiff_t at = static_cast<std::ptrdiff_t>(line) * m_surface.width + column;
    if (m_surface.depths[at] > m_nearest) return m_sky;
    return left >= fading ? m_surface.colors[at]
                          : MixPixels(m_sky, m_surface.colors[at], static_cast<std::uint32_t>(left * 256 / fading));
  }

  void Ripple(int first, int count, float depth, const Sample& from, const Sample& to) {
    const Ripples& tile = Tile();
    const float step = 1.0F / kBlock;
    const Sample change{(to.x - from.x) * step, (to.z - from.z) * step, (to.mirrorX - from.mirrorX) * step,
                        (to.mirrorY - from.mirrorY) * step, (to.shine - from.shine) * step};
    // Far away several waves share a pixel, and the surface looks calm.
    const float calm = std::min(1.0F, depth * 28) * m_look.waves;
    const float glitter = calm * std::min(1.0F, 0.1F / depth);
    const float sway = calm * 0.16F * std::min(1.0F, 0.3F + depth * 12);
    const float time = m_look.time * 20 + 1e5F, slow = m_look.time * 12;
    Pair* pair = &m_pairs[static_cast<std::size_t>(first / 2)];
    for (int i = 0; i < count; i += 2, ++pair) {
      const auto at = static_cast<float>(i);
      const float x = from.x + change.x * at, z = from.z + change.z * at;
      const Slopes one = At(tile, x * 44 + time, z * 44 + slow + 1e5F);
      const Slopes two = At(tile, z * 18 - slow + 1e5F, x * 18 + time);
      const auto side = static_cast<float>(one.side + two.away), away = static_cast<float>(one.away + two.side);
      pair->mirrored =
          Mirrored(from.mirrorX + change.mirrorX * at + side * sway, from.mirrorY + change.mirrorY * at + away * sway);
      pair->shine =
          static_cast<std::uint32_t>(Math::Clamp(from.shine + change.shine * at + away * calm * 0.35F, 0.0F, 256.0F));
      pair->light = static_cast<std::uint32_t>(Math::Clamp((away * glitter - 118) * 5, 0.0F, 200.0F));
      pair->open = Shine(m_deep, *pair);
    }
  }

  std::uint32_t Shine(std::uint32_t body, const Pair& pair) const {
    const std::uint32_t color = MixPixels(body, pair.mirrored, pair.shine);
    return pair.light > 0 ? MixPixels(color, m_light, pair.light) : color;
  }

  // Over something that lies this deep, in parts of what can be seen through.
  std::uint32_t Shallow(std::uint32_t below, float thick, const Pair& pair) const {
    const auto body = static_cast<std::uint32_t>(std::min(thick * 256 + 40, 256.0F));
    const std::uint32_t color = Shine(MixPixels(below, m_deep, body), pair);
    constexpr float foam = 0.07F;
    return thick < foam ? MixPixels(color, m_light, static_cast<std::uint32_t>((foam - thick) / foam * 160)) : color;
  }

  const Surface& m_surface;
  const Eye& m_eye;
  const WaterLook& m_look;
  float m_above, m_nearest;
  std::uint32_t m_deep, m_sky, m_light;
  std::vector<Pair> m_pairs;
  int m_line = -2, m_first = 0, m_last = 0;
};

}  // namespace

void FillWater(const Surface& surface, const Corner& a, const Corner& b, const Corner& c, const Eye& eye,
               const WaterLook& look) {
  const Area area(surface, a, b, c);
  if (area.empty()) return;
  const Slope depth = area.SlopeOf(a.depth, b.depth, c.depth);
  Painter painter(surface, eye, look);
  int first = 0, last = 0;
  for (int y = area.top(); y < area.bottom(); ++y) {
    area.Line(y, first, last);
    if (first < last) painter.Line(y, first, last, area.At(a.depth, depth, first, y), depth.dx);
  }
}

}  // namespace engine
