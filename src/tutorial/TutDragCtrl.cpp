/*
 * Runs a round that teaches the drag, as a chain of states. Cast, wait, hook and landing use the
 * ordinary states; the fight is split into `TutDragIntroduceState`, which holds it still until a
 * touch, and `TutDragPauseState`, in which it is fought. The states reach the controller through
 * `Lesson()`, so its Instance must exist while they run. They share its flag `bIsNextTut`, which
 * lets the lesson go on; it has to be cleared before a state that waits for it, or that state
 * would be skipped.
 */
#include "tutorial/TutDragCtrl.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "engine/time.h"
#include "engine/touch.h"
#include "engine/widgets.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/states.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/zq_FishDefData.h"
#include "scene/CameraSubst.h"
#include "tutorial/Tut_Switch.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;

namespace {

TutDragCtrl& Lesson() { return *TutDragCtrl::Instance; }

void ShowBars(bool show) {
  With(InGameUICtrlS::InGameFighting(), [show](const ViewTiny_InGameFighting& fight) {
    fight.panel_HP->node()->active(show);
    fight.panel_Tension->node()->active(show);
  });
}

// --- The cast, the wait and the hook are those of an ordinary round.

struct TutDragInitState : RoundState {};

struct TutDragReadyState : GameReadyState {
  void Entering() override {
    GameReadyState::Entering();
    Lesson().bIsNextTut = true;
  }
  void Change_Rule() override {
    // The first flag was set on entering, so the wait here is for `bIsReady`.
    if (Lesson().bIsNextTut && Lesson().bIsReady) GoOn(TutDragLead_R);
  }
};

struct TutDragLeadState : GameReadyState {
  // Empty on purpose: `TutDragReadyState` has just done what GameReadyState does on entering, and
  // it would be done twice.
  void Entering() override {}
  void Change_Rule() override {
    const Ref<GameRodCtrl>& rod = FSMManager::Instance->gameRodCtrl;
    if (rod && rod->GetCtrl_R() == RodCast_R) GoOn(GameCast_R);
  }
  void Leaving() override { Lesson().bIsNextTut = false; }
};

struct TutDragLoadState : RoundState {
  void Entering() override { ctrl->ChangeRule(GameHook_R); }
};

struct TutDragFightingState : RoundState {
  void Entering() override {
    BeginFight();
    ShowPause(false);
    ShowBars(false);
  }
  // Goes on without a condition, as this state just sets up the fight. The bars that it hides come
  // back when `TutDragIntroduceState` is left.
  void Change_Rule() override { GoOn(TutDragIntroduce_R); }
};

// Everything stands still until the player has read what comes.
struct TutDragIntroduceState : RoundState {
  void Entering() override {
    Lesson().bIsNextTut = false;
    m_distance = Fish::m_fVirDist;
    m_sinceShown = 0;
    CameraSubst::SetFailedBlur(true);
    GameReelUICtrl::Instance->TutAngerHint({0, -112, 0}, "Draghook_teaching_01", false, true);
  }
  void Execute_Event() override {
    // The tension is set to half before the reeling step and the distance put back after it, so
    // however long the player reads, the fish is as far away as at the start.
    zq_EquipInfo::m_fCurTensCalc = zq_EquipInfo::m_fTensCount * 0.5F;
    GameMainCtrl::Instance->ProcessReeling();
    Fish::m_fVirDist = m_distance;
    m_sinceShown += Time::delta();
    constexpr float toRead = 0.5F;  // a finger that is down from before doesn't count
    if (Touch::isDown() && m_sinceShown > toRead) Lesson().bIsNextTut = true;
  }
  void Change_Rule() override {
    if (Lesson().bIsNextTut) GoOn(TutDragPause_R);
  }
  void Leaving() override {
    CameraSubst::SetFailedBlur(false);
    Lesson().bIsNextTut = false;
    GameReelUICtrl::Instance->CloseHint();
    GameReelUICtrl::Instance->m_lblContinueDesc->node()->active(false);
    ShowBars(true);
  }

  float m_distance = 0, m_sinceShown = 0;
};

// The fish is fought, and it jumps.
struct TutDragPauseState : RoundState {
  void Entering() override {
    Fish::m_nJumpOdds = 100;
    m_toLeap = 40;
    With(InGameUICtrlS::GetCtrl_Tension(), [](ISubCtrl_Tension& bar) { bar.TutDrag("Draghook_teaching_02", 300); });
  }
  void Execute_Event() override {
    GameMainCtrl& round = *GameMainCtrl::Instance;
    round.ProcessReeling();
    round.TensionAngerCtrl();
    // Comes after the reeling and tension steps, so its lower limits hold against whatever these
    // took from the fish in this frame.
    KeepStrong();
    if (Fish::FishState != DizzyCycle_R && !zq_FightingInfo::m_bDizzy) round.CheckGroggyMessage();
    GameReelUICtrl& reel = *GameReelUICtrl::Instance;
    // Reads the flag and clears it at once, so the lines below run once each time it is set, not
    // in every frame.
    if (!std::exchange(reel.usedrag, false)) return;
    Time::scale(1);
    reel.CanPressCtrl(true);
    With(InGameUICtrlS::GetCtrl_HP(), [](const SubCtrl_HpSDamage& hp) { hp.m_tension->active(true); });
    With(InGameUICtrlS::GetCtrl_Tension(),
         [](ISubCtrl_Tension& bar) { bar.start(bar.DragHintTeaching("Draghook_teaching_04", 420)); });
  }
  void Leaving() override {
    With(InGameUICtrlS::GetCtrl_Tension(), [](ISubCtrl_Tension& bar) {
      bar.CloseAngerHint();
      bar.m_dragLeft->active(false);
      bar.m_dragRight->active(false);
    });
    CameraSubst::SetDepth(1);
  }

  // An able player could tire it, or bring it to the boat, before it has leapt once.
  void KeepStrong() {
    // An open jerk ends the help at once; otherwise it ends when the 40 seconds are used up.
    if (GameReelUICtrl::Instance->bReelJerkLROpen) m_toLeap = 0;
    if (m_toLeap <= 0) return;
    m_toLeap -= Time::delta();
    // With an `m_fHP` of 500 the fish keeps at least 50, and it stays at least 1 beyond
    // `fFishDizzyDist`.
    Fish::m_fCurHP = std::max(Fish::m_fCurHP, Fish::m_fHP * 0.1);
    Fish::m_fVirDist = std::max(Fish::m_fVirDist, zq_FishDefData::fFishDizzyDist + 1);
  }
  float m_toLeap = 0;  // seconds that it has for that
};

}  // namespace

void TutDragCtrl::MakeFSM() {
  using enum FSMEvent;
  // A line names an event, its state and the rules that can follow. Keep these lists in step with
  // the targets of `GoOn` and `ChangeRule` in the states above.
  Add<TutDragInitState>(GameInit_E, {GameReady_R, GameHook_R});
  Add<TutDragReadyState>(GameReady_E, {GameInit_R, TutDragLead_R});
  Add<TutDragLeadState>(TutDragLead_E, {GameInit_R, GameCast_R});
  Add<GameCastState>(GameCast_E, {GameWait_R});
  Add<GameWaitState>(GameWait_E, {GameLoad_R, GameReady_R});
  Add<TutDragLoadState>(GameLoad_E, {GameHook_R});
  Add<GameHookState>(GameHook_E, {GameFighting_R});
  Add<TutDragFightingState>(GameFighting_E, {TutDragIntroduce_R});
  Add<TutDragIntroduceState>(TutDragIntroduce_E, {TutDragPause_R});
  Add<TutDragPauseState>(TutDragPause_E, {GameLanding_R});
  Add<GameLandingState>(GameLanding_E, {GameReady_R});
}

// The lesson's switch is cleared by `OnDestroyed`, so this way out needs no step of its own for
// it.
void TutDragCtrl::Finish() { Destroy(this); }

// Also when the player leaves the water in some other way.
void TutDragCtrl::OnDestroyed() {
  // If another lesson has become Instance meanwhile, the switch is that one's and must stay on.
  if (Instance == this) Tut_Switch::sm_bTutorialDrag = false;
}

}  // namespace game
