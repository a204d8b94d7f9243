/*
 * Keeps each achievement record that a reply brings, and announces those whose progress has just
 * met the goal in the table. The announcements wait as finished texts in one list shared by the
 * functions here. The popup queue works it off: a step shows the front text and removes it, and
 * another step is asked for while any are left.
 */
#include "quests/AchieveInfo.h"

#include <algorithm>
#include <deque>

#include "core/Debugger.h"
#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "quests/achievements/UI_PopupAch.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

struct News {
  std::string text, description;
};
std::deque<News> news;

// The queue takes one popup of a kind at a time, and a fish can bring several achievements.
void ShowNext() {
  const Ref<UI_PopupAch> popup = news.empty() ? nullptr : UI_PopupAch::GetInstance();
  // Without a popup nothing would end this step later, so the waiting texts are dropped and the
  // step is ended here.
  if (!popup) {
    news.clear();
    return ViewQueue::End_ChangeExecute();
  }
  popup->Init(news.front().text, news.front().description);
  news.pop_front();
  popup->In();
}

void QueueNext() {
  if (!news.empty()) ViewQueue::Begin_Add(QueueType::PopupAchievement, &ShowNext, &QueueNext);
}

}  // namespace

void AchieveInfo::ChangeAchvInfo(const std::vector<Ptr<::game::AchvInfo>>& list) {
  for (const Ptr<::game::AchvInfo>& entry : list) {
    if (!entry) continue;
    ChangeAchvProg(entry);
    PopAchv(entry);
  }
}

void AchieveInfo::ChangeAchvProg(const Ptr<::game::AchvInfo>& entry) {
  if (entry) AchvInfo.Set(entry->ID, entry);
}

// Needs an entry that is not null; ChangeAchvInfo skips the null ones before it calls this.
void AchieveInfo::PopAchv(const Ptr<::game::AchvInfo>& entry) {
  const auto& rows = GetAchivDataList();
  const auto row = std::ranges::find(rows, entry->ID, [](const auto& one) { return one->m_strCjId; });
  // Equal, not at least: with a goal of 10 a report of 10 is announced, but 12 is not, nor is the
  // -1 of a reward already taken.
  if (row == rows.end() || entry->Prog != (*row)->m_nGoalNum) return;
  news.push_back({LocalizationFishS::Get(entry->ID + PostFix02),
                  LocalizationFishS::Get(entry->ID + PostFix04, {static_cast<int>(entry->Prog)})});
  QueueNext();
}

bool AchieveInfo::IsShowPoint() {
  return std::ranges::any_of(zq_GameData::m_listAchivData, [](const Ptr<zq_AchvData>& row) {
    const Ptr<::game::AchvInfo> own = AchvInfo.value(row->m_strCjId);
    // The test above 0 keeps out a taken reward (-1) and an untouched achievement, even where the
    // goal is 0.
    return own && own->Prog > 0 && own->Prog >= row->m_nGoalNum;
  });
}

const std::vector<Ptr<zq_AchvData>>& AchieveInfo::GetAchivDataList() {
  if (zq_GameData::m_listAchivData.empty()) Debugger::Log("archvInfo ----- GetAchivDataList null");
  return zq_GameData::m_listAchivData;
}

}  // namespace game
