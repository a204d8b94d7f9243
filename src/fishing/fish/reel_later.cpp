// What the reel's input doesn't do yet: drags, casting, hints.
#include "engine/log.h"
#include "fishing/fish/GameReelUICtrl.h"

namespace game {

void GameReelUICtrl::DragJumpPerfectTimeScaleCtrl() { NOT_BUILT(); }
void GameReelUICtrl::ReelListenerCtrl() { NOT_BUILT(); }
void GameReelUICtrl::RegistReelCtrl() { NOT_BUILT(); }
void GameReelUICtrl::OnReelDrag_A(Vec2) { NOT_BUILT(); }
void GameReelUICtrl::OnReelDrag_B(Vec2) { NOT_BUILT(); }
void GameReelUICtrl::CastCtrl() { NOT_BUILT(); }
void GameReelUICtrl::Casting() { NOT_BUILT(); }
// FishJumpingState calls this twice after each dive, once for each side, with false, and goes on
// to change the fish's rule afterwards.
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
void GameReelUICtrl::WaitToReadyRestore() { NOT_BUILT(); }
// Keeps the value and does nothing else; whoever needs it has to look at m_isPressToCast.
void GameReelUICtrl::IsPressToCast(bool value) { m_isPressToCast = value; }
void GameReelUICtrl::ReelHandReset() { NOT_BUILT(); }
void GameReelUICtrl::ReelHandCtrl() { NOT_BUILT(); }
void GameReelUICtrl::OpenWaitInReadyAnim() { NOT_BUILT(); }
// Called on entering FishHangingState, after the fish's change to FishPostHang_R is asked for and
// before the result is shown.
void GameReelUICtrl::ClosePlayHint() { NOT_BUILT(); }
void GameReelUICtrl::AOrBTeachHandCtrl() { NOT_BUILT(); }
void GameReelUICtrl::TutAngerHint(Vec3, std::string_view, bool, bool) { NOT_BUILT(); }
// FishHookState calls this on entering, before it measures m_fishBait for the length of its wait.
// A change of m_fishBait that should count there has to be finished when this returns.
void GameReelUICtrl::FishBaitCtrl() { NOT_BUILT(); }
void GameReelUICtrl::AnimCrossScreen(std::string_view, int, bool) { NOT_BUILT(); }
void GameReelUICtrl::CloseAnimCrossScreen() { NOT_BUILT(); }
// The one member here with a result, so the expression has to convert to a string as well as stand
// alone as a statement.
std::string GameReelUICtrl::InitEndSceneAndReminder() { return NOT_BUILT(); }
void GameReelUICtrl::Zarn_DelayShowRepair() { NOT_BUILT(); }
void GameReelUICtrl::UseSkinIsExpire() { NOT_BUILT(); }
void GameReelUICtrl::UseEffectIsExpire() { NOT_BUILT(); }
void GameReelUICtrl::HandleMessage(const KeyValuesUpdate&) { NOT_BUILT(); }
void GameReelUICtrl::OnDestroyed() { NOT_BUILT(); }

}  // namespace game
