#include "engine/world/blur.h"

#include <algorithm>

#include "engine/world/raster.h"

namespace engine {

namespace {

constexpr int kSmall = 8;  // pixels that become one

}  // namespace

void Blur(Canvas& canvas) {
  const int width = (canvas.width + kSmall - 1) / kSmall + 1, height = (canvas.height + kSmall - 1) / kSmall + 1;
  std::vector<std::uint32_t> small(static_cast<std::size_t>(width) * static_cast<std::size_t>(height));
  const auto at = [width](int x, int y) {
    return static_cast<std::size_t>(y) * static_cast<std::size_t>(width) + static_cast<std::size_t>(x);
  };
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      std::uint32_t sums[3] = {0, 0, 0};
      for (int j = 0; j < kSmall; j += 2) {
        const std::uint32_t* line = canvas.line(std::min(y * kSmall + j, canvas.height - 1));
        for (int i = 0; i < kSmall; i += 2) {
          const std::uint32_t pixel = line[std::min(x * kSmall + i, canvas.width - 1)];
          for (int part = 0; part < 3; ++part) sums[part] += pixel >> (8 * part) & 0xFF;
        }
      }
      small[at(x, y)] = 0xFF000000U | sums[2] / 16 << 16 | sums[1] / 16 << 8 | sums[0] / 16;
    }
  }
  for (int pass = 0; pass < 2; ++pass) {
    const std::vector<std::uint32_t> before = small;
    for (int y = 0; y < height; ++y) {
      for (int x = 0; x < width; ++x) {
        const int left = std::max(x - 1, 0), right = std::min(x + 1, width - 1);
        const int above = std::max(y - 1, 0), below = std::min(y + 1, height - 1);
        small[at(x, y)] = MixPixels(MixPixels(before[at(left, above)], before[at(right, above)], 128),
                                    MixPixels(before[at(left, below)], before[at(right, below)], 128), 128);
      }
    }
  }
  for (int y = 0; y < canvas.height; ++y) {
    std::uint32_t* line = canvas.line(y);
    const auto down = static_cast<std::uint32_t>(y % kSmall * 256 / kSmall);
    for (int x = 0; x < canvas.width; x += kSmall) {
      const int i = x / kSmall, j = y / kSmall;
      const std::uint32_t left = MixPixels(small[at(i, j)], small[at(i, j + 1)], down);
      const std::uint32_t right = MixPixels(small[at(i + 1, j)], small[at(i + 1, j + 1)], down);
      for (int k = 0; k < std::min(kSmall, canvas.width - x); ++k) {
        line[x + k] = MixPixels(left, right, static_cast<std::uint32_t>(k * 256 / kSmall));
      }
    }
  }
}

}  // namespace engine
