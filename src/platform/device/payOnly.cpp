// The SDKs of stores that only sell.
#include "engine/text.h"
#include "platform/device/Sdk.h"

namespace game {

namespace {

// Order, product, its code, whole yuan, player.
const Sdk lenovo({PayType_Online::lenovo}, "com.qx.fishing.android.allv3.invoke.MethodInvokerLenovoPayment",
                 {{"pay",
                   [](const SdkCall& call) {
                     call.Sell(
                         {.order = call.text(0), .product = call.text(1), .price = 100 * Text::Int(call.text(3))});
                   }},
                  {"exit"},
                  {"popWindow"}});

}  // namespace

}  // namespace game
