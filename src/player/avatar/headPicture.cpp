#include "player/avatar/headPicture.h"

#include <algorithm>

#include "engine/texture.h"

namespace game {

Ptr<Texture> HeadPicture(const Ptr<Texture>& picture) {
  constexpr int largest = 512;
  const int width = picture->width(), height = picture->height(), side = std::min(width, height);
  if (width == height && side <= largest) return picture;
  const int step = (side + largest - 1) / largest;  // so many pixels become one, in both directions
  const int left = (width - side) / 2, bottom = (height - side) / 2;
  const Ptr<Texture> square = Texture::New(side / step, side / step);
  for (int y = 0; y < square->height(); ++y) {
    for (int x = 0; x < square->width(); ++x) {
      Vec4 sum(0);
      for (int i = 0; i < step * step; ++i) {
        const Color one = picture->pixel(left + x * step + i % step, bottom + y * step + i / step);
        sum += Vec4(one.r, one.g, one.b, one.a);
      }
      sum /= step * step;
      square->pixel(x, y, {sum.r, sum.g, sum.b, sum.a});
    }
  }
  return square;
}

}  // namespace game
