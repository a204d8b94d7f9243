/*
 * Turns the present tension rate into advice, for the lesson on tension as well as the one on
 * anger. Tick hides the bubble during a pause and calls Teach only while the round is fighting.
 * Teach deals with special states first, then passes the rate to TeachAnger or TeachTension, and
 * finally adds what a released reel calls for.
 */
#include "tutorial/TutNew_Tension.h"

#include "data/constants/zq_CommonValue.h"
#include "engine/widgets.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/reel/GameReelUICtrl.h"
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
  const FSMRule round = GameMainCtrl::Instance->GetCtrl_R();
  const bool isPaused = round == FSMRule::GamePause_R;
  m_wTensionWidget->node()->active(!isPaused);
  m_goAngerPoint->active(!isPaused);
  if (round == FSMRule::GameFighting_R) Teach(GameReelUICtrl::Instance->bReelOnPress);
}

void TutNew_Tension::Teach(bool isHeld) {
  // The anger flag decides alone: with both flags up, the lesson on anger is given.
  const bool isOnAnger = Tut_Switch::sm_bTutorialAnger;
  if (!isOnAnger && !Tut_Switch::sm_bTutTension) return;
  // These early returns are ranked: a fish without health comes before the full gauge, and that
  // before a stun. In none of them is the tension judged.
  if (TargetFishing::m_fCurHP <= 0) return Say(isOnAnger ? "_NewTutLine04_04" : "_NewTutLine04", Look::Near);
  // A full gauge needs a moment until it can be fired; while it is being used up, no line breaks.
  if (GameReelUICtrl::Instance->bReelJerkUpOpen) return Say("_Start_Dialogue_13", Look::Gold);
  const auto bar = InGameUICtrlS::GetCtrl_Tension();
  if (bar && bar->IsStunActive()) return Say("_Start_Dialogue_15", Look::Green);

  const float rate = zq_EquipInfo::m_fCurTensRate;
  if (isOnAnger) {
    TeachAnger(rate);
  } else {
    TeachTension(rate, isHeld);
  }
  if (isHeld) return;
  // Comes after the advice above, so on a slack line with the reel released this red text is the
  // last one said in the call.
  if (rate <= (isOnAnger ? 0.25F : 0.2F)) Say("New_Tension_teachingtip_04", Look::Red);
  SubCtrl_HpSDamage::Nooperation("");
}

// The flag keeps the text from flickering. Once the power zone has been reached, a fall to 0.45,
// if that is below the zone, still gives the text for being close. Holding the reel at 0.4 or less
// drops the flag, and then 0.45 gets the other text until the zone is reached again.
void TutNew_Tension::TeachTension(float rate, bool isHeld) {
  if (rate < zq_InGameData::fPowerZoneRatio) {
    const bool isClose = newTutUpdate && rate > 0.4F;
    Say(isClose ? "_Start_Dialogue_17" : "_Start_Dialogue_16", Look::Green);
    if (!isClose && isHeld) newTutUpdate = false;
  } else {
    newTutUpdate = true;
    // Between the start of the power zone and Tight nothing is said here, so that stretch brings
    // no new text.
    if (rate > Tight) Say("_Start_Dialogue_12", Look::Red);
  }
}

// Here the red text comes as soon as the power zone begins, not only beyond Tight.
void TutNew_Tension::TeachAnger(float rate) {
  if (rate < zq_InGameData::fPowerZoneRatio) {
    Say("_Start_Dialogue_14", Look::Green);
  } else {
    Say("_Start_Dialogue_12", Look::Red);
  }
}

}  // namespace game
