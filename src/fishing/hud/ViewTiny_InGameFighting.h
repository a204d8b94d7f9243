// The bars and messages of a fight.
#pragma once

#include "fishing/fight/FIGHTING_MSG.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "ui/window/IView.h"

namespace game {

class ISubCtrl_Tension;
class SubCtrl_LineSLength;

ENUM(LINE_STYLE, Nil, Up, Down, Shake, End)

class ViewTiny_InGameFighting : public IView_Tiny {
 public:
  void JudgeState_ActiveTopBar(bool show);
  Routine JudgeState_ActiveTopBar(bool show, float seconds);
  void LineBarActiveCtrl(bool on);
  void HpBarActiveCtrl(bool on);
  void TensionBarActiveCtrl(bool on);
  void HPPanelCtrl(bool hide, float alpha);
  void TensionPanelCtrl(bool hide, float alpha);
  void BlindnessCtrl(bool show);
  void Msg_Combo(FIGHTING_MSG message);
  void HpBarState(FISHINFO_STATE state);
  void LineStyle(LINE_STYLE style);
  void Action_SkillSpeedUp(bool on);
  void TimerMianCtrl(float seconds);
  void ResetTimerCtrl();
  void Out() override;
  void OnTinyEscape() override {}

  Ref<SubCtrl_HpSDamage> m_hpCtrl;
  Ref<ISubCtrl_Tension> m_tensionCtrl;
  Ref<SubCtrl_LineSLength> m_lineCtrl;
  Ref<Panel> panel_HP;
  Ref<Label> Damage;  // dealt to the world boss
};

}  // namespace game
