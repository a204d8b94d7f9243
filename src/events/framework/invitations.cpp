/*
 * Puts the windows of events and the invitations to races and the world boss into ViewQueue. A
 * step that has nothing to show must call ViewQueue::End_ChangeExecute itself, and one that opens
 * a window leaves the end of the step to that window; otherwise the queue would stand still.
 * Preferences hold what has to be remembered: the place in the server's order of tabs, and how
 * often the present race and boss have been shown.
 */
#include "events/framework/invitations.h"

#include "boot/PreStart.h"
#include "data/zq_GameData.h"
#include "engine/device.h"
#include "engine/text.h"
#include "events/competitive/Race.h"
#include "events/competitive/ViewTiny_RaceInfos.h"
#include "events/competitive/ViewTiny_RaceTime.h"
#include "events/competitive/worldboss/ViewTiny_WorldBoss.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/EventHub.h"
#include "net/session/Netres.h"
#include "player/zq_UserInfo.h"
#include "quests/quests.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr const char *kRaceSeen = "RaceOpenPopup", *kBossSeen = "WBOpenPopup";

// Shows one of the hubs, as a step of the queue; `closed` follows it.
void ShowEvents(MainUIType hub, const char* visit, WelfareRewardUIType tab, const ActionDefault& closed = {}) {
  // The queue is released first, so what `closed` adds is queued after this step has ended.
  EventHub::Open(hub, tab, visit, [closed] {
    ViewQueue::End_ChangeExecute();
    closed();
  });
}

void ShowRewardsAfterLogin() {
  // The gifts window follows either way: queued when the events window closes, or at once if there
  // is none to show.
  if (ActivityDataManager::isHaveActOpen()) {
    return ShowEvents(MainUIType::REWARD, "UserLoad", WelfareRewardUIType::NULL2, &ZqUtil::RewardShowCtrl);
  }
  ViewQueue::End_ChangeExecute();
  ZqUtil::RewardShowCtrl();
}

// In the house who has seen it once is invited again.
void Invite(void (*popup)(std::string_view, int, int), const std::string& name, int seen) {
  // The last number is the highest count that still invites. With `seen` at 1 the house invites
  // and the fishing scene doesn't; at 2 neither does.
  if (UISceneManager::IsInMain()) popup(name + "_Main", seen, 1);
  if (UISceneManager::IsInGame()) popup(name + "_Game", seen, 0);
}

// Its time goes on, or its fish waits.
bool IsInContest() {
  const Ref<UISceneManager> scenes = UISceneManager::Instance;
  return Race::Type != RaceType::Null || (scenes && scenes->sceneType != InGameSceneType::Ordinary);
}

void ShowRaces(const std::string& event, int seen) {
  const Ref<ViewTiny_RaceInfos> races = IsInContest() ? nullptr : SingleView<ViewTiny_RaceInfos>::Instance();
  // An invitation that can't be shown isn't counted, so it isn't used up.
  if (!races) return ViewQueue::End_ChangeExecute();
  Preferences::Set(kRaceSeen, seen + 1);
  // Handed over before Show, so that the window has it from the moment it opens.
  races->actQueueEnd = &ViewQueue::End_ChangeExecute;
  races->Show();
  GoUtilS::Evt(event, "");
  ZqUtil::MainQuestCloseCtr();
}

void ShowWorldBoss(const std::string& event, int seen) {
  const Ref<ViewTiny_WorldBoss> boss = IsInContest() ? nullptr : SingleView<ViewTiny_WorldBoss>::Instance();
  if (!boss) return ViewQueue::End_ChangeExecute();
  Preferences::Set(kBossSeen, seen + 1);
  boss->In();
  // Here the queue is tied to the window instead of being given a callback.
  ViewQueue::EndsWith(boss);
  GoUtilS::Evt(event, "");
}

}  // namespace

// --- The windows of events

void ZqUtil::ShowActivityCtrl() {
  const std::string order = zq_UserInfo::m_MainTen->ActivityUIPop;
  // A changed order starts again from its first entry.
  if (Preferences::Text("localActUIPop") != order) {
    Preferences::Set("localActUIPop", order);
    Preferences::Set("RewardIndex", 0);
  }
  const std::vector<std::string> tabs = Text::Split(order, ",");
  int index = Preferences::Int("RewardIndex");
  // The index grows by one past each entry of 0 and so can run beyond the end; then it wraps to
  // the start.
  if (index < 0 || index >= std::ssize(tabs)) index = 0;
  // An entry of 0 names no tab. With the order "3,0,5" and index 1 the events window is left out,
  // the index becomes 2, and only the gifts window is queued.
  if (!tabs.empty() && Text::Int(tabs[static_cast<std::size_t>(index)]) != 0) {
    return ViewQueue::Begin_Add(QueueType::WelfareMainUI, &ShowRewardsAfterLogin);  // that window goes on in the order
  }
  Preferences::Set("RewardIndex", index + 1);
  RewardShowCtrl();
}

void ZqUtil::RewardShowCtrl() {
  // The queue types stand crosswise to the hubs: RewardMainUI is used for the WELDARE hub, and
  // WelfareMainUI for REWARD.
  ViewQueue::Begin_Add(QueueType::RewardMainUI,
                       [] { ShowEvents(MainUIType::WELDARE, "UserLoad", WelfareRewardUIType::NULL2); });
}

void ZqUtil::SigShowCtrl() {
  ViewQueue::Begin_Add(QueueType::WelfareMainUI,
                       [] { ShowEvents(MainUIType::REWARD, "FishSceneReturn", WelfareRewardUIType::SINGLE_CHARGE); });
}

// --- Races and the world boss

void ZqUtil::RacePopup() {
  if (zq_GameData::CanOpenFun("competitive")) IsPopupRaceUI();
  if (zq_GameData::CanOpenFun("Boss")) IsPopupWBUI();
}

void ZqUtil::IsPopupRaceUI() {
  // An id of -1 means that there is no race, and the count is cleared for the next one.
  if (Race::RaceID == -1) return Preferences::Set(kRaceSeen, 0);
  // Another id is a new race, so its invitations begin from 0.
  if (Preferences::Int("RaceId") != Race::RaceID) {
    Preferences::Set("RaceId", Race::RaceID);
    Preferences::Set(kRaceSeen, 0);
  }
  Invite(&PopupRaceUI, kRaceSeen, Preferences::Int(kRaceSeen));
}

namespace {

// Whether the boss is there. With each new one the invitations begin anew.
bool IsBossHere() {
  const Ptr<WorldBossActivity> boss = WorldBossActivity::GetCurrWoldBoss();
  if (!boss) return false;
  // A boss is told from the last one by its end time alone.
  const std::string end = boss->MActivityDate.EndTime.Text();
  if (Preferences::Text("WBBossTime") != end) {
    Preferences::Set("WBBossTime", end);
    Preferences::Set(kBossSeen, 0);
  }
  // Comes after the reset above, so a new boss clears the count even before it is active.
  return boss->MActiveState == ActivityState::Activiting;
}

}  // namespace

void ZqUtil::IsPopupWBUI() {
  if (IsBossHere()) Invite(&PopupWBUI, kBossSeen, Preferences::Int(kBossSeen));
}

void ZqUtil::HasSeenWBUI() {
  // IsBossHere must come first, since it clears the count for a new boss. Only 0 is raised to 1:
  // that uses up the invitation in the fishing scene, while the house may still invite once.
  if (IsBossHere() && Preferences::Int(kBossSeen) == 0) Preferences::Set(kBossSeen, 1);
}

void ZqUtil::PopupRaceUI(std::string_view evtName, int popupNum, int num) {
  if (num < popupNum) return;
  // The name is copied, because the view points into a temporary string of Invite that is gone
  // when the step runs.
  ViewQueue::Begin_Add(QueueType::RaceOpenPopup,
                       [event = std::string(evtName), popupNum] { ShowRaces(event, popupNum); });
}

void ZqUtil::PopupWBUI(std::string_view evtName, int popupNum, int num) {
  if (num < popupNum) return;
  ViewQueue::Begin_Add(QueueType::WBOpenPopup,
                       [event = std::string(evtName), popupNum] { ShowWorldBoss(event, popupNum); });
}

void ZqUtil::RaceClose(bool bCast) {
  if (!Tut_Switch::sm_bTutRaceOpen) {
    if (const Ref<ViewTiny_RaceTime> notice = SingleView<ViewTiny_RaceTime>::Instance()) notice->Show(bCast);
    return;
  }
  // The exchange sets the flag and tells what it was, so the lesson is started once, and further
  // calls do nothing while the flag stays set.
  if (!std::exchange(isShowTutRace, true)) PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutOpenRace, 0.4F));
}

}  // namespace game
