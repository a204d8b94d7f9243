/*
 * Stops game time for the pause window, then takes the fight up again or gives it up. Show sets
 * the time scale to 0, and Continue and AskToStop read that value to tell whether the pause still
 * holds. Giving up asks the player first, then closes the window, reports the loss and puts the
 * round back before the cast. Both ways out set the scale to 1, or game time would stand still.
 */
#include "fishing/hud/ViewTiny_GameSuspended.h"

#include "engine/time.h"
#include "fishing/fight/reports.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/Ask.h"
#include "net/transport/records/ProgressRecords.h"
#include "payment/gifts.h"
#include "quests/quests.h"
#include "scene/CameraSubst.h"
#include "scene/sound/VoiceCtrl_UIS.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/ViewEffectCtrl.h"

namespace game {

REGISTER(ViewTiny_GameSuspended, IView_Tiny)

namespace {

// The round does not wait for this answer: AskToStop calls ReStart right after sending the report.
void OnGivenUp(const ResCommon& res) {
  ZqUtil::RefreshADMCtrl(res.ResADM, res.State == 1);
  ZqUtil::OddGiftQueueShowCtrl(res.OddsType == 0, res.OddsTime);
}

}  // namespace

void ViewTiny_GameSuspended::OnCreated() {
  IView_Tiny::OnCreated();
  m_btnClose->onClick = m_btnReturnMain->onClick = {this, &ViewTiny_GameSuspended::Continue};
  m_btnStop->onClick = {this, &ViewTiny_GameSuspended::AskToStop};
}

void ViewTiny_GameSuspended::Show() {
  // Without a scene there is no sound to hold, but time stops and the window opens all the same.
  if (const auto scene = FSMManager::GetGameCoreCtrl()) {
    scene->PauseFightingSound();
    scene->SafeStopAllEffectSound();
  }
  Time::scale(0);
  ViewEffectCtrl::Show_TinyPause(this, 0.15F);
}

void ViewTiny_GameSuspended::In() {
  IView_Tiny::In();
  VoiceCtrl_UIS::Play(zq_UI_SOUND::Pause);
}

void ViewTiny_GameSuspended::OnTinyEscape() {
  // Escape counts as Continue, except in a lesson, where it does nothing.
  if (!Tut_Switch::IsTutMode()) Continue();
}

void ViewTiny_GameSuspended::Continue() {
  const bool isPaused = Time::scale() == 0;  // at a second tap the fight goes on already, or has ended
  const auto scene = FSMManager::GetGameCoreCtrl();
  if (isPaused && scene) scene->PlayFightingSound();
  Close(isPaused);
  Time::scale(1);
}

void ViewTiny_GameSuspended::Close(bool bContinue) {
  VoiceCtrl_UIS::Play(zq_UI_SOUND::PublicOut);
  if (bContinue) CameraSubst::SetDepth(10);
  // A second Close begins the wait of 0.2 seconds anew, so that two of these routines never run
  // side by side.
  Stop("Leave");
  start(Leave(), "Leave");
}

Routine ViewTiny_GameSuspended::Leave() {
  co_await Seconds(0.2F);
  ViewEffectCtrl::Close_TinyPause(this);
}

// --- Giving up

void ViewTiny_GameSuspended::AskToStop() {
  if (Time::scale() > 0) return;  // the fight goes on already
  using Prompt = Ref<ViewTiny_CommonPrompt>;
  const Prompt prompt = ViewTiny_CommonPrompt::InstantiateIt();
  prompt->ContentText("_Pause_FishRunAway");
  prompt->TwoButtons();
  prompt->AquaBtnLeftText("_Btn_Sure");
  prompt->AquaBtnRightText("_Btn_Cancel");
  // Cancel hides the prompt alone; the pause window stays and the time scale is still 0.
  prompt->ActJudge1 = [](const Prompt& self, bool) { self->Hide(true); };
  // The report goes out before ReStart, because ReStart changes the rule of the round and clears
  // the reason of the loss.
  prompt->ActAquaJudge = {this, [this](const Prompt& self) {
                            if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->ClosePlayHint();
                            Close(false);
                            self->Hide(true);
                            SendLost(TargetFishing::LineBreak::GiveUp);
                            ReStart();
                          }};
  prompt->PauseShow();
}

void ViewTiny_GameSuspended::SendLost(TargetFishing::LineBreak why) {
  Arguments::Values report{{"lose", std::to_string(+why)}};
  // Entries are written over the report, so one named "lose" would replace the reason set above.
  for (const auto& [name, value] : ZqUtil::DicFishing()) report[name] = value;
  Ask<proto::ReqFishingFailed, ResCommon>(report, &OnGivenUp);
}

void ViewTiny_GameSuspended::ReStart() {
  Time::scale(1);
  if (!GameMainCtrl::Instance) return;
  GameMainCtrl::Instance->ChangeRule(FSMRule::GameReady_R);
  // The next loss must not find the reason of this one.
  TargetFishing::m_lastLineBreakWhy = TargetFishing::LineBreak::None;
  if (const auto panel = ViewInner_InGame::Instance) {
    panel->In();
    // In slides the bars back but leaves the flag of the cast alone, so it is cleared by hand.
    panel->SetActiveOnPlay(false);
  }
  if (const auto screen = SingleView<UI_InGame>::Living()) screen->m_btnPause->active(false);
  if (const auto reel = GameReelUICtrl::Instance; reel && reel->m_waitFishbait) {
    reel->m_waitFishbait->node()->active(false);
  }
  FSMManager::GetGameCoreCtrl()->PlayEnvirSound();
}

}  // namespace game
