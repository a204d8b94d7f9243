// Orders gear at the market: asks how many, and tells what they cost.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class MarketItem;
struct MarketData;
struct StoreItem;

class ViewTiny_DecomBuyEquip_MakeSure : public IView_Tiny {
 public:
  // The gear needs a row in the market's table, as the price is read from it unchecked.
  void Initialize(const StoreItem& gear);

 protected:
  void OnCreated() override;

 private:
  // The slider's full end. It must stay above 1, because OneKeyChoose divides by Most - 1.
  static constexpr int Most = 10;

  int Count() const;
  void OnSliderValueChange();
  void OneKeyChoose();
  void BuyProduct();
  void _Language();

  Ref<MarketItem> item;
  Ref<Slider> slider_BuyCount;
  Ref<ClickDad> btn_OnekeyChoose, btn_Buy, closeBtn;
  Ref<Label> lbl_Count, lbl_Price, m_lblMake, m_lblConsume;
  // Set by Initialize, before the labels are filled.
  Ptr<MarketData> _marketData;
  FIELDS(ViewTiny_DecomBuyEquip_MakeSure, item, slider_BuyCount, btn_OnekeyChoose, btn_Buy, closeBtn, lbl_Count,
         lbl_Price, m_lblMake, m_lblConsume)
};

}  // namespace game
