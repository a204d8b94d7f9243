// Rounds of events that are lost. They end without the screen of a lost fish.
#include "boot/PreStart.h"
#include "engine/tween.h"
#include "events/competitive/challenge/ViewTiny_EqpChallengeFail.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/results/after.h"
#include "fishing/round/FSMManager.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/parts.h"
#include "fishing/round/scene/InGameCoreCtrlV2.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "scene/CameraSubst.h"
#include "scene/SceneAni.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

// Before the damage is reported, which ends it.
void TellWhy() {
  using enum TargetFishing::LineBreak;
  const TargetFishing::LineBreak why = TargetFishing::m_lastLineBreakWhy;
  // Without a running boss activity this stays null, and the texts of an ordinary defeat are used.
  const Ptr<WorldBossActivity> boss = zq_ActHeroFishing::isWorldBoss ? WorldBossActivity::CurrActivity : nullptr;
  std::string text;
  if (IsBossGone()) {
    // A boss that is gone comes before the reason of the break, whatever that reason was.
    text = LocalizationFishS::Get("_Defeat_Gone");
  } else if (why == ActHeroHPZero) {
    text = LocalizationFishS::Get(boss ? "_Defeat_Overturned" : "_Defeat_Hit");
  } else if (why == PullLow || why == PullHigh || why == BeyondLineLen) {
    // The number of the reason plus one ends the key, so a reason numbered 2 reads "fail_Help_03".
    text = LocalizationFishS::Get("fail_Help_0" + std::to_string(+why + 1));
  }
  // The damage is told even when no reason above matched. The text then starts with the line
  // break.
  if (boss) text += "\n" + LocalizationFishS::Get("_Defeat_Damage", {boss->CurrDamage});
  UI_InGame::Instance()->TellDefeat(LocalizationFishS::Get(boss ? "_Defeat_Over" : "_Defeat"), text);
}

// The beaten player sinks to the side, a banner closes, and the place is left.
Routine ActHeroOut() {
  // A local of the coroutine, so it is held through both waits, until the place is left.
  const InputLock lock;
  if (const Ref<GameCameraCtrl>& camera = GameCameraCtrl::Instance; camera && !IsBossGone()) {
    // Nobody waits for the turn. It has 5 seconds, and the two waits below take 9, so it is over
    // before the exit. The heading is kept.
    Tween::Rotate(camera->tmThis, {-50, camera->tmThis->euler().y, 50}, 5);
  }
  co_await Seconds(1);
  if (const Ref<InGameCoreCtrlV2> scene = FSMManager::GetGameCoreCtrl()) {
    scene->PlayEffectSound(INGAME_EFFECT_SOUND::Y_fail, 1, false);
  }
  // One number for the banner and for the wait, so that the place isn't left while the banner is
  // still up.
  constexpr float banner = 8;
  UI_InGame::Instance()->OpenActHeroDefeat({}, banner);
  co_await Seconds(banner);
  SceneAni::isPlayAni = true;
  // The round is made ready before the exit. BringBackPanel isn't used on this way, so the blur
  // set by ActHeroShit has to be taken off here.
  ReadyAgain();
  CameraSubst::SetFailedBlur(false);
  ViewInner_CommTops::ExitGame();
}

}  // namespace

void ViewInGame_FailV2::ActHeroShit() {
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->ClosePlayHint();
  TellWhy();
  SendFailedProto();
  CameraSubst::SetFailedBlur(true);
  ZqUtil::m_TopBackBtnCtrl(false, false);
  PreStart::GoCoroutine(ActHeroOut());
}

// The player may try again at once, or leave.
void ViewInGame_FailV2::EqpChaShit() {
  // Everything is put back before the choice is shown, so trying again needs no action of its own.
  // Leaving is the one that is handed over.
  ReadyAgain();
  BringBackPanel();
  SendFailedProto();
  const Ref<ViewTiny_EqpChallengeFail> choice = SingleView<ViewTiny_EqpChallengeFail>::Instance();
  choice->m_Act = &ViewInner_CommTops::ExitGame;
  choice->Show();
}

}  // namespace game
