// What is seen of the interface, from the back to the front. The picture is drawn in this order, and a touch meets the
// last that takes it. Panels stand by depth, widgets by depth inside their panel, and among equals the later in the
// hierarchy is in front. A widget without a panel above it is not seen.
#pragma once

#include <array>
#include <optional>
#include <vector>

#include "engine/widgets.h"

namespace engine {

// A rectangle outside which nothing is seen: its corners in interface units, one after the other. Of a turned panel it
// is turned too.
struct ClipArea {
  std::array<Vec2, 4> corners;
  bool Contains(Vec2 units) const;
};

struct WidgetDraw {
  Widget* widget = nullptr;
  float alpha = 1;  // effective: its own times those of all widgets and panels above
};

struct PanelDraw {
  Panel* panel = nullptr;
  int queue = 0;                    // render queue: ascending from 3000 and below 3100, or what the panel asks for
  std::vector<ClipArea> clips;      // its own and those of the panels above; all of them hold
  std::vector<WidgetDraw> widgets;  // the visible ones, the backmost first; never empty
};

// The visible panels, the backmost first; while the interface is off only those that stand alone. Cheap to ask for,
// also several times a frame: it sorts only after something came, went or changed its depth. Good until the next call
// and, as all destroyed objects are, until the end of the frame.
const std::vector<PanelDraw>& DrawOrder();

// Below this effective alpha nothing is drawn, and up to the second nothing is touched.
constexpr float kSeenAlpha = 0.001F, kTouchedAlpha = 0.002F;
// Further away than this the interface is neither seen nor touched: windows are put aside at z 8000.
constexpr float kFarthest = 7000;

// Where a point of the screen lies on a node, in the node's own space; nothing when it is seen edge-on.
std::optional<Vec2> PointOn(const Node& node, Vec2 units);

// What panels and widgets above a model or effect of the interface do to it.
struct Veil {
  float alpha = 1;
  std::vector<ClipArea> clips;
};
Veil VeilOf(const Node& node);

// The topmost node whose collider takes a touch there, or null.
Node* TouchedAt(Vec2 units);

}  // namespace engine
