// Prices of the store during an event. A discount is the percentage that is still to be paid: 100 is the full price.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace game {

// Without the part of a coin. The server charges by the same rule.
constexpr int Discounted(int price, int percent) { return static_cast<int>(std::int64_t{price} * percent / 100); }
// A list may lack an entry, which then has none.
inline int DiscountAt(const std::vector<int>& discounts, int index) {
  return index >= 0 && index < std::ssize(discounts) ? discounts[static_cast<std::size_t>(index)] : 100;
}

namespace ZqUtil {

int ShopDiscount(int groupID);            // of a hot product, while the event runs
std::string DiscountNumber(int percent);  // of 80: "8" in Chinese, "20%" elsewhere

}  // namespace ZqUtil

}  // namespace game
