/*
 * Slides the fishing screen's bars in before a cast and out for it, and runs hints or a lesson
 * once they have arrived. In and Active lead to TryTweenIn or TryTweenOut, which go through the
 * static OpenInGameUI and CloseIngameUI to SlideBars. One flag tells that a cast is on, another
 * that the success screen is up; the second cuts TryTweenIn short. Both statics work on Instance,
 * which OnCreated sets, and return at once while it is empty.
 */
#include "fishing/hud/ViewInner_InGame.h"

#include <algorithm>

#include "aquarium/screens/AquaUISceneManager.h"
#include "aquarium/sim/RefreshFishReward.h"
#include "boot/PreStart.h"
#include "data/tables/EventTables.h"
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "debug/AutoRobotCtrl.h"
#include "debug/TestFishForTop.h"
#include "engine/animator.h"
#include "engine/clip.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/text.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "events/calendar/IconFreeGift.h"
#include "events/competitive/Race.h"
#include "events/competitive/RaceIConCtr.h"
#include "events/competitive/ViewInner_InGameRaces.h"
#include "events/competitive/worldboss/WBIcon.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/framework/invitations.h"
#include "fishing/hud/EquipSItem.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"
#include "hub/icons/OpenFuncTip.h"
#include "hub/topbar/screens.h"
#include "payment/firstpay/IconFirstPay.h"
#include "payment/places/IconMapGift.h"
#include "payment/places/IconSurpriseGift.h"
#include "player/zq_UserInfo.h"
#include "quests/IconLiveness.h"
#include "quests/MainQuestSystem.h"
#include "quests/ViewX_QQQuest.h"
#include "quests/quests.h"
#include "scene/place/MapSInfo.h"
#include "scene/place/ScenePlace.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/window/UISceneManager.h"

namespace game {

Ref<ViewInner_InGame> ViewInner_InGame::Instance;
REGISTER(ViewInner_InGame, IViewInner)

namespace {

// Where a bar rests, and where it waits off the screen.
struct Way {
  float in, out, seconds;
  float To(bool comesIn) const { return comesIn ? in : out; }
};
// The top info moves on Y, the other two on X. The entries bar travels 230 in 0.35 seconds and the
// equipment bar 400 in 0.55, so an action tied to the entries runs 0.2 seconds before the
// equipment has arrived.
constexpr Way kTopInfo{569, 800, 0.35F}, kEntries{-260, -490, 0.35F}, kEquip{0, 400, 0.55F};

bool IsRace() { return Race::Type != RaceType::Null; }

constexpr int kBoardStep = 3;  // of the lesson on races: it explains the board

// Until it is over the player can't leave.
void DailyLesson() {
  constexpr int told = 4;
  // Reading the flag also clears it, so the lesson starts once; a second entry in the queue finds
  // it false and only ends its turn.
  if (!std::exchange(Tut_Switch::isDailyDue, false)) return ViewQueue::End_ChangeExecute();
  int& step = zq_UserInfo::UserData()->m_nTutIndex;
  // Only ever raises the stored step: 2 becomes 4, 7 stays 7.
  step = std::max(step, told);
  Tut_Switch::tutIndex = 0;
  Tut_Switch::sm_bTutDaily = true;
  Tut_Switch::TutDaily();
}

// Runs when the bars have arrived, and by then the player may be elsewhere. In that case nothing
// is queued and isDailyDue stays set for the next time.
void QueueDailyLesson() {
  if (UISceneManager::IsInGame()) ViewQueue::Begin_Add(QueueType::Tutorial, &DailyLesson);
}

}  // namespace

void ViewInner_InGame::OnCreated() {
  IViewInner::OnCreated();
  Instance = this;
  constexpr int beginnersCatches = 4;
  // Here the catches decide: 4 still hide it, 5 show it. From the first slide on HideFromBeginners
  // decides by level instead.
  widget_Parent->alpha(zq_UserInfo::UserData()->m_nCatchCnt > beginnersCatches ? 1 : 0);
  m_btnTest->onClick = {this, &ViewInner_InGame::SwitchFastMode};
  TargetFishing::Index_AnimUpgrade = 0;
  if (PreStart::Instance->isOpenTestInfo) Resources::Make("View/Tools/Water", m_btnTest->node()->parent());
}

void ViewInner_InGame::OnShown() {
  BtnClickCtrl();
  LoadMailTips();
  IsXianshiIsNew();
  // OnHidden takes this handler off again with the same object and method; keep the two alike.
  AquaUISceneManager::instance()->EventRipe += {this, &ViewInner_InGame::SetRipe};
  if (AutoRobotCtrl::Switch_ConFight && !AutoRobotCtrl::Switch_QuestStop) AutoRobotCtrl::AutoRobotChangeEquip();
  if (!PreStart::Instance->isOpenTestInfo || !TestFishForTop::Instance) return;
  TestFishForTop::Instance->ChangeText();
  if (GameReelUICtrl::Instance) GameReelUICtrl::Instance->Once = false;
}

void ViewInner_InGame::OnHidden() {
  if (const Ref<AquaUISceneManager> tanks = AquaUISceneManager::instance()) {
    tanks->EventRipe -= {this, &ViewInner_InGame::SetRipe};
  }
}

// --- In and out

void ViewInner_InGame::In() {
  IViewInner::In();
  CloseFunc(false);
  for (const Ref<Node>& part : {m_giftPa, m_tmBarContainerTopInfo}) part->active(!IsRace());
  UpdateEquipItem();
  // ReEnter tells the top bar which screen it serves before TryTweenIn switches its parts.
  ReEnter();
  TryTweenIn(true);
  m_btnTest->node()->active(PreStart::Instance->isOpenTestInfo);
  icon_MapGift->RefreshICON();
  RefreshFishReward::RefreshReward();
}

// Nothing slides here: the node goes at once and the bars are not sent to their waiting places.
void ViewInner_InGame::Out() {
  node()->active(false);
  IViewInner::Out();
}

void ViewInner_InGame::ReEnter() {
  // While another screen has its window open, the top bar is left to it.
  if (OpenScreen::Find().window) return;
  const Ref<ViewInner_CommTops> top = ViewInner_CommTops::Instance();
  ViewInner_CommTops::SetCurrUI(CurrUIView::InGame);
  top->INCtrlBySceneType(CurrUIView::InGame);
  top->TryIn(1, TopInMode::With_Back);
}

// The flag is the reverse of the argument. The node is switched on only on the way in, since Out
// may have switched it off; on the way out it stays on, so that the slide can be seen.
void ViewInner_InGame::Active(bool b) {
  _bInAtiveOnPlay = !b;
  if (!b) return TryTweenOut();
  node()->active(true);
  TryTweenIn(true);
}

void ViewInner_InGame::ActiveOnReady(bool b) {
  // Must be cleared before Active, or TryTweenIn would stop after the top parts.
  _bActiveOnSuccess = false;
  Active(b);
}

void ViewInner_InGame::ActiveOnCast() {
  Active(false);
  // The slide out removes the hint too, but only when the entries bar has arrived; at a cast it
  // goes at once.
  CommonHelpDestroy();
}

void ViewInner_InGame::ActiveOnSuccess() {
  _bActiveOnSuccess = true;
  _bInAtiveOnPlay = false;
  ViewInner_CommTops::Instance()->SwitchTopBar(true, true, false);
}

void ViewInner_InGame::TryTweenIn(bool isHideTop) {
  // Despite the name, true brings the top info and the top bar in.
  if (isHideTop) {
    Tween::MoveY(m_tmBarContainerTopInfo, kTopInfo.in, kTopInfo.seconds);
    ViewInner_CommTops::Instance()->SwitchTopBar(true, true, false);
  }
  if (_bActiveOnSuccess) return;
  IsPlayAnimForEnergy();
  ZqUtil::MainQuestCtr();
  // An empty action lets OpenInGameUI choose the hints itself; with a lesson due, the lesson takes
  // their place.
  OpenInGameUI(Tut_Switch::isDailyDue ? ActionDefault(&QueueDailyLesson) : ActionDefault(), false);
  ZqUtil::DailyQuestCompleteNum();
  ShowSidePanel(true);
  ZqUtil::RacePopup();
}

void ViewInner_InGame::TryTweenOut() {
  HideEnergyHint();
  ShowSidePanel(false);
  Tween::MoveY(m_tmBarContainerTopInfo, kTopInfo.out, kTopInfo.seconds);
  ViewInner_CommTops::Instance()->SwitchTopBar(false, true, false);
  CloseIngameUI(false);
  ZqUtil::MainQuestCloseCtr();
}

void ViewInner_InGame::HideFromBeginners() {
  constexpr int beginnersLevel = 2;
  // Level 2 still hides it, 3 shows it. Each slide asks again, so a level gained in between
  // counts.
  widget_Parent->alpha(zq_UserInfo::UserData()->m_nLevel() > beginnersLevel ? 1 : 0);
}

void ViewInner_InGame::OpenInGameUI(ActionDefault de, bool isShow) {
  if (!Instance) return;
  ViewInner_InGame& panel = *Instance;
  panel.HideFromBeginners();
  if (!isShow && PreStart::isReward) return;  // the reward's window calls again
  panel.m_btnShowFunctionList->node()->active(true);
  // With windows waiting, the hints are handed to the queue and the given action stays as it is.
  // Without a queue, hints come only if the caller gave no action of its own.
  if (ViewQueue::IsQueue()) {
    ViewQueue::End_To_Act({Instance, [&panel] { panel.ShowHints(2); }});
  } else if (!de) {
    de = {Instance, [&panel] { panel.ShowHints(1); }};
  }
  panel.SlideBars(true, std::move(de));
  if (IsRace() && Tut_Switch::sm_bTutRaceOpen && Tut_Switch::tutIndex == kBoardStep) Tut_Switch::TutOpenRace();
  panel.FishBookCtrl();
}

void ViewInner_InGame::CloseIngameUI(bool isShow) {
  if (!Instance) return;
  Instance->HideFromBeginners();
  if (!isShow) Instance->m_btnShowFunctionList->node()->active(false);
  Instance->SlideBars(false, {Instance, &ViewInner_InGame::CommonHelpDestroy});
}

void ViewInner_InGame::SlideBars(bool in, ActionDefault arrived) {
  // Without this, a slide in soon after a slide out would leave two tweens pulling the same bar in
  // opposite directions.
  Tween::KillAll(m_tmBarActionEntries);
  Tween::KillAll(m_tmBarEquip);
  Tween::MoveX(m_tmBarActionEntries, kEntries.To(in), kEntries.seconds).OnEnd(std::move(arrived));
  Tween::MoveX(m_tmBarEquip, kEquip.To(in), kEquip.seconds);
  tran_TopGift->alpha(in ? 1 : 0);
  if (IsRace()) ViewInner_InGameRaces::Instance()->BoardAction(in);
}

// The day's quests; a race has none.
void ViewInner_InGame::ShowSidePanel(bool show) {
  const Ref<Widget> panel = ViewX_QQQuest::Instance ? ViewX_QQQuest::Instance->Get<Widget>() : nullptr;
  if (panel && !IsRace()) Tween::Alpha(panel, show ? 1 : 0, 0.5F);
}

void ViewInner_InGame::PanelAlphaCtrl(bool isShow) {
  if (isShow) {
    Tween::Alpha(mPanel, 1, 0.5F);
  } else {
    mPanel->alpha(0);
  }
}

void ViewInner_InGame::AllInfo_GO_Show(bool show) {
  // In a race the top info stays hidden even when asked for, as in In; the worn equipment shows in
  // both cases.
  m_tmBarContainerTopInfo->active(show && !IsRace());
  m_tmBarEquip->active(show);
}

// --- The quest

void ViewInner_InGame::QuestActionCtrl(bool show) {
  const bool isChallenge = UISceneManager::Instance->sceneType == InGameSceneType::EquipChallenge;
  m_goQuest->active(show && !zq_ActHeroFishing::isActHero && !isChallenge);
}

}  // namespace game
