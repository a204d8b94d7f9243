// The chest that a daily quest gives, better with more stars: game and server go by one table.
#pragma once

#include <algorithm>

#include "shop/chests/ChestType.h"

namespace game {

struct DailyChest {
  const char* id;
  ChestType type;
  int pool;   // of the store's chests, from whose content it draws
  int items;  // so many of them

  static constexpr DailyChest Of(int stars) {
    constexpr int king = 1, silver = 2;
    constexpr DailyChest chests[] = {{"Ie_Chest_Silver", ChestType::Silver, silver, 1},
                                     {"Ie_Chest_Silver", ChestType::Silver, silver, 1},
                                     {"Ie_Chest_King", ChestType::King, king, 1},
                                     {"Ie_Chest_Platina", ChestType::Platina, king, 2}};
    return chests[std::clamp(stars, 1, 4) - 1];
  }
};

}  // namespace game
