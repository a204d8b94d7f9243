/*
 * Carries a round from ready through bite, hook and fight to landing or defeat, with a pause and a
 * retry beside them. Most of the work is done on entering a state: it asks rod, lure, line, fish,
 * camera and reel for their matching rules and sets bars and sounds to suit. Control moves on by a
 * change of rule: the cast follows the rod, the bite chooses hook or landing, and the fight runs
 * the controller's steps in each frame until one ends it. Shared static values such as tension and
 * fight info are reset on ready, and a fight start time other than 0 marks a fight not yet closed.
 */
#include "fishing/round/main/states.h"

#include "boot/PreStart.h"
#include "data/tables/FishTables.h"
#include "data/tables/WorldTables.h"
#include "debug/AutoRobotCtrl.h"
#include "engine/math.h"
#include "engine/time.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/buffs/BuffProcessor.h"
#include "fishing/fight/FightUtil.h"
#include "fishing/fight/FightingProcData.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/hud/ViewInGame_CountDown.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/reel/pressToCast.h"
#include "fishing/round/SubCtrl_CastSPower.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/ParticleEffManagerS.h"
#include "fishing/round/scene/ShakeCtrl.h"
#include "fishing/round/scene/TwinkleObject.h"
#include "hub/notices/GoNot.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "platform/VibratorCtrl.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "scene/CameraSubst.h"
#include "scene/place/MapSInfo.h"
#include "tutorial/Tut_Switch.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/MayOpen.h"
#include "ui/popup/ViewQueue.h"

namespace game {

using enum FSMRule;
using Fish = TargetFishing;
using Sound = INGAME_EFFECT_SOUND;

// The braces name the rules that may follow a state. The changes made by the states below, such as
// from load to hook or landing, are all listed here, so keep both in step.
void GameMainCtrl::MakeFSM() {
  using enum FSMEvent;
  Add<GameInitState>(GameInit_E, {GameReady_R});
  Add<GameReadyState>(GameReady_E, {GameReady_R, GameCast_R, GameInit_R});
  Add<GameCastState>(GameCast_E, {GameWait_R});
  Add<GameWaitState>(GameWait_E, {GameLoad_R, GameReady_R});
  Add<GameLoadState>(GameLoad_E, {GameHook_R, GameLanding_R});
  Add<GameHookState>(GameHook_E, {GameFighting_R});
  Add<GameFightingState>(GameFighting_E, {GameDefeat_R, GameLanding_R, GamePause_R, GameReady_R});
  Add<GameLandingState>(GameLanding_E, {GameReady_R});
  Add<GameDefeatState>(GameDefeat_E, {GameReady_R, GameRetry_R, GameInit_R});
  Add<GameRetryState>(GameRetry_E, {GameReady_R, GameFighting_R, GameHook_R});
  Add<GamePauseState>(GamePause_E, {GameFighting_R, GameReady_R});
}

namespace {

void SetBar(zq_Tension_CautionState caution, POWER_STATE anger) {
  With(InGameUICtrlS::GetCtrl_Tension(), [&](ISubCtrl_Tension& bar) {
    bar.SetDizzyState(anger);
    bar.JudgeState(caution);
  });
}
void ShowFight(bool show) {
  With(InGameUICtrlS::InGameFighting(), [show](ViewTiny_InGameFighting& fight) {
    // Acts only on a real change, so asking twice for the same doesn't switch the top bar again.
    if (fight.node()->active() != show) fight.JudgeState_ActiveTopBar(show);
  });
}
void AskFish(FSMRule fish, FSMRule boss) {
  // Just one of the two fish controllers is asked, each with a rule of its own.
  if (IsBossRound()) {
    Ask(FSMManager::Instance->gameActHeroFishCtrl, boss);
  } else {
    Ask(FSMManager::Instance->gameFishCtrl, fish);
  }
}

// The world boss is fished again without a touch, as long as it is there. What comes up on arrival, at once or with an
// answer, goes first: it would hide the fight, and a cast whose rod is taken back never ends.
Routine CastByItself() {
  // Cleared before the first wait, so that entering ready again meanwhile doesn't start a second
  // cast.
  WorldBossActivity::CanAutoCast = false;
  co_await Seconds(0.2F);
  const Ref<GameMainCtrl> round = GameMainCtrl::Instance;
  // Tested again after each wait, because the round may have moved on or gone in the meantime.
  const auto isReady = [&round] { return round && round->GetCtrl_R() == GameReady_R; };
  const auto isFree = [] {
    return !ViewQueue::IsQueue() && ZqUtil::MayOpenByItself() && GameReelUICtrl::Instance->IsReadyToCast();
  };
  while (isReady() && !isFree()) co_await NextFrame();
  if (!isReady()) co_return;  // he has left, or cast himself
  const Ptr<WorldBossActivity> boss = WorldBossActivity::CurrActivity;
  if (boss && boss->MActiveState == ActivityState::Activiting) {
    With(GameReelUICtrl::Instance, [](GameReelUICtrl& reel) { reel.Casting(); });
  } else {
    // With the boss gone there is nothing to cast for, so the scene is left instead.
    With(ViewInner_CommTops::Instance(), [](ViewInner_CommTops& top) { top.TryExit(); });
  }
}

}  // namespace

// --- Ready

void GameReadyState::Entering() {
  // Ready is reached from landing, defeat, retry and others, so it sets everything itself and
  // doesn't count on what the last state left behind.
  const FSMManager& scene = *FSMManager::Instance;
  UI_InGame::BulletCtrl(true);
  GoNot::FadeStrip(true);
  InGameCoreCtrlV2::QuestTryShow = true;
  WithScene([](InGameCoreCtrlV2& core) { core.ActiveEquipment(true); });
  View_Masks::LockSecond(0.2F);
  // While the shake is shown, the fish stays visible.
  if (!ShakeCtrl::isShakeShow()) WithScene([](InGameCoreCtrlV2& core) { core.TryHideFish(); });
  zq_UserInfo::Save();
  With(InGameUICtrlS::GetCtrl_SomeEffect(), [](UI_InGame_SomeEffectCtrl& effects) { effects.IdleNew(); });
  With(scene.gameReelUICtrl, [](GameReelUICtrl& reel) { reel.RestoreJerk(); });
  MapSInfo::m_strLastLeavePlaceID = MapSInfo::CurPlace()->m_strID;
  zq_EquipInfo::m_fCurTensRate = 0;
  WithScene([](const InGameCoreCtrlV2& core) {
    // Until loading has ended, the gear isn't refreshed from here.
    if (core.m_bLoadingEnd) FSMManager::Instance->SceneFishingEquipRefresh();
  });
  Ask(scene.gameCameraCtrl, CameraReady_R);
  With(InGameUICtrlS::GetCtrl_CastPower(),
       [](SubCtrl_CastSPower& cast) { cast.State_Success(CASTING_SUCCESS_STATE::Normal); });
  HpBar(FISHINFO_STATE::Out);
  // The routine waits 0.2 seconds first, so the reel has been made ready below before it asks
  // whether it can cast.
  if (zq_ActHeroFishing::isWorldBoss && WorldBossActivity::CanAutoCast) PreStart::GoCoroutine(CastByItself());

  AskFish(FishReady_R, ActFishReady_R);
  if (!IsBossRound()) With(scene.gameLineCtrl, [](GameLineCtrl& line) { line.EnableEffect(false); });
  FightingProcData::fDamage = 0;
  // Also done on retry; otherwise messages already said and combos already reached would carry
  // over into the next fight.
  zq_FightingInfo::Reset();
  With(scene.gameReelUICtrl, [](GameReelUICtrl& reel) { reel.Ready(); });
  SetBar(zq_Tension_CautionState::Safety, POWER_STATE::Idle);
  ShowFight(false);
  With(InGameUICtrlS::InGameActionNew(), [](ViewInner_InGame& panel) {
    panel.AllInfo_GO_Show(true);
    panel.QuestActionCtrl(true);
  });
  zq_UserInfo::Instance().AppendFirstEnter(MapSInfo::CurPlace()->m_strID);
  Tut_Switch::RestoreTut();
  MainQuestSystem::TeachForQuest();
}

namespace {

// A cast that the server refuses may end while rod and lure still move; then they don't hear that it has.
void BringRigHome() {
  const FSMManager& scene = *FSMManager::Instance;
  // Looked at on each pass and not once on entering, since rod or lure may get to its wait state
  // only later.
  const bool isOut = (scene.gameRodCtrl && scene.gameRodCtrl->State() == FSMEvent::RodWait_E) ||
                     (scene.gameLureCtrl && scene.gameLureCtrl->State() == FSMEvent::LureWait_E);
  if (isOut) FSMManager::Instance->SceneFishingEquipRefresh();
}

}  // namespace

void GameReadyState::Execute_Event() {
  BringRigHome();
  // Before the first catch the queue is left alone.
  if (InGameCoreCtrlV2::QuestTryShow && zq_UserInfo::UserData()->m_nCatchCnt > 0) ViewQueue::RudiVize();
}

void GameReadyState::Change_Rule() {
  const Ref<GameRodCtrl>& rod = FSMManager::Instance->gameRodCtrl;
  // The round isn't told of a cast: it watches the rod and follows. Without a rod it stays ready.
  if (rod && rod->GetCtrl_R() == RodCast_R) ctrl->ChangeRule(GameCast_R);
}

void GameCastState::Entering() {
  // Against a boss the fight music begins with the cast already, which is why BeginFight leaves it
  // out there.
  if (IsBossRound()) {
    WithScene([](InGameCoreCtrlV2& core) {
      core.StopEnvirSound();
      core.PlayFightingSound();
    });
  }
  zq_UserInfo::SaveNot();
}

// --- Bite and hook

void GameLoadState::Entering() {
  const Ref<ViewInner_InGame> panel = InGameUICtrlS::InGameActionNew();
  // Fast mode skips hook and fight. The camera has to be sent after the fish here, as the hook
  // state would otherwise do it, and no fight start time is set.
  if (panel && panel->FishingFastMode) {
    Ask(FSMManager::Instance->gameCameraCtrl, CameraFishChase_R);
    ctrl->ChangeRule(GameLanding_R);
  } else {
    ctrl->ChangeRule(GameHook_R);
  }
}

void GameHookState::Entering() {
  const FSMManager& scene = *FSMManager::Instance;
  EquipUtilInfo::SetEquipInfo();
  GoNot::FadeStrip(false);
  // Each part of the rig has its own state machine, so the hook must be passed on to all of them.
  AskFish(FishHook_R, ActFishHook_R);
  Ask(scene.gameLineCtrl, LineCurveStraight_R);
  Ask(scene.gameRodCtrl, RodHook_R);
  Ask(scene.gameLureCtrl, LureStopAnimate_R);
  Ask(scene.gameCameraCtrl, CameraFishChase_R);
  if (!IsBossRound()) {
    WithScene([](InGameCoreCtrlV2& core) {
      // The number is added to Whistle_0, so the whistles need consecutive values.
      core.SafePlayEffectSound(static_cast<Sound>(+Sound::Whistle_0 + Random::Range(0, 5)));
    });
    WithEffects([](ParticleEffManagerS& effects) { effects.StopEffectNew(ParticleEffType::Circlewise, false); });
  }
  // For a fish that opens with a jump, the reel isn't asked to hook and the phone doesn't vibrate.
  if (Fish::OpensWithJump()) return;
  Ask(scene.gameReelUICtrl, ReelUIHooking_R);
  VibratorCtrl::Vibe(zq_ViberatorArgs::FromFishLength(Fish::m_fFishLen));
}

// --- Fight

void BeginFight() {
  if (!IsBossRound()) {
    // The fight is entered again after a pause; without this flag the music would start over each
    // time.
    if (!Fish::m_bFightPlaySound) {
      Fish::m_bFightPlaySound = true;
      WithScene([](InGameCoreCtrlV2& core) {
        core.StopEnvirSound();
        core.PlayFightingSound();
      });
    }
    With(FSMManager::Instance->gameLineCtrl, [](GameLineCtrl& line) { line.EnableEffect(true); });
  }
  With(FSMManager::Instance->gameReelUICtrl, [](GameReelUICtrl& reel) { reel.CanPressCtrl(true); });
  CameraSubst::SetDepth(10);
  Fish::m_bFightTime = false;
  // Landing and defeat take any value but 0 as the sign that a fight has begun. Coming back from a
  // pause sets it anew.
  GameMainCtrl::Instance->fFightingBenginTime = static_cast<float>(Time::real());
  FightUtil::SetTargetFishFighting();
  // A boss round can't be paused by the button.
  ShowPause(!IsBossRound());
  With(InGameUICtrlS::GetCtrl_Tension(), [](ISubCtrl_Tension& bar) { bar.TensionValueTo(0); });
  With(InGameUICtrlS::InGameFighting(), [](const ViewTiny_InGameFighting& fight) {
    // After a pause the bars are still there, and the HP bar needn't come in a second time.
    if (fight.node()->active()) return;
    HpBar(FISHINFO_STATE::In);
    ShowFight(true);
  });
}

void GameFightingState::Entering() { BeginFight(); }

void GameFightingState::Execute_Event() {
  // Reeling goes first, so that the check for a loss judges the pull and distance of this frame.
  ctrl->ProcessReeling();
  // The rule has already changed to defeat or pause, so the remaining steps would belong to a
  // fight that no longer runs.
  if (ctrl->CheckFightingFail()) return;
  // A dizzy fish gets no more messages or combos, but it can still be reeled in and lost.
  if (Fish::FishState != DizzyCycle_R && !zq_FightingInfo::m_bDizzy) {
    ctrl->CheckGroggyMessage();
    ctrl->TensionAngerCtrl();
    ctrl->LongRunCtrl();
    ctrl->ComboCtrl();
  }
  GameReelUICtrl::Instance->GameFightingPressReelCtrl();
}

// Lessons choose how the fish fights.
void GameFightingState::Change_Rule() {
  NewCtrlFishState& state = NewFishData::Instance->newCtrlFishState;
  if (Tut_Switch::sm_bTutDistance) state = NewCtrlFishState::Green;
  // The later line wins: if both lessons are on, the state is Yellow. So it is with exactly 4
  // catches, that is, for the fifth fish. Otherwise the state stays as it was.
  if (Tut_Switch::sm_bTutorialAnger || zq_UserInfo::UserData()->m_nCatchCnt == 4) state = NewCtrlFishState::Yellow;
}

// Undoes the depth of 10 from BeginFight, for a pause as well as for the end.
void GameFightingState::Leaving() { CameraSubst::SetDepth(1); }

// --- Landed

namespace {

// Called on landing and on defeat, so the robot goes on to its next fish whether this one was
// caught or not.
void EndRecord() {
  AutoRobotCtrl::_ctrlFightRecord = false;
  if (AutoRobotCtrl::Switch_Robot) ++AutoRobotCtrl::_robotFishIndex;
}

}  // namespace

void GameLandingState::Entering() {
  EndRecord();
  const FSMManager& scene = *FSMManager::Instance;
  // Removes the reason of an earlier loss, which would otherwise still stand beside a caught fish.
  Fish::m_lastLineBreakWhy = Fish::LineBreak::None;
  With(ViewInner_CommTops::Instance(), [](ViewInner_CommTops& top) { top.In(); });
  With(InGameUICtrlS::InGameActionNew(), [](const ViewInner_InGame& panel) { panel.node()->active(false); });
  ShowPause(false);
  With(InGameUICtrlS::GetCtrl_SomeEffect(), [](UI_InGame_SomeEffectCtrl& effects) { effects.InActiveNew(); });
  // Measured in game time, the same clock that LongRunCtrl uses, from the moment of the hook.
  Fish::m_fHookTotalTime = static_cast<float>(Time::game()) - Fish::m_fHookBeginTime;
  if (!IsBossRound()) With(scene.gameLineCtrl, [](GameLineCtrl& line) { line.EnableEffect(false); });
  Ask(scene.gameRodCtrl, RodLanding_R);
  Ask(scene.gameFishCtrl, FishLanding_R);
  Ask(scene.gameCameraCtrl, CameraLanding_R);
  With(scene.gameReelUICtrl, [](GameReelUICtrl& reel) { reel.TweenReelActive(false); });
  SetBar(zq_Tension_CautionState::Out, POWER_STATE::Invalid);
  ShowFight(false);
  WithScene([](InGameCoreCtrlV2& core) {
    core.ActiveEquipment(false);
    core.StopFightingSound();
    core.PlayEnvirSound();
    // Must come before the landing sound, which it would silence too.
    core.SafeStopAllEffectSound();
    core.SafePlayEffectSound(Sound::LandingResult);
  });
  // Reads the start time and clears it in one step. After fast mode it is 0 and there is nothing
  // to restore. It goes through Instance because ctrl is only a RoundCtrl here.
  if (std::exchange(GameMainCtrl::Instance->fFightingBenginTime, 0) != 0) BuffProcessor::RestoreBlindness();
}

void GameLandingState::Leaving() {
  // Brings back the panel that was hidden on entering.
  With(InGameUICtrlS::InGameActionNew(), [](ViewInner_InGame& panel) { panel.In(); });
}

// --- Lost, and tried again

void GameDefeatState::Entering() {
  EndRecord();
  const FSMManager& scene = *FSMManager::Instance;
  ShowPause(false);
  VibratorCtrl::Vibe(500);
  // Without this the bar would keep the pull at which the fish was lost.
  zq_EquipInfo::m_fCurTensRate = 0;
  Ask(scene.gameRodCtrl, RodLineBreaking_R);
  AskFish(FishLineBreak_R, ActFishDefeat_R);
  Ask(scene.gameLineCtrl, LineBreaking_R);
  With(scene.gameReelUICtrl, [](GameReelUICtrl& reel) {
    reel.TweenReelActive(false);
    reel.ResetIt();
  });
  // In a boss round the top bar of the fight stays, though the HP bar goes out.
  if (!IsBossRound()) ShowFight(false);
  HpBar(FISHINFO_STATE::Out);
  With(InGameUICtrlS::GetCtrl_Tension(), [](ISubCtrl_Tension& bar) { bar.JudgeState(zq_Tension_CautionState::Out); });
  WithScene([](InGameCoreCtrlV2& core) {
    With(core.m_TwinkleObject, [](TwinkleObject& twinkles) { twinkles.DisableTwinkleEffectAll(); });
    core.StopFightingSound();
    core.SafeStopAllEffectSound();
  });
  With(InGameUICtrlS::GetCtrl_SomeEffect(), [](UI_InGame_SomeEffectCtrl& effects) { effects.InActiveNew(); });
  // Only a fight that has begun gets a result. The time is cleared before the report, so the same
  // fight isn't reported twice.
  if (ctrl->fFightingBenginTime != 0) {
    ZqUtil::PressToCastCtrl(false);
    ctrl->fFightingBenginTime = 0;
    ctrl->FightingResult(false, false, "");
    BuffProcessor::RestoreBlindness();
  }
}

void GameRetryState::Entering() {
  const FSMManager& scene = *FSMManager::Instance;
  With(ViewInner_CommTops::Instance(), [](ViewInner_CommTops& top) { top.SwitchTopBar(false, true, false); });
  With(scene.gameReelUICtrl, [](GameReelUICtrl& reel) { reel.RestoreJerk(); });
  // As with the hook, every part is asked by itself to go back to its place for another try.
  Ask(scene.gameRodCtrl, RodRetry_R);
  Ask(scene.gameLureCtrl, LureRetry_R);
  Ask(scene.gameLineCtrl, LineRetry_R);
  Ask(scene.gameCameraCtrl, CameraRetry_R);
  Ask(scene.gameFishCtrl, FishRetry_R);
  WithEffects([](ParticleEffManagerS& effects) { effects.TryShowEffect(ParticleEffType::Circlewise, Vec3(0)); });
  Ask(scene.gameReelUICtrl, ReelUIRetry_R);
  With(InGameUICtrlS::GetCtrl_CastPower(),
       [](SubCtrl_CastSPower& cast) { cast.State_Success(CASTING_SUCCESS_STATE::Retry); });
  // Puts the odds of a jump back to the value in the fish's table, whatever the lost fight made of
  // them.
  Fish::m_nJumpOdds = static_cast<float>(Fish::CurFishData()->m_iZoomInJumpChance);
  zq_FightingInfo::Reset();
  // The same bar settings as on ready, since a retry can go to the fight without passing through
  // ready.
  SetBar(zq_Tension_CautionState::Safety, POWER_STATE::Idle);
  With(InGameUICtrlS::GetCtrl_CountDown(), [](ViewInGame_CountDown& count) { count.StartCountingNew(); });
  With(InGameUICtrlS::GetCtrl_SomeEffect(), [](UI_InGame_SomeEffectCtrl& effects) { effects.IdleNew(); });
  // Only a fish that may jump starts again with full HP; another keeps what it had left.
  if (Fish::m_bAllowFishJump) Fish::m_fCurHP = Fish::m_fHP;
}

// --- Paused, for a beginner to read: a leaping fish hangs in the air

void GamePauseState::Entering() {
  // Speed 0 stops the fish in its pose, and leaving must set it going again.
  With(FSMManager::GetGameFishCtrl(), [](GameFishCtrl& fish) { fish.SetAniSpeed(0); });
  WithScene([](InGameCoreCtrlV2& core) { core.SafeStopAllEffectSound(); });  // also of a reel that he holds
}
void GamePauseState::Leaving() {
  // Sets the normal speed of 1, not the one that held before the pause.
  With(FSMManager::GetGameFishCtrl(), [](GameFishCtrl& fish) { fish.SetAniSpeed(1); });
}

}  // namespace game
