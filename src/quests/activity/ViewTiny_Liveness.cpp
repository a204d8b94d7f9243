/*
 * Lists what earns points today and places the chests of the day and the week. LiveCtrl does the
 * work from the player's record and the tables, reusing the cells of an earlier call. Show reaches
 * it through LiveRefreshCtrl before the window opens, and Renew calls it again without resetting
 * the scroll.
 */
#include "quests/activity/ViewTiny_Liveness.h"

#include <algorithm>

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "net/transport/records/QuestRecords.h"
#include "player/zq_UserInfo.h"
#include "quests/activity/LiveBox.h"
#include "quests/activity/LiveTerm.h"
#include "quests/liveness.h"
#include "ui/reward/BoxReward.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(ViewTiny_Liveness, IView_Tiny)

void ViewTiny_Liveness::Show() {
  LiveRefreshCtrl();
  Open();
}

// A new day begins at nothing.
void ViewTiny_Liveness::LiveRefreshCtrl() {
  LiveCtrl();
  m_scroll->Reset();
  ZqUtil::RefreshLiveness();
}

// Gives the first cells under the parent, copying the template until there are enough. The
// template must lie outside the parent, or it would be handed out as a cell itself. Cells are
// added but not removed, which fits counts that come from the tables.
template <class Cell>
std::vector<Ref<Cell>> ViewTiny_Liveness::Cells(const Ref<Node>& parent, const Ref<Cell>& cell, std::size_t count) {
  std::vector<Ref<Cell>> cells;
  cell->node()->active(false);
  while (parent->childCount() < count) cell->node()->CopyInto(parent)->active(true);
  for (std::size_t i = 0; i < count; ++i) cells.push_back(parent->Child(i)->template Get<Cell>());
  return cells;
}

void ViewTiny_Liveness::LiveCtrl() {
  const SaveData_User& player = *zq_UserInfo::UserData();
  const Liveness today = player.m_LiveInfo ? *player.m_LiveInfo : Liveness();
  m_lblNow->text(std::to_string(today.LiveNum));
  m_lblWeek->text(LocalizationFishS::Get("_WeekActivity") + " " +
                  std::to_string(player.m_LiveWeekInfo ? player.m_LiveWeekInfo->LiveNum : 0));

  std::vector<Ptr<LivenessData>> rows;
  // LiveTerm::Init can't work with a type that has no entry.
  std::ranges::copy_if(zq_GameData::m_listLiveData, std::back_inserter(rows),
                       [](const auto& row) { return LiveTerm::IsKnown(*row); });
  // What is still to be done comes first; each part keeps the order of the table.
  std::ranges::stable_partition(rows, [&today](const auto& row) { return !LiveTerm::IsDone(*row, today); });
  const auto terms = Cells(m_rows->node(), m_term, rows.size());
  for (std::size_t i = 0; i < rows.size(); ++i) terms[i]->Init(*rows[i], today);
  m_rows->Reposition();

  // Starts at 1, so the divisions below can't be by zero. Weekly chests don't count, because the
  // bar measures the day.
  float most = 1;
  std::vector<Ptr<LivenessRewardsData>> day, week;
  for (const Ptr<LivenessRewardsData>& chest : zq_GameData::m_listLiveRewData) {
    (chest->Type == 1 ? day : week).push_back(chest);
    if (chest->Type == 1) most = std::max(most, static_cast<float>(chest->LiveNum));
  }
  m_progress->value(Math::Clamp01(static_cast<float>(today.LiveNum) / most));
  const auto dayBoxes = Cells(m_dayBoxes, m_box, day.size()), weekBoxes = Cells(m_weekBoxes, m_box, week.size());
  const float length = m_progress->Get<Widget>()->width();
  for (std::size_t i = 0; i < day.size(); ++i) {  // along the bar
    // With 100 as the most and a bar 500 wide, the chest for 60 points lies at 300.
    dayBoxes[i]->node()->localPosition({length * static_cast<float>(day[i]->LiveNum) / most, 0, 0});
    dayBoxes[i]->Init(day[i], i, m_inside);
  }
  for (std::size_t i = 0; i < week.size(); ++i) {
    // Weekly chests have no bar to follow and stand at 0, 110, 220 and so on.
    weekBoxes[i]->node()->localPosition({static_cast<float>(i) * 110, 0, 0});
    weekBoxes[i]->Init(week[i], i, m_inside);
  }
}

}  // namespace game
