#include "core/ZqUtil.h"
#include "engine/log.h"

namespace game {

void ZqUtil::PressToCastCtrl(bool) { NOT_BUILT(); }

}  // namespace game
