/*
 * Spawns grains, moves them and works out how they look. Play and OnShown lead to Begin, which
 * resets the clock, emits the burst and hands the effect to ClipStep; Advance then ages and moves
 * the grains, drops the old ones and emits new ones while m_running holds. Grains are stored in
 * the coordinates of Space(), so each reading for drawing converts back to the world. Stopping
 * without clearing lets the living grains finish, and isPlaying stays true until then.
 */
#include "engine/particles.h"

#include <algorithm>
#include <cmath>

#include "engine/atlas.h"
#include "engine/material.h"
#include "engine/motion/clip_step.h"
#include "engine/motion/scatter.h"
#include "engine/texture.h"
#include "engine/world/shaders.h"

namespace engine {

REGISTER(Particles, Component)

namespace {

constexpr float kHair = 1e-5F;  // sums of frame times fall a little short

// A grain without a life counts as fully aged, which also avoids dividing by zero.
float AgeOf(const Particles::Grain& grain) { return grain.life > 0 ? Math::Clamp01(grain.age / grain.life) : 1; }

// A direction or length on its way from one space to another.
Vec3 Carried(Vec3 way, const Node* from, const Node* to) {
  if (from == to) return way;
  // ToWorld yields a place, so the node's own position is taken off again and only the turned and
  // scaled offset remains.
  if (from) way = from->ToWorld(way) - from->position();
  return to ? to->ToLocal(to->position() + way) : way;
}

}  // namespace

void Particles::OnShown() {
  if (playsOnShow) Begin();
}

void Particles::OnHidden() {
  m_running = false;
  m_grains.clear();
}

void Particles::Play() {
  if (!node()) return;
  for (const Ref<Particles>& effect : node()->AllBelow<Particles>()) effect->Begin();
}

void Particles::Stop(bool clear) {
  if (!node()) return;
  for (const Ref<Particles>& effect : node()->AllBelow<Particles>()) {
    effect->m_running = false;
    if (clear) effect->m_grains.clear();
  }
}

bool Particles::isPlaying() const {
  if (!node()) return false;
  return std::ranges::any_of(node()->AllBelow<Particles>(), [](const Ref<Particles>& effect) {
    return effect->m_running || !effect->m_grains.empty();
  });
}

void Particles::Begin() {
  // Grains of an earlier run stay; only the clock and the emission start anew.
  if (!isOn()) return;
  m_running = true;
  m_time = m_due = 0;
  for (int i = 0; i < burst; ++i) Emit();
  ClipStep::Add(this);
}

// Null stands for the world; without a space of its own the effect uses its node.
const Node* Particles::Space() const { return inWorld ? nullptr : space ? space.get() : node().get(); }

void Particles::Emit() {
  Vec3 way;
  // A zero cone means a flat fan in the XY plane, centred on up: spread 60 gives angles from -30
  // to 30 degrees. Otherwise the cone holds the least and greatest tilt from up.
  if (cone == Vec2(0)) {
    const float angle = Scatter::Range(-spread / 2, spread / 2) * Math::ToRadians;
    way = {std::sin(angle), std::cos(angle), 0};
  } else {
    const float angle = Scatter::Range(cone.x, cone.y) * Math::ToRadians, around = Scatter::Range(0, 2 * Math::Pi);
    way = {std::sin(angle) * std::cos(around), std::cos(angle), std::sin(angle) * std::sin(around)};
  }
  Grain grain;
  grain.place = Carried(way * radius, node().get(), Space());
  // Carried moved only the offset from the node, so in a foreign space the node's position has to
  // be added.
  if (Space() != node().get()) grain.place += Space() ? Space()->ToLocal(node()->position()) : node()->position();
  grain.speed = Carried(way * Scatter::Range(speed.x, speed.y), node().get(), Space());
  // With uneven 0.25 a grain gets between 0.75 and 1 of the full life.
  grain.life = life * (1 - Scatter::Range(0, uneven));
  grain.size = 1 - Scatter::Range(0, uneven);
  m_grains.push_back(grain);
}

void Particles::Advance(float seconds) {
  // An exponential multiplies up to the same slowing however the time is cut into frames.
  const float kept = std::exp(-drag * seconds);
  // Down is where the grains' own space has it, as far as the node's units reach.
  const float fall = gravity * Math::Length(Carried({0, 1, 0}, node().get(), Space())) * seconds;
  for (Grain& grain : m_grains) {
    grain.age += seconds;
    grain.speed.y -= fall;
    grain.speed *= kept;
    grain.place += grain.speed * seconds;
  }
  std::erase_if(m_grains, [](const Grain& grain) { return grain.age >= grain.life - kHair; });
  if (!m_running) return;
  // A single run emits only for what is left of its length: at 0.95 of 1 second, a step of 0.1
  // counts as 0.05.
  const float rest = loops ? seconds : std::min(seconds, length - m_time);
  // The fraction is carried over: rate 10 over 0.25 seconds makes 2.5 due, so two grains come now
  // and 0.5 waits.
  for (m_due += std::max(rest, 0.0F) * rate; m_due >= 1; --m_due) Emit();
  m_time += seconds;
  if (m_time < length - kHair) return;
  m_time = 0;
  if (!loops) m_running = false;
  // A looping effect gives its burst again at the start of each loop.
  for (int i = 0; loops && i < burst; ++i) Emit();
}

// --- Looks

Vec3 Particles::PlaceOf(const Grain& grain) const { return Space() ? Space()->ToWorld(grain.place) : grain.place; }
Vec3 Particles::SpeedOf(const Grain& grain) const { return Carried(grain.speed, Space(), nullptr); }
float Particles::SizeOf(const Grain& grain) const { return Math::Lerp(size.x, size.y, AgeOf(grain)) * grain.size; }

Color Particles::ColorOf(const Grain& grain) const {
  const float age = AgeOf(grain);
  const Color tint = material ? material->color() : White;
  const auto mix = [age](float from, float to, float by) { return Math::Lerp(from, to, age) * by; };
  return {mix(startColor.r, endColor.r, tint.r), mix(startColor.g, endColor.g, tint.g),
          mix(startColor.b, endColor.b, tint.b), mix(startColor.a, endColor.a, tint.a)};
}

Ptr<Texture> Particles::picture() const {
  if (sprite.empty()) return material ? material->texture() : nullptr;
  // The atlas is asked again only when the name changes; a search that found nothing is remembered
  // as well.
  if (sprite == m_pictureName) return m_picture;
  m_pictureName = sprite;
  return m_picture = Atlas::Find("", sprite);
}

bool Particles::glows() const { return material && PaintOf(material->shader) == Paint::Glow; }

}  // namespace engine
