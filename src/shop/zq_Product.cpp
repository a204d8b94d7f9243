/*
 * Turns two sources into the products that the store's cells show: the server's limited products,
 * sorted by group, and the jewel packs from the mall's JSON.
 */
#include "shop/zq_Product.h"

#include <algorithm>

#include "engine/json.h"

namespace game {

zq_Product::zq_Product(const zq_LimitProduct& entry)
    : shopID(entry.t1),
      itemID(entry.t4),
      shopType(entry.t2),
      moneyType(entry.t3),
      count(entry.t5),
      price(entry.t6),
      times(entry.t12),
      reflashTime(entry.t10),
      groupID(entry.t11),
      ext_ItemType(entry.t8),
      ext_Count(entry.t9),
      probability(entry.t7),
      reTime(entry.t13) {}

ProductList ProductsOf(const Map<std::string, Ptr<zq_LimitProduct>>& entries) {
  ProductList products;
  for (const auto& [key, entry] : entries) products.push_back(Ptr<zq_Product>::New(*entry));
  // Stable, so products of the same group keep the order in which the map gave them.
  std::ranges::stable_sort(products, {}, [](const Ptr<zq_Product>& product) { return product->groupID; });
  return products;
}

JewelPacks::JewelPacks(const std::string& mall) {
  const Ptr<PayMallRes> all = FromJson<PayMallRes>(mall);
  // Text that can't be read leaves both lists empty.
  if (!all) return;
  int place = 0;
  for (const Ptr<PayMallItemRes>& entry : all->mallConfig) {
    // The place becomes the groupID, which picks title and picture. With the second of three packs
    // hidden, the others keep 1 and 3.
    ++place;  // hidden ones count
    if (entry->m7 != 0 || entry->m0.empty()) continue;
    const auto product = Ptr<zq_Product>::New();
    product->itemID = entry->m0[0]->r1;
    product->count = entry->m0[0]->r3;
    product->price = entry->m1;
    product->moneyType = +StoreMoney::RealMoney;
    product->shopType = +StorePack::Jewel;
    product->groupID = place;
    product->times = -9;
    products.push_back(product);
    // Both lists grow together, so the same index gives a product and its mall entry. Sorting or
    // filtering only one of them would sell the wrong pack.
    pay.push_back(entry);
  }
}

}  // namespace game
