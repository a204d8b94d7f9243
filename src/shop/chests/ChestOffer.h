// The store offers each of its three kinds of chests alone and as a pack of ten. The server prices them by the same
// rules.
#pragma once

#include <string>

#include "data/tables/ShopTables.h"

namespace game {

struct ChestOffer {
  int kind = 1;  // 1 gold, 2 purple, 3 silver
  int times = 1;

  // By its place in the store and in the list of discounts.
  static constexpr ChestOffer At(int index) { return {index / 2 + 1, index % 2 == 1 ? 1 : 10}; }
  constexpr int index() const { return 2 * (kind - 1) + (times == 1 ? 1 : 0); }
  constexpr bool isThere() const { return kind >= 1 && kind <= 3 && (times == 1 || times == 10); }

  // The key of its title, and what coupons for it are called by.
  std::string name() const {
    return std::string("Shop_Box_") + static_cast<char>('A' + kind - 1) + "_" + std::to_string(times);
  }
  constexpr bool costsGold() const { return kind == 3; }
  int PriceIn(const zq_GachaData& row) const {
    if (costsGold()) return times == 1 ? row.m_iGoldPrice : row.m_iGoldPriceTen;
    return times == 1 ? row.m_iJewelPrice : row.m_iJewelPriceTen;
  }
  // The grade of the item that a pack of ten gives on top.
  constexpr int bonusGrade() const { return 6 - kind; }
};

}  // namespace game
