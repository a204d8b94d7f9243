// Inside the engine only: fills triangles into a picture with depth.
#pragma once

#include <cstdint>

#include "engine/texture.h"

namespace engine {

// Part of a picture. Lines run from the top; depths are larger for what is nearer, 0 is the sky.
struct Surface {
  int width = 0;
  std::uint32_t* colors = nullptr;
  float* depths = nullptr;
  int left = 0, top = 0, right = 0, bottom = 0;  // what may be drawn on
};

// A corner on the screen: place in pixels, depth, and colour from 0 to 255.
struct Corner {
  float x, y, depth;
  float r, g, b;
  float u = 0, v = 0;
};

// Walks the lines of a triangle that cover pixel centres.
struct Slope {
  float dx, dy;  // change of a value by pixel to the right and by line
};
class Area {
 public:
  Area(const Surface& surface, const Corner& a, const Corner& b, const Corner& c);
  bool empty() const { return m_top >= m_bottom; }
  int top() const { return m_top; }
  int bottom() const { return m_bottom; }
  // The covered pixels of a line, from `first` and without `last`.
  void Line(int y, int& first, int& last) const;

  Slope SlopeOf(float a, float b, float c) const;
  float At(float a, Slope slope, int x, int y) const {
    return a + (static_cast<float>(x) + 0.5F - m_a.x) * slope.dx + (static_cast<float>(y) + 0.5F - m_a.y) * slope.dy;
  }

 private:
  const Corner &m_a, &m_b, &m_c;
  const Corner *m_high, *m_middle, *m_low;
  float m_size, m_long = 0, m_upper = 0, m_lower = 0;  // slopes of the edges
  int m_left, m_right, m_top, m_bottom;
};

void FillOpaque(const Surface& surface, const Corner& a, const Corner& b, const Corner& c);
// Mixed with what is behind; added to it when glowing. Leaves the depth alone.
void FillGlass(const Surface& surface, const Corner& a, const Corner& b, const Corner& c, float alpha, bool glows);

// Lets the rim of what has been filled fade into what is further away.
void SmoothEdge(const Surface& surface, const Corner& from, const Corner& to);
// Darkens by `strength` where u and v are 0, and less and less up to 1 away.
void FillShade(const Surface& surface, const Corner& a, const Corner& b, const Corner& c, float strength);

struct Picturing {
  const Texture* texture;
  Vec2 offset;
  float alpha;
  bool isSolid;  // only where the texture is more than half there, with depth
  bool glows;
  // Mixed in by 0 to 256, in the size of the first.
  const Texture* second = nullptr;
  Vec2 secondOffset{0};
  std::uint32_t blend = 0;
  bool isSmooth = false;  // mixes neighbouring pixels of the texture
};
void FillPicture(const Surface& surface, const Corner& a, const Corner& b, const Corner& c, const Picturing& how);

// `t` from 0 to 256.
inline std::uint32_t MixPixels(std::uint32_t a, std::uint32_t b, std::uint32_t t) {
  const std::uint32_t even = ((a & 0xFF00FFU) * (256 - t) + (b & 0xFF00FFU) * t) >> 8;
  const std::uint32_t odd = ((a >> 8) & 0xFF00FFU) * (256 - t) + ((b >> 8) & 0xFF00FFU) * t;
  return (even & 0xFF00FFU) | (odd & 0xFF00FF00U);
}

// Adds so much of `b`, from 0 to 256; what runs over stays at the most.
inline std::uint32_t AddPixels(std::uint32_t a, std::uint32_t b, std::uint32_t t) {
  const auto add = [t](std::uint32_t two, std::uint32_t more) {
    const std::uint32_t sum = two + (more * t >> 8 & 0xFF00FFU), over = sum & 0x1000100U;
    return (sum | (over - (over >> 8))) & 0xFF00FFU;
  };
  return add(a & 0xFF00FFU, b & 0xFF00FFU) | add(a >> 8 & 0xFFU, b >> 8 & 0xFFU) << 8 | 0xFF000000U;
}

inline std::uint32_t Pixel(float r, float g, float b) {
  const auto part = [](float value) {
    const float sound = value > 0 ? value : 0;
    return static_cast<std::uint32_t>(static_cast<int>(sound < 255 ? sound : 255));
  };
  return 0xFF000000U | part(b) << 16 | part(g) << 8 | part(r);
}

}  // namespace engine
