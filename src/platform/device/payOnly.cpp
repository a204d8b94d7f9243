// The SDKs of stores that only sell.
#include "engine/text.h"
#include "platform/device/Sdk.h"
#include "platform/device/prices.h"

namespace game {

namespace {

void AskToLeave(const SdkCall& call) { call.AskToLeave(); }

// Order, product, yuan, name, player, version.
const Sdk alipay({PayType_Online::alipay}, "com.pelagor.cast.invoke.InvokeAlipay",
                 {{"pay",
                   [](const SdkCall& call) {
                     call.Sell({.order = call.text(0),
                                .product = call.text(1),
                                .price = Hundredths(call.text(2)),
                                .name = call.text(3)});
                   }},
                  {"officialcontact"}});

// Whole yuan, order, product.
const Sdk iqiyi({PayType_Online::iqiyi}, "com.qx.fishing.android.allv3.invoke.MethodInvokerIqiyiPayment",
                {{"pay", [](const SdkCall& call) {
                    call.Sell({.order = call.text(1), .product = call.text(2), .price = 100 * call.number(0)});
                  }}});

const Sdk jinli({PayType_Online::jinli}, "com.qx.fishing.android.allv3.invoke.MethodInvokerJinliPayment",
                {{"sdk_Pay",
                  [](const SdkCall& call) {
                    const JSONObject what = call.arguments[0];
                    call.Sell({.order = what["orderId"].str(),
                               .product = what["productId"].str(),
                               .price = Hundredths(what["price"].str()),
                               .name = what["productDescription"].str()});
                  }},
                 {"doQuit"}});  // its dialog would stand below the game's own

const Sdk kugou({PayType_Online::kugou}, "com.qx.fishing.android.allv3.invoke.MethodInvokerKuGouPayment",
                {{"exit", &AskToLeave}});

// The product's code, order, product.
const Sdk kupai(
    {PayType_Online::kupai}, "com.qx.fishing.android.allv3.invoke.MethodInvokerkupaiPayment",
    {{"pay", [](const SdkCall& call) { call.SellBy(call.text(0), {.order = call.text(1), .product = call.text(2)}); }},
     {"exit"}});

// Order, product, its code, whole yuan, player.
const Sdk lenovo({PayType_Online::lenovo}, "com.qx.fishing.android.allv3.invoke.MethodInvokerLenovoPayment",
                 {{"pay",
                   [](const SdkCall& call) {
                     call.SellBy(
                         call.text(2),
                         {.order = call.text(0), .product = call.text(1), .price = 100 * Text::Int(call.text(3))});
                   }},
                  {"exit", &AskToLeave},
                  {"popWindow"}});

const Sdk meizu({PayType_Online::meizu}, "com.qx.fishing.android.allv3.invoke.MethodInvokerMeiZu",
                {{"doSdkPay", [](const SdkCall& call) {
                    const JSONObject what = call.arguments[0];
                    call.Sell({.order = what["orderId"].str(),
                               .product = what["productId"].str(),
                               .price = Hundredths(what["price"].str()),
                               .name = what["productDesc"].str()});
                  }}});

// The game's title, the product's code, order, product.
const Sdk ninegame(
    {PayType_Online::ninegame}, "com.qx.fishing.android.allv3.invoke.MethodInvokerNineGamePayment",
    {{"pay", [](const SdkCall& call) { call.SellBy(call.text(1), {.order = call.text(2), .product = call.text(3)}); }},
     {"exit"}});

}  // namespace

}  // namespace game
