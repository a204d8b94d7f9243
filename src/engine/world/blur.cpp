/*
 * Changes pixels that are already drawn: softens them, scales them up, shifts their colours or
 * bends them through a pattern of drops. Blur shrinks the surface by four each way, runs two
 * passes of means over rows and columns and lets Unfold mix the result back, so a wide spread
 * costs little more than a narrow one. Blur and Bend each keep a static buffer between calls, so
 * neither may run in two threads at once. Red lies in the lowest byte of a pixel, and several
 * loops pack two colours into one number.
 */
#include "engine/world/blur.h"

#include <algorithm>
#include <cmath>

#include "engine/camera.h"
#include "engine/system/threads.h"
#include "engine/texture.h"

namespace engine {

namespace {

constexpr int kSmall = 4;  // pixels that become one

struct Tone {
  float part[4];
};

// The surface in a sixteenth of its pixels.
struct Small {
  int width, height;
  std::vector<Tone> tones, other;
  Tone* line(int y) { return tones.data() + static_cast<std::ptrdiff_t>(y) * width; }
};

void Shrink(const Surface& surface, Small& small) {
  for (int y = 0; y < small.height; ++y) {
    const std::uint32_t* lines[kSmall];
    for (int j = 0; j < kSmall; ++j) {
      // A height that isn't a multiple of four repeats its last line: with 10 lines the third
      // small one reads 8, 9, 9 and 9.
      const int line = std::min(surface.top + y * kSmall + j, surface.bottom - 1);
      lines[j] = surface.colors + static_cast<std::ptrdiff_t>(line) * surface.width;
    }
    Tone* to = small.line(y);
    for (int x = 0; x < small.width; ++x) {
      // The last block slides back rather than repeat a column: in a width of 10 the third starts
      // at 6, not at 8. This needs at least four columns, which Blur checks.
      const int first = std::max(std::min(surface.left + x * kSmall, surface.right - kSmall), 0);
      std::uint32_t even = 0, odd = 0;  // two colours each, with room for 16 of them
      for (const std::uint32_t* line : lines) {
        for (int i = first; i < first + kSmall; ++i) {
          even += line[i] & 0xFF00FFU;
          odd += line[i] >> 8 & 0xFF00FFU;
        }
      }
      const auto mean = [](std::uint32_t sum) {
        return static_cast<float>(static_cast<int>(sum & 0xFFFFU)) / (kSmall * kSmall);
      };
      // `even` holds bytes 0 and 2, `odd` bytes 1 and 3; in this order the parts stand as in the
      // pixel.
      to[x] = {{mean(even), mean(odd), mean(even >> 16), mean(odd >> 16)}};
    }
  }
}

// Every tone becomes the mean of those up to `reach` before and behind it, the outermost in part. Several lines that
// lie side by side run together.
void Spread(const Tone* from, Tone* to, int count, std::ptrdiff_t step, int lines, std::ptrdiff_t across, float reach) {
  const int whole = static_cast<int>(reach);
  // For a reach of 2.5, five tones count in full and the two outside them by half, which makes 6
  // in all and a share of 1/6.
  const float rest = reach - static_cast<float>(whole), share = 1 / (2 * reach + 1);
  std::vector<Tone> sums(static_cast<std::size_t>(lines), Tone{});
  // Beyond the ends the outermost tone repeats, so the borders don't darken.
  const auto at = [&](int i) { return from + std::clamp(i, 0, count - 1) * step; };
  const auto each = [&](auto&& change) {
    for (int line = 0; line < lines; ++line) {
      for (int part = 0; part < 4; ++part) change(sums[static_cast<std::size_t>(line)].part[part], line * across, part);
    }
  };
  for (int i = -whole; i <= whole; ++i) {
    const Tone* tone = at(i);
    each([tone](float& sum, std::ptrdiff_t line, int part) { sum += tone[line].part[part]; });
  }
  for (int i = 0; i < count; ++i) {
    // Tones behind the current one are still read after their results were written, so `from` and
    // `to` must be different buffers.
    const Tone *before = at(i - whole - 1), *behind = at(i + whole + 1), *leaves = at(i - whole);
    Tone* result = to + i * step;
    each([&](float& sum, std::ptrdiff_t line, int part) {
      const float first = before[line].part[part], last = behind[line].part[part];
      result[line].part[part] = (sum + (first + last) * rest) * share;
      // The window moves on by one tone, so the work for each doesn't grow with the reach.
      sum += last - leaves[line].part[part];
    });
  }
}

void Unfold(const Small& small, const Surface& surface, std::uint32_t strength) {
  const auto width = static_cast<std::size_t>(small.width);
  std::vector<std::uint32_t> pixels(small.tones.size());
  for (std::size_t i = 0; i < pixels.size(); ++i) {
    const auto part = [&tone = small.tones[i]](int index) {
      // Rounds to the nearest; the cap keeps a sum that drifted above 255 out of the next colour's
      // bits.
      return static_cast<std::uint32_t>(static_cast<int>(std::min(tone.part[index] + 0.5F, 255.0F)));
    };
    pixels[i] = part(3) << 24 | part(2) << 16 | part(1) << 8 | part(0);
  }
  // The middles of the small pixels lie two pixels further, so the first and the last stand there twice.
  std::vector<std::uint32_t> line(width + 2), soft((width + 1) * kSmall);
  for (int y = surface.top; y < surface.bottom; ++y) {
    const int down = y - surface.top + kSmall / 2;
    const auto row = [&](int index) {
      return pixels.data() + static_cast<std::size_t>(std::clamp(index, 0, small.height - 1)) * width;
    };
    const std::uint32_t *above = row(down / kSmall - 1), *below = row(down / kSmall);
    const auto part = static_cast<std::uint32_t>((down % kSmall * 2 + 1) * 128 / kSmall);
    for (std::size_t x = 0; x < width; ++x) line[x + 1] = MixPixels(above[x], below[x], part);
    line[0] = line[1];
    line[width + 1] = line[width];
    std::uint32_t* next = soft.data();
    for (std::size_t x = 0; x <= width; ++x) {
      // Two colours each, running evenly from one small pixel to the next.
      constexpr std::uint32_t step = 256 / kSmall, half = step / 2;
      const std::uint32_t even = line[x] & 0xFF00FFU, odd = line[x] >> 8 & 0xFF00FFU;
      // A difference can fall below zero and borrow from the colour above it. Unsigned numbers
      // wrap round, and the borrow cancels once the start times 256 is added, so each result is
      // exact: a colour needs at most 255 * 256 = 65280, which fits its 16 bits.
      const std::uint32_t moreEven = (line[x + 1] & 0xFF00FFU) - even, moreOdd = (line[x + 1] >> 8 & 0xFF00FFU) - odd;
      std::uint32_t evens = even * 256 + moreEven * half, odds = odd * 256 + moreOdd * half;
      for (int i = 0; i < kSmall; ++i, evens += moreEven * step, odds += moreOdd * step) {
        *next++ = (evens >> 8 & 0xFF00FFU) | (odds & 0xFF00FF00U);
      }
    }
    std::uint32_t* to = surface.colors + static_cast<std::ptrdiff_t>(y) * surface.width + surface.left;
    // Skips the half block that lies left of the surface. The width * 4 + 2 pixels that remain are
    // enough, as the small width was rounded up.
    const std::uint32_t* from = soft.data() + kSmall / 2;
    const int count = surface.right - surface.left;
    if (strength == 256) {
      std::copy(from, from + count, to);
    } else {
      for (int x = 0; x < count; ++x) to[x] = MixPixels(to[x], from[x], strength);
    }
  }
}

// The four colours of each pixel by themselves, in 16 bits: so the compiler takes the most of them at a time.
template <class PartAt>
void MixColors(const std::uint32_t* a, const std::uint32_t* b, std::uint32_t* to, std::size_t count, PartAt partAt) {
  // `count` and the index given to `partAt` run over single colours, four to a pixel, not over
  // pixels.
  const auto *first = reinterpret_cast<const std::uint8_t*>(a), *second = reinterpret_cast<const std::uint8_t*>(b);
  auto* result = reinterpret_cast<std::uint8_t*>(to);
  for (std::size_t i = 0; i < count; ++i) {
    const std::uint16_t part = partAt(i), rest = static_cast<std::uint16_t>(256 - part);
    // The two weights add up to 256, so the sum is at most 65280 and 16 bits hold it.
    const auto one = static_cast<std::uint16_t>(first[i] * rest), other = static_cast<std::uint16_t>(second[i] * part);
    result[i] = static_cast<std::uint8_t>(static_cast<std::uint16_t>(one + other) >> 8);
  }
}

}  // namespace

void Blur(const Surface& surface, float spread) {
  constexpr float least = kSmall * 0.75F;  // what shrinking alone does
  // Also refuses NaN, and surfaces narrower than the four columns that Shrink reads.
  if (!(spread > 0) || surface.left + kSmall > surface.right || surface.top >= surface.bottom) return;
  static Small& small = *new Small;
  // Rounded up, so a width of 10 gives 3 small pixels.
  small.width = (surface.right - surface.left + kSmall - 1) / kSmall;
  small.height = (surface.bottom - surface.top + kSmall - 1) / kSmall;
  small.tones.resize(static_cast<std::size_t>(small.width) * static_cast<std::size_t>(small.height));
  small.other.resize(small.tones.size());
  Shrink(surface, small);
  // A mean over 2r + 1 tones has a variance of ((2r + 1)² - 1) / 12, and two in a row have twice
  // that; solved for r, this gives the root below. A spread of 8 makes `rest` 2, leaves 3.5 under
  // the factor 6 and gives a reach of (√22 - 1) / 2, about 1.85.
  const float rest = std::min(spread, 400.0F) / kSmall;
  // Two means in a row spread as far as the wish.
  const float reach = (std::sqrt(1 + 6 * std::max(rest * rest - 0.5F, 0.0F)) - 1) / 2;
  // Up to a spread of about 2.8 the reach is 0 and both passes are skipped; shrinking and
  // unfolding then do all the softening.
  for (int pass = 0; pass < 2 && reach > 0; ++pass) {
    for (int y = 0; y < small.height; ++y) {
      const std::ptrdiff_t line = static_cast<std::ptrdiff_t>(y) * small.width;
      Spread(small.tones.data() + line, small.other.data() + line, small.width, 1, 1, 1, reach);
    }
    // Now down the columns: a step is a whole row, and all columns are summed side by side, so
    // memory is read row by row.
    Spread(small.other.data(), small.tones.data(), small.height, small.width, small.width, 1, reach);
  }
  // Below a spread of 3 the soft picture is only mixed in, at 1.5 with 128 of 256, so a slowly
  // growing blur sets in without a jump.
  Unfold(small, surface, static_cast<std::uint32_t>(std::min(spread / least, 1.0F) * 256));
}

void Enlarge(const Canvas& from, Canvas& to) {
  // Where the middle of a pixel lies between two smaller ones, with 8 bits behind the point.
  const auto place = [](int at, int size, int smaller) {
    // Middles are matched with middles. From 100 to 200 pixels, pixel 3 lies at 3.5 / 2 - 0.5 =
    // 1.25, which is 320; pixel 0 would lie at -0.25 and is held at 0.
    const double middle = (at + 0.5) * smaller / size - 0.5;
    return std::clamp(static_cast<int>(middle * 256), 0, (smaller - 1) * 256);
  };
  const auto width = static_cast<std::size_t>(to.width), colors = width * 4;
  std::vector<int> lefts(width);
  std::vector<std::uint16_t> parts(colors);  // how much of the right one
  for (std::size_t x = 0; x < width; ++x) {
    const int across = place(static_cast<int>(x), to.width, from.width);
    // 320 splits into pixel 1 and a part of 64 for its right neighbour. The part is stored four
    // times, once for each colour that MixColors goes through.
    lefts[x] = across >> 8;
    std::fill_n(parts.begin() + static_cast<std::ptrdiff_t>(x * 4), 4, static_cast<std::uint16_t>(across & 0xFF));
  }
  constexpr int kBand = 36;
  // Each band has its own buffers and writes only its own lines of `to`, so bands don't get in
  // each other's way.
  RunInBands(0, to.height, kBand, [&](int top, int bottom) {
    std::vector<std::uint32_t> above(width), below(width), left(width), right(width);
    const auto widen = [&](int y, std::vector<std::uint32_t>& into) {
      const std::uint32_t* line =
          from.pixels.data() + static_cast<std::ptrdiff_t>(std::min(y, from.height - 1)) * from.width;
      for (std::size_t x = 0; x < width; ++x) {
        left[x] = line[lefts[x]];
        right[x] = line[std::min(lefts[x] + 1, from.width - 1)];
      }
      MixColors(left.data(), right.data(), into.data(), colors,
                [part = parts.data()](std::size_t i) { return part[i]; });
    };
    int widened = -2;  // the smaller line that stands in `above`; the next one is in `below`
    for (int y = top; y < bottom; ++y) {
      const int down = place(y, to.height, from.height), line = down >> 8;
      if (line != widened) {
        line == widened + 1 ? above.swap(below) : widen(line, above);
        widen(line + 1, below);
        widened = line;
      }
      const auto part = static_cast<std::uint16_t>(down & 0xFF);
      MixColors(above.data(), below.data(), to.line(y), colors, [part](std::size_t) { return part; });
    }
  });
}

void Grade(const Surface& surface, const Camera& camera) {
  // `kept` is what the tint leaves of the picture; at a tint alpha of 1 only the tint's colour
  // remains.
  const float kept = 1 - Math::Clamp01(camera.tint.a), contrast = camera.contrast * kept;
  const float own = camera.brightness * camera.saturation * contrast;           // of each colour
  const float common = camera.brightness * (1 - camera.saturation) * contrast;  // of how light the pixel is
  // Contrast turns around the middle, 127.5. At 0.5, with nothing else changed, black rises to
  // 63.75 and white falls to 191.25.
  const float base = 127.5F * (1 - camera.contrast) * kept;
  const float add[] = {base + 255 * camera.tint.r * (1 - kept), base + 255 * camera.tint.g * (1 - kept),
                       base + 255 * camera.tint.b * (1 - kept)};
  if (own == 1 && common == 0 && kept == 1) return;
  // In whole numbers with 8 bits behind the point.
  const auto fixed = [](float value) { return static_cast<int>(Math::Clamp(value, -1e6F, 1e6F) * 256); };
  const int a = fixed(own), b = fixed(common), r = fixed(add[0]), g = fixed(add[1]), blue = fixed(add[2]);
  for (int y = surface.top; y < surface.bottom; ++y) {
    std::uint32_t* line = surface.colors + static_cast<std::ptrdiff_t>(y) * surface.width;
    for (int x = surface.left; x < surface.right; ++x) {
      const std::uint32_t pixel = line[x];
      const int red = pixel & 0xFF, green = pixel >> 8 & 0xFF, rest = pixel >> 16 & 0xFF;
      // The weights add up to 256, so a grey pixel is exactly as light as each of its colours.
      const int light = ((red * 77 + green * 150 + rest * 29) >> 8) * b;
      const auto part = [&](int value, int more) {
        // All three terms carry 8 bits behind the point, so a single shift after the sum is
        // enough.
        return static_cast<std::uint32_t>(std::clamp((value * a + light + more) >> 8, 0, 255));
      };
      line[x] = (pixel & 0xFF000000U) | part(rest, blue) << 16 | part(green, g) << 8 | part(red, r);
    }
  }
}

void Bend(const Surface& surface, const Camera::Drops& drops) {
  // Needs `drops.pattern` to be set; an empty pattern is caught below.
  const Texture& pattern = *drops.pattern;
  const int width = surface.right - surface.left, height = surface.bottom - surface.top;
  const int across = pattern.width(), down = pattern.height();
  if (width <= 0 || height <= 0 || across <= 0 || down <= 0) return;
  static std::vector<std::uint32_t>& behind = *new std::vector<std::uint32_t>;
  const auto count = static_cast<std::size_t>(width);
  // The drops read from a copy of the surface, since otherwise one could fetch a pixel that has
  // already been bent.
  behind.resize(count * static_cast<std::size_t>(height));
  for (int y = 0; y < height; ++y) {
    const std::uint32_t* line = surface.colors + static_cast<std::ptrdiff_t>(surface.top + y) * surface.width;
    std::copy_n(line + surface.left, count, behind.begin() + static_cast<std::ptrdiff_t>(count) * y);
  }
  const auto texel = [](float at, int size) {  // the pattern goes on beyond its ends
    // Taking off the floor also works below zero, where `fallen` leads: -0.25 becomes 0.75, texel
    // 48 of 64. The minimum catches a fraction that rounds up to 1.
    return std::min(static_cast<int>((at - std::floor(at)) * static_cast<float>(size)), size - 1);
  };
  std::vector<int> columns(count);
  for (int x = 0; x < width; ++x) {
    const float at = drops.count.x * static_cast<float>(x) / static_cast<float>(width);
    columns[static_cast<std::size_t>(x)] = texel(at, across);
  }
  // The lowest two bytes of a texel give the shift across and down, with 128 for none. Divided by
  // 127, the largest byte shifts by `bend` times the height: at a height of 1270 and a bend of 0.1
  // that is 127 pixels. Both directions use the height, so a drop bends evenly.
  const float reach = drops.bend * static_cast<float>(height) / 127;
  for (int y = 0; y < height; ++y) {
    const float at = drops.count.y * static_cast<float>(y) / static_cast<float>(height) - drops.fallen;
    const std::uint32_t* texels = pattern.pixels().data() + static_cast<std::ptrdiff_t>(texel(at, down)) * across;
    std::uint32_t* line = surface.colors + static_cast<std::ptrdiff_t>(surface.top + y) * surface.width + surface.left;
    for (int x = 0; x < width; ++x) {
      const std::uint32_t drop = texels[columns[static_cast<std::size_t>(x)]];
      if (drop >> 24 == 0) continue;
      const auto moved = [reach](std::uint32_t side) {
        return static_cast<int>((static_cast<float>(side & 0xFF) - 128) * reach);
      };
      const int fromX = std::clamp(x + moved(drop), 0, width - 1);
      const int fromY = std::clamp(y + moved(drop >> 8), 0, height - 1);
      // One is added so that an opaque texel reaches the full weight of 256.
      line[x] = MixPixels(line[x], behind[static_cast<std::size_t>(fromY) * count + static_cast<std::size_t>(fromX)],
                          (drop >> 24) + 1);
    }
  }
}

}  // namespace engine
