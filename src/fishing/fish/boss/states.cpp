// When a boss does what, and how the fight with it ends.
#include <cmath>

#include "boot/PreStart.h"
#include "engine/animator.h"
#include "engine/numbers.h"
#include "engine/time.h"
#include "engine/world.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/fish/boss/ActFishState.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;
using Sound = INGAME_EFFECT_SOUND;

namespace {

// Base of the states below. Begin starts one phase of the boss's behaviour, and Change_Rule asks
// Has whether that phase is over, so the behaviour never has to know which state follows.
struct BossState : StateOf<GameActHeroFishCtrl> {
 protected:
  // Its behaviour does the work of a state and sets a mark when that is done. A boss without one has done it at once.
  void Begin(bool ActFishState::* done, void (ActFishState::*work)()) {
    With(ctrl->m_ActFishState, [&](ActFishState& boss) {
      // Cleared before the work starts: work that sets the mark at once would otherwise have it
      // wiped, and the state would wait on.
      boss.*done = false;
      (boss.*work)();
    });
  }
  bool Has(bool ActFishState::* done) const { return !ctrl->m_ActFishState || (*ctrl->m_ActFishState).*done; }
};

struct ReadyState : BossState {
  void Entering() override {
    ctrl->fCycleTime = 0;
    Fish::FishState = RunAwayCycle_R;
    Ask(FSMManager::GetGameFishStateCtrl(), RunAwayCycle_R);
    With(ctrl->m_ActFishState, [](ActFishState& boss) { boss.Rest(); });
    WithScene([](InGameCoreCtrlV2& core) { core.SafeStopEffectSound(Sound::FishSplash); });
    // Comes last, because it leaves this state. Ready is only a passage: it clears what the last
    // round left and goes on to Idle in the same call.
    ctrl->ChangeRule(ActFishIdle_R);
  }
};

// Has no rule of its own, so it lasts until other code asks for the hook or for Ready.
struct IdleState : BossState {};

struct HookState : BossState {
  void Entering() override {
    Fish::m_fHookBeginTime = static_cast<float>(Time::game());
    Fish::FishInfoRestore();
    // The fish starts at the lure's distance, and both places that hold this distance get the same
    // value.
    ctrl->vFishPos.z = Fish::m_fVirDist = GameLureCtrl::Instance->m_fVirtualDist;
    Fish::m_fMaxDist = zq_EquipInfo::m_fLineTotalLen;
    GameActHeroFishCtrl::SetRunAwayCurrDist();
    // Cleared before the camera gets its callback, so that one that came at once would still
    // count.
    isAwaited = false;
    GameCameraCtrl::Instance->ActHeroAppearRot({this, [this] { isAwaited = true; }});
  }
  // A late answer may have brought it in this very moment.
  void Change_Rule() override {
    // Waits for the camera and, if there is a fish node, for isKnown as well. Without a node there
    // is nothing to wait for but the camera.
    if (isAwaited && (ctrl->isKnown || !ctrl->tmFish)) ctrl->ChangeRule(ActFishAppear_R);
  }

 private:
  bool isAwaited = false;  // the camera looks at where it will appear
};

struct AppearState : BossState {
  void Entering() override { Begin(&ActFishState::ActFishAppearState, &ActFishState::InitActFishAppearState); }
  void Change_Rule() override {
    if (Has(&ActFishState::ActFishAppearState)) ctrl->ChangeRule(ActFishPatrol_R);
  }
  void Leaving() override {
    // HeroState's entrance turns these two effects on and does not end them itself, so they end
    // with the state.
    ctrl->ShowWater(WaterFx::GoesUnder, false);
    ctrl->ShowWater(WaterFx::ComesUp, false);
  }
};

struct PatrolState : BossState {
  void Entering() override {
    // Patrol is entered again after each skill and each beat. The first time is told by the main
    // machine not being in GameFighting_R yet, so this must be read before the request below
    // changes it.
    const bool isFirst = GameMainCtrl::Instance->GetCtrl_R() != GameFighting_R;
    if (isFirst) Ask(FSMManager::GetGameFishStateCtrl(), Fighting3StepCycle_R);
    Ask(GameMainCtrl::Instance, GameFighting_R);
    Begin(&ActFishState::ActFishPatrolState, &ActFishState::InitActFishPatrolState);
  }
  void Change_Rule() override {
    if (Has(&ActFishState::ActFishPatrolState)) ctrl->ChangeRule(ActFishSkill_R);
  }
  void Leaving() override {
    With(ctrl->m_ActFishState, [](const ActFishState& boss) {
      // Patrol may have set the animator to, say, 1.6 times its pace. Without this the skill or
      // beat that follows would play at that pace too.
      boss.MAnim->SetFloat("MoveZ", 0);
      boss.MAnim->speed = 1;  // it may have been in a hurry
    });
  }
};

// Takes turns with PatrolState. A beat, death or defeat may cut it short, and the mark left behind
// does no harm, as the next Begin clears it.
struct SkillState : BossState {
  void Entering() override { Begin(&ActFishState::ActFishSkillState, &ActFishState::InitActFishSkillState); }
  void Change_Rule() override {
    if (Has(&ActFishState::ActFishSkillState)) ctrl->ChangeRule(ActFishPatrol_R);
  }
};

struct BeatState : BossState {
  void Entering() override {
    Begin(&ActFishState::ActFishBeatState, &ActFishState::InitActFishBeatState);
    // The neck is preferred and the fish's own node stands in for it. With neither, the sound
    // plays without the effect.
    if (const Ref<Node> middle = ctrl->tmNeck ? ctrl->tmNeck : ctrl->tmFish) {
      ctrl->ShowWater(WaterFx::Beat, middle->position());
    }
    Play(Sound::Y_beat);
  }
  void Change_Rule() override {
    if (Has(&ActFishState::ActFishBeatState)) ctrl->ChangeRule(ActFishPatrol_R);
  }
  void Leaving() override { GameLineCtrl::Instance->SetEndPointPosition(ctrl->GetLureDummyPosition()); }
};

// --- The end

void LeaveFight() {
  With(InGameUICtrlS::InGameActionNew(), [](const ViewInner_InGame& panel) { panel.node()->active(false); });
  ShowPause(false);
  With(InGameUICtrlS::GetCtrl_SomeEffect(), [](UI_InGame_SomeEffectCtrl& effects) { effects.InActiveNew(); });
  Ask(GameRodCtrl::Instance, RodLanding_R);
  Ask(GameCameraCtrl::Instance, CameraLanding_R);
  With(GameReelUICtrl::Instance, [](GameReelUICtrl& reel) {
    reel.ChangeRule(ReelUINull_R);  // nobody is to cast now
    reel.TweenReelActive(false);
  });
  WithScene([](InGameCoreCtrlV2& core) { core.ActiveEquipment(false); });
  With(InGameUICtrlS::GetCtrl_Tension(), [](ISubCtrl_Tension& bar) {
    bar.SetDizzyState(POWER_STATE::Invalid);
    bar.JudgeState(zq_Tension_CautionState::Out);
  });
}

// Needs the start that HookState noted: hooked at 100 and ended at 160 gives 60 seconds.
void CountSeconds() { Fish::m_fHookTotalTime = static_cast<float>(Time::game()) - Fish::m_fHookBeginTime; }

struct DeadState : BossState {
  void Entering() override {
    // That leads this machine on to Idle before the rest is done.
    GameMainCtrl::Instance->ChangeRule(GameReady_R);
    With(ctrl->m_ActFishState, [](ActFishState& boss) { boss.InitActFishDeadState(); });
    Fish::m_lastLineBreakWhy = Fish::LineBreak::None;
    LeaveFight();
    WithScene([](InGameCoreCtrlV2& core) {
      core.StopFightingSound();
      core.SafeStopAllEffectSound();
    });
    // Takes the start of the fight and clears it in one step. A 0 means that no fight was running
    // or that its end has been handled, so the time is not counted again and FishDead does not run
    // twice.
    if (std::exchange(GameMainCtrl::Instance->fFightingBenginTime, 0) == 0) return;
    CountSeconds();
    With(InGameUICtrlS::InGameFighting(), [](ViewTiny_InGameFighting& fight) { fight.JudgeState_ActiveTopBar(false); });
    // Must come before FishDead, which places the camera around wherever the fish is by then.
    LayOut();
    PreStart::GoCoroutine(ctrl->FishDead());
  }

 private:
  // Where there is room for the camera to fly around it.
  void LayOut() const {
    // Bosses with other names stay where they died.
    const std::string name = ctrl->m_ActFishState ? ctrl->m_ActFishState->Name : "";
    if (name == "HaiLong") ctrl->tmFish->position({7, -1.6F, 48});
    if (name == "JiJuXie") ctrl->tmFish->position({7, 3, 48});
  }
};

Routine HideBars() {
  const Ref<ViewTiny_InGameFighting> fight = InGameUICtrlS::InGameFighting();
  if (fight) co_await fight->JudgeState_ActiveTopBar(false, 1);
}

struct DefeatState : BossState {
  void Entering() override {
    CountSeconds();
    LeaveFight();
    // A boss that is gone uses the same behaviour as a dead one, but neither FishDead nor its
    // camera flight follows.
    if (IsBossGone()) With(ctrl->m_ActFishState, [](ActFishState& boss) { boss.InitActFishDeadState(); });  // it dives
    PreStart::GoCoroutine(HideBars());
    const Ptr<WorldBossActivity>& event = WorldBossActivity::CurrActivity;
    if (zq_ActHeroFishing::isWorldBoss && event) event->UpdateLoadingDamage();
    ZqUtil::PressToCastCtrl(false);
  }
};

}  // namespace

// Plays the end of a beaten boss: the camera jumps to a random side of it, and the result is
// loaded 4.6 seconds later.
Routine GameActHeroFishCtrl::FishDead() {
  Play(Sound::Y_dead);
  GameCameraCtrl& camera = *GameCameraCtrl::Instance;
  constexpr float away = 33;  // all around it nothing stands nearer
  const float side = Random::Range(0.0F, 2 * Math::Pi);
  camera.MainCamera->view = 60;
  // A point on a circle of radius 33, 10 above the fish. With the fish at (7, 3, 48), side 0 gives
  // (40, 13, 48) and a quarter turn gives (7, 13, 81).
  camera.tmThis->position(tmFish->position() + Vec3(away * std::cos(side), 10, away * std::sin(side)));
  camera.isBossDead = true;
  co_await Seconds(4.6F);
  Play(Sound::Y_success);
  With(IViewInGame_Success::Current(), [](IViewInGame_Success& result) { result.LoadActHeroResult(); });
}

// Each list holds the states that may follow. Appear leads only to Patrol, so the entrance is not
// broken off by a beat or a death. Patrol and Skill may be broken off by all three, while a beat
// does not follow directly on a beat. Both endings lead back through Ready.
void GameActHeroFishCtrl::MakeFSM() {
  using enum FSMEvent;
  Add<ReadyState>(ActFishReady_E, {ActFishReady_R, ActFishHook_R, ActFishIdle_R});
  Add<IdleState>(ActFishIdle_E, {ActFishHook_R, ActFishReady_R});
  Add<HookState>(ActFishHook_E, {ActFishReady_R, ActFishIdle_R, ActFishAppear_R});
  Add<AppearState>(ActFishAppear_E, {ActFishPatrol_R});
  Add<PatrolState>(ActFishPatrol_E, {ActFishSkill_R, ActFishBeat_R, ActFishDead_R, ActFishDefeat_R});
  Add<SkillState>(ActFishSkill_E, {ActFishPatrol_R, ActFishBeat_R, ActFishDead_R, ActFishDefeat_R});
  Add<BeatState>(ActFishBeat_E, {ActFishPatrol_R, ActFishDead_R, ActFishDefeat_R});
  Add<DeadState>(ActFishDead_E, {ActFishReady_R});
  Add<DefeatState>(ActFishDefeat_E, {ActFishReady_R});
}

}  // namespace game
