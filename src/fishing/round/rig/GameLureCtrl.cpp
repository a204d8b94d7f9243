#include "fishing/round/rig/GameLureCtrl.h"

#include "engine/log.h"
#include "engine/world.h"

namespace game {

REGISTER(GameLureCtrl, CtrlManager)

void GameLureCtrl::Reset() { NOT_BUILT(); }
void GameLureCtrl::SetRigibodyData(bool, bool, bool, float, float) { NOT_BUILT(); }
void GameLureCtrl::SetZqLure(float, float, float) { NOT_BUILT(); }
void GameLureCtrl::RenderEnable(bool) { NOT_BUILT(); }
void GameLureCtrl::CastLure() { NOT_BUILT(); }
void GameLureCtrl::SetUnderWaterPosition() { NOT_BUILT(); }
Routine GameLureCtrl::StartLureAnimate() {
  NOT_BUILT();
  co_return;
}
void GameLureCtrl::Created() { NOT_BUILT(); }
void GameLureCtrl::MakeFSM() { NOT_BUILT(); }

}  // namespace game
