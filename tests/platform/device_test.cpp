// What the device answers badly, late, twice or never.
#include "boot/BetaModes.h"
#include "boot/PreStart.h"
#include "hub/settings/zq_SettingData.h"
#include "payment/zq_TPayMsg.h"
#include "platform/Activity.h"
#include "platform/AndroidPayment.h"
#include "platform/SinglPay.h"
#include "platform/StoreChannel.h"
#include "platform/UsePackage.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/stage.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

// Plays the device's part against the payment bridge: requests of the game land in `asked`, and
// each test then hands back answers that are late, doubled, unknown or broken. An answer finds its
// purchase by the order number before the "&", and the outcome comes back through the callback
// given with the order. Later tests swap in a bridge by its row, leave the question at the exit
// open and shut it, and check which pay types follow from the package's texts and mode.
constexpr const char *kLogin = "com.pelagor.cast.invoke.Invoke.login", *kPay = "com.pelagor.cast.invoke.Invoke.pay";

// Begins as a huawei package with a player who has an account, so that an order goes straight to
// the store's payment.
class DeviceAnswers : public UiScene {
 protected:
  DeviceAnswers() {
    UsePackage(PayType_Online::huawei);
    // The comma expression notes the method's name and then returns an empty text as the immediate
    // result. Arguments are dropped, so `asked` can't tell one order from another.
    Activity::host = [this](const std::string& method, const std::string&) { return asked.push_back(method), ""; };
    StoreChannel::Account = "sailor";
  }
  // The account is static and would otherwise leave the next test logged in.
  ~DeviceAnswers() override { StoreChannel::Account.clear(); }

  void Order(const char* id) {
    const auto order = Ptr<zq_PayAttr>::New();
    order->strOrderId = id;
    // State and order number are joined: success for order B is noted as "0B".
    StoreChannel::Pay(order, [this](int state, const std::string& of) { paid.push_back(std::to_string(state) + of); });
  }
  static void Answer(const char* method, int state, const char* message) {
    // The answer goes in first and the frames pass afterwards, so the callbacks have run before
    // the caller looks at `paid`.
    Activity::Answer(method, state, message);
    drive::Frames(2);
  }

  std::vector<std::string> asked, paid;
};

// Four orders are open at once. B is paid by its first answer and the repeat finds nothing; A ends
// with its cancellation, so the later success for A is ignored. The answer without a number then
// goes to D, the newest still open.
TEST_F(DeviceAnswers, EachPurchaseHasItsOwnAnswer) {
  for (const char* id : {"A", "B", "C", "D"}) Order(id);
  Answer(kPay, 0, "X&");  // nobody's
  Answer(kPay, 0, "B&receipt");
  Answer(kPay, 0, "B&receipt");
  Answer(kPay, -1, "A");  // cancelled: the server needn't be asked
  Answer(kPay, 0, "A");
  Answer(kPay, 0, "");  // the newest
  EXPECT_THAT(paid, ElementsAre("0B", "0D"));
  Answer(kPay, 0, "C&");
  // With C paid no order is open, so an answer without a number has nobody to go to.
  Answer(kPay, 0, "");
  EXPECT_THAT(paid, ElementsAre("0B", "0D", "0C"));
}

// Without an account each order asks for a login first. The two failures leave different values: 1
// after the state 7004, 3 after a success that names nobody.
TEST_F(DeviceAnswers, APurchaseLogsInFirst) {
  StoreChannel::Account.clear();
  Order("A");
  Answer(kLogin, 7004, "no");
  EXPECT_EQ(1, PreStart::UserLoginCancel);
  Order("B");
  Answer(kLogin, 0, "");  // success without an account is none
  EXPECT_EQ(3, PreStart::UserLoginCancel);
  Order("C");
  Answer(kLogin, 0, "anna");
  EXPECT_EQ("anna", StoreChannel::Account);
  Answer(kLogin, 0, "anna&Ann");
  // Three logins but one payment: the orders whose login failed aren't taken up again, and the
  // second success doesn't ask for another payment.
  EXPECT_THAT(asked, ElementsAre(kLogin, kLogin, kLogin, kPay));
}

// Sends raw text to the bridge's node, past `Activity::Answer`, which takes method, state and
// message separately.
TEST_F(DeviceAnswers, UnreadableAnswersChangeNothing) {
  Order("A");
  const std::string node = AndroidPSdk::Instance->node()->name(), pay = kPay;
  // A braced list in a range-for needs one type throughout, hence the added `std::string()`. The
  // texts are empty, cut off, not an object, without a method, with an unknown one, with a state
  // that is no number or too large for an int, and finally a megabyte of opening braces.
  for (const std::string& text :
       {std::string(), std::string("{"), std::string("[1]"), R"({"state":0,"message":"A"})" + std::string(),
        R"({"method":"unknown","state":0,"message":"A"})" + std::string(),
        R"({"method":")" + pay + R"(","state":"no","message":"A"})",
        R"({"method":")" + pay + R"(","state":1e99,"message":"A"})", std::string(1 << 20, '{')}) {
    drive::Answer(node, "onResponse", text);
    drive::Frames(2);
    EXPECT_THAT(paid, IsEmpty()) << text.substr(0, 80);
  }
  // Order A has outlived all the bad texts and can still be paid.
  drive::Answer(node, "onResponse", R"({"method":")" + pay + R"(","message":"A"})");  // what is missing is 0
  drive::Frames(2);
  EXPECT_THAT(paid, ElementsAre("0A"));
}

// --- Rows

const StoreRows ownLogin{{.bridge = "LogsInByItself", .login = {.method = "login", .isUnasked = true, .success = {1}}}};

// The row marks the login as unasked and counts only state 1 as success, so here 0 is a failure.
TEST_F(DeviceAnswers, AnSdkMayLogInByItself) {
  const Ptr<AndroidPayment> store = UseBridge("LogsInByItself");
  std::vector<bool> told;
  const auto login = [&] {
    store->Login([&told](bool isLoggedIn) { told.push_back(isLoggedIn); });
    drive::Frames(2);
  };
  login();
  EXPECT_THAT(told, IsEmpty());
  Answer(kLogin, 1, "anna&Ann");
  // The result is already known, so this call is answered without another word from the device.
  login();
  EXPECT_THAT(told, ElementsAre(true, true));
  Answer(kLogin, 0, "no");  // nobody waits
  // The failure has replaced the earlier success, and whoever asks next hears false.
  login();
  EXPECT_THAT(told, ElementsAre(true, true, false));
  EXPECT_THAT(asked, IsEmpty());
}

// Place 13 reaches the store. 14 and -1 bring a prompt instead, so the count of requests stays at
// 1 through all three rounds.
TEST_F(DeviceAnswers, AStoreIsNotAskedForWhatItDoesNotKnow) {
  zq_UserInfo::SetData = Ptr<zq_SettingData>::New();
  const Ptr<AndroidPayment> store = UseBridge("AndroidPLenovo");
  const auto order = Ptr<zq_PayAttr>::New();
  for (const int place : {13, 14, -1}) {
    order->index = place;
    store->Pay(order, {});
    EXPECT_EQ(1U, asked.size());
    EXPECT_EQ(place != 13, static_cast<bool>(ViewTiny_CommonPrompt::Instance));
  }
}

// --- The end

TEST_F(DeviceAnswers, OnlyAYesLeaves) {
  for (const bool byCross : {false, true}) {
    bool isGreeted = false;
    // The greeting waits in the queue as a later window would. It has to end its own turn, and it
    // must run within this round, since it refers to the round's flag.
    ViewQueue::Begin_Add(QueueType::LoginTip, [&isGreeted] {
      isGreeted = true;
      ViewQueue::End_ChangeExecute();
    });
    StoreChannel::Exit();
    drive::Run(0.5F);
    const Ref<ViewTiny_CommonPrompt> question = ViewTiny_CommonPrompt::Instance;
    ASSERT_TRUE(question);
    ViewQueue::RudiVize();
    EXPECT_FALSE(isGreeted) << "it would lie over the question";
    // The cross and the back key both have to count as a no.
    byCross ? Click(question->m_btnClose) : drive::Back();
    drive::Run(0.5F);
    EXPECT_FALSE(question);
    ViewQueue::RudiVize();
    EXPECT_TRUE(isGreeted);
  }
  EXPECT_THAT(drive::Left(), ::testing::Not(::testing::Contains("quit")));
}

// --- Which package it is

TEST(PayTypes, ComeFromTheTextsAndTheMode) {
  using enum zq_eSDKMode;
  // `chosen` holds both results with a blank between: "wdj cm" is the online type wdj and the
  // SanWang type cm.
  const struct {
    zq_eSDKMode mode;
    const char *type, *channel, *phone, *chosen;
  } cases[] = {
      {C_One, "OPPO", "demo", "", "oppo nil"},
      {C_One, "mm", "oppo", "", "nil mm"},
      {C_One, "all", "oppo", "", "nil nil"},
      {C_One, "hm", "oppo", "", "nil hm"},
      {C_IOS, "ios", "ios", "", "ios nil"},
      {A_MergeOne, "hm", "oppo", "456", "nil nil"},
      {A_MergeOne, "cm", "dj.wdj", "123", "wdj cm"},
      {A_MergeOne, "cm", "yq", "456", "pyw nil"},
      {A_MergeAll, "any", "nearme.gamecenter", "456", "oppo union"},
      {A_Only4, "any", "mi", "", "mi nil"},
  };
  for (const auto& each : cases) {
    BetaModes::SDKMode = each.mode;
    // Mode and phone are set before `Init`, which is given only the two texts.
    Activity::phoneModel = each.phone;
    SinglPay::Init(each.type, each.channel);
    EXPECT_EQ(each.chosen, EnumName(SinglPay::OnlinePayType) + " " + EnumName(SinglPay::SanWangType))
        << EnumName(each.mode) << " " << each.type;
  }
}

}  // namespace
}  // namespace game
