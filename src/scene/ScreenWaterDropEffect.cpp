#include "scene/ScreenWaterDropEffect.h"

#include <algorithm>
#include <cmath>

#include "engine/camera.h"
#include "engine/texture.h"
#include "engine/time.h"

namespace game {

Ref<ScreenWaterDropEffect> ScreenWaterDropEffect::Instance;
REGISTER(ScreenWaterDropEffect, Component)

namespace {

// Round lenses of several sizes: red and green point away from the middle, alpha ends softly at the rim.
Ptr<Texture> Pattern() {
  constexpr int size = 256;
  constexpr struct {
    int x, y, radius;
  } drops[] = {{40, 52, 17},  {118, 30, 9},  {196, 66, 21}, {84, 124, 12}, {150, 138, 7}, {228, 150, 13},
               {30, 176, 10}, {112, 206, 19}, {180, 212, 9}, {236, 232, 6}, {66, 236, 6},  {146, 84, 5}};
  const Ptr<Texture> pattern = Texture::New(size, size);
  std::vector<std::uint32_t>& pixels = pattern->pixels();
  std::ranges::fill(pixels, 0U);
  for (const auto& drop : drops) {
    for (int y = -drop.radius; y <= drop.radius; ++y) {
      for (int x = -drop.radius; x <= drop.radius; ++x) {
        const float right = static_cast<float>(x) / static_cast<float>(drop.radius);
        const float down = static_cast<float>(y) / static_cast<float>(drop.radius);
        const float away = std::hypot(right, down);
        if (away > 1) continue;
        const auto side = [](float value) { return static_cast<std::uint32_t>(128 + value * 127); };
        const auto alpha = static_cast<std::uint32_t>(std::min((1 - away) * 4, 1.0F) * 255);
        const auto at = static_cast<std::size_t>((drop.y + y) * size + drop.x + x);
        pixels[at] = alpha << 24 | side(down) << 8 | side(right);
      }
    }
  }
  return pattern;
}

}  // namespace

void ScreenWaterDropEffect::OnStarted() {
  ChangeDistortion = Distortion;
  ChangeSizeX = SizeX;
  ChangeSizeY = SizeY;
  ChangeDropSpeed = DropSpeed;
  if (!ScreenWaterDropTex) ScreenWaterDropTex = Pattern();
}

void ScreenWaterDropEffect::Tick() {
  Distortion = ChangeDistortion;
  SizeX = ChangeSizeX;
  SizeY = ChangeSizeY;
  DropSpeed = ChangeDropSpeed;
}

void ScreenWaterDropEffect::LateTick() {
  TimeX += Time::delta();
  if (TimeX > 100) TimeX = 0;
  const Ref<Camera> camera = Camera::Main();
  if (m_camera && m_camera != camera) m_camera->drops = {};
  m_camera = camera;
  if (!camera) return;
  constexpr float across = 2.5F, down = 4.5F;  // patterns on an upright screen
  camera->drops = {ScreenWaterDropTex, {across * SizeX, down * SizeY}, TimeX * DropSpeed * 0.15F, 0.5F / Distortion};
}

void ScreenWaterDropEffect::OnHidden() {
  if (m_camera) m_camera->drops = {};
}

void ScreenWaterDropEffect::Splash(float seconds) {
  enabled(true);
  TimeX = 0;
  Stop("Dry");
  start(Dry(seconds), "Dry");
}

Routine ScreenWaterDropEffect::Dry(float seconds) {
  for (float time = 0; time < seconds; time += Time::delta()) {
    const float left = 1 - time / seconds;
    Distortion = ChangeDistortion / std::max(left, 0.02F);
    co_await NextFrame();
  }
  enabled(false);
  TimeX = 0;
}

}  // namespace game
