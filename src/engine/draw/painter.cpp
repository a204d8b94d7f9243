/*
 * Brings a kept canvas up to date with a new list. Paint compares the list with the one shown
 * before, gathers what differs into a few boxes and paints each box from the items that can be
 * seen in it. A world picture behind or in front changes pixels that the list doesn't tell of, so
 * it makes the whole canvas count as changed. m_shown must match what the canvas holds, and so it
 * is replaced last.
 */
#include "engine/draw/painter.h"

#include <algorithm>

#include "engine/system/threads.h"
#include "engine/widgets.h"

namespace engine::draw {

namespace {

constexpr std::size_t kMostBoxes = 8;

// Boxes that lie near each other become one.
void Join(std::vector<Box>& boxes, Box box) {
  if (box.empty()) return;
  // Two boxes become one if the box around both is at most a quarter larger than their areas
  // together, or if there are already eight: two of 100 join within 240, not within 260. The
  // joined box is held against the others from the start again, as it may now be near one it has
  // passed.
  for (std::size_t i = 0; i < boxes.size();) {
    const Box both = boxes[i].Join(box);
    if (both.area() * 4 > (boxes[i].area() + box.area()) * 5 && boxes.size() < kMostBoxes) {
      ++i;
      continue;
    }
    box = both;
    boxes[i] = boxes.back();
    boxes.pop_back();
    i = 0;
  }
  boxes.push_back(box);
}

Box SolidOf(const Item& item) {
  if (item.model || item.alpha < 256 || item.glows || item.image->solid.empty()) return {};
  const Box& solid = item.image->solid;
  if (!item.isTurned) return solid.Moved(item.x, item.y).Cut(item.bounds);
  if (!item.affine.isStraight() || item.wraps) return {};
  // From a picture's edge back to the canvas: edge 10 with a step of 0.5 and a start of -40 lies
  // at 100. Going two pixels inwards keeps partly covered pixels at the edge out of the solid box.
  const auto edge = [](int at, float step, float start, int inwards) {
    return static_cast<int>(std::clamp((static_cast<float>(at) - start) / step, -1e6F, 1e6F)) + inwards;
  };
  const Affine& to = item.affine;
  return Box{edge(solid.x0, to.ux, to.u0, 2), edge(solid.y0, to.vy, to.v0, 2), edge(solid.x1, to.ux, to.u0, -2),
             edge(solid.y1, to.vy, to.v0, -2)}
      .Cut(item.bounds);
}

// What covers a large window is painted on all cores.
void PaintBands(Canvas& canvas, const Item& item, const Box& part) {
  constexpr int kWorthThreads = 1'000'000, kBand = 64;
  const int height = part.area() > kWorthThreads ? kBand : std::max(part.y1 - part.y0, 1);
  RunInBands(part.y0, part.y1, height, [&](int top, int bottom) {
    draw::Paint(canvas, *item.image, item.x, item.y, {part.x0, top, part.x1, bottom}, item.alpha);
  });
}

}  // namespace

std::vector<Box> Painter::FindChanges(const List& next) const {
  const std::vector<Item>&before = m_shown.items(), &now = next.items();
  const auto isSame = [](const Item& a, const Item& b) { return !a.model && a == b; };
  std::size_t first = 0, last = 0;
  const std::size_t both = std::min(before.size(), now.size());
  std::vector<Box> changes;
  if (before.size() == now.size()) {
    for (std::size_t i = 0; i < both; ++i) {
      if (isSame(before[i], now[i])) continue;
      Join(changes, before[i].bounds);
      Join(changes, now[i].bounds);
    }
    return changes;
  }
  while (first < both && isSame(before[first], now[first])) ++first;
  while (last < both - first && isSame(before[before.size() - 1 - last], now[now.size() - 1 - last])) ++last;
  // With different counts, equal items at the start and the end are skipped: one put in fifth
  // among ten leaves just itself. Old bounds count too, since what was there has to be painted
  // over.
  for (std::size_t i = first; i < before.size() - last; ++i) Join(changes, before[i].bounds);
  for (std::size_t i = first; i < now.size() - last; ++i) Join(changes, now[i].bounds);
  return changes;
}

void Painter::PaintBox(const std::vector<Item>& items, const Box& box, bool hasWorld) {
  // From the front to the back: what can be seen at all, down to the first that covers everything.
  std::vector<const Item*> seen;
  std::vector<Box> solids;
  bool isCovered = false;
  for (std::size_t i = items.size(); i > 0 && !isCovered; --i) {
    const Item& item = items[i - 1];
    const Box part = item.bounds.Cut(box);
    // An item is left out only when a single solid hides it; two that hide it together don't
    // count.
    if (part.empty() || std::ranges::any_of(solids, [&](const Box& solid) { return solid.Covers(part); })) continue;
    seen.push_back(&item);
    const Box solid = SolidOf(item);
    isCovered = solid.Covers(box);
    if (solid.area() > 4096 && solids.size() < 8) solids.push_back(solid);
  }
  // With a world behind, the black ground would wipe out what is already on the canvas.
  if (!isCovered && !hasWorld) {
    for (int y = box.y0; y < box.y1; ++y) std::fill_n(m_canvas.line(y) + box.x0, box.x1 - box.x0, 0xFF000000U);
  }
  for (auto at = seen.rbegin(); at != seen.rend(); ++at) {
    const Item& item = **at;
    const Box part = item.bounds.Cut(box);
    if (item.model) {
      PaintModel(*item.model, part, item.alpha);
    } else if (item.glows) {
      PaintGlow(m_canvas, *item.image, item.affine, part, item.alpha);
    } else if (item.isTurned) {
      PaintTurned(m_canvas, *item.image, item.affine, part, item.alpha, item.wraps);
    } else {
      PaintBands(m_canvas, item, part);
    }
  }
}

void Painter::PaintModel(Component& model, const Box& seen, int alpha) {
  if (alpha == 256) return WorldPicture::model(m_canvas, model, seen);
  // It knows of no fading.
  static Canvas& copy = *new Canvas;
  if (copy.width != m_canvas.width || copy.height != m_canvas.height) copy.Resize(m_canvas.width, m_canvas.height);
  for (int y = seen.y0; y < seen.y1; ++y) {
    std::copy_n(m_canvas.line(y) + seen.x0, seen.x1 - seen.x0, copy.line(y) + seen.x0);
  }
  WorldPicture::model(copy, model, seen);
  const auto part = static_cast<std::uint32_t>(alpha);
  for (int y = seen.y0; y < seen.y1; ++y) {
    const std::uint32_t* from = copy.line(y);
    std::uint32_t* to = m_canvas.line(y);
    // The shares add up to 256: an alpha of 64 keeps 192 parts of what was there.
    for (int x = seen.x0; x < seen.x1; ++x) to[x] = Faded(to[x], 256 - part) + Faded(from[x], part);
  }
}

bool Painter::Paint(bool exact) {
  List next = List::Now(exact);
  const Box whole{0, 0, Screen::pixelWidth(), Screen::pixelHeight()};
  std::vector<Box> changes;
  const bool isNew = m_canvas.width != whole.x1 || m_canvas.height != whole.y1;
  if (isNew) m_canvas.Resize(whole.x1, whole.y1);
  const bool isHidden =
      std::ranges::any_of(next.items(), [&](const Item& item) { return SolidOf(item).Covers(whole); });
  const bool hasWorld = !isHidden && WorldPicture::behind && WorldPicture::behind(m_canvas);
  // The frame after the last world picture is also painted whole, because that world is still on
  // the canvas.
  if (isNew || hasWorld || m_hadWorld) {
    changes = {whole};
  } else {
    changes = FindChanges(next);
  }
  m_hadWorld = hasWorld;
  for (const Box& box : changes) PaintBox(next.items(), box.Cut(whole), hasWorld);
  if (WorldPicture::inFront && WorldPicture::inFront(m_canvas)) {
    m_hadWorld = true;  // the next picture begins anew
    changes = {whole};
  }
  m_shown = std::move(next);
  return !changes.empty();
}

}  // namespace engine::draw
