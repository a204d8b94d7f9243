// The pixels in PNG and JPEG files.
#pragma once

#include "engine/pixels.h"
#include "engine/values.h"

namespace engine::draw {

struct PictureFile {
  int width = 0, height = 0;
  Pixels pixels;

  // False when it is broken, or wider or higher than that.
  bool Read(const Bytes& bytes, int largest);
  static Bytes Png(const Pixels& pixels, int width, int height);

 private:
  bool ReadPng(const Bytes& bytes, int largest);
  bool ReadJpeg(const Bytes& bytes, int largest);
  bool Fit(std::uint32_t newWidth, std::uint32_t newHeight, int largest);
};

}  // namespace engine::draw
