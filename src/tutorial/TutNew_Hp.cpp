/*
 * Picks the words for a fight by the share of health the fish has left, and turns to a red request
 * as soon as the reel is let go of a fish that has already lost some.
 */
#include "tutorial/TutNew_Hp.h"

#include "engine/time.h"
#include "engine/widgets.h"
#include "fishing/fight/SubCtrl_HpSDamage.h"
#include "fishing/round/TargetFishing.h"
#include "tutorial/Tut_Switch.h"

namespace game {

REGISTER(TutNew_Hp, FightLesson)

void TutNew_Hp::Begin() {
  SubCtrl_HpSDamage::Nooperation("");
  Say("_KeepTakeOver", Look::Green);
  Pop();
}

void TutNew_Hp::Teach(bool isHeld) {
  if (!Tut_Switch::sm_bTutHP) return;
  m_judged -= Time::delta();
  const double left = TargetFishing::m_fCurHP, whole = TargetFishing::m_fHP;
  if (!isHeld) {
    constexpr int patience = 60;
    // At full health nothing new is said, so the opening text stays until reeling has had some
    // effect.
    if (left >= whole) return;
    if (++m_rested >= patience) SubCtrl_HpSDamage::Nooperation("");
    return Say("Coilingwheel_teaching", Look::Red);
  }
  if (left > whole * 0.9F) {
    Say("_Health_teachingtip_01_New", Look::Green);
  } else if (left > whole * 0.6F) {
    Say("_Health_teachingtip_02_New", Look::Green);
  } else if (left > whole * 0.3F) {
    Say("_Health_teachingtip_03_new", Look::Green);
  } else {
    Say("New_Health_teachingtip_04", Look::Near);
  }
  // Starting from zero, the first held frame pops at once, later ones at least three seconds
  // apart.
  if (m_judged > 0) return;
  m_judged = 3;
  SubCtrl_HpSDamage::Instance->SprhpLigntCtrl(true);
  Pop();
}

}  // namespace game
