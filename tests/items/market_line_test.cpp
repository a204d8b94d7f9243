// The market from the house, while the line drops out: whatever is ordered, taken or sold counts once.
#include "data/Equip.h"
#include "engine/widgets.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/activities.h"
#include "fishing/FishingScene.h"
#include "fishing/hud/UI_InGame.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/market/DecompositionEquip_BuyPanel.h"
#include "items/market/DecompositionEquip_SellPanel.h"
#include "items/market/MarketOrder.h"
#include "items/market/ViewTiny_DecomBuyEquip_MakeSure.h"
#include "items/market/ViewTiny_DecompositionEquip.h"
#include "items/market/ViewTiny_Decomposition_MakeSure.h"
#include "payment/GiftSave.h"
#include "player/profile/SaveData_User.h"
#include "player/zq_UserInfo.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"

namespace game {
namespace {

using Market = ViewTiny_DecompositionEquip;

// Helpers for a started game whose server can be told to misbehave. Since answers may come late or
// only after another try, the tests wait for a state with Until and don't count on a fixed time.
class MarketOnABadLine : public StartedGame {
 protected:
  static SaveData_User& Player() { return *zq_UserInfo::UserData(); }
  template <class Window>
  static void Press(const char* button) {
    // A tap under the mask would be lost, so the window has to be open and the mask gone. ASSERT
    // leaves only this function: the test itself goes on after a failure here.
    ASSERT_TRUE(drive::Until([] { return SingleView<Window>::IsLifeOn(true) && !View_Masks::IsLock(); })) << button;
    drive::Run(0.5F);
    EXPECT_TRUE(drive::Tap(SingleView<Window>::Living()->node()->FindDeep(button))) << button;
  }
  // The cells have buttons of the same name, so the cell is looked up by its item first and the
  // button inside it after that.
  static void Tap(const Ref<Component>& panel, const char* item, const char* button) {
    drive::Run(0.5F);
    EXPECT_TRUE(drive::Tap(panel->node()->FindDeep(item)->FindDeep(button))) << item;
  }
};

// Orders, finishes the order at once and takes gear apart, with a disturbance before each request.
// The sums are exact, so a request that counted twice shows up as a wrong amount.
TEST_F(MarketOnABadLine, EverythingCountsOnce) {
  // Has to come before Start, so that the game is started with this player.
  Order(server, "player " SOURCE_DIR "/tests/server/trader.json");
  ASSERT_TRUE(Start());
  EXPECT_TRUE(ZqUtil::DecomActivityData()) << "it runs each weekend";
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("btn_DecompositionEquip")));
  Press<Market>("btn_BuyEquip");
  drive::Run(1);
  drive::Picture("market from the house");

  // Given just before the request it names, since it holds for one request only. The order costs
  // 108 of 500 coins: counted once it leaves 392, counted twice it would leave 284.
  Order(server, "once close ReqDecomBuyEquip");
  const Ref<Market> market = SingleView<Market>::Living();
  Tap(market->BuyPanel, "Rod_0005_01", "btn_Buy");
  Press<ViewTiny_DecomBuyEquip_MakeSure>("btn_Buy");
  ASSERT_TRUE(drive::Until([] { return MarketOrder::IsOpen(); }));
  EXPECT_EQ(500 - 108, Player().FishCoin());

  // This time the answer fails to come, and the purchase is paid with m_nCash. 300 less 90 is 210,
  // and the rod must be there once.
  Order(server, "once silent ReqDecomBuyEquip");
  drive::Run(1);
  Tap(market->BuyPanel, "Rod_0005_01", "btn_GetRewardNow");
  ASSERT_TRUE(drive::Until([] { return !MarketOrder::IsOpen(); }));
  EXPECT_EQ(300 - 90, Player().m_nCash());
  EXPECT_EQ(1, zq_UserInfo::Instance().GetProp("Rod_0005_01")->Count);
  drive::Run(1);
  drive::Picture("made at once");
  drive::Run(2);

  Order(server, "once close ReqDecompositionEquip");
  Press<Market>("btn_SellEquip");
  Tap(market->SellPanel, "Rod_0002_01", "btn");
  drive::Run(1);
  drive::Picture("taken apart from the house");
  const Ref<Node> asks = SingleView<ViewTiny_Decomposition_MakeSure>::Living()->node();
  // Both numbers are read before the button is pressed, because the window closes afterwards and
  // the coins change.
  const int coins = Player().FishCoin(), promised = std::stoi(asks->FindDeep("lbl_Price")->Get<Label>()->text());
  Press<ViewTiny_Decomposition_MakeSure>("btn_Buy");
  // Gear that is taken apart stays in the list with level 0, so the level is what shows that it is
  // gone.
  ASSERT_TRUE(drive::Until([] { return zq_UserInfo::Instance().GetProp("Rod_0002_01")->UpgLv == 0; }));
  EXPECT_EQ(coins + promised, Player().FishCoin());
  ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_Decomposition_MakeSure>::IsLifeOn(true); }));

  drive::Run(3);
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack->node()));
  // The market has to be gone and the mask open again, or the player would be stuck in the house.
  ASSERT_TRUE(drive::Until([] { return !SingleView<Market>::IsLifeOn(false) && !View_Masks::IsLock(); }));
}

// No answer comes, not even to the second request.
TEST_F(MarketOnABadLine, ShowsWhatIsBeingMadeOnceTheGameKnows) {
  Order(server, "player " SOURCE_DIR "/tests/server/trader.json");
  ASSERT_TRUE(Start());
  const Ref<Market> market = SingleView<Market>::Instance();
  market->Open({}, true);
  // An order with "once" is used up by one request, so two of them cover the first try and the
  // second.
  for (int i = 0; i < 2; ++i) Order(server, "once silent ReqDecomBuyEquip");
  Tap(market->BuyPanel, "Rod_0005_01", "btn_Buy");
  Press<ViewTiny_DecomBuyEquip_MakeSure>("btn_Buy");
  // The mark has to appear although neither request was answered, so it can't depend on their
  // answers.
  EXPECT_TRUE(drive::Until(
      [&] { return market->BuyPanel->node()->FindDeep("Rod_0005_01")->FindDeep("widget_Making")->active(); }));
}

// Above a round, which goes on after it.
TEST_F(FishingScene, TheMarketOpensAtTheWater) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/trader.json");
  ASSERT_TRUE(Enter());
  drive::Run(2);
  // Opens the market through the action of the fishing screen, without the house.
  UI_InGame::Instance()->JudgeInGameAction(InGameActionEntry::EntryDecomposition);
  ASSERT_TRUE(drive::Until([] { return SingleView<Market>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Picture("market at the water");
  ASSERT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack->node()));
  ASSERT_TRUE(drive::Until([] { return !SingleView<Market>::IsLifeOn(false) && !View_Masks::IsLock(); }));
  drive::Run(3);
  drive::Picture("water after the market");
  // A pull upwards by 300 after the market has closed. Reaching GameHook_R shows that the round
  // takes the player's hand again.
  drive::Drag({0, -390}, {0, -90});
  EXPECT_TRUE(drive::Until([] { return GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameHook_R; }));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
