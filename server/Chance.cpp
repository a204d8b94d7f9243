/*
 * Draws a place by weight: a random share of the sum is used up weight by weight until it falls
 * below zero.
 */
#include "server/Chance.h"

#include <algorithm>

namespace game::server {

int Chance::Pick(const std::vector<float>& weights) {
  float sum = 0;
  for (const float weight : weights) sum += std::max(0.0F, weight);
  float left = Range(0.0F, sum);
  int last = -1;
  for (std::size_t i = 0; i < weights.size(); ++i) {
    if (weights[i] <= 0) continue;
    // Remembered in case rounding keeps `left` from falling below zero; then the last place with a
    // weight is taken.
    last = static_cast<int>(i);
    left -= weights[i];
    if (left < 0) break;
  }
  return last;
}

}  // namespace game::server
