/*
 * A small ring of cells serves a long list: an entry uses the cell at its number modulo the ring's
 * size, so neighbouring entries never claim the same one. Build finds the view and puts it back to
 * its start, Refill sizes the ring and fills it, and Follow binds entries anew as the view moves.
 * Build has to come first, as it sets the view, cell and direction that the others use.
 */
#include "ui/list/RecyclingList.h"

#include <algorithm>
#include <cmath>

#include "engine/widgets.h"

namespace game {

REGISTER(RecyclingList, Component)

namespace {

constexpr int kSpare = 3, kSpareBefore = 2;

}  // namespace

struct RecyclingList::Axis {
  int index;   // 0: x, 1: y
  float cell;  // the length of one
};

RecyclingList::Axis RecyclingList::axis() const {
  const int index = m_view->movement == Movement::Horizontal ? 0 : 1;
  return {index, Get<Grid>()->cell[index]};
}

void RecyclingList::Build(const Ref<Node>& cell, Way way, int count, Fill fill) {
  m_cell = cell;
  m_way = way;
  if (!m_view) {
    m_view = node()->Above<ScrollView>();
    // Read at the first Build only, so later ones return to the original place and not to wherever
    // the list was scrolled.
    m_start = m_view->node()->localPosition();
  }
  m_view->StopSpring();
  m_view->momentum(Vec3(0));
  m_view->MoveBy(Vec2(m_start - m_view->node()->localPosition()));
  m_fit = static_cast<int>(std::nearbyint(m_view->panel()->clipSize()[axis().index] / axis().cell));
  for (const Ref<Node>& old : node()->children()) Destroy(old);
  m_cells.clear();
  Get<Grid>()->onReposition = {this, &RecyclingList::PlaceAll};
  Refill(count, std::move(fill));
}

void RecyclingList::Refill(int count, Fill fill) {
  m_count = count;
  m_fill = std::move(fill);
  MakeCells();
  // The last cell must not pass the last entry: with 100 entries and 8 cells the row ends at 92.
  m_row = std::clamp(RowInView(), 0, m_count - static_cast<int>(m_cells.size()));
  m_first = m_row;
  for (std::size_t i = 0; i < m_cells.size(); ++i) Bind(m_first + static_cast<int>(i));
  if (RowInView() > std::max(m_count - m_fit, 0)) SpringBack();
}

void RecyclingList::MakeCells() {
  const auto needed = static_cast<std::size_t>(std::min(m_count, m_fit + kSpare));
  for (; m_cells.size() > needed; m_cells.pop_back()) Destroy(m_cells.back());
  while (m_cells.size() < needed) {
    m_cells.push_back(m_cell->CopyInto(node()));
    m_cells.back()->active(true);
  }
  const bool isRecycled = m_count > m_fit + kSpare, springs = !m_view->stillWhenItFits && m_count <= m_fit;
  // A short list follows the view only if onMove has a listener by now; one that is set later is
  // not called until the next Refill.
  m_view->panel()->onClipMove = isRecycled || onMove ? ActionDefault(this, &RecyclingList::Follow) : nullptr;
  m_view->onMomentum = springs ? ActionDefault(this, &RecyclingList::SpringBack) : nullptr;
}

void RecyclingList::SpringBack() { m_view->SpringTo(m_start, 8); }

int RecyclingList::RowInView() const {
  const Vec3 moved = m_start - m_view->node()->localPosition();
  // The sign of the way makes progress positive: for Back with cells of 100, a panel moved by 250
  // gives -250 * -1 / 100 = 2.5, so row 2.
  return static_cast<int>(std::floor(moved[axis().index] * static_cast<float>(m_way) / axis().cell));
}

void RecyclingList::Follow() {
  const int inView = RowInView();
  if (inView < 0) return;
  onMove();
  const int row = std::min(inView, m_count - static_cast<int>(m_cells.size()));
  if (row == m_row) return;
  // On the way forward all spare cells wait behind the view, on the way back some before it.
  const int before = m_first, size = static_cast<int>(m_cells.size());
  // With 8 cells, going on from row 10 to 11 starts them at 11, and going back to 10 starts them
  // at 8. The min matters near the start: from row 2 to 1 the first entry stays 0 and does not
  // become 1.
  m_first = row > m_row ? row : std::min(before, row >= kSpareBefore ? row - kSpareBefore : row);
  m_row = row;
  for (int entry = m_first; entry < m_first + size; ++entry) {
    // Entries that already had a cell keep it, as their number leads to the same one.
    if (entry < before || entry >= before + size) Bind(entry);
  }
}

const Ref<Node>& RecyclingList::CellOf(int entry) const {
  return m_cells.at(static_cast<std::size_t>(entry) % m_cells.size());
}

void RecyclingList::Bind(int entry) {
  Place(entry);
  m_fill(CellOf(entry), entry);
}

void RecyclingList::Place(int entry) {
  Vec3 place(0);
  place[axis().index] = static_cast<float>(m_way) * static_cast<float>(entry) * axis().cell;
  CellOf(entry)->localPosition(place);
}

void RecyclingList::PlaceAll() {
  for (std::size_t i = 0; i < m_cells.size(); ++i) Place(m_first + static_cast<int>(i));
}

std::vector<Ref<Node>> RecyclingList::cells() const {
  std::vector<Ref<Node>> sorted;
  // The ring seldom begins with the first entry: if that is 10 among 8 cells, cell 2 comes first.
  for (std::size_t i = 0; i < m_cells.size(); ++i) sorted.push_back(CellOf(m_first + static_cast<int>(i)));
  return sorted;
}

}  // namespace game
