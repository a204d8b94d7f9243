#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"

#include "engine/log.h"

namespace game {

REGISTER(UI_InGame_SomeEffectCtrl, Component)

void UI_InGame_SomeEffectCtrl::Action_SkillPowerOpen() { NOT_BUILT(); }
void UI_InGame_SomeEffectCtrl::Action_SkillPowerClose() { NOT_BUILT(); }
void UI_InGame_SomeEffectCtrl::Action_SkillDragOpen(bool) { NOT_BUILT(); }
void UI_InGame_SomeEffectCtrl::Action_SkillDragClose() { NOT_BUILT(); }
void UI_InGame_SomeEffectCtrl::Action_SkillLose() { NOT_BUILT(); }
void UI_InGame_SomeEffectCtrl::Action_SkillSpeedUp(bool) { NOT_BUILT(); }
void UI_InGame_SomeEffectCtrl::AngerReelLightCtrl(bool) { NOT_BUILT(); }
void UI_InGame_SomeEffectCtrl::Action_E_TwinkleWhiteScreen() { NOT_BUILT(); }
void UI_InGame_SomeEffectCtrl::IdleNew() { NOT_BUILT(); }
void UI_InGame_SomeEffectCtrl::InActiveNew() { NOT_BUILT(); }

}  // namespace game
