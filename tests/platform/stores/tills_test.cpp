// Stores and carriers whose orders or answers go a way of their own.
#include "core/Debugger.h"
#include "engine/json.h"
#include "engine/system/cipher.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/orders/HttpPayCall.h"
#include "payment/orders/ViewTiny_WxAliPay.h"
#include "platform/PayBaseParam.h"
#include "platform/SinglPay.h"
#include "platform/stores/AndroidPZarn.h"
#include "platform/stores/AndroidTapAliPay.h"
#include "platform/stores/Stores.h"
#include "server/played.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::IsEmpty;
using ::testing::MatchesRegex;

namespace {

// --- By the phone bill

class Carriers : public Stores {
 protected:
  // The carrier is chosen before the package is set up, and what the setup itself asked is thrown
  // away, so a test hears just its own calls.
  void UseCarrier(PayType_SanWang carrier) {
    SinglPay::SanWangType = carrier;
    UsePackage(PayType_Online::nil);
    asked.clear();
  }
  void Pay(int index) {
    SinglPay::Pay(index, [this](int state) { told.push_back(state); });
  }
  // Replaces the answer of the base class for these tests: the method belongs to the carrier's
  // Java class, not to the store's. The frames give the game time to take the answer in.
  static void Answer(const char* method, int state, const std::string& message) {
    Activity::Answer(std::string(AndroidPSdk::Instance->carrier->row.java) + "." + method, state, message);
    drive::Frames(2);
  }
  std::vector<int> told;
};

// The code sent depends on carrier and index together. An empty code is not the same as no
// product: mm with index 4 still asks with "", while union_ with 7 makes no call.
TEST_F(Carriers, KnowProductsByTheirCodes) {
  using enum PayType_SanWang;
  const struct {
    PayType_SanWang carrier;
    int index;
    const char* heard;  // nothing: it is no product there
  } cases[] = {{cm, 0, R"(pay["015"])"},
               {cm, 10, R"(pay["033"])"},
               {mm, 4, R"(pay[""])"},
               {telcom, 1, R"(pay["TOOL16"])"},
               {hm, 1, R"(pay["TOOL16",""])"},
               {union_, 6, R"(pay["030"])"},
               {union_, 7, ""},
               {hm, 4, ""},
               {cm, -1, ""}};
  for (const auto& each : cases) {
    UseCarrier(each.carrier);
    Pay(each.index);
    EXPECT_EQ(each.heard, Heard()) << EnumName(each.carrier) << each.index;
    // Where nothing is heard, the buyer has to be told 1 at once; where a call went out, he must
    // not have been told that yet. The exchange also empties the list for the next row.
    EXPECT_EQ(*each.heard == '\0', std::exchange(told, {}) == std::vector{1});
  }
  // With no carrier chosen the purchase ends the same way, with a 1 and no crash.
  UseCarrier(nil);
  Pay(0);
  EXPECT_THAT(told, ElementsAre(1));
}

// The answer carries no order id, so each one is given while its own purchase is the one waiting.
// Of the states, 0, -2 and -3 pass unchanged, while 5 and -4 both become -1.
TEST_F(Carriers, NameNoOrderInTheirAnswers) {
  UseCarrier(PayType_SanWang::telcom);
  for (const int state : {0, -2, -3, 5, -4}) {
    Pay(0);
    Answer("pay", state, "thanks");
  }
  EXPECT_THAT(told, ElementsAre(0, -2, -3, -1, -1));

  UseCarrier(PayType_SanWang::mm);
  std::vector<std::string> messages;
  // After a success the buyer gets the tradeId out of the JSON. Broken text, an array and an empty
  // message give an empty id, and the purchase still counts as answered.
  for (const char* message : {R"({"tradeId":"T1","leftDay":3})", "{", "[]", ""}) {
    AndroidPSdk::Instance->carrier->Pay(Order(), [&](int, const std::string& text) { messages.push_back(text); });
    Answer("pay", 0, message);
  }
  AndroidPSdk::Instance->carrier->Pay(Order(), [&](int, const std::string& text) { messages.push_back(text); });
  // After a failure the text is passed on as it came, without being read as JSON.
  Answer("pay", 1, "{no");
  EXPECT_THAT(messages, ElementsAre("T1", "", "", "", "{no"));
}

TEST_F(Carriers, HaveFarewellsOfTheirOwn) {
  for (const auto& [carrier, leaves] : {std::pair(PayType_SanWang::cm, 0), {PayType_SanWang::hm, 1}}) {
    UseCarrier(carrier);
    int left = 0;
    AndroidPSdk::Instance->carrier->Exit([&left] { ++left; });
    EXPECT_EQ("exit[]", Heard());
    // The value for leaving differs: 0 for cm, 1 for hm. 1 - leaves is therefore the other
    // carrier's yes, which must not end the game here, and the callback has to survive all three
    // wrong answers.
    for (const int state : {-1, 2, 1 - leaves}) Answer("exit", state, "");
    EXPECT_EQ(0, left);
    Answer("exit", leaves, "");
    EXPECT_EQ(1, left);
  }
}

TEST_F(Carriers, AnswerWhatElseTheyAreAsked) {
  const std::pair<PayType_SanWang, const char*> cases[] = {
      {PayType_SanWang::union_, "monthGiftBag"}, {PayType_SanWang::cm, "sdk_Type"}, {PayType_SanWang::cm, "Type"}};
  for (const auto& [carrier, method] : cases) {
    UseCarrier(carrier);
    // State and words come back joined and untouched, so 3 and "yes" make "3yes".
    std::string answer;
    AndroidPSdk::Instance->carrier->Ask(
        method, [&answer](int state, const std::string& words) { answer = std::to_string(state) + words; });
    EXPECT_EQ(std::string(method) + "[]", Heard());
    Answer(method, 3, "yes");
    EXPECT_EQ("3yes", answer) << method;
  }
}

TEST(PayParams, HoldWhatSdksTake) {
  using enum PayItemType_SanWang;
  const auto text = [](const PayBaseParam::Params& params) { return ToJson(params); };
  EXPECT_EQ(R"([true,false,"006",null])", text(CMParam().GetPayParam(PAY_ONE)));
  EXPECT_EQ(R"([true,true,"001",null])", text(CMParam().GetPayParam(PAY_4Yuan)));
  EXPECT_EQ(4U, CMParam().GetInitParam().size());
  TelComParam telecom;
  EXPECT_EQ(R"(["",""])", text(telecom.GetPayParam(PAY_30Yuan)));
  // With the flag on, the item comes with its code and a description.
  telecom.m_Descrpition = true;
  EXPECT_EQ(R"(["TOOL5","40钻石"])", text(telecom.GetPayParam(PAY_ONE)));
  // The price goes out in hundredths: 8 yuan make 800.
  EXPECT_EQ("[800]", text(OppoParam().GetPayParam(PAY_8Yuan)));
  EXPECT_EQ("", OppoParam().GetOrderID(PAY_GIFT_TyrantGift_6Yuan));
  EXPECT_THAT(QiHooParam().GetPayParam(PAY_ONE), IsEmpty());
}

// --- By a receipt

TEST_F(Stores, AReceiptGoesToTheServerAsJson) {
  Use("AndroidPGoogle");
  std::string sent;
  std::vector<std::string> headers;
  // Catches the receipt on its way to the payment server and answers in its place with status 200
  // and the word "success". Calls to other addresses get no answer from here.
  drive::AnswerWeb([&](const drive::WebCall& call) -> std::optional<HttpAnswer> {
    if (!call.address.ends_with("/google")) return {};
    sent = call.text();
    headers = call.options.headers;
    return HttpAnswer{"", 200, {'s', 'u', 'c', 'c', 'e', 's', 's'}};
  });
  std::string told;
  AndroidPSdk::Store()->Pay(Order(), [&](int state, const std::string& id) { told = std::to_string(state) + id; });
  // The store's message is split at the '&' into its own order id, the signed text and the
  // signature. It doesn't name the game's order: A1, the product and the price come from the
  // purchase that is waiting.
  Answer("pay", 0, "GPA.1&{}&sign");
  drive::Frames(3);
  EXPECT_EQ(R"({"GoogleOrderID":"GPA.1","OrderID":"A1","ProductID":"Jewel_02_Android","Price":"1285",)"
            R"("OriginalJson":"{}","Signature":"sign"})",
            sent);
  EXPECT_THAT(headers, ElementsAre("Content-Type: application/json", "Accept: application/json"));
  EXPECT_EQ("0A1", told);
}

// --- By a choice of the player's

class TwoWaysToPay : public Stores {
 protected:
  // The clock is set before the purchase because the time becomes part of the order. Paying opens
  // a window here, and the store hears nothing until a way is chosen and confirmed.
  TwoWaysToPay() {
    Use("AndroidTapAliPay");
    ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12);
    AndroidPSdk::Store()->Pay(Order(),
                              [this](int state, const std::string& id) { told.push_back(std::to_string(state) + id); });
    drive::Run(1);
  }
  static void Press(const char* button) {
    Click(SingleView<ViewTiny_WxAliPay>::Living()->node()->FindDeep(button)->Get<ClickDad>());
    drive::Run(0.5F);
  }
  static bool IsOpen() { return SingleView<ViewTiny_WxAliPay>::IsLifeOn(true); }
  std::vector<std::string> told;
};

// The tail both ways share: digits and dots or nothing, 32 capitals or digits, and a last string
// that begins with the player's 42 and a star. It is left open, since each way ends that string
// differently.
constexpr const char* kRest = R"re("[0-9.]*","[A-Z0-9]{32}","42\*)re";

TEST_F(TwoWaysToPay, EachHearsOfTheOrderInItsOwnForm) {
  EXPECT_THAT(asked, IsEmpty());
  Press("AliPay");
  drive::Picture("two ways to pay");
  Press("PayBtn");
  Press("PayBtn");  // rests until the answer
  EXPECT_EQ(1U, asked.size());
  // The game's clock runs on while the window is used, so the seconds may be anything from 00 to
  // 09.
  const std::string day = R"re("2024-03-07 12:00:0[0-9]",)re";
  const std::string first = Heard();
  EXPECT_TRUE(std::regex_match(first, std::regex(R"re(pay\["A1","Jewel_02_Android","12","Gems","1",)re" + day + kRest +
                                                 R"re(Jewel_02_Android"\])re")))
      << first;
  Answer("pay", 1, "A1&no money");
  // A failure leaves the window open, so the player can try the other way with the same order. The
  // buyer's callback hears of both tries, first 1 and then 0.
  EXPECT_TRUE(IsOpen());

  Press("WxPay");
  Press("PayBtn");
  const std::string second = Heard();
  // This way sends the price in hundredths, "0" as its mark and the time as ten digits. The other
  // sends whole units, "1" and a written date.
  EXPECT_TRUE(std::regex_match(second, std::regex(R"re(pay\["A1","Jewel_02_Android","1285","Gems","0","\d{10}",)re" +
                                                  std::string(kRest) + R"re(Gems\*Jewel_02_Android"\])re")))
      << second;
  Answer("pay", 0, "A1&thanks");
  drive::Run(1);
  EXPECT_FALSE(IsOpen());
  EXPECT_THAT(told, ElementsAre("1A1", "0A1"));
  EXPECT_THAT(reports, ElementsAre("70-Failedno money", "60-Successthanks"));
}

TEST_F(TwoWaysToPay, ClosedWithoutAPaymentNothingIsSent) {
  Press("Exit");
  drive::Run(1);
  EXPECT_FALSE(IsOpen());
  EXPECT_THAT(asked, IsEmpty());
  TestPurchases(true);
  const std::pair<const char*, const char*> prices[] = {{"WxPay", R"("1")"}, {"AliPay", R"("0.01")"}};
  for (const auto& [way, price] : prices) {
    // A success closes the window, so each way needs a purchase of its own.
    AndroidPSdk::Store()->Pay(Order(), {});
    drive::Run(1);
    Press(way);
    Press("PayBtn");
    EXPECT_THAT(Heard(), ::testing::StartsWith(R"(pay["A1","Jewel_02_Android",)" + std::string(price) + ","));
    Answer("pay", 0, "A1");
    drive::Run(1);
  }
}

TEST_F(TwoWaysToPay, EachPurchaseHasAWindowOfItsOwn) {
  Press("AliPay");
  Press("PayBtn");
  Press("Exit");
  drive::Run(1);
  AndroidPSdk::Store()->Pay(Order("B2"), {});
  drive::Run(1);
  // The answer comes for A1, whose window is gone, while that of B2 is open. It has to reach the
  // callback of A1 and must not close the new window.
  Answer("pay", 0, "A1&late");
  drive::Run(1);
  EXPECT_THAT(told, ElementsAre("0A1"));
  ASSERT_TRUE(IsOpen());
  // No way is chosen here, and the order still goes out as with WxPay. The AliPay picked in the
  // first window isn't carried over.
  Press("PayBtn");
  EXPECT_THAT(Heard(), ::testing::StartsWith(R"(pay["B2","Jewel_02_Android","1285","Gems","0")"));  // as at first
}

// --- By the server

class OpenedByTheServer : public PlayedWindows {
 protected:
  // Hands a request straight to the server's replies, bypassing the game's own sending, and reads
  // the record from the first result. A reply without results throws at at(0).
  template <class Record>
  Record Asked(const RequestRow& request, Map<std::string, Any> what) {
    RequestM asked;
    asked.Code = +request.code;
    asked.SubArg = std::move(what);
    const std::string reply = peer().replies.For(peer().player, request, ToJson(asked), ToolTime::SerTimeNewest);
    return *FromJson<Record>(FromJson<ResponseM>(ReplyText::Unwrap(reply))->Result.at(0).Arg1);
  }
  std::string Transaction(const std::string& order) {
    return Asked<ResAiBeiOrder>(requests::ReqGetAiBeiOrder, {{"cporderid", order}}).Transid;
  }
};

// The number before the T has to be the player's own id. Asking again for the same order gives the
// same transaction and no second one.
TEST_F(OpenedByTheServer, OnlyWhatIsThePlayersToPay) {
  const std::string own = std::to_string(peer().player.UID) + "T202403071200001";
  const std::string transaction = Transaction(own);
  EXPECT_NE("", transaction);
  EXPECT_EQ(transaction, Transaction(own));
  for (const char* other : {"1T202403071200001", "", "x"}) EXPECT_EQ("", Transaction(other)) << other;

  HttpPayCall call;
  call.OriginalJson = ToJson(PayNotice{own, "Jewel_01_Android", 600});
  call.Signature = Cipher::Sign(call.OriginalJson, server::KeptSecret(peer().realm));
  // Once the signed notice is accepted the order counts as paid, and no transaction is opened for
  // it any more.
  EXPECT_EQ("success", Till::server(ToJson(call)));
  EXPECT_EQ("", Transaction(own));

  EXPECT_EQ(-1, Asked<ResPayResult>(requests::ReqPayResultIos, {{"OrderID", own}}).Status);
}

TEST_F(OpenedByTheServer, WithoutATransactionTheSdkRefuses) {
  UsePackage(PayType_Online::samsung);
  const auto order = Ptr<zq_PayAttr>::New();
  // The order carries another player's number, so the server gives no transaction. The buyer hears
  // 1 for it, and for the index of -1 as well.
  order->strOrderId = "1T202403071200001";
  std::vector<int> told;
  for (const int index : {0, -1}) {
    order->index = index;
    AndroidPSdk::Store()->Pay(order, [&told](int state, const std::string&) { told.push_back(state); });
    drive::Run(1);
  }
  EXPECT_THAT(told, ElementsAre(1, 1));
  // Logging has to be on before the test payment, as its outcome is looked for in the log.
  Debugger::useLog = true;
  AndroidPSamsung::PayTest();
  drive::Run(1);
  EXPECT_TRUE(drive::Logged("resAiBeiOrder.transid "));
  // Prices are looked up by code and codes by index: index 5 gives "6", index 6 is past the end
  // and gives an empty code, and a code without a price gives 0.
  EXPECT_EQ(168, AndroidPZarn::GetPrice("12"));
  EXPECT_EQ(0, AndroidPSamsung::GetPrice("3"));
  EXPECT_EQ("6", AndroidPZarn::GetPayCode(5));
  EXPECT_EQ("", AndroidPZarn::GetPayCode(6));
}

}  // namespace
}  // namespace game
