// Offers a card anew for less, some days before it ends.
#pragma once

#include "ui/window/IView.h"

namespace game {

class ClickDad;
class MonthCardDay;
class PriceTag;

class ViewTiny_MCardRenew : public IView_Tiny {
 public:
  void Show(const Ptr<MonthCardDay>& card);

 private:
  Ref<Label> m_Lbl2, m_Lbl4, m_Lbl5;
  Ref<PriceTag> price;
  Ref<ClickDad> m_BtnBuy;
  FIELDS(ViewTiny_MCardRenew, m_Lbl2, m_Lbl4, m_Lbl5, price, m_BtnBuy)
};

}  // namespace game
