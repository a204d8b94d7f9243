// Sells one thing for real money, and lets the player pay with his money card, whose balance it shows when there is
// any. A window has a copy of View/Collaborative/MoneyCardBar, a PriceTag and a button:
//
//   <copy of="View/Collaborative/MoneyCardBar" id="moneyCard" at="0 -150"/>
//   <button id="m_btnBuy" …><copy of="View/VTiny/store/PriceTag" id="price"/></button>
//
//   const Ptr<zq_TPayMsg> message = zq_TPayMsg::For(pack->m_ID, pack->m_NowPrice, pack->m_ID);
//   moneyCard->Sell(message, m_btnBuy, price, {this, [this] { GoUtilS::RewardEvt("MapGift", "20-PayGo", m_id); }});
//
// The tag shows what is left to pay, whatever happens to the balance meanwhile; a click pays that. One bar can sell
// several things, each by a button of its own.
#pragma once

#include <vector>

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class ClickDad;
class PriceTag;
class zq_TPayMsg;

class MoneyCardBar : public Component {
 public:
  // `clicked` runs before each purchase, for the window's reports.
  void Sell(const Ptr<zq_TPayMsg>& message, const Ref<ClickDad>& buy, const Ref<PriceTag>& price,
            ActionDefault clicked = {});
  // It is sold: the buttons rest and say so, and the card isn't offered any more.
  void Rest();

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  struct Sale {
    Ptr<zq_TPayMsg> message;
    Ref<ClickDad> buy;
    Ref<PriceTag> price;
    ActionDefault clicked;
  };
  struct Payment {
    int mode, price;  // as PreStart::MoneyCardPay; what the store takes, or the card alone
  };
  Payment Count(int price) const;
  void Show();
  void Pay(const Sale& sale);

  std::vector<Sale> m_sales;
  int m_shown = -1;  // balance

  Ref<Toggle> toggle_MoneyCard;
  Ref<Label> lbl_MoneyCardAmount;
  Ref<TweenScale> tween_Check;
  FIELDS(MoneyCardBar, toggle_MoneyCard, lbl_MoneyCardAmount, tween_Check)
};

}  // namespace game
