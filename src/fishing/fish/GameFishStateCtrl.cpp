/*
 * Moves a fight from one cycle to the next. CtrlFightingStepCycle times each period and lets
 * SetFightingStepCycle draw a pattern in it, while the two routines wait out a jerk and can then
 * send the fish back to a random pattern. All of them change cycles through ChangeRule, which
 * publishes the new one in TargetFishing::FishState before the state machine performs it.
 */
#include "fishing/fish/GameFishStateCtrl.h"

#include "engine/time.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/buffs/SkillManager.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/parts.h"
#include "fishing/round/scene/ParticleEffManagerS.h"
#include "fishing/round/zq_FishDefData.h"
#include "tutorial/Tut_Switch.h"

namespace game {

REGISTER(GameFishStateCtrl, CtrlManager)

using enum FSMRule;
using Fish = TargetFishing;

// _ctrl_R takes the new rule even when a dizzy fish refuses it, so it can differ from FishState.
// FishState is set before RestoreMoveSpeed, which goes by the present cycle.
void GameFishStateCtrl::ChangeRule(FSMRule R) {
  if (R == _ctrl_R) return;
  _ctrl_R = R;
  if (Fish::FishState == DizzyCycle_R) return;
  Fish::FishState = R;
  if (!zq_ActHeroFishing::isActHero) With(GameFishCtrl::Instance, [](GameFishCtrl& fish) { fish.RestoreMoveSpeed(); });
  With(InGameUICtrlS::GetCtrl_HP(), [](SubCtrl_HpSDamage& bar) { bar.RestoreRateDmgAndTime(); });
  fsmSystem.PerformRule(R);
}

// Each period has one draw: at once for a fresh fish, near its end for a tired one.
void GameFishStateCtrl::CtrlFightingStepCycle(FSMRule fishState) {
  const bool isBossRound = IsBossRound();
  // A reference, so that the reset below reaches the controller's own field. The controller of the
  // present kind of round must exist.
  float& time = isBossRound ? GameActHeroFishCtrl::Instance->fCycleTime : GameFishCtrl::Instance->fCycleTime;
  time += Time::delta();
  if (time >= Fish::m_fEnergy) {
    time = 0;
    Fish::m_bFightTime = false;
    return ChangeRule(fishState);
  }
  // With an energy of 10 and 30 of 100 hit points left this is 10 - 10 * 0.3 = 7, so the draw
  // comes after 7 seconds; at full health it is 0.
  const auto drawn = static_cast<float>(Fish::m_fEnergy - Fish::m_fEnergy * (Fish::m_fCurHP / Fish::m_fHP));
  if (time > drawn && !Fish::m_bFightTime) SetFightingStepCycle();
}

void GameFishStateCtrl::SetFightingStepCycle() {
  Fish::m_bFightTime = true;
  // The patterns are running limits, not separate shares: with 30 and 70, a draw of 29 gives the
  // first cycle, 30 the second and 70 the third.
  const int draw = Random::Range(0, 100);
  if (draw < Fish::FightingPattern1()) return ChangeRule(Fighting1StepCycle_R);
  ChangeRule(draw < Fish::FightingPattern2() ? Fighting2StepCycle_R : Fighting3StepCycle_R);
}

void GameFishStateCtrl::SetRandomFightingCycle() {
  // Needs the three fighting cycles to have consecutive values in FSMRule.
  ChangeRule(static_cast<FSMRule>(+Fighting1StepCycle_R + Random::Range(0, 3)));
}

// --- After a jerk

namespace {

void EndLineStyle() {
  With(InGameUICtrlS::InGameFighting(), [](ViewTiny_InGameFighting& bars) { bars.LineStyle(LINE_STYLE::End); });
}

}  // namespace

Routine GameFishStateCtrl::FishJerkOkGroggyDurationTime() {
  ChangeRule(StunCycle_R);
  co_await Seconds(Tut_Switch::sm_bTutorialDrag ? 2.5F : zq_FishDefData::fGroggyTime);
  // Read after the wait: if the flag is set by then, the cycle and the line's style are left
  // alone, but the drag and its effect end in either case.
  if (!InGameInfoS::m_bUseStunOk) {
    EndLineStyle();
    SetRandomFightingCycle();
  }
  SkillManager::UnDrag();
  WithEffects([](ParticleEffManagerS& effects) { effects.StopEffectNew(ParticleEffType::Skill, false); });
  InGameInfoS::m_bUseDargOk = false;
}

Routine GameFishStateCtrl::FishJerkFailDurationTime() {
  co_await Seconds(1.5F);
  // Judged after the wait, so that a fish which has gone into another cycle meanwhile is left in
  // it.
  const bool isFleeing = Fish::FishState == JerkingFail1Cycle_R || Fish::FishState == JerkingFail2Cycle_R;
  if (isFleeing && !InGameInfoS::m_bUseStunOk) {
    SetRandomFightingCycle();
    EndLineStyle();
  }
  InGameInfoS::m_bUseDargOk = false;
}

}  // namespace game
