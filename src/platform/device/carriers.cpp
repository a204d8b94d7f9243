// The SDKs of those who take money by the phone bill. They hear a code for the product, and name no order.
#include "engine/json.h"
#include "payment/zq_TPayMsg.h"
#include "platform/PayBaseParam.h"
#include "platform/device/Sdk.h"

namespace game {

namespace {

// With no order in the call, the order, product and price are those of the waiting order. Being
// nameless, the answer carries the state alone.
void Sell(const SdkCall& call) { call.SellBy(call.text(0), {.isNameless = true}); }

void SellByMm(const SdkCall& call) {
  MmbillingPayResponse paid;
  paid.payCode = call.text(0);
  // An empty sale yields the same waiting order that Sell will find, so the trade id fits it:
  // order "12" becomes "MM12".
  paid.tradeId = "MM" + SdkSale().Order()->strOrderId;
  call.SellBy(call.text(0), {.also = ToJson(paid), .isNameless = true});
}

// Nothing uses these constants by name; building one enters it in the list that calls are looked
// up in. Here staying is answered with -1 and leaving with 0.
const Sdk cm(PayType_SanWang::cm, "com.qx.fishing.android.allv3.invoke.MethodInvokerCMBilling",
             {{"pay", &Sell},
              {"exit", [](const SdkCall& call) { call.AskToLeave(-1); }},
              {"sdk_Type", [](const SdkCall& call) { call.Answer(0); }},
              {"Type", [](const SdkCall& call) { call.Answer(0); }}});

const Sdk mm(PayType_SanWang::mm, "com.qx.fishing.android.allv3.invoke.MethodInvokerMmBilling", {{"pay", &SellByMm}});

// This one says 2 for staying and 1 for leaving. A call to "moreGame" is accepted and gets no
// answer.
const Sdk telecom(PayType_SanWang::telcom, "com.qx.fishing.android.allv3.invoke.MethodInvokerTelecomPayment",
                  {{"pay", &Sell}, {"exit", [](const SdkCall& call) { call.AskToLeave(2, 1); }}, {"moreGame"}});

const Sdk unicom(PayType_SanWang::union_, "com.qx.fishing.android.allv3.invoke.MethodInvokerUnionPayment",
                 {{"pay", &Sell}, {"monthGiftBag", [](const SdkCall& call) { call.Answer(0); }}});

const Sdk haoMeng(PayType_SanWang::hm, "com.qx.fishing.android.allv3.invoke.MethodInvokerHaoMengPayment",
                  {{"pay", &Sell}, {"exit", [](const SdkCall& call) { call.AskToLeave(2, 1); }}});

}  // namespace

}  // namespace game
