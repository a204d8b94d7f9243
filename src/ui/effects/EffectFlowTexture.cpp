/*
 * Each draw of the picture moves an offset on by a fixed step and hands it to the material. At the
 * end of a sweep the light is switched off, and a timer starts the next one. PlayFlow hooks this
 * work to the picture or takes it off.
 */
#include "ui/effects/EffectFlowTexture.h"

#include "engine/material.h"
#include "engine/widgets.h"

namespace game {

REGISTER(EffectFlowTexture, Component)

void EffectFlowTexture::OnCreated() {
  if (!mCurMaterial) mCurMaterial = Material::New("Custom/Flow");
}

void EffectFlowTexture::OnStarted() {
  tex = Get<Picture>();
  tex->material = mCurMaterial;
}

void EffectFlowTexture::PlayFlow(bool isPlay) {
  if (!tex) tex = Get<Picture>();
  const Callback<void(Ptr<Material>)> sweep(this, &EffectFlowTexture::Sweep);
  if (!isPlay) {
    tex->onDraw -= sweep;
    return;
  }
  OnCreated();  // which an inactive node still waits for
  if (!tex->material) tex->material = mCurMaterial;
  tex->material->texture(tex->texture);
  tex->onDraw += sweep;
}

void EffectFlowTexture::PlayOnceAgain() {
  mUvAdd = 0;
  mIsPlaying = true;
}

void EffectFlowTexture::Sweep(Ptr<Material> material) {
  if (mIsPlaying) {
    mUvAdd += mUvSpeed;
    material->number("_FlowLightOffset", mUvAdd + mUvStart);
    // With the defaults, steps of 0.02 reach 0.9 after about 45 draws, then the light rests for 3
    // seconds.
    if (mUvAdd >= mUvXMax) {
      mIsPlaying = false;
      After(mTimeInterval, {this, &EffectFlowTexture::PlayOnceAgain});
    }
  }
  material->number("_IsOpenFlowLight", mIsPlaying);
}

}  // namespace game
