/*
 * Joins the table of achievements with the player's own progress into a sorted list, built from
 * scratch at each call.
 */
#include "quests/achievements/MyAchievementData.h"

#include <algorithm>

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "quests/AchieveInfo.h"

namespace game {

std::vector<MyAchievementData> MyAchievementData::GetMyAchvData() {
  constexpr float rewarded = -1;
  std::vector<MyAchievementData> all;
  for (const Ptr<zq_AchvData>& row : zq_GameData::m_listAchivData) {
    if (row->m_iTitleShow == 0 && row->m_iDescShow == 0) continue;
    const Ptr<AchvInfo> own = AchieveInfo::AchvInfo.value(row->m_strCjId);
    const float done = own ? own->Prog : 0;
    // A goal of 0 counts as reached.
    const float percent = row->m_nGoalNum > 0 ? done / row->m_nGoalNum : 1;
    // The mark -1 has to be tested first: with a goal of 10 it gives a percent of -0.1, which
    // would pass for None.
    const Achievement state = done == rewarded ? Achievement::Get
                              : percent >= 1   ? Achievement::DoneNoGet
                                               : Achievement::None;
    all.push_back({row, state, std::min(percent, 1.0F), done});
  }
  // Stable, so that equals keep the order of the table.
  std::ranges::stable_sort(all, [](const MyAchievementData& a, const MyAchievementData& b) {
    return a.State != b.State ? a.State < b.State : a.Percent > b.Percent;
  });
  return all;
}

}  // namespace game
