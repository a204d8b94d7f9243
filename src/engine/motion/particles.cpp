#include <algorithm>
#include <cmath>

#include "engine/clip.h"
#include "engine/motion/clip_step.h"
#include "engine/motion/scatter.h"

namespace engine {

REGISTER(Particles, Component)

void Particles::OnShown() {
  if (playsOnShow) Play();
}

void Particles::OnHidden() { Stop(true); }

void Particles::Play() {
  if (!isOn()) return;
  m_running = true;
  m_time = m_due = 0;
  for (int i = 0; i < burst; ++i) Emit();
  ClipStep::Add(this);
}

void Particles::Stop(bool clear) {
  m_running = false;
  if (clear) m_grains.clear();
}

void Particles::Emit() {
  const float angle = Scatter::Range(-spread / 2, spread / 2) * Math::ToRadians;
  const Vec3 way = Vec3(std::sin(angle), std::cos(angle), 0) * Scatter::Range(speed.x, speed.y);
  m_grains.push_back({Vec3(0), way, 0, life});
}

void Particles::Advance(float seconds) {
  constexpr float hair = 1e-5F;  // sums of frame times fall a little short
  for (Grain& grain : m_grains) {
    grain.age += seconds;
    grain.speed.y -= gravity * seconds;
    grain.place += grain.speed * seconds;
  }
  std::erase_if(m_grains, [](const Grain& grain) { return grain.age >= grain.life - hair; });
  if (!m_running) return;
  const float rest = loops ? seconds : std::min(seconds, length - m_time);
  for (m_due += std::max(rest, 0.0F) * rate; m_due >= 1; --m_due) Emit();
  m_time += seconds;
  if (m_time < length - hair) return;
  m_time = 0;
  if (!loops) m_running = false;
  for (int i = 0; loops && i < burst; ++i) Emit();
}

}  // namespace engine
