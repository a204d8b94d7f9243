// The market, from the tap to what the server keeps.
#include "core/ToolTime.h"
#include "data/Equip.h"
#include "engine/resources.h"
#include "hub/notices/NetRec.h"
#include "items/ViewTiny_NewBag.h"
#include "items/market/DecompositionEquip_BuyPanel.h"
#include "items/market/DecompositionEquip_SellPanel.h"
#include "items/market/ViewTiny_DecomBuyEquip_MakeSure.h"
#include "items/market/ViewTiny_DecompositionEquip.h"
#include "items/market/ViewTiny_DecompositionReward.h"
#include "items/market/ViewTiny_Decomposition_MakeSure.h"
#include "player/profile/SaveData_User.h"
#include "server/played.h"
#include "server/players/Login.h"
#include "ui/language.h"

namespace game {
namespace {

using Market = ViewTiny_DecompositionEquip;

// The market with a server in the same process. save() is what the server keeps and zq_UserInfo is
// what the game believes, and the tests compare the two after a deal.
class MarketPlayed : public PlayedWindows {
 protected:
  // Begins with 500 coins and one rod of level 2 that can be taken apart. The save is set before
  // the list of items is built and the window opened.
  void Open(bool isBuyPanel) {
    Play([](SaveData& save) {
      save.Base.FishCoin = 500;
      const auto rod = Ptr<Equip>::New();
      rod->ID = "Rod_0002_01";
      rod->UpgLv = 2;
      rod->Count = 7;
      save.HaveItems.push_back(rod);
    });
    BagDataTool::GetListItem();
    Speak(Language::Lan_English);
    SingleView<Market>::Instance()->Open({}, isBuyPanel);
    drive::Run(1);
  }
  static Ref<Node> Cell(const char* item) {
    const Ref<Market> market = SingleView<Market>::Living();
    // Both panels exist at the same time and may hold cells with the same name, so only the one
    // that shows is searched. The result is null when the item isn't listed, which the event test
    // relies on.
    const bool isBuy = market->BuyPanel->node()->active();
    return (isBuy ? market->BuyPanel->node() : market->SellPanel->node())->FindDeep(item);
  }
  static void Tap(const char* item, const char* button) {
    Click(Cell(item)->FindDeep(button)->Get<ClickDad>());
    drive::Run(0.6F);
  }
  // Reads the server's side. Comparing it with UserData() shows whether the game has followed.
  int Coins() const { return save().Base.FishCoin; }
  // Hears of the event.
  void Login() {
    // The list of activities is asked for after the login, and with it the game learns of the
    // market's event.
    LogIn();
    NetRec::Refresh_ActivityList("", nullptr, NetRec::Silently);
  }
};

// Covers the help, the lock and the taking apart, with one refusal by the server in between.
TEST_F(MarketPlayed, TakesGearApartUnlessItIsLocked) {
  Open(false);
  drive::Picture("market");
  Press<Market>("btn_Desc");
  EXPECT_TRUE(UI_ViewPool::IsLifeOn("ViewTiny_Decomposition_Desc", true));
  drive::Picture("market help");
  drive::Back();
  drive::Run(0.6F);
  EXPECT_FALSE(UI_ViewPool::IsLifeOn("ViewTiny_Decomposition_Desc", true));
  // btn_Lock switches the meaning of a tap. Between two presses a tap locks or unlocks the rod,
  // and outside them it asks to take the rod apart. The first round locks it, so the tap after it
  // opens nothing, and the second round unlocks it again.
  Press<Market>("btn_Lock");
  Tap("Rod_0002_01", "btn");
  Press<Market>("btn_Lock");
  Tap("Rod_0002_01", "btn");
  EXPECT_FALSE(IsOpen<ViewTiny_Decomposition_MakeSure>()) << "it is locked";
  Press<Market>("btn_Lock");
  Tap("Rod_0002_01", "btn");
  Press<Market>("btn_Lock");
  Tap("Rod_0002_01", "btn");
  ASSERT_TRUE(IsOpen<ViewTiny_Decomposition_MakeSure>());
  drive::Picture("take apart");
  const int promised = std::stoi(Text<ViewTiny_Decomposition_MakeSure>("lbl_Price"));
  // Changes only the server's save, so the game still offers the rod and the refusal has to come
  // from the server. The window stays open after it, which the second press needs. exchange keeps
  // the old rod to put back.
  const std::string worn = std::exchange(save().EquipOn.RodID, "Rod_0002_01");
  Press<ViewTiny_Decomposition_MakeSure>("btn_Buy");
  EXPECT_EQ(500, Coins()) << "the server knows that it is worn";
  save().EquipOn.RodID = worn;
  Press<ViewTiny_Decomposition_MakeSure>("btn_Buy");
  // Without this check a promise of 0 would let the next line pass with nothing paid.
  EXPECT_GT(promised, 0);
  EXPECT_EQ(500 + promised, Coins());
  EXPECT_EQ(Coins(), zq_UserInfo::UserData()->FishCoin());
  EXPECT_EQ(0, zq_UserInfo::Instance().GetProp("Rod_0002_01")->UpgLv);
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// It brings no coins, so it stays. Whose save has lost it has it again after the next login, and when a loan ends.
TEST_F(MarketPlayed, TheStartingRodStays) {
  Open(false);
  const auto level = [] { return zq_UserInfo::Instance().GetProp("Rod_0001_01")->UpgLv; };
  // Takes the rod away on both sides, at the server and in the game, so that neither can give it
  // back from its own copy.
  const auto lose = [this] {
    server::Request(peer().realm, peer().player, ToolTime::SerTimeNewest).Owned("Rod_0001_01")->UpgLv = 0;
    zq_UserInfo::Instance().GetProp("Rod_0001_01")->UpgLv = 0;
  };
  // Another rod is worn, so the starting rod can't be kept merely because it is in use.
  save().EquipOn.RodID = "Rod_0002_01";
  LogIn();
  Tap("Rod_0001_01", "btn");
  Press<ViewTiny_Decomposition_MakeSure>("btn_Buy");
  drive::Run(1);
  EXPECT_EQ(1, level());
  EXPECT_EQ(500, Coins());
  SingleView<ViewTiny_Decomposition_MakeSure>::Living()->Close();
  drive::Run(1);
  lose();
  LogIn();
  EXPECT_EQ(1, level());

  const auto lent = Ptr<Equip>::New();
  lent->ID = "Rod_0005_01";
  // The loan ends on 8 March at 14:00. The rod on loan is also the one worn, so its end leaves the
  // player without a rod.
  lent->Trials = {Ptr<Trial>::New(Trial{"", 0, 15, "2024-03-08 14:00:00", 1, 0})};
  lent->Trial = 1;
  save().HaveItems.push_back(lent);
  save().EquipOn.RodID = lent->ID;
  LogIn();
  // Comes after the login, which would bring the starting rod back at once. From here only the end
  // of the loan can do so.
  lose();
  ToolTime::SerTimeNewest = DateTime(2024, 3, 9);
  // The clock has passed the end of the loan, and opening the bag is what makes the game notice.
  // The starting rod has to be back at level 1 and also be worn.
  ViewTiny_NewBag::Instance()->Open({}, BagViewItemType::Rod);
  drive::Run(1);
  EXPECT_EQ("Rod_0001_01", zq_UserInfo::UserData()->m_EquipOn.RodID);
  EXPECT_EQ(1, level());
}

TEST_F(MarketPlayed, ListsWhatIsWanted) {
  Open(false);
  const Ref<Node> panel = SingleView<Market>::Living()->SellPanel->node();
  // Cells that are switched off don't count, as the filter can hide a cell without removing it.
  const auto listed = [&panel] {
    std::vector<std::string> items;
    for (const Ref<Node>& cell : panel->FindDeep("grid_Items")->children()) {
      if (cell->active()) items.push_back(cell->name());
    }
    return items;
  };
  // The tap opens the list for the picture. The entry is then set by its place in the list and not
  // by its text, and at() throws if there is no such place.
  const auto choose = [&panel](const char* list, int entry) {
    const Ref<Node> popup = panel->FindDeep(list);
    EXPECT_TRUE(drive::Tap(popup));
    drive::Run(0.3F);
    drive::Picture("market " + std::string(list));
    popup->Get<PopupList>()->value(popup->Get<PopupList>()->items.at(static_cast<std::size_t>(entry)));
    drive::Run(0.3F);
  };
  using ::testing::ElementsAre;
  EXPECT_EQ(26U, listed().size());
  // The two lists work together, which takes the 26 items down to 2. The toggles narrow that
  // further, and choosing reels replaces the choice of rods.
  choose("uiPopup_Grade", 2);
  choose("uiPopup_Water", 2);
  EXPECT_THAT(listed(), ElementsAre("Rod_0009_01", "Sr_0009_01"));  // purple, for lakes
  EXPECT_TRUE(drive::Tap(panel->FindDeep("uiToggle_Rod")));
  EXPECT_THAT(listed(), ElementsAre("Rod_0009_01"));
  EXPECT_TRUE(drive::Tap(panel->FindDeep("uiToggle_Reel")));
  EXPECT_THAT(listed(), ElementsAre("Sr_0009_01"));
  drive::Run(0.3F);
  drive::Picture("market reels");
}

TEST_F(MarketPlayed, MakesWhatIsOrdered) {
  Open(true);
  drive::Picture("make");
  Tap("Rod_0005_01", "btn_Buy");
  drive::Picture("order");
  // One press raises the order to the most he can pay for: 4 at 108 make 432 and leave 68 of the
  // 500 coins.
  Press<ViewTiny_DecomBuyEquip_MakeSure>("btn_OnekeyChoose");
  Press<ViewTiny_DecomBuyEquip_MakeSure>("btn_Buy");
  EXPECT_FALSE(IsOpen<ViewTiny_DecomBuyEquip_MakeSure>());
  EXPECT_EQ(500 - 4 * 108, Coins());
  EXPECT_EQ(Coins(), zq_UserInfo::UserData()->FishCoin());
  drive::Picture("being made");
  // He looks at reels when it is ready, and hears of it with his next order.
  EXPECT_TRUE(drive::Tap(SingleView<Market>::Living()->BuyPanel->node()->FindDeep("uiToggle_Reel")));
  // 91 minutes are enough for the order to be ready.
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddMinutes(91);
  Tap("Sr_0002_01", "btn_Buy");
  // This press doesn't place the order for the reel but brings up the rods that are ready. They
  // have to be taken first, and the same button is pressed again below.
  Press<ViewTiny_DecomBuyEquip_MakeSure>("btn_Buy");
  drive::Picture("made");
  Press<ViewTiny_DecompositionReward>("btn_GetReward");
  EXPECT_FALSE(IsOpen<ViewTiny_DecompositionReward>());
  EXPECT_EQ(4, zq_UserInfo::Instance().GetProp("Rod_0005_01")->Count);
  Press<ViewTiny_DecomBuyEquip_MakeSure>("btn_Buy");
  EXPECT_TRUE(Cell("Sr_0002_01")->FindDeep("widget_Making")->active());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// On weekends the market has gear of its own. What has been ordered then stays until it is taken.
TEST_F(MarketPlayed, HasGearOfItsOwnInTheEvent) {
  // The market is open before the game hears of the event, so the open window has to change its
  // list by itself, here and at each step of the clock below.
  Open(true);
  Login();
  drive::Run(0.1F);
  EXPECT_FALSE(Cell("Rod_0013_01")) << "it is Thursday";

  // Sunday, half an hour before the event ends at midnight, so the time left begins with "00:2",
  // as in 29 minutes.
  ToolTime::SerTimeNewest = DateTime(2024, 3, 10, 23, 30);
  drive::Run(0.1F);
  ASSERT_TRUE(Cell("Rod_0013_01"));
  drive::Run(0.1F);
  EXPECT_THAT(TextOf(Cell("Rod_0013_01"), "lbl_ActivityTime"), ::testing::StartsWith("00:2"));
  drive::Picture("event");
  Tap("Rod_0013_01", "btn_Buy");
  Press<ViewTiny_DecomBuyEquip_MakeSure>("btn_Buy");
  EXPECT_EQ(500 - 300, Coins());

  // Monday, an hour after the end. The reel that nobody ordered has gone, while the ordered rod
  // keeps its cell because it is still being made.
  ToolTime::SerTimeNewest = DateTime(2024, 3, 11, 1);
  drive::Run(0.5F);
  EXPECT_FALSE(Cell("Sr_0013_01"));
  ASSERT_TRUE(Cell("Rod_0013_01")) << "it is being made";
  // Three and a half hours after the order the rod is ready. Taking it removes the last reason for
  // its cell, so the cell goes too.
  ToolTime::SerTimeNewest = DateTime(2024, 3, 11, 3);
  drive::Run(0.6F);
  Press<ViewTiny_DecompositionReward>("btn_GetReward");
  EXPECT_EQ(1, zq_UserInfo::Instance().GetProp("Rod_0013_01")->Count);
  EXPECT_FALSE(Cell("Rod_0013_01"));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
