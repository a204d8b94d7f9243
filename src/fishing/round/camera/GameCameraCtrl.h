// The camera of a fishing round: it follows the lure, the hooked fish and its landing.
#pragma once

#include "core/Callbacks.h"
#include "engine/clip.h"
#include "fishing/round/CtrlManager.h"

namespace game {

class ImageEff_BoxBlur;
class SceneObserverLightSourceCtr;

class GameCameraCtrl : public Only<GameCameraCtrl, CtrlManager> {
 public:
  Ref<Node> tmThis;  // what all states move
  Ref<Camera> MainCamera, SubCamera;
  Ref<ImageEff_BoxBlur> imageEffectBlurBox;
  Ref<SceneObserverLightSourceCtr> m_LightSourceCtr;
  ClipTrack m_Cure;  // how far the rod bends, by the pull on it

  void InitMainCamera();
  void SetCamProp();
  void InitMainCam();
  void RestoreFieldOfView();
  void NormalCameraAngle();
  static Vec3 vMainCamRot();
  void TweenToRestore();  // after a jump
  void PlayCamToOut();    // toward a jumping fish
  void ZoomInForAshore();

  void SetPosAndAng();
  void SetPursue();
  void PursueV(float fFeedBackSpeed, float fPursueSpeed);
  void PursueH(float fSpeedBackFeed, float fSpeedPursue);
  Routine ChangePostFishChase(float time);
  void SetCamBow();
  float SetRotAngle();
  static float RotMaxZ();
  static float RotMinZ();
  static float RotSpMaxZ();
  static float RotSpMinZ();
  static float RotSpMax();
  static float RotSpMin();

  void WobbleBegin(float wobbleTime, float vibration);
  void ResetWobbleValue();
  void CameraWobbleCtrl(bool) {}
  void ActHeroAppearRot(ActionDefault act);
  void AnimSceneClose();  // out of the white of a cut-scene
  void FishJump_CameraCtrl();
  void SetAngles();  // after the tilt of the device
  void CloseEffects();

  // --- The photo of a catch
  void RetakeCtrl();      // whether this fish's photo may be taken anew
  void ScreenShotCtrl();  // when the player wants photos and there is room for them
  Routine CaptureCamera();
  Routine CreateCameraShoot(std::string filename);
  void CameraShootSave();
  Ptr<Texture> screenShot;

  bool bWobble = false, bZoomIn = false, bBackWater = false, bDelayAction = false, isCameraMove = false;
  float fWobbleTime = 0, fWobbleVal = 0, fIncAng = 0, fAddTime = 0, fVibAmp = 0, time_CameraMove = 0;
  float fPursueVSpeed = 0, fLiftRotZ = 0, fSpeedLiftRotZ = 0, fSpeedLift = 0, fMoveDistX = 0, fMoveDistY = 0;

 protected:
  void Created() override;
  void MakeFSM() override;
  void OnStarted() override;
  void LateTick() override;

 private:
  ClipTrack _CameraMoveX, _CameraMoveY;  // the shake of a boss's strike
  FIELDS(GameCameraCtrl, tmThis, MainCamera, SubCamera, m_Cure, _CameraMoveX, _CameraMoveY, fIncAng)
};

}  // namespace game
