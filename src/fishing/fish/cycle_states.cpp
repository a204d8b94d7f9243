// What the fish does in each cycle of a fight.
#include "data/tables/FishTables.h"
#include "engine/time.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/parts.h"
#include "fishing/round/scene/ParticleEffManagerS.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;

namespace {

using CycleState = StateOf<GameFishStateCtrl>;

struct FishNullState : CycleState {};

// Base of the cycles in which the fish is not dizzy. Entering one ends dizziness, whichever cycle
// began it, so a derived state with its own Entering has to call this one.
struct AwakeState : CycleState {
  void Entering() override { zq_FightingInfo::DizzyCtrl(false); }
};

// Calm, lively or wild: by the fish's patterns, or as a lesson asks for it.
struct FightingStepCycleState : AwakeState {
  void Execute_Event() override {
    switch (NewFishData::Instance->newCtrlFishState) {
      case NewCtrlFishState::Null:
        // No lesson asks for a cycle, so the patterns decide. One struct serves three cycles, and
        // the event's number, read as a rule, tells which is running; the two enums must therefore
        // agree on these numbers.
        return ctrl->CtrlFightingStepCycle(static_cast<FSMRule>(+fsmEvent));
      case NewCtrlFishState::Green:
        return ctrl->ChangeRule(Fighting1StepCycle_R);
      case NewCtrlFishState::Yellow:
        return ctrl->ChangeRule(Fighting2StepCycle_R);
      case NewCtrlFishState::Red:
        return ctrl->ChangeRule(Fighting3StepCycle_R);
    }
  }
};

// Not an AwakeState, so entering it leaves dizziness as it is.
struct DizzyCycleState : CycleState {
  void Entering() override {
    With(InGameUICtrlS::GetCtrl_SomeEffect(), [](UI_InGame_SomeEffectCtrl& effects) { effects.Action_SkillLose(); });
    WithEffects([](ParticleEffManagerS& effects) { effects.TryShowEffect(ParticleEffType::Rewind, Vec3(0)); });
  }
  void Execute_Event() override { GameFishCtrl::Instance->UpdateParticleRewind(); }
};

struct StunCycleState : CycleState {
  void Entering() override {
    // The dizziness set here lasts beyond this cycle, until an AwakeState is entered. A fish
    // without strength left does not get it.
    if (Fish::m_fCurHP > 0) zq_FightingInfo::DizzyCtrl(true);
  }
};

// It flees as far as its row says, in a second and a half.
template <float zq_FishData::* distance>
struct JerkingFailCycleState : AwakeState {
  // A row of 6 gives 4 a second, or 0.08 in a frame of 0.02 seconds. The state does not count the
  // time itself, so the distance comes out right only if the cycle is left after 1.5 seconds.
  void Execute_Event() override { Fish::m_fVirDist += Time::delta() * (*Fish::CurFishData()).*distance / 1.5F; }
};
using JerkingFail1CycleState = JerkingFailCycleState<&zq_FishData::m_fJerkingFail_1_RunAwayDist>;
using JerkingFail2CycleState = JerkingFailCycleState<&zq_FishData::m_fJerkingFail_2_RunAwayDist>;

struct RunAwayCycleState : AwakeState {};

// It jerks to one side, and waits for the player's answer.
struct DirectionalJumpCycleState : AwakeState {
  void Execute_Event() override {
    // FishState may already say dizzy while this step still runs, and then there is no answer left
    // to judge.
    if (Fish::FishState == DizzyCycle_R) return;
    const Ref<FSMManager>& scene = FSMManager::Instance;
    // While the time to drag runs, only a success counts. A miss is not judged until it is over.
    if (InGameInfoS::m_bInDragTime) {
      if (InGameInfoS::m_bUseDargOk) scene->GoCoroutine(ctrl->FishJerkOkGroggyDurationTime());
      return;
    }
    if (InGameInfoS::m_bUseDargOk || Fish::m_bBossBeginJump) return;
    // A boss lets the first miss pass.
    if (std::exchange(Fish::m_bBossJumpFailCtrl, false)) return ctrl->SetRandomFightingCycle();
    With(InGameUICtrlS::GetCtrl_SomeEffect(),
         [](UI_InGame_SomeEffectCtrl& effects) { effects.Action_SkillDragClose(); });
    Flee();
    scene->GoCoroutine(ctrl->FishJerkFailDurationTime());
  }

 private:
  void Flee() const {
    const zq_FishData& fish = *Fish::CurFishData();
    // The ratios are percentages laid end to end. With 30 and 50, a draw of 20 takes the first
    // flight, 65 the second, as it is below 80, and 90 an ordinary fighting cycle.
    const float draw = Random::Range(0.0F, 100.0F);
    if (draw < fish.m_fJerkingFail_1_Ratio) return ctrl->ChangeRule(JerkingFail1Cycle_R);
    if (draw < fish.m_fJerkingFail_1_Ratio + fish.m_fJerkingFail_2_Ratio) return ctrl->ChangeRule(JerkingFail2Cycle_R);
    ctrl->SetRandomFightingCycle();
  }
};

}  // namespace

void GameFishStateCtrl::MakeFSM() {
  using enum FSMEvent;
  // Every cycle may follow every other and itself, since lessons, patterns and jerks ask for one
  // whatever is running.
  const std::vector<FSMRule> all{FishNull_R,     Fighting1StepCycle_R,  Fighting2StepCycle_R, Fighting3StepCycle_R,
                                 DizzyCycle_R,   StunCycle_R,           JerkingFail1Cycle_R,  JerkingFail2Cycle_R,
                                 RunAwayCycle_R, DirectionalJumpCycle_R};
  Add<FishNullState>(FishNull_E, all);
  Add<FightingStepCycleState>(Fighting1StepCycle_E, all);
  Add<FightingStepCycleState>(Fighting2StepCycle_E, all);
  Add<FightingStepCycleState>(Fighting3StepCycle_E, all);
  Add<DizzyCycleState>(DizzyCycle_E, all);
  Add<StunCycleState>(StunCycle_E, all);
  Add<JerkingFail1CycleState>(JerkingFail1Cycle_E, all);
  Add<JerkingFail2CycleState>(JerkingFail2Cycle_E, all);
  Add<RunAwayCycleState>(RunAwayCycle_E, all);
  Add<DirectionalJumpCycleState>(DirectionalJumpCycle_E, all);
}

}  // namespace game
