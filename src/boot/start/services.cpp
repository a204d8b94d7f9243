// What the start-up object offers to all scenes: routines that outlive them, the main quest's panel, the free gift.
#include <algorithm>

#include "boot/PreStart.h"
#include "core/ToolTime.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/log.h"
#include "engine/resources.h"
#include "engine/script/hook.h"
#include "engine/widgets.h"
#include "events/calendar/IconFreeGift.h"
#include "events/competitive/Race.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "payment/gifts.h"
#include "player/zq_UserInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/NewMainQuest.h"
#include "quests/lessons.h"
#include "shop/ActivityInfo.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr float kHiddenAlpha = 0.001F;  // not seen, but alive
constexpr int kGiftLevel = 5;

}  // namespace

// Runs the routine on the start-up object, so Instance must exist. Keep the handle if EndCoroutine
// may have to stop the routine early.
RoutineHandle PreStart::GoCoroutine(Routine routine) { return Instance->start(std::move(routine)); }
void PreStart::EndCoroutine(const RoutineHandle& routine) {
  SCRIPT_HOOK(PreStart, EndCoroutine, routine);
  routine.Stop();
}

Routine PreStart::WaitNet(float seconds, ActionDefault act) {
  SCRIPT_HOOK_ROUTINE(PreStart, WaitNet, this, seconds, act);
  co_await Seconds(seconds);
  act();
}

Ref<Node> PreStart::m_goEvt() const {
  SCRIPT_HOOK(PreStart, m_goEvt, this);
  return _goEvt;
}

int PreStart::ScreenWidth() {
  SCRIPT_HOOK(PreStart, ScreenWidth);
  return m_iScreenWidth;
}
int PreStart::ScreenHeight() {
  SCRIPT_HOOK(PreStart, ScreenHeight);
  return m_iScrrenHeight;
}
float PreStart::fScreenWidth() {
  SCRIPT_HOOK(PreStart, fScreenWidth);
  return m_fScrrenWidth;
}
float PreStart::fScrrenHeight() {
  SCRIPT_HOOK(PreStart, fScrrenHeight);
  return m_fScrrenHeight;
}

void PreStart::ReSizeFullScreen(const Ref<Widget>& texture) {
  SCRIPT_HOOK(PreStart, ReSizeFullScreen, texture);
  texture->size({static_cast<float>(ScreenWidth()), static_cast<float>(ScreenHeight())});
}

bool PreStart::IsOneMoneyPay() {
  SCRIPT_HOOK(PreStart, IsOneMoneyPay);
  // The answer is false as well while there is no start-up object.
  return Instance && Instance->isOneMoneyPay;
}

void PreStart::CommonMarkDestroy(bool scaleCtrl) {
  SCRIPT_HOOK(PreStart, CommonMarkDestroy, this, scaleCtrl);
  if (commonMask) commonMask->Close(scaleCtrl);
}

Ref<ActivityInfo> PreStart::AddShopCompent() {
  SCRIPT_HOOK(PreStart, AddShopCompent, this);
  // GetOrAdd lets repeated calls share one component instead of putting a second one on the node.
  return _goEvt->GetOrAdd<ActivityInfo>();
}

void PreStart::shouCall() {
  SCRIPT_HOOK(PreStart, shouCall, this);
  const Ref<Node> board = Resources::Make("View/VTiny/Viewtiny_CallBoard", UISceneManager::IViewTiny());
  if (!board) return;
  // The board is made but not yet presented: at a scale of 0.002, one that is 1000 units wide
  // measures only 2.
  board->localPosition({0, 1000, 0});
  board->localScale(0.002F);
  if (const Ref<Panel> panel = board->Get<Panel>()) panel->depth(300);
}

Routine PreStart::iEPreInitAd() {
  SCRIPT_HOOK_ROUTINE(PreStart, iEPreInitAd, this);
  while (!_bPreInitAd) {
    GoUtilS::TryServerTime({this, [this](const std::string& time) {
                              if (time.empty()) return Log::Error("There is no server time");
                              const TimeSpan since = ToolTime::StringToDate(time) - ToolTime::DefaultDate;
                              // Several answers may be under way at once, so the || keeps a later,
                              // poorer one from clearing the flag. A time less than a whole day
                              // after DefaultDate gives 0 days and does not count; the loop then
                              // goes on asking.
                              _bPreInitAd = _bPreInitAd || since.days() > 0;
                            }});
    co_await NextFrame();
  }
}

// --- The main quest's panel

void PreStart::MainQuestRefreshCtrl(bool isNewQuest) {
  SCRIPT_HOOK(PreStart, MainQuestRefreshCtrl, this, isNewQuest);
  // NewMainQuest can be null, so each method of this group checks it or goes through one that
  // does. Callers need not know whether the panel exists.
  if (NewMainQuest) NewMainQuest->RefreshQuestInfo(isNewQuest);
}

// With a panel, both the command and the duty to end the queue's turn are passed on to it. Without
// one, ConditionOpen with endQueue has to end the turn here, or whatever is queued behind would
// keep waiting.
void PreStart::MainQuestUICtr(MainQuest command, bool endQueue) {
  SCRIPT_HOOK(PreStart, MainQuestUICtr, this, command, endQueue);
  if (NewMainQuest) return NewMainQuest->MainQuestUICtr(command, endQueue);
  // Nobody else would.
  if (endQueue && command == MainQuest::ConditionOpen) ViewQueue::End_ChangeExecute();
}

bool PreStart::IsReceiveReward() const {
  SCRIPT_HOOK(PreStart, IsReceiveReward, this);
  return NewMainQuest && NewMainQuest->IsReceiveReward();
}

void PreStart::PanelZeroCtrl(bool isShow) {
  SCRIPT_HOOK(PreStart, PanelZeroCtrl, this, isShow);
  // Switches the whole node off, unlike IsShowMainQuest, which only changes the panel's alpha and
  // leaves the node active.
  if (NewMainQuest) NewMainQuest->node()->active(isShow);
}

void PreStart::PanelAlphaCtrl() {
  SCRIPT_HOOK(PreStart, PanelAlphaCtrl, this);
  if (NewMainQuest) NewMainQuest->PanelAlphaCtrl(true);
}

void PreStart::DestroyMainQuest() {
  SCRIPT_HOOK(PreStart, DestroyMainQuest, this);
  if (NewMainQuest) Destroy(NewMainQuest->node());
}

std::string PreStart::GetMainQuestTsrgetFish() const {
  SCRIPT_HOOK(PreStart, GetMainQuestTsrgetFish, this);
  return NewMainQuest ? NewMainQuest->GetFishID() : "";
}

void PreStart::OpenMainQuest() {
  SCRIPT_HOOK(PreStart, OpenMainQuest, this);
  const Ref<UISceneManager> scenes = UISceneManager::Instance;
  // A race, hero fishing or an equipment challenge hides the panel, even during a plot. A plot
  // without any of these changes nothing, so the panel keeps the alpha it had.
  if (Race::Type != RaceType::Null || zq_ActHeroFishing::isActHero ||
      (scenes && scenes->sceneType == InGameSceneType::EquipChallenge)) {
    IsShowMainQuest(false);
  } else if (!isPlot) {
    IsShowMainQuest(true);
  }
}

void PreStart::IsShowMainQuest(bool isShow) {
  SCRIPT_HOOK(PreStart, IsShowMainQuest, this, isShow);
  if (NewMainQuest) NewMainQuest->mPanel->alpha(isShow ? 1 : kHiddenAlpha);
}

bool PreStart::MainQuestIsComplete() const {
  SCRIPT_HOOK(PreStart, MainQuestIsComplete, this);
  // Without the panel the answer is false, even if MainQuestSystem would call the quest complete.
  return NewMainQuest && MainQuestSystem::MainQuestIsComplete();
}

// --- The free gift

void PreStart::GetFreeGift() {
  SCRIPT_HOOK(PreStart, GetFreeGift, this);
  // A gift is looked up only while none is held, but Lv is worked out anew at each call. Lv is 0
  // when there is no gift.
  if (!m_rewardData) m_rewardData = ZqUtil::FreeGift();
  Lv = m_rewardData ? ZqUtil::GetReceiveLv(m_rewardData) : 0;
}

// GetFreeGift has to come first: the icon is handed m_rewardData and Lv, and the test below
// compares the same Lv.
void PreStart::FreeGiftRefreshInGame() {
  SCRIPT_HOOK(PreStart, FreeGiftRefreshInGame, this);
  GetFreeGift();
  giftAct();
  const Ref<ViewInner_InGame> screen = ViewInner_InGame::Instance;
  if (screen && screen->icon_FreeGift) screen->icon_FreeGift->SetFreeGift(m_rewardData, Lv);
  // Both levels must be 5. A player at level 6, or a gift meant for level 10, gets the icon
  // refreshed but no window in the queue.
  if (zq_UserInfo::UserData()->m_nLevel() != kGiftLevel || Lv != kGiftLevel) return;
  ViewQueue::Begin_Add(QueueType::FreeGift, {this, &PreStart::FreeGiftStart}, {this, &PreStart::FreeGiftEnd});
}

// Runs as an entry of ViewQueue, so both ways must end the turn: at once when the tab is missing,
// otherwise in the action given to EventHub::Open. sm_bTutFreeGift is raised before the window
// opens and lowered in that same action, ahead of the next entry.
void PreStart::FreeGiftStart() {
  if (!ActivityDataManager::HasTab(WelfareRewardUIType::FREE_GIFT)) return ViewQueue::End_ChangeExecute();
  Tut_Switch::sm_bTutFreeGift = true;
  EventHub::Open(WelfareRewardUIType::FREE_GIFT, "FreeGiftIcon", {this, [this] {
                                                                    Tut_Switch::sm_bTutFreeGift = false;
                                                                    CommonMarkDestroy(false);
                                                                    ViewQueue::End_ChangeExecute();
                                                                  }});
}

// The quest that follows asks for an upgraded reel.
void PreStart::FreeGiftEnd() {
  // The lesson is queued only while the current quest is Q01015; an id without a quest is passed
  // over. It goes through the queue as an entry of its own instead of opening on top of what is
  // shown.
  const auto quest = zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID);
  if (!quest || quest->m_strID != "Q01015") return;
  ViewQueue::Begin_Add(QueueType::Tutorial, [] { ZqUtil::TeachUpgrade(zq_PropType::PT_Reel); });
}

}  // namespace game
