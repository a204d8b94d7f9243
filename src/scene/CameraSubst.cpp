/*
 * Lets other code switch the blur and set the depth of the camera created last, through a static
 * reference that may be empty, and fades out a motion blur.
 */
#include "scene/CameraSubst.h"

#include "engine/camera.h"
#include "scene/CameraEffects.h"

namespace game {

Ref<CameraSubst> CameraSubst::_instance;
REGISTER(CameraSubst, Component)

void CameraSubst::OnCreated() { _instance = this; }

void CameraSubst::SetFailedBlur(bool showBlur) {
  if (_instance) _instance->Get<ImageEff_BoxBlur>()->enabled(showBlur);
}

bool CameraSubst::BlurEnabled() { return _instance && _instance->Get<ImageEff_BoxBlur>()->enabled(); }

void CameraSubst::SetDepth(float depth) {
  if (_instance) _instance->Get<Camera>()->depth = depth;
}

void CameraSubst::CloseEffects() {
  if (!effect1) return;
  // From 0.8 this takes about 140 calls; then 0.8 is put back for the next time.
  effect1->blurAmount -= 0.005F;
  if (effect1->blurAmount >= 0.1F) return;
  effect1->blurAmount = 0.8F;
  effect1->enabled(false);
  if (effect2) effect2->enabled(false);
  isClose = true;
  CancelCalls();
}

}  // namespace game
