// Random taps on the pages of gear and in the market, on a line that loses answers. Whatever comes of it, the game
// shows what the server keeps.     STEPS=20000 ./test RandomPlay     plays longer
#include <algorithm>

#include "fishing/fight/zq_EquipInfo.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "items/equipment/page/ViewTiny_GetEquipRoad.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "items/equipment/page/ViewTiny_NewLLInfo.h"
#include "items/market/ViewTiny_DecompositionEquip.h"
#include "payment/GiftSave.h"
#include "payment/orders/HttpPayCtrl.h"
#include "server/played.h"

namespace game {
namespace {

// Each test parameter is a seed. The constructor gives the player his goods, TapSomething makes
// one random move, and ExpectTheSame compares the server's save with the game's user data.
class RandomPlay : public PlayedWindows, public ::testing::WithParamInterface<unsigned> {
 protected:
  RandomPlay() {
    Play([](SaveData& save) {
      save.Base.Gold = 20'000;
      save.Base.Jewel = 900;
      save.Base.FishCoin = 900;
      save.Base.Exp = 2000;
      save.Base.Level = 8;
      for (const char* id : kItems) {
        const auto item = Ptr<Equip>::New();
        item->ID = id;
        item->Count = 40;
        save.HaveItems.push_back(item);
      }
      // These go to the item pushed last, Rod_0005_01, which is also the rod that the skin below
      // belongs to. Another order of kItems would part the two.
      save.HaveItems.back()->Trials = {Ptr<Trial>::New(Trial{"", 0, 12, "2024-03-07 12:05:00", 1, 0}),
                                       Ptr<Trial>::New(Trial{"", 0, 20, "2024-03-09 12:00:00", 2, 0})};
      save.EquipSkin.emplace().Set("Rod_0005_01", {Ptr<EquipSkins>::New(EquipSkins{"S_Rod_0005_02", "0", 1})});
    });
    Node::New("Payments")->Add<HttpPayCtrl>();  // he finds the way to the shop
    BagDataTool::GetListItem();
    zq_EquipInfo::ResetEquipAttrSet();
    // Seeding comes last, so whatever the setup draws doesn't shift the moves of a seed.
    Random::Seed(GetParam());
  }
  // The order matters: OpenSomething picks by index and takes index 3 for the bait, and the
  // constructor gives the trials to the last one.
  static constexpr const char* kItems[] = {"Rod_0002_01", "Sr_0002_01", "Rod_0011_01", "Bait_0012_01", "Rod_0005_01"};

  // Both sides are written out by the same code, so a failed comparison shows readable lines
  // instead of two structures.
  static std::string Kept(const std::vector<Ptr<Equip>>& items, const EquipOn& worn, int gold, int jewels, int coins,
                          const Ptr<DecompositionEquipSave>& order) {
    std::vector<std::string> lines;
    for (const Ptr<Equip>& item : items) {
      std::string line = item->ID;
      // A skin of 0 and a skin of 1 count as the same look, so a side that never set it agrees
      // with one that did.
      for (const int value : {item->UpgLv, item->Count, std::max(1, item->Skin), item->Trial, item->Lock}) {
        line += " " + std::to_string(value);
      }
      lines.push_back(line);
    }
    // The two sides may keep their items in a different order. Only the item lines are sorted, as
    // what is worn and the money are added afterwards.
    std::ranges::sort(lines);
    lines.push_back(worn.RodID + " " + worn.ReelID + " " + worn.LureID + " " + worn.LineID);
    lines.push_back(std::to_string(gold) + " gold, " + std::to_string(jewels) + " jewels, " + std::to_string(coins) +
                    " fish coins");
    // No order at all and an order in state 0 give the same text.
    if (order && order->State != 0)
      lines.push_back(std::to_string(order->ItemCount) + " " + order->ItemId + " ordered");
    std::string text;
    for (const std::string& line : lines) text += line + "\n";
    return text;
  }
  void ExpectTheSame() const {
    const auto& on = save().EquipOn;
    const SaveData_User& player = *zq_UserInfo::UserData();
    // The braces fill EquipOn by position, so the names must follow the order of its fields.
    ASSERT_EQ(Kept(save().HaveItems, {on.LineID, on.LureID, on.ReelID, on.RodID}, save().Base.Gold, save().Base.Jewel,
                   save().Base.FishCoin, save().DecomBuyEquip),
              Kept(player.m_listProp, player.m_EquipOn, player.m_nGold(), player.m_nCash(), player.FishCoin(),
                   player.DecomBuyEquip));
  }

  static void OpenSomething() {
    // 0 to 4 choose from kItems, 5 the line, 6 and 7 the market with its flag on or off. The bait
    // and the line have a page of their own.
    const int which = Random::Range(0, 8);
    if (which >= 6) return SingleView<ViewTiny_DecompositionEquip>::Instance()->Open({}, which == 6);
    const Ptr<StoreItem> item = StoreItem::CreateStoreItemData(which == 5 ? "Line_0002_01" : kItems[which]);
    if (which == 3 || which == 5) return ViewTiny_NewLLInfo::Instance()->Open(item, false);
    ViewTiny_NewBagItemInfo::Instance()->Open(item, false, false);
  }
  static void TapSomething() {
    // Its ways lead out of the house.
    if (const auto ways = SingleView<ViewTiny_GetEquipRoad>::Living()) return ways->Close();
    // The calls of back() below need at least one window on the stack.
    if (IView_Tiny::StackUI().empty()) return OpenSomething();
    // The way out of the market is in the top bar.
    const Ref<ViewTiny_DecompositionEquip> market = IView_Tiny::StackUI().back().As<ViewTiny_DecompositionEquip>();
    if (market && Random::Range(0, 12) == 0) return market->Close({});
    std::vector<Ref<Node>> buttons;
    for (const Ref<ClickDad>& button : IView_Tiny::StackUI().back()->node()->AllBelow<ClickDad>()) {
      if (button->node()->active()) buttons.push_back(button->node());
    }
    // Numbers past the last button mean a drag: with three buttons, 0 to 2 tap and 3 or more
    // drags. Without any button it is always a drag.
    const int which = Random::Range(0, static_cast<int>(buttons.size()) + 2);
    if (which >= static_cast<int>(buttons.size())) return drive::Drag({150, 60}, {-150, 60});
    drive::Tap(buttons[static_cast<std::size_t>(which)]);
  }
};

TEST_P(RandomPlay, LeavesBothSidesAlike) {
  int steps = 1600;
  // The sides are compared at every fortieth step, so 1600 steps make 40 comparisons, and fewer
  // than 40 make none.
  if (const char* more = std::getenv("STEPS")) steps = std::atoi(more);
  for (int step = 1; step <= steps; ++step) {
    // Steps 1 to 19 lose one answer in three, and 20 to 39 lose none. Step 40 loses again, since
    // 40 % 40 is 0, so the wait before the comparison also runs on the bad line.
    peer().losesOneIn = step % 40 < 20 ? 3 : 0;
    TapSomething();
    drive::Run(Random::Range(0.05F, 1.0F));
    if (step % 40 != 0) continue;
    ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddMinutes(1);  // what is lent ends
    // Requests still under way get these seconds to be asked again and answered before the sides
    // are compared.
    drive::Run(8);
    // An ASSERT inside ExpectTheSame leaves only that function. This wrapper ends the test as
    // well.
    ASSERT_NO_FATAL_FAILURE(ExpectTheSame()) << "after " << step;
    ASSERT_FALSE(View_Masks::IsLock()) << "after " << step;
  }
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(, RandomPlay, ::testing::Values(1, 2, 3));

}  // namespace
}  // namespace game
