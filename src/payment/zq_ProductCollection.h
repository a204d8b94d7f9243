// What can be bought with real money, and the number that stores know each product by.
#pragma once

#include <array>
#include <string>
#include <string_view>

namespace game {

struct zq_ProductCollection {
  // -1 for a product that the stores don't know. Where the game itself delivers, that is no reason not to sell it.
  static int OutIdx(std::string_view productId);
  static std::string ProductAt(int index);  // empty when there is none
};

// Packs that one store wants to be told of beside the jewels.
struct zq_PayId {
  static constexpr std::array<const char*, 8> m_arrPayIdStr{
      "gift_super_ol",     "gift_jewel_ol", "gift_failed_1_ol",   "gift_failed_16_ol",
      "gift_failed_31_ol", "gift_cheap_ol", "gift_Experience_ol", "gift_Tenglong_ol"};
};

}  // namespace game
