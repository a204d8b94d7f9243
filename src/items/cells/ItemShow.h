#pragma once

#include "engine/fields.h"

namespace game {

// As what a cell shows its item.
ENUM(ItemShow, Nil, Bag, Shop, SpecialChest, Gift, UpgGift, Coupon, Chest)

}  // namespace game
