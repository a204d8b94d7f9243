#include "fishing/fish/GameFishCtrl.h"

#include "data/tables/FishTables.h"
#include "engine/log.h"
#include "engine/world.h"

namespace game {

REGISTER(GameFishCtrl, CtrlManager)

void GameFishCtrl::Initialize() { NOT_BUILT(); }
void GameFishCtrl::ChangeRule(FSMRule) { NOT_BUILT(); }
void GameFishCtrl::SetFightingFishInfo() { NOT_BUILT(); }
void GameFishCtrl::RecalcRetryCurrentHP() { NOT_BUILT(); }
void GameFishCtrl::FishRestore_Dummy01() { NOT_BUILT(); }
void GameFishCtrl::Pause() { NOT_BUILT(); }
void GameFishCtrl::ResumeWithOutJump() { NOT_BUILT(); }
void GameFishCtrl::GoFailView() { NOT_BUILT(); }
void GameFishCtrl::MoveSpeedCtrl(float) { NOT_BUILT(); }
void GameFishCtrl::RestoreMoveSpeed() { NOT_BUILT(); }
void GameFishCtrl::timeScaleWait() { NOT_BUILT(); }
void GameFishCtrl::ResetMovementVariable() { NOT_BUILT(); }
void GameFishCtrl::ResetMovementVariableAfterJump() { NOT_BUILT(); }
void GameFishCtrl::MovementVariable_Right() { NOT_BUILT(); }
void GameFishCtrl::MovementVariable_Left() { NOT_BUILT(); }
void GameFishCtrl::RandomSpeedAndPos() { NOT_BUILT(); }
void GameFishCtrl::UpdateMovement() { NOT_BUILT(); }
void GameFishCtrl::FishSwim() { NOT_BUILT(); }
void GameFishCtrl::CorrectFishHeight() { NOT_BUILT(); }
void GameFishCtrl::SetDefaultFishPos() { NOT_BUILT(); }
void GameFishCtrl::SetRunAwayCurrDist() { NOT_BUILT(); }
void GameFishCtrl::StopFishJump() { NOT_BUILT(); }
void GameFishCtrl::StopFishPump() { NOT_BUILT(); }
void GameFishCtrl::CheckZoomInZone() { NOT_BUILT(); }
void GameFishCtrl::JumpMainCtrl() { NOT_BUILT(); }
bool GameFishCtrl::IsZoomInJump() { return NOT_BUILT(); }
void GameFishCtrl::FishPosCtrl() { NOT_BUILT(); }
void GameFishCtrl::UpdateParticle() { NOT_BUILT(); }
void GameFishCtrl::StopParticle() { NOT_BUILT(); }
void GameFishCtrl::UpdateParticleRewind() { NOT_BUILT(); }
bool GameFishCtrl::IsFishJumpPerfect() const { return NOT_BUILT(); }
bool GameFishCtrl::CheckVirtualZone() { return NOT_BUILT(); }
void GameFishCtrl::UpdateStrugglingMovement() { NOT_BUILT(); }
void GameFishCtrl::SetLandingFishScale() { NOT_BUILT(); }
void GameFishCtrl::SetFishLandingPosAndScale() { NOT_BUILT(); }
void GameFishCtrl::SetLandingFishPosition() { NOT_BUILT(); }
void GameFishCtrl::StrugglingAfterLanding() { NOT_BUILT(); }
void GameFishCtrl::ResetTouchFish() { NOT_BUILT(); }
void GameFishCtrl::UpdateTouch() { NOT_BUILT(); }
void GameFishCtrl::UpdateFishRotation() { NOT_BUILT(); }
void GameFishCtrl::OpenRender() { NOT_BUILT(); }
void GameFishCtrl::CloseRender() { NOT_BUILT(); }
void GameFishCtrl::CheckFishHeight() { NOT_BUILT(); }
void GameFishCtrl::UpdateRenderCheck() { NOT_BUILT(); }
Vec3 GameFishCtrl::GetLureDummyPosition() const { return NOT_BUILT(); }
void GameFishCtrl::AnimationFish_Play(std::string_view) { NOT_BUILT(); }
void GameFishCtrl::AnimationFish_Stop(std::string_view) { NOT_BUILT(); }
void GameFishCtrl::AnimationFish_CrossFade(std::string_view) { NOT_BUILT(); }
bool GameFishCtrl::AnimationFish_IsPlaying(std::string_view) const { return NOT_BUILT(); }
void GameFishCtrl::AnimationFish_Speed(std::string_view, float) { NOT_BUILT(); }
void GameFishCtrl::AnimationFish_WrapMode(std::string_view, Wrap) { NOT_BUILT(); }
float GameFishCtrl::AnimationFish_Length(std::string_view) const { return NOT_BUILT(); }
int GameFishCtrl::AnimationFish_PlayFrame(std::string_view) const { return NOT_BUILT(); }
void GameFishCtrl::StopAnimation() { NOT_BUILT(); }
void GameFishCtrl::SetAniSpeed(float) { NOT_BUILT(); }

}  // namespace game
