/*
 * Switches the texts of a fight on and off, asks for their clips and puts their nodes back in
 * place. The three combo callbacks move the comboState of SubCtrl_ComSbo along, which decides the
 * clip its Tick asks for next. The other texts keep no state beyond which nodes are active.
 */
#include "fishing/fight/messages/texts.h"

#include "engine/widgets.h"
#include "fishing/buffs/SkillManager.h"
#include "fishing/fight/clips.h"
#include "fishing/fight/messages/SubCtrl_ComSbo.h"

namespace game {

REGISTER(SubCtrl_ComboAnim, Component)
REGISTER(SubCtrl_TensionAngerAnim, Component)
REGISTER(SubCtrl_LongRunAnim, Component)
REGISTER(SubCtrl_DeadAnim, Component)

// --- Reeling in one go

void SubCtrl_ComboAnim::Show(FIGHTING_MSG message) {
  node()->active(true);
  sComboNum->sprite = "Combo_" + std::to_string(+message);
  sComboNum->size(message == FIGHTING_MSG::ReelCombo_1 ? Vec2(30, 62) : Vec2(38, 47));
}

void SubCtrl_ComboAnim::StartComboAnim_Ctrl() { subCtrlCombo->comboState = Combo_STATE::Combo; }
void SubCtrl_ComboAnim::ComboAnim_Ctrl() { subCtrlCombo->comboState = Combo_STATE::EndCombo; }
// RestoreAnim runs this too, so a reset tells SkillManager that the combo is over and leaves the
// state Idle even when no combo was showing.
void SubCtrl_ComboAnim::EndComboAnim_Ctrl() {
  node()->active(false);
  SkillManager::UnCombo();
  subCtrlCombo->comboState = Combo_STATE::Idle;
}

void SubCtrl_ComboAnim::RestoreAnim() {
  EndComboAnim_Ctrl();
  tmMainBG->localPosition(Vec3(0));
  tmComboNum->localPosition(Vec3(0));
  BackToStart(*animCombo);
}

// --- Anger

void SubCtrl_TensionAngerAnim::RestoreAnim() {
  tmMainBG->localPosition(Vec3(0));
  tmAnger->localPosition(Vec3(0));
  BackToStart(*animAnger);
}

// --- A long fight

void SubCtrl_LongRunAnim::LongRun(int number) {
  if (!node()->activeSelf()) {
    node()->active(true);
    // The vector counts from 0, so number 1 takes the first text; a number of 0 would wrap round
    // and make at() throw.
    tfLong.at(static_cast<std::size_t>(number - 1))->active(true);
  }
  PlayWhenIdle(*animLongRun, "LongRun_" + std::to_string(number) + "_Anim");
}

void SubCtrl_LongRunAnim::LongRunEnd() {
  // LongRun turns one text on without turning others off, so the next one stands alone only
  // because of this loop.
  for (const Ref<Node>& text : tfLong) text->active(false);
  node()->active(false);
}

void SubCtrl_LongRunAnim::RestoreAnim() {
  LongRunEnd();
  for (const Ref<Node>& text : tfLong) text->localPosition(Vec3(0));
  BackToStart(*animLongRun);
}

// --- The fish is beaten

void SubCtrl_DeadAnim::DeadAnimCtrl() {
  node()->active(true);
  PlayWhenIdle(*animDead, "DeadAnim");
}

void SubCtrl_DeadAnim::DeadEnd() { node()->active(false); }

void SubCtrl_DeadAnim::RestoreAnim() {
  DeadEnd();
  tmDead->localPosition({25, -220, 0});
  BackToStart(*animDead);
}

}  // namespace game
