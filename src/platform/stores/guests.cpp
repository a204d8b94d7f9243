// Stores whose accounts the game doesn't use: their packages start with a guest. Nothing is sold there either, though
// their tills are known.
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPayment.h"
#include "platform/stores/arguments.h"
#include "platform/stores/codes.h"
#include "platform/stores/player.h"

namespace game {

namespace {

// Each function here turns one order into the list of arguments that one store's SDK takes, and
// the rows below point to it. The SDKs tell values apart by position, and they differ in the unit
// and type of the price, so a function can't stand in for another. Where InBeta is used, a beta
// build sends a fixed test price in the same place. The Samsung table also serves the two lookups
// at the end, which other files reach through codes.h.
std::string Zone() { return std::string(kGameTitle) + "1区"; }
// Whole yuan by integer division: 600 gives "6", and a remainder under 100 is dropped.
std::string Yuan(int price) { return std::to_string(price / 100); }

// The description is sent twice because it fills two positions of the list; taking one out would
// shorten the list. The price keeps its fraction, as 1280 becomes "12.8".
JSONObject MzwOrder(const zq_PayAttr& order) {
  return Arguments(order.strOrderId, order.strProductId, InBeta(YuanText(order.price), "1"), order.productDescription,
                   order.productDescription);
}

// The zone and the player's name are built just as in submitZoneInfo below, so a change to Zone
// reaches both calls.
JSONObject LtblOrder(const zq_PayAttr& order) {
  return Arguments(order.strOrderId, order.strProductId, order.productDescription,
                   InBeta(YuanText(order.price), "0.01"), Zone(), PlayerName());
}

// The price stays in hundredths, so 600 is sent as "600". The product's place goes along as text
// too, not as a number.
JSONObject HtcOrder(const zq_PayAttr& order) {
  return Arguments(InBeta(std::to_string(order.price), "1"), order.strOrderId, order.productDescription,
                   std::to_string(order.index), order.productTitle, order.strProductId);
}

// The price goes as a number, not as text: 600 is sent as 6.
JSONObject AnzhiOrder(const zq_PayAttr& order) {
  return Arguments(order.strOrderId, order.productTitle, order.price / 100, order.productDescription,
                   order.strProductId);
}

// The price comes first and in whole yuan, so the beta price "1" is one yuan.
JSONObject PywOrder(const zq_PayAttr& order) {
  return Arguments(InBeta(Yuan(order.price), "1"), order.strOrderId, order.strProductId, order.productDescription);
}

// The same "1" as above is a hundredth of a yuan here, because this price stays in hundredths.
JSONObject YoukuOrder(const zq_PayAttr& order) {
  return Arguments(order.strOrderId, InBeta(std::to_string(order.price), "1"), order.productTitle,
                   order.productDescription, order.strProductId);
}

// The price leads in hundredths, and the player's id is turned into text before it goes.
JSONObject YiqisanOrder(const zq_PayAttr& order) {
  return Arguments(std::to_string(order.price), order.strOrderId, std::to_string(PlayerId()), PlayerName(),
                   order.strProductId, order.productTitle, order.productDescription);
}

// The codes don't follow the order of the products: index 0 has "4", index 2 has "6" and index 13
// has "13". Index 14 has none.
constexpr const char* kSamsungCodes[] = {"4", "8", "6", "7", "9", "10", "2", "", "1", "3", "15", "14", "12", "13"};

// The code comes from the public lookup below, not from the table directly. If it finds none, the
// whole list is given up, the price and ids included.
JSONObject SamsungOrder(const zq_PayAttr& order) {
  return Arguments(std::to_string(PlayerId()), order.strOrderId, order.strProductId,
                   AndroidSamsung::GetPayCode(order.index), InBeta(Yuan(order.price), "0.01"));
}

// None of these rows sets .make, so no store here brings a class of its own. One row may serve
// several channels, as Anzhi's does.
const StoreRows rows{
    {.bridge = "AndroidMzwPlugin",
     .channels = {PayType_Online::mzw},
     .login = {.method = "login", .entry = Entry::Sync, .fields = LoginFields::TokenAccount},
     .pay = {.method = "pay", .order = &MzwOrder, .isWhole = true},
     .exit = {.method = "exit", .entry = Entry::Sync},
     .others = {{.method = "exchangeGiftBag"}}},
    {.bridge = "AndroidLtblPlugin",
     .channels = {PayType_Online::ltbl},
     .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerLtblPayment",
     .login = {.method = "login", .entry = Entry::Sync},
     .pay = {.method = "pay", .order = &LtblOrder, .isWhole = true},
     .exit = {.method = "exit", .entry = Entry::Sync},
     .others = {{.method = "submitZoneInfo",
                 .arguments = [] { return Arguments(Zone(), PlayerName()); },
                 .entry = Entry::Sync}}},
    {.bridge = "AndroidHtcPlugin",
     .channels = {PayType_Online::htc},
     .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerHtcPayment",
     .login = {.method = "login", .entry = Entry::Sync},
     .pay = {.method = "pay", .order = &HtcOrder, .isWhole = true},
     .exit = {.method = "exit"}},
    {.bridge = "AndroidPayAnzhi",
     .channels = {PayType_Online::anzhi, PayType_Online::match},
     .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerAnzhi",
     .login = {.method = "doSdkLogin", .entry = Entry::Sync},
     .pay = {.method = "doSdkPay", .order = &AnzhiOrder, .isWhole = true},
     .exit = {.method = "doSdkQuit", .way = Leaving::ByPromptThenCall}},
    {.bridge = "AndroidPywPlugin",
     .channels = {PayType_Online::pyw},
     .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerPywPayment",
     .login = {.method = "login", .entry = Entry::Sync},
     .pay = {.method = "pay", .order = &PywOrder, .isWhole = true},
     .exit = {.method = "exit", .entry = Entry::Sync, .way = Leaving::ByDialog}},
    {.bridge = "AndroidYoukuPlugin",
     .channels = {PayType_Online::youku},
     .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerYoukuPayment",
     .pay = {.method = "pay", .order = &YoukuOrder, .isWhole = true},
     .exit = {.method = "doSdkQuit"}},
    {.bridge = "AndroidPaymentYiqisanPlugin",
     .channels = {PayType_Online::yiqisan},
     .java = "com.qx.fishing.android.allv3.invoke.MethodInvokeryiqisanPayment",
     .login = {.method = "login", .entry = Entry::Sync},
     .pay = {.method = "pay", .order = &YiqisanOrder, .isWhole = true},
     .exit = {.method = "exit"},
     .others = {{.method = "Type", .isAnswered = true}}},
    // In no package.
    {.bridge = "AndroidSamsung",
     .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerSamsungPayment",
     .pay = {.method = "pay", .order = &SamsungOrder, .isWhole = true}},
};

}  // namespace

// It stands outside the unnamed namespace because it defines a member declared in codes.h. It can
// still read the table, which is in the same file.
std::optional<std::string> AndroidSamsung::GetPayCode(int index) { return CodeAt(kSamsungCodes, index); }
// The real code is looked up only to learn whether the product exists; the answer is then the same
// for each: index 0 gives "11", index 14 gives nothing.
std::optional<std::string> AndroidSamsung::GetPayCodeTest(int index) {
  return GetPayCode(index) ? std::optional<std::string>("11") : std::nullopt;
}

}  // namespace game
