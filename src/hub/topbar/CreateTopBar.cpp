/*
 * Copies the template bar for its own node, centres it and sets its top anchor.
 */
#include "hub/topbar/CreateTopBar.h"

namespace game {

REGISTER(CreateTopBar, Component)

void CreateTopBar::OnCreated() {
  const Ref<Node> bar = objTop->Copy(node());
  bar->localPosition(Vec3(0));
  if (const Ref<Node> top = bar->Find("Panel/Anchor_Top")) top->localPosition({0, 570, 0});
}

}  // namespace game
