/*
 * Passes the news that comes with server replies on to achievements and to the main, daily and
 * season quests, and tells what the main quest asks for right now. RefreshADMCtrl is the way in,
 * for replies that carry such news and for QuestNews, which brings it alone. DailyQuestCompleteNum
 * counts the daily quests that are done and has the warnings on screen follow.
 */
#include "quests/quests.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/DebugSwitches.h"
#include "core/Debugger.h"
#include "core/ToolTime.h"
#include "data/tables/EventTables.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/json.h"
#include "events/competitive/Race.h"
#include "fishing/round/TargetFishing.h"
#include "handbook/HandBookSInfo.h"
#include "hub/house/UI_HouseMenu.h"
#include "net/session/Ask.h"
#include "net/session/CommonRes.h"
#include "net/transport/records/ProgressRecords.h"
#include "net/transport/records/QuestRecords.h"
#include "player/levels.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/AchieveInfo.h"
#include "quests/MainQuestSystem.h"
#include "quests/NewMainQuest.h"
#include "quests/QuestType.h"
#include "quests/RenwuSItem.h"
#include "quests/ViewX_QQQuest.h"
#include "quests/liveness.h"
#include "scene/place/ScenePlace.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/UISceneManager.h"

namespace game {

namespace {

void OpenMainQuest() { PreStart::Instance->MainQuestUICtr(MainQuest::ConditionOpen, true); }

// Never true during a race, whatever the quest asks for.
bool Asks(std::initializer_list<QuestType> kinds) {
  return Race::Type == RaceType::Null &&
         std::ranges::find(kinds, static_cast<QuestType>(zq_GameData::GetMainQuestType())) != kinds.end();
}

// Besides the kind, the quest's scene must be the stage that was entered last.
bool AsksHere(std::initializer_list<QuestType> kinds) {
  return Asks(kinds) && zq_GameData::GetMainQuestScene() == ScenePlace::LastEnterStageIdx;
}

// After a reply that has no room for it.
struct QuestNews : CommonRes {
  void DoRes(const Content& content) override {
    ZqUtil::RefreshADMCtrl(FromJson<ResADMInfo>(content.value_or("")), true);
  }
};
REGISTER(QuestNews, CommonRes)

}  // namespace

void ZqUtil::RefreshADMCtrl(const Ptr<ResADMInfo>& ResADM, bool IsRefresh) {
  // Replies can pass on their news unchecked, as a missing one ends here.
  if (!IsRefresh || !ResADM) return;
  AchieveInfo::ChangeAchvInfo(ResADM->A);
  if (const Ptr<MQuestInfo>& quest = ResADM->M) {
    // As progress, this can't change the quest's id; NextID is merely tested for being there. A
    // quest that is accepted or rewarded needs the other kinds of news.
    MainQuestSystem::RefreshMainQuest(quest->Quest, quest->Prog, quest->NextID, MainQuestSystem::News::Progress);
  }
  MainQuestSystem::RefreshDailyQuest(ResADM->D);
  MainQuestSystem::RefreshSeasonTheoryQuest(ResADM->ST);
}

void ZqUtil::MainQuestCloseCtr() { PreStart::Instance->MainQuestUICtr(MainQuest::ConditionClose, true); }

void ZqUtil::MainQuestCtr() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  if (player.m_nCatchCnt < 1) return OpenMainQuest();  // nothing else may come first
  const Ptr<zq_QuestData> quest = zq_GameData::GetMainQuestByID(player.CurrQuestID);
  // After the last quest there is nothing to open, so the queue is told to go on. A quest without
  // a row in the table is still queued.
  if (quest && quest->m_strNextQuestID == "Empty") return ViewQueue::End_ChangeExecute();
  ViewQueue::Begin_Add(QueueType::MainQuestOpen, &OpenMainQuest);
}

void ZqUtil::DailyQuestCompleteNum() {
  // Reset before the test, so the count is 0 throughout a race.
  inotGetRewardNum = 0;
  if (Race::Type != RaceType::Null) return;
  // This builds the list anew, so the count fits the entries as they are now. If daily quests
  // aren't open yet, the list is empty and the count stays 0.
  const std::vector<Ptr<RenwuSItem>> quests = MainQuestSystem::GetQuestList_CurrDaily();
  inotGetRewardNum = static_cast<int>(std::ranges::count_if(quests, [](const auto& one) { return one->IsComplete(); }));
  if (UISceneManager::IsInGame()) {
    if (ViewX_QQQuest::Instance) ViewX_QQQuest::Instance->RedWarnCtrl();
  } else if (UI_HouseMenu::Instance) {
    UI_HouseMenu::Instance->DailyRedWarnCtrl();
  }
}

bool ZqUtil::IsPutInAquaQuest() { return AsksHere({QuestType::aquaputin, QuestType::aquakeep}); }
bool ZqUtil::IsSellFishQuest() { return AsksHere({QuestType::fishsellweight}); }
// Unlike the two above, this holds in any scene. It needs a current fish whose id is the one in
// the quest's condition, and the quest's row is read just when the kind fits.
bool ZqUtil::IsQuestFish() {
  const Ptr<zq_FishData> fish = TargetFishing::CurFishData();
  return fish && Asks({QuestType::fishid, QuestType::fishidgrade}) &&
         fish->m_strID == zq_GameData::GetMainQuestByID(zq_UserInfo::UserData()->CurrQuestID)->m_strPerformCondition;
}

}  // namespace game
