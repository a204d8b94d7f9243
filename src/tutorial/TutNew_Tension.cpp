#include "tutorial/TutNew_Tension.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/widgets.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/fish/GameReelUICtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "tutorial/Tut_Switch.h"

namespace game {

REGISTER(TutNew_Tension, FightLesson)

void TutNew_Tension::Begin() {
  // Its bar moves it along; the other way it stands below.
  if (!arrow->node()->activeSelf()) m_wTensionWidget->node()->localPosition({-50, -400, 0});
  Say(Tut_Switch::sm_bTutorialAnger ? "_Start_Dialogue_18" : "_KeepTakeOver", Look::Green);
}

// Another bubble explains why the fight has been paused.
void TutNew_Tension::Tick() {
  const bool isPaused = GameMainCtrl::Instance && GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GamePause_R;
  m_wTensionWidget->node()->active(!isPaused);
  m_goAngerPoint->active(!isPaused);
  if (!isPaused) Teach(GameReelUICtrl::Instance->bReelOnPress);
}

void TutNew_Tension::Teach(bool isHeld) {
  // The gauge takes a moment to fill up; only then can it be fired.
  const bool isFull = GameReelUICtrl::Instance->bReelJerkUpOpen;
  if (Tut_Switch::sm_bTutTension) TeachTension(isHeld, isFull);
  if (Tut_Switch::sm_bTutorialAnger) TeachAnger(isHeld, isFull);
}

void TutNew_Tension::TeachTension(bool isHeld, bool isFull) {
  if (isFull) return Say("_Start_Dialogue_13", Look::Gold);
  const float rate = zq_EquipInfo::m_fCurTensRate;
  if (rate < zq_InGameData::fPowerZoneRatio) {
    const bool isClose = newTutUpdate && rate > 0.4F;
    Say(isClose ? "_Start_Dialogue_17" : "_Start_Dialogue_16", Look::Green);
    if (!isClose && isHeld) newTutUpdate = false;
  } else {
    newTutUpdate = true;
    if (rate > 0.93F) Say("_Start_Dialogue_12", Look::Red);
  }
  TeachReeling(isHeld, 0.2F, "_NewTutLine04");
}

void TutNew_Tension::TeachAnger(bool isHeld, bool isFull) {
  if (isFull) return Say("_Start_Dialogue_13", Look::Gold);
  const auto bar = InGameUICtrlS::GetCtrl_Tension();
  if (bar && bar->IsStunActive()) {
    Say("_Start_Dialogue_15", Look::Green);
  } else if (zq_EquipInfo::m_fCurTensRate < zq_InGameData::fPowerZoneRatio) {
    Say("_Start_Dialogue_14", Look::Green);
  } else {
    Say("_Start_Dialogue_12", Look::Red);
  }
  TeachReeling(isHeld, 0.25F, "_NewTutLine04_04");
}

void TutNew_Tension::TeachReeling(bool isHeld, float slack, std::string_view onBeaten) {
  if (TargetFishing::m_fCurHP <= 0) return Say(onBeaten, Look::Near);
  if (isHeld) return;
  if (zq_EquipInfo::m_fCurTensRate <= slack) Say("New_Tension_teachingtip_04", Look::Red);
  SubCtrl_HpSDamage::Nooperation("");
}

}  // namespace game
