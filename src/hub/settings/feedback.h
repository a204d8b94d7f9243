// What the player writes to the makers, in the settings or as an answer to theirs.
#pragma once

#include <string>

#include "core/Callbacks.h"

namespace game {

// Tells him what has come of it; `arrived` runs when they have it.
void SendFeedback(const std::string& text, const std::string& email, ActionDefault arrived);

}  // namespace game
