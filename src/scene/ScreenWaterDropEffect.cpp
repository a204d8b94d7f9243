/*
 * Hands a repeating picture of drops to the main camera in each frame. The static Change values
 * lead: OnStarted fills them from the fields, so it has to run before the first Tick, which copies
 * them back, and LateTick builds the camera's drops from the fields. Splash turns the effect on
 * and starts Dry, which flattens the drops and turns it off again.
 */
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

// Round lenses of several sizes, which show what is behind them upside down: red and green point to the middle, alpha
// ends softly at the rim.
Ptr<Texture> Pattern() {
  constexpr int size = 256;
  // Nothing checks the index below, so each drop has to lie wholly inside: x and y, plus or minus
  // the radius, stay within 0 to 255.
  constexpr struct {
    int x, y, radius;
  } drops[] = {{38, 47, 12}, {121, 22, 5}, {203, 71, 15}, {92, 131, 8}, {17, 188, 4}, {131, 214, 13}, {224, 169, 7}};
  const Ptr<Texture> pattern = Texture::New(size, size);
  Pixels& pixels = pattern->pixels();
  std::ranges::fill(pixels, 0U);
  for (const auto& drop : drops) {
    for (int y = -drop.radius; y <= drop.radius; ++y) {
      for (int x = -drop.radius; x <= drop.radius; ++x) {
        const float right = static_cast<float>(x) / static_cast<float>(drop.radius);
        const float down = static_cast<float>(y) / static_cast<float>(drop.radius);
        const float away = std::hypot(right, down);
        if (away > 1) continue;
        // From one rim to the other: -1 gives 255, the middle 128, and 1 gives 1.
        const auto side = [](float value) { return static_cast<std::uint32_t>(128 - value * 127); };
        // Full up to three quarters of the radius, then down to 0 at the rim. The skipped corners
        // would make this negative, which an unsigned number can't hold.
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
  // A camera that is no longer the main one would otherwise keep its last drops.
  if (m_camera && m_camera != camera) m_camera->drops = {};
  m_camera = camera;
  if (!camera) return;
  constexpr float across = 1.5F, down = 2.6F;  // patterns on an upright screen
  // Distortion divides, so it must not be 0; 8 gives a bend of 0.0625.
  camera->drops = {ScreenWaterDropTex, {across * SizeX, down * SizeY}, TimeX * DropSpeed * 0.15F, 0.5F / Distortion};
}

void ScreenWaterDropEffect::OnHidden() {
  if (m_camera) m_camera->drops = {};
}

void ScreenWaterDropEffect::Splash(float seconds) {
  enabled(true);
  TimeX = 0;
  // An earlier Dry that still ran would turn the effect off in the middle of the new splash.
  Stop("Dry");
  start(Dry(seconds), "Dry");
}

Routine ScreenWaterDropEffect::Dry(float seconds) {
  for (float time = 0; time < seconds; time += Time::delta()) {
    co_await NextFrame();
    // Reckoned from ChangeDistortion, so that frames don't add up: half-way 8 becomes 16. The
    // floor of 0.02 keeps the divisor above 0 and ends at 400.
    Distortion = ChangeDistortion / std::max(1 - time / seconds, 0.02F);
  }
  enabled(false);
  TimeX = 0;
}

}  // namespace game
