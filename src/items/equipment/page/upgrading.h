// What all windows share that upgrade a rod or reel.
#pragma once

#include <string_view>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

enum class BagViewItemType;
struct zq_PropData;

struct Upgrading {
  // From its present row to the next level, or with state 1 as far as it goes. `done` runs once the player has it. What
  // is in the way he is told; `levelShort` does so for his level. `visit` names the way for the reports on purchases.
  static void Ask(int state, const Ptr<zq_PropData>& row, BagViewItemType kind, std::string_view visit,
                  const ActionDefault& levelShort, const ActionDefault& done);
  // Rises over a window and fades.
  static void ShowLevelShort(const Ref<Node>& window, int level);
};

}  // namespace game
