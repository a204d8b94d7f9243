/*
 * Brings the bars of a fight in and out, and lets a loss sink in before the failure screen.
 * JudgeState_ActiveTopBar leads to Come or to Leave, and Leave starts LeaveFight, which reads why
 * the line was lost, waits, opens the failure screen unless the fish does so itself, and then
 * calls Out. In fast mode Leave calls Out directly. The clock runs in Tick from TimerMianCtrl
 * until ResetTimerCtrl.
 */
#include "fishing/hud/ViewTiny_InGameFighting.h"

#include "boot/PreStart.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/fight/SubCtrl_LineSLength.h"
#include "fishing/fight/messages/SubCtrl_ComSbo.h"
#include "fishing/fight/tension/SubCtrl_STension.h"
#include "fishing/fish/GameActHeroFishCtrl.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/hud/ViewTiny_GameSuspended.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "player/zq_UserInfo.h"
#include "ui/window/FitMode.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoUtilS.h"

namespace game {

REGISTER(ViewTiny_InGameFighting, IView_Tiny)

namespace {

using Why = TargetFishing::LineBreak;

constexpr Vec3 kOffScreen{0, 8888, 0};

template <class Bar>
void SwitchBar(const Ref<Bar>& bar, bool on) {
  // A bar that is on already keeps its place; otherwise a repeated call would throw a visible bar
  // off the screen.
  if (!bar || bar->node()->active() == on) return;
  // Moved before it is switched on, so that it does not flash up at its old place.
  if (on) bar->node()->localPosition(kOffScreen);
  bar->node()->active(on);
}

// Also when it was hidden: its way out puts things back.
template <class Bar>
void BringOut(const Ref<Bar>& bar) {
  if (!bar) return;
  SwitchBar(bar, true);
  bar->Out();
}

// How long the loss is felt before the failure screen comes; 0 without one.
float SecondsOfLoss(Why why) {
  switch (why) {
    case Why::PullLow:
    case Why::PullHigh:
      return 1;
    case Why::BeyondLineLen:
      return 1.5F;
    case Why::ActHeroHPZero:
      return zq_ActHeroFishing::isActHero ? 1 : 0;
    default:
      // For LeaveFight 0 means more than no wait: no shake, and no failure screen opened from
      // there.
      return 0;
  }
}

// The fish teases the player on its way off, and opens the failure screen itself.
bool IsTeasing(Why why) {
  using enum FSMRule;
  // The caller must have checked that GameFishCtrl::Instance exists.
  const FSMRule fish = GameFishCtrl::Instance->GetCtrl_R();
  if (fish == FishTeasJump_R || fish == FishTeasPostJump_R || fish == FishGiveUp_R) return true;
  // For a line run out to its end more rules count. The range relies on the order of FSMRule: a
  // rule added between these two would count as teasing too.
  return why == Why::BeyondLineLen && fish >= FishTeasing_R && fish <= FishTeasPostJump_R;
}

Routine LeaveFight(Ref<ViewTiny_InGameFighting> fight) {
  const bool isBoss = zq_ActHeroFishing::isActHero;
  // Read before any wait, since ReStart sets it back to None.
  const Why why = TargetFishing::m_lastLineBreakWhy;
  // He is shown what went wrong instead, unless he has skipped the lessons.
  const bool isBeginner =
      !isBoss && !GoUtilS::IsSkipTut() && zq_UserInfo::UserData()->m_nLevel() < zq_UserInfo::GetNewPlayerProtectLv();
  // A fish that may jump and breaks the line with PullHigh gives an experienced player 1 second; a
  // beginner gets 0 for the same loss, and so does a catch that may not jump.
  const float seconds = TargetFishing::m_bAllowFishJump && !isBeginner ? SecondsOfLoss(why) : 0;
  if (seconds > 0) {
    // The end by ActHeroHPZero has its second of waiting too, but without the shake.
    if (why != Why::ActHeroHPZero) GameCameraCtrl::Instance->WobbleBegin(seconds, 0.3F);
    co_await Seconds(seconds);
    if (isBoss) {
      GameActHeroFishCtrl::GoFailView();
    } else if (GameFishCtrl::Instance && !IsTeasing(why)) {
      GameFishCtrl::GoFailView();
    }
  } else if (!isBoss || TargetFishing::m_bAllowFishJump) {
    // One frame passes even without a loss to show. Only a boss round without the jump goes on at
    // once.
    co_await NextFrame();
  }
  // The view may have gone during the wait.
  if (!fight) co_return;
  fight->ResetTimerCtrl();
  fight->Out();
  // What can't leap, as a bottle, gets away without a failure screen.
  const Ref<GameMainCtrl>& round = GameMainCtrl::Instance;
  // Only a round in GameDefeat_R is reported and put back here; in any other state nothing is
  // sent.
  if (isBoss || TargetFishing::m_bAllowFishJump || !round || round->GetCtrl_R() != FSMRule::GameDefeat_R) co_return;
  ViewTiny_GameSuspended::SendLost(why);
  ViewTiny_GameSuspended::ReStart();
}

Routine Rush(Ref<Widget> blur) {
  // A fade left over from an earlier rush would go on pulling the alpha down.
  Tween::KillAll(blur);
  blur->alpha(1);
  blur->node()->active(false);
  blur->node()->active(true);
  // Half a second at full strength, then a fade of one second: 1.5 seconds in all. The widget may
  // vanish during either wait, so it is checked after both.
  co_await Seconds(0.5F);
  if (!blur) co_return;
  co_await Tween::Alpha(blur, 0, 1).ending();
  if (blur) blur->node()->active(false);
}

}  // namespace

Ref<ViewTiny_InGameFighting> ViewTiny_InGameFighting::Instance() {
  const Ref<UI_InGame> screen = UI_InGame::Instance();
  return screen ? screen->m_fighingCtrl : nullptr;
}

void ViewTiny_InGameFighting::OnCreated() {
  // These three must exist below this node, switched on or not: Come and Out use them without a
  // check.
  hpBar = node()->Below<SubCtrl_HpSDamage>(Node::Inactive);
  lineBar = node()->Below<SubCtrl_LineSLength>(Node::Inactive);
  combo = node()->Below<SubCtrl_ComSbo>(Node::Inactive);
  IView_Tiny::OnCreated();
  ZqUtil::SetScreenScale(panel_Tension->node());
  ZqUtil::SetScreenScale(panel_Combo->node());
}

// Fetched anew at each showing. It may be null, so its users check it.
void ViewTiny_InGameFighting::OnShown() { tension = SubCtrl_STension::Instance(); }

// --- In and out

void ViewTiny_InGameFighting::JudgeState_ActiveTopBar(bool show) {
  if (show) {
    Come();
  } else {
    Leave();
  }
}

Routine ViewTiny_InGameFighting::JudgeState_ActiveTopBar(bool show, float seconds) {
  co_await Seconds(seconds);
  JudgeState_ActiveTopBar(show);
}

void ViewTiny_InGameFighting::Come() {
  IView_Tiny::In(0);  // a lock would swallow the press that the fight waits for
  BlindnessCtrl(false);
  hpBar->In();
  lineBar->In();
  if (tension) tension->In();
  if (PreStart::Instance->isOpenTimer) TimerMianCtrl(0);
}

void ViewTiny_InGameFighting::Leave() {
  BringOut(lineBar);
  BringOut(hpBar);
  if (GameReelUICtrl::Instance) {
    for (const auto prompt : {MAIN_PANEL_CTRL::StunDir, MAIN_PANEL_CTRL::RightDir, MAIN_PANEL_CTRL::LeftDir}) {
      GameReelUICtrl::Instance->Show(prompt, false);
    }
  }
  BringOut(tension);
  // Fish are landed without a fight in this mode, so there is no loss to wait for.
  if (ViewInner_InGame::FishingFastMode) return Out();
  // Started through PreStart and not on this view, because the routine has to outlast the view's
  // own way out.
  PreStart::GoCoroutine(LeaveFight(this));
}

void ViewTiny_InGameFighting::Out() {
  // Combo and damage are put back here, so that the next fight does not open with the old ones.
  combo->RestoreAnim();
  Damage->text("0");
  IView_Tiny::Out();
}

// --- Its parts

void ViewTiny_InGameFighting::LineBarActiveCtrl(bool on) { SwitchBar(lineBar, on); }
void ViewTiny_InGameFighting::HpBarActiveCtrl(bool on) { SwitchBar(hpBar, on); }
void ViewTiny_InGameFighting::TensionBarActiveCtrl(bool on) { SwitchBar(tension, on); }

void ViewTiny_InGameFighting::HPPanelCtrl(bool hide, float alpha) { Tween::Alpha(panel_HP, hide ? alpha : 1, 0.5F); }
// Fades out in 0.06 seconds but comes back in 0.5. The alpha is what remains while hidden, and is
// ignored when hide is false.
void ViewTiny_InGameFighting::TensionPanelCtrl(bool hide, float alpha) {
  Tween::Alpha(panel_Tension, hide ? alpha : 1, hide ? 0.06F : 0.5F);
}

void ViewTiny_InGameFighting::BlindnessCtrl(bool show) { Blindness->active(show); }
void ViewTiny_InGameFighting::Msg_Combo(FIGHTING_MSG message) { combo->ShowMsg(message); }
void ViewTiny_InGameFighting::HpBarState(FISHINFO_STATE state) { hpBar->SetFishingInfoState(state); }
void ViewTiny_InGameFighting::LineStyle(LINE_STYLE style) { lineBar->LineStyleTo(style); }

void ViewTiny_InGameFighting::Action_SkillSpeedUp(bool on) {
  if (on) PreStart::GoCoroutine(Rush(m_wLightEffectBlur));
}

// --- The clock

void ViewTiny_InGameFighting::TimerMianCtrl(float seconds) {
  m_bOpenTime = true;
  timer = seconds;
  m_goTimer->active(true);
  TimerRefresh();
}

void ViewTiny_InGameFighting::ResetTimerCtrl() {
  m_bOpenTime = false;
  timer = 0;
  m_goTimer->active(false);
}

void ViewTiny_InGameFighting::Tick() {
  // The clock stands still through GameLoad_R and whatever comes before it in the order of
  // FSMRule.
  if (!m_bOpenTime || !GameMainCtrl::Instance || GameMainCtrl::Instance->GetCtrl_R() <= FSMRule::GameLoad_R) return;
  timer += Time::delta();
  TimerRefresh();
}

void ViewTiny_InGameFighting::TimerRefresh() {
  if (timer <= 0) return;
  const int seconds = static_cast<int>(timer);
  // Fractions are cut off, not rounded: 3725.9 becomes 3725 and shows as 01:02:05.
  m_lblTimer->text(Text::Format("{0:00}:{1:00}:{2:00}", {seconds / 3600, seconds % 3600 / 60, seconds % 60}));
}

}  // namespace game
