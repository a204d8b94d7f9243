// The test robot's hand on the reel: it plays one round after the other.
#include "debug/AutoRobotCtrl.h"
#include "engine/animator.h"
#include "engine/log.h"
#include "engine/time.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame_SomeEffectCtrl.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/main/GameMainCtrl.h"
#include "player/profile/SaveData_User.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "player/zq_UserInfo.h"
#include "tutorial/ViewTiny_StoryMode.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/window/UISceneManager.h"

namespace game {

using Robot = AutoRobotCtrl;

namespace {

// What comes up while it plays waits for somebody to read it. It closes that after a moment. False when nothing is up.
bool ClosesWhatCameUp() {
  constexpr double moment = 2;
  static Ref<IView_Tiny> last;
  static double since = 0;
  const Ref<IView_Tiny> top = UIManager::GetTopViewTiny();
  if (!top || top.As<ViewTiny_InGameFighting>()) return false;
  if (top != last) {
    last = top;
    since = Time::real();
  } else if (Time::real() - since > moment) {
    since = Time::real();
    // Who speaks wants to end: a tap anywhere lets him go on.
    const bool isSpeech = static_cast<bool>(top.As<ViewTiny_StoryMode>());
    isSpeech ? top->node()->FindDeep("anyPlace")->Get<ClickDad>()->CallClick() : top->Close();
  }
  return true;
}

// The fish on the card is sold once; after a refusal it tries again.
void SellTheCatch() {
  constexpr double again = 8;
  static double sold = -again;
  const Ref<IViewInGame_Success>& result = IViewInGame_Success::Living;
  const Ref<CatchCard> card = result ? result->node()->Below<CatchCard>() : nullptr;
  if (!card || !card->m_btnSell->node()->active() || Time::real() - sold < again) return;
  sold = Time::real();
  result->SellFishFunc();
}

// As he arrives, and until the card has gone: the bars that come in then would stay over the next fight.
bool AreBarsComing() {
  return View_Masks::IsLock() || (IViewInGame_Success::Living && IViewInGame_Success::Living->node()->active());
}

// The place is left with what a beaten hero gives.
bool TakesAHerosReward() {
  if (!GameCameraCtrl::Instance || !GameCameraCtrl::Instance->isBossDead) return false;
  const Ref<IViewInGame_Success>& result = IViewInGame_Success::Living;
  const Ref<HeroCard> card = result ? result->node()->Below<HeroCard>() : nullptr;
  const bool isThere = card && !card->Get<ClipPlayer>()->isPlaying();
  if (isThere && card->m_btnActHeroGetReward->isEnabled()) card->m_btnActHeroGetReward->CallClick();
  return true;
}

}  // namespace

void GameReelUICtrl::Tick() {
  if ((!Robot::Switch_Robot && !Robot::Switch_ConFight) || Robot::OnChangeEquip || !GameMainCtrl::Instance) return;
  const FSMRule round = GameMainCtrl::Instance->GetCtrl_R();
  const bool isPlaying = round == FSMRule::GameFighting_R || round == FSMRule::GameDefeat_R;
  const bool isHeldUp = !isPlaying && ClosesWhatCameUp();
  switch (round) {
    case FSMRule::GameReady_R:
      if (const auto news = SingleView<ViewTiny_LevelUPError>::Living()) news->CloseIt();
      if (!isHeldUp && !TakesAHerosReward() && !AreBarsComing() && !std::exchange(Once, true)) Casting();
      break;
    case FSMRule::GameWait_R:  // a cast that the server refuses is no reason to stop
      Once = false;
      break;
    case FSMRule::GameFighting_R:
      Once = false;
      RobotFights();
      break;
    case FSMRule::GameLanding_R:
      RobotLands();
      break;
    case FSMRule::GameDefeat_R:
      m_RobotWaitTime += Time::delta();
      if (m_RobotWaitTime <= 5) break;
      m_RobotWaitTime = 0;
      ViewInGame_FailV2::Instance()->Quit();
      break;
    default:
      break;
  }
}

void GameReelUICtrl::RobotFights() {
  constexpr float low = 0.84F, high = 0.86F;
  const Ref<ISubCtrl_Tension> bar = InGameUICtrlS::GetCtrl_Tension();
  const float tension = bar ? bar->m_texTension->fill : 0;
  const bool isStunned = TargetFishing::FishState == FSMRule::DizzyCycle_R;  // it comes in without a pull
  if (tension <= low || isStunned) {
    bReelOnPress = true;
  } else if (tension >= high) {
    bReelOnPress = false;
  }

  if (bReelJerkLROpen && Robot::_bDrag) {
    (ReelDragType == DragType::Left ? bReelDragLeftFinish : bReelDragRightFinish) = true;
    bReelJerkLROpen = false;
    ++TargetFishing::m_iDragTime;
  }
  if (bReelJerkUpOpen) {
    if (const auto effects = InGameUICtrlS::GetCtrl_SomeEffect()) effects->AngerReelLightCtrl(true);
    bReelJerkUpOpen = false;
    bReelDragUpFinish = true;
    ++TargetFishing::m_iAngerUseTime;
  }
}

void GameReelUICtrl::RobotLands() {
  constexpr float complete = -1;
  if (Robot::Switch_QuestStop && zq_UserInfo::UserData()->CurrQuestProgress == complete) {
    Log::Info("Finish");
    Robot::Switch_ConFight = false;
  }
  Once = false;
  const bool hangs = GameFishCtrl::Instance && GameFishCtrl::Instance->GetCtrl_R() == FSMRule::FishPostHang_R;
  if (hangs) SellTheCatch();
}

}  // namespace game
