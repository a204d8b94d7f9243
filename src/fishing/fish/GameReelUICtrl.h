// The reel on the fishing screen: holding it winds line in, quick drags cast, answer the fish's jerks and fire the
// anger skill. It also shows the hints around it.
#pragma once

#include <string>

#include "engine/clip.h"
#include "fishing/round/CtrlManager.h"

namespace game {

ENUM(N_P, NIl, N, P)
ENUM(MAIN_PANEL_CTRL, LineBreak, LeftDir, RightDir, StunDir, ReelEffect)

class GameReelUICtrl : public Only<GameReelUICtrl, CtrlManager> {
 public:
  NESTED_ENUM(DragType, Up, Left, Right)

  void Initialize();
  void ChangeRule(FSMRule R) override;
  void Ready();  // for a new cast
  void ResetIt();

  // --- Each frame, in this order
  void CheckPress();
  void ReelHandleRun();
  void PressReelAndFightTime();
  void DragJumpPerfectTimeScaleCtrl();
  void AccelerationPress_OnOrOff();  // by the tilt of the device
  void GameFightingPressReelCtrl();  // by the round's fight

  // --- Holding it
  void OnReelPress(bool ispress);
  void JudgeReelPressAll();
  void JudgeReelPressOffAll();
  void CanPressCtrl(bool isCan);
  void CheckReeling();
  void UpdatePressValue();
  void RotateReelHandle();
  float GetMoveDist() const;
  float GetReelRotAngle() const { return fRotAngle; }
  void ResetRotAngle() { fRotAngle = fTotRotAngle = 0; }
  void ResetTotalAngle() { fTotRotAngle = 0; }
  void CheckBoostInput();
  void ShakingValue_Arg2(float beginX, float increment);

  // --- Drags
  void ReelListenerCtrl();
  void RegistReelCtrl();
  void OnReelDrag_A(Vec2 delta);
  void OnReelDrag_B(Vec2 delta);  // also judges answers to a jump
  void CastCtrl();                // casts, or says why not
  void Casting();
  void PublicCasting() { Casting(); }
  void Show(MAIN_PANEL_CTRL eDir, bool bShow);
  void ReelDrag_Open();
  void ReelDrag_Close();
  void ReelStun_Open();
  void ReelStun_Close();
  void RestoreJerk();
  void ShowDraggingTime();
  void CheckDraggingSkill();
  void DecreaseFishHealth();
  void CloseHint();
  static void PlayDragPerfectSound();
  static void PlayDragGoodSound();
  void ShowNotEnoughEnergy();

  // --- How it looks, and hints
  void TweenReelActive(bool isActive);
  void ReelColliderCtrl(bool on);
  void ReelShowNow();
  void ReelHideNow();
  void ReelAlphaCtrl(bool isShow);
  void WaitToReadyRestore();
  void ColliderSwitch(bool isDragSkillMode);
  bool ReelAlphaUp();
  bool ReelAlphaDown();
  bool ReelScaleUp(float max, float speed);
  bool ReelScaleDown(float min, float speed);
  bool ReelScaleDown();
  void SetReelScale(float v);
  void ResetReelPosition();
  void ReelSprAnimChange(bool isReady, bool isClose);
  bool IsPressToCast() const { return m_isPressToCast; }  // the hint to cast by pressing
  void IsPressToCast(bool value);
  void ReelHandReset();
  void ReelHandCtrl();
  void OpenWaitInReadyAnim();
  void ClosePlayHint();
  void AOrBTeachHandCtrl();
  void TutAngerHint(Vec3 pos, std::string_view str, bool playAnim, bool showCountinue);
  void FishBaitCtrl();  // the banner of a bite
  void AnimCrossScreen(std::string_view t, int type, bool play);
  void CloseAnimCrossScreen();
  static std::string InitEndSceneAndReminder();
  static void Zarn_DelayShowRepair();
  void UseSkinIsExpire();
  void UseEffectIsExpire();

  bool canCast = true;
  bool bReelOnPress = false, bOnPopInfo = false, bJerkOK = false, bCheckBoostInput = false;
  N_P mouseState = N_P::NIl;
  float fRotAngle = 0, fTotRotAngle = 0, fPrevDist = 0, fReelSpeed = 120;
  bool bReelJerkLROpen = false, bReelJerkUpOpen = false, bReelDragUpFinish = false, bReelDragLeftFinish = false,
       bReelDragRightFinish = false;
  DragType ReelDragType = DragType::Up;
  MAIN_PANEL_CTRL eCurrPromptDir = MAIN_PANEL_CTRL::LineBreak;
  bool IsJumpPerfect = false;
  float fReelHintTimer = 0, fReelHintTimer_Original = 0;
  float fWaitToHookTimer = 1, fWaitToHookTimer_Original = 1;  // the pause at a bite
  bool Once = false;                                          // of the test robot

  // The banner that waits for a bite, and the one that tells of it.
  Ref<ClipPlayer> m_waitFishbait, m_fishBait;
  Ref<Label> m_waitFishLbl;
  Ref<Node> m_goReelParent;

 protected:
  void Created() override;
  void MakeFSM() override;
  void Tick() override;
  void OnDestroyed() override;

 private:
  bool m_isPressToCast = false;
};

}  // namespace game
