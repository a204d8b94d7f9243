// Pictures ready for painting: in their final size and colour, with what is opaque known beforehand.
#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/math.h"
#include "engine/picture.h"

namespace engine::draw {

// Pixels from x0 and y0 on and before x1 and y1, from the upper left corner.
struct Box {
  int x0 = 0, y0 = 0, x1 = 0, y1 = 0;
  bool empty() const { return x0 >= x1 || y0 >= y1; }
  std::int64_t area() const { return empty() ? 0 : std::int64_t{x1 - x0} * (y1 - y0); }
  bool Covers(const Box& other) const { return x0 <= other.x0 && y0 <= other.y0 && x1 >= other.x1 && y1 >= other.y1; }
  Box Cut(const Box& other) const;
  Box Join(const Box& other) const;
  Box Moved(int x, int y) const { return {x0 + x, y0 + y, x1 + x, y1 + y}; }
  bool operator==(const Box&) const = default;
};

// Colours are multiplied by alpha already.
struct Image {
  int width = 0, height = 0;
  std::size_t pitch = 0;  // from one line to the next: none where all is one colour, and one line stands for all
  Pixels pixels;
  // Of each line: what is not clear at all, and inside it the longest opaque piece.
  struct Line {
    int first = 0, last = 0, solidFirst = 0, solidLast = 0;
  };
  std::vector<Line> lines;
  Box solid;  // a large opaque rectangle

  Image() = default;
  Image(int width, int height)
      : width(width),
        height(height),
        pitch(static_cast<std::size_t>(width)),
        pixels(pitch * static_cast<std::size_t>(height)) {}
  static Image Even(int width, int height, std::uint32_t color);
  std::uint32_t* line(int y) { return pixels.data() + static_cast<std::size_t>(y) * pitch; }
  const std::uint32_t* line(int y) const { return const_cast<Image*>(this)->line(y); }
  void Finish();  // finds lines and solid
};
using ImagePtr = std::shared_ptr<const Image>;

// One picture on top of another pixel; both multiplied by alpha.
inline std::uint32_t Over(std::uint32_t below, std::uint32_t above) {
  const std::uint32_t rest = 256 - (above >> 24);
  return above + (((below & 0xFF00FFU) * rest >> 8 & 0xFF00FFU) | ((below >> 8 & 0xFF00FFU) * rest & 0xFF00FF00U));
}
// One picture's light added to another pixel.
inline std::uint32_t Added(std::uint32_t below, std::uint32_t light) {
  std::uint32_t sum = 0xFF000000U;
  for (int shift = 0; shift < 24; shift += 8) {
    const std::uint32_t part = (below >> shift & 0xFF) + (light >> shift & 0xFF);
    sum |= (part > 255 ? 255 : part) << shift;
  }
  return sum;
}
// By 0 to 256.
inline std::uint32_t Faded(std::uint32_t pixel, std::uint32_t by) {
  return ((pixel & 0xFF00FFU) * by >> 8 & 0xFF00FFU) | ((pixel >> 8 & 0xFF00FFU) * by & 0xFF00FF00U);
}

// Paints the image with its upper left corner at (x, y), inside the clip box. `alpha` is 0 to 256.
void Paint(Canvas& canvas, const Image& image, int x, int y, const Box& clip, int alpha);

// From canvas pixels to image pixels: u = ux * x + uy * y + u0, and v alike.
struct Affine {
  float ux = 1, uy = 0, u0 = 0, vx = 0, vy = 1, v0 = 0;
  bool isStraight() const { return uy == 0 && vx == 0 && ux > 0 && vy > 0; }
  bool operator==(const Affine&) const = default;
};
// Paints a turned or scaled image; `wraps` repeats it beyond its edges.
void PaintTurned(Canvas& canvas, const Image& image, const Affine& affine, const Box& clip, int alpha, bool wraps);

// The same, added to what is there.
void PaintGlow(Canvas& canvas, const Image& image, const Affine& affine, const Box& clip, int alpha);

// From pixels that are not yet multiplied by alpha, tinted.
Image Prepared(Pixels pixels, int width, int height, std::uint32_t tint);
// A picture's turn by quarters and its mirror images: first its axes are swapped, then the result is flipped.
struct Turn {
  bool swapped = false, flippedX = false, flippedY = false;
  bool operator==(const Turn&) const = default;
};
Image Turned(const Image& image, Turn turn);
// In another size. Parts at the edges (left, right, bottom, top) take `scale` only, the middle is stretched.
Image Stretched(const Image& image, int width, int height, Vec4 border = Vec4(0), float scale = 1);

}  // namespace engine::draw
