// Effects on what a camera has drawn. Each stands on its camera's node.
#pragma once

#include "engine/math.h"
#include "engine/object.h"
#include "engine/values.h"

namespace game {
using namespace engine;

class ImageEff_BoxBlur : public Component {
 public:
  float BlurSize = 0.01F;  // 0 leaves the picture as it is
  int BlurIndex = 5;       // passes, each a little wider than the one before
  float wholeFrom = 0;     // a smaller size blurs in part only, so that it can come and go

 protected:
  void OnImageRendered() override;
  void OnHidden() override;
  FIELDS(ImageEff_BoxBlur, BlurSize, BlurIndex)
};

class ColorAdjustEffect : public Component {
 public:
  float brightness = 1, contrast = 1, saturation = 1;
  float colorRange = 0;  // how much of the colour is mixed in
  Color m_Color{0, 0, 0, 0};

 protected:
  void OnImageRendered() override;
  void OnHidden() override;
  FIELDS(ColorAdjustEffect, brightness, contrast, saturation, colorRange, m_Color)
};

// Softens the picture while its camera turns, the more the quicker.
class MotionBlur : public Component {
 public:
  float blurAmount = 0.8F;

 protected:
  void OnShown() override;
  void OnImageRendered() override;
  void OnHidden() override;

 private:
  Quat m_before;
  FIELDS(MotionBlur, blurAmount)
};

}  // namespace game
