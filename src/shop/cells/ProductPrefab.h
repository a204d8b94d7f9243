// The cell of a hot product: an item with its price, and for parts how far they bring the player's gear.
#pragma once

#include "engine/object.h"
#include "shop/zq_Product.h"

namespace game {

class ClickDad;
class DebrisBar;
class DiscountBadge;
class ItemPrefab;
class PriceTag;

class ProductPrefab : public Component {
 public:
  void Init(const Ptr<zq_Product>& product);
  void HaveBuy();  // sold

  // The lesson on the store gives the first parts away.
  static bool IsPresent(const zq_Product& product);
  static int Percent(const zq_Product& product);  // of its full price, that its badge tells
  static int Cost(const zq_Product& product);     // just now

 private:
  void ShowDebris(const std::string& item);

  Ref<ItemPrefab> item;
  Ref<PriceTag> price;
  Ref<DebrisBar> debris;
  Ref<DiscountBadge> spr_Discount;
  Ref<Label> lbl_EquipLv;
  Ref<Node> go_Debris, go_Buyed;
  Ref<ClickDad> btn_Buy;
  FIELDS(ProductPrefab, item, price, debris, spr_Discount, lbl_EquipLv, go_Debris, go_Buyed, btn_Buy)
};

}  // namespace game
