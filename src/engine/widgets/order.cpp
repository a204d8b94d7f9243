/*
 * Works out which panels and widgets are seen, in what order they are drawn and which node a touch
 * hits. Look joins the kept Scan of the tree with values that change between frames: FindFades has
 * to run before FindOrder, which leaves out panels by the alphas it filled. DrawOrder and
 * TouchedAt both start from a fresh call of Look::Now, so that touches follow the order of
 * drawing. VeilOf gets alpha and clips for a single node by walking up its parents, without the
 * Scan.
 */
#include "engine/order.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "engine/widgets/scan.h"

namespace engine {

namespace {

constexpr int kFirstQueue = 3000, kLastQueue = 3099;

// What changes from frame to frame without a change of the tree.
struct Look {
  struct Fade {
    float base = 1;   // of all above and the node's own panel
    float own = 1;    // with its own widget
    float below = 1;  // what it hands down
  };
  struct Place {
    std::size_t panel;
    int queue;
  };

  const Scan& scan;
  std::vector<Fade> fades;
  std::vector<float> alphas;                 // of panels
  std::vector<std::vector<ClipArea>> clips;  // of panels
  std::vector<Place> order;                  // of panels that can be seen

  static const Look& Now();

 private:
  void FindFades();
  void FindClips();
  void FindOrder();
};

const Look& Look::Now() {
  static Look& look = *new Look{Scan::Now(), {}, {}, {}, {}};
  // The initializer above runs only once, so later calls need this one to bring the scan up to
  // date. It refills the same object, which keeps the reference in Look valid.
  Scan::Now();
  look.FindFades();
  look.FindClips();
  look.FindOrder();
  return look;
}

// Parts stand in the order of the hierarchy, so the fade above is ready when a part needs it. A
// panel of alpha 0.5 with a widget of alpha 0.5 on the same node gives base 0.5, and 0.25 for both
// own and below.
void Look::FindFades() {
  fades.resize(scan.parts.size());
  alphas.assign(scan.panels.size(), 1);
  for (std::size_t i = 0; i < fades.size(); ++i) {
    const Scan::Part& part = scan.parts[i];
    Fade& fade = fades[i];
    fade.base = part.above == Scan::kNone ? 1 : fades[part.above].below;
    if (part.ownPanel) {
      if (part.ownPanel->enabled()) fade.base *= part.ownPanel->alpha();
      // A disabled panel hides what is drawn in it through this 0. The base stays as it was, so a
      // panel nested below keeps an alpha of its own.
      alphas[part.panel] = part.ownPanel->enabled() ? fade.base : 0;
    }
    const bool fades = part.widget && part.widget->enabled();
    // A disabled widget is not seen itself, but hands the base down unchanged, so what is below it
    // can still be seen.
    fade.below = fades ? fade.base * part.widget->alpha() : fade.base;
    fade.own = part.widget && !fades ? 0 : fade.below;
  }
}

std::optional<ClipArea> ClipOf(const Panel& panel) {
  if (!panel.enabled() || panel.clipSize() == Vec2(0)) return {};
  const Vec2 half = panel.clipSize() * 0.5F, center = panel.visibleCenter();
  const auto corner = [&](float x, float y) {
    return Vec2(panel.node()->ToWorld(Vec3(center + half * Vec2(x, y), 0)));
  };
  // The corners go around the rectangle in turn, which Contains relies on. They are taken to world
  // space one by one, so a turned panel clips along its turned edges.
  return ClipArea{{corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)}};
}

void Look::FindClips() {
  clips.resize(scan.panels.size());
  for (std::size_t i = 0; i < clips.size(); ++i) {
    const Scan::PanelPart& part = scan.panels[i];
    clips[i].clear();
    // Panels above come first in the scan, so their lists are complete here. A nested panel starts
    // with the clips above it and adds its own.
    if (part.above != Scan::kNone) clips[i] = clips[part.above];
    if (const std::optional<ClipArea> clip = ClipOf(*part.panel)) clips[i].push_back(*clip);
  }
}

bool StandsAlone(const Scan& scan, std::size_t panel) {
  for (; panel != Scan::kNone; panel = scan.panels[panel].above) {
    if (scan.panels[panel].panel->standsAlone) return true;
  }
  return false;
}

// Panels with no startQueue get rising queues by depth, and once kLastQueue is reached the rest
// share it. Start queues 0, 3050 and 0 become 3000, 3050 and 3001, and are then sorted to 3000,
// 3001 and 3050. The sort is stable, so panels of equal queue stay in order of depth.
void Look::FindOrder() {
  order.clear();
  int next = kFirstQueue;
  bool isSorted = true;
  for (std::size_t panel : scan.byDepth) {
    // With the screen off, only panels that stand alone, or are below one that does, are kept.
    if (!(alphas[panel] > kSeenAlpha) || !(Screen::on() || StandsAlone(scan, panel))) continue;
    const int own = scan.panels[panel].panel->startQueue;
    order.push_back({panel, own != 0 ? own : next});
    if (own == 0 && next < kLastQueue) ++next;
    isSorted = isSorted && own == 0;
  }
  if (!isSorted) std::ranges::stable_sort(order, {}, &Place::queue);
}

// Where a collider ranks: with its own widget; without one with the topmost widget below it, in its own panel if there
// is one. A lone collider ranks as a widget of depth 0 would.
using Rank = std::tuple<std::size_t, std::size_t>;
// The panel's place is compared first and the rank within the panel second. The caller must make
// sure that the part has a panel, since its index is used unchecked.
Rank RankOf(const Scan& scan, std::size_t index, const std::vector<std::size_t>& places) {
  const Scan::Part& part = scan.parts[index];
  const Rank own(places[part.panel], part.rank);
  if (part.widget) return own;
  std::optional<Rank> near, far;
  for (std::size_t i = index + 1; i < part.end; ++i) {
    const Scan::Part& below = scan.parts[i];
    if (!below.widget) continue;
    std::optional<Rank>& best = below.panel == part.panel ? near : far;
    // An empty optional is less than a filled one, so the first widget found wins against nothing.
    best = std::max(best, std::optional<Rank>(Rank(places[below.panel], below.rank)));
  }
  return near ? *near : far ? *far : own;
}

bool Within(Vec2 point, Vec2 low, Vec2 high) {
  return point.x >= low.x && point.x <= high.x && point.y >= low.y && point.y <= high.y;
}

bool Takes(const Look& look, std::size_t index, Vec2 units) {
  const Scan::Part& part = look.scan.parts[index];
  if (!part.collider || !part.collider->enabled() || part.panel == Scan::kNone) return false;
  const Look::Fade& fade = look.fades[index];
  // A collider marked always ignores the alpha of its own widget, but still needs what is above it
  // to be visible enough.
  if (!((part.collider->always ? fade.base : fade.own) > kTouchedAlpha)) return false;
  if (part.node->position().z >= kFarthest) return false;
  const std::optional<Vec2> point = PointOn(*part.node, units);
  if (!point || !Within(*point, part.collider->boxMin(), part.collider->boxMax())) return false;
  return std::ranges::all_of(look.clips[part.panel], [units](const ClipArea& clip) { return clip.Contains(units); });
}

}  // namespace

// The sign of the cross product tells on which side of an edge the point lies. For a square from
// -1 to 1, the point (0, 0) is left of all four edges, while (2, 0) is right of one and left of
// another, so it is outside. Either direction of the corners works, and a point on an edge adds no
// side. An area shrunk to a point contains nothing.
bool ClipArea::Contains(Vec2 units) const {
  // Always on the same side of the four edges.
  bool left = false, right = false;
  for (std::size_t i = 0; i < corners.size(); ++i) {
    const Vec2 edge = corners[(i + 1) % corners.size()] - corners[i], way = units - corners[i];
    const float side = edge.x * way.y - edge.y * way.x;
    left = left || side > 0;
    right = right || side < 0;
  }
  return left != right;
}

// A disabled panel on the way up brings the alpha to 0, while a disabled widget is passed over.
// Clips are listed from the innermost panel outwards.
Veil VeilOf(const Node& node) {
  Veil veil;
  for (const Node* at = &node; at; at = at->parent().get()) {
    for (const Component* component : at->components()) {
      if (component->absent()) continue;
      if (component->face() == Component::Face::Panel) {
        const auto& panel = *static_cast<const Panel*>(component);
        veil.alpha *= panel.enabled() ? panel.alpha() : 0;
        if (const std::optional<ClipArea> clip = ClipOf(panel)) veil.clips.push_back(*clip);
      }
      if (component->face() == Component::Face::Widget && component->enabled())
        veil.alpha *= static_cast<const Widget*>(component)->alpha();
    }
  }
  return veil;
}

// The returned list is reused and refilled by the next call, so a caller must not keep its
// contents beyond that.
const std::vector<PanelDraw>& DrawOrder() {
  static std::vector<PanelDraw>& drawn = *new std::vector<PanelDraw>;
  const Look& look = Look::Now();
  std::size_t count = 0;
  for (const Look::Place& place : look.order) {
    if (count == drawn.size()) drawn.emplace_back();
    PanelDraw& draw = drawn[count];
    draw.widgets.clear();
    for (std::size_t index : look.scan.panels[place.panel].parts) {
      const Scan::Part& part = look.scan.parts[index];
      const float alpha = look.fades[index].own;
      if (!part.widget || !(alpha > kSeenAlpha) || part.node->position().z >= kFarthest) continue;
      draw.widgets.push_back({part.widget, alpha});
    }
    // The count doesn't move on, so the next panel takes over this entry.
    if (draw.widgets.empty()) continue;
    draw.panel = look.scan.panels[place.panel].panel;
    draw.queue = place.queue;
    draw.clips = look.clips[place.panel];
    ++count;
  }
  drawn.resize(count);
  return drawn;
}

// Solves units = position + x * right + y * up for x and y, where right and up are the node's
// scaled axes on the screen. With scale 2 at (10, 0), the point (14, 0) gives (8, 0) / 4 = (2, 0).
// A node seen edge-on or scaled to nothing has no area to divide by and yields no point.
std::optional<Vec2> PointOn(const Node& node, Vec2 units) {
  const Quat turn = node.rotation();
  const Vec3 scale = node.worldScale();
  const Vec2 right(turn * Vec3(scale.x, 0, 0)), up(turn * Vec3(0, scale.y, 0));
  const float area = right.x * up.y - right.y * up.x;
  if (!(std::abs(area) > 1e-9F)) return {};
  const Vec2 way = units - Vec2(node.position());
  return Vec2(way.x * up.y - way.y * up.x, right.x * way.y - right.y * way.x) / area;
}

Node* TouchedAt(Vec2 units) {
  const Look& look = Look::Now();
  std::vector<std::size_t> places(look.scan.panels.size(), 0);  // 0: not to be seen
  // Places start at 1, so that 0 is left for panels missing from the order.
  for (std::size_t i = 0; i < look.order.size(); ++i) places[look.order[i].panel] = i + 1;

  std::vector<std::size_t> hits;
  for (std::size_t i = 0; i < look.scan.parts.size(); ++i) {
    if (Takes(look, i, units) && places[look.scan.parts[i].panel] > 0) hits.push_back(i);
  }
  Node* top = nullptr;
  Rank best;
  for (std::size_t i = 0; i < hits.size(); ++i) {
    const Scan::Part& part = look.scan.parts[hits[i]];
    // One that only stands for what is below it leaves the touch to colliders there.
    const bool givesWay = !part.widget && i + 1 < hits.size() && hits[i + 1] < part.end;
    // Hits are in the order of the hierarchy, so if one stands below this part, the very next hit
    // does too. Looking at that one is enough.
    if (givesWay) continue;
    const Rank rank = RankOf(look.scan, hits[i], places);
    // Only a lower rank is passed over, so of two equal ones the later in the hierarchy gets the
    // touch.
    if (top && rank < best) continue;
    top = part.node;
    best = rank;
  }
  return top;
}

}  // namespace engine
