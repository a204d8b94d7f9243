#include "scene/CameraSubst.h"

#include "engine/log.h"

namespace game {

void CameraSubst::SetFailedBlur(bool) { NOT_BUILT(); }

}  // namespace game
