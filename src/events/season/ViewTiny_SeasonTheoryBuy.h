// Sells the season's other track, alone or with all levels. It stands above the season's window.
#pragma once

#include "ui/window/UI_ViewPool.h"

namespace game {

class ClickDad;
class MoneyCardBar;
class PriceTag;

class ViewTiny_SeasonTheoryBuy : public IView_Tiny {
 public:
  void Show();
  void Exit(ActionDefault act);
  void In() override;
  void Out() override;
  void BuyToCtrl();                       // whether it has been bought
  void DefultOutCtrl(ActionDefault act);  // runs when it goes

 protected:
  void OnCreated() override;

 private:
  void Renew() { BuyToCtrl(); }

  ActionDefault m_actDefultOut;
  Ref<Label> lblManualDesc01;
  Ref<Node> goOffer, goBought;
  Ref<ClickDad> btnBuy, btnBuyMax, btnSure;
  Ref<PriceTag> price, priceMax;
  Ref<MoneyCardBar> moneyCard;
  FIELDS(ViewTiny_SeasonTheoryBuy, lblManualDesc01, goOffer, goBought, btnBuy, btnBuyMax, btnSure, price, priceMax,
         moneyCard)
  OPERATIONS(ViewTiny_SeasonTheoryBuy, Show, Exit, Renew)
};

}  // namespace game
