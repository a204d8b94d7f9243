#include "quests/AchieveInfo.h"

#include <algorithm>

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "quests/achievements/MyAchievementData.h"
#include "quests/achievements/UI_PopupAch.h"
#include "ui/popup/ViewQueue.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

void AchieveInfo::ChangeAchvInfo(const std::vector<Ptr<::game::AchvInfo>>& list) {
  for (const Ptr<::game::AchvInfo>& one : list) {
    if (!one) continue;
    AchvInfo.Set(one->ID, one);
    PopAchv(*one);
  }
}

// Once it has exactly reached its goal. The server stops counting there.
void AchieveInfo::PopAchv(const ::game::AchvInfo& info) {
  const auto& rows = zq_GameData::m_listAchivData;
  const auto row = std::ranges::find(rows, info.ID, [](const auto& one) { return one->m_strCjId; });
  if (row == rows.end() || info.Prog != (*row)->m_nGoalNum) return;
  const std::string text = LocalizationFishS::Get(info.ID + "_02");
  const std::string goal = LocalizationFishS::Get(info.ID + "_04", {static_cast<int>(info.Prog)});
  ViewQueue::Begin_Add(QueueType::PopupAchievement, [text, goal] {
    const Ref<UI_PopupAch> popup = UI_PopupAch::GetInstance();
    if (!popup) return ViewQueue::End_ChangeExecute();
    popup->Init(text, goal);
    popup->In();
  });
}

bool AchieveInfo::IsShowPoint() {
  return std::ranges::any_of(MyAchievementData::GetMyAchvData(),
                             [](const MyAchievementData& one) { return one.State == Achievement::DoneNoGet; });
}

}  // namespace game
