/*
 * Builds the market's list of rods and reels and filters it by grade, water and kind. RefreshUI
 * makes the rows from the bag's lists, while a changed filter only shows or hides existing rows
 * through ShowChoosed. Both use Passes, so a rebuilt list keeps the player's choice.
 */
#include "items/market/MarketPanel.h"

#include <algorithm>
#include <array>

#include "engine/widgets.h"
#include "items/StoreItem.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

REGISTER(MarketCell, Component)
REGISTER(MarketPanel, Component)

namespace {

// What can be chosen, first "all".
constexpr std::array kGrades{"_All",           "_Market_Grade5", "_Market_Grade4",
                             "_Market_Grade3", "_Market_Grade2", "_Market_Grade1"};
constexpr std::array kWaters{"_All", "_Market_Ocean", "_Market_Lake", "_Market_River"};
// Runs parallel to kWaters: the position chosen there picks the value here, so both must keep the
// same order and length.
constexpr std::array kWaterTypes{"", "Ocean", "Lake", "River"};
constexpr std::size_t kGear = 6;  // of the bag's lists: rods and reels

template <std::size_t Count>
void Offer(const Ref<PopupList>& list, const std::array<const char*, Count>& keys) {
  for (const char* key : keys) list->items.push_back(LocalizationFishS::Get(key));
  list->SetSilently(list->items.front());
}

// The list holds translated texts, so the choice is found by its position, not by its key. A text
// that is not in the list counts as 0, which is "all".
std::size_t Chosen(const PopupList& list) {
  const auto at = std::ranges::find(list.items, list.value());
  return at == list.items.end() ? 0 : static_cast<std::size_t>(at - list.items.begin());
}

}  // namespace

void MarketPanel::OnCreated() {
  Offer(uiPopup_Grade, kGrades);
  Offer(uiPopup_Water, kWaters);
  uiPopup_Grade->onChange = uiPopup_Water->onChange = {this, &MarketPanel::ShowChoosed};
  uiToggle_Rod->onChange = {this, [this] { ChooseKind(uiToggle_Rod, uiToggle_Reel); }};
  uiToggle_Reel->onChange = {this, [this] { ChooseKind(uiToggle_Reel, uiToggle_Rod); }};
  RefreshUI();
}

void MarketPanel::Above(int depth) { scroll->panel()->depth(depth + 1); }

void MarketPanel::ChooseKind(const Ref<Toggle>& chosen, const Ref<Toggle>& other) {
  // Switching one kind on puts the other off, but switching it off leaves both off, and then rods
  // and reels are shown together.
  if (chosen->value()) other->SetSilently(false);
  ShowChoosed();
}

void MarketPanel::RefreshUI() {
  for (const Ref<Node>& cell : grid_Items->node()->children()) Destroy(cell);
  const auto& lists = BagDataTool::GetAllItenList();
  for (std::size_t i = 0; i < kGear; ++i) {
    for (const Ptr<StoreItem>& item : lists[i]) {
      // Items the panel does not list get no row at all; those that merely fail the filter get a
      // hidden one, ready for a later choice.
      if (!Lists(*item)) continue;
      const Ref<Node> cell = go_Item->root->Copy(grid_Items->node());
      cell->name(item->m_strPropID);
      cell->active(Passes(*item));
      cell->Get<MarketCell>()->Initialize(item);
    }
  }
  grid_Items->Reposition();
}

bool MarketPanel::Passes(const StoreItem& item) const {
  const std::size_t grade = Chosen(*uiPopup_Grade), water = Chosen(*uiPopup_Water);
  const bool isRod = item.m_viewItemType == BagViewItemType::Rod;
  // Grades are offered from high to low: position 1 gives 6 - 1 = 5, position 5 gives 1. A kind's
  // toggle works by shutting out the other kind.
  return (grade == 0 || item.m_nGrade == static_cast<int>(kGrades.size() - grade)) &&
         (water == 0 || item.m_WaterType == kWaterTypes[water]) && (isRod || !uiToggle_Rod->value()) &&
         (!isRod || !uiToggle_Reel->value());
}

void MarketPanel::ShowChoosed() {
  for (const Ref<Node>& cell : grid_Items->node()->children()) {
    if (const Ref<MarketCell> row = cell->Get<MarketCell>()) cell->active(Passes(*row->mainData));
  }
  grid_Items->Reposition();
  scroll->Reset();
}

}  // namespace game
