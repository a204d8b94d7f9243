/*
 * Pays through a service whose transactions the game server must open first. Pay asks for one with
 * OpenTransaction; when the answer comes, the order starts to wait and the SDK gets the arguments
 * that Opened puts together. The SDK's result arrives in OnPaid, which ends the order.
 * AndroidPSamsung takes the same path, but with its own order of arguments and without the init
 * call.
 */
#include "platform/stores/AndroidPZarn.h"

#include "core/Debugger.h"
#include "net/session/Ask.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/zq_TPayMsg.h"
#include "platform/stores/arguments.h"
#include "shop/store.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "web/GoUtilS.h"

namespace game {

namespace {

constexpr const char* kInit = "init";
constexpr const char* kMobileChannel = "000053";  // of the carrier's own store

void OpenTransaction(int ware, const std::string& order, const std::string& yuan, const std::string& product,
                     ActionGeneric<const ResAiBeiOrder&> opened) {
  Ask<proto::ReqGetAiBeiOrder, ResAiBeiOrder>(
      {{"waresid", std::to_string(ware)}, {"cporderid", order}, {"price", yuan}, {"ext", product}}, std::move(opened));
}

// Neither row names a function for the order's arguments: they need the transaction's number,
// which isn't known until the server has answered, so Pay makes them itself.
const StoreRows rows{
    {
        .bridge = "AndroidPZarn",
        .channels = {PayType_Online::aibei, PayType_Online::yidong, PayType_Online::game},
        .java = "com.pelagor.cast.invoke.InvokeAiBei",
        .pay = {.method = "pay", .isWhole = true, .route = PayRoute::AtOnce},
        .others = {{.method = kInit, .isAnswered = true}},
        .make = &Make<AndroidPZarn>,
    },
    {
        .bridge = "AndroidPSamsung",
        .channels = {PayType_Online::samsung},
        .login = {.method = "login", .entry = Entry::Sync},
        .pay = {.method = "pay", .isWhole = true, .route = PayRoute::AtOnce},
        .make = &Make<AndroidPSamsung>,
    },
};

}  // namespace

void AndroidPZarn::initializeNew() {
  AndroidPayment::initializeNew();
  const bool isMobile = SinglPay::OnlinePayType == PayType_Online::yidong;
  // Only yidong gives the carrier's channel; aibei and game give "0".
  Call(kInit, Arguments(isMobile ? kMobileChannel : "0"));
}

void AndroidPZarn::Pay(const Ptr<zq_PayAttr>& order, Paid paid) {
  // A negative index leaves no ware to ask for. The order is refused before the server hears of
  // it, and paid gets its answer at once, so the caller isn't left waiting.
  if (order->index < 0) {
    constexpr int failed = 1;
    ViewTiny_CommonPrompt::InstantiateSimple("_PayError_NotSold");
    return paid(failed, order->strOrderId);
  }
  // Wares count from one, the index from zero: index 0 is ware 1.
  OpenTransaction(order->index + 1, order->strOrderId, OneMoney(YuanText(order->price), "0.01"), order->strProductId,
                  {this, [this, order, paid](const ResAiBeiOrder& opened) {
                     if (opened.Transid.empty()) {
                       GoUtilS::ExEvent("resAiBeiOrder.Transid == empty " + order->strOrderId);
                     }
                     // The order waits before the SDK is called, so that even an answer during the
                     // call finds it.
                     Await(order, paid);
                     Send(row.pay.method, row.pay.entry, Opened(order->strOrderId, opened.Transid));
                   }});
}

// Both SDKs take the same two values, in opposite order: for order "A" and transaction "T" this
// one gets "T", "A", the other "A", "T". Swapped, each would take one number for the other.
JSONObject AndroidPZarn::Opened(const std::string& order, const std::string& transaction) const {
  return Arguments(transaction, order);
}
JSONObject AndroidPSamsung::Opened(const std::string& order, const std::string& transaction) const {
  return Arguments(order, transaction);
}

// Here the message is the order's number, and EndOrder gets it unchanged. The event has an empty
// text for state 0, and otherwise the state itself, such as "2".
void AndroidPZarn::OnPaid(int state, const std::string& message) {
  GoUtilS::RewardEvt(ZqUtil::RewardEvtName, TwoOutcomes(state), state == 0 ? "" : std::to_string(state));
  EndOrder(state, message);
}

void AndroidPSamsung::PayTest() {
  OpenTransaction(1, "10000", "0.01", "jewel_test",
                  [](const ResAiBeiOrder& opened) { Debugger::LogError("resAiBeiOrder.transid " + opened.Transid); });
}

// The codes are compared as texts: "12" gives 168, while "012" matches none and ends in the error
// with 0.
int AndroidPZarn::GetPrice(const std::string& payCode) {
  constexpr std::pair<const char*, int> prices[] = {{"2", 29},   {"12", 168}, {"1", 6},   {"11", 68}, {"13", 398},
                                                    {"14", 598}, {"7", 29},   {"15", 29}, {"16", 6}};
  for (const auto& [code, yuan] : prices) {
    if (payCode == code) return yuan;
  }
  Debugger::LogError("AiBei Pay Code Error!");
  return 0;
}

// Indices 0 to 5 give "1" to "6", and others an empty text.
std::string AndroidPZarn::GetPayCode(int index) {
  constexpr int last = 5;
  return index < 0 || index > last ? "" : std::to_string(index + 1);
}
// For tests all products share one code.
std::string AndroidPZarn::GetPayCodeTest(int index) { return index < 0 ? "" : "1"; }

}  // namespace game
