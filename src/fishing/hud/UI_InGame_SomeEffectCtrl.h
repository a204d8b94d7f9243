// Effects over the whole fishing screen: prompts to drag, the white flash, the rush of speed.
#pragma once

#include "core/Singletons.h"
#include "engine/animator.h"

namespace game {

class UI_InGame_SomeEffectCtrl : public Only<UI_InGame_SomeEffectCtrl> {
 public:
  void Action_SkillPowerOpen();
  void Action_SkillPowerClose();
  void Action_SkillDragOpen(bool isLeft);
  void Action_SkillDragClose();
  void Action_SkillLose();
  void Action_SkillSpeedUp(bool on);
  void AngerReelLightCtrl(bool show);
  void Action_E_TwinkleWhiteScreen();  // at its end the fish hangs
  void IdleNew() { Reset(); }
  void InActiveNew() { Reset(); }

 protected:
  void OnStarted() override;

 private:
  void Reset();
  void WaitToShowSkillHand();
  void Lesson(bool isLeft);
  void EndLesson();
  Routine WaitingWhiteBlur();
  Routine WaitTime();

  Ref<Widget> m_wWhiteBlur, m_wAngerReelLight;
  Ref<Node> m_e_TwinkleWhiteScreen, m_skillAnimParent, m_SkillPowerHand;
  Ref<ClipPlayer> m_popup_SkillPower_Can, m_popup2X_SkillDragLeft, m_popup2X_SkillDragRight;
  int _DragNum = 0;  // prompts to drag so far
  FIELDS(UI_InGame_SomeEffectCtrl, m_wWhiteBlur, m_wAngerReelLight, m_e_TwinkleWhiteScreen, m_skillAnimParent,
         m_SkillPowerHand, m_popup_SkillPower_Can, m_popup2X_SkillDragLeft, m_popup2X_SkillDragRight)
};

}  // namespace game
