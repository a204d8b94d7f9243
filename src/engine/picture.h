// The picture of a frame in memory, and how the world gets into it.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/values.h"

namespace engine {

class Component;
namespace draw {
struct Box;
}

// As pixels hold it: 0xAABBGGRR.
inline std::uint32_t Packed(const Color& color) {
  const auto part = [](float value) {
    return static_cast<std::uint32_t>((value > 0 ? value < 1 ? value : 1.0F : 0.0F) * 255 + 0.5F);
  };
  return part(color.a) << 24 | part(color.b) << 16 | part(color.g) << 8 | part(color.r);
}

using Pixels = std::vector<std::uint32_t>;  // 0xAABBGGRR, the top line first

struct Canvas {
  int width = 0, height = 0;
  Pixels pixels;

  void Resize(int newWidth, int newHeight) {
    width = newWidth;
    height = newHeight;
    pixels.assign(static_cast<std::size_t>(width) * static_cast<std::size_t>(height), 0xFF000000U);
  }
  std::uint32_t* line(int y) { return pixels.data() + static_cast<std::size_t>(y) * static_cast<std::size_t>(width); }
};

// The renderer of the world sets these; without them there is only the interface. The canvas has the size of the
// screen in pixels.
struct WorldPicture {
  // The cameras that draw on the screen and stand behind the interface, in their order. They cover the whole canvas.
  // False, with the canvas untouched, when there is none.
  static inline bool (*behind)(Canvas&) = nullptr;
  // The cameras in front of the interface. False when there is none.
  static inline bool (*inFront)(Canvas&) = nullptr;
  // One model of the interface, on top of what is there and only inside the box: called at its place in the order of
  // panels.
  static inline void (*model)(Canvas&, Component&, const draw::Box&) = nullptr;
};

}  // namespace engine
