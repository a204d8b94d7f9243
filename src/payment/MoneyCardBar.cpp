/*
 * Splits a price between the player's money card and the store. Sell keeps each sale and ties its
 * button to Pay; Show draws the balance and the price tags. Both Show and Pay ask Count, so the
 * tag and the charge follow one rule. Tick draws again when the balance changes, until Rest ends
 * the sales.
 */
#include "payment/MoneyCardBar.h"

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/orders/orders.h"
#include "payment/zq_TPayMsg.h"
#include "shop/StoreRecords.h"
#include "shop/cells/PriceTag.h"
#include "ui/button/ClickDad.h"
#include "ui/text/amounts.h"

namespace game {

REGISTER(MoneyCardBar, Component)

void MoneyCardBar::OnCreated() {
  toggle_MoneyCard->onChange = {this, [this](bool isOn) {
                                  if (isOn) tween_Check->Restart();
                                  Show();
                                }};
  Show();  // its window may have begun to sell
}

void MoneyCardBar::Sell(const Ptr<zq_TPayMsg>& message, const Ref<ClickDad>& buy, const Ref<PriceTag>& price,
                        ActionDefault clicked) {
  const Sale sale{message, buy, price, std::move(clicked)};
  // A button has one sale at a time; selling by it again replaces the former one.
  std::erase_if(m_sales, [&buy](const Sale& before) { return before.buy == buy; });
  m_sales.push_back(sale);
  // The handler holds its own copy of the sale, so it doesn't depend on what happens to m_sales.
  buy->onClick = {this, [this, sale] { Pay(sale); }};
  Show();
}

void MoneyCardBar::Rest() {
  Get<Widget>()->alpha(0);
  // The list is emptied at once, so Tick no longer brings the bar back.
  for (const Sale& sale : std::exchange(m_sales, {})) {
    sale.price->node()->active(false);
    sale.buy->isEnabled(false);
    sale.buy->onClick = {};
    sale.buy->SetText("Btn_Got");
  }
}

void MoneyCardBar::Tick() {
  if (!m_sales.empty() && ZqUtil::GetMoneyCardAmount() != m_shown) Show();
}

// Mode 0 is the store alone, 1 both, 2 the card alone. With 300 on the card, a price of 500 gives
// mode 1 and 200 to pay, on iOS mode 0 and 500; a price of 300 gives mode 2 and stays 300, though
// the tag shows 0.
MoneyCardBar::Payment MoneyCardBar::Count(int price) const {
  const int card = ZqUtil::GetMoneyCardAmount();
  if (card < 1 || !toggle_MoneyCard->value()) return {0, price};
  if (price <= card) return {2, price};
  const bool hasFixedPrices = BuildManagerS::OnPlatform() == PlayPlatform::IOS;
  return hasFixedPrices ? Payment{0, price} : Payment{1, price - card};
}

void MoneyCardBar::Show() {
  constexpr int cardAlone = 2;
  m_shown = ZqUtil::GetMoneyCardAmount();
  Get<Widget>()->alpha(!m_sales.empty() && m_shown > 0 ? 1 : 0);
  lbl_MoneyCardAmount->text(ZqUtil::DoPrice2Yuan(m_shown));
  for (const Sale& sale : m_sales) {
    const Payment payment = Count(sale.message->m_iBuyRMB());
    sale.price->Show(payment.mode == cardAlone ? "0" : ZqUtil::DoPrice2Yuan(payment.price), +StoreMoney::RealMoney);
  }
}

void MoneyCardBar::Pay(const Sale& sale) {
  sale.clicked();
  // Counted anew at the click, after the window's own callback, so the present balance decides.
  const Payment payment = Count(sale.message->m_iBuyRMB());
  // The lowered price goes into a copy; in the shared message it would be lowered again at the
  // next click.
  const auto message = Ptr<zq_TPayMsg>::New(*sale.message);
  message->m_iBuyRMB(payment.price);
  PreStart::MoneyCardPay = payment.mode;
  HttpPayCtrl::Instance->Pay(message);
}

}  // namespace game
