/*
 * Lets the player pay in one of two ways, and gives the SDK the order in the form that way needs.
 * Pay opens a window and hands it PayNow to run; from there AndroidPayment::Pay goes on with the
 * arguments from Order. Order reads the static payWay, so the choice must be stored there before
 * PayNow runs. The result goes to the window first, then to the caller.
 */
#include "platform/stores/AndroidTapAliPay.h"

#include "core/util/dates.h"
#include "engine/math.h"
#include "engine/system/socket.h"
#include "net/session/AccountX.h"
#include "payment/orders/ViewTiny_WxAliPay.h"
#include "payment/zq_TPayMsg.h"
#include "platform/Question.h"
#include "platform/stores/arguments.h"
#include "platform/stores/player.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

namespace {

JSONObject Order(const zq_PayAttr& order) {
  const bool isWeChat = AndroidTapAliPay::payWay == AndroidTapAliPay::WeChat;
  // WeChat gets hundredths of a yuan and Alipay yuan: a price of 600 becomes "600" or "6". The
  // test prices are one amount in the same two units.
  const std::string price =
      isWeChat ? OneMoney(std::to_string(order.price), "1") : OneMoney(std::to_string(order.price / 100), "0.01");
  const std::string time = isWeChat ? AndroidTapAliPay::GetTimeStamp(1) : ZqUtil::GetDate8Now();
  const std::string player = std::to_string(AccountX::UID()) + "*";
  // The parts are parted by stars. For player 1001 WeChat gets "1001*description*product" and
  // Alipay "1001*product".
  const std::string attached = isWeChat ? player + order.productDescription + "*" : player;
  return Arguments(order.strOrderId, order.strProductId, price, order.productDescription,
                   isWeChat ? AndroidTapAliPay::WeChat : AndroidTapAliPay::Alipay, time,
                   AndroidTapAliPay::GetIPAddress(), AndroidTapAliPay::GetNoner(), attached + order.strProductId);
}

const StoreRows rows{{
    .bridge = "AndroidTapAliPay",
    .channels = {PayType_Online::taptap, PayType_Online::official},
    .pay = {.method = "pay", .order = &Order, .outcome = &TwoOutcomes, .route = PayRoute::AtOnce},
    .exit = {.method = "exit", .entry = Entry::Sync},
    .others = {{.method = "refreshToken",
                .arguments = [] { return Arguments(zq_UserInfo::UserData()->m_iUID); },
                .isAnswered = true},
               {.method = "uploadInfo",
                .arguments = [] { return Arguments(std::to_string(PlayerLevel()), PlayerName()); }}},
    .make = &Make<AndroidTapAliPay>,
}};

}  // namespace

void AndroidTapAliPay::Pay(const Ptr<zq_PayAttr>& order, Paid paid) {
  Question::MakeWay();
  SingleView<ViewTiny_WxAliPay>::Instance()->Show(order->price, {this, [this, order, paid] { PayNow(order, paid); }});
}

void AndroidTapAliPay::PayNow(const Ptr<zq_PayAttr>& order, const Paid& paid) {
  const Ref<ViewTiny_WxAliPay> window = SingleView<ViewTiny_WxAliPay>::Living();
  AndroidPayment::Pay(order, [window, paid](int state, const std::string& id) {
    // The window can be gone when the result comes; the caller hears of it in any case.
    if (window) window->OnPaid(state == 0);  // a later purchase has a window of its own
    paid(state, id);
  });
}

std::string AndroidTapAliPay::GetTimeStamp(int flag) {
  const std::int64_t milliseconds = ZqUtil::GetTimestampMS();
  // Only a flag of 1 takes the other clock text; all other values give milliseconds.
  return flag == 1 ? ZqUtil::GetTimeStamp() : std::to_string(milliseconds);
}

// A look-up of the machine's name could take long.
std::string AndroidTapAliPay::GetIPAddress() {
  const std::optional<Address> own = Address::Own();
  // A device without an address gives an empty text, and the order goes on.
  return own ? own->text : "";
}

std::string AndroidTapAliPay::GetNoner() {
  constexpr int length = 32, letters = 75;  // of a hundred
  std::string text;
  for (int i = 0; i < length; ++i) {
    // Numbers from 0 to 74 give a letter and 75 to 99 a digit, so about 24 of the 32 characters
    // are letters.
    const bool isLetter = Random::Range(0, 100) < letters;
    // The upper end isn't drawn itself, so the 1 added to it lets 'Z' and '9' come up too.
    text += static_cast<char>(isLetter ? Random::Range('A', 'Z' + 1) : Random::Range('0', '9' + 1));
  }
  return text;
}

}  // namespace game
