#include "fishing/round/rig/GameRodCtrl.h"

#include "engine/log.h"
#include "engine/world.h"

namespace game {

REGISTER(GameRodCtrl, CtrlManager)

void GameRodCtrl::Initialize() { NOT_BUILT(); }
void GameRodCtrl::SetBeginPos(const Ref<Node>&) { NOT_BUILT(); }
void GameRodCtrl::RodMainCtrl(bool) { NOT_BUILT(); }
void GameRodCtrl::RodRest() { NOT_BUILT(); }
void GameRodCtrl::SetRodCurve(float) { NOT_BUILT(); }
void GameRodCtrl::FishRodRotating() { NOT_BUILT(); }
void GameRodCtrl::RodRotAndPos(float, float) { NOT_BUILT(); }
void GameRodCtrl::SetBoneOrgRot() { NOT_BUILT(); }
void GameRodCtrl::Pause() { NOT_BUILT(); }
void GameRodCtrl::Resume() { NOT_BUILT(); }
void GameRodCtrl::MakeFSM() { NOT_BUILT(); }
void GameRodCtrl::Tick() { NOT_BUILT(); }
void GameRodCtrl::OnShown() { NOT_BUILT(); }
void GameRodCtrl::OnHidden() { NOT_BUILT(); }

}  // namespace game
