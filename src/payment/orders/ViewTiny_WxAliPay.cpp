/*
 * Keeps the chosen service until the player pays. Choose notes it and marks its button, Show
 * stores the callback, and Pay publishes the choice and runs that callback.
 */
#include "payment/orders/ViewTiny_WxAliPay.h"

#include "engine/widgets.h"
#include "platform/Till.h"
#include "platform/stores/AndroidTapAliPay.h"
#include "ui/button/ClickDad.h"

namespace game {

REGISTER(ViewTiny_WxAliPay, IView_Tiny)

void ViewTiny_WxAliPay::OnCreated() {
  IView_Tiny::OnCreated();
  WxPay->onClick = {this, [this] { Choose(AndroidTapAliPay::WeChat); }};
  AliPay->onClick = {this, [this] { Choose(AndroidTapAliPay::Alipay); }};
  PayBtn->onClick = {this, &ViewTiny_WxAliPay::Pay};
  Exit->onClick = {this, [this] { Close(); }};
  // Preselects one, so the pay button has a choice from the start.
  Choose(AndroidTapAliPay::WeChat);
}

void ViewTiny_WxAliPay::Show(int price, ActionDefault pay) {
  lblPay->text(Till::PriceText(price));
  act_Pay = std::move(pay);
  // A successful payment closes the window with the button still disabled.
  PayBtn->isEnabled(true);
  Open();
}

void ViewTiny_WxAliPay::Choose(const std::string& way) {
  defSelePay = way;
  const bool isWeChat = way == AndroidTapAliPay::WeChat;
  wxSpr->sprite = isWeChat ? "btn_02" : "btn_01";
  aliSpr->sprite = isWeChat ? "btn_01" : "btn_02";
}

void ViewTiny_WxAliPay::Pay() {
  if (!act_Pay) return;
  // Precedes the callback, so an OnPaid(false) from within it can enable the button again.
  PayBtn->isEnabled(false);
  AndroidTapAliPay::payWay = defSelePay;
  act_Pay();
}

void ViewTiny_WxAliPay::OnPaid(bool isPaid) { isPaid ? Close() : PayBtn->isEnabled(true); }

}  // namespace game
