// Those who take money by the phone bill. They know our products by codes of their own, by the product's place, and
// name no order in their answers: those belong to the newest one. Where a code is empty they refuse.
#include "payment/zq_TPayMsg.h"
#include "platform/AndroidPayment.h"
#include "platform/PayBaseParam.h"
#include "platform/stores/arguments.h"

namespace game {

namespace {

// An order leaves as a list with the carrier's own code for the product, and the answer comes back
// to OnPaid. Carrier ends the order with an empty order id and the message as it came. Mm and
// Telecom first adjust the message or the state and then hand on to Carrier, so the ending is in
// one place. The rows at the end tie each bridge to its order function and to the class that takes
// its answers.
class Carrier : public AndroidPayment {
 public:
  using AndroidPayment::AndroidPayment;

 protected:
  void OnPaid(int state, const std::string& message) override { EndOrder(state, "", message); }
};

class Mm : public Carrier {
 public:
  using Carrier::Carrier;

 protected:
  // Only with state 0 is the message read as a MmbillingPayResponse, and then its tradeId is
  // handed on in place of the whole text. With other states the message goes on unread.
  void OnPaid(int state, const std::string& message) override {
    if (state != 0) return Carrier::OnPaid(state, message);
    MmbillingPayResponse answer;
    answer.unmashall(message);
    Carrier::OnPaid(state, answer.tradeId);
  }
};

class Telecom : public Carrier {
 public:
  using Carrier::Carrier;

 protected:
  // States from -3 to 0 pass unchanged; others are folded into -1. So -2 stays -2, while 5 and -4
  // both become -1.
  void OnPaid(int state, const std::string& message) override {
    const bool isKnown = state >= -3 && state <= 0;
    Carrier::OnPaid(isKnown ? state : -1, message);
  }
};

// The table is a template argument, so that each instance is a plain function of the order that a
// row can point to. An index outside the table makes CodeAt return nothing, and Arguments then
// returns an empty object in place of a list.
template <const auto& kCodes>
JSONObject Code(const zq_PayAttr& order) {
  return Arguments(CodeAt(kCodes, order.index));
}

constexpr const char* kCmCodes[] = {"015", "016", "027", "031", "024", "029", "030", "035", "034", "032", "033"};
// A code is found by its position alone. Taking an entry out, or adding one in the middle, would
// give the later products the wrong codes; new ones belong at the end.
constexpr const char* kMmCodes[] = {"30000897550319",
                                    "30000897550320",
                                    "30000897550328",
                                    "30000897550332",
                                    "",
                                    "30000897550333",
                                    "",
                                    "30000897550336",
                                    "",
                                    "30000897550334",
                                    "30000897550335"};
constexpr const char* kTelecomCodes[] = {"TOOL15", "TOOL16", "TOOL24", "TOOL26", "TOOL21", "TOOL27",
                                         "TOOL28", "TOOL31", "",       "TOOL29", "TOOL30"};
// This table has seven entries, so an order with index 7 gets no list here, though the three
// tables above go up to index 10.
constexpr const char* kUnionCodes[] = {"018", "019", "027", "031", "024", "029", "030"};
constexpr const char* kHaoMengCodes[] = {"TOOL15", "TOOL16", "TOOL17", "TOOL10"};

// Here the description follows the code. If the index is past the four codes, the description is
// dropped too, since one missing value empties the whole result.
JSONObject HaoMengOrder(const zq_PayAttr& order) {
  return Arguments(CodeAt(kHaoMengCodes, order.index), order.productDescription);
}

constexpr int kConfirm = 1;  // where it isn't 0

// The fields of a row have to keep this order, as designated initializers must follow the
// declaration. Rows that make a plain Carrier pass state and message on unchanged.
const StoreRows carriers{
    {
        .bridge = "AndroidPaymentCmBillingPlugin",
        .carrier = PayType_SanWang::cm,
        .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerCMBilling",
        .pay = {.method = "pay", .order = &Code<kCmCodes>},
        .exit = {.method = "exit", .way = Leaving::ByDialog},
        .others = {{.method = "sdk_Type", .entry = Entry::Sync, .isAnswered = true},
                   {.method = "Type", .isAnswered = true}},
        .make = &Make<Carrier>,
    },
    {
        .bridge = "AndroidPaymentMmBillingPlugin",
        .carrier = PayType_SanWang::mm,
        .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerMmBilling",
        .pay = {.method = "pay", .order = &Code<kMmCodes>},
        .make = &Make<Mm>,
    },
    {
        .bridge = "AndroidPaymentTelecomPlugin",
        .carrier = PayType_SanWang::telcom,
        .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerTelecomPayment",
        .pay = {.method = "pay", .order = &Code<kTelecomCodes>},
        .exit = {.method = "exit", .way = Leaving::ByDialog, .leaves = kConfirm},
        .others = {{.method = "moreGame"}},
        .make = &Make<Telecom>,
    },
    {
        .bridge = "AndroidPaymentUnionPlugin",
        .carrier = PayType_SanWang::union_,
        .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerUnionPayment",
        .pay = {.method = "pay", .order = &Code<kUnionCodes>},
        .others = {{.method = "monthGiftBag", .isAnswered = true}},
        .make = &Make<Carrier>,
    },
    {
        .bridge = "AndroidPaymentHaoMengPlugin",
        .carrier = PayType_SanWang::hm,
        .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerHaoMengPayment",
        .pay = {.method = "pay", .order = &HaoMengOrder},
        .exit = {.method = "exit", .way = Leaving::ByDialog, .leaves = kConfirm},
        .make = &Make<Carrier>,
    },
};

}  // namespace

}  // namespace game
