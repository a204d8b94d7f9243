#include "payment/MoneyCardBar.h"

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "engine/tween.h"
#include "engine/widgets.h"
#include "payment/HttpPayCtrl.h"
#include "payment/orders.h"
#include "payment/zq_TPayMsg.h"
#include "shop/StoreRecords.h"
#include "shop/cells/PriceTag.h"
#include "ui/button/ClickDad.h"
#include "ui/text/amounts.h"

namespace game {

REGISTER(MoneyCardBar, Component)

void MoneyCardBar::OnCreated() {
  Get<Widget>()->alpha(0);
  toggle_MoneyCard->onChange = {this, [this](bool isOn) {
                                  if (isOn) tween_Check->Restart();
                                  Show();
                                }};
}

void MoneyCardBar::Sell(const Ptr<zq_TPayMsg>& message, const Ref<ClickDad>& buy, const Ref<PriceTag>& price,
                        ActionDefault clicked) {
  m_message = message;
  m_buy = buy;
  m_price = price;
  m_clicked = std::move(clicked);
  m_buy->onClick = {this, &MoneyCardBar::Pay};
  Show();
}

void MoneyCardBar::Rest() {
  m_message = nullptr;
  Get<Widget>()->alpha(0);
  if (m_price) m_price->node()->active(false);
  if (!m_buy) return;
  m_buy->isEnabled(false);
  m_buy->SetText("Btn_Got");
}

void MoneyCardBar::Tick() {
  if (m_message && ZqUtil::GetMoneyCardAmount() != m_shown) Show();
}

MoneyCardBar::Payment MoneyCardBar::Count() const {
  const int price = m_message->m_iBuyRMB(), card = ZqUtil::GetMoneyCardAmount();
  if (card < 1 || !toggle_MoneyCard->value()) return {0, price};
  if (price <= card) return {2, price};
  const bool hasFixedPrices = BuildManagerS::OnPlatform() == PlayPlatform::IOS;
  return hasFixedPrices ? Payment{0, price} : Payment{1, price - card};
}

void MoneyCardBar::Show() {
  m_shown = ZqUtil::GetMoneyCardAmount();
  Get<Widget>()->alpha(m_message && m_shown > 0 ? 1 : 0);
  lbl_MoneyCardAmount->text(ZqUtil::DoPrice2Yuan(m_shown));
  if (!m_message) return;
  constexpr int cardAlone = 2;
  const Payment payment = Count();
  m_price->Show(payment.mode == cardAlone ? "0" : ZqUtil::DoPrice2Yuan(payment.price), +StoreMoney::RealMoney);
}

void MoneyCardBar::Pay() {
  if (!m_message) return;
  m_clicked();
  const Payment payment = Count();
  const auto message = Ptr<zq_TPayMsg>::New(*m_message);
  message->m_iBuyRMB(payment.price);
  PreStart::MoneyCardPay = payment.mode;
  HttpPayCtrl::Instance->Pay(message);
}

}  // namespace game
