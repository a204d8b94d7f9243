/*
 * Computes where everything in a layout stands, on a tree of LayoutBox that points to the real
 * nodes. Measure goes from the inside out and gives each box the size of its content; Arrange then
 * goes from the outside in, shares out the room that is left and moves the nodes. Arranging reads
 * those sizes, so ArrangeBoxes measures first; MeasureBoxes alone moves nothing, though it may
 * resize widgets.
 */
#include "engine/layout/place.h"

#include <algorithm>
#include <optional>

#include "engine/object.h"
#include "engine/widgets.h"

namespace engine {

namespace {

constexpr float kLineHeight = 1.25F;   // of a label, in font sizes
constexpr float kShortestText = 4;     // of a label without text, in font sizes
constexpr Vec2 kCaptionMargin{16, 8};  // of a button's text, both sides together

struct Area {
  Vec2 low{0}, high{0};
  Vec2 size() const { return high - low; }
  Vec2 center() const { return (low + high) * 0.5F; }
};

std::optional<Area> Join(std::optional<Area> all, const std::optional<Area>& more) {
  if (!all || !more) return all ? all : more;
  return Area{glm::min(all->low, more->low), glm::max(all->high, more->high)};
}

// What a node covers in its parent's space: its own widget or clip rectangle, else all below.
std::optional<Area> AreaOf(const Node& node, bool isLive) {
  std::optional<Area> own;
  const Ref<Widget> widget = node.Get<Widget>();
  const Ref<Panel> panel = node.Get<Panel>();
  if (widget) {
    own = Area{widget->boxMin(), widget->boxMax()};
  } else if (panel && panel->clipSize() != Vec2(0)) {
    own = Area{panel->visibleCenter() - panel->clipSize() * 0.5F, panel->visibleCenter() + panel->clipSize() * 0.5F};
  } else {
    for (const Node* child : node.childNodes()) {
      if (!isLive || child->activeSelf()) own = Join(own, AreaOf(*child, isLive));
    }
  }
  if (!own) return own;
  std::optional<Area> placed;
  // All four corners, because a turned box needs them: 100 by 20 turned by 90 degrees in its plane
  // covers 20 by 100.
  for (const Vec2& corner : {own->low, own->high, Vec2(own->low.x, own->high.y), Vec2(own->high.x, own->low.y)}) {
    const Vec3 point = node.localPosition() + node.localRotation() * (node.localScale() * Vec3(corner, 0));
    placed = Join(placed, Area{Vec2(point), Vec2(point)});
  }
  return placed;
}

bool Arranges(const LayoutBox& box) { return box.kind == LayoutBox::Row || box.kind == LayoutBox::Column; }
int MainOf(const LayoutBox& box) { return box.kind == LayoutBox::Row ? 0 : 1; }
bool IsItem(const LayoutBox& box) { return !box.isPlaced && box.kind != LayoutBox::Caption; }

// A label without a size of its own, which takes the room that a row or column leaves it; null for
// all else.
Ref<Label> FreeLabel(const LayoutBox& box) { return box.isSized ? Ref<Label>() : box.node->Get<Label>(); }

// The height is at least one line, so an empty label keeps its place: with font 20 it is 80 wide
// and 25 high.
Vec2 TextSize(const Label& label) {
  const float font = static_cast<float>(label.font());
  const Vec2 printed = label.text().empty() ? Vec2(font * kShortestText, 0) : label.printedSize();
  return {printed.x, std::max(printed.y, std::ceil(font * kLineHeight))};
}

// Gives everything the size of its content, from the inside to the outside.
void Measure(LayoutBox& box) {
  for (LayoutBox& inner : box.inside) Measure(inner);
  const Ref<Widget> widget = box.node->Get<Widget>();
  if (Arranges(box)) {
    const int main = MainOf(box), cross = 1 - main;
    Vec2 content{0};
    int count = 0;
    for (const LayoutBox& item : box.inside) {
      if (!IsItem(item)) continue;
      // The gap stands between items, not before the first: 100, 50 and 50 with gap 10 make 220.
      content[main] += item.size[main] + (count++ > 0 ? box.gap : 0);
      content[cross] = std::max(content[cross], item.size[cross]);
    }
    box.size = widget && box.isSized ? widget->size() : content + box.padding * 2.0F;
    return;
  }
  // A copy was sized in its own file and a written size stands, so both are left alone.
  if (widget && !box.isSized && !box.isCopy) {
    if (const Ref<Label> label = FreeLabel(box)) {
      label->size(TextSize(*label));
    } else {
      widget->MakeNatural();
    }
  }
  const std::optional<Area> area = AreaOf(*box.node, box.isLive);
  box.size = area ? area->size() : Vec2(0);
}

void Arrange(LayoutBox& box);

void PlaceItems(LayoutBox& box) {
  const int main = MainOf(box), cross = 1 - main;
  const Ref<Widget> widget = box.node->Get<Widget>();
  if (widget && !box.isSized) widget->size(box.size);
  const Vec2 inner = box.size - box.padding * 2.0F;

  std::vector<LayoutBox*> items;
  float used = 0;
  int stretching = 0;
  for (LayoutBox& item : box.inside) {
    if (!IsItem(item)) continue;
    used += item.size[main] + (items.empty() ? 0 : box.gap);
    items.push_back(&item);
    if (main == 0 && FreeLabel(item)) ++stretching;
  }
  // Labels without a size share what is left in a row, or each give up the same amount when it is
  // too narrow. With 400 inside, a label of 100, a button of 120 and gap 10 use 230; the label
  // gets the other 170 and is 270 wide.
  const float share = stretching > 0 ? (inner[main] - used) / static_cast<float>(stretching) : 0;
  if (stretching > 0) used = inner[main];
  const float room = inner[main] - used;
  const float between = box.isSpread && items.size() > 1 ? room / static_cast<float>(items.size() - 1) : 0;

  const Vec2 center = widget ? (widget->boxMin() + widget->boxMax()) * 0.5F : Vec2(0);
  // A column starts at the top, where alignY is 1, so the sign is turned to make -1 the start in
  // both directions.
  const int alignMain = main == 0 ? box.alignX : -box.alignY, alignCross = main == 0 ? box.alignY : box.alignX;
  // Along the row to the right, down the column.
  const float direction = main == 0 ? 1 : -1;
  // Counted from the start of the row, with its middle at 0. Of 100 left over, the first item
  // moves in by 0, 50 or 100 for alignMain -1, 0 and 1; when the room goes between the items, it
  // begins at the edge.
  float at = -inner[main] / 2 + (between > 0 ? 0 : room * static_cast<float>(alignMain + 1) / 2);
  for (LayoutBox* item : items) {
    if (const Ref<Label> label = FreeLabel(*item)) {
      if (main == 0) item->size.x = std::max(item->size.x + share, 0.0F);
      if (main == 1) item->size.x = inner.x;
      label->size(item->size);
    } else if (Arranges(*item) && !item->isSized) {
      item->size[cross] = inner[cross];
    }
    // After the size is set, because a nested row lays itself out by it, and before AreaOf, which
    // reads where the content then stands.
    Arrange(*item);
    Vec2 place = center;
    place[main] += direction * (at + item->size[main] / 2);
    place[cross] += static_cast<float>(alignCross) * (inner[cross] - item->size[cross]) / 2;
    at += item->size[main] + box.gap + between;
    const Node& node = *item->node;
    // A nested row without a widget lays its content around its own origin, so the origin goes to
    // the place. Other nodes are moved by the centre of what they cover, wherever their pivot is.
    const std::optional<Area> area = Arranges(*item) && !node.Get<Widget>() ? std::nullopt : AreaOf(node, item->isLive);
    const Vec2 shift = area ? place - area->center() : place - Vec2(node.localPosition());
    item->node->localPosition(node.localPosition() + Vec3(shift, 0));
  }
}

void PlaceCaption(const LayoutBox& caption, const Node& around) {
  const Ref<Widget> box = around.Get<Widget>(), text = caption.node->Get<Widget>();
  if (!box || !text) return;
  // A box of 200 by 50 leaves 184 by 42 for the text; one smaller than the margin leaves 0, not
  // less.
  text->size(glm::max(box->size() - kCaptionMargin, Vec2(0)));
  caption.node->localPosition(Vec3((box->boxMin() + box->boxMax()) * 0.5F, 0));
}

void Arrange(LayoutBox& box) {
  // PlaceItems arranges its items itself, so the loop goes on only with captions, placed boxes and
  // what lies in a plain box.
  if (Arranges(box)) PlaceItems(box);
  for (LayoutBox& inner : box.inside) {
    if (inner.kind == LayoutBox::Caption) {
      PlaceCaption(inner, *box.node);
    } else if (!Arranges(box) || inner.isPlaced) {
      // Nothing around gives it room, so its box follows its text.
      const Ref<Label> label = FreeLabel(inner);
      if (label && !inner.isCopy && label->overflow() == Overflow::Shrink) label->overflow(Overflow::Free);
      Arrange(inner);
    }
  }
}

}  // namespace

void MeasureBoxes(LayoutBox& root) { Measure(root); }

void ArrangeBoxes(LayoutBox& root) {
  Measure(root);
  Arrange(root);
}

}  // namespace engine
