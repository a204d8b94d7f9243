// Tells that another day has begun by the server's clock: at midnight, or because the clock was set.
#pragma once

#include "core/Callbacks.h"

namespace game {

struct NewDate {
  static ActionDefault& Begins();  // `NewDate::Begins() += {this, &ViewX::Refresh};`
  // For features that begin with each start of the game, perhaps several in one run: it follows once, before the
  // windows that show what it changes.
  static void Follow(void (*begin)());
  static void Watch();  // in each frame
};

}  // namespace game
