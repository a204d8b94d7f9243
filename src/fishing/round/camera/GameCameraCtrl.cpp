#include "fishing/round/camera/GameCameraCtrl.h"

#include "engine/log.h"
#include "engine/world.h"

namespace game {

REGISTER(GameCameraCtrl, CtrlManager)

void GameCameraCtrl::InitMainCamera() { NOT_BUILT(); }
void GameCameraCtrl::SetCamProp() { NOT_BUILT(); }
void GameCameraCtrl::InitMainCam() { NOT_BUILT(); }
void GameCameraCtrl::RestoreFieldOfView() { NOT_BUILT(); }
void GameCameraCtrl::NormalCameraAngle() { NOT_BUILT(); }
Vec3 GameCameraCtrl::vMainCamRot() { return NOT_BUILT(); }
void GameCameraCtrl::TweenToRestore() { NOT_BUILT(); }
void GameCameraCtrl::PlayCamToOut() { NOT_BUILT(); }
void GameCameraCtrl::ZoomInForAshore() { NOT_BUILT(); }
void GameCameraCtrl::SetPosAndAng() { NOT_BUILT(); }
void GameCameraCtrl::SetPursue() { NOT_BUILT(); }
void GameCameraCtrl::PursueV(float, float) { NOT_BUILT(); }
void GameCameraCtrl::PursueH(float, float) { NOT_BUILT(); }
Routine GameCameraCtrl::ChangePostFishChase(float) {
  NOT_BUILT();
  co_return;
}
void GameCameraCtrl::SetCamBow() { NOT_BUILT(); }
float GameCameraCtrl::SetRotAngle() { return NOT_BUILT(); }
float GameCameraCtrl::RotMaxZ() { return NOT_BUILT(); }
float GameCameraCtrl::RotMinZ() { return NOT_BUILT(); }
float GameCameraCtrl::RotSpMaxZ() { return NOT_BUILT(); }
float GameCameraCtrl::RotSpMinZ() { return NOT_BUILT(); }
float GameCameraCtrl::RotSpMax() { return NOT_BUILT(); }
float GameCameraCtrl::RotSpMin() { return NOT_BUILT(); }
void GameCameraCtrl::WobbleBegin(float, float) { NOT_BUILT(); }
void GameCameraCtrl::ResetWobbleValue() { NOT_BUILT(); }
void GameCameraCtrl::ActHeroAppearRot(ActionDefault) { NOT_BUILT(); }
void GameCameraCtrl::AnimSceneClose() { NOT_BUILT(); }
void GameCameraCtrl::FishJump_CameraCtrl() { NOT_BUILT(); }
void GameCameraCtrl::SetAngles() { NOT_BUILT(); }
void GameCameraCtrl::CloseEffects() { NOT_BUILT(); }
void GameCameraCtrl::RetakeCtrl() { NOT_BUILT(); }
void GameCameraCtrl::ScreenShotCtrl() { NOT_BUILT(); }
Routine GameCameraCtrl::CaptureCamera() {
  NOT_BUILT();
  co_return;
}
Routine GameCameraCtrl::CreateCameraShoot(std::string) {
  NOT_BUILT();
  co_return;
}
void GameCameraCtrl::CameraShootSave() { NOT_BUILT(); }
void GameCameraCtrl::Created() { NOT_BUILT(); }
void GameCameraCtrl::MakeFSM() { NOT_BUILT(); }
void GameCameraCtrl::OnStarted() { NOT_BUILT(); }
void GameCameraCtrl::LateTick() { NOT_BUILT(); }

}  // namespace game
