/*
 * Writes the progress from server replies into the player's own quest records and hands out the
 * daily ones as a list. News is matched by id, and news about a quest the player doesn't have
 * changes no entry. The source for daily quests is m_listQuestDailyParam; dicQuestDaily is built
 * from it anew on every GetQuestList_CurrDaily, so lasting changes belong in the former.
 */
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "events/framework/ActivityDataManager.h"
#include "net/transport/records/ProgressRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "quests/FishQuestParam.h"
#include "quests/MainQuestSystem.h"
#include "quests/RenwuSItem.h"
#include "quests/quests.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UI_ViewPool.h"
#include "web/GoRecords.h"
#include "web/GoUtilS.h"

namespace game {

void MainQuestSystem::RefreshDailyQuest(const std::vector<Ptr<DQuestInfo>>& list) {
  if (list.empty() || !zq_GameData::CanOpenFun("daily")) return;
  for (const Ptr<DQuestInfo>& news : list) {
    const Ptr<zq_DailyQuestData> quest = zq_GameData::GetQuest(news->ID);
    if (!quest) continue;
    for (const Ptr<FishQuestParam>& own : zq_UserInfo::UserData()->m_listQuestDailyParam) {
      if (own->m_strQuestID != news->ID) continue;
      // An entry that has reached its target is left alone. With a target of 10, one at 7 takes
      // over an 8, while one at 10 keeps its value.
      if (own->m_iParam < static_cast<float>(quest->m_iParam)) own->m_iParam = news->Prog;
      constexpr int completed = 2;
      if (news->Prog == RenwuSItem::Daily_Complete) GoUtilS::DailyQuestEvent({.ID = news->ID, .State = completed});
    }
  }
  // Comes after the loop, so that the count sees all of the news.
  ZqUtil::DailyQuestCompleteNum();
}

void MainQuestSystem::RefreshSeasonTheoryQuest(const std::vector<Ptr<STQuestInfo>>& list) {
  const Ptr<SeasonTheory>& season = zq_UserInfo::UserData()->seasonTheory;
  if (list.empty() || !season) return;
  for (const Ptr<STQuestInfo>& news : list) {
    for (const Ptr<SeasonTheoryQuest>& own : season->Quest) {
      if (own->ID == news->ID) own->Prog = news->Prog;
    }
  }
  // The icon follows even when the season's window is closed; the window is redrawn just when it
  // is open.
  ActivityDataManager::SetSeasonShowIcon();
  if (OpenWindows::IsSeasonTheory()) UI_ViewPool::Find("ViewTiny_SeasonTheory")->Call("Renew");
}

Map<std::string, Ptr<RenwuSItem>>& MainQuestSystem::dicQuestDaily() {
  // Made once and never freed, so it can still be used while other static objects are being
  // destroyed at exit.
  static auto& quests = *new Map<std::string, Ptr<RenwuSItem>>;
  return quests;
}

// The first of those with one id wins.
void MainQuestSystem::RefreshAt_QuestDailyParam() {
  dicQuestDaily().clear();
  for (const Ptr<FishQuestParam>& own : zq_UserInfo::UserData()->m_listQuestDailyParam) {
    if (!dicQuestDaily().contains(own->m_strQuestID)) {
      dicQuestDaily().Add(own->m_strQuestID, Ptr<RenwuSItem>::New(own, RenwuType::Daily));
    }
  }
}

std::vector<Ptr<RenwuSItem>> MainQuestSystem::GetQuestList_CurrDaily() {
  if (!zq_GameData::CanOpenFun("daily")) return {};
  // Has to come first, since TryGetQuestList_Running merely reads the map and would return the
  // quests of the last build.
  RefreshAt_QuestDailyParam();
  return TryGetQuestList_Running(true);
}

std::vector<Ptr<RenwuSItem>> MainQuestSystem::TryGetQuestList_Running(bool haveDaily) {
  std::vector<Ptr<RenwuSItem>> running;
  if (!haveDaily) return running;
  for (const auto& [id, quest] : dicQuestDaily()) running.push_back(quest);
  return running;
}

}  // namespace game
