/*
 * Flattens the active part of the node tree into a list of parts and a list of panels, and sorts
 * them by depth. Now rebuilds both only when the stage's tree version has changed; otherwise it
 * hands out the kept result. Add walks depth first, and Sort must follow it, because ranks need
 * the complete lists.
 */
#include "engine/widgets/scan.h"

#include <algorithm>

#include "engine/stage.h"

namespace engine {

const Scan& Scan::Now() {
  static Scan& scan = *new Scan;
  static std::uint32_t version = 0;
  const Stage& stage = Stage::Get();
  if (version == stage.treeVersion) return scan;
  version = stage.treeVersion;
  scan.parts.clear();
  scan.panels.clear();
  for (Node* root : stage.roots) scan.Add(root, kNone, kNone);
  scan.Sort();
  return scan;
}

// An inactive node ends the walk, so nothing below it is listed. A node without widget, collider
// or panel gets no part, and its children are linked to the nearest part above.
void Scan::Add(Node* node, std::size_t above, std::size_t panel) {
  if (!node->active()) return;
  Part own;
  std::vector<Widget*> others;
  for (Component* component : node->components()) {
    if (component->face() == Component::Face::None || component->absent()) continue;
    if (component->face() == Component::Face::Panel && !own.ownPanel) own.ownPanel = static_cast<Panel*>(component);
    if (component->face() == Component::Face::Collider && !own.collider) {
      own.collider = static_cast<BoxCollider*>(component);
    }
    if (component->face() != Component::Face::Widget) continue;
    if (own.widget) {
      others.push_back(static_cast<Widget*>(component));
    } else {
      own.widget = static_cast<Widget*>(component);
    }
  }
  const std::size_t index = parts.size();
  const bool counts = own.widget || own.collider || own.ownPanel;
  if (own.ownPanel) {
    panels.push_back({own.ownPanel, panel, {}});
    // Set before the parts are made, so the node's own widget and collider belong to this panel
    // too.
    panel = panels.size() - 1;
  }
  if (counts) {
    own.node = node;
    own.above = above;
    own.panel = panel;
    parts.push_back(own);
    above = index;
  }
  for (Widget* other : others) parts.push_back({node, other, nullptr, nullptr, index, parts.size() + 1, panel, 0});
  for (Node* child : node->childNodes()) Add(child, above, panel);
  // The end is known only after the children are added. The part is reached by index because the
  // list may have moved while growing.
  if (counts) parts[index].end = parts.size();
}

void Scan::Sort() {
  for (std::size_t i = 0; i < parts.size(); ++i) {
    if (parts[i].panel != kNone) panels[parts[i].panel].parts.push_back(i);
  }
  const auto depth = [this](std::size_t part) { return parts[part].widget ? parts[part].widget->depth() : 0; };
  for (PanelPart& panel : panels) {
    // Stable, so equal depths keep the order of the hierarchy: depths 5, 0 and 5 get ranks 1, 0
    // and 2. A part without a widget counts as depth 0.
    std::ranges::stable_sort(panel.parts, {}, depth);
    for (std::size_t rank = 0; rank < panel.parts.size(); ++rank) parts[panel.parts[rank]].rank = rank;
  }
  byDepth.resize(panels.size());
  for (std::size_t i = 0; i < panels.size(); ++i) byDepth[i] = i;
  std::ranges::stable_sort(byDepth, {}, [this](std::size_t panel) { return panels[panel].panel->depth(); });
}

}  // namespace engine
