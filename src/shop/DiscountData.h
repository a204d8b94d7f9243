// Events that lower the prices of chests and of the limited shop. 100 is the full price.
#pragma once

#include <vector>

#include "engine/values.h"

namespace game {
using namespace engine;

struct DiscountActBase {
  DateTime StartTime, EndTime;
};

struct BoxDiscountData : DiscountActBase {
  std::vector<int> GACHA;  // ten and one of each kind of chest
};

struct LimitShopDiscountData : DiscountActBase {
  std::vector<int> LimitShop;  // by group of products
};

}  // namespace game
