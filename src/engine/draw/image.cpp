/*
 * Makes and paints pictures in memory, with 32-bit pixels that carry alpha in the top byte.
 * Prepared multiplies raw pixels by tint and alpha; Turned and Stretched make new images of such
 * pixels. Finish then notes the visible and opaque part of each line, and Paint depends on these
 * notes, so it has to run after the last change of pixels. PaintTurned and PaintGlow sample the
 * pixels directly and do without the notes. Large work is split by lines over several threads.
 */
#include "engine/draw/image.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <span>

#include "engine/system/threads.h"

namespace engine::draw {

namespace {

// work(y) for all lines from `top` to before `bottom`; what is large is done on all cores.
template <class Work>
void EachLine(int top, int bottom, int width, const Work& work) {
  constexpr int kBand = 60'000;  // pixels
  // A width of 300 gives bands of 200 lines. Lines may be worked on at the same time, so `work`
  // may write only what belongs to its own line.
  RunInBands(top, bottom, std::max(kBand / std::max(width, 1), 1), [&work](int first, int end) {
    for (int y = first; y < end; ++y) work(y);
  });
}

void Blend(std::uint32_t* to, const std::uint32_t* from, int count) {
  for (int i = 0; i < count; ++i) to[i] = Over(to[i], from[i]);
}

void BlendFaded(std::uint32_t* to, const std::uint32_t* from, int count, std::uint32_t alpha) {
  for (int i = 0; i < count; ++i) to[i] = Over(to[i], Faded(from[i], alpha));
}

// Handles two channels per multiplication, each with 8 spare bits above it: 255 * 256 still fits
// in 16. The weights sum to 256, so equal colours come out unchanged. 100 and 200 with part 64
// give (100 * 192 + 200 * 64) >> 8 = 125.
std::uint32_t Mix(std::uint32_t a, std::uint32_t b, std::uint32_t part) {  // part: 0 to 256
  const std::uint32_t rest = 256 - part;
  return (((a & 0xFF00FFU) * rest + (b & 0xFF00FFU) * part) >> 8 & 0xFF00FFU) |
         (((a >> 8 & 0xFF00FFU) * rest + (b >> 8 & 0xFF00FFU) * part) & 0xFF00FF00U);
}

// Where each pixel of a stretched line comes from: between `at` and the next one.
struct Source {
  int at;
  std::uint32_t part;
};

std::vector<Source> SourcesOf(int from, int to, float lowBorder, float highBorder, float scale) {
  float low = lowBorder * scale, high = highBorder * scale;
  const float total = static_cast<float>(to);
  // Borders too large for the target shrink in proportion: 30 and 10 in a width of 20 become 15
  // and 5.
  if (low + high > total) {
    const float squeeze = total / (low + high);
    low *= squeeze, high *= squeeze;
  }
  const float source = static_cast<float>(from);
  std::vector<Source> result(static_cast<std::size_t>(to));
  for (int i = 0; i < to; ++i) {
    const float x = static_cast<float>(i) + 0.5F;
    float at;
    // No branch divides by zero: x lies strictly between 0 and total, so each one is reached only
    // if its own piece has some width.
    if (x < low) {
      at = x / low * lowBorder;
    } else if (x >= total - high) {
      at = source - (total - x) / high * highBorder;
    } else {
      at = lowBorder + (x - low) / (total - high - low) * (source - lowBorder - highBorder);
    }
    at = std::clamp(at - 0.5F, 0.0F, source - 1);
    // Stops at the last but one pixel, so that the next one exists; the last pixel is then reached
    // with part 256. A source of one pixel gives {0, 0}, and its missing neighbour must not be
    // read.
    const int whole = std::min(static_cast<int>(at), std::max(from - 2, 0));
    result[static_cast<std::size_t>(i)] = {whole,
                                           static_cast<std::uint32_t>((at - static_cast<float>(whole)) * 256 + 0.5F)};
  }
  return result;
}

// Averages pairs in the chosen directions. With an odd size the last pixel is paired with itself:
// a width of 5 gives 3, the third made of pixel 4 alone.
Image Halved(const Image& image, bool inWidth, bool inHeight) {
  Image half(inWidth ? (image.width + 1) / 2 : image.width, inHeight ? (image.height + 1) / 2 : image.height);
  for (int y = 0; y < half.height; ++y) {
    const std::uint32_t* first = image.line(inHeight ? y * 2 : y);
    const std::uint32_t* second = image.line(inHeight ? std::min(y * 2 + 1, image.height - 1) : y);
    for (int x = 0; x < half.width; ++x) {
      const int a = inWidth ? x * 2 : x, b = inWidth ? std::min(x * 2 + 1, image.width - 1) : x;
      half.line(y)[x] = Mix(Mix(first[a], first[b], 128), Mix(second[a], second[b], 128), 128);
    }
  }
  return half;
}

// The same as PaintTurned for pictures that are only larger or smaller, ten times as fast: each line of the picture is
// stretched once.
void PaintScaled(Canvas& canvas, const Image& image, const Affine& affine, const Box& seen, int alpha) {
  const std::size_t count = static_cast<std::size_t>(seen.x1 - seen.x0);
  std::vector<Source> across(count);
  for (std::size_t i = 0; i < count; ++i) {
    // One more, because the line has a clear pixel at both ends.
    const float x = static_cast<float>(seen.x0) + static_cast<float>(i) + 0.5F;
    // The half pixel to the middle is taken off and one added for the clear pixel in front, hence
    // + 0.5. The upper limit keeps the index at or below image.width, so the neighbour read with
    // it is at most the clear pixel at the end.
    const float u = std::clamp(affine.ux * x + affine.u0 + 0.5F, 0.0F, static_cast<float>(image.width) + 0.999F);
    const int at = static_cast<int>(u);
    across[i] = {at, static_cast<std::uint32_t>((u - static_cast<float>(at)) * 256)};
  }
  struct Line {
    // Stands for no line yet; those asked for begin at -1.
    int y = -2;
    std::vector<std::uint32_t> pixels;
  } first, second;
  first.pixels.resize(count);
  second.pixels.resize(count);
  std::vector<std::uint32_t> source(static_cast<std::size_t>(image.width) + 2), mixed(count);
  const auto stretch = [&](Line& line, int y) {
    line.y = y;
    // Lines just outside the picture are clear, so its upper and lower edges fade out softly.
    if (y < 0 || y >= image.height) {
      std::ranges::fill(line.pixels, 0);
      return;
    }
    std::copy_n(image.line(y), image.width, source.begin() + 1);
    for (std::size_t i = 0; i < count; ++i) {
      const std::uint32_t* from = source.data() + across[i].at;
      line.pixels[i] = Mix(from[0], from[1], across[i].part);
    }
  };
  for (int y = seen.y0; y < seen.y1; ++y) {
    const float line = affine.vy * (static_cast<float>(y) + 0.5F) + affine.v0 - 0.5F;
    const float v = std::clamp(line, -1.0F, static_cast<float>(image.height)), whole = std::floor(v);
    const int at = static_cast<int>(whole);
    const auto part = static_cast<std::uint32_t>((v - whole) * 256);
    // Lines only go downwards, as vy is above zero, so the lower line often becomes the upper one.
    // Swapping saves stretching it a second time.
    if (first.y != at && second.y == at) std::swap(first, second);
    if (first.y != at) stretch(first, at);
    if (second.y != at + 1) stretch(second, at + 1);
    for (std::size_t i = 0; i < count; ++i) mixed[i] = Mix(first.pixels[i], second.pixels[i], part);
    std::uint32_t* to = canvas.line(y) + seen.x0;
    if (alpha < 256) {
      BlendFaded(to, mixed.data(), static_cast<int>(count), static_cast<std::uint32_t>(alpha));
    } else {
      Blend(to, mixed.data(), static_cast<int>(count));
    }
  }
}

}  // namespace

// Boxes that do not meet give one whose ends are crossed; empty() reports it and loops over it do
// not run.
Box Box::Cut(const Box& other) const {
  return {std::max(x0, other.x0), std::max(y0, other.y0), std::min(x1, other.x1), std::min(y1, other.y1)};
}

Box Box::Join(const Box& other) const {
  // An empty box must not count, or its corners would stretch the result towards them.
  if (empty() || other.empty()) return empty() ? other : *this;
  return {std::min(x0, other.x0), std::min(y0, other.y0), std::max(x1, other.x1), std::max(y1, other.y1)};
}

Image Image::Even(int width, int height, std::uint32_t color) {
  Image image;
  image.width = width;
  image.height = height;
  // One line of pixels with pitch 0: line(y) gives the same memory for each y.
  image.pixels.assign(static_cast<std::size_t>(width), color);
  image.Finish();
  return image;
}

void Image::Finish() {
  lines.assign(static_cast<std::size_t>(height), {});
  EachLine(0, pitch == 0 ? std::min(height, 1) : height, width, [this](int y) {
    const std::uint32_t* pixel = line(y);
    Line& its = lines[static_cast<std::size_t>(y)];
    its.last = width;
    while (its.first < its.last && pixel[its.first] == 0) ++its.first;
    while (its.last > its.first && pixel[its.last - 1] == 0) --its.last;
    // Runs one step past the last pixel, so that an opaque piece reaching the end is closed too.
    // With alphas 0, 255, 255, 128, 255, 0 the visible part is 1 to 5; the piece 1 to 3 is noted
    // at x = 3, and the shorter 4 to 5 does not replace it.
    for (int x = its.first, start = x; x <= its.last; ++x) {
      if (x < its.last && pixel[x] >= 0xFF000000U) continue;
      if (x - start > its.solidLast - its.solidFirst) its.solidFirst = start, its.solidLast = x;
      start = x + 1;
    }
  });
  if (pitch == 0 && height > 0) std::ranges::fill(lines, Line(lines.front()));
  // Grows from the middle line as long as that makes it larger.
  solid = {};
  if (height == 0) return;
  const auto at = [this](int y) { return lines[static_cast<std::size_t>(y)]; };
  Box grown{at(height / 2).solidFirst, height / 2, at(height / 2).solidLast, height / 2 + 1};
  solid = grown;
  while (!grown.empty() && (grown.y0 > 0 || grown.y1 < height)) {
    const auto with = [&](int y) {
      return Box{std::max(grown.x0, at(y).solidFirst), std::min(grown.y0, y), std::min(grown.x1, at(y).solidLast),
                 std::max(grown.y1, y + 1)};
    };
    const Box up = grown.y0 > 0 ? with(grown.y0 - 1) : Box(), down = grown.y1 < height ? with(grown.y1) : Box();
    // Adds the line above or below, whichever leaves more area, even if that is less than before.
    // 10 wide by 4 high is 40; a line that narrows it to 7 gives 35, but one more of that width
    // gives 42. `solid` keeps the best box met, and an empty one ends the loop.
    grown = up.area() > down.area() ? up : down;
    if (grown.area() > solid.area()) solid = grown;
  }
}

void Paint(Canvas& canvas, const Image& image, int x, int y, const Box& clip, int alpha) {
  const Box seen = clip.Cut({0, 0, canvas.width, canvas.height}).Cut({x, y, x + image.width, y + image.height});
  for (int row = seen.y0; row < seen.y1; ++row) {
    const Image::Line& line = image.lines[static_cast<std::size_t>(row - y)];
    const int first = std::max(seen.x0 - x, line.first), last = std::min(seen.x1 - x, line.last);
    if (first >= last) continue;
    const std::uint32_t* from = image.line(row - y);
    std::uint32_t* to = canvas.line(row) + x;
    // A faded picture has no opaque pixels left, so its whole visible part is blended.
    if (alpha < 256) {
      BlendFaded(to + first, from + first, last - first, static_cast<std::uint32_t>(alpha));
      continue;
    }
    // Clamped into the visible part, so that the three pieces below join without gap or overlap.
    // If columns 10 to 20 are seen and 2 to 15 are opaque, 10 to 15 is copied and 15 to 20
    // blended. Copying gives what Over would, since an opaque pixel leaves 1/256 of the one below,
    // which rounds to nothing.
    const int solidFirst = std::clamp(line.solidFirst, first, last);
    const int solidLast = std::clamp(line.solidLast, solidFirst, last);
    Blend(to + first, from + first, solidFirst - first);
    std::memcpy(to + solidFirst, from + solidFirst, static_cast<std::size_t>(solidLast - solidFirst) * 4);
    Blend(to + solidLast, from + solidLast, last - solidLast);
  }
}

namespace {

// Mixes the four picture pixels around each canvas pixel's middle, then lets `join` put the result
// on the canvas.
template <class Join>
void PaintSamples(Canvas& canvas, const Image& image, const Affine& affine, const Box& seen, int alpha, bool wraps,
                  const Join& join) {
  const auto pixel = [&](int u, int v) -> std::uint32_t {
    if (wraps) {
      // The remainder of a negative number is negative in C++: with width 5, -1 gives -1 + 5 = 4,
      // the last column.
      u = (u % image.width + image.width) % image.width;
      v = (v % image.height + image.height) % image.height;
    } else if (u < 0 || v < 0 || u >= image.width || v >= image.height) {
      return 0;
    }
    return image.line(v)[u];
  };
  EachLine(seen.y0, seen.y1, seen.x1 - seen.x0, [&](int y) {
    std::uint32_t* to = canvas.line(y);
    for (int x = seen.x0; x < seen.x1; ++x) {
      const float px = static_cast<float>(x) + 0.5F, py = static_cast<float>(y) + 0.5F;
      const float u = affine.ux * px + affine.uy * py + affine.u0 - 0.5F;
      const float v = affine.vx * px + affine.vy * py + affine.v0 - 0.5F;
      // Up to one pixel outside still counts, as it is mixed with clear pixels into a soft edge.
      // Written as a negation, it also skips positions that are not numbers, before they are
      // turned into int.
      if (!wraps &&
          !(u > -1 && v > -1 && u < static_cast<float>(image.width) && v < static_cast<float>(image.height))) {
        continue;
      }
      // Rounds down, not towards zero: -0.25 gives pixel -1 with part 192, so three quarters come
      // from pixel 0.
      const float u0 = std::floor(u), v0 = std::floor(v);
      const int iu = static_cast<int>(u0), iv = static_cast<int>(v0);
      const auto partU = static_cast<std::uint32_t>((u - u0) * 256), partV = static_cast<std::uint32_t>((v - v0) * 256);
      const std::uint32_t found = Mix(Mix(pixel(iu, iv), pixel(iu + 1, iv), partU),
                                      Mix(pixel(iu, iv + 1), pixel(iu + 1, iv + 1), partU), partV);
      to[x] = join(to[x], alpha < 256 ? Faded(found, static_cast<std::uint32_t>(alpha)) : found);
    }
  });
}

}  // namespace

void PaintTurned(Canvas& canvas, const Image& image, const Affine& affine, const Box& clip, int alpha, bool wraps) {
  const Box seen = clip.Cut({0, 0, canvas.width, canvas.height});
  if (image.width <= 0 || image.height <= 0 || seen.empty()) return;
  // PaintScaled has clear pixels beyond the edges, so a repeating picture cannot take this way.
  if (affine.isStraight() && !wraps) return PaintScaled(canvas, image, affine, seen, alpha);
  PaintSamples(canvas, image, affine, seen, alpha, wraps, Over);
}

void PaintGlow(Canvas& canvas, const Image& image, const Affine& affine, const Box& clip, int alpha) {
  const Box seen = clip.Cut({0, 0, canvas.width, canvas.height});
  if (image.width > 0 && image.height > 0) PaintSamples(canvas, image, affine, seen, alpha, false, Added);
}

Image Prepared(Pixels pixels, int width, int height, std::uint32_t tint) {
  Image image;
  image.width = width;
  image.height = height;
  image.pitch = static_cast<std::size_t>(width);
  image.pixels = std::move(pixels);
  const std::uint32_t r = tint & 255, g = tint >> 8 & 255, b = tint >> 16 & 255;
  const bool isPlain = (r & g & b) == 255;
  // Rounds to the nearest: 200 by 128 gives (25600 + 127) / 255 = 100. Alpha 0 turns the whole
  // pixel to 0, which is what Finish takes for clear.
  const auto times = [](std::uint32_t a, std::uint32_t b) { return (a * b + 127) / 255; };
  EachLine(0, image.pixels.empty() ? 0 : height, width, [&](int y) {
    for (std::uint32_t& pixel : std::span(image.line(y), image.pitch)) {
      const std::uint32_t a = pixel >> 24;
      if (a == 255 && isPlain) continue;
      pixel = a << 24 | times(times(pixel >> 16 & 255, b), a) << 16 | times(times(pixel >> 8 & 255, g), a) << 8 |
              times(times(pixel & 255, r), a);
    }
  });
  return image;
}

Image Turned(const Image& image, Turn turn) {
  Image result(turn.swapped ? image.height : image.width, turn.swapped ? image.width : image.height);
  // Goes over the result and looks back, so the flips are undone before the swap. With swapped and
  // flippedX, a picture 3 wide and 2 high becomes 2 by 3, and its lower left corner lands in the
  // upper left: a quarter turn clockwise.
  for (int y = 0; y < result.height; ++y) {
    const int fromY = turn.flippedY ? result.height - 1 - y : y;
    for (int x = 0; x < result.width; ++x) {
      const int fromX = turn.flippedX ? result.width - 1 - x : x;
      result.line(y)[x] = turn.swapped ? image.line(fromX)[fromY] : image.line(fromY)[fromX];
    }
  }
  return result;
}

Image Stretched(const Image& image, int width, int height, Vec4 border, float scale) {
  if (image.width <= 0 || image.height <= 0 || width <= 0 || height <= 0) return {};
  const bool hasBorder = border != Vec4(0);
  const bool wide = !hasBorder && image.width >= width * 2, high = !hasBorder && image.height >= height * 2;
  // Mixing two neighbours would skip pixels when shrinking far, so the picture is halved first:
  // 100 to 20 goes by 50 and 25. Not with borders, whose widths are in pixels of the unhalved
  // picture.
  if (wide || high) return Stretched(Halved(image, wide, high), width, height);
  const std::vector<Source> across = SourcesOf(image.width, width, border[0], border[1], scale);
  // The top border comes first, because lines count from the top.
  const std::vector<Source> down = SourcesOf(image.height, height, border[3], border[2], scale);
  // First the picture's lines, each in its new width.
  std::vector<std::vector<std::uint32_t>> lines(static_cast<std::size_t>(image.height));
  EachLine(0, image.height, width, [&](int y) {
    std::vector<std::uint32_t>& made = lines[static_cast<std::size_t>(y)];
    made.reserve(across.size());
    const std::uint32_t* from = image.line(y);
    for (const Source& source : across) {
      // With part 0 the next pixel is not touched; in a picture one pixel wide there is none. The
      // same holds for lines below.
      made.push_back(source.part ? Mix(from[source.at], from[source.at + 1], source.part) : from[source.at]);
    }
  });
  Image result(width, height);
  EachLine(0, height, width, [&](int y) {
    const Source& source = down[static_cast<std::size_t>(y)];
    const std::vector<std::uint32_t>& first = lines[static_cast<std::size_t>(source.at)];
    std::uint32_t* to = result.line(y);
    if (source.part == 0) {
      std::ranges::copy(first, to);
      return;
    }
    const std::vector<std::uint32_t>& second = lines[static_cast<std::size_t>(source.at) + 1];
    for (std::size_t x = 0; x < first.size(); ++x) to[x] = Mix(first[x], second[x], source.part);
  });
  return result;
}

}  // namespace engine::draw
