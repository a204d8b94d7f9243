// Inside the engine only: the active nodes that matter to the interface, found once and kept until the tree changes.
#pragma once

#include <cstddef>
#include <vector>

#include "engine/widgets.h"

namespace engine {

struct Scan {
  static constexpr std::size_t kNone = static_cast<std::size_t>(-1);

  // A node with a widget, a collider or a panel, in the order of the hierarchy. A second widget on one node has a part
  // of its own.
  struct Part {
    Node* node = nullptr;
    Widget* widget = nullptr;
    BoxCollider* collider = nullptr;
    Panel* ownPanel = nullptr;
    std::size_t above = kNone;  // the nearest part above
    std::size_t end = 0;        // the first part that no longer stands below it
    std::size_t panel = kNone;  // in `panels`
    std::size_t rank = 0;       // in the order of its panel
  };
  struct PanelPart {
    Panel* panel = nullptr;
    std::size_t above = kNone;       // the next panel upwards
    std::vector<std::size_t> parts;  // by depth
  };

  std::vector<Part> parts;
  std::vector<PanelPart> panels;     // in the order of the hierarchy
  std::vector<std::size_t> byDepth;  // of `panels`

  // Good until a node, a component or a depth changes.
  static const Scan& Now();

 private:
  void Add(Node* node, std::size_t above, std::size_t panel);
  void Sort();
};

// Gives an anchored widget the place and size that its surroundings ask for.
void Follow(Widget& widget);

}  // namespace engine
