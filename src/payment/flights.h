// An offer that the player has declined shrinks and flies to where he finds it again.
#pragma once

#include "ui/window/IView.h"

namespace game {

// Calls the window's Out when it is there.
void FlyInto(const Ref<IView_Tiny>& window, const Ref<Node>& icon);

}  // namespace game
