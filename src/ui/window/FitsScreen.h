// Stands on a popup's frame: where that is higher than the screen, or than what the bar above it leaves, it shrinks with
// all that is in it.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class FitsScreen : public Component {
 protected:
  void OnCreated() override;
};

}  // namespace game
