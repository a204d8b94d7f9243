/*
 * Picks the rewards of the season pass out of the level table, adds them up and lays them out in a
 * grid. Of turns the rows of the table into a list, Sum and Special condense such lists, and Show
 * draws whichever list it is given.
 */
#include "events/season/SeasonRewards.h"

#include <algorithm>
#include <span>

#include "data/tables/EventTables.h"
#include "data/zq_GameData.h"
#include "engine/resources.h"
#include "engine/widgets.h"
#include "items/cells/ItemSmallPrefab.h"

namespace game {

namespace {

using Level = SeasonTheoryRewardData;

// Pointers to members let one loop go through the three numbered groups of columns in a row.
struct Slot {
  std::string Level::* id;
  int Level::*special, Level::*count, Level::*time;
};
// The order matters: SlotsOf gives the first slot to Track::Free and the other two to the
// remaining track.
constexpr Slot kSlots[] = {{&Level::ItemID1, &Level::Item1Special, &Level::ItemNum1, &Level::ItemTime1},
                           {&Level::ItemID2, &Level::Item2Special, &Level::ItemNum2, &Level::ItemTime2},
                           {&Level::ItemID3, &Level::Item3Special, &Level::ItemNum3, &Level::ItemTime3}};

std::span<const Slot> SlotsOf(SeasonRewards::Track track) {
  const std::span<const Slot> all(kSlots);
  if (track == SeasonRewards::Track::Both) return all;
  return track == SeasonRewards::Track::Free ? all.first(1) : all.subspan(1);
}

}  // namespace

SeasonRewards::List SeasonRewards::Of(Track track, int taken, int level) {
  List rewards;
  for (const Ptr<Level>& row : zq_GameData::listSeasonTheoryRewardData) {
    // `taken` is left out and `level` included: with 3 and 5 the rewards of levels 4 and 5 are
    // listed.
    if (row->Lv <= taken || row->Lv > level) continue;
    for (const Slot& slot : SlotsOf(track)) {
      const std::string& id = (*row).*slot.id;
      if (id.empty() || id == "Empty") continue;
      rewards.push_back({id, (*row).*slot.special, (*row).*slot.count, (*row).*slot.time});
    }
  }
  return rewards;
}

SeasonRewards::List SeasonRewards::Sum(const List& rewards) {
  List sum;
  for (const SeasonRewardShow& reward : rewards) {
    const auto known = std::ranges::find(sum, reward.ID, &SeasonRewardShow::ID);
    // Only the number grows; mark and time stay those of the first reward with this ID.
    known == sum.end() ? sum.push_back(reward) : void(known->iNum += reward.iNum);
  }
  return sum;
}

SeasonRewards::List SeasonRewards::Special(Track track) {
  const List all = Of(track);
  List special;
  std::ranges::copy_if(all, std::back_inserter(special), [](const auto& reward) { return reward.iIndexSort != 0; });
  // Being stable, the sort leaves rewards with equal marks in the order of the table.
  std::ranges::stable_sort(special, {}, &SeasonRewardShow::iIndexSort);
  for (SeasonRewardShow& shown : special) {
    for (const SeasonRewardShow& other : all) {
      // Adds what the same item brings under other marks: 5 under mark 1 and 20 under mark 0 show
      // as 25. Entries with the same mark stay apart. The numbers are read from `all`, which
      // doesn't change, so nothing is added twice over.
      if (other.ID == shown.ID && other.iIndexSort != shown.iIndexSort) shown.iNum += other.iNum;
    }
  }
  return special;
}

void SeasonRewards::Show(const Ref<Grid>& grid, const List& rewards, Look look) {
  const Ref<Node> list = grid->node();
  while (list->childCount() < rewards.size()) Resources::Make("View/Collaborative/ItemSmallPrefab", list);
  for (std::size_t i = 0; i < list->childCount(); ++i) {
    const Ref<Node> cell = list->Child(i);
    // Cells are kept for the next call: with five cells and three rewards the last two are hidden.
    cell->active(i < rewards.size());
    if (!cell->activeSelf()) continue;
    const SeasonRewardShow& reward = rewards[i];
    // Only marks above 0 glow, whereas Special takes in any mark but 0.
    const bool isLit = look == Look::Glowing && reward.iIndexSort > 0;
    cell->Get<ItemSmallPrefab>()->Init(reward.ID, reward.iNum, true, reward.iTime, isLit, look != Look::Bare);
  }
  grid->Reposition();
}

}  // namespace game
