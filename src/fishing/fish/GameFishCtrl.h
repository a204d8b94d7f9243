// The hooked fish of an ordinary round: its model, its movement, and its states from the bite to the boat.
#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "fishing/fish/zq_FishAni.h"
#include "fishing/round/CtrlManager.h"
#include "fishing/round/scene/ParticleEffManagerS.h"

namespace game {

struct zq_FishData;

class GameFishCtrl : public Only<GameFishCtrl, CtrlManager> {
 public:
  NESTED_ENUM(ZOOM_IN_ZONE, Inside, Outside, EnterInto)

  void Initialize();  // once its model has been loaded
  void ChangeRule(FSMRule R) override;
  void SetFightingFishInfo();
  void RecalcRetryCurrentHP();
  void FishRestore_Dummy01();
  void Pause();  // for the protection of beginners
  void ResumeWithOutJump();
  static void GoFailView();
  // Its speeds, back and forth and toward its target. A new one is reached within a few frames.
  float fMoveSpeed() const { return m_moveSpeed.value; }
  void fMoveSpeed(float speed) { Approach(&GameFishCtrl::m_moveSpeed, speed); }
  float fTargetSpeed() const { return m_targetSpeed.value; }
  void fTargetSpeed(float speed) { Approach(&GameFishCtrl::m_targetSpeed, speed); }
  void MoveSpeedCtrl(float speed);
  void RestoreMoveSpeed();  // as the row and the present cycle have it
  static void timeScaleWait();

  // --- Movement
  void ResetMovementVariable();
  void ResetMovementVariableAfterJump();
  void MovementVariable_Right();
  void MovementVariable_Left();
  void RandomSpeedAndPos();
  void UpdateMovement();
  void FishSwim();
  void TurnToItsWay();
  void CatchUp();
  void TurnTo(const Quat& way);
  void CorrectFishHeight();
  void SetDefaultFishPos();
  static void SetRunAwayCurrDist();
  static void StopFishJump();
  static void StopFishPump();
  void CheckZoomInZone();
  void JumpMainCtrl();
  bool IsZoomInJump();
  void FishPosCtrl();

  // --- Jumps
  void UpdateParticle();
  void StopParticle();
  void UpdateParticleRewind();
  bool IsFishJumpPerfect() const;

  // --- Landing
  bool CheckVirtualZone();
  void UpdateStrugglingMovement();
  void SetLandingFishScale();
  void SetFishLandingPosAndScale();
  void SetLandingFishPosition();
  void StrugglingAfterLanding();
  void ResetTouchFish();
  void UpdateTouch();
  void UpdateFishRotation();

  // --- What is seen of it
  void OpenRender();
  void CloseRender();
  void CheckFishHeight();
  void UpdateRenderCheck();
  Vec3 GetPosition() const { return vFishPos; }
  Vec3 GetLureDummyPosition() const;

  // --- Its clips; nothing happens without a player
  void AnimationFish_Play(std::string_view name);
  void AnimationFish_Stop(std::string_view name);
  void AnimationFish_CrossFade(std::string_view name);
  bool AnimationFish_IsPlaying(std::string_view name = "") const;
  void AnimationFish_Speed(std::string_view name, float speed);
  void AnimationFish_WrapMode(std::string_view name, Wrap mode);
  float AnimationFish_Length(std::string_view name) const;
  int AnimationFish_PlayFrame(std::string_view name) const;
  void StopAnimation();
  void SetAniSpeed(float speed);

  Ref<Node> tmFish, tmLureDummy, objAniFish, tmChildOne, tmDummy01;
  Ref<ClipPlayer> animationFish;
  Ref<StateAnimator> animatorFish_New;
  Ptr<zq_FishData> currFish;
  zq_FISH_ANI_TYPE eAniType = zq_FISH_ANI_TYPE::Swim;
  bool bAniStart = false, bAniEnd = false;
  Vec3 vFishPos{0};
  Vec3 vBehind{0};  // from there to its body, which catches up after a dive and on its way to the boat
  float fFishLength = 0, fTargetPos = 0, fMoveMin = 0, fMoveMax = 0, fMoveTime = 0, fAccumTime = 0;
  bool bTargetMove = false;
  float RightMax = 3.9F, LeftMax = -3.9F, JumpRightMax = 0.655578F, JumpLeftMax = -1.179421F;
  ZOOM_IN_ZONE eZoomInZone = ZOOM_IN_ZONE::Inside;
  float fCycleTime = 0;
  int iFishJumpFrame = 0, iFishJumpPerfectMinFrame = 0, iFishJumpPerfectMaxFrame = 0;
  float fJumpHeightScale = 0, num3_FishScale = 0, num4_FishScale = 0, fLiftAddZ = 0, fLiftSpeed = 0, fLiftAniSpeed = 0,
        fLiftTime = 0, fCameraShootTime = 0, fBeginLiftingTime = 0, fLiftCurrAniSpeed = 0, fAccumRotTime = 0;
  Vec3 vPosOffsetA{0}, vLiftingTarget{0};
  Vec3 vTouchAmp{0}, vTouchAngle{0}, vTouchStartPos{0};
  float fTouchDeltaX = 0, fTouchOldDeltaX = 0, fTouchTime = 0, fTimeScale = 1;
  bool bFishTouch = false, bFishTouchVib = false, IsPauseForBeginner = false, isShoot = false;
  bool bUpdatePostHanging = true, bRotCCW = false;
  bool bPauseState = false;  // it doesn't move meanwhile
  static constexpr float ChangeSpeed = 25;
  static constexpr std::array<float, 7> arrX{1, 1.1F, 1.2F, 1.3F, 1.4F, 1.5F, 1.6F};  // size by grade

 protected:
  void MakeFSM() override;

 private:
  struct Speed {
    float value = 0, target = 0;
    RoutineHandle change;
  };
  void Approach(Speed GameFishCtrl::* speed, float target);
  Routine Change(Speed GameFishCtrl::* speed);
  void TakeModelParts();
  void KeepBelowWater();
  void SetSize();
  void SetJumps();
  void SetKind();
  void SwimToTarget();
  void SwimBackAndForth();
  static bool MustJump();
  void SetLift();
  void ShowAtMouth(ParticleEffType effect) const;

  Speed m_moveSpeed, m_targetSpeed;
  Ref<SkinnedRenderer> _fishRender;
  FSMRule pauseRule = FSMRule::NullRule;
  double eOldFishHp = 0;
};

}  // namespace game
