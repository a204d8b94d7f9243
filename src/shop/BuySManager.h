// Opens the store where a currency is sold.
#pragma once

#include <string_view>

#include "engine/fields.h"

namespace game {

ENUM(BuyType, Energy, Gold, Jewel)

struct BuySManager {
  // The second text says from where, for the reports.
  static void ShowChargeUI(BuyType eType, std::string_view strEventParam = "");
};

}  // namespace game
