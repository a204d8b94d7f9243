// The IOS package from the game's real start on, with the stand-in of its store and the service that switches features.
#include <atomic>
#include <cstdlib>

#include "core/ToolTime.h"
#include "engine/system/files.h"
#include "engine/system/http_server.h"
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "fishing/results/after.h"
#include "hub/settings/ViewTiny_Set.h"
#include "net/session/Ask.h"
#include "payment/BuyJewels.h"
#include "payment/orders/HttpPayCtrl.h"
#include "payment/paying.h"
#include "payment/zq_TPayMsg.h"
#include "platform/Till.h"
#include "platform/ViewInner_GoodPing.h"
#include "platform/device/ViewTiny_StoreRating.h"
#include "platform/ios/AppleEva.h"
#include "platform/ios/AppleReqPfuS.h"
#include "platform/ios/IosPlugin.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "web/ViewTiny_GetCDK.h"

namespace game {
namespace {

// The constructor sets up what Start() or Enter() reads, so each test may go straight to its
// start. Open() looks at the file of payments that aren't settled yet, and Told() and BuyAgain()
// play the player's part.
class IosPackage : public FishingScene {
 protected:
  // This runs before the test's body, so the package and the till are settled when the game
  // starts. The 1 lets setenv replace a name that an earlier test has left in the process.
  IosPackage() {
    ::setenv("FISHING_PACKAGE", "ios", 1);
    Till::Use(server.payments());
    server::Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
  }
  static std::string File() { return Resources::dataFolder() + "/10101/transactions.json"; }
  // A file that was never written counts as an empty list, so "[]" means that no payment is open
  // in either case.
  static std::string Open() { return Files::ReadText(File()).value_or("[]"); }
  // What the player is told; he closes it.
  static std::string Told() {
    // The text is read before Back closes the prompt. If no prompt comes in time the result is "",
    // and a comparison with an expected text fails instead of the test reading through an empty
    // pointer.
    const bool isTold = drive::Until([] { return static_cast<bool>(ViewTiny_CommonPrompt::Instance); });
    drive::Run(0.5F);
    const std::string text = isTold ? ViewTiny_CommonPrompt::Instance->m_lblContent->text() : "";
    drive::Back();
    drive::Run(1);
    return text;
  }
  static bool BuyAgain() {
    // A confirmation left open by the purchase before would be in the way, so it is closed first.
    // On the first call there is none and Back isn't pressed.
    if (SingleView<ViewTiny_BuyJewel_MakeSure>::IsLifeOn(true)) drive::Back();
    drive::Run(1);
    return paying::BuyJewels();
  }
};

TEST_F(IosPackage, KeepsWhatIsPaidUntilTheServerHasGivenTheGoods) {
  ASSERT_TRUE(Start());
  ASSERT_TRUE(BuyAgain());
  drive::Picture("ios till");
  EXPECT_TRUE(paying::Answer(false));
  drive::Run(1);
  EXPECT_FALSE(View_Masks::IsLock());
  // A refused payment leaves no entry behind. One that stayed would be taken for paid goods at the
  // next purchase.
  EXPECT_EQ("[]", Open());

  // Under this order the player pays but gets a prompt instead of jewels. The entry must outlast
  // that prompt, as it is the only thing that the next purchase can redeem.
  server::Order(server, "pay late 600");
  ASSERT_TRUE(BuyAgain());
  EXPECT_TRUE(paying::Answer(true));
  drive::Picture("ios waiting");
  EXPECT_EQ(LocalizationFishS::Get("_order_failed2"), Told());
  EXPECT_FALSE(View_Masks::IsLock());
  EXPECT_THAT(Open(), ::testing::HasSubstr("Jewel_01_Android"));

  // He needn't pay for it a second time.
  server::Order(server, "pay late 0");
  // No paying::Answer follows this time, so the 120 jewels can come only from the payment that was
  // kept. The entry has to be gone once they are there.
  const int before = zq_UserInfo::UserData()->m_nCash();
  ASSERT_TRUE(BuyAgain());
  EXPECT_TRUE(drive::Until([before] { return zq_UserInfo::UserData()->m_nCash() == before + 120; }));
  EXPECT_EQ("[]", Open());
}

TEST_F(IosPackage, AsksOnceMoreWhenAnAnswerIsLost) {
  ASSERT_TRUE(Start());
  // Paying through HttpPayCtrl directly leaves out the shop's windows, so the second call meets
  // nothing but the state of the first payment.
  const auto buy = [] {
    HttpPayCtrl::Instance->Pay(zq_TPayMsg::For("Jewel_02_Android", 3000, "MallDiamond"));
    drive::Run(1);
  };
  const int jewels = zq_UserInfo::UserData()->m_nCash();
  server::Order(server, "once silent ReqPayResultIos");
  buy();
  EXPECT_TRUE(paying::Answer(true));
  drive::Run(45);
  // The receipt of the first call is still open here. The second call therefore ends in the
  // message about waiting for the goods, without a lock and without a new question of the store to
  // answer.
  buy();  // again
  drive::Picture("ios bought again");
  EXPECT_EQ(LocalizationFishS::Get("_Pay_SucWaitGive"), Told());
  EXPECT_FALSE(View_Masks::IsLock());
  drive::Run(75);
  EXPECT_TRUE(drive::Until([] { return Open() == "[]"; }));
  // The list is already empty, and the further wait gives a doubled delivery time to show. Two
  // calls of buy() with one payment must add 610 jewels exactly once.
  drive::Run(5);
  EXPECT_EQ(jewels + 610, zq_UserInfo::UserData()->m_nCash());
}

// The game was killed before the goods had come.
TEST_F(IosPackage, LooksForLostPaymentsAtTheStart) {
  // The entry has to be on the disk before Start(), since it stands for what an earlier run of the
  // game left there.
  Files::Write(File(), R"([{"product":"Jewel_01_Android","receipt":"cGFpZA==","type":0}])");
  std::vector<std::string> asked;
  IosPlugin::host = [&asked, store = IosPlugin::host](const std::string& operation, const IosPlugin::Values& values) {
    asked.push_back(operation);
    store(operation, values);
  };
  ASSERT_TRUE(Start());
  EXPECT_TRUE(drive::Until([&asked] { return std::ranges::count(asked, "ApplePay_Query") == 1; }));
  drive::Run(1);
  bool isAnswered = false;  // by then the verdict has come, too
  Ask<proto::ReqChargeBuyNum, std::string>({}, [&isAnswered](const std::string&) { isAnswered = true; });
  EXPECT_TRUE(drive::Until([&isAnswered] { return isAnswered; }));
  drive::Run(1);
  // Nobody has bought anything in this run, so the verdict on an old receipt must not open a
  // prompt. The entry stays in the file as long as the goods haven't been given.
  EXPECT_FALSE(ViewTiny_CommonPrompt::Instance);
  EXPECT_THAT(Open(), ::testing::HasSubstr("Jewel_01_Android"));
}

// --- The switches

class Switched : public IosPackage {
 protected:
  // Members are built before the constructor's body runs, so the service already has its address
  // here. It must be set before Start(), which is when the switch is first asked for.
  Switched() { AppleReqPfuS::_strURL = service.address(); }
  static bool IsAsked() {
    return drive::Until([] { return SingleView<ViewTiny_StoreRating>::IsLifeOn(true); });
  }
  static void Answer(const char* button) {
    // The window gets time to open before the tap and to close after it. Living() is used
    // unchecked, so callers make sure with IsAsked() that the window is there.
    drive::Run(0.5F);
    EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_StoreRating>::Living()->node()->FindDeep(button)));
    drive::Run(1);
  }

  // It stands before the service because the handler reads it: it is built first and destroyed
  // last. Being atomic, it can be changed by the test while the handler reads it.
  std::atomic<bool> isAllowed = true;
  // An empty text switches the features on and "1" switches them off. Any body other than the
  // exact version text gets a 400, so a wrongly built question shows up as well.
  HttpServer service{[this](const HttpCall& call) {
    return HttpReply{call.text() == R"({"Apk":"1.0.0"})" ? 200 : 400, isAllowed ? "" : "1", "text/plain"};
  }};
};

TEST_F(Switched, ARatingIsAskedForOnceADay) {
  ASSERT_TRUE(Start());
  ASSERT_TRUE(IsAsked());
  drive::Run(0.5F);
  drive::Picture("store rating");
  Answer("later");
  AppleEva::ReqShow();
  drive::Run(3);
  EXPECT_FALSE(SingleView<ViewTiny_StoreRating>::IsLifeOn(true));
  // The calendar is moved instead of waiting. After "later" the same day stays quiet and the next
  // day asks again, while after "never" even nine days more bring no window.
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(1);
  AppleEva::InitEvaluate();  // as the next start does
  AppleEva::ReqShow();
  ASSERT_TRUE(IsAsked());
  Answer("never");
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddDays(9);
  AppleEva::InitEvaluate();
  AppleEva::ReqShow();
  drive::Run(3);
  EXPECT_FALSE(SingleView<ViewTiny_StoreRating>::IsLifeOn(true));
}

TEST_F(IosPackage, WhoLikesTheGameMayRateItAtTheWaterToo) {
  ASSERT_TRUE(Enter(2));
  // The wish for a rating depends on luck at the water, so five catches are counted before it is
  // asked for.
  for (int i = 0; i < 5; ++i) CountCatchHere();
  AskForRating();
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewInner_GoodPing>::IsLifeOn(true); }));
  drive::Run(0.5F);
  EXPECT_TRUE(drive::Tap(SingleView<ViewInner_GoodPing>::Living()->node()->FindDeep("m_sButton")));
  drive::Run(1);
  // Tapping the first window's button opens the rating, and the queue's entry passes on to it. It
  // is given back only when the rating is answered, otherwise other windows would stay shut out.
  EXPECT_TRUE(ViewQueue::IsHaveQueue(QueueType::GoodPing));  // nothing else opens meanwhile
  EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_StoreRating>::Living()->node()->FindDeep("rate")));
  drive::Run(1);
  EXPECT_FALSE(ViewQueue::IsHaveQueue(QueueType::GoodPing));
}

TEST_F(Switched, GiftCodesWaitForTheirSwitch) {
  isAllowed = false;
  ASSERT_TRUE(Start());
  // The node is looked up anew at each call, because the window is closed and shown again in
  // between and an old node might belong to the closed one.
  const auto button = [](const char* name = "m_btnCDK") {
    return SingleView<ViewTiny_Set>::Living()->node()->FindDeep(name);
  };
  SingleView<ViewTiny_Set>::Instance()->Show();
  drive::Run(2);
  EXPECT_FALSE(button()->active());
  EXPECT_FALSE(button("m_btnSwitchAccount")->active());  // there is no other account there
  drive::Picture("ios settings");
  EXPECT_FALSE(SingleView<ViewTiny_StoreRating>::IsLifeOn(true));
  SingleView<ViewTiny_Set>::Living()->Close();
  drive::Run(1);
  // The switch is turned while the settings are closed. Showing them again must ask the service
  // once more, so the player gets the gift codes without a restart.
  isAllowed = true;
  SingleView<ViewTiny_Set>::Instance()->Show();
  EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_GetCDK>::IsLifeOn(true); }));
  EXPECT_TRUE(button()->active());
}

}  // namespace
}  // namespace game
