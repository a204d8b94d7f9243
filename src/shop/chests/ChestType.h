// All chests that open on the screen.
#pragma once

#include "engine/fields.h"

namespace game {

ENUM(ChestType, Platina, King, Silver, GoldBox_Store, PurpleBox_Store, SilverBox_Store, Copper, Length, Nil)

}  // namespace game
