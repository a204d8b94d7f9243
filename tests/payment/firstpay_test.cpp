// Jewels for money, and the gift that comes with the first purchase.
#include <gmock/gmock.h>

#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/resources.h"
#include "events/framework/ActivityDataManager.h"
#include "fishing/FishingScene.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "payment/ViewTiny_BuyJewel_MakeSure.h"
#include "payment/firstpay/FirstPayGift.h"
#include "payment/firstpay/FirstPayPackData.h"
#include "payment/firstpay/IconFirstPay.h"
#include "payment/firstpay/ViewTiny_FirstPay.h"
#include "payment/gifts.h"
#include "payment/mall/ViewTiny_PayMall.h"
#include "payment/orders/orders.h"
#include "payment/paying.h"
#include "server/played.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/language.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/text/amounts.h"

namespace game {
namespace {

using Manager = ActivityDataManager;

// Logs a player in with fresh data for the first purchase and the test payment ready. The data
// lives in a static pointer of the manager, so the destructor clears it for the tests that follow.
class FirstPurchase : public PlayedWindows {
 protected:
  FirstPurchase() {
    Speak(Language::Lan_English);
    LogIn();
    Manager::firstPayData = Ptr<FirstPayPackData>::New();
    paying::Begin();
  }
  ~FirstPurchase() override { Manager::firstPayData = nullptr; }

  // The store must be open, since its living window is used without a check.
  static Ref<Node> Jewels(std::size_t place) {
    return SingleView<ViewTiny_RandomStore>::Living()->node()->FindDeep("grid_JewelProduct")->Child(place);
  }
  static void ChooseJewels(std::size_t place) {
    Click(Jewels(place)->FindDeep("btn_Buy")->Get<ClickDad>());
    drive::Run(0.6F);
  }
  // Waits for the reward window and taps it away. The tap is made even if the window didn't come,
  // so callers learn that from the result alone.
  static bool TakeReward() {
    const bool isThere = drive::Until([] { return IsOpen<ViewTiny_MainQuestReward>(); });
    drive::Tap({0, -540});
    drive::Run(2);
    return isThere;
  }
};

TEST_F(FirstPurchase, IsKnownByTheServersStateAndWhatWasPaid) {
  FirstPayPackData gift;
  std::vector<std::string> told;
  // Records every report in order, "state total" from DataChange and "act" from the second
  // callback, so the list at the end shows order and number as well as content.
  gift.DataChange = [&told](std::optional<int> state, int total) {
    told.push_back((state ? std::to_string(*state) : "none") + " " + std::to_string(total));
  };
  gift.act = [&told] { told.emplace_back("act"); };
  // Replaces the server's entry first, or removes it for an empty state; only then does setting
  // the total work out the state and report it.
  const auto state = [&](std::optional<int> servers, int total) {
    zq_UserInfo::m_dicFreeSpaGift.erase("first_pay");
    if (servers) zq_UserInfo::m_dicFreeSpaGift.Set("first_pay", Ptr<FreeGift>::New(*servers));
    gift.RechargeNum(total);
    return gift.State();
  };
  EXPECT_EQ(0, state(0, 0));
  // The server still says 0, but something was paid, so the gift waits to be taken: 2. The states
  // 1 and -1 stay as they are whatever the sum, and without an entry there is none.
  EXPECT_EQ(2, state(0, 1));
  EXPECT_EQ(1, state(1, 5));
  EXPECT_EQ(-1, state(-1, 5));
  EXPECT_EQ(std::nullopt, state({}, 5));
  // Set twice with the same value, it reports twice: equal states aren't filtered out.
  gift.State(1);
  gift.State(1);
  EXPECT_THAT(told, ::testing::ElementsAre("0 0", "act", "2 1", "act", "1 5", "act", "-1 5", "act", "none 5", "act",
                                           "1 5", "act", "1 5", "act"));
}

TEST_F(FirstPurchase, BringsARodThatIsPutOn) {
  SingleView<ViewTiny_FirstPay>::Instance()->Open();
  drive::Run(1);
  drive::Picture("first purchase");
  EXPECT_EQ(0, Manager::firstPayData->State());
  // With the state at 0 this button leads to the store; once it is 2 the same button takes the
  // gift.
  Press<ViewTiny_FirstPay>("m_btnBuy");
  drive::Run(2);
  drive::Picture("first purchase store");
  ChooseJewels(0);
  drive::Picture("first purchase jewels");
  Press<ViewTiny_BuyJewel_MakeSure>("btn_Buy");
  // Answers the payment in the store's place, with success.
  EXPECT_TRUE(paying::Answer(true));
  drive::Run(1);
  // Paid, but not yet taken. Taking the gift below moves the state on to 1.
  EXPECT_EQ(2, Manager::firstPayData->State());
  EXPECT_TRUE(TakeReward());
  // 100 from the start and 120 from the pack.
  EXPECT_EQ(220, save().Base.Jewel);
  EXPECT_FALSE(IsOpen<ViewTiny_BuyJewel_MakeSure>());
  SingleView<ViewTiny_RandomStore>::Living()->Close({});
  drive::Run(1);
  drive::Picture("first purchase earned");
  // With the server silent the request stays open and so does the window. Once it answers again,
  // the window closes without a second press.
  peer().isSilent = true;
  Press<ViewTiny_FirstPay>("m_btnBuy");
  drive::Run(1);
  EXPECT_TRUE(IsOpen<ViewTiny_FirstPay>());  // until he has it
  peer().isSilent = false;
  EXPECT_TRUE(drive::Until([] { return !IsOpen<ViewTiny_FirstPay>(); }));
  drive::Picture("first purchase taken");
  EXPECT_TRUE(TakeReward());
  EXPECT_EQ(1, Manager::firstPayData->State());
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  // Both sides must agree on what is worn, so the player's four slots are compared with those in
  // the server's save.
  for (const auto& [own, servers] : {std::pair(worn.RodID, save().EquipOn.RodID),
                                     {worn.ReelID, save().EquipOn.ReelID},
                                     {worn.LineID, save().EquipOn.LineID},
                                     {worn.LureID, save().EquipOn.LureID}}) {
    EXPECT_EQ(servers, own);
  }
  EXPECT_EQ("Rod_0005_01", worn.RodID);
  EXPECT_EQ("Bait_0002_01", worn.LureID);
  EXPECT_EQ(5, zq_UserInfo::Instance().GetProp("Rod_0005_01")->UpgLv);
  // Once only.
  int again = 0;
  // The state is 1 by now, so a second request must end without its callback.
  ZqUtil::Receive(Manager::firstPayData->Data, "", [&again] { ++again; });
  drive::Run(1);
  EXPECT_EQ(0, again);
}

TEST_F(FirstPurchase, IsNotGivenForNothing) {
  int given = 0;
  ZqUtil::Receive(Manager::firstPayData->Data, "", [&given] { ++given; });
  // Time for an answer to arrive, without which the count of 0 would prove nothing.
  drive::Run(1);
  EXPECT_EQ(0, given);
  EXPECT_EQ(0, save().FreeGiftInfo->at("first_pay")->State);

  // Who was refused may ask again.
  zq_UserInfo::UserData()->RechargeNum(6);
  const Ref<Node> page = Resources::Make("View/VTiny/events/FirstPay", Popups());
  // The page is built without its window, so it has to be given its data by hand.
  page->Below<FirstPayGift>()->Init(Manager::firstPayData->Data);
  const Ref<ClickDad> take = page->FindDeep("m_btnBuy")->Get<ClickDad>();
  Click(take);
  drive::Run(1);
  EXPECT_TRUE(take->isEnabled());
  save().Base.RechargeNum = 6;
  Click(take);
  EXPECT_TRUE(TakeReward());
  EXPECT_FALSE(take->isEnabled());
}

TEST_F(FirstPurchase, TheMarketSellsAllPacks) {
  ViewTiny_RandomStore::Instance()->Open();
  drive::Run(1);
  // The silence covers just the press. The eight seconds that follow leave room for another
  // attempt, after which the market must have opened.
  peer().isSilent = true;  // the answer is lost
  Press<ViewTiny_RandomStore>("btn_Mall");
  peer().isSilent = false;
  drive::Run(8);
  drive::Picture("market");
  // Counts the cells that are switched on, since a grid may also hold hidden ones.
  const auto cells = [](const char* grid) {
    int shown = 0;
    for (const Ref<Node>& cell : SingleView<ViewTiny_PayMall>::Living()->node()->FindDeep(grid)->children()) {
      shown += cell->activeSelf() ? 1 : 0;
    }
    return shown;
  };
  EXPECT_EQ(3, cells("mNormalGrid"));
  Press<ViewTiny_PayMall>("m_btnMore");
  drive::Run(1);
  drive::Picture("market more");
  EXPECT_EQ(6, cells("mMoreGrid"));
  const Ref<Node> last = SingleView<ViewTiny_PayMall>::Living()->node()->FindDeep("mMoreGrid")->Child(5);
  Click(last->FindDeep("m_btnBuy")->Get<ClickDad>());
  drive::Run(0.5F);
  EXPECT_TRUE(paying::Answer(true));
  // 6480 jewels and 7800 more on top of the 100 he had, 14380 in all.
  EXPECT_EQ(100 + 6480 + 7800, save().Base.Jewel);
  EXPECT_TRUE(TakeReward());
  drive::Picture("market bought");
  EXPECT_FALSE(last->FindDeep("mSprSign")->activeSelf());  // no longer twice as many
  // The label is compared with the server's number, put through the same shortening.
  EXPECT_EQ(ZqUtil::GetJewelI32(save().Base.Jewel),
            TextOf(SingleView<ViewTiny_PayMall>::Living()->node(), "m_lblJewelNum"));
  EXPECT_TRUE(IsOpen<ViewTiny_FirstPay>());  // comes with it
  // Two steps back: one for the first purchase window on top, one for the market beneath.
  for (int i = 0; i < 2; ++i) {
    drive::Back();
    drive::Run(1);
  }
  drive::Picture("market left");
  EXPECT_FALSE(IsOpen<ViewTiny_PayMall>());
}

TEST_F(FishingScene, TheFirstPurchaseFliesIntoItsIcon) {
  ASSERT_TRUE(Enter());
  drive::Run(3);
  // Opens the window and closes it by its button, with a picture taken 0.3 seconds into the
  // flight. A second later the window must be gone and the scene ready for fishing again. It runs
  // once with the icon hidden and once with it shown, as the flight has to end properly in both
  // cases.
  const auto close = [](const char* picture) {
    SingleView<ViewTiny_FirstPay>::Instance()->Open();
    drive::Run(1);
    drive::Picture(picture);
    EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_FirstPay>::Living()->node()->FindDeep("m_btnClose")));
    drive::Run(0.3F);
    drive::Picture(std::string(picture) + " closing");
    drive::Run(1);
    EXPECT_FALSE(SingleView<ViewTiny_FirstPay>::Living());
    EXPECT_TRUE(IsReady());
  };
  const Ref<IconFirstPay> icon = ViewInner_InGame::Instance->icon_FirstPayGift;
  EXPECT_FALSE(icon->IsShow);  // he has no aquarium yet
  close("first purchase at the water");
  zq_UserInfo::UserData()->m_nLevel(4);  // not as far as the races, which the server would refuse
  // The icon follows the player's data while frames run, not at the moment of the change, so some
  // time has to pass before each look at it.
  drive::Run(0.2F);
  EXPECT_TRUE(icon->IsShow);
  close("first purchase with icon");
  // State 1 means that the gift has been taken, so the icon has nothing left to offer.
  zq_UserInfo::m_dicFreeSpaGift.at("first_pay")->State = 1;
  drive::Run(0.2F);
  EXPECT_FALSE(icon->IsShow);
}

}  // namespace
}  // namespace game
