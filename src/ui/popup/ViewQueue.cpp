#include "ui/popup/ViewQueue.h"

#include <algorithm>
#include <array>
#include <deque>

#include "boot/PreStart.h"
#include "engine/log.h"
#include "engine/scene_events.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/reel/pressToCast.h"
#include "hub/settings/zq_SettingData.h"
#include "hub/topbar/screens.h"
#include "payment/gifts.h"
#include "tutorial/Tut_Switch.h"
#include "ui/popup/MayOpen.h"
#include "ui/window/UISceneManager.h"

namespace game {

REGISTER(ViewQueue, Component)

namespace {

using enum QueueType;

// Who comes first. Kinds that nothing adds keep their places.
constexpr std::array kOrder{VersionBulletin,
                            LoginTip,
                            Board,
                            WelfareMainUI,
                            RewardMainUI,
                            MCardRenew,
                            Cheap01,
                            SigReCharge,
                            AccReCharge,
                            JewelExpand,
                            HandBook,
                            LevelUp,
                            OpenFunc,
                            FreeGift,
                            TutRace,
                            Tutorial,
                            MainQuestAnim,
                            MainQuestReward,
                            MainQuestRead,
                            MainQuestOpen,
                            OddsGift,
                            RankPromoted,
                            RankFrame,
                            FristPayGift,
                            OpenFishRank,
                            OpenEquipChallenge,
                            OpenActHero,
                            DailyOpenBox,
                            MapGiftOpen,
                            DailyReward,
                            Activity,
                            PopupAchievement,
                            RaceOpenPopup,
                            WBOpenPopup,
                            GoodPing,
                            TutRaceResult,
                            LoadShowTrialTime,
                            QueueType::RankChangeTip,
                            SeasonTheory};

struct Entry {
  bool pending = false;
  bool inGame = false;  // added in the fishing scene, where casting and the barrage must rest meanwhile
  ActionDefault start, end, afterwards;
};

std::array<Entry, kOrder.size()> entries;
std::deque<Entry> lessons;  // that wait for the present one's end
QueueType current = VersionBulletin;
QueueExecute step = QueueExecute::Nil;

// What the present entry ends with.
struct Watch {
  bool isOn = false, hasShown = false;
  Ref<IView> window;

  bool IsOver() {
    if (!isOn || !window) return isOn;
    const bool isOpen = window->Running() || UIManager::IsLifeOn(window.As<IView_Tiny>());
    hasShown |= isOpen;
    return hasShown && !isOpen;
  }
};
Watch watch;

Entry& Of(QueueType kind) { return entries[static_cast<std::size_t>(kind)]; }

bool IsPage(QueueType kind) {
  constexpr std::array pages{WelfareMainUI, RewardMainUI, RaceOpenPopup, WBOpenPopup, SeasonTheory};
  return std::ranges::find(pages, kind) != pages.end();
}

// Pages that come by themselves don't cover one that the player has gone to meanwhile, perhaps from the last of them.
// And the hand of the lesson on races leads away from wherever he is, so he has to have done with it.
bool MayStart(QueueType kind) {
  if (ZqUtil::IsCasting()) return false;  // it would lie over the fight
  if (kind == TutRace) return ZqUtil::MayOpenByItself();
  if (!IsPage(kind)) return true;
  const OpenScreen open = OpenScreen::Find();
  return !open.window || (kind == WBOpenPopup && open.kind == CurrUIView::WorldBoss);
}

// These wait for a lesson, and that may come to nothing.
bool IsLesson(QueueType kind) {
  return kind == FreeGift || kind == TutRace || kind == Tutorial || kind == OpenEquipChallenge;
}

bool HidesBarrage(QueueType kind) { return kind == MainQuestReward || kind == MainQuestRead || kind == Tutorial; }

void Start(QueueType kind) {
  const Entry entry = Of(kind);
  step = QueueExecute::Continue;
  watch = {};
  // A hint's hand gives way to a lesson's.
  if (IsLesson(kind) && PreStart::Instance) PreStart::Instance->CommonMarkDestroy(false);
  // A window that could not open, or whose opener is gone, will never report its end.
  const bool isDone = Log::Guard("ViewQueue", [&entry] { entry.start(); });
  if (!isDone || entry.start.empty()) ViewQueue::End_ChangeExecute();
  if (!entry.inGame) return;
  if (HidesBarrage(kind)) zq_SettingData::SetBullet(false);
  if (kind != MainQuestOpen) ZqUtil::PressToCastCtrl(false);
}

// What rested in the fishing scene goes on.
void FreeScreen(QueueType kind, const Entry& entry) {
  if (!entry.inGame) return;
  if (HidesBarrage(kind)) UI_InGame::BulletCtrl(true);
  ZqUtil::PressToCastCtrl(true);
}

void End(QueueType kind) {
  Entry entry = std::exchange(Of(kind), {});
  if (kind == Tutorial && !lessons.empty()) {
    Of(kind) = std::move(lessons.front());
    lessons.pop_front();
    Of(kind).afterwards = std::exchange(entry.afterwards, {});
  }
  step = QueueExecute::Nil;
  Log::Guard("ViewQueue", entry.end);
  FreeScreen(kind, entry);
  entry.afterwards();
}

}  // namespace

void ViewQueue::OnCreated() { RestoreQueue(); }

void ViewQueue::Begin_Add(QueueType kind, ActionDefault startAct, ActionDefault endAct) {
  Entry entry{true, UISceneManager::IsInGame(), std::move(startAct), std::move(endAct), {}};
  if (!Of(kind).pending) {
    Of(kind) = std::move(entry);
  } else if (kind == Tutorial) {
    const auto isSame = [&entry](const Entry& one) { return one.start.name() == entry.start.name(); };
    const bool isOver = current == kind && step == QueueExecute::End;  // as after a change of scene
    if ((isOver || !isSame(Of(kind))) && std::ranges::none_of(lessons, isSame)) lessons.push_back(std::move(entry));
  }
}

void ViewQueue::SetExecute(QueueExecute next) {
  constexpr int steps = 4;
  if (static_cast<int>(next) == (static_cast<int>(step) + 1) % steps) step = next;
}

void ViewQueue::EndsWith(const Ref<IView>& window) {
  if (step == QueueExecute::Continue) watch = {.isOn = true, .window = window};
}

bool ViewQueue::IsQueue() { return std::ranges::any_of(entries, &Entry::pending); }

bool ViewQueue::IsHeld() { return step == QueueExecute::Continue && !watch.IsOver() && !IsPage(current); }

void ViewQueue::End_To_Act(const ActionDefault& act) {
  for (std::size_t i = kOrder.size(); i-- > 0;) {
    if (!IsHaveQueue(kOrder[i])) continue;
    Of(kOrder[i]).afterwards += act;
    return;
  }
  act();
}

bool ViewQueue::IsHaveQueue(QueueType kind) { return Of(kind).pending; }
QueueType ViewQueue::CurrentQueueType() { return current; }

void ViewQueue::RestoreQueue() {
  const Entry showing = step == QueueExecute::Nil ? Entry() : Of(current);
  entries = {};
  lessons.clear();
  watch = {};
  step = QueueExecute::Nil;  // a window that still shows has no entry to end
  FreeScreen(current, showing);
}

void ViewQueue::RudiVize() {
  // What opened now would go with the scene, or lie over the next one.
  if (ViewInner_CommTops::IsOnTheWay() || SceneEvents::IsLeaving()) return;
  const auto stops = [](const Ref<IView_Tiny>& window) { return window->stopsQueue && window->Running(); };
  if (std::ranges::any_of(IView_Tiny::StackUI(), stops)) return;
  if (zq_EquipChallenge::m_ChallengeDif == EquipChallengeDif::Amateur) return;
  UpdateIt();
}

void ViewQueue::UpdateIt() {
  if (step == QueueExecute::Continue && watch.IsOver()) step = QueueExecute::End;
  const bool isLesson = step == QueueExecute::Continue && IsLesson(current);
  if (Tut_Switch::EndForgotten(isLesson) && isLesson) step = QueueExecute::End;
  for (std::size_t place = 0; place < kOrder.size(); ++place) {
    if (step == QueueExecute::Nil) {
      current = kOrder[place];
      if (!IsHaveQueue(current) || !MayStart(current)) continue;
      step = QueueExecute::Start;
      place = 0;
    }
    if (step == QueueExecute::Start && IsHaveQueue(current)) Start(current);
    if (step == QueueExecute::End && IsHaveQueue(current)) {
      End(current);
      place = 0;  // the next one follows in this frame
    }
  }
}

}  // namespace game
