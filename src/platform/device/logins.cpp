// The SDKs of stores with accounts of their own. Who plays here has one account with each, the device's.
#include "engine/device.h"
#include "engine/text.h"
#include "platform/device/Sdk.h"

namespace game {

namespace {

constexpr const char* kInvoke = "com.pelagor.cast.invoke.Invoke";

void LogIn(const SdkCall& call) { call.Answer(0, Device::id() + "&"); }

// Order, product, hundredths, name.
void Sell(const SdkCall& call) {
  call.Sell({.order = call.text(0),
             .product = call.text(1),
             .price = call.number(2),
             .name = call.text(3),
             .also = "&" + call.text(1)});
}

const Sdk huawei({PayType_Online::huawei}, kInvoke,
                 {{"login", &LogIn},
                  {"pay", &Sell},
                  {"exit"},
                  {"uploadInfo"},
                  {"refreshToken", [](const SdkCall& call) { call.Answer(0, "token"); }},
                  {"reStart"}});

const Sdk oppo(
    {PayType_Online::oppo}, kInvoke,
    {{"login", &LogIn}, {"pay", &Sell}, {"exit", [](const SdkCall& call) { call.AskToLeave(); }}, {"sendRoleInfo"}});

// Order, tenths of a yuan, product, name. It doesn't know the player's messenger, and his account comes last.
const Sdk yyb({PayType_Online::yyb}, "com.tencent.tmgp.prel.invoke.Invoke",
              {{"GetPlatform", [](const SdkCall& call) { call.Answer(0); }},
               {"login", [](const SdkCall& call) { call.Answer(0, "&" + Device::id()); }},
               {"pay",
                [](const SdkCall& call) {
                  call.Sell({.order = call.text(0),
                             .product = call.text(2),
                             .price = 10 * Text::Int(call.text(1)),
                             .name = call.text(3),
                             .also = "&paid"});
                }},
               {"exit"}});

}  // namespace

}  // namespace game
