// What quests, achievements and the day's activity change, and what they ask for.
#include <algorithm>

#include "boot/PreStart.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "core/U.h"
#include "core/ZqUtil.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "events/competitive/Race.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/round/TargetFishing.h"
#include "hub/UI_HouseMenu.h"
#include "net/session/NetLogin.h"
#include "net/transport/messages/Messages.h"
#include "net/transport/records/QuestRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/AchieveInfo.h"
#include "quests/IconLiveness.h"
#include "quests/MainQuestSystem.h"
#include "quests/NewMainQuest.h"
#include "quests/QuestType.h"
#include "quests/RenwuSItem.h"
#include "quests/ViewX_QQQuest.h"
#include "scene/place/ScenePlace.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

void OpenMainQuest() { PreStart::Instance->MainQuestUICtr(MainQuest::ConditionOpen, true); }

// Tells whether the current main quest is of one of these kinds. While a race is on the answer is
// false, whatever the quest.
bool Asks(std::initializer_list<QuestType> kinds) {
  return Race::Type == RaceType::Null &&
         std::ranges::find(kinds, static_cast<QuestType>(zq_GameData::GetMainQuestType())) != kinds.end();
}

bool AsksHere(std::initializer_list<QuestType> kinds) {
  // The quest also has to belong to the stage that was entered last.
  return Asks(kinds) && zq_GameData::GetMainQuestScene() == ScenePlace::LastEnterStageIdx;
}

}  // namespace

// Spreads the quest part of a server reply over achievements, main quest, daily quests and season
// quests. The main quest may be missing from the reply and then stays as it is.
void ZqUtil::RefreshADMCtrl(const Ptr<ResADMInfo>& ResADM, bool IsRefresh) {
  if (!IsRefresh || !ResADM) return;
  AchieveInfo::ChangeAchvInfo(ResADM->A);
  if (const Ptr<MQuestInfo>& quest = ResADM->M) {
    MainQuestSystem::RefreshMainQuest(quest->Quest, quest->Prog, quest->NextID, false, false, false);
  }
  MainQuestSystem::RefreshDailyQuest(ResADM->D);
  MainQuestSystem::RefreshSeasonTheoryQuest(ResADM->ST);
}

void ZqUtil::MainQuestCloseCtr() { PreStart::Instance->MainQuestUICtr(MainQuest::ConditionClose, true); }

void ZqUtil::MainQuestCtr() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  // Before the first catch the quest window opens at once instead of waiting in the queue.
  if (player.m_nCatchCnt < 1) return OpenMainQuest();  // nothing else may come first
  const Ptr<zq_QuestData> quest = zq_GameData::GetMainQuestByID(player.CurrQuestID);
  // "Empty" means that no quest follows, so no window is queued. A quest that isn't found still
  // goes on to the queue.
  if (quest && quest->m_strNextQuestID == "Empty") return ViewQueue::End_ChangeExecute();
  ViewQueue::Begin_Add(QueueType::MainQuestOpen, &OpenMainQuest);
}

void ZqUtil::DailyQuestCompleteNum() {
  // Cleared ahead of the race test, so that during a race the count is 0 and not the one from
  // before.
  inotGetRewardNum = 0;
  if (Race::Type != RaceType::Null) return;
  const std::vector<Ptr<RenwuSItem>> quests = MainQuestSystem::GetQuestList_CurrDaily();
  inotGetRewardNum = static_cast<int>(std::ranges::count_if(quests, [](const auto& one) { return one->IsComplete(); }));
  // The count is stored by now; what is left is to tell the warning mark of the screen the player
  // is in, if that screen exists.
  if (UISceneManager::IsInGame()) {
    if (ViewX_QQQuest::Instance) ViewX_QQQuest::Instance->RedWarnCtrl();
  } else if (UI_HouseMenu::Instance) {
    UI_HouseMenu::Instance->DailyRedWarnCtrl();
  }
}

bool ZqUtil::IsPutInAquaQuest() { return AsksHere({QuestType::aquaputin, QuestType::aquakeep}); }
bool ZqUtil::IsSellFishQuest() { return AsksHere({QuestType::fishsellweight}); }
bool ZqUtil::IsQuestFish() {
  const Ptr<zq_FishData> fish = TargetFishing::CurFishData();
  // The quest's row is read only after Asks has confirmed the kind, because the condition is
  // compared with a fish id. The stage doesn't matter here, unlike for the two quests above.
  return fish && Asks({QuestType::fishid, QuestType::fishidgrade}) &&
         fish->m_strID == zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID)->m_strPerformCondition;
}

bool ZqUtil::IsCanLevelUp(int AddExp) {
  const SaveData_User& player = *zq_UserInfo::UserData();
  // Reaching the limit exactly is enough: with 90 points and a limit of 100, 10 more give true and
  // 9 give false.
  return player.m_iExp() + AddExp >= zq_GameData::GetMaxExp(player.m_nLevel());
}

std::optional<LevelUpClass> ZqUtil::GetNextOpenFunc() {
  const std::vector<LevelUpClass>& features = zq_GameData::dicPersonOpenFunc;
  // Needs the features sorted by rising level, and finds the first one above the player's. With
  // levels 3, 5 and 8, a player at 5 gets the one for 8; a player at 8 gets nothing.
  const auto next = std::ranges::upper_bound(features, zq_UserInfo::UserData()->m_nLevel(), {}, &LevelUpClass::level);
  return next == features.end() ? std::nullopt : std::optional(*next);
}

// Counts all records whose ID starts with "Fish" and leaves out the other records.
int ZqUtil::PopBookNew() {
  const auto isFish = [](const Ptr<FishingRec>& record) { return record->ID.starts_with("Fish"); };
  const auto count = std::ranges::count_if(zq_UserInfo::UserData()->m_listRecord, isFish);
  if (zq_DebugSwitch::HandBookLog) Debugger::Log("iPopNew : " + std::to_string(count));
  return static_cast<int>(count);
}

// --- The day's activity ---------------------------------------------------------------------------------------------

int ZqUtil::ReceiveLiveReward() {
  const Ptr<Liveness>& today = zq_UserInfo::UserData()->m_LiveInfo;
  if (!today) return 0;
  // A chest counts when its points are reached and it isn't among the rewards taken, which are
  // kept by their points as text. With 50 points, chests at 20, 40 and 60, and "20" taken, the
  // result is 1.
  return static_cast<int>(std::ranges::count_if(zq_GameData::m_listLiveRewData, [&](const auto& chest) {
    return today->LiveNum >= chest->LiveNum && !today->Reward.contains(std::to_string(chest->LiveNum));
  }));
}

void ZqUtil::ChangeUserLive(const Ptr<Liveness>& live, const Ptr<LivenessWeek>& liveWeek) {
  SaveData_User& player = *zq_UserInfo::UserData();
  // A missing part keeps the old value. Both are stored before the icon is set, since
  // ReceiveLiveReward counts from m_LiveInfo.
  if (live) player.m_LiveInfo = live;
  if (liveWeek) player.m_LiveWeekInfo = liveWeek;
  if (UISceneManager::IsInGame() && UISceneManager::Instance->sceneType == InGameSceneType::Ordinary) {
    const Ref<ViewInner_InGame> panel = ViewInner_InGame::Instance;
    if (panel && panel->icon_Live) panel->icon_Live->SetLiveReward(ReceiveLiveReward());
  } else if (UISceneManager::IsInMain() && UI_HouseMenu::Instance) {
    UI_HouseMenu::Instance->SetLiveRewardNum();
  }
}

void ZqUtil::RefreshLiveness() {
  const Ptr<Liveness>& last = zq_UserInfo::UserData()->m_LiveInfo;
  // Compares days, not hours, so the server is asked only when its date is later than that of the
  // stored activity.
  if (ToolTime::SerTimeNewest.date() <= ToolTime::StringToDate(last ? last->Date : "").date()) return;
  const auto reply = Ptr<proto::ResRefreshAllLive>::New();
  // Runs when the reply arrives and only stores the new values; unlike ChangeUserLive it doesn't
  // touch the icons.
  reply->Act = [](const std::vector<Any>& texts) {
    const Ptr<ResRefreshAllLive> res = U::parse<ResRefreshAllLive>(texts.at(0).value<std::string>());
    if (!res) return;
    if (res->DayLive) zq_UserInfo::UserData()->m_LiveInfo = res->DayLive;
    if (res->WeekLive) zq_UserInfo::UserData()->m_LiveWeekInfo = res->WeekLive;
  };
  NetLogin::Req(Ptr<proto::ReqRefreshAllLive>::New(nullptr), reply);
}

}  // namespace game
