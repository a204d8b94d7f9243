/*
 * Places the children of a node in rows and columns. Layouts that ask are gathered in one list,
 * which LayoutStep works through in the frame's Layout phase, passing over those that are neither
 * due nor changed in their children. LayOut picks and sorts the cells, leaves the positions to the
 * Place of Grid or Table, and then records the children for the next comparison.
 */
#include <algorithm>

#include "engine/frame.h"
#include "engine/log.h"
#include "engine/motion/bounds.h"
#include "engine/widgets.h"

namespace engine {

REGISTER(Layout, Component)
REGISTER(Grid, Layout)
REGISTER(Table, Layout)

struct LayoutStep {
  static std::vector<Ref<Layout>>& Asked() {
    static std::vector<Ref<Layout>>& asked = *new std::vector<Ref<Layout>>;
    return asked;
  }
  // The pointers are only compared, never followed. Since the comparison goes by order too, a
  // changed order counts as a change just as an added child does.
  static std::vector<const Life*> ChildrenOf(const Layout& layout) {
    std::vector<const Life*> lives;
    for (const Node* child : layout.node()->childNodes()) lives.push_back(child->life());
    return lives;
  }
  static void Step(float) {
    // Emptied before the walk: a layout that asks again while being laid out goes into the fresh
    // list for the next frame, and the list being walked stays as it is.
    const std::vector<Ref<Layout>> asked = std::exchange(Asked(), {});
    for (const Ref<Layout>& layout : asked) {
      if (!layout) continue;
      layout->m_asked = false;
      if (!layout->m_due && layout->m_children == ChildrenOf(*layout)) continue;
      Log::Guard("layout", [&] { layout->LayOut(); });
    }
  }
};
static const JoinFrame joined(Phase::Layout, &LayoutStep::Step);

void Layout::Ask() {
  // The flag keeps a layout from standing in the list twice, however often it asks in a frame.
  if (!std::exchange(m_asked, true)) LayoutStep::Asked().push_back(this);
}

void Layout::RepositionLater() {
  // Forces a layout even if the children are the same, as after a changed cell size. Ask alone
  // only has the children compared.
  m_due = true;
  Ask();
}

void Layout::Reposition() {
  // Places the cells now and still asks, so that children changed later in the frame, before the
  // Layout phase, are noticed. If nothing changes, the step does no second pass, because LayOut
  // clears m_due.
  Ask();
  LayOut();
}

void Layout::LayOut() {
  m_due = false;
  m_placed = true;
  std::vector<Ref<Node>> cells = node()->children();
  if (!withInactive) std::erase_if(cells, [](const Ref<Node>& cell) { return !cell->activeSelf(); });
  // Stable, so cells of equal name keep their order as children.
  if (sorted) std::ranges::stable_sort(cells, {}, [](const Ref<Node>& cell) { return cell->name(); });
  Place(cells);
  m_children = LayoutStep::ChildrenOf(*this);
  onReposition();
}

void Layout::OnStarted() {
  // A Reposition or a layout step may have come before the start; the work is not done twice then.
  if (!m_placed) Reposition();
}

namespace {

void PutAt(const Ref<Node>& cell, Vec2 place) { cell->localPosition({place.x, place.y, cell->localPosition().z}); }

// How much of a block lies left of and above its pivot.
Vec2 PartBefore(Pivot pivot) {
  switch (pivot) {
    case Pivot::TopLeft:
      return {0, 0};
    case Pivot::Top:
      return {0.5F, 0};
    case Pivot::TopRight:
      return {1, 0};
    case Pivot::Left:
      return {0, 0.5F};
    case Pivot::Center:
      return {0.5F, 0.5F};
    case Pivot::Right:
      return {1, 0.5F};
    case Pivot::BottomLeft:
      return {0, 1};
    case Pivot::Bottom:
      return {0.5F, 1};
    case Pivot::BottomRight:
      return {1, 1};
  }
  return {0, 0};
}

}  // namespace

void Grid::Place(const std::vector<Ref<Node>>& cells) {
  const std::size_t count = cells.size(),
                    line = perLine > 0 ? static_cast<std::size_t>(perLine) : std::max<std::size_t>(count, 1);
  const auto placeOf = [&](std::size_t along, std::size_t across) {
    const auto a = static_cast<float>(along), b = static_cast<float>(across);
    return downwards ? Vec2(b * cell.x, -a * cell.y) : Vec2(a * cell.x, -b * cell.y);
  };
  // The offset from the first cell to the far corner of the block. Seven cells with perLine 3, not
  // downwards, give along 2 and across 2, so (2 * cell.x, -2 * cell.y). With Pivot::Center, the
  // first cell then goes to (-cell.x, cell.y) and the block is centred on the origin.
  const Vec2 last = count == 0 ? Vec2(0) : placeOf(std::min(count, line) - 1, (count - 1) / line);
  const Vec2 first = last * PartBefore(pivot) * -1.0F;
  for (std::size_t i = 0; i < count; ++i) PutAt(cells[i], first + placeOf(i % line, i / line));
}

void Table::Place(const std::vector<Ref<Node>>& cells) {
  const std::size_t across = columns > 0 ? static_cast<std::size_t>(columns) : std::max<std::size_t>(cells.size(), 1);
  std::vector<Bounds> contents;
  // Rows are rounded up: 7 cells in 3 columns need (7 + 2) / 3 = 3. Without a positive column
  // count all cells share one row.
  std::vector<float> widths(across, 0), heights((cells.size() + across - 1) / across, 0);
  for (std::size_t i = 0; i < cells.size(); ++i) {
    Bounds content = Bounds::Of(*cells[i]);
    const Vec3 scale = cells[i]->localScale();
    content.low *= Vec2(scale.x, scale.y);
    content.high *= Vec2(scale.x, scale.y);
    widths[i % across] = std::max(widths[i % across], content.size().x + 2 * padding.x);
    heights[i / across] = std::max(heights[i / across], content.size().y + 2 * padding.y);
    contents.push_back(content);
  }
  Vec2 corner(0);  // the upper left one, of a row that goes down, else the lower left one
  for (std::size_t i = 0; i < cells.size(); ++i) {
    const float top = upwards ? corner.y + heights[i / across] : corner.y;
    // Puts the edges of the content, not the cell's origin, at the padding. With corner.x 0,
    // padding.x 5 and content.low.x -50, the cell goes to x = 55 and its left edge to 5.
    PutAt(cells[i], Vec2(corner.x + padding.x - contents[i].low.x, top - padding.y - contents[i].high.y));
    corner.x += widths[i % across];
    // After the last column, x returns to 0 and y moves by the height of the row just filled.
    if (i % across + 1 == across) corner = {0, corner.y + (upwards ? heights[i / across] : -heights[i / across])};
  }
}

}  // namespace engine
