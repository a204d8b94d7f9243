/*
 * Arranges a row or column anew in LateTick when the sizes of what it shows have changed. Follow
 * takes over the settings from the box that the reader filled, Now builds such a box again from
 * the children of the moment, and Arrange compares its sizes with the last ones before it moves
 * anything.
 */
#include "engine/layout/live.h"

#include <algorithm>

#include "engine/widgets.h"

namespace engine {

REGISTER(LiveLayout, Component)

void LiveLayout::Follow(LayoutBox& box) {
  isColumn = box.kind == LayoutBox::Column;
  isSized = box.isSized;
  isSpread = box.isSpread;
  gap = box.gap;
  padding = box.padding;
  align = Vec2(box.alignX, box.alignY);
  for (LayoutBox& item : box.inside) {
    // Noted here because Now() sees just nodes and could not tell these from the items of the row.
    if (item.isPlaced || item.kind == LayoutBox::Caption) placed.push_back(item.node);
    const Ref<Label> label = item.isSized ? nullptr : item.node->Get<Label>();
    if (!label) continue;
    if (label->overflow() == Overflow::Shrink) label->overflow(Overflow::Free);
    // Marked as sized, so that the first arranging gives this label no share of the room that is
    // left.
    item.isSized = true;
  }
}

LayoutBox LiveLayout::Now() const {
  LayoutBox box;
  box.kind = isColumn ? LayoutBox::Column : LayoutBox::Row;
  box.node = node().get();
  box.isSized = isSized;
  box.isSpread = isSpread;
  box.gap = gap;
  box.padding = padding;
  box.alignX = static_cast<int>(align.x);
  box.alignY = static_cast<int>(align.y);
  for (Node* child : node()->childNodes()) {
    if (!child->activeSelf() || std::ranges::find(placed, Ref<Node>(child)) != placed.end()) continue;
    LayoutBox item;
    item.node = child;
    item.isSized = item.isLive = true;
    box.inside.push_back(item);
  }
  return box;
}

void LiveLayout::Arrange() {
  // Inner ones first, because their size goes into the measure of this one.
  for (const Ref<LiveLayout>& inner : node()->AllBelow<LiveLayout>(Node::WithoutSelf)) inner->Arrange();
  // What has been lifted out for a while finds its place free when it comes back.
  const auto isAway = [this](const Ref<Node>& item) { return item && item->parent() != node(); };
  if (std::ranges::any_of(m_items, isAway)) return;
  LayoutBox box = Now();
  MeasureBoxes(box);
  // The row's own size comes first, then one for each shown item, so hiding one of three leaves
  // three entries instead of four and counts as a change.
  std::vector<Vec2> seen{box.size};
  for (const LayoutBox& item : box.inside) seen.push_back(item.size);
  if (seen == m_seen) return;
  m_seen = std::move(seen);
  m_items.clear();
  for (const LayoutBox& item : box.inside) m_items.emplace_back(item.node);
  ArrangeBoxes(box);
}

}  // namespace engine
