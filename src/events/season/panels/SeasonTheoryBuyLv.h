// Sells levels of the season pass, and shows what they bring.
#pragma once

#include "events/season/panels/SeasonPanel.h"

namespace game {

class ClickDad;
class MoneyCardBar;
class PriceTag;
class zq_TPayMsg;

class SeasonTheoryBuyLv : public SeasonPanel {
 public:
  void Initialized();
  int IBuyLv() const { return iBuyLv; }
  void IBuyLv(int levels);  // as many as there are left

 private:
  void OnSliderValueChange(float value);
  void ShowChoice();
  Ptr<zq_TPayMsg> Message() const;

  int iCurrLv = 0, iBuyLv = 0;
  Ref<Label> lblBuyLvNum, lblLvUp, lblUnlock;
  Ref<Grid> grid;
  Ref<ScrollView> scrollViewAdvance;
  Ref<Slider> slider;
  Ref<ClickDad> btnPlus, btnMinus, btnBuy;
  Ref<MoneyCardBar> moneyCard;
  Ref<PriceTag> price;
  FIELDS(SeasonTheoryBuyLv, lblBuyLvNum, lblLvUp, lblUnlock, grid, scrollViewAdvance, slider, btnPlus, btnMinus, btnBuy,
         moneyCard, price)
  OPERATIONS(SeasonTheoryBuyLv, Initialized)
};

}  // namespace game
