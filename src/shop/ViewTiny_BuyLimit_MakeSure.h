// Asks before something of the store is bought for gold or jewels, and buys it.
#pragma once

#include "shop/zq_Product.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class ClickDad;
class DiscountBadge;
class ItemPrefab;
class PackCard;
class PriceTag;
struct KeyValuesUpdate;

class ViewTiny_BuyLimit_MakeSure : public IView_Tiny {
 public:
  static Ref<ViewTiny_BuyLimit_MakeSure> Instance() { return SingleView<ViewTiny_BuyLimit_MakeSure>::Instance(); }
  void OpenHot(const Ptr<zq_Product>& product);
  void Open(const zq_Product& product);  // a pack
  void BuyProduct();
  void In() override;

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void Renew();
  void HandleMessage(KeyValuesUpdate v);  // something has been paid for with money
  void OnAnswered(const StructBuyLimitProduct& reply);

  std::string _shopId, buyname;
  Ptr<zq_Product> m_hot;  // none while it sells a pack
  Ref<Node> HotProduct;
  Ref<ItemPrefab> item;
  Ref<DiscountBadge> spr_Discount;
  Ref<PackCard> NormalProduct;
  Ref<PriceTag> price;
  Ref<ClickDad> btn_Buy;
  FIELDS(ViewTiny_BuyLimit_MakeSure, HotProduct, item, spr_Discount, NormalProduct, price, btn_Buy)
  OPERATIONS(ViewTiny_BuyLimit_MakeSure, Renew)
};

}  // namespace game
