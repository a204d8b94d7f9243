// The stores with accounts of their own.
#include "data/tables/WorldTables.h"
#include "data/zq_GameData.h"
#include "net/session/AccountX.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPSdk.h"
#include "platform/AndroidPayment.h"
#include "platform/stores/arguments.h"
#include "platform/stores/codes.h"
#include "platform/stores/player.h"
#include "ui/text/LocalizationFishS.h"

namespace game {

namespace {

// Each store has a group of small functions and a row that points to them. One turns a login's
// state or message into a reason number, one words the report, one builds the order's list, and
// some name the outcome of a payment. The SDKs number their states differently, so these functions
// belong to their own store even where they look alike. Role, User and LoginFailed are shared by
// several stores, and a change there reaches each of them.
constexpr int kByPlayer = 1;  // PreStart::UserLoginCancel: he didn't want to

// The level goes as text here, while OppoRole sends it as a number.
JSONObject Role() { return Arguments(std::to_string(PlayerLevel()), PlayerName()); }
// The user's data is read at once, so it has to be there before this is called.
JSONObject User() { return Arguments(zq_UserInfo::UserData()->m_iUID); }

// The store, the state and the message fill the places in turn: "wdj", 5 and "x" give "wdj login
// fail  :5  msg  :x".
std::string LoginFailed(const char* store, int state, const std::string& message) {
  return Text::Format("{0} login fail  :{1}  msg  :{2}", {store, state, message});
}

// --- huawei

int HuaweiReason(int state, const std::string& message) {
  constexpr int noAccount = 3;
  // State 0 alone isn't enough: with an empty message it becomes reason 3, and only with a text is
  // it 0.
  if (state == 0) return message.empty() ? noAccount : 0;
  constexpr std::pair<int, int> reasons[] = {{7004, kByPlayer}, {1007, 2},  {-1007, 2}, {13, 13},       {-13, 13},
                                             {7001, 15},        {7006, 16}, {7014, 14}, {907135002, 17}};
  // Several states may share a reason, and some are listed with both signs: 1007 and -1007 both
  // give 2.
  for (const auto& [known, reason] : reasons) {
    if (state == known) return reason;
  }
  // A state that isn't in the table has no reason of its own, so 0 doesn't by itself mean that the
  // login worked.
  return 0;
}

std::string HuaweiReport(int state, const std::string& message) { return LoginFailed("huawei", state, message); }

// The title is put together from amount and description, so 3 of "X" reads "购买3个X". The price is a
// number in hundredths, and the test price 1 is in the same unit.
JSONObject HuaweiOrder(const zq_PayAttr& order) {
  const std::string title = "购买" + std::to_string(order.amount) + "个" + order.productDescription;
  return Arguments(order.strOrderId, order.strProductId, OneMoney(order.price, 1), order.productDescription, title);
}

// The role is tied to three events, so that a new name or level is sent again; the token is tied
// to the start alone.
const StoreRows huawei{{
    .bridge = "AndroidPHuawei",
    .channels = {PayType_Online::huawei},
    .login = {.method = "login", .reason = &HuaweiReason, .report = &HuaweiReport},
    .pay = {.method = "pay", .order = &HuaweiOrder, .outcome = &TwoOutcomes, .route = PayRoute::LoginFirst},
    .exit = {.method = "exit", .entry = Entry::Sync, .way = Leaving::ByPromptThenCall},
    .others = {{.method = "uploadInfo",
                .arguments = &Role,
                .at = {RoleEvent::Started, RoleEvent::Renamed, RoleEvent::LevelUp}},
               {.method = "refreshToken", .arguments = &User, .at = {RoleEvent::Started}, .isAnswered = true},
               {.method = "reStart"}},
}};

// --- oppo

int OppoReason(int, const std::string& message) { return message == "1004" || message == "30001004" ? kByPlayer : 0; }

// The last place that the player's level has opened.
std::string Chapter() {
  std::string name;
  for (const Ptr<zq_MapData>& place : zq_GameData::m_listPlace) {
    // The loop stops at the first place above the player's level, so the list has to be sorted by
    // required level. With levels 1, 10 and 20, a player of level 15 gets the second place; one
    // out of order would hide those after it.
    if (place->m_iRequireLv > PlayerLevel()) break;
    name = place->m_strFileName;
  }
  // No name is found if the list is empty or its first place is still closed. The text is then
  // empty and no translation is looked up.
  return name.empty() ? "" : LocalizationFishS::Get(name);
}

// The state is left out because this store's code is in the message, which OppoReason compares as
// well.
std::string OppoReport(int, const std::string& message) { return "oppo login fail " + message; }

JSONObject OppoOrder(const zq_PayAttr& order) {
  return Arguments(order.strOrderId, order.strProductId, OneMoney(order.price, 1), order.productDescription,
                   AndroidPSdk::AndroidUrl());
}

// The two "default" texts hold positions that the SDK counts. An empty chapter is still a text, so
// the list is sent all the same.
JSONObject OppoRole() {
  return Arguments(std::to_string(PlayerId()), PlayerName(), PlayerLevel(), "default", "default", Chapter());
}

const StoreRows oppo{{
    .bridge = "AndroidOppoPlugin",
    .channels = {PayType_Online::oppo},
    .login = {.method = "login", .reason = &OppoReason, .report = &OppoReport},
    .pay = {.method = "pay", .order = &OppoOrder, .outcome = &ThreeOutcomes, .route = PayRoute::LoginFirst},
    .exit = {.method = "exit", .way = Leaving::ByDialog},
    .others = {{.method = "sendRoleInfo",
                .arguments = &OppoRole,
                .at = {RoleEvent::Started, RoleEvent::Renamed, RoleEvent::LevelUp}}},
}};

// --- mi

int MiReason(int state, const std::string&) { return state == 1 ? kByPlayer : 0; }
// Here the state carries the code, and the message is ignored.
std::string MiReport(int state, const std::string&) { return "mi login fail:" + std::to_string(state); }

// One switch changes both the product and the price: "p1" at 600 is sent as "p1" and 6, or in a
// test as "Test_p1" and 1. The last number is 1 only if moneyCard is exactly 1; other values give
// 0.
JSONObject MiOrder(const zq_PayAttr& order) {
  const bool isPartByCard = order.moneyCard == 1;
  return Arguments(order.strOrderId, OneMoney(order.strProductId, "Test_" + order.strProductId),
                   order.productDescription, OneMoney(order.price / 100, 1), isPartByCard ? 1 : 0);
}

// MiOrder doesn't use these; they serve the lookups at the end of the file, by the product's place
// from 0 to 13.
constexpr const char* kMiCodes[] = {"fish_29yuan",  "fish_128yuan", "fish_6yuan",  "fish_60yuan",
                                    "fish_328yuan", "fish_558yuan", "fish_chaoji", "fish_zuanshidalibao",
                                    "fish_tuhao",   "fish_chaozhi", "fish_tiyan",  "fish_teng",
                                    "fish_teshu",   "fish_xinshou"};

const StoreRows mi{{
    .bridge = "AndroidMiPlugin",
    .channels = {PayType_Online::mi},
    .login = {.method = "login", .reason = &MiReason, .report = &MiReport},
    .pay = {.method = "pay",
            .entry = Entry::Sync,
            .order = &MiOrder,
            .outcome = &ThreeOutcomes,
            .route = PayRoute::LoginFirst},
}};

// --- vivo

constexpr int kVivoCancelled = 11, kVivoLoggedOut = 12;

// Only 11 counts as the player's own choice. A logout, 12, gives reason 0, though the report below
// has words for it.
int VivoReason(int state, const std::string&) { return state == kVivoCancelled ? kByPlayer : 0; }
// States other than 11 and 12 give an empty report.
std::string VivoReport(int state, const std::string& message) {
  if (state == kVivoCancelled) return "VivoAccountLoginCancel " + message;
  return state == kVivoLoggedOut ? "VivoAccountLogout " + message : "";
}

// The price is text in hundredths, so 600 goes as "600" and the test price "1" is a hundredth of a
// yuan.
JSONObject VivoOrder(const zq_PayAttr& order) {
  return Arguments(order.strOrderId, order.strProductId, order.productDescription,
                   OneMoney(std::to_string(order.price), "1"));
}

const StoreRows vivo{{
    .bridge = "AndroidPVivo",
    .channels = {PayType_Online::vivo},
    .login = {.method = "login", .fields = LoginFields::NicknameAccount, .reason = &VivoReason, .report = &VivoReport},
    .pay = {.method = "pay", .order = &VivoOrder, .outcome = &TwoOutcomes, .route = PayRoute::LoginFirst},
    .exit = {.method = "exit", .way = Leaving::ByDialog},
}};

// --- m4399

std::string M4399Report(int state, const std::string&) { return "4399 login fail:" + std::to_string(state); }

// The price comes first, as a number in hundredths, so the test price 100 is one yuan.
JSONObject M4399Order(const zq_PayAttr& order) {
  return Arguments(OneMoney(order.price, 100), order.strOrderId, order.strProductId, order.productDescription);
}

// ThreeOutcomes can't be used here: it takes -1 for a cancelled purchase, while here -1 is a
// failed one and -2 a cancelled one. Other states give an empty text.
const char* M4399Outcome(int state) {
  return state == 0 ? kSuccess : state == -1 ? kFailed : state == -2 ? kCancelled : "";
}

const StoreRows m4399{{
    .bridge = "AndroidsisanjiujiuPlugin",
    .channels = {PayType_Online::m4399},
    .login = {.method = "login", .report = &M4399Report},
    .pay = {.method = "pay", .order = &M4399Order, .outcome = &M4399Outcome, .route = PayRoute::LoginFirst},
    .exit = {.method = "exit", .entry = Entry::Sync, .way = Leaving::ByDialog},
    .others = {{.method = "switchAccount"}},
}};

// --- aligames, wdj and one that is in no package: three SDKs of one kind

std::string UcReport(int state, const std::string& message) { return LoginFailed("uc", state, message); }
std::string WdjReport(int state, const std::string& message) { return LoginFailed("wdj", state, message); }

// The account's id and the product travel in one value, joined by "&": account 42 and product "p6"
// give "42&p6". The order's id comes last.
JSONObject UcOrder(const zq_PayAttr& order) {
  return Arguments(kGameTitle, OneMoney(std::to_string(order.price / 100), "0.01"), order.productDescription,
                   std::to_string(AccountX::UID()) + "&" + order.strProductId, order.strOrderId);
}

// The three rows below share these parts, so a change here changes each of those stores.
const PayCall ucPay{.method = "pay", .order = &UcOrder, .outcome = &TwoOutcomes, .route = PayRoute::AtOnce};
const ExitCall ucExit{.method = "exit", .way = Leaving::ByDialog};
// The first calls the same "exit" as ucExit, but through Entry::Sync, and is listed among the
// other calls.
const OtherCall ucExitNow{.method = "exit", .entry = Entry::Sync}, ucRole{.method = "uploadInfo", .arguments = &Role};

// These logins name 1 as their success. The third row has no channel, and its failures are
// reported under the name "uc", as in the first.
const StoreRows uc{{.bridge = "AndroidUc",
                    .channels = {PayType_Online::aligames},
                    .login = {.method = "login", .isUnasked = true, .success = {1}, .report = &UcReport},
                    .pay = ucPay,
                    .exit = ucExit,
                    .others = {ucExitNow,
                               ucRole,
                               {.method = "refreshToken", .arguments = &User, .isAnswered = true},
                               {.method = "reStart"}}},
                   {.bridge = "AndroidWdj",
                    .channels = {PayType_Online::wdj},
                    .login = {.method = "login", .isUnasked = true, .success = {1}, .report = &WdjReport},
                    .pay = ucPay,
                    .exit = ucExit,
                    .others = {ucExitNow, ucRole, {.method = "refreshToken", .isAnswered = true}}},
                   {.bridge = "AndroidSanXing",
                    .login = {.method = "login", .success = {1}, .report = &UcReport},
                    .pay = ucPay,
                    .exit = ucExit,
                    .others = {ucExitNow}}};

}  // namespace

std::optional<std::string> AndroidMiPlugin::WhatFuck(int index) { return CodeAt(kMiCodes, index); }
// The product's own code is looked up only to see that it exists: index 13 gives "ceshi", index 14
// nothing.
std::optional<std::string> AndroidMiPlugin::Test(int index) {
  return WhatFuck(index) ? std::optional<std::string>("ceshi") : std::nullopt;
}

}  // namespace game
