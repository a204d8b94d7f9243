// Stands on the content of a window that fills the screen: on one lower than usual it shrinks, so that the top bar
// covers nothing.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class BelowTopBar : public Component {
 protected:
  void OnCreated() override;
};

}  // namespace game
