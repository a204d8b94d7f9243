/*
 * Turns a purchase into an order and hands it to whoever takes the money. Pay chooses the way: on
 * iOS the device's store, unless the money card pays alone; elsewhere it takes a prepared order
 * number, and GoPay records the order and calls MoneyCardPay or StoreChannel, which answers to
 * _SDkCallBack. Begin prepares the numbers once the player's data is there, and looks for paid
 * orders only after the LoadEnd message.
 */
#include "payment/orders/HttpPayCtrl.h"

#include <algorithm>

#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "core/MessageCenter.h"
#include "engine/log.h"
#include "payment/zq_TPayMsg.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "platform/ios/SingleIOSPluginS.h"
#include "player/zq_UserInfo.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"
#include "ui/toast/zq_X.h"
#include "web/TalkingData.h"

namespace game {

Ref<HttpPayCtrl> HttpPayCtrl::Instance;
REGISTER(HttpPayCtrl, Component)

namespace {

// The value of PreStart::MoneyCardPay with which no store takes part.
constexpr int kCardAlone = 2;

// They can be had again and again.
bool IsPlain(const std::string& product) { return product.starts_with("Jewel_") || product.starts_with("MCard_"); }

// There the device's own store has the order, and the server checks its receipt.
void PayOnIos(const Ptr<zq_TPayMsg>& message) {
  IsPlain(message->m_strProductId()) ? SingleIOSPluginS::ApplePay_Jewel(message)
                                     : SingleIOSPluginS::ApplePay_Gift1(message);
}

}  // namespace

void HttpPayCtrl::OnCreated() {
  Instance = this;
  MessageCenter::AddMsgListener(MsgType::LoadEnd, {this, &HttpPayCtrl::OnLoaded});
}

void HttpPayCtrl::OnDestroyed() { MessageCenter::RemoveMsgListener(MsgType::LoadEnd, {this, &HttpPayCtrl::OnLoaded}); }

void HttpPayCtrl::OnStarted() { start(Begin()); }

Routine HttpPayCtrl::Begin() {
  co_await Seconds(1);
  do {
    co_await NextFrame();
  } while (!zq_UserInfo::LoadEnd);
  // The numbers belong to one player, so his data has to be loaded first.
  _LoadLocalOrder();
  _NeedOrder();
  co_await Seconds(3);
  // What comes now is shown, and that needs all of the game.
  while (!m_isLoaded) co_await NextFrame();
  FindOrder();
}

Ptr<zq_PayAttr> HttpPayCtrl::ParsePayAttr(const zq_TPayMsg& tPayMsg) {
  const auto order = Ptr<zq_PayAttr>::New();
  order->strProductId = tPayMsg.m_strProductId();
  order->index = tPayMsg.m_nPayType;
  order->price = tPayMsg.m_iBuyRMB();
  order->productDescription = tPayMsg.m_strProductDesc;
  order->m_nAddCash = tPayMsg.m_nAddCash;
  return order;
}

// The money card asks nobody before it pays, so a second tap mustn't buy even plain products twice.
bool HttpPayCtrl::IsOnItsWay(const std::string& product) const {
  return std::ranges::any_of(m_orders, [&product](const auto& one) {
    const Order& order = one.second;
    // An order by card blocks its product until it is over. One through a store blocks only when
    // paid, and never for plain products: a second "Jewel_" pack may be bought while the first is
    // on its way. Delivered goods end the block in both cases.
    const bool isPaid = order.state == kByCard ? !order.isOver : order.state == 0 && !IsPlain(product);
    return order.product == product && isPaid && !order.isGiven;
  });
}

void HttpPayCtrl::Pay(const Ptr<zq_TPayMsg>& tPayMsg, std::string_view) {
  // It is this purchase's alone, also when nothing comes of it.
  const int moneyCard = std::exchange(PreStart::MoneyCardPay, 0);
  if (BuildManagerS::OnPlatform() == PlayPlatform::IOS && moneyCard != kCardAlone) return PayOnIos(tPayMsg);
  if (IsOnItsWay(tPayMsg->m_strProductId())) {
    return zq_X::Msg(LocalizationFishS::Get("_Pay_SucWaitGive"), Color(1));
  }
  View_Masks::LockSecond(3);
  const Ptr<zq_PayAttr> order = ParsePayAttr(*tPayMsg);
  order->ePayType = SinglPay::OnlinePayType;
  order->moneyCard = moneyCard;
  // Taken only after the check above, so a refused tap uses up no number. Without a number the
  // purchase ends before anything is recorded.
  order->strOrderId = _TryUnuseOrder();
  if (order->strOrderId.empty()) return zq_X::Msg(LocalizationFishS::Get("_TryAgainLater"), Color(1));
  order->LogIt();
  GoPay(order);
}

void HttpPayCtrl::GoPay(const Ptr<zq_PayAttr>& order) {
  // Creates the entry, with state -1, before any payment starts, so the product is known when the
  // answer comes.
  m_orders[order->strOrderId].product = order->strProductId;
  m_orders[order->strOrderId].moneyCard = order->moneyCard;
  if (order->moneyCard == kCardAlone) return MoneyCardPay(order);
  // The price is in hundredths: 600 is reported as 6.0.
  TalkingData::OnChargeReq(order->strOrderId, order->productDescription, order->price / 100.0, "CNY", order->m_nAddCash,
                           EnumName(order->ePayType));
  StoreChannel::Pay(order, {this, &HttpPayCtrl::_SDkCallBack});
}

}  // namespace game
