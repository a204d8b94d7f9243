/*
 * Turns fight messages into sound, text, anger and twinkle, and drives the clips of the combo
 * text. ShowMsg drops messages outside its range and hands combos, long runs and the end of the
 * fish to their own texts. Combo_MainCtrl only sets the picture and comboState, and Tick asks for
 * the clip which that state calls for. The callbacks of the combo text write the state back here,
 * from Combo through EndCombo to Idle, so both objects share it.
 */
#include "fishing/fight/messages/SubCtrl_ComSbo.h"

#include "data/constants/zq_CommonValue.h"
#include "fishing/buffs/SkillManager.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/fight/clips.h"
#include "fishing/fight/messages/texts.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "fishing/round/scene/TwinkleObject.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "tutorial/Tut_Switch.h"

namespace game {

REGISTER(SubCtrl_ComSbo, Component)

namespace {

bool IsCombo(FIGHTING_MSG message) {
  // Rests on the combo messages standing next to each other in the enum.
  return message >= FIGHTING_MSG::ReelCombo_1 && message <= FIGHTING_MSG::ReelCombo_9;
}

void PlaySound(FIGHTING_MSG message) {
  const auto scene = FSMManager::GetGameCoreCtrl();
  if (!scene) return;
  if (message == FIGHTING_MSG::Dead) return scene->PlayEffectSound(INGAME_EFFECT_SOUND::TextEffect01, 1, false);
  if (IsCombo(message) && !zq_UserInfo::BoolAorBDragAnger()) {
    return scene->PlayEffectSound(INGAME_EFFECT_SOUND::combshin, 0.65F, true);
  }
  scene->PlayEffectSound(INGAME_EFFECT_SOUND::TextEffect03, 1, false);
}

void Twinkle(FIGHTING_MSG message) {
  const auto scene = FSMManager::GetGameCoreCtrl();
  if (scene && scene->m_TwinkleObject) scene->m_TwinkleObject->StartTwinkleEffect(message);
}

float AngerOf(FIGHTING_MSG message) {
  const NewPersonData& player = *NewPersonData::Instance;
  // The speeds of player and gear add up, the rest multiplies: 2 and 3 with a fish factor of 0.5
  // and a message factor of 4 give 10. DoubleAngerSpeed comes on top once the stun value has
  // passed its maximum.
  const float anger = (player.AngerSpeed_Person + zq_EquipInfo::m_fAngerSpeed) *
                      NewFishData::Instance->VSAngerSpeed_Fish *
                      zq_CommonValue::fValue.at(static_cast<std::size_t>(+message));
  const bool isFull = zq_FightingInfo::m_fCurStunValue > zq_FightingInfo::m_fStunMaxDMG;
  return isFull ? anger * player.DoubleAngerSpeed : anger;
}

void AddAnger(float anger) {
  if (const auto bar = InGameUICtrlS::GetCtrl_Tension()) bar->DizzyDamage(anger);
}

}  // namespace

void SubCtrl_ComSbo::ShowMsg(FIGHTING_MSG message) {
  if (message < FIGHTING_MSG::TensionAnger || message >= FIGHTING_MSG::Extend) return;
  if (message == FIGHTING_MSG::TensionAnger) {
    Twinkle(message);
    // This message returns before the sound and the texts and skips the conditions in StirAnger;
    // the fixed 35 and 50 replace the formula.
    return AddAnger(Tut_Switch::sm_bTutorialAnger                    ? 35
                    : zq_UserInfo::UserData()->CatchCnt_EqualCtrl(4) ? 50
                                                                     : AngerOf(message));
  }
  PlaySound(message);
  if (message == FIGHTING_MSG::Dead) {
    subCtrlDeadAnim->DeadAnimCtrl();
  } else {
    if (IsCombo(message)) {
      Combo_MainCtrl(message);
    } else {
      // What is neither the end nor a combo counts as a long run, numbered from 1: LongRun_1 gives
      // 1.
      subCtrlLongRunAnim->LongRun(+message - +FIGHTING_MSG::LongRun_1 + 1);
    }
    StirAnger(message);
  }
  Twinkle(message);
}

void SubCtrl_ComSbo::StirAnger(FIGHTING_MSG message) {
  if (!NewPersonData::Instance->isComboOpen || TargetFishing::IsCriticalStrike) return;
  AddAnger(AngerOf(message));
  // Long runs stir the anger too, but only combos reach SkillManager and the count, which grows by
  // the message's number, not by one.
  if (!IsCombo(message)) return;
  SkillManager::Combo();
  TargetFishing::m_iComboTime += +message;
}

void SubCtrl_ComSbo::Combo_MainCtrl(FIGHTING_MSG message) {
  subCtrlComboAnim->Show(message);
  if (comboState == Combo_STATE::Combo || comboState == Combo_STATE::EndCombo) {
    // A combo that arrives while the text is already past its start skips the start clip and
    // begins the combo clip again.
    if (subCtrlComboAnim->animCombo->isPlaying()) BackToStart(*subCtrlComboAnim->animCombo);
    comboState = Combo_STATE::Combo;
  } else {
    comboState = Combo_STATE::StartCombo;
  }
}

void SubCtrl_ComSbo::Tick() {
  if (comboState == Combo_STATE::Idle) return;
  PlayWhenIdle(*subCtrlComboAnim->animCombo, comboState == Combo_STATE::StartCombo ? "ComboStartAnim"
                                             : comboState == Combo_STATE::Combo    ? "ComboAnim"
                                                                                   : "ComboEndAnim");
}

void SubCtrl_ComSbo::RestoreAnim() {
  subCtrlComboAnim->RestoreAnim();
  subCtrlAngerAnim->RestoreAnim();
  subCtrlLongRunAnim->RestoreAnim();
  subCtrlDeadAnim->RestoreAnim();
}

}  // namespace game
