// What stores get to hear of orders and players, and how their answers are read.
#include "boot/BuildManagerS.h"
#include "boot/PreStart.h"
#include "engine/text.h"
#include "platform/stores/AndroidMeizu.h"
#include "platform/stores/Stores.h"
#include "platform/stores/codes.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "web/service/EventManager.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

// One order goes to each bridge twice, as a real and as a test purchase. The price of 1285
// hundredths shows up as 1285, "12.85", a bare 12 or even "128", and in most test rows shrinks to
// 1 or 0.01. The quote and the ampersand in the player's name check that it is escaped as JSON and
// not cut.
TEST_F(Stores, HearOfOrdersInTheirOwnForm) {
  const struct {
    const char *bridge, *order, *test;
  } cases[] = {
      {"AndroidPHuawei", R"(["A1","Jewel_02_Android",1285,"Gems","\u8d2d\u4e701\u4e2aGems"])",
       R"(["A1","Jewel_02_Android",1,"Gems","\u8d2d\u4e701\u4e2aGems"])"},
      {"AndroidMiPlugin", R"(["A1","Jewel_02_Android","Gems",12,0])", R"(["A1","Test_Jewel_02_Android","Gems",1,0])"},
      {"AndroidPVivo", R"(["A1","Jewel_02_Android","Gems","1285"])", R"(["A1","Jewel_02_Android","Gems","1"])"},
      {"AndroidsisanjiujiuPlugin", R"([1285,"A1","Jewel_02_Android","Gems"])",
       R"([100,"A1","Jewel_02_Android","Gems"])"},
      {"AndroidYingyongbaoPlugin", R"(["A1","128","Jewel_02_Android","Gems"])",
       R"(["A1","1","Jewel_02_Android","Gems"])"},
      {"AndroidMeizu", R"(["42","A1","Jewel_02_Android","Gems","12.85"])",
       R"(["42","A1","Jewel_02_Android","Gems","0.01"])"},
      {"AndroidBaiduPlugin", R"(["68970","12.85","Gems","A1","Jewel_02_Android"])",
       R"(["68976","0.1","Gems","A1","Jewel_02_Android_test"])"},
      {"AndroidSanXing", R"(["\u9493\u9c7c","12","Gems","42&Jewel_02_Android","A1"])",
       R"(["\u9493\u9c7c","0.01","Gems","42&Jewel_02_Android","A1"])"},
      {"AndroidMzwPlugin", R"(["A1","Jewel_02_Android","12.85","Gems","Gems"])",
       R"(["A1","Jewel_02_Android","1","Gems","Gems"])"},
      {"AndroidLtblPlugin", R"(["A1","Jewel_02_Android","Gems","12.85","\u9493\u9c7c1\u533a","A\u0022n&n"])",
       R"(["A1","Jewel_02_Android","Gems","0.01","\u9493\u9c7c1\u533a","A\u0022n&n"])"},
      {"AndroidHtcPlugin", R"(["1285","A1","Gems","1","\u8d2d\u4e70","Jewel_02_Android"])",
       R"(["1","A1","Gems","1","\u8d2d\u4e70","Jewel_02_Android"])"},
      {"AndroidPayAnzhi", R"(["A1","\u8d2d\u4e70",12,"Gems","Jewel_02_Android"])",
       R"(["A1","\u8d2d\u4e70",12,"Gems","Jewel_02_Android"])"},
      {"AndroidPywPlugin", R"(["12","A1","Jewel_02_Android","Gems"])", R"(["1","A1","Jewel_02_Android","Gems"])"},
      {"AndroidYoukuPlugin", R"(["A1","1285","\u8d2d\u4e70","Gems","Jewel_02_Android"])",
       R"(["A1","1","\u8d2d\u4e70","Gems","Jewel_02_Android"])"},
      {"AndroidSamsung", R"(["42","A1","Jewel_02_Android","8","12"])", R"(["42","A1","Jewel_02_Android","8","0.01"])"},
      {"AndroidPaymentAlipay", R"(["A1","Jewel_02_Android","12.00","Gems","42","1.2.3"])",
       R"(["A1","Jewel_02_Android","0.01","Gems","42","1.2.3"])"},
      {"AndroidPGoogle", R"(["A1","Jewel_02_Android","1285","Gems"])", R"(["A1","Jewel_02_Android","1","Gems"])"},
      {"AndroidPJinli",
       R"([{"orderId":"A1","productDescription":"Gems","price":"12.85","uid":7,"payType":0,"productId":"Jewel_02_Android"}])",
       R"([{"orderId":"A1","productDescription":"Gems","price":"0.01","uid":7,"payType":0,"productId":"Jewel_02_Android"}])"},
      {"AndroidPLenovo", R"(["A1","Jewel_02_Android","5","12","42"])", R"(["A1","Jewel_02_Android","5","0.01","42"])"},
      {"AndroidKupaiPlugin", R"(["fish_128yuan","A1","Jewel_02_Android"])",
       R"(["fish_128yuan","A1","Jewel_02_Android"])"},
      {"AndroidPAiqiyi", R"([12,"A1","Jewel_02_Android"])", R"([1,"A1","Jewel_02_Android"])"},
      {"AndroidMeiZuSingle", R"([{"orderId":"A1","price":"12","productId":"Jewel_02_Android","productDesc":"Gems"}])",
       R"([{"orderId":"A1","price":"1","productId":"Jewel_02_Android","productDesc":"Gems"}])"},
      {"AndroidPaymentYiqisanPlugin", R"(["1285","A1","42","A\u0022n&n","Jewel_02_Android","\u8d2d\u4e70","Gems"])",
       R"(["1285","A1","42","A\u0022n&n","Jewel_02_Android","\u8d2d\u4e70","Gems"])"},
  };
  // The version and the user id are set before the first order because some stores send them
  // along: "1.2.3" ends the AndroidPaymentAlipay row, and 7 is the uid in the AndroidPJinli one.
  BuildManagerS::InitConfig("", "", "1.2.3");
  Node::New("Web")->Add<com::qx::networking::EventManager>()->userId = 7;
  for (const auto& each : cases) {
    Use(each.bridge);
    const std::string method = AndroidPSdk::Store()->row.pay.method;
    AndroidPSdk::Store()->Pay(Order(), {});
    EXPECT_EQ(method + each.order, Heard()) << each.bridge;
    TestPurchases(true);
    AndroidPSdk::Store()->Pay(Order(), {});
    EXPECT_EQ(method + each.test, Heard()) << each.bridge;
    // Switched back, or the next bridge's real order would go out at the test price.
    TestPurchases(false);
  }
}

// Stores agree neither on the state that means success nor on the order of the fields. AndroidUc
// succeeds with 1 and fails with 0, while "me&Ann" from AndroidPHuawei and "Ann&me" from
// AndroidYingyongbaoPlugin both have to end as account "me" and nickname "Ann".
TEST_F(Stores, SayWhoPlaysOrWhyNobodyDoes) {
  const struct {
    const char* bridge;
    int state;
    const char *message, *member;
    int cancel;
    const char* report;
  } cases[] = {
      {"AndroidPHuawei", 0, "me&Ann", "me/Ann", 0, ""},
      {"AndroidPHuawei", 7004, "no", "/", 1, "huawei login fail  :7004  msg  :no"},
      {"AndroidPHuawei", -1007, "", "/", 2, "huawei login fail  :-1007  msg  :"},
      {"AndroidPHuawei", 0, "", "/", 3, ""},
      {"AndroidOppoPlugin", 5, "30001004", "/", 1, "oppo login fail 30001004"},
      {"AndroidMiPlugin", 1, "", "/", 1, "mi login fail:1"},
      {"AndroidPVivo", 0, "x&another&me", "me/x&another", 0, ""},  // a nickname can't make him another player
      {"AndroidPVivo", 11, "no", "/", 1, "VivoAccountLoginCancel no"},
      {"AndroidPVivo", 12, "no", "/", 0, "VivoAccountLogout no"},
      {"AndroidPVivo", 13, "no", "/", 0, ""},
      {"AndroidYingyongbaoPlugin", 0, "Ann&me", "me/Ann", 0, ""},
      {"AndroidQiHooPlugin", 1, "", "/", 0, "Qihoo login fail:1"},
      {"AndroidsisanjiujiuPlugin", 2, "", "/", 0, "4399 login fail:2"},
      {"AndroidUc", 1, "me&Ann", "me/Ann", 0, ""},
      {"AndroidUc", 0, "me", "/", 0, "uc login fail  :0  msg  :me"},
      {"AndroidWdj", 0, "me", "/", 0, "wdj login fail  :0  msg  :me"},
      {"AndroidBaiduPlugin", 7000, "me", "me/", 0, ""},
      {"AndroidBaiduPlugin", 7007, "me&Ann", "me/Ann", 0, ""},
      {"AndroidBaiduPlugin", 0, "me", "/", 0, ""},
      {"AndroidMzwPlugin", 0, "token&me", "me/", 0, ""},
  };
  for (const auto& each : cases) {
    UseBridge(each.bridge);
    reports.clear();
    std::string told;
    AndroidPSdk::Store()->Login([&told](bool isLoggedIn) { told += isLoggedIn ? "yes" : "no"; });
    // Emptied between the call and its answer, so what is found afterwards can come neither from
    // the row before nor from the login call itself.
    StoreChannel::Account = StoreChannel::Nickname = "";
    Answer(AndroidPSdk::Store()->row.login.method, each.state, each.message);
    const std::string name = std::string(each.bridge) + " " + std::to_string(each.state);
    EXPECT_EQ(each.member, StoreChannel::Account + "/" + StoreChannel::Nickname) << name;
    // The answers are strung together, so a callback that ran twice would give "nono" and fail, as
    // would one that never ran. Success is judged by the account: state 0 with an empty message is
    // still a "no".
    EXPECT_EQ(StoreChannel::Account.empty() ? "no" : "yes", told) << name;
    EXPECT_EQ(each.cancel, PreStart::UserLoginCancel) << name;
    // Just the first report is compared, and no report at all counts as an empty one.
    EXPECT_EQ(each.report, reports.empty() ? "" : reports.front()) << name;
  }
  reports.clear();
  // The last bridge of the table is still in use, and its login callback has been answered. The
  // late answer still sets the account, but leaves a report that there was no one to tell.
  Answer("login", 0, "token&late");  // nobody waits any more
  EXPECT_EQ("late", StoreChannel::Account);
  EXPECT_EQ("m_actLogin == null", reports.at(0));
}

// The buyer's callback gets each state unchanged, while the reports sort them in the store's own
// way. Where four states lead to three reports, one state reaches the callback unreported;
// AndroidBaiduPlugin reports neither of its two.
TEST_F(Stores, SayWhatCameOfAPurchase) {
  const struct {
    const char* bridge;
    std::vector<int> states;
    std::vector<std::string> reports;
  } cases[] = {
      {"AndroidPVivo", {0, -1, 9}, {"60-Successx", "70-Failedx", "70-Failedx"}},
      {"AndroidMiPlugin", {0, 1, -1, 2}, {"60-Successx", "70-Failedx", "80-Cancelx"}},
      {"AndroidQiHooPlugin", {0, 1, -1, -2}, {"60-Successx", "70-Failedx", "80-Cancelx"}},
      {"AndroidsisanjiujiuPlugin", {0, -1, -2, 5}, {"60-Successx", "70-Failedx", "80-Cancelx"}},
      {"AndroidBaiduPlugin", {0, 1}, {}},
  };
  for (const auto& each : cases) {
    Use(each.bridge);
    std::vector<int> told;
    for (const int state : each.states) {
      AndroidPSdk::Store()->Pay(Order(), [&told](int result, const std::string&) { told.push_back(result); });
      // A store whose row is marked isWhole has its message taken as the order id without
      // splitting, so nothing may follow the id. For the others the text after the '&' ends up at
      // the end of the report, as the x in "60-Successx".
      Answer("pay", state, AndroidPSdk::Store()->row.pay.isWhole ? "A1" : "A1&x");
    }
    EXPECT_EQ(each.states, told) << each.bridge;
    // The whole list is compared, so it has to be empty again when the next bridge is taken into
    // use.
    EXPECT_EQ(each.reports, reports) << each.bridge;
  }
}

// These calls are made by name without arguments, and the store fills in the player's data itself:
// "uploadInfo" becomes the id and the name, "refreshToken" the bare 42.
TEST_F(Stores, HearWhatElseTheyWantToKnow) {
  const struct {
    const char *bridge, *call, *heard;
  } cases[] = {
      {"AndroidUc", "uploadInfo", R"(["7","A\u0022n&n"])"},
      {"AndroidUc", "refreshToken", "[42]"},
      {"AndroidWdj", "uploadInfo", R"(["7","A\u0022n&n"])"},
      {"AndroidLtblPlugin", "submitZoneInfo", R"(["\u9493\u9c7c1\u533a","A\u0022n&n"])"},
      {"AndroidQiHooPlugin", "switchAccount", "[0]"},
      {"AndroidMeizu", "showBannerAd", "[]"},
      {"AndroidPLenovo", "popWindow", "[]"},
      {"AndroidTapAliPay", "uploadInfo", R"(["7","A\u0022n&n"])"},
      {"AndroidTapAliPay", "refreshToken", "[42]"},
      {"AndroidPaymentAlipay", "officialcontact", R"(["42",""])"},
  };
  for (const auto& each : cases) {
    Use(each.bridge);
    AndroidPSdk::Store()->Call(each.call);
    EXPECT_EQ(std::string(each.call) + each.heard, Heard()) << each.bridge;
  }
  Use("AndroidMzwPlugin");
  // Arguments given by the caller go through as they are.
  AndroidPSdk::Store()->Call("exchangeGiftBag", JSONObject(R"(["gift"])"));
  EXPECT_EQ(R"(exchangeGiftBag["gift"])", Heard());
  Use("AndroidQiHooPlugin");
  // Here no call is named: the role's event alone makes this store upload, with the event's name
  // first.
  StoreChannel::Tell(RoleEvent::LevelUp);
  EXPECT_THAT(Heard(), ::testing::StartsWith(R"(uploadInfo["levelUp",)"));
}

// The last argument is the card's mark. It is 0 for the same order in the table of order forms
// above and turns to 1 here.
TEST_F(Stores, MiLearnsOfAMoneyCard) {
  Use("AndroidMiPlugin");
  const Ptr<zq_PayAttr> order = Order();
  order->moneyCard = 1;
  AndroidPSdk::Store()->Pay(order, {});
  EXPECT_EQ(R"(pay["A1","Jewel_02_Android","Gems",12,1])", Heard());
}

TEST_F(Stores, SellNothingThatTheyHaveNoCodeFor) {
  const Ptr<zq_PayAttr> order = Order();
  // Tries to sell the order and returns the call the store heard, or nothing when it was refused.
  const auto sent = [&] {
    AndroidPSdk::Store()->Pay(order, {});
    const bool isTold = static_cast<bool>(ViewTiny_CommonPrompt::Instance);
    // A prompt left standing would make the next try look refused too.
    if (isTold) Destroy(ViewTiny_CommonPrompt::Instance->node());
    drive::Frames(2);
    // Exactly one of the two has to happen: the player is told, or the store is asked. Silence
    // fails here just as a prompt together with a call does.
    EXPECT_NE(isTold, !asked.empty());
    return Heard();
  };
  const auto isSent = [&] { return !sent().empty(); };
  Use("AndroidBaiduPlugin");
  // The code depends on the product: this one gives 69111, where Jewel_02_Android gave 68970 in
  // the table of order forms.
  order->strProductId = "SeasonLv1_29";
  EXPECT_THAT(sent(), ::testing::HasSubstr("\"69111\""));  // by its place in the list of products
  TestPurchases(true);
  EXPECT_FALSE(isSent());  // there is none for tests
  TestPurchases(false);
  order->strProductId = "new";
  EXPECT_FALSE(isSent());

  Use("AndroidSamsung");
  // This store goes by the index and not by the product id, which is still the unknown "new" from
  // above: 7 has a code, 14 has none.
  order->index = 7;
  EXPECT_TRUE(isSent());
  order->index = 14;
  EXPECT_FALSE(isSent());
  // Each list has its own numbering, so the same index 13 leads to "11" in one and "12" in
  // another. In the last list 13 still has an entry and 14 is past the end.
  EXPECT_EQ("11", AndroidSamsung::GetPayCodeTest(13));
  EXPECT_EQ("12", AndroidPLenovo::WhatFuck1(13));
  EXPECT_EQ("fish_6yuan", AndroidMiPlugin::WhatFuck(2));
  EXPECT_EQ("ceshi", AndroidMiPlugin::Test(13));
  EXPECT_FALSE(AndroidMiPlugin::Test(14));
}

// The player is logged in once more, and the same order goes out again.
TEST_F(Stores, ATokenIsRenewedOnceForAnOrder) {
  Use("AndroidQiHooPlugin");
  StoreChannel::Account = "me";
  std::vector<std::string> told;
  // Takes the calls made so far and keeps just their names, so pay["A1",...] becomes "pay ".
  // Emptying the list lets each round be compared from its own start.
  const auto calls = [this] {
    std::string calls;
    for (const std::string& call : std::exchange(asked, {})) calls += call.substr(0, call.find('[')) + " ";
    return calls;
  };
  const auto pay = [&](const char* id) {
    StoreChannel::Pay(Order(id),
                      [&told](int state, const std::string& of) { told.push_back(std::to_string(state) + of); });
  };
  // State 4010201 clears the account and asks for a login, and the login's success sends the order
  // again. The second order gets the same treatment, so the one renewal is counted for each order
  // and not for the whole session.
  for (const char* id : {"A1", "A2"}) {
    pay(id);
    Answer("pay", 4010201, std::string(id) + "&");
    EXPECT_EQ("", StoreChannel::Account);
    Answer("login", 0, "me&");
    EXPECT_EQ("pay login pay ", calls());
  }
  // Both orders have had their renewal by now. The plain failure reaches the buyer's callback. The
  // other state, 4009911, brings no new login and no callback, but a prompt.
  Answer("pay", 1, "A1&no");  // the server may know better
  Answer("pay", 4009911, "A2&");
  EXPECT_EQ("", calls());
  EXPECT_THAT(told, ElementsAre("1A1"));
  EXPECT_TRUE(ViewTiny_CommonPrompt::Instance);
}

TEST_F(Stores, AFailedPurchaseMayBringAnAdvert) {
  Use("AndroidMeizu");
  const auto fail = [this] {
    AndroidPSdk::Store()->Pay(Order(), {});
    // Drops the purchase call itself, so what remains afterwards was caused by the failed answer.
    asked.clear();
    Answer("pay", 1, "no money");
  };
  fail();
  EXPECT_THAT(asked, IsEmpty());
  // The advert depends on this setting: the same failure brought none before it was 1.
  zq_UserInfo::Instance().ADShow.m_iShowInterstitialPay = 1;
  fail();
  EXPECT_THAT(asked, ElementsAre("showInterstitialAd[]"));
  // A success adds no second advert, so the count stays at the one from the failure.
  Answer("pay", 0, "A1");
  EXPECT_EQ(1U, asked.size());
  // The well-known MD5 digest of "abc", in lower-case hex.
  EXPECT_EQ("900150983cd24fb0d6963f7d28e17f72", AndroidMeizu::MD5Encrypt("abc"));
  // One day after the start of 1970 is 86400 seconds; the 900 milliseconds are cut off and not
  // rounded up.
  EXPECT_EQ(86400, AndroidMeizu::ConvertDateTimeInt(DateTime(1970, 1, 2, 0, 0, 0, 900)));
}

// Some have a farewell that the game's own takes the place of.
TEST_F(Stores, SayWhenThePlayerLeavesByTheirDialog) {
  for (const char* bridge : {"AndroidMeizu", "AndroidMzwPlugin", "AndroidLtblPlugin", "AndroidPywPlugin"}) {
    Use(bridge);
    int left = 0;
    // The same callback has to outlast a refusal: state 1 means the player stays and runs nothing,
    // and the later 0 still finds it and runs it once.
    AndroidPSdk::Store()->Exit([&left] { ++left; });
    EXPECT_EQ("exit[]", Heard());
    Answer("exit", 1, "");
    EXPECT_EQ(0, left);
    Answer("exit", 0, "");
    EXPECT_EQ(1, left) << bridge;
  }
}

}  // namespace
}  // namespace game
