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

}  // namespace game
