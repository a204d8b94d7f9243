// Animates the player's values on the top bar.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

class RoleValueCtrlS : public Component {
 public:
  static void PlayFireWork1(bool isPlay, bool playSound);
};

}  // namespace game
