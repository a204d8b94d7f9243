// The bag's blocks, one below the other, with the chosen one at the top.
#include <algorithm>

#include "boot/PreStart.h"
#include "engine/widgets.h"
#include "items/ViewTiny_NewBag.h"
#include "tutorial/Tut_Switch.h"

namespace game {

namespace {

// Heights are taken off y, so blocks further down have smaller values.
constexpr float num = 90;     // where the top block stands
constexpr float kTitle = 45;  // above a block's cells
constexpr int kPerRow = 4;

void Put(const Ref<Node>& block, float y) { block->localPosition({0, y, 0}); }

// Finds blocks by prefix, in the order of gridName: "Rod" gives RodOcean, RodLake and RodRiver
// where they are listed.
std::vector<std::string> BlocksOf(std::string_view kind) {
  std::vector<std::string> blocks;
  for (const char* block : ViewTiny_NewBag::gridName) {
    if (std::string_view(block).starts_with(kind)) blocks.emplace_back(block);
  }
  return blocks;
}

}  // namespace

// Stacks the blocks in the order of gridName and keeps each height in m_gridVet3Y, from which the
// later moves are worked out.
Routine ViewTiny_NewBag::ReposTable(bool) {
  m_gridVet3Y.clear();
  m_grid.clear();
  float extra = 0, y = num;
  for (std::size_t i = 0; i < gridName.size(); ++i) {
    const std::size_t cells = m_gridByBagItem[i]->node()->children().size();
    const std::size_t rows = cells / kPerRow;
    Put(m_TableGo[i], y);
    m_grid[gridName[i]] = m_TableGo[i];
    if (cells < 2 * kPerRow) extra = 0.4F;
    // With 8 cells and extra still 0, the height is 2 * m_TableDistance + 45.
    const float height = static_cast<float>(rows) * (m_TableDistance + extra) + kTitle - (rows > 1 ? extra : 0);
    m_gridVet3Y[gridName[i]] = height;
    y -= height;
    if (i + 1 == gridName.size()) m_TableGo[i]->Get<Widget>()->height(static_cast<float>(rows) * m_TableDistance + 50);
  }
  // Needs the heights from the loop above, since it adds them up for each kind.
  SetEveryNum();
  m_scrollViewByBagItem->Reset();
  co_await NextFrame();
  // Off and on again a frame later, so that the view is enabled anew with the blocks in place.
  m_scrollViewByBagItem->node()->active(false);
  m_scrollViewByBagItem->node()->active(true);
}

// Returns the places to their starting order, 1 being the top. They must agree with the stacking
// in ReposTable. The sums are cleared first because the loop adds to them.
void ViewTiny_NewBag::SetEveryNum() {
  m_TypeIndex = {{"Rod", 1}, {"Reel", 2}, {"Line", 3}, {"Lure", 4}};
  m_RodIndex = {{"RodOcean", 1}, {"RodLake", 2}, {"RodRiver", 3}};
  m_ReelIndex = {{"ReelOcean", 1}, {"ReelLake", 2}, {"ReelRiver", 3}};
  m_gridPaVet3Y.clear();
  for (const auto& [kind, place] : m_TypeIndex) {
    for (const std::string& block : BlocksOf(kind)) m_gridPaVet3Y[kind] += m_gridVet3Y[block];
  }
}

void ViewTiny_NewBag::ChangGridPos(BagViewItemType itemType, bool showTut) {
  currItemType = itemType;
  const bool isRod = itemType == BagViewItemType::Rod, isReel = itemType == BagViewItemType::Reel;
  // Whatever is not a rod, reel or lure counts as "Line".
  const std::string kind = isRod ? "Rod" : isReel ? "Reel" : itemType == BagViewItemType::Lure ? "Lure" : "Line";
  ChangTypePos(kind);
  if (isRod || isReel) {
    // Kind and group together must form a key of the index, as "Rod" and "Lake" form "RodLake".
    ChangGroupPos(isRod ? m_RodIndex : m_ReelIndex, kind + m_EquipTypeGroup);
  } else {
    Put(m_grid.at(kind), num);
  }
  if (showTut && Tut_Switch::sm_bTutUpgrade) PreStart::GoCoroutine(Tut_Switch::WaitToTut(&Tut_Switch::TutUpgrade, 0));
}

// Moves the kinds above the chosen one down by its height and leaves its own blocks to the caller.
// With Line at 3, Rod goes from 1 to 2 and Reel from 2 to 3, while Lure at 4 stays.
void ViewTiny_NewBag::ChangTypePos(std::string_view typeKey1) {
  const int place = m_TypeIndex.at(typeKey1);
  if (place == 1) return;
  for (auto& [kind, below] : m_TypeIndex) {
    if (below >= place) continue;
    ++below;
    for (const std::string& block : BlocksOf(kind)) {
      Put(m_grid.at(block), m_grid.at(block)->localPosition().y - m_gridPaVet3Y.at(typeKey1));
    }
  }
  m_TypeIndex[std::string(typeKey1)] = 1;
}

// Reorders the blocks within one kind. Choosing RodRiver from Ocean 1, Lake 2, River 3 gives River
// 1, Ocean 2, Lake 3. The sum of the heights stays the same, so the kinds below need not move.
void ViewTiny_NewBag::ChangGroupPos(Map<std::string, int>& m_index, const std::string& typeKey2) {
  const int place = m_index.at(typeKey2);
  for (auto& [block, below] : m_index) {
    if (below < place) ++below;
  }
  m_index[typeKey2] = 1;
  std::vector<std::pair<int, std::string>> blocks;
  for (const auto& [block, below] : m_index) blocks.emplace_back(below, block);
  // The place comes first in each pair, so this sorts from top to bottom.
  std::ranges::sort(blocks);
  float y = num;
  for (const auto& [below, block] : blocks) {
    Put(m_grid.at(block), y);
    y -= m_gridVet3Y.at(block);
  }
}

void ViewTiny_NewBag::JumpGivenType(std::string_view water, BagViewItemType type) {
  if (water != "Lake") return;
  // These targets are fixed and do not follow the block heights.
  if (type == BagViewItemType::Rod) m_scrollViewByBagItem->SpringTo({0, 648, 0}, 15);
  if (type == BagViewItemType::Reel) m_scrollViewByBagItem->SpringTo({0, 2100, 0}, 25);
}

}  // namespace game
