// The SDKs of stores whose accounts the game doesn't use.
#include "engine/device.h"
#include "engine/text.h"
#include "platform/device/Sdk.h"
#include "platform/device/prices.h"

namespace game {

namespace {

// The device's id serves as the account, so the login is answered at once, with state 0 and no
// question.
void LogIn(const SdkCall& call) { call.Answer(0, Device::id()); }
// Takes the usual numbers, 1 for staying and 0 for leaving; a store with others has to call
// AskToLeave itself.
void Leave(const SdkCall& call) { call.AskToLeave(); }

// Order, product, yuan, name twice.
const Sdk mzw({PayType_Online::mzw}, "com.pelagor.cast.invoke.Invoke",
              {{"login", [](const SdkCall& call) { call.Answer(0, "token&" + Device::id()); }},
               {"pay",
                [](const SdkCall& call) {
                  // The sale keeps the usual states: 0 paid, -1 cancelled, 1 failed, each with the
                  // order's id. What the call says overrides the waiting order, so a mistaken
                  // place here ends up in the question or in the signed notice.
                  call.Sell({.order = call.text(0),
                             .product = call.text(1),
                             .price = Hundredths(call.text(2)),
                             .name = call.text(3)});
                }},
               {"exit", &Leave},
               {"exchangeGiftBag"}});

// Order, product, name, yuan, zone, player.
const Sdk ltbl({PayType_Online::ltbl}, "com.qx.fishing.android.allv3.invoke.MethodInvokerLtblPayment",
               {{"login", &LogIn},
                {"pay",
                 [](const SdkCall& call) {
                   // The name comes before the price here, the other way round than in the call
                   // above. The zone and the player aren't needed for the sale.
                   call.Sell({.order = call.text(0),
                              .product = call.text(1),
                              .price = Hundredths(call.text(3)),
                              .name = call.text(2)});
                 }},
                {"exit", &Leave},
                {"submitZoneInfo"}});

// Hundredths, order, name, the product's place, title, product.
const Sdk htc({PayType_Online::htc}, "com.qx.fishing.android.allv3.invoke.MethodInvokerHtcPayment",
              {{"login", &LogIn},
               {"pay",
                [](const SdkCall& call) {
                  // The price is in hundredths already, so the text is only read as a number:
                  // "600" stays 600. The product is the last value, not the fourth, which is
                  // merely its place.
                  call.Sell({.order = call.text(1),
                             .product = call.text(5),
                             .price = Text::Int(call.text(0)),
                             .name = call.text(2)});
                }},
               {"exit"}});

// Order, title, whole yuan, name, product.
const Sdk anzhi(
    {PayType_Online::anzhi, PayType_Online::match}, "com.qx.fishing.android.allv3.invoke.MethodInvokerAnzhi",
    {{"doSdkLogin", &LogIn},
     {"doSdkPay",
      [](const SdkCall& call) {
        // The price is a number of whole yuan, so 6 becomes 600. Both channels of this SDK sell in
        // the same way.
        call.Sell(
            {.order = call.text(0), .product = call.text(4), .price = 100 * call.number(2), .name = call.text(3)});
      }},
     {"doSdkQuit"}});

// Whole yuan, order, product, name.
const Sdk pyw({PayType_Online::pyw}, "com.qx.fishing.android.allv3.invoke.MethodInvokerPywPayment",
              {{"login", &LogIn},
               {"pay",
                [](const SdkCall& call) {
                  // Whole yuan again, but read as text, and the price stands first, before the
                  // order.
                  call.Sell({.order = call.text(1),
                             .product = call.text(2),
                             .price = Hundredths(call.text(0)),
                             .name = call.text(3)});
                }},
               {"exit", &Leave}});

// Order, hundredths, title, name, product.
const Sdk youku({PayType_Online::youku}, "com.qx.fishing.android.allv3.invoke.MethodInvokerYoukuPayment",
                {{"pay",
                  [](const SdkCall& call) {
                    // Hundredths, which must not be multiplied again. This SDK has no login, so a
                    // call for one would be logged as an error, while "doSdkQuit" is accepted and
                    // stays unanswered.
                    call.Sell({.order = call.text(0),
                               .product = call.text(4),
                               .price = Text::Int(call.text(1)),
                               .name = call.text(3)});
                  }},
                 {"doSdkQuit"}});

// Hundredths, order, player, his name, product, title, name.
const Sdk yiqisan({PayType_Online::yiqisan}, "com.qx.fishing.android.allv3.invoke.MethodInvokeryiqisanPayment",
                  {{"login", &LogIn},
                   {"pay",
                    [](const SdkCall& call) {
                      // Of the seven values four are used. The player, his name and the title are
                      // passed over, which is why the product is at 4 and its name at 6.
                      call.Sell({.order = call.text(1),
                                 .product = call.text(4),
                                 .price = Text::Int(call.text(0)),
                                 .name = call.text(6)});
                    }},
                   {"exit", &Leave}});

}  // namespace

}  // namespace game
