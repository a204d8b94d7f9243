// What both tension bars do: they show how tight the line is and warn near both ends, mark the power zone in which
// tension turns into anger, and let a full gauge of anger be fired. They differ in how they move and look.
#pragma once

#include <array>
#include <vector>

#include "core/Callbacks.h"
#include "core/fsm/FSMRule.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "scene/sound/INGAME_EFFECT_SOUND.h"

namespace game {

class TensionBar : public ISubCtrl_Tension {
 public:
  void In() override;
  void Out() override;
  void TensionValueTo(float fTension) override;
  void JudgeState(zq_Tension_CautionState eState) override;
  void JudgeBegin_TensionEffect() override;
  void JudgeEnd_TensionEffect() override {}
  void SetInfoDownCtrl(bool isDown) override { isInfoDown = isDown; }

  // --- Anger
  void DizzyDamage(float fDamage) override;
  POWER_STATE GetDizzyState() const override { return m_ePowerState; }
  void SetDizzyState(POWER_STATE eState) override { m_ePowerState = eState; }
  bool IsStunActive() const override { return m_ePowerState == POWER_STATE::Enable; }
  bool IsStunUnlock() override;
  void AngerTensionLightCtrl(bool show) override;

  // --- Lessons
  void AngerPosColorCtrl(bool b) override;
  void JudgePowerZoneValue_TutTwo(bool isMax, bool isShow) override;
  void TutFollowSpan(bool isDown) override;
  void TutAngerHintTop(Vec3 pos, bool mid, bool rightTop, bool bottomRight, int width, std::string_view str) override;
  void CloseAngerHint() override;
  void TutDrag(std::string_view str, int width) override;
  Routine WaitTutAngerRelease() override;
  Routine DragHintTeaching(std::string str, int width) override;

 protected:
  // Where the edge of the power zone is marked, from the smallest zone to the largest.
  using MarkPlaces = std::array<Vec2, 7>;

  void OnStarted() override;
  void Tick() override;

  // --- How a bar moves and looks
  virtual const MarkPlaces& AngerMarks() const = 0;
  virtual float MarkHeight() { return 0; }
  virtual void Renew() = 0;                // for a new fight
  virtual void Animate(float reeled) = 0;  // each frame, by the degrees that the reel has turned
  virtual bool EndsTheFight() = 0;         // whether the bar shows how the fight has ended, and rests
  virtual Routine ShowSlackLoss() = 0;

  void Dip(bool isDown, float speed);  // with the reel
  void StepLighting();
  static void PlaySound(INGAME_EFFECT_SOUND sound, float volume, bool isShort = false);
  static void StopSound(INGAME_EFFECT_SOUND sound);

  bool isInfoDown = false, defeatShake = false;
  Ref<Node> mTm, mTmShake;  // the frame that dips with the reel, and inside it the one that shakes

 private:
  // --- Tension
  void Caution();
  void CautionBorder(Color color, float alpha);
  void JudgePowerZoneValue();
  Routine AngerPosColor();
  void TensionMarkCtrl(bool pressed);
  void PlaceLessonPointer();
  void TensionEffect();
  void UpdateFightingState(FSMRule cycle);
  Routine TypeDefeat_Out();

  // --- Anger: a step of the gauge for each of its states
  void StepPower();
  void DoStun_Nil();
  void DoStun_Increase();
  void DoStun_Decrease();
  void DoStun_Full();
  void DoStun_WaitForUnLock();
  void DoStun_FullTwo();
  void DoStun_FireOn();
  void DoStun_Enable();
  void DoStun_End();
  bool UseSkill();  // whether it has been fired
  void EndDrag();
  void ShowAnger(float anger);
  void ShowGauges();
  void PowerCtrl(bool show);
  void DropAnger();
  Routine GetStunShow();

  // --- Lessons
  void StartLessons();
  void StartProtection();
  void StartTensionLesson();
  void ComboHint();

  zq_Tension_CautionState _eCautionState = zq_Tension_CautionState::Nil;
  POWER_STATE m_ePowerState = POWER_STATE::Idle;
  FSMRule m_ePreLoopState{};
  bool m_bVibUp = true;  // the shown tension trembles a little
  float _fRockFloat = 0;
  float fTensionEffectTimer = 0, comobPressTime = 0;

  Ref<Node> m_tmParent, m_tmMark, TensionAnger, m_AngerMark;
  Ref<Picture> m_sprScreen, TensionWarn, AngerLighting;
  std::vector<Ptr<Texture>> m_mianBg;
  Ref<Widget> m_wTensionWarn, m_PowerLight_W, m_wAngerTension;
  Ref<TweenAlpha> m_PowerLight_TA;
  Ref<Sprite> m_sprFishState, m_sprMarkOne, m_sprMarkTwo, m_TensionAngerPos, m_PowerTwo, m_angerHintBg;
  Ref<ClipPlayer> m_aMarkAnim;
  Ref<Label> m_angerHintLbl;
  Ref<Node> m_reelSign, m_releaseSign;  // what to do now: reel, or let go
  Ref<Node> m_mid, m_rightTop, m_skillBg, m_tutArrowBg;
  Ref<Node> NewTut_TensionPrefab;  // the lesson that is up

  FIELDS(TensionBar, m_texTension, BorderRed, m_sprTension, m_PowerOne, M_tutAngerReleaseBg, m_skillDemage,
         M_tutAngerReleasetext, m_followParent, m_bottomRight, m_dragRight, m_dragLeft, m_hintCollider, m_DragBg,
         m_angleParent, m_looseDefeat, m_highDefeatLoop, Tension_ReelHandle, mTm, mTmShake, m_tmParent, m_tmMark,
         TensionAnger, m_AngerMark, m_sprScreen, TensionWarn, AngerLighting, m_mianBg, m_wTensionWarn, m_PowerLight_W,
         m_wAngerTension, m_PowerLight_TA, m_sprFishState, m_sprMarkOne, m_sprMarkTwo, m_TensionAngerPos, m_PowerTwo,
         m_angerHintBg, m_aMarkAnim, m_angerHintLbl, m_reelSign, m_releaseSign, m_mid, m_rightTop, m_skillBg,
         m_tutArrowBg)
};

}  // namespace game
