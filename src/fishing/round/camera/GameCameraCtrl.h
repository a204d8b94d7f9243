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
  Ref<Camera> CatchCamera;  // draws the landed fish, which stays sharp before the blurred place
  Ref<Node> CatchRays;      // light behind it
  Ref<ImageEff_BoxBlur> imageEffectBlurBox;
  Ref<SceneObserverLightSourceCtr> m_LightSourceCtr;
  ClipTrack m_Cure;  // how far the rod bends, by the pull on it

  void InitMainCamera();
  void TweenToRestore();  // to its place, after a jump
  void PlayCamToOut();    // toward a jumping fish
  void ActHeroAppearRot(ActionDefault act);
  void FishJump_CameraCtrl();    // stands before the fish
  void SetAngles();              // looks aside as the device is tilted; to be called each frame
  static void AnimSceneClose();  // out of the white of a cut-scene

  void WobbleBegin(float seconds, float strength);
  void ResetWobbleValue();
  float fWobbleTime = 0, fVibAmp = 0;
  bool bWobble = false;
  bool isCameraMove = false;  // shakes by a boss's strike
  bool isBossDead = false;    // flies around it

  bool bZoomIn = false, bDelayAction = false;
  float fPursueVSpeed = 0;

  // --- For its states
  void RestoreFieldOfView();
  void SetPosAndAng();
  void Zoom();
  void SetCamBow();
  void FollowLanded();
  Routine ChangePostFishChase(float time);
  static Vec3 LurePoint();  // the fish's mouth
  static bool IsClose();    // it stands low, close to the water
  float fLiftRotZ = 0, fSpeedLiftRotZ = 0;

  // --- The photo of a catch
  void RetakeCtrl();      // whether this fish's photo may be taken anew
  void ScreenShotCtrl();  // when the player wants photos and there is room for them
  void CameraShootSave();
  Ptr<Texture> screenShot;

  void ShineOnCatch(Color light);

 protected:
  void Created() override;
  void MakeFSM() override;
  void LateTick() override;

 private:
  void NormalCameraAngle();
  void LookAtBoss();
  void LookAtLure(bool isFought);
  void TurnTo(Vec3 way);
  void PursueV();
  void PursueH();
  void FlyAroundBoss();
  void SetWobbleValue();
  void MoveAside(float x);
  void MoveHand(Vec3 by);
  Routine CaptureCamera();

  Vec3 vAngCur{0}, vFishPosCur{0}, vPosCur{0}, vVirtTarget{0};
  float fWobbleVal = 0, time_CameraMove = 0;
  Vec3 vOldAccel{0};  // the tilt, smoothed
  bool bBackWater = false;
  ClipTrack _CameraMoveX, _CameraMoveY;
  FIELDS(GameCameraCtrl, tmThis, MainCamera, SubCamera, CatchCamera, CatchRays, imageEffectBlurBox, m_LightSourceCtr,
         m_Cure, _CameraMoveX, _CameraMoveY)
};

}  // namespace game
