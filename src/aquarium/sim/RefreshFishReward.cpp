/*
 * Estimates from the save and the server's time how far the psionic fish have grown, and gathers
 * the bonuses they give. EachIn hands out only fish with a known row and a valid star, which is
 * why its visitors index FishStar without checks. Fish whose row is a reward grow in the owned
 * tanks, and RefreshReward counts the full ones and sets the mark. The others give bonuses, but
 * only from the main tank. Growth is written back into the save's own fish.
 */
#include "aquarium/sim/RefreshFishReward.h"

#include <algorithm>

#include "aquarium/sim/UAquaData.h"
#include "core/ToolTime.h"
#include "data/tables/FishTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

template <class Visit>
void EachIn(std::string_view tank, Visit visit) {
  const Ptr<PsionicFish> fishes = zq_UserInfo::m_dicPsionicFish.value(tank);
  if (!fishes) return;
  for (const auto& [id, fish] : fishes->_PsionicFishInfo) {
    const Ptr<PsionicFishData> row = fish ? RefreshFishReward::RowOf(*fish) : nullptr;
    // With six entries in FishStar, stars 1 to 6 pass and 0 or 7 are skipped, so Star - 1 is a
    // valid index for the visitor.
    if (row && fish->Star >= 1 && fish->Star <= std::ssize(row->FishStar)) visit(*fish, *row);
  }
}

void Grow(PsionicFishInfo& fish, const PSFishEveryStar& star) {
  const auto since = DateTime::Parse(fish.PutInTime);
  // A full fish stays full. An unreadable time leaves the fish as it was, and a step of 0 would
  // divide by zero below.
  if (fish.Matured == 1 || !since || star.StarTime <= 0) return;
  // A start that lies ahead of the server's time counts as no time passed, not as negative growth.
  const double passed = std::max(0.0, (ToolTime::SerTimeNewest - *since).totalSeconds());
  fish.Matured = passed >= star.StarMaxTime;
  // Only whole steps count: with a StarTime of 60, a StarEffect of 5 and 150 seconds passed, 2.5
  // is cut to 2 and Growth is 10. From StarMaxTime on, StarMaxEffect replaces the product.
  fish.Growth = fish.Matured ? star.StarMaxEffect : star.StarEffect * static_cast<int>(passed / star.StarTime);
}

// On the button that leads to them, at home or beside the water.
Ref<Node> Mark() {
  const Ref<Component> screen = UI_ViewPool::Living("ViewInner_InGame");
  if (screen) return screen->node()->FindDeep("m_PsFishNew");
  const Ref<Node> button = Node::FindActive("m_btnAqua");
  return button ? button->Find("new") : nullptr;
}

}  // namespace

Ptr<PsionicFishData> RefreshFishReward::RowOf(const PsionicFishInfo& fish) {
  return zq_GameData::m_DicPsionicFish.value(fish.FId);
}

const PSFishEveryStar& RefreshFishReward::StarOf(const PsionicFishInfo& fish, int star) {
  // The fish must have a row. Star 0 wraps to a huge index, so at() throws for it as it does for
  // one past the end.
  return RowOf(fish)->FishStar.at(static_cast<std::size_t>(star - 1));
}

int RefreshFishReward::CountIn(std::string_view tank) {
  const Ptr<PsionicFish> fishes = zq_UserInfo::m_dicPsionicFish.value(tank);
  // Counts all entries, including those that EachIn would skip.
  return fishes ? static_cast<int>(fishes->_PsionicFishInfo.size()) : 0;
}

std::optional<float> RefreshFishReward::FindFishTime() {
  std::optional<float> shortest;
  for (const auto& [tank, fishes] : zq_UserInfo::m_dicPsionicFish) {
    EachIn(tank, [&shortest](const PsionicFishInfo& fish, const PsionicFishData& row) {
      const auto time = static_cast<float>(row.FishStar[static_cast<std::size_t>(fish.Star - 1)].StarTime);
      // Takes the length of a whole step, not what is left of the current one: steps of 60 and 300
      // give 60. value_or lets the first fish set the start.
      if (row.isReward() && time > 0) shortest = std::min(shortest.value_or(time), time);
    });
  }
  return shortest;
}

int RefreshFishReward::CalculationPsFishGrow() {
  int full = 0;
  if (!zq_UserInfo::AquaData()) return full;
  for (const std::string& tank : zq_UserInfo::AquaData()->m_ListUser) {
    EachIn(tank, [&full](PsionicFishInfo& fish, const PsionicFishData& row) {
      if (!row.isReward()) return;
      Grow(fish, row.FishStar[static_cast<std::size_t>(fish.Star - 1)]);
      // Counted after Grow, so fish that have just become full are included.
      full += fish.Matured == 1;
    });
  }
  return full;
}

void RefreshFishReward::RefreshReward() {
  num = CalculationPsFishGrow();
  if (const Ref<Node> mark = Mark()) mark->active(num > 0);
}

void RefreshFishReward::PsFishBattleAttribute() {
  // Cleared first, so fish that have left the main tank lose their effect.
  PsFishBonus = {};
  if (!zq_UserInfo::AquaData()) return;
  EachIn(zq_UserInfo::AquaData()->m_strMainAquaID, [](const PsionicFishInfo& fish, const PsionicFishData& row) {
    // Slot 0 stays unused; kinds 1 to 8 fit the array of nine, and others are left out.
    if (row.isReward() || row.StarType < 1 || row.StarType >= std::ssize(PsFishBonus)) return;
    PsFishBonus[static_cast<std::size_t>(row.StarType)] =
        row.FishStar[static_cast<std::size_t>(fish.Star - 1)].StarEffect;
  });
}

}  // namespace game
