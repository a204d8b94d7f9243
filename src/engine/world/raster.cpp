/*
 * Fills triangles line by line into a picture that keeps a depth for its pixels. An Area sorts the
 * corners, finds the covered span of a line and turns corner values into slopes. EachLine walks it
 * and hands the runs to Cover, which writes colour and depth, or to Veil, which blends colour
 * only; FillShade walks its Area itself. Glass, shade and smoothed edges test the depths but leave
 * them alone, so what is solid has to be filled before them.
 */
#include "engine/world/raster.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

namespace {

// The first pixel whose centre lies behind the place.
int FirstPixel(float place, int low, int high) {
  // The limits are settled before the cast, so huge values never reach it, and NaN ends at `low`.
  // Between them 3.2 gives 3, whose centre is 3.5, while 3.5 gives 4. Since starts and ends round
  // alike, a triangle that ends at 3.5 and one that begins there share no line.
  return !(place > static_cast<float>(low))  ? low
         : place >= static_cast<float>(high) ? high
                                             : static_cast<int>(place + 0.5F);
}

// Change of x per line. A level edge gives 0 instead of a division by zero.
float Steepness(const Corner& a, const Corner& b) { return b.y > a.y ? (b.x - a.x) / (b.y - a.y) : 0; }

// The covered pixels of a line.
struct Run {
  std::uint32_t* colors;
  float* depths;
  int count;
  float depth, deeper;  // at the first pixel, and its change

  // Reckoned from the first pixel each time, so that rounding errors do not add up along the run.
  float DepthAt(float pixel) const { return depth + pixel * deeper; }
};

// `color` tells what the pixels look like, by their number.
template <class ColorAt>
void Cover(const Run run, const ColorAt& color) {
  for (int i = 0; i < run.count; ++i) {
    const auto pixel = static_cast<float>(i);
    const float here = run.DepthAt(pixel), before = run.depths[i];
    const std::uint32_t own = color(pixel), behind = run.colors[i];
    // Both values are written for every pixel; the old ones go back where the new depth is not
    // larger. At equal depth the earlier pixel stays.
    run.depths[i] = here > before ? here : before;
    run.colors[i] = here > before ? own : behind;
  }
}

template <class ColorAt, class Blend>
void Veil(const Run run, const ColorAt& color, const Blend& blend) {
  for (int i = 0; i < run.count; ++i) {
    const auto pixel = static_cast<float>(i);
    const std::uint32_t behind = run.colors[i], blended = blend(behind, color(pixel));
    // The depth is not stored, so veils behind each other all show, and their look depends on the
    // order in which they are drawn.
    run.colors[i] = run.DepthAt(pixel) > run.depths[i] ? blended : behind;
  }
}

// The colours of a triangle's corners run into each other.
class Shading {
 public:
  // Keeps references to the area and the first corner; both have to outlive it.
  Shading(const Area& area, const Corner& a, const Corner& b, const Corner& c)
      : m_area(area),
        m_a(a),
        m_r(area.SlopeOf(a.r, b.r, c.r)),
        m_g(area.SlopeOf(a.g, b.g, c.g)),
        m_b(area.SlopeOf(a.b, b.b, c.b)) {}

  // The returned function counts pixels from `first`, as a Run does, and holds copies of all it
  // needs.
  auto Line(int first, int y) const {
    return [r = m_area.At(m_a.r, m_r, first, y), g = m_area.At(m_a.g, m_g, first, y),
            b = m_area.At(m_a.b, m_b, first, y), stepR = m_r.dx, stepG = m_g.dx,
            stepB = m_b.dx](float pixel) { return Pixel(r + pixel * stepR, g + pixel * stepG, b + pixel * stepB); };
  }

 private:
  const Area& m_area;
  const Corner& m_a;
  Slope m_r, m_g, m_b;
};

// Calls `fill` with the run of each line and its first pixel.
template <class Fill>
void EachLine(const Surface& surface, const Area& area, const Corner& a, Slope depth, const Fill& fill) {
  int first = 0, last = 0;
  for (int y = area.top(); y < area.bottom(); ++y) {
    area.Line(y, first, last);
    if (first >= last) continue;
    // Area::Line has clipped the span to the surface's left and right, and top() and bottom() the
    // lines, so both pointers stay inside the drawable part.
    const std::ptrdiff_t at = static_cast<std::ptrdiff_t>(y) * surface.width + first;
    fill(Run{surface.colors + at, surface.depths + at, last - first, area.At(a.depth, depth, first, y), depth.dx},
         first, y);
  }
}

}  // namespace

// Refers to the corners without copying them, so they must live as long as the area. When empty()
// is true the slopes are not ready: callers ask it before SlopeOf.
Area::Area(const Surface& surface, const Corner& a, const Corner& b, const Corner& c)
    : m_a(a), m_b(b), m_c(c), m_high(&m_a), m_middle(&m_b), m_low(&m_c), m_left(surface.left), m_right(surface.right) {
  // Three swaps sort by y: 5, 3, 1 becomes 3, 5, 1, then 3, 1, 5, then 1, 3, 5. Only the pointers
  // move; m_a, m_b and m_c keep the caller's order, on which SlopeOf relies.
  if (m_middle->y < m_high->y) std::swap(m_middle, m_high);
  if (m_low->y < m_middle->y) std::swap(m_low, m_middle);
  if (m_middle->y < m_high->y) std::swap(m_middle, m_high);
  m_top = FirstPixel(m_high->y, surface.top, surface.bottom);
  m_bottom = FirstPixel(m_low->y, surface.top, surface.bottom);
  // Twice the area, with a sign that depends on the corners' direction. The sign is kept, as it
  // cancels out in SlopeOf, so both directions are filled.
  m_size = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
  // Many small ones in the distance lie between the middles of the pixels.
  if (m_size == 0 || FirstPixel(std::min({a.x, b.x, c.x}), m_left, m_right) ==
                         FirstPixel(std::max({a.x, b.x, c.x}), m_left, m_right)) {
    // Makes empty() true. A triangle from x 4.6 to 5.4 ends here, since both round to 5 and no
    // centre lies between them.
    m_bottom = m_top;
  }
  if (m_bottom <= m_top) return;
  // From here on the reciprocal, so that SlopeOf can multiply.
  m_size = 1 / m_size;
  m_long = Steepness(*m_high, *m_low);
  m_upper = Steepness(*m_high, *m_middle);
  m_lower = Steepness(*m_middle, *m_low);
}

void Area::Line(int y, int& first, int& last) const {
  const float center = static_cast<float>(y) + 0.5F;
  // The long edge bounds every line; opposite it runs the upper edge down to the middle corner and
  // the lower one from there. Which of them is on the left differs, hence the min and max below.
  const float one = m_high->x + (center - m_high->y) * m_long;
  const float other = center < m_middle->y ? m_high->x + (center - m_high->y) * m_upper
                                           : m_middle->x + (center - m_middle->y) * m_lower;
  const auto pixel = [this](float place) {
    // Clamped before the cast, as in FirstPixel. Edges at 2.3 and 5.8 give `first` 2 and `last` 6,
    // which are the centres 2.5 to 5.5.
    const float inside = std::min(std::max(static_cast<float>(m_left), place), static_cast<float>(m_right));
    return static_cast<int>(inside + 0.5F);
  };
  first = pixel(std::min(one, other));
  last = pixel(std::max(one, other));
}

Slope Area::SlopeOf(float a, float b, float c) const {
  // Solves for the plane through three corner values, in the order the constructor got them. With
  // corners at (0, 0), (4, 0), (0, 2) and values 0, 8, 0, dx is (8 * 2 - 0 * 0) / 8 = 2 and dy is
  // 0.
  return {((b - a) * (m_c.y - m_a.y) - (c - a) * (m_b.y - m_a.y)) * m_size,
          ((c - a) * (m_b.x - m_a.x) - (b - a) * (m_c.x - m_a.x)) * m_size};
}

void FillOpaque(const Surface& surface, const Corner& a, const Corner& b, const Corner& c) {
  const Area area(surface, a, b, c);
  if (area.empty()) return;
  const Slope depth = area.SlopeOf(a.depth, b.depth, c.depth);
  // If no channel spreads by more than 2.5, one mean colour does for the whole triangle: reds of
  // 100, 101 and 102 are all painted as 101.
  const auto differ = [](float x, float y, float z) { return std::max({x, y, z}) - std::min({x, y, z}) > 2.5F; };
  if (!differ(a.r, b.r, c.r) && !differ(a.g, b.g, c.g) && !differ(a.b, b.b, c.b)) {
    const std::uint32_t color = Pixel((a.r + b.r + c.r) / 3, (a.g + b.g + c.g) / 3, (a.b + b.b + c.b) / 3);
    EachLine(surface, area, a, depth,
             [color](const Run& run, int, int) { Cover(run, [color](float) { return color; }); });
    return;
  }
  const Shading shading(area, a, b, c);
  EachLine(surface, area, a, depth, [&](const Run& run, int first, int y) { Cover(run, shading.Line(first, y)); });
}

void FillGlass(const Surface& surface, const Corner& a, const Corner& b, const Corner& c, float alpha, bool glows) {
  const Area area(surface, a, b, c);
  if (area.empty()) return;
  const Shading shading(area, a, b, c);
  // Clamping keeps this within the 0 to 256 that the blends take; an alpha of 0.5 gives 128.
  const auto part = static_cast<std::uint32_t>(Math::Clamp01(alpha) * 256);
  const auto fill = [&](const auto& blend) {
    EachLine(surface, area, a, area.SlopeOf(a.depth, b.depth, c.depth),
             [&](const Run& run, int first, int y) { Veil(run, shading.Line(first, y), blend); });
  };
  if (glows && part == 256) {
    fill([](std::uint32_t behind, std::uint32_t color) { return AddPixels(behind, color, 256); });
  } else if (glows) {
    fill([part](std::uint32_t behind, std::uint32_t color) { return AddPixels(behind, color, part); });
  } else {
    fill([part](std::uint32_t behind, std::uint32_t color) { return MixPixels(behind, color, part); });
  }
}

void SmoothEdge(const Surface& surface, const Corner& from, const Corner& to) {
  // Walks along the axis on which the edge is longer, so each step meets one pair of pixels across
  // it. A walk along the shorter axis would leave holes.
  const bool isSteep = std::abs(to.y - from.y) > std::abs(to.x - from.x);
  const auto along = [isSteep](const Corner& corner) { return isSteep ? corner.y : corner.x; };
  const auto across = [isSteep](const Corner& corner) { return isSteep ? corner.x : corner.y; };
  const bool isBack = along(to) < along(from);
  const Corner &start = isBack ? to : from, &end = isBack ? from : to;
  const int low = isSteep ? surface.top : surface.left, high = isSteep ? surface.bottom : surface.right;
  const int left = isSteep ? surface.left : surface.top, right = isSteep ? surface.right : surface.bottom;
  const int first = FirstPixel(along(start), low, high), last = FirstPixel(along(end), low, high);
  const float lowest = std::min(across(start), across(end)), highest = std::max(across(start), across(end));
  // Past this check `start` and `end` differ along the walk, so the division below is never by
  // zero.
  if (first >= last || highest < static_cast<float>(left) || lowest > static_cast<float>(right)) return;
  const float share = 1 / (along(end) - along(start)), begin = static_cast<float>(first) + 0.5F - along(start);
  const float slope = (across(end) - across(start)) * share, deeper = (end.depth - start.depth) * share;
  const std::uint32_t color = Pixel((from.r + to.r) / 2, (from.g + to.g) / 2, (from.b + to.b) / 2);
  const std::ptrdiff_t step = isSteep ? surface.width : 1, side = isSteep ? 1 : surface.width;
  // Half a pixel is taken off so that whole numbers stand for pixel centres.
  float place = across(start) + slope * begin - 0.5F, depth = start.depth + deeper * begin;
  for (int i = first; i < last; ++i, place += slope, depth += deeper) {
    // The neighbour at `inner` + 1 is touched too, so the last column or row cannot be an `inner`
    // one. The negated test also skips NaN.
    if (!(place >= static_cast<float>(left)) || place >= static_cast<float>(right - 1)) continue;
    // The two pixels between whose middles the edge runs; the one inside has the colour already.
    const int inner = static_cast<int>(place);
    // At place 7.25 `part` is 64: pixel 7 gets 192/256 of the colour and pixel 8 gets 64/256.
    const auto part = static_cast<std::uint32_t>((place - static_cast<float>(inner)) * 256);
    const std::ptrdiff_t at = i * step + inner * side;
    // Only pixels clearly further away than the edge are mixed. The filled side has nearly the
    // edge's own depth, and the 2 percent keep it from being taken for background.
    const float nearer = depth * 0.98F;
    if (surface.depths[at] < nearer) surface.colors[at] = MixPixels(surface.colors[at], color, 256 - part);
    if (surface.depths[at + side] < nearer)
      surface.colors[at + side] = MixPixels(surface.colors[at + side], color, part);
  }
}

void FillShade(const Surface& surface, const Corner& a, const Corner& b, const Corner& c, float strength) {
  const Area area(surface, a, b, c);
  if (area.empty()) return;
  const Slope depth = area.SlopeOf(a.depth, b.depth, c.depth);
  // u and v are carried multiplied by depth and divided by it again at each pixel, so that they
  // follow the perspective.
  const Slope u = area.SlopeOf(a.u * a.depth, b.u * b.depth, c.u * c.depth);
  const Slope v = area.SlopeOf(a.v * a.depth, b.v * b.depth, c.v * c.depth);
  int first = 0, last = 0;
  for (int y = area.top(); y < area.bottom(); ++y) {
    area.Line(y, first, last);
    std::uint32_t* colors = surface.colors + static_cast<std::ptrdiff_t>(y) * surface.width;
    const float* depths = surface.depths + static_cast<std::ptrdiff_t>(y) * surface.width;
    float here = area.At(a.depth, depth, first, y);
    float right = area.At(a.u * a.depth, u, first, y), up = area.At(a.v * a.depth, v, first, y);
    for (int x = first; x < last; ++x, here += depth.dx, right += u.dx, up += v.dx) {
      const float near = 1 - (right * right + up * up) / (here * here);
      if (near <= 0 || here <= depths[x]) continue;
      // With strength 0.5 and u 0.5, v 0, `near` is 0.75 and black is mixed in by 72 of 256.
      // `strength` has to stay within 0 to 1 to keep to the range of MixPixels.
      colors[x] = MixPixels(colors[x], 0xFF000000U, static_cast<std::uint32_t>(strength * near * near * 256));
    }
  }
}

}  // namespace engine
