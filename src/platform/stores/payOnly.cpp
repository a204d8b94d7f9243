// The stores that only sell: who plays there is a guest.
#include "boot/BuildManagerS.h"
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPayment.h"
#include "platform/stores/arguments.h"
#include "platform/stores/codes.h"
#include "platform/stores/player.h"
#include "web/GoUtilS.h"
#include "web/service/EventManager.h"

namespace game {

namespace {

// The order functions here build what each store's SDK takes, and each row joins one to its
// bridge; kugou's row has no payment at all. Most SDKs take a plain list, told apart by position,
// while jinli and meizu take a single object with named fields. Some products go by a store's own
// code, found by the order's index, and an index outside the table leaves no list. Prices differ
// in unit and type, and the beta price has to match the form it replaces.
std::string Player() { return std::to_string(PlayerId()); }
// Whole yuan as text, by integer division: 600 gives "6".
std::string WholeYuan(const zq_PayAttr& order) { return std::to_string(order.price / 100); }

// --- alipay

constexpr const char* kContact = "officialcontact";

// The ".00" is added to whole yuan, so 600 becomes "6.00". InBeta replaces the finished text,
// which is why its "0.01" brings its own decimals.
JSONObject AlipayOrder(const zq_PayAttr& order) {
  return Arguments(order.strOrderId, order.strProductId, InBeta(WholeYuan(order) + ".00", "0.01"),
                   order.productDescription, Player(), BuildManagerS::GetVersion());
}

// The contact call takes its id from GoUtilS, while the order takes it from Player; the two are
// separate sources.
const StoreRows alipay{{
    .bridge = "AndroidPaymentAlipay",
    .channels = {PayType_Online::alipay},
    .java = "com.pelagor.cast.invoke.InvokeAlipay",
    .pay = {.method = "pay", .order = &AlipayOrder, .isWhole = true, .route = PayRoute::AtOnce, .asksAlways = true},
    .others = {{.method = kContact, .arguments = [] { return Arguments(std::to_string(GoUtilS::UID()), ""); }}},
}};

// --- iqiyi

JSONObject IqiyiOrder(const zq_PayAttr& order) {
  // The price is a number in whole yuan, so 600 goes as 6 and the beta price 1 is one yuan.
  return Arguments(InBeta(order.price / 100, 1), order.strOrderId, order.strProductId);
}

const StoreRows iqiyi{{
    .bridge = "AndroidPAiqiyi",
    .channels = {PayType_Online::iqiyi},
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerIqiyiPayment",
    .pay = {.method = "pay", .order = &IqiyiOrder, .isWhole = true},
}};

// --- jinli

JSONObject JinliOrder(const zq_PayAttr& order) {
  constexpr int anyWay = 0;  // the player chooses it in the store's window
  // This SDK reads fields by name, so their order is free but their spelling is not.
  JSONObject what = JSONObject::obj();
  what.SetField("orderId", order.strOrderId);
  what.SetField("productDescription", order.productDescription);
  // The fraction is kept here: 1280 gives "12.8".
  what.SetField("price", InBeta(YuanText(order.price), "0.01"));
  // The id comes from the EventManager, not from Player as in other orders of this file.
  what.SetField("uid", com::qx::networking::EventManager::Instance()->userId);
  what.SetField("payType", anyWay);
  what.SetField("productId", order.strProductId);
  // The object is wrapped in a list of one, since a call's arguments are a list even when there is
  // a single one.
  return Arguments(what);
}

const StoreRows jinli{{
    .bridge = "AndroidPJinli",
    .channels = {PayType_Online::jinli},
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerJinliPayment",
    .pay = {.method = "sdk_Pay", .order = &JinliOrder, .isWhole = true},
    .exit = {.method = "doQuit", .way = Leaving::ByBoth},
}};

// --- kugou

const StoreRows kugou{{
    .bridge = "AndroidPKuGou",
    .channels = {PayType_Online::kugou},
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerKuGouPayment",
    .exit = {.method = "exit", .way = Leaving::ByDialog},
}};

// --- kupai

constexpr const char* kKupaiCodes[] = {"fish_29yuan",  "fish_128yuan",  "fish_6yuan",   "fish_60yuan",  "fish_328yuan",
                                       "fish_558yuan", "fish_chaoji",   "fish_zuanshi", "fish_tuhaoli", "fish_chaozhi",
                                       "fish_tiyan",   "fish_tenglong", "fish_teshu",   "fish_xinshou"};

// No price is sent; the code stands for the product. The table looks like Mi's in logins.cpp but
// differs at places 7, 8 and 11, so neither can replace the other.
JSONObject KupaiOrder(const zq_PayAttr& order) {
  return Arguments(CodeAt(kKupaiCodes, order.index), order.strOrderId, order.strProductId);
}

const StoreRows kupai{{
    .bridge = "AndroidKupaiPlugin",
    .channels = {PayType_Online::kupai},
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerkupaiPayment",
    .pay = {.method = "pay", .order = &KupaiOrder, .isWhole = true},
    .exit = {.method = "exit", .entry = Entry::Sync, .way = Leaving::ByPromptThenCall},
}};

// --- lenovo

constexpr const char* kLenovoCodes[] = {"9", "5", "2", "4", "6", "7", "15", "11", "13", "14", "19", "18", "16", "17"};

// The code is third in the list: a product at index 2 that costs 600 sends "2" and then "6". Index
// 14 has no code and so gives no list.
JSONObject LenovoOrder(const zq_PayAttr& order) {
  return Arguments(order.strOrderId, order.strProductId, CodeAt(kLenovoCodes, order.index),
                   InBeta(WholeYuan(order), "0.01"), Player());
}

const StoreRows lenovo{{
    .bridge = "AndroidPLenovo",
    .channels = {PayType_Online::lenovo},
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerLenovoPayment",
    .pay = {.method = "pay", .order = &LenovoOrder, .isWhole = true},
    .exit = {.method = "exit"},
    .others = {{.method = "popWindow", .entry = Entry::Sync}},
}};

// --- meizu

JSONObject MeizuOrder(const zq_PayAttr& order) {
  // Again one object, but the description's field is "productDesc" here and "productDescription"
  // for jinli, so the two can't share a function.
  JSONObject what = JSONObject::obj();
  what.SetField("orderId", order.strOrderId);
  // Whole yuan as text; the beta price "1" is therefore one yuan.
  what.SetField("price", InBeta(WholeYuan(order), "1"));
  what.SetField("productId", order.strProductId);
  what.SetField("productDesc", order.productDescription);
  return Arguments(what);
}

const StoreRows meizu{{
    .bridge = "AndroidMeiZuSingle",
    .channels = {PayType_Online::meizu},
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerMeiZu",
    .pay = {.method = "doSdkPay", .order = &MeizuOrder, .isWhole = true},
}};

// --- ninegame

// As the store has registered them. Two products it doesn't sell.
constexpr const char* kNineGameCodes[] = {"5d1c0f6e2b7a49c38e4f7a1206d9b3c5", "a07e93b4d65f41288c1b3fe97d20c46a",
                                          "3f8b62d1c9e74a05b6d7085ae1f4c293", "e94a7c05f1b842d69a3e6cd8127b50ff",
                                          "17c5d8e3a2604fb9bd90e64f83a1c72e", "c26f4b9870de4e13a5782d0b9fe631d4",
                                          "80b1e7f43ca9465d92f6cb5d074ea318", "",
                                          "6ad20c97b85e4f31873dfa4e19c6b072", ""};

// Like kupai's, this order has no price. The table ends at index 9, and from index 10 on there is
// no list.
JSONObject NineGameOrder(const zq_PayAttr& order) {
  return Arguments(kGameTitle, CodeAt(kNineGameCodes, order.index), order.strOrderId, order.strProductId);
}

const StoreRows ninegame{{
    .bridge = "AndroidNineGamePlugin",
    .channels = {PayType_Online::ninegame},
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerNineGamePayment",
    .pay = {.method = "pay", .order = &NineGameOrder, .isWhole = true},
    .exit = {.method = "exit", .way = Leaving::ByPromptThenCall},
}};

}  // namespace

// The table is asked only whether the product exists: index 13 gives "12", while index 14 and
// negative ones give nothing.
std::optional<std::string> AndroidPLenovo::WhatFuck1(int index) {
  return CodeAt(kLenovoCodes, index) ? std::optional<std::string>("12") : std::nullopt;  // one for all
}

}  // namespace game
