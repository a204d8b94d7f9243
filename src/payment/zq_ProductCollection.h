// What can be bought with real money, and the number that stores know each product by.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "engine/object.h"

namespace game {
using namespace engine;

struct RewardItem;
struct exchangeitem;
struct zq_ListPayActive;
struct zq_PayData;

struct zq_ProductCollection {
  // -1 for a product that the stores don't know. Where the game itself delivers, that is no reason not to sell it.
  static int OutIdx(std::string_view productId);
  static std::string ProductAt(int index);  // empty when there is none

  // --- The catalogue: a product for each of these, once the start has filled it in their order
  static void InitOnline(const std::vector<std::string>& products);
  static void InitDanji(const std::vector<std::string>& products);  // by the phone bill
  static inline std::string Product_Jewel_0, Product_Jewel_1, Product_Jewel_2, Product_Jewel_3, Product_Jewel_4,
      Product_Jewel_5, Product_Tuhao, Product_Jewel_6, Product_Jewel_Shibai1, Product_Jewel_Shibai16,
      Product_Jewel_Shibai31, Product_Cheap_Gift, Product_Gift_Experience, Product_Gift_TengLong,
      Product_Gift_SpecialRepairs, Product_NewHandGift, Product_Gift_TengLongTwo;
  static inline std::string Product_Jewel_Danji_0, Product_Jewel_Danji_1, Product_Jewel_Danji_2, Product_Tuhao_Danji,
      Product_Jewel_Danji_3, Product_Jewel_Danji_Shibai, Product_Cheap_Danji_Gift, Product_Jewel_Union_Danji,
      Product_ExperienceGift_Danji, Product_TengLongGift_Danji, Product_SpecialRepairsGift_Danji,
      Product_NewHandGift_Danji;
  static bool CheckProductId(std::string_view productId);  // a pack of jewels

  // --- What a product of the catalogue gives, where no server says it
  struct Contents {
    std::vector<Ptr<exchangeitem>> items;
    std::vector<Ptr<RewardItem>> rewards;
  };
  static Contents ParsePaymentInfo(const std::string& productId);
  static int GetAddCount(const zq_PayData& row);  // jewels, more during an activity
  static std::vector<Ptr<zq_ListPayActive>> m_ListPayAc;
};

// Packs that one store wants to be told of beside the jewels.
struct zq_PayId {
  static constexpr std::array<const char*, 8> m_arrPayIdStr{
      "gift_super_ol",     "gift_jewel_ol", "gift_failed_1_ol",   "gift_failed_16_ol",
      "gift_failed_31_ol", "gift_cheap_ol", "gift_Experience_ol", "gift_Tenglong_ol"};
};

}  // namespace game
