// Inside the engine only: the rings on the water. A square of small cells whose waves run, meet and calm down; it lies
// where the water was last disturbed.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/math.h"

namespace engine {

class Basin {
 public:
  static constexpr int Size = 256;
  static constexpr float Cell = 0.08F;

  static Basin& Get();
  void Dent(Vec3 place, float radius, float depth);
  void Step();
  bool moves() const { return m_rest > 0; }
  std::uint32_t version() const { return m_version; }

  // In cells from its corner.
  Vec2 At(float x, float z) const {
    return {x / Cell - static_cast<float>(m_left), z / Cell - static_cast<float>(m_low)};
  }
  static bool IsInside(Vec2 at) { return at.x >= 1 && at.y >= 1 && at.x < Size - 2 && at.y < Size - 2; }
  // Both for places inside.
  float HeightAt(Vec2 at) const;
  Vec2 SlopeAt(Vec2 at) const;

 private:
  void MoveTo(int left, int low);

  std::vector<float> m_heights, m_speeds;
  std::vector<Vec2> m_slopes;
  int m_left = 0, m_low = 0;
  int m_rest = 0;  // steps until all is calm
  std::uint32_t m_version = 0;
};

}  // namespace engine
