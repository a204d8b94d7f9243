// The bars and messages of a fight.
#pragma once

#include "fishing/fight/FIGHTING_MSG.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "ui/window/IView.h"

namespace game {

class ISubCtrl_Tension;
class SubCtrl_ComSbo;
class SubCtrl_LineSLength;

ENUM(LINE_STYLE, Nil, Up, Down, Shake, End)

class ViewTiny_InGameFighting : public IView_Tiny {
 public:
  static Ref<ViewTiny_InGameFighting> Instance();
  // When it goes after a lost fish, the camera shakes and the failure screen follows.
  void JudgeState_ActiveTopBar(bool show);
  Routine JudgeState_ActiveTopBar(bool show, float seconds);
  // A bar that is switched on here waits off the screen.
  void LineBarActiveCtrl(bool on);
  void HpBarActiveCtrl(bool on);
  void TensionBarActiveCtrl(bool on);
  void HPPanelCtrl(bool hide, float alpha);
  void TensionPanelCtrl(bool hide, float alpha);
  void BlindnessCtrl(bool show);
  void Msg_Combo(FIGHTING_MSG message);
  void HpBarState(FISHINFO_STATE state);
  void LineStyle(LINE_STYLE style);
  void Action_SkillSpeedUp(bool on);  // a white rush, which ends by itself
  void TimerMianCtrl(float seconds);
  void ResetTimerCtrl();
  void Out() override;
  void OnTinyEscape() override {}

  // --- For lessons: the bars move by themselves until they are told to stop
  void TensionUpCtrl(bool on);
  void TensionDownCtrl(bool on);
  void TensionMaxCtrl(bool on);
  void TensionMinCtrl(bool on);
  void AngerAnimCtrl(bool on);
  void HPDownCtrl(bool on);
  void HPNumCtrl(bool on);

  Ref<SubCtrl_HpSDamage> hpBar;
  Ref<ISubCtrl_Tension> tension;  // the one of this round
  Ref<SubCtrl_LineSLength> lineBar;
  Ref<SubCtrl_ComSbo> combo;
  Ref<Panel> panel_HP, panel_Combo, panel_Tension;
  Ref<Node> m_tmProtectContainer;  // where the hint for beginners stands
  Ref<Label> Damage;               // dealt to the world boss
  Ref<Widget> m_wLightEffectBlur;

 protected:
  void OnCreated() override;
  void OnShown() override;
  void Tick() override;

 private:
  void Come();
  void Leave();
  void TimerRefresh();
  void SetTension(float amount, float shown);
  void PressReel(bool pressed);
  void Show(std::string_view name, bool on, Routine lesson);
  Routine TensionFlow(float speed);
  Routine TensionBreaks(float from, float speed, float pause);
  Routine AngerAnim();
  Routine HPDownAnim();
  Routine HPNumAnim();

  Ref<Node> Blindness, m_goTimer;
  Ref<Label> m_lblTimer;
  bool m_bOpenTime = false;
  float timer = 0;
  FIELDS(ViewTiny_InGameFighting, panel_HP, panel_Combo, panel_Tension, m_tmProtectContainer, Damage,
         m_wLightEffectBlur, Blindness, m_goTimer, m_lblTimer)
};

}  // namespace game
