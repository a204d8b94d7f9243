// Asks before gear is taken apart, and tells what it brings.
#pragma once

#include "items/StoreItem.h"
#include "ui/window/IView.h"

namespace game {

class ClickDad;
class DebrisBar;
class MarketItem;

class ViewTiny_Decomposition_MakeSure : public IView_Tiny {
 public:
  void Initialize(const Ptr<StoreItem>& data);

 private:
  void Show();
  void Renew();
  void SellProduct();
  Ref<MarketItem> item;
  Ref<DebrisBar> m_Debris;
  Ref<Label> m_nUpLv, lbl_Price;
  Ref<ClickDad> btn_Buy;
  Ptr<StoreItem> mainData;
  FIELDS(ViewTiny_Decomposition_MakeSure, item, m_nUpLv, m_Debris, lbl_Price, btn_Buy)
  OPERATIONS(ViewTiny_Decomposition_MakeSure, Renew)
};

}  // namespace game
