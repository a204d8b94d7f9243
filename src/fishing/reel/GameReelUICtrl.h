// The reel on the fishing screen: holding it winds line in, quick drags cast, answer the fish's jerks and fire the
// anger skill. It also shows the hints around it.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/animator.h"
#include "engine/particles.h"
#include "engine/touch.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "fishing/round/CtrlManager.h"

namespace game {

struct KeyValuesUpdate;
class ReelActive;

ENUM(N_P, NIl, N, P)
ENUM(MAIN_PANEL_CTRL, LineBreak, LeftDir, RightDir, StunDir, ReelEffect)

class GameReelUICtrl : public Only<GameReelUICtrl, CtrlManager> {
 public:
  NESTED_ENUM(DragType, Up, Left, Right)

  void ChangeRule(FSMRule R) override;
  static bool IsFight();  // the round's, or the lesson's
  void Ready();           // for a new cast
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
  void TurnHandles(float degrees);  // here and on the tension bar; above 0 line runs out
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
  bool IsReadyToCast() const;
  void CastCtrl();  // casts, or says why not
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
  void RestartReelHint();  // the pause until a released reel is pointed at
  void ReelHandReset();
  void ReelHandCtrl();
  void OpenWaitInReadyAnim();
  void ReelHand_A();  // the hand, until something hides it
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
  bool IsJumpPerfect = false;  // the game runs slowly after a perfect answer
  double timer = 0;            // since this moment of real time
  float fReelHintTimer = 0, fReelHintTimer_Original = 0;
  float fWaitToHookTimer = 1, fWaitToHookTimer_Original = 1;  // the pause at a bite
  bool Once = false;                                          // of the test robot

  // --- For its states
  float fReelScaleOrg = 1, fReelScaleMin = 1, fReelScaleMax = 1.2F;
  float fAccumTime = 0, fAccumInactiveTime = 0;
  float fShakeMax = 100, fShakeMin = 30;         // how far the button slides, and swings back before it shakes
  float fShakeBegin = 50, fShakeDecrement = 10;  // how far it shakes after a slide, and how fast that fades
  float fShakeBackSpeedRate = 0;
  float fShakeArg1_Begin = 0, fShakeArg1_Decrement = 0;  // the present shaking: how far
  float fShakeArg2_Begin = 0, fShakeArg2_Increment = 0;  // and its phase, in degrees
  bool usedrag = false;                                  // the button slides after an answered jerk

  // --- The button
  Ref<Node> m_goReelParent;               // around all of it
  Ref<Node> tmReelButton, tmReelButton2;  // grows and shrinks; slides and shakes
  Ref<Node> tmReelHandle, goReelPressHalo;
  Ref<Widget> widgetReel;   // what answers to a hold; asleep from the cast to the fight
  Ref<Sprite> sprReelIcon;  // takes the touches
  Ref<BoxCollider> m_cReelCollider;
  Ref<Particles> TouchParticleSys;
  Ref<Node> sprReady, sprStart;  // signs on it

  // --- Hints
  Ref<Node> goPressToCast;
  Ref<Node> m_waitInReady, m_angerHint;  // the hand that shows how to cast
  Ref<ClipPlayer> m_waitInReadyAnim;
  Ref<Node> m_hintTextBg, m_hintTextBg2;  // bubbles of the fight and of the time before the cast
  Ref<Label> m_ready;                     // what the latter says
  Ref<Node> m_goLineWidget;
  Ref<Label> m_lblLineDesc, m_lblContinueDesc;
  Ref<ClipPlayer> HandPos;
  Ref<Node> HandRotation, CircleScale;
  Ref<Sprite> NewTutHand;
  Ref<Node> m_leftDragAnim, m_rightDragAnim;

  // --- The banner that waits for a bite, and the one that crosses the screen
  Ref<ClipPlayer> m_waitFishbait, m_fishBait;
  Ref<Sprite> m_sprfishBaitBg;
  Ref<Label> m_lblfishBaitDescOne, m_lblShadowOne, m_lblfishBaitDescTwo, m_lblShadowTwo;

 protected:
  void Created() override;
  void MakeFSM() override;
  void Tick() override;
  void OnDestroyed() override;

 private:
  void ShowReleaseHint();
  void RobotFights();
  void RobotLands();
  void HandleMessage(const KeyValuesUpdate& message);  // the failure screen offers a gift

  Vec2 Flick(Vec2 movement);
  void TakeDrag(Vec2 delta, bool judgesJumps);
  void AnswerJerk(bool judgesJump);
  void MissJerk(bool isTold);
  void UseAnger();

  bool IsGearValid();  // asks the server about gear that the player has for a time
  template <class Request>
  void AskIfOver(bool GameReelUICtrl::* isAsked, const char* notice, const char* reason);

  Routine ReelHand_B();
  void HideReadyHand();

  bool m_isPressToCast = false;
  int _IsPopupFailgift = 0;
  Ref<TouchListener> reelListener;
  struct Movement {
    double at;
    Vec2 way;
  };
  std::vector<Movement> m_flick;                                             // of the finger, just now
  bool isSkinExpire = false, isEffectExpire = false, isTrialExpire = false;  // the server is being asked
  float fReadyTimer = 0, fReadyTimer_Original = 0;                           // until the hand shows how to cast
  int _ReadyIndex = 0;                                                       // how often it has
  bool bTweenReelActive = true;                                              // the button is on the screen
  float m_RobotWaitTime = 0;
  Ref<ReelActive> m_touchMark;
  FIELDS(GameReelUICtrl, m_goReelParent, tmReelButton, tmReelButton2, tmReelHandle, goReelPressHalo, widgetReel,
         sprReelIcon, m_cReelCollider, TouchParticleSys, sprReady, sprStart, m_touchMark, fShakeMax, fShakeMin,
         fShakeBegin, fShakeDecrement, goPressToCast, m_waitInReady, m_angerHint, m_waitInReadyAnim, m_hintTextBg,
         m_hintTextBg2, m_ready, m_goLineWidget, m_lblLineDesc, m_lblContinueDesc, HandPos, HandRotation, CircleScale,
         NewTutHand, m_leftDragAnim, m_rightDragAnim, m_waitFishbait, m_fishBait, m_sprfishBaitBg, m_lblfishBaitDescOne,
         m_lblShadowOne, m_lblfishBaitDescTwo, m_lblShadowTwo)
};

}  // namespace game
