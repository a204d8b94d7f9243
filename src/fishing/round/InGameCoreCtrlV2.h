// The core of the fishing scene: it brings in the place, the equipment and the fish.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class InGameCoreCtrlV2 : public Component {
 public:
  // Anew, from what the player wears.
  void LoadRod();
  void LoadReel();
  void LoadLure();
  void LoadLine();
};

}  // namespace game
