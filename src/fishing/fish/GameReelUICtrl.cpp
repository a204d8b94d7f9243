/*
 * Registers the reel's controller and gives a large part of its methods a body that is nothing but
 * NOT_BUILT(). These bodies use neither their arguments nor the controller's fields, so no shared
 * state or order of calls arises here. The methods with a result return what NOT_BUILT() yields,
 * which therefore has to convert to both float and bool.
 */
#include "fishing/fish/GameReelUICtrl.h"

#include "engine/log.h"

namespace game {

REGISTER(GameReelUICtrl, CtrlManager)

void GameReelUICtrl::Initialize() { NOT_BUILT(); }
void GameReelUICtrl::ChangeRule(FSMRule) { NOT_BUILT(); }
void GameReelUICtrl::Ready() { NOT_BUILT(); }
void GameReelUICtrl::ResetIt() { NOT_BUILT(); }
void GameReelUICtrl::CheckPress() { NOT_BUILT(); }
void GameReelUICtrl::ReelHandleRun() { NOT_BUILT(); }
void GameReelUICtrl::PressReelAndFightTime() { NOT_BUILT(); }
void GameReelUICtrl::AccelerationPress_OnOrOff() { NOT_BUILT(); }
void GameReelUICtrl::GameFightingPressReelCtrl() { NOT_BUILT(); }
void GameReelUICtrl::OnReelPress(bool) { NOT_BUILT(); }
void GameReelUICtrl::JudgeReelPressAll() { NOT_BUILT(); }
void GameReelUICtrl::JudgeReelPressOffAll() { NOT_BUILT(); }
void GameReelUICtrl::CanPressCtrl(bool) { NOT_BUILT(); }
void GameReelUICtrl::CheckReeling() { NOT_BUILT(); }
void GameReelUICtrl::UpdatePressValue() { NOT_BUILT(); }
void GameReelUICtrl::RotateReelHandle() { NOT_BUILT(); }
float GameReelUICtrl::GetMoveDist() const { return NOT_BUILT(); }
void GameReelUICtrl::CheckBoostInput() { NOT_BUILT(); }
void GameReelUICtrl::ShakingValue_Arg2(float, float) { NOT_BUILT(); }
void GameReelUICtrl::TweenReelActive(bool) { NOT_BUILT(); }
void GameReelUICtrl::ReelColliderCtrl(bool) { NOT_BUILT(); }
void GameReelUICtrl::ReelShowNow() { NOT_BUILT(); }
void GameReelUICtrl::ReelHideNow() { NOT_BUILT(); }
void GameReelUICtrl::ReelAlphaCtrl(bool) { NOT_BUILT(); }
void GameReelUICtrl::ColliderSwitch(bool) { NOT_BUILT(); }
bool GameReelUICtrl::ReelAlphaUp() { return NOT_BUILT(); }
bool GameReelUICtrl::ReelAlphaDown() { return NOT_BUILT(); }
bool GameReelUICtrl::ReelScaleUp(float, float) { return NOT_BUILT(); }
bool GameReelUICtrl::ReelScaleDown(float, float) { return NOT_BUILT(); }
bool GameReelUICtrl::ReelScaleDown() { return NOT_BUILT(); }
void GameReelUICtrl::SetReelScale(float) { NOT_BUILT(); }
void GameReelUICtrl::ResetReelPosition() { NOT_BUILT(); }
void GameReelUICtrl::ReelSprAnimChange(bool, bool) { NOT_BUILT(); }
void GameReelUICtrl::Created() { NOT_BUILT(); }
void GameReelUICtrl::MakeFSM() { NOT_BUILT(); }
void GameReelUICtrl::Tick() { NOT_BUILT(); }

}  // namespace game
