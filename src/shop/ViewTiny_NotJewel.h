// Offers the smallest product that covers what a purchase lacked.
#pragma once

#include "shop/zq_Product.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class StoreItemPrefab;
struct KeyValuesUpdate;

class ViewTiny_NotJewel : public IView_Tiny {
 public:
  static void Show(int Currency, int count);  // 0 jewels, 1 gold

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void In() override;
  void Arrange(bool isCrosswise);
  void Offer(const zq_ShopInfoData& feed, int missing);
  void _More();
  void HandleMessage(KeyValuesUpdate v);  // it has been bought

  bool m_isGold = false;
  Ref<StoreItemPrefab> item_Product;
  Ref<Node> go_btnBuyJewel, go_btnBuyGold;
  Ref<ClickDad> m_btnMore;
  Ref<Label> m_TishiLab;
  FIELDS(ViewTiny_NotJewel, item_Product, go_btnBuyJewel, go_btnBuyGold, m_btnMore, m_TishiLab)
};

}  // namespace game
