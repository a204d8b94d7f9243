// Triangles with a texture. Part of a line at a time goes through all steps, with one loop for each: so the compiler
// takes several pixels at once.
#include <algorithm>
#include <cmath>

#include "engine/world/raster.h"

namespace engine {

namespace {

constexpr int kOne = 1 << 16;           // places and tones are whole numbers with 16 bits behind the point
constexpr int kShort = 16, kLong = 64;  // pixels over which all runs evenly; more where the depth hardly changes

// A run of pixels on one line. Depth grows towards the eye, so a pixel is open where the new depth
// is greater than the kept one.
struct Stretch {
  std::uint32_t* colors;
  float* depths;
  int count;
  float depth, deeper;

  float DepthAt(int i) const { return depth + static_cast<float>(i) * deeper; }
  bool IsHidden() const {
    int open = 0;
    // Counts all pixels instead of stopping at the first open one, which keeps the loop free of
    // branches.
    for (int i = 0; i < count; ++i) open += DepthAt(i) > depths[i];
    return open == 0;
  }
};

// What is laid on a stretch.
struct Texels {
  std::uint32_t pixels[kLong];
  std::uint32_t& operator[](int i) { return pixels[i]; }
  std::uint32_t operator[](int i) const { return pixels[i]; }
};

// A way over a texture that repeats, in pixels from the upper left corner.
class Way {
 public:
  Way(const Texture& texture, Vec2 from, Vec2 to, int count)
      : m_pixels(texture.pixels().data()), m_width(texture.width()), m_height(texture.height()), m_count(count) {
    const auto start = [](float at, int size) {
      // Keeps only the part behind the point, so the texture repeats: -0.25 becomes 0.75, pixel 48
      // of 64. Rounding can bring that to a full 1, hence the limit one below the end. Sizes must
      // stay below 32768 for the product to fit an int.
      const float part = at >= 0 && at < 1 ? at : at - std::floor(at);
      return std::min(static_cast<int>(part * static_cast<float>(size) * kOne), size * kOne - 1);
    };
    const auto step = [count](float way, int size) {
      const auto most = static_cast<float>(size);
      // At most half the texture a pixel, so that Wrapped, which corrects by one turn, is enough
      // after each step.
      return static_cast<int>(Math::Clamp(way * most / static_cast<float>(count), -most / 2, most / 2) * kOne);
    };
    m_u = start(from.x, m_width);
    // Texture places count upwards while rows count from the top, so both the start and the step
    // are turned over.
    m_v = start(1 - from.y, m_height);
    m_stepU = step(to.x - from.x, m_width);
    m_stepV = step(from.y - to.y, m_height);
  }

  void Read(Texels& texels, bool isSmooth) const {
    // A straight run whose ends are inside never leaves the texture, so it needs no wrapping at
    // each pixel.
    if (StaysInside()) {
      for (int i = 0; i < m_count; ++i) texels[i] = At((m_u + i * m_stepU) >> 16, (m_v + i * m_stepV) >> 16);
    } else {
      Walk([&](int i, int u, int v) { texels[i] = At(u >> 16, v >> 16); });
    }
    const bool isEnlarged = std::abs(m_stepU) < kOne * 7 / 8;
    if (!isSmooth || !isEnlarged) return;
    Walk([&](int i, int u, int v) {
      // Pixel middles lie at halves, so half a pixel is taken off to bring them to whole numbers.
      // Texels with no alpha stay as they are, so smoothing does not widen a cut-out shape.
      if (texels[i] >> 24 > 0) texels[i] = Between(Wrapped(u - kOne / 2, m_width), Wrapped(v - kOne / 2, m_height));
    });
  }

 private:
  bool StaysInside() const {
    const auto isInside = [this](int from, int step, int size) {
      // In 64 bits, since a large step times up to 63 pixels can overflow an int.
      const std::int64_t last = from + std::int64_t{step} * (m_count - 1);
      return last >= 0 && last < std::int64_t{size} * kOne;
    };
    return isInside(m_u, m_stepU, m_width) && isInside(m_v, m_stepV, m_height);
  }
  template <class Do>
  void Walk(const Do& step) const {
    for (int i = 0, u = m_u, v = m_v; i < m_count; ++i) {
      step(i, u, v);
      u = Wrapped(u + m_stepU, m_width);
      v = Wrapped(v + m_stepV, m_height);
    }
  }
  // The four pixels around a place whose middles are at whole numbers.
  std::uint32_t Between(int u, int v) const {
    const int left = u >> 16, top = v >> 16, right = left + 1 == m_width ? 0 : left + 1,
              bottom = top + 1 == m_height ? 0 : top + 1;
    // The upper 8 of the 16 bits behind the point are the weights: a quarter of the way is 64.
    const auto across = static_cast<std::uint32_t>(u >> 8 & 0xFF), down = static_cast<std::uint32_t>(v >> 8 & 0xFF);
    return MixPixels(MixPixels(At(left, top), At(right, top), across),
                     MixPixels(At(left, bottom), At(right, bottom), across), down);
  }
  static int Wrapped(int place, int size) {
    return place < 0 ? place + size * kOne : place >= size * kOne ? place - size * kOne : place;
  }
  std::uint32_t At(int x, int y) const { return m_pixels[static_cast<std::ptrdiff_t>(y) * m_width + x]; }

  const std::uint32_t* m_pixels;
  int m_width, m_height, m_count;
  int m_u, m_v, m_stepU, m_stepV;
};

// The light on a pixel, from 0 to 255 in each colour.
struct Tone {
  int r, g, b;
  std::uint32_t Times(std::uint32_t texel) const {
    const auto part = [texel](int tone, int shift) {
      // The tones come with 16 bits behind the point and may overshoot at the edges of a triangle,
      // hence the clamp. Multiplying by 257 and shifting by 24 stands in for dividing by 255:
      // texel 200 in light 128 gives 100, and 255 in light 255 stays 255 without overflowing 32
      // bits.
      const std::uint32_t light = static_cast<std::uint32_t>(Math::Clamp(tone >> 8, 0, 0xFF00));
      return ((texel >> shift & 0xFF) * light * 257 + (1U << 23)) >> 24 << shift;
    };
    return part(r, 0) | part(g, 8) | part(b, 16) | (texel & 0xFF000000U);
  }
};

void Tint(Texels& texels, int count, Tone tone, Tone change) {
  for (int i = 0; i < count; ++i) {
    texels[i] = tone.Times(texels[i]);
    tone = {tone.r + change.r, tone.g + change.g, tone.b + change.b};
  }
}

// How much of a texel is there, from 0 to 256.
std::uint32_t PartOf(std::uint32_t texel, std::uint32_t alpha) { return ((texel >> 24) + (texel >> 31)) * alpha >> 8; }

void LaySolid(const Stretch on, const Texels& texels) {
  for (int i = 0; i < on.count; ++i) {
    // The top bit of the alpha decides: from 128 on the texel is there. It then covers fully and
    // writes its depth; otherwise colour and depth are written back unchanged.
    const bool isSeen = texels[i] >> 31 && on.DepthAt(i) > on.depths[i];
    on.colors[i] = isSeen ? texels[i] | 0xFF000000U : on.colors[i];
    on.depths[i] = isSeen ? on.DepthAt(i) : on.depths[i];
  }
}

// Tests the depth but does not write it, so see-through things don't hide one another and must
// come from back to front.
template <class Blend>
void LayOver(const Stretch on, const Texels& texels, const Blend& blend) {
  for (int i = 0; i < on.count; ++i) {
    const std::uint32_t below = on.colors[i], blended = blend(below, texels[i]);
    on.colors[i] = on.DepthAt(i) > on.depths[i] ? blended : below;
  }
}

// `isWhole` when nothing shines through, and all light is added.
void LayGlow(const Stretch on, const Texels& texels, std::uint32_t alpha, bool isWhole) {
  using Texel = std::uint32_t;
  if (isWhole) return LayOver(on, texels, [](Texel below, Texel light) { return AddPixels(below, light, 256); });
  LayOver(on, texels, [alpha](Texel below, Texel light) { return AddPixels(below, light, PartOf(light, alpha)); });
}

void LayGlass(const Stretch on, const Texels& texels, std::uint32_t alpha, bool isWhole) {
  using Texel = std::uint32_t;
  // Here nothing of what is below remains, so the mixing is left out.
  if (isWhole) return LayOver(on, texels, [](Texel, Texel above) { return above; });
  LayOver(on, texels,
          [alpha](Texel below, Texel above) { return MixPixels(below, above | 0xFF000000U, PartOf(above, alpha)); });
}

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
  // When every corner has full light, tinting would change nothing and is skipped.
  const bool isLit = std::min({a.r, a.g, a.b, b.r, b.g, b.b, c.r, c.g, c.b}) < 255;
  // True when the depth changes by less than a hundredth over 64 pixels; the place in the texture
  // then runs nearly evenly, and the long stretches will do.
  const bool isEven = std::abs(depth.dx) * kLong * 100 < std::min({a.depth, b.depth, c.depth});
  Texels texels, others;
  int first = 0, last = 0;
  for (int y = area.top(); y < area.bottom(); ++y) {
    area.Line(y, first, last);
    const std::ptrdiff_t line = static_cast<std::ptrdiff_t>(y) * surface.width;
    const auto at = [&](int x) {
      // The end of a stretch can lie just past the triangle, where the depth may run down to zero
      // or below; the limit keeps the division good.
      const float here = std::max(area.At(a.depth, depth, x, y), 1e-6F);
      return Vec2(area.At(a.u * a.depth, u, x, y) / here, area.At(a.v * a.depth, v, x, y) / here);
    };
    Vec2 from = first < last ? at(first) : Vec2(0), to = from;
    // The true place is worked out only at the ends of a stretch and runs evenly in between. Each
    // end serves as the next start, also after a `continue`, so stretches join without a gap and
    // cost one division each.
    for (int begin = first, end = 0; begin < last; begin = end, from = to) {
      end = std::min(begin + (isEven ? kLong : kShort), last);
      to = at(end);
      const Stretch on{surface.colors + line + begin, surface.depths + line + begin, end - begin,
                       area.At(a.depth, depth, begin, y), depth.dx};
      // Comes before any reading of textures, which is the costly part.
      if (on.IsHidden()) continue;
      Way(*how.texture, from + how.offset, to + how.offset, on.count).Read(texels, how.isSmooth);
      if (how.blend > 0) {
        Way(*how.second, from + how.secondOffset, to + how.secondOffset, on.count).Read(others, how.isSmooth);
        for (int i = 0; i < on.count; ++i) texels[i] = MixPixels(texels[i], others[i], how.blend);
      }
      std::uint32_t all = ~0U, any = 0;
      for (int i = 0; i < on.count; ++i) {
        // `all` keeps the bits that every texel has, `any` those that at least one has. So one
        // look at the top byte tells whether the whole stretch is opaque or empty. Glow adds
        // light, so for it the colours decide instead of the alpha.
        all &= texels[i];
        any |= texels[i];
      }
      if (how.glows ? any << 8 == 0 : any >> 24 == 0) continue;
      const bool isWhole = all >> 24 == 0xFF && alpha == 256;
      if (isLit) {
        // The light is worked out anew for each stretch, so rounding in the steps can't add up
        // over a line. Tinting keeps the alpha, so `isWhole` still holds.
        Tint(texels, on.count,
             {fixed(area.At(a.r, r, begin, y)), fixed(area.At(a.g, g, begin, y)), fixed(area.At(a.b, blue, begin, y))},
             change);
      }
      if (how.isSolid) {
        LaySolid(on, texels);
      } else if (how.glows) {
        LayGlow(on, texels, alpha, isWhole);
      } else {
        LayGlass(on, texels, alpha, isWhole);
      }
    }
  }
}

}  // namespace engine
