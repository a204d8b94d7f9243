#include "fishing/round/scene/ShakeCtrl.h"

#include "engine/log.h"

namespace game {

REGISTER(ShakeCtrl, Component)

bool ShakeCtrl::isShakeShow() { return NOT_BUILT(); }
Ref<ShakeCtrl> ShakeCtrl::ShowShark() { return NOT_BUILT(); }
Routine ShakeCtrl::ShakeFishingResult() {
  NOT_BUILT();
  co_return;
}
void ShakeCtrl::Tick() { NOT_BUILT(); }

}  // namespace game
