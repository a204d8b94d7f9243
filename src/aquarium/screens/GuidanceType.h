// What the aquarium points the player at; several at once are a sum.
#pragma once

#include "engine/fields.h"

namespace game {

ENUM(GuidanceType, None = 1,
     FullNotMoreAquaFhMax = 2,  // all tanks are full, and
     FullGreaterAquaFhMax = 4,  // more fish than allowed have been sold for it
     Task = 8)                  // the main quest wants fish sold

}  // namespace game
