// The SDKs of stores with accounts of their own. Who plays here has one account with each, the device's.
#include "engine/device.h"
#include "engine/text.h"
#include "platform/device/Sdk.h"
#include "platform/device/prices.h"

namespace game {

namespace {

constexpr const char* kInvoke = "com.pelagor.cast.invoke.Invoke";

void LogIn(const SdkCall& call) { call.Answer(0, Device::id() + "&"); }
void LogInByNickname(const SdkCall& call) { call.Answer(0, "&" + Device::id()); }
void SwitchAccount(const SdkCall& call) { call.Answer(0, Device::id()); }
void Leave(const SdkCall& call) { call.AskToLeave(); }
void GiveToken(const SdkCall& call) { call.Answer(0, "token"); }

// Order, product, hundredths, name.
void Sell(const SdkCall& call) {
  call.Sell({.order = call.text(0),
             .product = call.text(1),
             .price = call.number(2),
             .name = call.text(3),
             .also = "&" + call.text(1)});
}

const Sdk huawei(
    {PayType_Online::huawei}, kInvoke,
    {{"login", &LogIn}, {"pay", &Sell}, {"exit"}, {"uploadInfo"}, {"refreshToken", &GiveToken}, {"reStart"}});

const Sdk oppo({PayType_Online::oppo}, kInvoke,
               {{"login", &LogIn}, {"pay", &Sell}, {"exit", &Leave}, {"sendRoleInfo"}});

// Order, product, name, whole yuan, and whether a money card has paid a part.
const Sdk mi({PayType_Online::mi}, kInvoke, {{"login", &LogIn}, {"pay", [](const SdkCall& call) {
                                                                   call.Sell({.order = call.text(0),
                                                                              .product = call.text(1),
                                                                              .price = 100 * call.number(3),
                                                                              .name = call.text(2),
                                                                              .also = "&paid"});
                                                                 }}});

// Order, product, name, hundredths. The account comes last.
const Sdk vivo({PayType_Online::vivo}, kInvoke,
               {{"login", &LogInByNickname},
                {"pay",
                 [](const SdkCall& call) {
                   call.Sell({.order = call.text(0),
                              .product = call.text(1),
                              .price = Text::Int(call.text(3)),
                              .name = call.text(2),
                              .also = "&paid"});
                 }},
                {"exit", &Leave}});

// Game, two servers, the player's number, name, level, jewels, rank and party, then order, hundredths, product, name,
// how many, jewels for a yuan and their name, and who is to hear of it.
const Sdk qihoo({PayType_Online::qihoo}, kInvoke,
                {{"login", &LogIn},
                 {"switchAccount", &SwitchAccount},
                 {"pay",
                  [](const SdkCall& call) {
                    call.Sell({.order = call.text(9),
                               .product = call.text(11),
                               .price = Text::Int(call.text(10)),
                               .name = call.text(12),
                               .also = "&paid"});
                  }},
                 {"exit", &Leave},
                 {"uploadInfo"},
                 {"myDestroy"}});

// Hundredths, order, product, name.
const Sdk m4399({PayType_Online::m4399}, kInvoke,
                {{"login", &LogIn},
                 {"switchAccount", &SwitchAccount},
                 {"pay",
                  [](const SdkCall& call) {
                    call.Sell({.order = call.text(1),
                               .product = call.text(2),
                               .price = call.number(0),
                               .name = call.text(3),
                               .cancelled = -2,
                               .failed = -1,
                               .also = "&paid"});
                  }},
                 {"exit", &Leave}});

// Player's number, order, product, name, yuan.
const Sdk mz({PayType_Online::mz}, kInvoke,
             {{"login", &LogIn},
              {"pay",
               [](const SdkCall& call) {
                 call.Sell({.order = call.text(1),
                            .product = call.text(2),
                            .price = Hundredths(call.text(4)),
                            .name = call.text(3)});
               }},
              {"exit", &Leave},
              {"showBannerAd"},
              {"showInterstitialAd"}});

// The product's code, yuan, name, order, product.
const Sdk baidu({PayType_Online::baidu}, kInvoke,
                {{"login", [](const SdkCall& call) { call.Answer(7000, Device::id() + "&"); }},
                 {"pay",
                  [](const SdkCall& call) {
                    call.Sell({.order = call.text(3),
                               .product = call.text(4),
                               .price = Hundredths(call.text(1)),
                               .name = call.text(2)});
                  }},
                 {"exit", &Leave}});

// --- These log the player in by themselves, and say 1 when he is.

void LogInAtUc(const SdkCall& call) { call.Answer(1, Device::id() + "&"); }

// Game, whole yuan, name, the player's number and the product between "&", order.
void SellAtUc(const SdkCall& call) {
  const std::string product = call.text(3);
  call.Sell({.order = call.text(4),
             .product = product.substr(product.find('&') + 1),
             .price = Hundredths(call.text(1)),
             .name = call.text(2),
             .also = "&paid"});
}

const Sdk aligames({PayType_Online::aligames}, kInvoke,
                   {{"login", &LogInAtUc, true},
                    {"pay", &SellAtUc},
                    {"exit", &Leave},
                    {"uploadInfo"},
                    {"refreshToken", &GiveToken},
                    {"reStart"}});

const Sdk wdj({PayType_Online::wdj}, kInvoke,
              {{"login", &LogInAtUc, true}, {"pay", &SellAtUc}, {"exit", &Leave}, {"uploadInfo"}, {"refreshToken"}});

// --- yyb: order, tenths of a yuan, product, name. It doesn't know the player's messenger, and his account comes last.

const Sdk yyb({PayType_Online::yyb}, "com.tencent.tmgp.prel.invoke.Invoke",
              {{"GetPlatform", [](const SdkCall& call) { call.Answer(0); }},
               {"login", &LogInByNickname},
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
