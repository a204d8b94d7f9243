// The cell of a pack: gold or energy for jewels, or jewels for money. Its template says by which button it buys: after
// a question, or at once.
#pragma once

#include "engine/object.h"
#include "shop/zq_Product.h"

namespace game {

class ClickDad;
class PackCard;
class PriceTag;

class StoreItemPrefab : public Component {
 public:
  // `Item`: of jewels the entry of the mall.
  void Init(const Ptr<zq_Product>& product, const Ptr<PayMallItemRes>& Item = nullptr);
  void QuickBuy();

  Ref<PackCard> card;

 private:
  void AskFirst(const Ptr<PayMallItemRes>& entry);

  Ptr<zq_Product> _product;
  Ref<PriceTag> price;
  Ref<ClickDad> btn_Buy, btn_QuickBuy, btn_QuickBuyJewel;
  FIELDS(StoreItemPrefab, card, price, btn_Buy, btn_QuickBuy, btn_QuickBuyJewel)
};

}  // namespace game
