// The server's dice.
#pragma once

#include <random>
#include <vector>

namespace game::server {

class Chance {
 public:
  explicit Chance(unsigned seed = std::random_device()()) : m_source(seed) {}

  // Both ends can come.
  int Range(int low, int high) { return std::uniform_int_distribution(low, std::max(low, high))(m_source); }
  float Range(float low, float high) { return low + (high - low) * std::generate_canonical<float, 24>(m_source); }
  // The place of one of the weights, the heavier the likelier; -1 when none has any.
  int Pick(const std::vector<float>& weights);

 private:
  std::mt19937 m_source;
};

}  // namespace game::server
