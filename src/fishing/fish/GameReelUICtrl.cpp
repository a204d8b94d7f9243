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
void GameReelUICtrl::DragJumpPerfectTimeScaleCtrl() { NOT_BUILT(); }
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
void GameReelUICtrl::ReelListenerCtrl() { NOT_BUILT(); }
void GameReelUICtrl::RegistReelCtrl() { NOT_BUILT(); }
void GameReelUICtrl::OnReelDrag_A(Vec2) { NOT_BUILT(); }
void GameReelUICtrl::OnReelDrag_B(Vec2) { NOT_BUILT(); }
void GameReelUICtrl::CastCtrl() { NOT_BUILT(); }
void GameReelUICtrl::Casting() { NOT_BUILT(); }
void GameReelUICtrl::Show(MAIN_PANEL_CTRL, bool) { NOT_BUILT(); }
void GameReelUICtrl::ReelDrag_Open() { NOT_BUILT(); }
void GameReelUICtrl::ReelDrag_Close() { NOT_BUILT(); }
void GameReelUICtrl::ReelStun_Open() { NOT_BUILT(); }
void GameReelUICtrl::ReelStun_Close() { NOT_BUILT(); }
void GameReelUICtrl::RestoreJerk() { NOT_BUILT(); }
void GameReelUICtrl::ShowDraggingTime() { NOT_BUILT(); }
void GameReelUICtrl::CheckDraggingSkill() { NOT_BUILT(); }
void GameReelUICtrl::DecreaseFishHealth() { NOT_BUILT(); }
void GameReelUICtrl::CloseHint() { NOT_BUILT(); }
void GameReelUICtrl::PlayDragPerfectSound() { NOT_BUILT(); }
void GameReelUICtrl::PlayDragGoodSound() { NOT_BUILT(); }
void GameReelUICtrl::ShowNotEnoughEnergy() { NOT_BUILT(); }
void GameReelUICtrl::TweenReelActive(bool) { NOT_BUILT(); }
void GameReelUICtrl::ReelColliderCtrl(bool) { NOT_BUILT(); }
void GameReelUICtrl::ReelShowNow() { NOT_BUILT(); }
void GameReelUICtrl::ReelHideNow() { NOT_BUILT(); }
void GameReelUICtrl::ReelAlphaCtrl(bool) { NOT_BUILT(); }
void GameReelUICtrl::WaitToReadyRestore() { NOT_BUILT(); }
void GameReelUICtrl::ColliderSwitch(bool) { NOT_BUILT(); }
bool GameReelUICtrl::ReelAlphaUp() { return NOT_BUILT(); }
bool GameReelUICtrl::ReelAlphaDown() { return NOT_BUILT(); }
bool GameReelUICtrl::ReelScaleUp(float, float) { return NOT_BUILT(); }
bool GameReelUICtrl::ReelScaleDown(float, float) { return NOT_BUILT(); }
bool GameReelUICtrl::ReelScaleDown() { return NOT_BUILT(); }
void GameReelUICtrl::SetReelScale(float) { NOT_BUILT(); }
void GameReelUICtrl::ResetReelPosition() { NOT_BUILT(); }
void GameReelUICtrl::ReelSprAnimChange(bool, bool) { NOT_BUILT(); }
void GameReelUICtrl::IsPressToCast(bool value) { m_isPressToCast = value; }
void GameReelUICtrl::ReelHandReset() { NOT_BUILT(); }
void GameReelUICtrl::ReelHandCtrl() { NOT_BUILT(); }
void GameReelUICtrl::OpenWaitInReadyAnim() { NOT_BUILT(); }
void GameReelUICtrl::ClosePlayHint() { NOT_BUILT(); }
void GameReelUICtrl::AOrBTeachHandCtrl() { NOT_BUILT(); }
void GameReelUICtrl::TutAngerHint(Vec3, std::string_view, bool, bool) { NOT_BUILT(); }
void GameReelUICtrl::FishBaitCtrl() { NOT_BUILT(); }
void GameReelUICtrl::AnimCrossScreen(std::string_view, int, bool) { NOT_BUILT(); }
void GameReelUICtrl::CloseAnimCrossScreen() { NOT_BUILT(); }
std::string GameReelUICtrl::InitEndSceneAndReminder() { return NOT_BUILT(); }
void GameReelUICtrl::Zarn_DelayShowRepair() { NOT_BUILT(); }
void GameReelUICtrl::UseSkinIsExpire() { NOT_BUILT(); }
void GameReelUICtrl::UseEffectIsExpire() { NOT_BUILT(); }
void GameReelUICtrl::Created() { NOT_BUILT(); }
void GameReelUICtrl::MakeFSM() { NOT_BUILT(); }
void GameReelUICtrl::Tick() { NOT_BUILT(); }
void GameReelUICtrl::OnDestroyed() { NOT_BUILT(); }

}  // namespace game
