/*
 * Cuts the middle square out of a picture and shrinks it to 128 pixels a side at most, each new
 * pixel being the mean of the block it replaces.
 */
#include "player/avatar/headPicture.h"

#include <algorithm>

#include "engine/texture.h"

namespace game {

Ptr<Texture> HeadPicture(const Ptr<Texture>& picture) {
  constexpr int largest = 128;  // its largest place has 120; more keeps a slow line busy for seconds
  const int width = picture->width(), height = picture->height(), side = std::min(width, height);
  if (width == height && side <= largest) return picture;
  const int size = std::min(side, largest), left = (width - side) / 2, bottom = (height - side) / 2;
  // With side 300 and size 128, pixels 0, 1 and 2 begin at 0, 2 and 4, and 3 at 7. As side is
  // never below size, no block is empty and the division below is never by zero.
  const auto first = [=](int at) { return at * side / size; };  // of those that become this one
  const Ptr<Texture> square = Texture::New(size, size);
  for (int y = 0; y < size; ++y) {
    for (int x = 0; x < size; ++x) {
      Vec4 sum(0);
      for (int v = first(y); v < first(y + 1); ++v) {
        for (int u = first(x); u < first(x + 1); ++u) {
          const Color one = picture->pixel(left + u, bottom + v);
          sum += Vec4(one.r, one.g, one.b, one.a);
        }
      }
      sum /= (first(x + 1) - first(x)) * (first(y + 1) - first(y));
      square->pixel(x, y, {sum.r, sum.g, sum.b, sum.a});
    }
  }
  return square;
}

}  // namespace game
