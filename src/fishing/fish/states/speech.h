// What is told to beginners around their first bites.
#pragma once

#include <string>
#include <vector>

#include "core/Callbacks.h"

namespace game {

// The fight's time stands still until each line has been tapped away. Without the window for it nothing is said.
void SayInFight(std::vector<std::string> lines, ActionDefault done);

}  // namespace game
