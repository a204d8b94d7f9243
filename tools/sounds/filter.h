// Filters with two poles whose frequency may move.
#pragma once

#include <algorithm>
#include <cmath>
#include <numbers>

#include "instruments.h"

namespace sounds {

class Filter {
 public:
  void Tune(float hz, float q) {
    // tan grows without end towards half the rate, so the frequency stops at 0.45 of it, 19845 Hz.
    const float g = std::tan(std::numbers::pi_v<float> * std::clamp(hz, 10.0F, 0.45F * Rate) / Rate);
    m_k = 1 / q;
    m_a1 = 1 / (1 + g * (g + m_k));
    m_a2 = g * m_a1;
    m_a3 = g * m_a2;
  }
  // Needs Tune first. The three outputs add up to the input again.
  void Step(float in) {
    const float v3 = in - m_second;
    const float v1 = m_a1 * m_first + m_a2 * v3, v2 = m_second + m_a2 * m_first + m_a3 * v3;
    m_first = 2 * v1 - m_first;
    m_second = 2 * v2 - m_second;
    low = v2;
    band = m_k * v1;
    high = in - band - v2;
  }
  float low = 0, band = 0, high = 0;

 private:
  float m_k = 1, m_a1 = 0, m_a2 = 0, m_a3 = 0, m_first = 0, m_second = 0;
};

// Runs a wave through a filter that follows a curve.
inline void Sweep(Wave& wave, const Curve& hz, float q, float Filter::* output) {
  Filter filter;
  for (std::size_t i = 0; i < wave.size(); ++i) {
    // Tuning costs a tangent, so it is done once in 32 samples, about 0.7 ms. The first sample is
    // among them, so Step never meets an untuned filter.
    if (i % 32 == 0) filter.Tune(hz.At(static_cast<float>(i) / static_cast<float>(wave.size())), q);
    filter.Step(wave[i]);
    wave[i] = filter.*output;
  }
}

}  // namespace sounds
