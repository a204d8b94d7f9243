// Triangles with a texture.
#include <algorithm>
#include <cmath>

#include "engine/world/raster.h"

namespace engine {

namespace {

constexpr int kOne = 1 << 16;  // places and tones are whole numbers with 16 bits behind the point
constexpr int kBlock = 16;     // pixels over which all runs evenly

// A place on its way over a texture that repeats, in pixels from the upper left corner.
class Place {
 public:
  explicit Place(const Texture& texture)
      : m_pixels(texture.pixels().data()), m_width(texture.width()), m_height(texture.height()) {}

  void Start(Vec2 from, Vec2 to, int count) {
    const auto wide = static_cast<float>(m_width), high = static_cast<float>(m_height);
    const auto step = [count](float way, float size) {
      return static_cast<int>(Math::Clamp(way * size / static_cast<float>(count), -size / 2, size / 2) * kOne);
    };
    m_u = static_cast<int>((from.x - std::floor(from.x)) * wide * kOne) % (m_width * kOne);
    m_v = static_cast<int>((1 - from.y - std::floor(1 - from.y)) * high * kOne) % (m_height * kOne);
    m_stepU = step(to.x - from.x, wide);
    m_stepV = step(from.y - to.y, high);
  }
  void Step() {
    m_u = Wrapped(m_u + m_stepU, m_width * kOne);
    m_v = Wrapped(m_v + m_stepV, m_height * kOne);
  }
  std::uint32_t Pixel() const { return At(m_u >> 16, m_v >> 16); }

  // A row of pixels in the picture's own colours, mixed by `alpha` where it lies before the depths.
  void Lay(std::uint32_t* colors, const float* depths, int count, Vec2 depth, std::uint32_t alpha, bool isSmooth) {
    const bool isEnlarged = isSmooth && std::abs(m_stepU) < kOne * 7 / 8;
    for (int i = 0; i < count; ++i, Step()) {
      std::uint32_t texel = Pixel();
      if (texel >> 24 == 0 || depth.x + static_cast<float>(i) * depth.y <= depths[i]) continue;
      if (isEnlarged) texel = Smooth();
      const std::uint32_t part = ((texel >> 24) + 1) * alpha >> 8;
      colors[i] = part == 256 ? texel : MixPixels(colors[i], texel | 0xFF000000U, part);
    }
  }

  // Between the middles of four pixels.
  std::uint32_t Smooth() const {
    const int u = Wrapped(m_u - kOne / 2, m_width * kOne), v = Wrapped(m_v - kOne / 2, m_height * kOne);
    const int left = u >> 16, top = v >> 16, right = left + 1 == m_width ? 0 : left + 1,
              bottom = top + 1 == m_height ? 0 : top + 1;
    const auto across = static_cast<std::uint32_t>(u >> 8 & 0xFF), down = static_cast<std::uint32_t>(v >> 8 & 0xFF);
    return MixPixels(MixPixels(At(left, top), At(right, top), across),
                     MixPixels(At(left, bottom), At(right, bottom), across), down);
  }

 private:
  static int Wrapped(int place, int size) { return place < 0 ? place + size : place >= size ? place - size : place; }
  std::uint32_t At(int x, int y) const { return m_pixels[static_cast<std::ptrdiff_t>(y) * m_width + x]; }

  const std::uint32_t* m_pixels;
  int m_width, m_height;
  int m_u = 0, m_v = 0, m_stepU = 0, m_stepV = 0;
};

// The light on a pixel, from 0 to 255 in each colour.
struct Tone {
  int r, g, b;
  std::uint32_t Times(std::uint32_t texel) const {
    const auto part = [texel](int tone, int shift) {
      const std::uint32_t light = static_cast<std::uint32_t>(Math::Clamp(tone >> 8, 0, 0xFF00));
      return ((texel >> shift & 0xFF) * light * 257 + (1U << 23)) >> 24 << shift;
    };
    return part(r, 0) | part(g, 8) | part(b, 16) | 0xFF000000U;
  }
};

}  // namespace

void FillPicture(const Surface& surface, const Corner& a, const Corner& b, const Corner& c, const Picturing& how) {
  const Area area(surface, a, b, c);
  if (area.empty() || how.texture->pixels().empty() || (how.second && how.second->pixels().empty())) return;
  const Slope depth = area.SlopeOf(a.depth, b.depth, c.depth);
  const Slope r = area.SlopeOf(a.r, b.r, c.r), g = area.SlopeOf(a.g, b.g, c.g), blue = area.SlopeOf(a.b, b.b, c.b);
  // Divided by the distance, the place in the texture changes evenly over the screen.
  const Slope u = area.SlopeOf(a.u * a.depth, b.u * b.depth, c.u * c.depth);
  const Slope v = area.SlopeOf(a.v * a.depth, b.v * b.depth, c.v * c.depth);
  const auto fixed = [](float light) { return static_cast<int>(Math::Clamp(light, -255.0F, 255.0F) * kOne); };
  const Tone change{fixed(r.dx), fixed(g.dx), fixed(blue.dx)};
  const auto alpha = static_cast<std::uint32_t>(Math::Clamp01(how.alpha) * 256);
  const bool isPlain =
      !how.isSolid && !how.glows && how.blend == 0 && std::min({a.r, a.g, a.b, b.r, b.g, b.b, c.r, c.g, c.b}) >= 255;
  Place place(*how.texture), other(how.second ? *how.second : *how.texture);
  int first = 0, last = 0;
  for (int y = area.top(); y < area.bottom(); ++y) {
    area.Line(y, first, last);
    const std::ptrdiff_t line = static_cast<std::ptrdiff_t>(y) * surface.width;
    std::uint32_t* colors = surface.colors + line;
    float* depths = surface.depths + line;
    const auto at = [&](int x) {
      const float here = std::max(area.At(a.depth, depth, x, y), 1e-6F);
      return Vec2(area.At(a.u * a.depth, u, x, y) / here, area.At(a.v * a.depth, v, x, y) / here);
    };
    Vec2 from = first < last ? at(first) : Vec2(0);
    for (int begin = first; begin < last; begin += kBlock) {
      const int end = std::min(begin + kBlock, last);
      const Vec2 to = at(end);
      place.Start(from + how.offset, to + how.offset, end - begin);
      if (how.blend > 0) other.Start(from + how.secondOffset, to + how.secondOffset, end - begin);
      from = to;
      if (isPlain) {
        place.Lay(colors + begin, depths + begin, end - begin, {area.At(a.depth, depth, begin, y), depth.dx}, alpha,
                  how.isSmooth);
        continue;
      }
      Tone light{fixed(area.At(a.r, r, begin, y)), fixed(area.At(a.g, g, begin, y)),
                 fixed(area.At(a.b, blue, begin, y))};
      float here = area.At(a.depth, depth, begin, y);
      const auto step = [&] {
        here += depth.dx;
        place.Step();
        if (how.blend > 0) other.Step();
        light = {light.r + change.r, light.g + change.g, light.b + change.b};
      };
      for (int x = begin; x < end; ++x, step()) {
        if (here <= depths[x]) continue;
        std::uint32_t texel = place.Pixel();
        if (how.blend > 0) {
          texel = MixPixels(how.isSmooth ? place.Smooth() : texel, how.isSmooth ? other.Smooth() : other.Pixel(),
                            how.blend);
        } else if (how.isSmooth && texel >> 24 > 0) {
          texel = place.Smooth();
        }
        if (how.isSolid) {
          if (texel >> 24 < 128) continue;
          colors[x] = light.Times(texel);
          depths[x] = here;
          continue;
        }
        if (texel >> 24 == 0) continue;
        const std::uint32_t part = ((texel >> 24) + 1) * alpha >> 8;
        colors[x] =
            how.glows ? AddPixels(colors[x], light.Times(texel), part) : MixPixels(colors[x], light.Times(texel), part);
      }
    }
  }
}

}  // namespace engine
