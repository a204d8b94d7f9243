/*
 * Sets blur and colour on the camera of the same node after a picture has been drawn, and puts
 * neutral values back when hidden, since the camera would keep the last ones. The box blur and the
 * motion blur write the same field, so on one camera the later to run wins.
 */
#include "scene/CameraEffects.h"

#include <cmath>

#include "engine/camera.h"

namespace game {

REGISTER(ImageEff_BoxBlur, Component)
REGISTER(ColorAdjustEffect, Component)
REGISTER(MotionBlur, Component)

void ImageEff_BoxBlur::OnImageRendered() {
  const Ref<Camera> camera = Get<Camera>();
  if (!camera) return;
  constexpr float pixel = 8;  // of the small picture in which the passes run
  float spread = 1 / 12.0F;   // of such a pixel itself
  for (int pass = 0; pass < BlurIndex; ++pass) {
    // The squares add up as the variances of chained blurs do. Size 0.01 and 5 passes give about
    // 1.44, its root 1.2, and a blur of about 9.6.
    const float offset = static_cast<float>(pass) * BlurSize + 0.5F;
    spread += offset * offset;
  }
  const float share = BlurSize < wholeFrom ? BlurSize / wholeFrom : 1;
  camera->blur = BlurSize == 0 ? 0 : pixel * std::sqrt(spread) * share;
}

void ImageEff_BoxBlur::OnHidden() {
  if (const Ref<Camera> camera = Get<Camera>()) camera->blur = 0;
}

void ColorAdjustEffect::OnImageRendered() {
  const Ref<Camera> camera = Get<Camera>();
  if (!camera) return;
  camera->brightness = brightness;
  camera->contrast = contrast;
  camera->saturation = saturation;
  camera->tint = {m_Color.r, m_Color.g, m_Color.b, m_Color.a * colorRange};
}

void ColorAdjustEffect::OnHidden() {
  const Ref<Camera> camera = Get<Camera>();
  if (!camera) return;
  camera->brightness = camera->contrast = camera->saturation = 1;
  camera->tint.a = 0;
}

// Starts from the present rotation, so that a turn made while hidden does not count as motion.
void MotionBlur::OnShown() { m_before = node()->rotation(); }

void MotionBlur::OnImageRendered() {
  const Ref<Camera> camera = Get<Camera>();
  const Quat now = node()->rotation();
  if (camera) camera->blur = blurAmount * Math::Angle(m_before, now) / camera->view * 100;
  m_before = now;
}

void MotionBlur::OnHidden() {
  if (const Ref<Camera> camera = Get<Camera>()) camera->blur = 0;
}

}  // namespace game
