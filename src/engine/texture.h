// Pictures.
#pragma once

#include <cstdint>
#include <string>

#include "engine/math.h"
#include "engine/picture.h"
#include "engine/resources.h"

namespace engine {

// A picture: pixels, or a drawing that is sharp at any size and becomes pixels when somebody wants to see it.
class Texture : public Resource {
 public:
  static Ptr<Texture> New(int width, int height);  // white
  static Ptr<Texture> New(int width, int height, Pixels pixels);
  // From the bytes of a PNG or JPEG picture or an SVG drawing; none when they cannot be read.
  static Ptr<Texture> FromBytes(const Bytes& bytes);
  int width() const { return m_width; }
  int height() const { return m_height; }
  // From the lower left corner; those outside are clear.
  Color pixel(int x, int y) const;
  void pixel(int x, int y, Color color);
  Bytes ToPng() const;
  const Pixels& pixels() const;
  Pixels& pixels();
  std::uint32_t version() const { return m_version; }
  bool isDrawing() const { return m_pixels.empty(); }  // without pixels of its own as yet

  // Left, right, bottom and top parts that a sprite does not stretch: in a drawing the root's data-border="16 16 16
  // 16".
  Vec4 border() const { return m_border; }
  // A drawing's pixels at another size; a picture keeps its own. One of soft tones alone says in its root's
  // data-soft="8" that a pixel may stand for 8 x 8, and comes as much smaller, for whoever shows it to stretch.
  Ptr<Texture> Drawn(int width, int height) const;

 private:
  bool ReadDrawing(const Bytes& bytes);

  int m_width = 0, m_height = 0;
  std::uint32_t m_version = 0;
  Vec4 m_border{0};
  std::string m_drawing;  // SVG without a size and view
  Vec4 m_view{0};         // what of it is seen: left, top, width, height
  int m_softness = 1;
  mutable Pixels m_pixels;
};

}  // namespace engine
