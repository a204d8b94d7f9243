#pragma once

#include "engine/fields.h"

namespace game {

ENUM(zq_PropType, PT_Default, PT_Rod, PT_Reel, PT_Lure, PT_Line, PT_ETC, PT_DebrisRod, PT_DebrisReel, PT_DebrisLure,
     PT_DebrisLine, PT_Skin, PT_Coupons, PT_Trial)

// What a line and a lure are good for.
ENUM(zq_LineAttr, LA_Tension, LA_Len)
ENUM(zq_BaitAttr, WeightAdd, RareAdd, DeliciousAdd)

}  // namespace game
