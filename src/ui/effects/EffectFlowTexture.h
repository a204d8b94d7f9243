// A light that sweeps across the picture of its node again and again.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class EffectFlowTexture : public Component {
 public:
  float mUvStart = 0;       // from the left edge, 1 is the whole width
  float mUvSpeed = 0.02F;   // by frame
  float mUvXMax = 0.9F;     // where it ends
  float mTimeInterval = 3;  // seconds from one sweep to the next
  Ptr<Material> mCurMaterial;
  Ref<Picture> tex;

  void PlayFlow(bool isPlay);
  void PlayOnceAgain();

 protected:
  void OnCreated() override;
  void OnStarted() override;

 private:
  void Sweep(Ptr<Material> material);
  float mUvAdd = 0;
  bool mIsPlaying = true;
  FIELDS(EffectFlowTexture, mUvStart, mUvSpeed, mUvXMax, mTimeInterval)
};

}  // namespace game
