// What a cell of the store sells.
#pragma once

#include "payment/PayMall.h"
#include "shop/StoreRecords.h"

namespace game {

struct zq_Product {
  zq_Product() = default;
  explicit zq_Product(const zq_LimitProduct& entry);

  std::string shopID, itemID;
  int shopType = 0;   // StorePack; with groupID it names the pack's title and picture
  int moneyType = 0;  // StoreMoney
  int count = 0, price = 0, times = 0;
  int reflashTime = 0, groupID = 0, ext_ItemType = 0, ext_Count = 0, probability = 0;
  std::string reTime;
};

using ProductList = std::vector<Ptr<zq_Product>>;

// In the order of their groups.
ProductList ProductsOf(const Map<std::string, Ptr<zq_LimitProduct>>& entries);

// The packs of jewels that are on show; to each product its entry of the mall.
struct JewelPacks {
  explicit JewelPacks(const std::string& mall);  // JSON of a PayMallRes
  ProductList products;
  std::vector<Ptr<PayMallItemRes>> pay;
};

}  // namespace game
