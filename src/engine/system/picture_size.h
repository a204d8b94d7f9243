// What the head of a PNG or JPEG tells: a small file can fill gigabytes once it is decoded, or take minutes.
#pragma once

#include <optional>

#include "engine/values.h"

namespace engine {

struct PictureSize {
  int width = 0, height = 0;
  bool IsWithin(int most) const { return width > 0 && height > 0 && width <= most && height <= most; }

  // Nothing for other kinds; 0 x 0 when the head is broken, or the picture made to hold up its decoder.
  static std::optional<PictureSize> Of(const Bytes& bytes);
};

}  // namespace engine
