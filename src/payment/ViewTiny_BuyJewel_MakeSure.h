// Asks before a pack of jewels is bought for money, and sells it. The money card may pay.
#pragma once

#include "shop/zq_Product.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

class ClickDad;
class MoneyCardBar;
class PackCard;
class PriceTag;
struct KeyValuesUpdate;

class ViewTiny_BuyJewel_MakeSure : public IView_Tiny {
 public:
  void Open(const zq_Product& product, const Ptr<PayMallItemRes>& item);

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void HandleMessage(KeyValuesUpdate);  // it has come
  Ref<PackCard> pack;
  Ref<PriceTag> price;
  Ref<MoneyCardBar> moneyCard;
  Ref<ClickDad> btn_Buy;
  FIELDS(ViewTiny_BuyJewel_MakeSure, pack, price, moneyCard, btn_Buy)
};

}  // namespace game
