// What the SDKs of stores that only sell have to hear, and those of carriers.
#include "payment/orders/ViewTiny_WxAliPay.h"
#include "payment/paying.h"
#include "payment/zq_TPayMsg.h"
#include "platform/Packages.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {
namespace {

const PackageTest alipay({
    .name = "alipay",
    .java = "com.pelagor.cast.invoke.InvokeAlipay",
    .purchase = {R"(pay["ORDER","Jewel_01_Android","6.00","6.00 dollars' worth of jewels","PLAYER","1.0.0"])"},
});

// Its start list is empty although the player ends up with an account of the store. Without
// logsInElsewhere the course would expect a guest and fail.
const PackageTest google({
    .name = "google",
    .logsInElsewhere = true,
    .purchase = {R"(pay["ORDER","Jewel_01_Android","600","6.00 dollars' worth of jewels"])"},
    .leaving = {"sync exit[]"},
});

// --- For which the server opens the transaction

bool AwaitTheTill() {
  // The SDK is called only after the server has answered with its transaction, so Calls() would
  // come too early without this wait. The prompt is the sign that the answer has been dealt with.
  const bool isThere = drive::Until([] { return static_cast<bool>(ViewTiny_CommonPrompt::Instance); });
  drive::Run(0.5F);
  return isThere;
}

const PackageTest aibei({
    .name = "aibei",
    .java = "com.pelagor.cast.invoke.InvokeAiBei",
    .start = {R"(init["0"])"},
    .purchase = {R"(pay["transaction ORDER","ORDER"])"},
    .paying = &AwaitTheTill,
});

// It shares its Java class with the row above, and only the argument of init tells the two apart.
const PackageTest yidong({
    .name = "yidong",
    .java = "com.pelagor.cast.invoke.InvokeAiBei",
    .start = {R"(init["000053"])"},
    .purchase = {R"(pay["transaction ORDER","ORDER"])"},
    .paying = &AwaitTheTill,
});

// Here the order number comes first and the transaction second, the reverse of the two rows above.
const PackageTest samsung({
    .name = "samsung",
    .purchase = {R"(pay["ORDER","transaction ORDER"])"},
    .paying = &AwaitTheTill,
});

// --- Where the player chooses how to pay

bool Pay(const char* way) {
  // The way is tapped first and then the button that pays. If the window or the way is missing the
  // result is false, and the course stops before it compares any calls.
  const Ref<ViewTiny_WxAliPay> window = SingleView<ViewTiny_WxAliPay>::Living();
  if (!window || !drive::Tap(window->node()->FindDeep(way))) return false;
  drive::Run(0.2F);
  drive::Picture(std::string("paying by ") + way);
  const bool isPaid = drive::Tap(window->node()->FindDeep("PayBtn"));
  drive::Run(0.6F);
  return isPaid;
}

// The "0" before TIME goes with WxPay, as the "1" in the next row goes with AliPay. The last text
// differs too: this one has the product's description between the player and the product.
const PackageTest taptap({
    .name = "taptap",
    .purchase = {R"(pay["ORDER","Jewel_01_Android","600","6.00 dollars' worth of jewels","0",TIME,ADDRESS,NONCE,)"
                 R"("PLAYER*6.00 dollars' worth of jewels*Jewel_01_Android"])"},
    .paying = [] { return Pay("WxPay"); },
});

const PackageTest official({
    .name = "official",
    .purchase = {R"(pay["ORDER","Jewel_01_Android","6","6.00 dollars' worth of jewels","1",TIME,ADDRESS,NONCE,)"
                 R"("PLAYER*Jewel_01_Android"])"},
    .paying = [] { return Pay("AliPay"); },
});

// --- Where nothing in the game sells

const PackageTest jinli({
    .name = "jinli",
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerJinliPayment",
    .leaving = {"doQuit[]"},
});
// With no purchase list, the SDK must hear nothing when the player tries to buy, and there must be
// nothing to answer. The SDK is only asked about leaving.
const PackageTest kugou({
    .name = "kugou",
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerKuGouPayment",
    .leaving = {"exit[]"},
});
const PackageTest kupai({
    .name = "kupai",
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerkupaiPayment",
    .leaving = {"sync exit[]"},
});
const PackageTest ninegame({
    .name = "ninegame",
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerNineGamePayment",
    .leaving = {"exit[]"},
});
// These have neither list: the SDK hears nothing from start to end, and yet the game must be left
// properly.
const PackageTest lenovo({.name = "lenovo"});
const PackageTest iqiyi({.name = "iqiyi"});
const PackageTest meizu({.name = "meizu"});

// --- By the phone bill

const PackageTest cm({
    .name = "cm",
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerCMBilling",
    .purchase = {R"(pay["015"])"},
});
// Carriers are given their own code for the product instead of its name or price. No leaving list
// is needed, because the course ends once Back has brought no question.
const PackageTest mm({
    .name = "mm",
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerMmBilling",
    .purchase = {R"(pay["30000897550319"])"},
});
const PackageTest telcom({
    .name = "telcom",
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerTelecomPayment",
    .purchase = {R"(pay["TOOL15"])"},
});
// The trailing underscore is needed since union is a keyword of C++. The test's name comes from
// .name and has none.
const PackageTest union_({
    .name = "union",
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerUnionPayment",
    .purchase = {R"(pay["018"])"},
});
const PackageTest hm({
    .name = "hm",
    .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerHaoMengPayment",
    .purchase = {R"(pay["TOOL15","6.00 dollars' worth of jewels"])"},
});

TEST_F(Packages, AStoreWithoutATillSellsByThePhoneBill) {
  // The first name sells and the second is asked on leaving. Calls() cuts off only the class given
  // in .java, so the other one's exit keeps its full name.
  FromTheStartToTheEnd({
      .name = "union;kupai",
      .java = "com.qx.fishing.android.allv3.invoke.MethodInvokerUnionPayment",
      .purchase = {R"(pay["018"])"},
      .leaving = {"sync com.qx.fishing.android.allv3.invoke.MethodInvokerkupaiPayment.exit[]"},
  });
}

TEST_F(Packages, ThePhoneBillPaysAProductByItsPlace) {
  ASSERT_TRUE(Begin({.name = "mm"}));
  const int before = Jewels();
  zq_TPayMsg::Register("Jewel_02_Android", 3000);
  std::vector<int> told;
  for (const bool isPaid : {false, true}) {
    SinglPay::Pay(1, [&told](int state) { told.push_back(state); });
    drive::Run(1);
    ASSERT_TRUE(paying::Answer(isPaid));
    // In the second round told already holds the refusal, so it is the jewels that are really
    // waited for. The comparison with > binds before ==, so they must have grown exactly when it
    // was paid.
    EXPECT_TRUE(drive::Until([&] { return !told.empty() && Jewels() > before == isPaid; }));
  }
  constexpr int codeless = 6;
  SinglPay::Pay(codeless, [&told](int state) { told.push_back(state); });
  drive::Run(0.5F);
  // A refusal tells -1 and a payment 0. The place without a code tells 1 by itself, with nobody
  // answering a question, and the player gets a prompt.
  EXPECT_EQ((std::vector{-1, 0, 1}), told);
  EXPECT_TRUE(ViewTiny_CommonPrompt::Instance);
}

}  // namespace
}  // namespace game
