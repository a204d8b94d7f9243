// Puts the layers of a sound together.
#pragma once

#include "table.h"

namespace sounds {

// One or two channels of the same length.
std::vector<Wave> Mix(const Sound& sound);

}  // namespace sounds
