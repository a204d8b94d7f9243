// The SDKs of the stores with a bridge of their own that know no accounts, and of one that does.
#include "engine/device.h"
#include "engine/text.h"
#include "payment/orders/HttpPayCall.h"
#include "payment/zq_TPayMsg.h"
#include "platform/Till.h"
#include "platform/device/Sdk.h"
#include "platform/device/prices.h"

namespace game {

namespace {

constexpr const char* kInvoke = "com.pelagor.cast.invoke.Invoke";

// Order, product, hundredths, name. It signs for the payment, and leaves it to the game to tell the server.
void SellOnReceipt(const SdkCall& call) {
  const SdkSale sale{
      .order = call.text(0), .product = call.text(1), .price = Text::Int(call.text(2)), .name = call.text(3)};
  Till::Sign(sale.Order(), [call](const Ptr<HttpPayCall>& receipt) {
    if (!receipt) return call.Answer(1, "&&");
    call.Answer(0, "GPA." + receipt->OrderID + "&" + receipt->OriginalJson + "&" + receipt->Signature);
  });
}

const Sdk google({PayType_Online::google}, kInvoke, {{"pay", &SellOnReceipt}, {"exit"}});

// Order, product, price, name, service, time, address, nonce, what ties it to the player. One service takes hundredths,
// the other yuan.
const Sdk makers({PayType_Online::taptap, PayType_Online::official}, kInvoke,
                 {{"pay",
                   [](const SdkCall& call) {
                     const bool isYuan = call.text(4) == "1";
                     call.Sell({.order = call.text(0),
                                .product = call.text(1),
                                .price = isYuan ? Hundredths(call.text(2)) : Text::Int(call.text(2)),
                                .name = call.text(3),
                                .also = "&" + call.text(1)});
                   }},
                  {"exit", [](const SdkCall& call) { call.AskToLeave(); }},
                  {"refreshToken", [](const SdkCall& call) { call.Answer(0, "token"); }},
                  {"uploadInfo"}});

// The transaction, order.
const Sdk aibei({PayType_Online::aibei, PayType_Online::yidong, PayType_Online::game},
                "com.pelagor.cast.invoke.InvokeAiBei",
                {{"init", [](const SdkCall& call) { call.Answer(0); }},
                 {"pay", [](const SdkCall& call) { call.SellBy(call.text(0), {.order = call.text(1)}); }},
                 {"exit"}});

// Order, its transaction.
const Sdk samsung({PayType_Online::samsung}, kInvoke,
                  {{"login", [](const SdkCall& call) { call.Answer(0, Device::id() + "&"); }},
                   {"pay", [](const SdkCall& call) { call.SellBy(call.text(1), {.order = call.text(0)}); }},
                   {"exit"}});

}  // namespace

}  // namespace game
