/*
 * Leads logins, purchases and the exit to the bridge of the package's store, and decides by the
 * store's row how each is done. A purchase goes to the demo till, the store or the phone bill;
 * where the row wants a login first, it waits for one unless Account is already filled. Where no
 * bridge exists, role events and account switches are silently dropped.
 */
#include "platform/StoreChannel.h"

#include <algorithm>

#include "boot/PreStart.h"
#include "core/Debugger.h"
#include "engine/device.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPSdk.h"
#include "platform/AndroidPayment.h"
#include "platform/Question.h"
#include "platform/SinglPay.h"
#include "platform/Till.h"
#include "ui/mask/View_Masks.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

// A store that is missing here can't log in, even if it has a bridge: Login then only writes to
// the log.
constexpr PayType_Online kWithLogin[] = {PayType_Online::mi,       PayType_Online::oppo,   PayType_Online::qihoo,
                                         PayType_Online::aligames, PayType_Online::baidu,  PayType_Online::vivo,
                                         PayType_Online::mz,       PayType_Online::huawei, PayType_Online::wdj,
                                         PayType_Online::m4399,    PayType_Online::yyb,    PayType_Online::samsung,
                                         PayType_Online::google};

using Paid = ActionGeneric<int, std::string>;

void PayNow(const Ptr<AndroidPayment>& store, const Ptr<zq_PayAttr>& order, const Paid& paid) {
  constexpr float wait = 2;
  View_Masks::LockCircleTime(wait);
  Debugger::Log("payType:" + EnumName(SinglPay::OnlinePayType));
  // `asksAlways` is copied, so the answer doesn't depend on the row. Without it, any state but 0
  // ends here and `paid` never runs.
  store->Pay(order, [asksAlways = store->row.pay.asksAlways, paid](int state, const std::string& id) {
    if (state == 0 || asksAlways) paid(state, id);
  });
}

}  // namespace

// --- Accounts

bool StoreChannel::HasLogin() { return std::ranges::count(kWithLogin, SinglPay::OnlinePayType) > 0; }

void StoreChannel::Login(ActionGeneric<bool> act) {
  const Ptr<AndroidPayment> store = AndroidPSdk::Store();
  if (!HasLogin() || !store) return Debugger::Log("No login at " + EnumName(SinglPay::OnlinePayType));
  store->Login(std::move(act));
}

void StoreChannel::SwitchAccount(ActionGeneric<bool> act) {
  if (const Ptr<AndroidPayment> store = AndroidPSdk::Store()) store->SwitchAccount(std::move(act));
}

void StoreChannel::Tell(RoleEvent event) {
  if (const Ptr<AndroidPayment> store = AndroidPSdk::Store()) store->Happened(event);
}

// --- Purchases

void StoreChannel::Pay(const Ptr<zq_PayAttr>& order, Paid paid) {
  if (SinglPay::OnlinePayType == PayType_Online::demo) {
    // So `paid` runs for a refusal too, with -1 instead of 0.
    constexpr int unsure = -1;  // the server may have heard of it all the same
    return Till::Pay(order, [id = order->strOrderId, paid](bool isTaken) { paid(isTaken ? 0 : unsure, id); });
  }
  const Ptr<AndroidPayment> store = AndroidPSdk::Store();
  // A package without a bridge is treated like a store without a route, so both fall through to
  // the phone bill.
  const PayRoute route = store ? store->row.pay.route : PayRoute::None;
  if (route == PayRoute::None && SinglPay::IsCanDanjiPayNew()) {
    // The phone bill's answer has no order id, so the order's own is kept for `paid`. A failure
    // isn't passed on.
    return SinglPay::Pay(order, [id = order->strOrderId, paid](int state) {
      if (state == 0) paid(state, id);
    });
  }
  if (route == PayRoute::None) return Debugger::Log("No till at " + EnumName(SinglPay::OnlinePayType));
  // From here on the route isn't None, which also means that `store` isn't null.
  if (route == PayRoute::AtOnce || !Account.empty()) return PayNow(store, order, paid);
  constexpr float wait = 3;
  View_Masks::LockCircleTime(wait);
  // The order waits inside the callback. If the login fails, nothing is sent to the store and
  // `paid` isn't called.
  Login([store, order, paid](bool isLoggedIn) {
    if (isLoggedIn) return PayNow(store, order, paid);
    GoUtilS::ExEvent("pay login fail:" + std::to_string(PreStart::SDKLoginFailCode));
  });
}

// --- The end

void StoreChannel::Exit() {
  if (SinglPay::OnlinePayType == PayType_Online::nil) return;
  const Ptr<AndroidPayment> store = AndroidPSdk::Store();
  // Without a bridge the way is ByPrompt, so the branches that use `store` below never meet a
  // null.
  const Leaving way = store ? store->row.exit.way : Leaving::ByPrompt;
  if (way == Leaving::ByDialog) return store->Exit(&Device::Quit);
  // The SDK's answer is ignored by the empty action; only the game's question below decides.
  if (way == Leaving::ByBoth) store->Exit({});
  Question::Ask({.text = "_GameExit", .yes = "_Btn_Exit"}, [store, way](bool leaves) {
    if (!leaves) return;
    // The SDK has to hear of it before the program quits.
    if (way == Leaving::ByPromptThenCall) store->Exit({});
    Device::Quit();
  });
}

}  // namespace game
