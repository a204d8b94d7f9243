// A store that refuses, answers twice, late or never, from the real start on.
#include "net/session/login/ViewTiny_LoginFail.h"
#include "payment/BuyJewels.h"
#include "payment/paying.h"
#include "payment/zq_TPayMsg.h"
#include "platform/Activity.h"
#include "platform/AndroidPSdk.h"
#include "platform/FaceBook.h"
#include "platform/Packages.h"

namespace game {

namespace {

constexpr const char *kLogin = "com.pelagor.cast.invoke.Invoke.login", *kPay = "com.pelagor.cast.invoke.Invoke.pay";

class TroubledStore : public Packages {
 protected:
  using Host = decltype(Activity::host);

  // Takes the calls of a method from the store until the answer gives them back with false.
  void Instead(const std::string& method, std::function<bool(const std::string& arguments)> answer) {
    Activity::host = [sdk = m_sdk, method, answer](const std::string& called, const std::string& arguments) {
      return called == method && answer(arguments) ? std::string() : sdk(called, arguments);
    };
  }
  void AsUsual() { Activity::host = m_sdk; }
  // Where nothing has come of the last purchase its question is still open.
  static bool Buy() {
    if (SingleView<ViewTiny_BuyJewel_MakeSure>::IsLifeOn(true)) drive::Back();
    drive::Run(1);
    return paying::BuyJewels();
  }
  // What the player pays comes.
  static int PayAndSeeWhatComes() {
    const int before = Jewels();
    if (!paying::Answer(true)) return -1;
    drive::Until([before] { return Jewels() != before; });
    drive::Run(3);
    return Jewels() - before;
  }

  const Host m_sdk = Activity::host;
};

bool TryAgainThreeTimes() {
  for (int i = 0; i < 3; ++i) {
    if (!drive::Until([] { return UI_ViewPool::IsLifeOn<ViewTiny_LoginFail>(true); })) return false;
    drive::Run(1);
    drive::Picture("the login has failed " + std::to_string(i));
    if (!drive::Tap(ViewTiny_LoginFail::Instance()->node()->FindDeep("btn"))) return false;
    drive::Run(0.5F);
  }
  return true;
}

TEST_F(TroubledStore, WhoseLoginFailsIsAskedAgain) {
  std::vector<int> states = {7004, -1007, 0};
  Instead(kLogin, [&states](const std::string&) {
    if (states.empty()) return false;
    Activity::Answer(kLogin, states.front());  // success without an account is none
    states.erase(states.begin());
    return true;
  });
  EXPECT_TRUE(Begin({.name = "huawei", .choosing = &TryAgainThreeTimes}));
  EXPECT_TRUE(states.empty());
}

// Its players have their accounts elsewhere.
TEST_F(TroubledStore, MayRefuseAnAccountBeLateAndAnswerTwice) {
  int asked = 0;
  FaceBook::Answer late;
  FaceBook::host = [&](const FaceBook::Answer& answer) {
    if (++asked < 3) return answer("");
    if (asked == 3) {
      late = answer;
      return answer("");
    }
    late("anna");
    answer("anna");
    answer("");
  };
  EXPECT_TRUE(Begin({.name = "google", .choosing = &TryAgainThreeTimes}));
  EXPECT_EQ(4, asked);
  EXPECT_EQ("anna", zq_UserInfo::ACCOUNT);
}

TEST_F(TroubledStore, LosesNoPurchaseAndDeliversNoneTwice) {
  ASSERT_TRUE(Begin({.name = "vivo"}));
  const int before = Jewels();

  std::string first;
  Instead(kPay, [&first](const std::string& arguments) {  // says nothing for now
    first = arguments;
    return true;
  });
  ASSERT_TRUE(Buy());
  drive::Run(10);

  std::string refused;
  Instead(kPay, [&refused](const std::string&) {
    refused = AndroidPSdk::Waiting("")->strOrderId;
    Activity::Answer(kPay, 1, refused + "&no");
    return true;
  });
  ASSERT_TRUE(Buy());
  drive::Run(10);
  EXPECT_FALSE(paying::Answer(true));
  EXPECT_EQ(before, Jewels());

  AsUsual();
  ASSERT_TRUE(Buy());
  const std::string paid = AndroidPSdk::Waiting("")->strOrderId;
  EXPECT_EQ(120, PayAndSeeWhatComes());
  for (const std::string& order : {paid, refused}) Activity::Answer(kPay, 0, order + "&again");
  drive::Run(30);
  EXPECT_EQ(before + 120, Jewels());

  Activity::Invoke(kPay, first);
  drive::Run(1);
  EXPECT_EQ(60, PayAndSeeWhatComes());  // only the first pack is doubled
}

}  // namespace

}  // namespace game
