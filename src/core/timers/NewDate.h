// Tells that another day has begun by the server's clock: at midnight, or because the clock was set.
#pragma once

#include "core/Callbacks.h"

namespace game {

struct NewDate {
  static ActionDefault& Begins();  // `NewDate::Begins() += {this, &ViewX::Refresh};`
  static void Watch();             // in each frame
};

}  // namespace game
