// Effects over the whole fishing screen: prompts to drag, the white flash, the rush of speed.
#pragma once

#include "core/Singletons.h"

namespace game {

class UI_InGame_SomeEffectCtrl : public Component {
 public:
  void Action_SkillPowerOpen();
  void Action_SkillPowerClose();
  void Action_SkillDragOpen(bool isLeft);
  void Action_SkillDragClose();
  void Action_SkillLose();
  void Action_SkillSpeedUp(bool on);
  void AngerReelLightCtrl(bool show);
  void Action_E_TwinkleWhiteScreen();  // at its end the fish hangs
  void IdleNew();
  void InActiveNew();
};

}  // namespace game
