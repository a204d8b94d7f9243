#pragma once

#include "engine/fields.h"

namespace game {

// What a rod's or reel's card and bars show the change of.
ENUM(LvUpType, Synthetic, Upgrade, Skin, Advanced)

}  // namespace game
