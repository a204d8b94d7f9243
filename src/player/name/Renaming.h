// Asks the server for another name. It decides; the player is told what is wrong, and his state follows the answer.
#pragma once

#include <string>

#include "core/Callbacks.h"

namespace game {

struct Renaming {
  // `answered` hears whether he has the name now. When it is refused, he reads that first. It stays silent when he
  // can't pay, or when no answer comes: then he can try again.
  static void Ask(const std::string& name, ActionGeneric<bool> answered);
};

}  // namespace game
