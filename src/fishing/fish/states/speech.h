// What is told to beginners around their first bites.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"

namespace game {

// The fight's time stands still until each line has been tapped away; the press that ends the last one already holds
// the reel, when it is there. Without the window for it nothing is said.
void SayInFight(std::vector<std::string> lines, ActionDefault done);

}  // namespace game
