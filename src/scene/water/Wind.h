// The open sea and the wind that drives it.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

// The swell of the whole place.
class Ocean : public Component {
 public:
  float strength() const { return m_strength; }
  void strength(float strength);  // 0 is a calm, 2 what the place is used to, 4 a storm
  static float HeightAt(float x, float z);

 protected:
  void OnStarted() override;

 private:
  float m_strength = 2;
  float m_usual = -1;  // waves of the place; unknown before the start
};

class Wind : public Component {
 public:
  float humidity = 0;  // 0 to 1
  float waveScale = 4;
  bool forceStorm = false;

  void ForceStorm(bool force) { forceStorm = force; }
  float GetHumidity();

 protected:
  void OnStarted() override;

 private:
  Routine Blow();
  float prevValue = 0.1F, nextValue = 0.4F, prevTime = 1;
  FIELDS(Wind, waveScale, forceStorm)
};

}  // namespace game
