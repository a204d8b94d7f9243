// Lessons that hang on the main quest.
#pragma once

#include "data/zq_PropType.h"

namespace game {

namespace ZqUtil {

// Shows how to upgrade the best rod or reel that the player has the parts for. A step of the popup queue.
void TeachUpgrade(zq_PropType kind);

}  // namespace ZqUtil

}  // namespace game
