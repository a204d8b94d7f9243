// A purchase on IOS, from what the store tells to what the server's verdict does.
#include <regex>

#include "core/Debugger.h"
#include "engine/web.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/zq_TPayMsg.h"
#include "platform/ios/ApplePayTrackS.h"
#include "platform/ios/IosParts.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::IsEmpty;

namespace {

// Each test plays both sides: Buy() starts a purchase, TellPaid() speaks for the store and Say()
// for the server. What the game then reports over the web gathers in steps.
class Verdicts : public IosParts {
 protected:
  Verdicts() {
    Layouts::ReadTemplate(SOURCE_DIR "/tests/platform/assets/DataCollection.xml")->Copy();
    drive::AnswerWeb([this](const drive::WebCall& call) -> std::optional<HttpAnswer> {
      // Only reports whose stage is iosPay count, and the [^}]* keeps the description within the
      // same JSON object. Other web calls get the same "ok" but leave no step.
      static const std::regex report(R"re("MainStage":"iosPay"[^}]*"MainDesc":"([^"]*)")re");
      const std::string text = call.text();
      std::smatch found;
      if (std::regex_search(text, found, report)) steps.push_back(found[1]);
      return HttpAnswer{"", 200, {'o', 'k'}};
    });
    Node::New("Payments")->Add<HttpPayCtrl>();
    zq_UserInfo::SetData->IPlayerID(42);
  }

  void Buy(const std::string& product) {
    HttpPayCtrl::Instance->Pay(zq_TPayMsg::For(product, 600, "Gems"));
    drive::Frames(2);
    // What the purchase itself has sent is taken away here, so that HasChecked() afterwards counts
    // only what a receipt has brought about.
    server->Taken();
  }
  void Say(const std::string& verdict) {
    // The answer's own state is OK for each verdict. What is decided hangs on the text alone, even
    // when that text isn't valid JSON.
    server->Answer<proto::ResPayResultIos>(+StateUnit::OK, verdict);
    drive::Run(0.5F);
  }
  static std::string Prompt() {
    const Ref<ViewTiny_CommonPrompt> prompt = ViewTiny_CommonPrompt::Instance;
    const std::string text = prompt ? prompt->m_lblContent->text() : "";
    // Back is pressed only when a prompt is open, as it would otherwise reach whatever lies
    // beneath. No prompt gives "".
    if (prompt) drive::Back();
    drive::Run(0.6F);
    return text;
  }
  bool HasChecked() {
    // Taking the requests empties the list, so each call judges only what came since the last one.
    // Exactly one is wanted: a receipt sent twice fails as much as one not sent.
    return std::ranges::count_if(server->Taken(), [](const auto& one) { return one.starts_with("PayResultIos"); }) == 1;
  }

  std::vector<std::string> steps;
};

constexpr const char* kFinished = "FinishIosTranscation 0 Jewel_01_Android";

TEST_F(Verdicts, DecideWhatBecomesOfAPayment) {
  const struct {
    // An empty text means that nothing of the kind may happen. Status 3, -3 and 0 finish the
    // store's transaction, the others leave it open so that the store can tell of it again. Broken
    // texts such as "{" or a Status of "no" end like a missing Status, with step #5.
    const char *verdict, *prompt, *asked, *step;
  } cases[] = {
      {R"({"Status":-2})", "_order_failed2", "", ""},
      {R"({"Status":-1})", "_order_failed", "", "givefailed , code :#1"},
      {R"({"Status":-300})", "_order_failed2", "", "givefailed , code : #3"},
      {R"({"Status":20001})", "", "", ""},
      {R"({"Status":20000})", "_order_ex", "", "givefailed , code : #4"},
      {R"({"Status":2})", "_order_ex", "", "givefailed , code : #4"},
      {"{}", "_order_failed2", "", "givefailed , code : #5"},
      {R"({"Status":"no"})", "_order_failed2", "", "givefailed , code : #5"},
      {"{", "_order_failed2", "", "givefailed , code : #5"},
      {R"({"Status":3,"ProductID":"Jewel_01_Android"})", "", kFinished, "givefailed , code : #2"},
      {R"({"Status":-3,"ProductID":"Jewel_01_Android"})", "", kFinished, "givefailed , code : #2"},
      {R"({"Status":0,"ProductID":"Jewel_01_Android","RechargeNum":6,"TotalEquips":[{"ID":"Ie_jewel_01","Count":60}]})",
       "", kFinished, "giveSuc : 42 Jewel_01_Android jewel: 60  equipgive: 0 equipAll : 1"},
  };
  int receipt = 0;
  for (const auto& each : cases) {
    Buy("Jewel_01_Android");
    EXPECT_THAT(Asked(), ElementsAre("ApplePay_Jewel Jewel_01_Android 600 0 Gems"));
    EXPECT_TRUE(View_Masks::IsLock());
    // Each case gets a receipt of its own, "r1", "r2" and so on. A receipt that one verdict has
    // settled isn't checked again, so a shared one would spoil the cases after it.
    TellPaid("r" + std::to_string(++receipt), "Jewel_01_Android");
    EXPECT_TRUE(HasChecked());
    // Steps from before the verdict are dropped, so steps.back() is the verdict's own or there is
    // none.
    steps.clear();
    Say(each.verdict);
    EXPECT_FALSE(View_Masks::IsLock()) << each.verdict;
    EXPECT_EQ(each.prompt, Prompt()) << each.verdict;
    EXPECT_EQ(each.asked, asked.empty() ? "" : asked.front()) << each.verdict;
    EXPECT_EQ(each.step, steps.empty() ? "" : steps.back()) << each.verdict;
    asked.clear();
  }
  // The totals after all twelve cases are those of the last one, 60 jewels and 6 recharged. So
  // none of the refusals before it has given anything.
  EXPECT_EQ(60, zq_UserInfo::UserData()->m_nCash());
  EXPECT_EQ(6, zq_UserInfo::UserData()->RechargeNum());
}

TEST_F(Verdicts, AReceiptIsCheckedOnceHoweverOftenItIsTold) {
  Buy("surprise_2");
  EXPECT_THAT(Asked(), ElementsAre("ApplePay_Gift1 surprise_2 600 16 Gems"));
  TellPaid("one", "surprise_2");
  // The second telling comes while the first check is still without a verdict, and it must not
  // send another request.
  TellPaid("one", "surprise_2");
  EXPECT_TRUE(HasChecked());
  EXPECT_THAT(server->last, HasSubstr(R"(\"Index\":3,\"Level\":)"));
  Say(R"({"Status":-1})");
  EXPECT_EQ("_order_failed", Prompt());

  // Nobody waits for it any more, so that only its goods are news.
  TellPaid("one", "surprise_2");
  EXPECT_TRUE(HasChecked());
  Say(R"({"Status":-1})");
  EXPECT_EQ("", Prompt());
  // A Status of -1 doesn't settle the receipt, so it may be checked again. Status 0 does: the
  // transaction is finished, and the telling after it neither sends a request nor raises
  // RechargeNum above 6.
  TellPaid("one", "surprise_2");
  Say(R"({"Status":0,"RechargeNum":6})");
  EXPECT_THAT(Asked(), ElementsAre("FinishIosTranscation -1 surprise_2"));
  server->Taken();
  TellPaid("one", "surprise_2");
  EXPECT_FALSE(HasChecked());
  EXPECT_EQ(6, zq_UserInfo::UserData()->RechargeNum());
}

TEST_F(Verdicts, ThePlayerWaitsForTheStoreButNotForEver) {
  for (const char* refusal : {R"({"state":2})", R"({"state":3})"}) {
    Buy("Jewel_01_Android");
    // State 0, a missing state and unreadable texts aren't a refusal, so the lock holds. Only 2
    // and 3 release it.
    for (const char* nothing : {R"({"state":0})", "{}", "{", R"({"state":"x"})"}) Tell("InitIosCallBack", nothing);
    EXPECT_TRUE(View_Masks::IsLock());
    Tell("InitIosCallBack", refusal);
    EXPECT_FALSE(View_Masks::IsLock());
  }
  Buy("Jewel_01_Android");
  // The lock is still there after 39 and gone after 40.5, so the limit lies between the two. A
  // receipt that comes later is still checked, because the player may have paid all the same.
  drive::Run(39);
  EXPECT_TRUE(View_Masks::IsLock());
  drive::Run(1.5F);
  EXPECT_FALSE(View_Masks::IsLock());
  Tell("CheckIosNetState", "b");
  EXPECT_FALSE(View_Masks::IsLock());
  Tell("CheckIosNetState", "a");
  EXPECT_TRUE(View_Masks::IsLock());
  TellPaid("late", "Jewel_01_Android");
  EXPECT_TRUE(HasChecked());
  EXPECT_EQ("", Prompt());
}

TEST_F(Verdicts, StepsAreToldByTheStoreToo) {
  Debugger::useLog = true;
  // These values come back in the report of "complete": 42 from the constructor, then 7 jewels and
  // 4 pieces of equipment. The report of "finish" carries none of them.
  zq_UserInfo::UserData()->m_nCash(7);
  zq_UserInfo::UserData()->m_listProp.resize(4);
  Tell("GetIosNativePayTrackNew", R"({"step":"complete","id":"ios_6_jewel"})");
  Tell("GetIosNativePayTrackNew", R"({"step":"finish"})");
  drive::Frames(2);
  EXPECT_THAT(steps, ElementsAre("completeTranscation :42  ios_6_jewel jewel: 7 equipNum: 4", "finishTranscation"));
  for (const char* text : {R"({"step":"finishGivefailed_6"})", "{}"}) Tell("GetIosNativePayTrackNew", text);
  // Neither a step with another name nor a text without one may be reported, so the count stays at
  // the two from before.
  EXPECT_EQ(2U, steps.size());
  EXPECT_TRUE(drive::Logged("iosPay Error"));
}

TEST(AppleProducts, AreKnownByTheirPlaces) {
  std::vector<std::string> products;
  // Each product is named after its own place, so the joined text shows directly which place each
  // field reads. The 14 names fill the places 0 to 13.
  for (int i = 0; i < 14; ++i) products.push_back(std::to_string(i));
  AppleProducts::InitAppleProducts(products);
  EXPECT_EQ("0 5 6 8 10 12 13",
            AppleProducts::Product_Jewel_0 + " " + AppleProducts::Product_Jewel_5 + " " + AppleProducts::Product_Tuhao +
                " " + AppleProducts::Product_Jewel_Shibai1 + " " + AppleProducts::Product_Jewel_Shibai31 + " " +
                AppleProducts::Product_Gift_Experience + " " + AppleProducts::Product_Gift_TengLong);
  // A shorter list must empty the fields beyond its end. TengLong would otherwise keep the "13" of
  // the first call.
  AppleProducts::InitAppleProducts({"only"});
  EXPECT_EQ("", AppleProducts::Product_Gift_TengLong);
}

}  // namespace
}  // namespace game
