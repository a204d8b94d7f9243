// The surface of the water: what disturbs it, how high it stands, and what floats on it.
#pragma once

#include "engine/object.h"

namespace engine {

struct Waves {
  // Dents the water, which then runs away in rings. Deeper means higher ones; from things that move comes a wake. Rings
  // are seen within some 10 units of where the last one came from.
  static void Dent(Vec3 place, float radius, float depth);
  // The height of the surface above or below a place, with swell and rings.
  static float HeightAt(Vec3 place);

  static constexpr float Level = 0;  // of calm water
};

// Disturbs the water where its node is, while it is on: rings again and again, and a wake as it moves.
class Ripples : public Component {
 public:
  float radius = 0.2F;
  float depth = 0.05F;
  float every = 0.8F;  // seconds between two rings; 0 makes only one, on show
  float wake = 1;      // how much it disturbs on its way

 protected:
  void OnShown() override;
  void Tick() override;

 private:
  Vec3 m_last{0};
  float m_waited = 0;
  FIELDS(Ripples, radius, depth, every, wake)
};

// Lets its node ride on the waves, at the height above the water where it stands when it is first shown.
class Afloat : public Component {
 public:
  Vec2 size{1, 2};  // width and length of what floats
  float still = 1;  // seconds until it has followed a wave

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  float m_height = 0, m_rise = 0;
  Quat m_turn{1, 0, 0, 0};
  Vec3 m_up{0, 1, 0};
  FIELDS(Afloat, size, still)
};

}  // namespace engine
