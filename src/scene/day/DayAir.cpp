#include "scene/day/DayAir.h"

namespace game {

REGISTER(DayAir, Component)

namespace {
// Each step lights the whole place anew, so a change takes few of them.
constexpr int Steps = 12;
constexpr float StepEvery = 0.25F;

Color Mix(Color a, Color b, float t) {
  return {Math::Lerp(a.r, b.r, t), Math::Lerp(a.g, b.g, t), Math::Lerp(a.b, b.b, t), a.a};
}

Color Times(Color a, Color b) { return {a.r * b.r, a.g * b.g, a.b * b.b, a.a}; }

Hour Mix(const Hour& a, const Hour& b, float t) {
  Hour hour;
  hour.share = Math::Lerp(a.share, b.share, t);
  // A state without a sky of its own has no colour to come from or go to.
  hour.skyTop = a.share == 0 ? b.skyTop : b.share == 0 ? a.skyTop : Mix(a.skyTop, b.skyTop, t);
  hour.horizon = a.share == 0 ? b.horizon : b.share == 0 ? a.horizon : Mix(a.horizon, b.horizon, t);
  hour.ambient = Mix(a.ambient, b.ambient, t);
  hour.sun = Mix(a.sun, b.sun, t);
  hour.water = Mix(a.water, b.water, t);
  hour.clouds = Mix(a.clouds, b.clouds, t);
  return hour;
}
}  // namespace

void DayAir::Behavior(DayState targetDayState) {
  const std::size_t index = static_cast<std::size_t>(targetDayState);
  if (index >= hours.size()) return;
  const bool isFirst = !m_isKnown;
  if (isFirst) Remember();
  m_from = m_now;
  m_to = hours[index];
  m_step = isFirst ? Steps - 1 : 0;
  CancelCalls("Step");
  if (isFirst) return Step();
  Every(StepEvery, [this] { Step(); }, "Step");
}

void DayAir::Remember() {
  m_isKnown = true;
  const Ref<Surroundings> surroundings = Node::FindType<Surroundings>();
  m_place = surroundings ? surroundings->environment : Environment::Get();
  for (const Ref<Light>& light : Node::FindTypes<Light>()) m_lights.emplace_back(light, light->color);
  for (const Ref<Renderer>& renderer : Node::FindTypes<Renderer>()) {
    if (renderer->node()->name() == "Water") m_water.emplace_back(renderer, renderer->tint);
  }
  if (const Ref<Node> clouds = Node::FindActive("clouds")) {
    for (const Ref<Renderer>& cloud : clouds->AllBelow<Renderer>()) m_clouds.emplace_back(cloud, cloud->tint);
  }
}

void DayAir::Step() {
  m_now = Mix(m_from, m_to, static_cast<float>(++m_step) / Steps);
  Show(m_now);
  if (m_step >= Steps) CancelCalls("Step");
}

void DayAir::Show(const Hour& hour) const {
  Environment& air = Environment::Get();
  air.ambient = Times(m_place.ambient, hour.ambient);
  air.skyTop = Mix(m_place.skyTop, hour.skyTop, hour.share);
  air.skyBottom = Mix(m_place.skyBottom, hour.horizon, hour.share);
  air.fogColor = Mix(m_place.fogColor, hour.horizon, hour.share);
  for (const auto& [light, color] : m_lights) {
    if (light) light->color = Times(color, hour.sun);
  }
  for (const auto& [water, color] : m_water) {
    if (water) water->tint = Times(color, hour.water);
  }
  for (const auto& [cloud, color] : m_clouds) {
    if (cloud) cloud->tint = Times(color, hour.clouds);
  }
}

}  // namespace game
