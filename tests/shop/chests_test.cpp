// The store's chests, from the question whether to buy one to what the player has in the end.
#include <algorithm>
#include <map>

#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "data/Equip.h"
#include "engine/device.h"
#include "engine/resources.h"
#include "engine/time.h"
#include "events/RunEvent.h"
#include "hub/topbar/screens.h"
#include "net/transport/records/ShopRecords.h"
#include "payment/GiftSave.h"
#include "platform/AdTransfer.h"
#include "player/profile/SaveData_User.h"
#include "server/Answers.h"
#include "server/features/shop/ChestPool.h"
#include "server/features/shop/Discounts.h"
#include "server/played.h"
#include "shop/DiscountData.h"
#include "shop/ViewTiny_NoBoxNum.h"
#include "shop/chests/BoxItem.h"
#include "shop/chests/BoxProduct.h"
#include "shop/chests/FishingSResGacha.h"
#include "shop/chests/ViewTiny_BuyBox_MakeSure.h"
#include "shop/chests/ViewTiny_FailBoxAnim.h"
#include "shop/chests/ViewTiny_OpenBoxAnim.h"
#include "shop/chests/ViewTiny_OpenBoxTenAnim.h"
#include "shop/events/IconLimitShop.h"
#include "shop/events/discountPages.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/language.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

using Question = ViewTiny_BuyBox_MakeSure;
using One = ViewTiny_OpenBoxAnim;
using Ten = ViewTiny_OpenBoxTenAnim;

// Plays the chest windows against a server that the test can reach into. save() is the player as
// the server holds him, zq_UserInfo is what the game believes, and many tests compare the two.
// Begin has to come first, since it sets up both sides.
class Chests : public PlayedWindows {
 protected:
  void Begin(const std::function<void(SaveData&)>& change = {}) {
    Play([&](SaveData& save) {
      save.Base.Level = 12;
      save.Base.Jewel = 2000;
      save.Base.Gold = 50000;
      // Runs last, so that a test can overrule the level and the money above.
      if (change) change(save);
    });
    // The tests compare labels, so the language has to be fixed.
    Speak(Language::Lan_English);
    // Events are removed on the server and in the game alike. One left on either side would change
    // the prices.
    peer().realm.activities = {};
    Commondata_Act::NewActivityData.clear();
    ActivityDataManager::InitActData();
  }
  template <class Window>
  static bool MayTap() {
    // False while there is no window, so that Watch can wait for one that has yet to open.
    const Ref<Window> window = SingleView<Window>::Living();
    return window && window->node()->FindDeep("btn_Click")->template Get<ClickDad>()->isEnabled();
  }
  void RunEvent(int percent) const {
    // The same percentage of the price for each of the six chests.
    game::RunEvent(peer(), CallBoardCSProtocal::BoxActivity, std::vector(6, percent));
  }
  // A parent for cells that are made without the store around them.
  static Ref<Node> Shelf() {
    const Ref<Node> shelf = Node::New("shelf", Popups());
    shelf->Add<Panel>();
    return shelf;
  }
  // Nothing while it is hidden.
  static std::string Shown(const Ref<Node>& window, const char* label) {
    const Ref<Node> found = window->FindDeep(label);
    // Callers read the empty text as "free", or as a label that is not on show.
    return found->active() ? found->Get<Label>()->text() : "";
  }
  // Takes pictures on the way.
  template <class Window>
  static void Watch(const std::string& name) {
    // Waits at most 40 times 0.2, so 8 seconds, and stops as soon as the window takes a tap. The
    // padded numbers keep the pictures in order.
    for (int i = 1; i <= 40 && !MayTap<Window>(); ++i) {
      drive::Run(0.2F);
      drive::Picture(name + " " + (i < 10 ? "0" : "") + std::to_string(i));
    }
    EXPECT_TRUE(MayTap<Window>());
  }
  static void SpeedUp() { Click(SingleView<One>::Living()->node()->FindDeep("btn_SpeedUp")->Get<ClickDad>()); }
  template <class Window>
  static void Tap() {
    Press<Window>("btn_Click");
    // Leaves the window time to close.
    drive::Run(1);
  }
};

// What the cell of the store and the question say of the price, and what the server takes.
TEST_F(Chests, CouponEventAndFreeOnesLowerThePrice) {
  // Coupons and event are percentages of the price that remain, so 100 is no event. They are not
  // multiplied, the lowest one counts: 540 with a coupon of 80 and an event of 80 is 432, and with
  // coupons of 80 and 70 and an event of 75 it is 540 * 0.7 = 378. A free chest goes before a
  // coupon, but it does not pay for a pack of ten: index 4 still costs 7200 gold.
  struct Case {
    int index;
    std::vector<int> coupons;
    int event;
    int free;
    const char *cell, *question;  // "" is free
    int paid;
  };
  for (const Case& one : {Case{1, {}, 100, 0, "60", "60", 60},
                          {0, {80}, 80, 0, "432", "432", 432},
                          {0, {80, 70}, 75, 0, "378", "378", 378},
                          {3, {85}, 60, 0, "18", "18", 18},
                          {3, {85}, 100, 0, "25", "25", 25},  // without the part of a jewel
                          {5, {}, 100, 2, "", "", 0},
                          {5, {50}, 100, 1, "", "", 0},  // the coupon stays
                          {4, {}, 100, 1, "7.2K", "7.2K", 7200},
                          {1, {0}, 100, 0, "", "", 0}}) {
    // Names the chest when one of the checks in this round fails.
    SCOPED_TRACE(one.index);
    const ChestOffer offer = ChestOffer::At(one.index);
    Begin([&](SaveData& save) {
      // All three counts are set, so that a case need not know which one belongs to its chest.
      save.OtherConst.BoxFree01 = save.OtherConst.BoxFree02 = save.OtherConst.BoxFree03 = one.free;
      save.Coupons.emplace();
      for (const int discount : one.coupons) {
        const int number = static_cast<int>(save.Coupons->size()) + 1;
        // The fourth value is the state, 0 for unused, and the last is the end of its time.
        save.Coupons->push_back(Ptr<DiscountCoupons>::New(
            DiscountCoupons{number, "Coupons_" + offer.name(), discount, 0, "2024-03-09 00:00:00"}));
      }
    });
    // At 100 no event is started at all, and none is started at full price.
    if (one.event != 100) RunEvent(one.event);
    const Ref<Node> cell = Resources::Make("View/VTiny/store/BoxProduct", Shelf());
    cell->Get<BoxProduct>()->Init(one.index, nullptr);
    EXPECT_EQ(one.cell, Shown(cell, "lbl_price"));
    Question::Instance()->Show(one.index);
    drive::Run(1);
    // The question has to name the same price as the cell, though each works it out in a window of
    // its own.
    EXPECT_EQ(one.question, Shown(SingleView<Question>::Living()->node(), "lbl_Price"));
    drive::Picture("price " + std::to_string(one.index) + " " + std::to_string(one.paid));
    Press<Question>("btn_Buy");
    // Jewels and gold spent are added up, so one formula serves chests of either currency.
    EXPECT_EQ(one.paid, 2000 - save().Base.Jewel + 50000 - save().Base.Gold);
    EXPECT_EQ(save().Base.Jewel, zq_UserInfo::UserData()->m_nCash());
    EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
    Destroy(cell);
    // A single chest and a pack open in different windows. It is removed before the next round,
    // whose question would otherwise appear with it still open.
    offer.times == 1 ? SingleView<One>::TryKill() : SingleView<Ten>::TryKill();
    drive::Run(1);
  }
}

TEST_F(Chests, ACouponThatIsOverLeavesTheListWithinItsFrame) {
  Begin([](SaveData& save) {
    save.Coupons.emplace();
    // Six coupons are more than the frame holds, so the list can be moved.
    for (int number = 1; number <= 6; ++number) {
      save.Coupons->push_back(Ptr<DiscountCoupons>::New(
          DiscountCoupons{number, "Coupons_Shop_Box_A_1", 10 * number, 0, "2024-03-09 00:00:00"}));
    }
  });
  Question::Instance()->Show(1);
  drive::Run(1);
  const Ref<Node> window = SingleView<Question>::Living()->node();
  EXPECT_TRUE(drive::Tap(window->FindDeep("m_btnChoose")));
  drive::Run(0.5F);
  const Ref<Panel> list = window->FindDeep("m_scrollViewCoupon")->Get<Panel>();
  // Where the visible part of the list sits on the screen. Scrolling moves the node one way and
  // the centre of its view the other, so the sum stays the same as long as the list is within its
  // frame.
  const auto seen = [&list] { return list->node()->localPosition().y + list->visibleCenter().y; };
  const float frame = seen();
  drive::Drag({0, -180}, {0, -20});
  drive::Run(1);
  drive::Picture("coupons moved");
  EXPECT_GT(list->node()->localPosition().y, frame + 50);
  // The server alone learns that the first coupon, the one with the lowest price, is used. The
  // game still offers it, so the purchase is refused and the list made anew without it.
  save().Coupons->front()->State = 1;
  Press<Question>("btn_Buy");
  drive::Run(0.5F);
  drive::Picture("coupon gone");
  // The refused purchase costs nothing. In particular it is not made at the full price instead.
  EXPECT_EQ(2000, save().Base.Jewel);
  // The list had been moved and then became shorter. It has to be back at its frame, not left
  // shifted by the drag.
  EXPECT_FLOAT_EQ(frame, seen());
}

// Who saves his coupon still does when the window is renewed, as at midnight.
TEST_F(Chests, ACouponIsOnlyUsedWhenThePlayerWantsIt) {
  Begin([](SaveData& save) {
    save.Coupons = {
        Ptr<DiscountCoupons>::New(DiscountCoupons{1, "Coupons_Shop_Box_A_1", 50, 0, "2024-03-09 00:00:00"})};
  });
  Question::Instance()->Show(1);
  drive::Run(1);
  Press<Question>("m_btnChoose");
  // The entry named "-1" stands for using no coupon.
  EXPECT_TRUE(drive::Tap(SingleView<Question>::Living()->node()->FindDeep("-1")->FindDeep("m_btnChoose")));
  // Rebuilds the open question. If the choice were forgotten, the coupon of 50 would be picked
  // again and the price would read 30.
  OpenScreen::Renew();
  EXPECT_EQ("60", Text<Question>("lbl_Price"));
  Press<Question>("btn_Buy");
  // The server has not marked the coupon as used.
  EXPECT_EQ(0, save().Coupons->front()->State);
}

TEST_F(Chests, StandInTheStore) {
  // One free silver chest, which is why the last price in the list below is empty.
  Begin([](SaveData& save) { save.OtherConst.BoxFree01 = 1; });
  RunEvent(80);
  const Ref<Node> shelf = Shelf();
  std::string offers;
  for (int i = 0; i < 6; ++i) {
    const Ref<Node> cell = Resources::Make("View/VTiny/store/BoxProduct", shelf);
    // Two columns and three rows: even places on the left, odd ones on the right, each pair 212
    // lower than the one before.
    cell->localPosition({i % 2 == 0 ? -158 : 158, 212 - 212 * (i / 2), 0});
    cell->Get<BoxProduct>()->Init(i, nullptr);
    offers += cell->name() + " " + Shown(cell, "lbl_Count") + " " + Shown(cell, "lbl_price") + "\n";
  }
  drive::Run(0.1F);
  drive::Picture("cells");
  // Four fifths of the full prices: 540, 60, 270 and 30 become 432, 48, 216 and 24. 7200 becomes
  // 5760, shown as 5.7K because the rest is cut off and not rounded.
  EXPECT_EQ(
      "10+1 Golden Chests x11 432\nGolden Chest x1 48\n10+1 Amethyst Chests x11 216\nAmethyst Chest x1 24\n"
      "10+1 Silver Chests x11 5.7K\nSilver Chest x1 \n",
      offers);
}

TEST_F(Chests, OneOpensWithACard) {
  Begin();
  Question::Instance()->Show(1);
  drive::Run(1);
  drive::Picture("question");
  Press<Question>("btn_Buy");
  Watch<One>("one");
  Tap<One>();
  EXPECT_FALSE(IsOpen<One>());
  EXPECT_EQ(2000 - 60, save().Base.Jewel);
  // The window may speed up the game while the chest opens, and must not leave it so.
  EXPECT_EQ(1, Time::scale());
}

// The pack has a window of its own, in which one tap at the end closes everything.
TEST_F(Chests, TenOpenTogether) {
  Begin();
  Question::Instance()->Show(0);
  drive::Run(1);
  Press<Question>("btn_Buy");
  Watch<Ten>("ten");
  Tap<Ten>();
  EXPECT_FALSE(IsOpen<Ten>());
  EXPECT_EQ(2000 - 540, save().Base.Jewel);
}

// Something won or held. The count matters only where a test names one.
Ptr<Equip> Item(const char* id, int count = 10) {
  const auto item = Ptr<Equip>::New();
  item->ID = id;
  item->Count = count;
  return item;
}

// Whatever is in it, the player sees it all and gets out again.
TEST_F(Chests, AllContentsCanBeSeenThrough) {
  Begin([](SaveData& save) {
    // The player already holds this rod at a high level, so the first card below, which belongs to
    // it, meets an owner with something to compare.
    const Ptr<Equip> best = Item("Rod_0003_01", 4);
    best->UpgLv = 45;
    save.HaveItems.push_back(best);
  });
  // Different kinds of content on purpose, the last one an id that stands for nothing. Each has to
  // get a card that can be tapped away, or the player would be stuck in the window.
  const std::vector<Ptr<Equip>> many{Item("D_Rod_0003_01"), Item("Ie_gold_01", 500), Item("S_Rod_0005_02", 1),
                                     Item("Bait_0002_01"),  Item("D_Sr_0011_01"),    Item("no such thing")};
  SingleView<One>::Instance()->Show(ChestType::King, many);
  for (const Ptr<Equip>& item : many) {
    // Speeding up doubles the time scale for this card. Once the card can be tapped the scale has
    // to be 1 again, so each card begins at normal speed.
    SpeedUp();
    EXPECT_EQ(2, Time::scale());
    // Going back in the middle must not close the window, as Watch then waits for it.
    drive::Back();
    Watch<One>("card " + item->ID);
    EXPECT_EQ(1, Time::scale()) << item->ID;
    // Clicked directly and followed by a short wait, since the tap leads to the next card and only
    // the last one closes the window.
    Click(SingleView<One>::Living()->node()->FindDeep("btn_Click")->Get<ClickDad>());
    drive::Run(0.1F);
  }
  drive::Run(1);
  EXPECT_FALSE(IsOpen<One>());

  SingleView<One>::Instance()->Show(ChestType::Platina, many);
  SpeedUp();
  // Removed at double speed. The window has to set the scale back as it goes, or the whole game
  // would go on running too fast.
  SingleView<One>::TryKill();  // as a change of scene does
  drive::Run(0.1F);
  EXPECT_EQ(1, Time::scale());

  // The window for packs has to cope with nothing won and with two items instead of a full pack.
  for (const std::vector<Ptr<Equip>>& won : {std::vector<Ptr<Equip>>(), {Item("Bait_0002_01"), Item("Bait_0001_01")}}) {
    SingleView<Ten>::Instance()->Show(ChestType::GoldBox_Store, won);
    Watch<Ten>("few " + std::to_string(won.size()));
    Tap<Ten>();
    EXPECT_FALSE(IsOpen<Ten>());
  }
}

TEST_F(Chests, PartsThatWereEnoughBeforeAreMarkedAtOnce) {
  Begin([](SaveData& save) {
    // 9000 at level 1, so that there is enough before the chest adds anything.
    save.HaveItems.push_back(Item("Rod_0003_01", 9000));
    save.HaveItems.back()->UpgLv = 1;
  });
  SingleView<One>::Instance()->Show(ChestType::King, {Item("D_Rod_0003_01")});
  const Ref<Node> card = SingleView<One>::Living()->node();
  // The arrow is checked in the moment the details appear, not after the card has finished
  // counting.
  ASSERT_TRUE(drive::Until([&] { return card->FindDeep("details")->active(); }));
  EXPECT_TRUE(card->FindDeep("arrow")->active());
  SingleView<One>::TryKill();
}

// What a chest can hold goes round from slot to slot, and is large in the second one.
TEST_F(Chests, TurnARingOfTheirContents) {
  Begin();
  // Slots 0 to 2 are the visible row, with the large one in the middle. Slots 3 and 4 lie 260
  // higher, where items wait and pass back to the other side.
  const std::vector<Vec3> slots{{-180, 0, 0}, {0, 0, 0}, {180, 0, 0}, {180, 260, 0}, {-180, 260, 0}};
  const Ref<Node> shelf = Shelf();
  std::vector<Ref<BoxItem>> ring;
  // Six items for five slots, so one slot holds two of them for a while.
  for (const char* const id :
       {"Rod_0003_01", "Sr_0011_01", "Bait_0002_01", "Rod_0005_01", "Rod_0008_01", "Bait_0001_01"}) {
    const int place = static_cast<int>(ring.size());
    const Ref<BoxItem> cell = Resources::Make("View/VTiny/chests/BoxItem", shelf)->Get<BoxItem>();
    zq_GachaItemData held;
    held.m_strItemID = id;
    cell->Init(held, place, slots, 6);
    // Each cell runs its own animation. They keep together only because all are started in the
    // same frame, each with its place.
    cell->start(cell->PlayAnima(place));
    ring.push_back(cell);
  }
  const auto places = [&] {
    std::vector<float> xs;
    for (const Ref<BoxItem>& cell : ring) xs.push_back(cell->node()->localPosition().x);
    return xs;
  };
  drive::Run(1);
  drive::Picture("ring 1");
  // Items 3 and 4 both wait at the third slot, x 180, and item 5 at the fourth, x -180.
  EXPECT_THAT(places(), ::testing::ElementsAre(-180, 0, 180, 180, 180, -180));
  EXPECT_FLOAT_EQ(1.3F, ring[1]->node()->localScale().x);
  // The first item shows the label that the bait in the third cell hides together with its parent.
  EXPECT_NE("", Shown(ring[0]->node(), "m_lblCnt"));
  EXPECT_FALSE(ring[2]->node()->FindDeep("m_lblCnt")->parent()->active());
  drive::Run(4.5F);
  drive::Picture("ring 2");
  // One step on, each item is where the one before it was: item 1 has gone from 0 to -180, item 2
  // from 180 to 0, and item 0 has taken the place of item 5.
  EXPECT_THAT(places(), ::testing::ElementsAre(-180, -180, 0, 180, 180, 180));
  EXPECT_FLOAT_EQ(1, ring[1]->node()->localScale().x);
  EXPECT_FLOAT_EQ(1.3F, ring[2]->node()->localScale().x);
  for (const Ref<BoxItem>& cell : ring) cell->StopAllIe();
  const std::vector<float> stopped = places();
  // Longer than the 4.5 seconds in which they moved a step above, so a ring that had not stopped
  // would show it.
  drive::Run(6);
  EXPECT_EQ(stopped, places());
  // The cells are removed with their parent.
  Destroy(shelf);
}

TEST_F(Chests, TheBestComesFirstAndTheBonusLast) {
  Begin();
  // One item for each grade from 3 to 5, so the grade less 3 is the index.
  const char* const byGrade[] = {"D_Rod_0005_01", "D_Rod_0008_01", "D_Rod_0011_01"};
  const auto ordered = [&](const std::vector<int>& grades, int bonus) {
    std::vector<Ptr<Equip>> won;
    // The count serves as a mark: it is the item's place among those won, beginning with 1, and
    // can be read off after sorting.
    for (const int grade : grades) won.push_back(Item(byGrade[grade - 3], static_cast<int>(won.size()) + 1));
    std::vector<int> places;
    for (const Ptr<Equip>& item : WonOrder(won, bonus).items) places.push_back(item->Count);
    return places;
  };
  // Grade 5 is at places 2, 5 and 10. As the bonus is of grade 5, the first of them, 2, is kept
  // for the end, and 5 and 10 open the row. The order between them is left open.
  EXPECT_THAT(ordered({3, 5, 4, 3, 5, 4, 3, 3, 4, 5}, 5),
              ::testing::ElementsAre(5, 10, ::testing::_, ::testing::_, ::testing::_, ::testing::_, ::testing::_,
                                     ::testing::_, ::testing::_, 2));
  // Nothing of grade 1 was won, so no better item is held back. It goes down by grade: 4 is the
  // one of grade 5, then 2 and 6 of grade 4, then the three of grade 3.
  EXPECT_THAT(ordered({3, 4, 3, 5, 3, 4}, 1), ::testing::ElementsAre(4, 2, 6, 1, 5, 3));
}

// What a chest showed is what it gave: by the hundred, with answers that are lost and asked for again.
TEST_F(Chests, GiveWhatTheyShow) {
  Begin([](SaveData& save) {
    // Enough of both that no purchase fails for lack of money.
    save.Base.Jewel = save.Base.Gold = 100'000'000;
    save.OtherConst.BoxFree01 = save.OtherConst.BoxFree03 = 20;
    save.Coupons.emplace();
    // Ten coupons for each of the six chests. 13 * number % 100 gives mixed discounts, from 0,
    // which makes the chest free, up to 98.
    for (int number = 0; number < 60; ++number) {
      save.Coupons->push_back(Ptr<DiscountCoupons>::New(DiscountCoupons{
          number, "Coupons_" + ChestOffer::At(number % 6).name(), 13 * number % 100, 0, "2024-03-09 00:00:00"}));
    }
  });
  // Compares by id, whatever the order. Entries with a count of 0 are left out, since one side may
  // keep an item that is used up while the other has dropped it.
  const auto held = [](const auto& items) {
    std::map<std::string, int> counts;
    for (const Ptr<Equip>& item : items) {
      if (item->Count != 0) counts[item->ID] = item->Count;
    }
    return counts;
  };
  constexpr int purchases = 300;
  // One answer in ten is lost. The game has to ask again, and the server must not sell a second
  // chest for that.
  peer().losesOneIn = 10;
  for (int i = 0; i < purchases; ++i) {
    Question::Instance()->Show(Random::Range(0, 6));
    drive::Run(0.05F);
    Click(SingleView<Question>::Living()->node()->FindDeep("btn_Buy")->Get<ClickDad>());
    // Up to 60 times half a second. This leaves time for a lost answer to be asked for again.
    for (int wait = 0; wait < 60 && !SingleView<One>::Living() && !SingleView<Ten>::Living(); ++wait) drive::Run(0.5F);
    // Whichever of the two windows has opened. ASSERT ends the test here, as all later rounds
    // would fail with it.
    ASSERT_TRUE(SingleView<One>::TryKill() || SingleView<Ten>::TryKill()) << i;
    drive::Run(0.3F);
  }
  // From here on, what the server holds is compared with what the game has worked out from the
  // answers: money, free chests, coupons and items.
  EXPECT_EQ(save().Base.Jewel, zq_UserInfo::UserData()->m_nCash());
  EXPECT_EQ(save().Base.Gold, zq_UserInfo::UserData()->m_nGold());
  EXPECT_EQ(save().OtherConst.BoxFree01, zq_UserInfo::UserData()->m_BoxFree01Num);
  EXPECT_EQ(ToJson(*save().Coupons), ToJson(zq_UserInfo::m_listCoupons));
  // 300 purchases are about 50 for each chest and there are ten coupons for each, so all 60 have
  // to be used by the end.
  EXPECT_EQ(60, std::ranges::count_if(*save().Coupons, [](const auto& coupon) { return coupon->State == 1; }));
  EXPECT_EQ(held(save().HaveItems), held(zq_UserInfo::UserData()->m_listProp));
}

TEST_F(Chests, TheLessonGivesOneOfEachKindOnce) {
  // Without a jewel, so the chest can only be had because the lesson pays for it.
  Begin([](SaveData& save) { save.Base.Jewel = 0; });
  // A static flag that outlives the test, which is why it is set back below.
  Tut_Switch::sm_bTutChest = true;
  Question::Instance()->Show(1);
  drive::Run(1);
  EXPECT_EQ("", Shown(SingleView<Question>::Living()->node(), "lbl_Price"));
  Press<Question>("btn_Buy");
  // Both sides have to count the chest, since the count is what refuses a second one.
  EXPECT_EQ(1, save().PlayData.TutHighBoxOpened);
  EXPECT_EQ(1, zq_UserInfo::UserData()->m_nTutHighBoxOpened);
  // The lesson's chest is not drawn by chance: it holds ten of this item.
  EXPECT_EQ(10, zq_UserInfo::Instance().GetProp("Sr_0002_01")->Count);
  Watch<One>("lesson");
  Tap<One>();
  // The same chest again while the lesson still runs. It opens no chest but the window that says
  // there are none left.
  Question::Instance()->Show(1);
  drive::Run(1);
  Press<Question>("btn_Buy");
  EXPECT_FALSE(IsOpen<One>());
  EXPECT_TRUE(IsOpen<ViewTiny_NoBoxNum>());
  drive::Picture("none left");
  Tut_Switch::sm_bTutChest = false;
  // The last item on the server still counts ten, so the second attempt gave nothing.
  EXPECT_EQ(10, save().HaveItems.back()->Count);
}

TEST_F(Chests, AnAdvertGivesOneADay) {
  Begin([](SaveData& save) { save.Base.Jewel = 0; });
  // Stands in for the adverts: it reports at once that the player has watched one.
  AdTransfer::provider = [](std::string_view, const ActionDefault& done) { done(); };
  const auto adverts = Ptr<AdvertInfos>::New();
  // State 0 is an advert not yet used. Without this table, which the other tests leave out, the
  // cell has nothing to offer one by.
  adverts->Set("silver", Ptr<AdvertInfo>::New(AdvertInfo{0, "2024-03-07 00:00:00"}));
  const Ref<Node> cell = Resources::Make("View/VTiny/store/BoxProduct", Shelf());
  cell->Get<BoxProduct>()->Init(3, adverts);
  drive::Run(0.1F);
  EXPECT_NE("", Shown(cell, "lbl_Advert"));
  Click(cell->FindDeep("btn_Advert")->Get<ClickDad>());
  Watch<One>("advert");
  EXPECT_EQ("", Shown(cell, "lbl_Time")) << "it rests until the player has seen what he got";
  Tap<One>();
  // The countdown begins only after the chest's window has closed. It is matched by its beginning
  // because the seconds go on running.
  EXPECT_THAT(Shown(cell, "lbl_Time"), ::testing::StartsWith("11 h 59 m until free"));
  drive::Picture("advert");
  EXPECT_EQ(0, zq_UserInfo::UserData()->m_nCash());
  // A request all the same is refused, and the countdown goes on.
  cell->Get<BoxProduct>()->AdvertBox();
  // The cell's request is made directly, past the button. The server has to refuse it, and the
  // refusal must not clear the countdown.
  drive::Run(1);
  EXPECT_FALSE(IsOpen<One>());
  // The countdown is reckoned from this time, so moving it by 11 hours leaves 59 minutes.
  ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddHours(11);
  drive::Run(0.1F);
  EXPECT_THAT(Shown(cell, "lbl_Time"), ::testing::StartsWith("59 m"));
  // Static as well, and must not answer for the adverts of another test.
  AdTransfer::provider = nullptr;
}

// After a lost fish: the offer shows once the chest is open, and leads to the question.
TEST_F(Chests, ComfortOffersThem) {
  using Comfort = ViewTiny_FailBoxAnim;
  Begin();
  // 85 percent: 60 becomes 51, and the pack's 540 becomes 459.
  RunEvent(85);
  SingleView<Comfort>::Instance()->Open();
  drive::Run(1);
  // After one second the chest is still opening, and the offer must not show yet.
  EXPECT_FALSE(SingleView<Comfort>::Living()->node()->FindDeep("go_Offer")->active());
  drive::Run(2);
  drive::Picture("comfort");
  EXPECT_EQ("51", Text<Comfort>("lbl_BuyOnePrice"));
  // The full price stays beside the lowered one.
  EXPECT_EQ("60", Text<Comfort>("lbl_DisCountOne"));
  // Going back does not close the window, since the button pressed next has to be there.
  drive::Back();
  drive::Run(1);
  Press<Comfort>("btn_Buyten");
  // The window makes room for the question instead of staying beneath it.
  EXPECT_FALSE(IsOpen<Comfort>());
  EXPECT_EQ("459", Text<Question>("lbl_Price"));

  // Who wants none taps beside them.
  SingleView<Comfort>::Instance()->Open();
  drive::Run(3);
  // A spot below the chests, with no button on it.
  drive::Tap({0, -480});
  drive::Run(1);
  EXPECT_FALSE(IsOpen<Comfort>());
}

TEST_F(Chests, AnEventTellsTheBestDiscountAndIsMarkedUntilThePlayerHasLooked) {
  Begin();
  // Clears what the player is known to have looked at, which would make the event old from the
  // start.
  Preferences::DeleteAll();
  RunEvent(80);
  const auto event = ActivityDataManager::Of<DiscountActBase>(WelfareRewardUIType::GACHA);
  const Ref<Node> page = Resources::Make("View/VTiny/events/GaCha", Shelf());
  // At 80 percent of the price Chinese names what remains, 8 tenths, while the other two name what
  // is taken off, 20%.
  for (const auto& [language, number] : {std::pair(Language::Lan_Chinese, "[i]8[/i]"),
                                         {Language::Lan_Indonesia, "[i]20%[/i]"},
                                         {Language::Lan_English, "[i]20%[/i]"}}) {
    // Set before Show, which writes the label in the language of that moment.
    LangS::eLan(language);
    page->Get<DiscountPage>()->Show(event);
    EXPECT_EQ(number, TextOf(page, "m_LblGaCha"));
  }
  EXPECT_TRUE(event->IsNew());
  event->Seen();
  EXPECT_FALSE(event->IsNew());
  // What was seen is tied to the end of the event, so a later end makes it new again.
  event->data->overtime = event->data->overtime.AddDays(1);
  EXPECT_TRUE(event->IsNew()) << "it goes on for longer";
}

TEST_F(Chests, WrongRequestsTakeNothing) {
  Begin([](SaveData& save) {
    // One jewel less than the cheapest chest asked for below costs.
    save.Base.Jewel = 59;
    // One coupon already used, one whose time is over and one for another chest.
    save.Coupons = {
        {Ptr<DiscountCoupons>::New(DiscountCoupons{1, "Coupons_Shop_Box_A_1", 50, 1, "2024-03-09 00:00:00"}),
         Ptr<DiscountCoupons>::New(DiscountCoupons{2, "Coupons_Shop_Box_A_1", 50, 0, "2024-03-07 00:00:00"}),
         Ptr<DiscountCoupons>::New(DiscountCoupons{3, "Coupons_Shop_Box_B_1", 50, 0, "2024-03-09 00:00:00"})}};
  });
  // Stands for the exception. The states in the table are other numbers, so the two cannot be
  // mistaken for each other.
  constexpr int refused = -100;
  // Goes straight to the server's answer, past the windows, so that requests can be made which
  // those would never send.
  const auto buy = [this](const char* kind, const char* times, const char* coupon) {
    RequestM asked;
    asked.SubArg = {{"ChestType", std::string(kind)}, {"Times", std::string(times)}, {"Index", std::string(coupon)}};
    server::Request request(peer().realm, peer().player, ToolTime::SerTimeNewest, asked);
    try {
      return FromJson<ResBuyChest>(server::Answers::For(requests::ReqBuyBoxKing)->run(request))->Base->State;
    } catch (const server::Refused&) {
      return refused;
    }
  };
  const std::string before = ToJson(save());
  // Unknown kinds and impossible numbers of chests are refused outright, before a price could turn
  // negative or overflow. Too few jewels give -1, with or without the pack. A coupon that is
  // unknown, used or for another chest gives -13, and one that is over gives -12.
  const std::tuple<const char*, const char*, const char*, int> cases[] = {
      {"0", "1", "-1", refused},   {"9", "1", "-1", refused},
      {"1", "-10", "-1", refused}, {"1", "2000000000", "-1", refused},
      {"1", "10", "-1", -1},       {"1", "1", "-1", -1},
      {"1", "1", "77", -13},       {"1", "1", "1", -13},
      {"1", "1", "2", -12},        {"1", "1", "3", -13}};
  for (const auto& [kind, times, coupon, state] : cases) {
    EXPECT_EQ(state, buy(kind, times, coupon)) << kind << " " << times << " " << coupon;
  }
  // The whole player is compared as text, so no field can have changed by any of the requests.
  EXPECT_EQ(before, ToJson(save()));
}

// `build/chest-rates` writes what the players are told.
TEST_F(Chests, HoldWhatThePlayersAreTold) {
  Map<int, std::string> told;
  int chests = 0;
  for (const Ptr<zq_GachaData>& row : peer().tables.Rows<zq_GachaData>("GachaData")) {
    const ChestOffer pack{row->m_iType, 10};
    // Rows that belong to no pack in the store are passed over.
    if (!pack.isThere()) continue;
    ++chests;
    const server::ChestPool pool(peer().tables, row->m_strID);
    // The pool's own percentages as a plain list, to be compared with the list in the table. Bonus
    // 0 is the draw of a single chest.
    const auto rates = [&](int bonus) {
      const server::ChestPool::Percents percents = pool.Rates(bonus);
      return std::vector(percents.begin(), percents.end());
    };
    EXPECT_EQ(rates(0), row->list_SimpleRate) << row->m_strID;
    EXPECT_EQ(rates(pack.bonusGrade()), row->list_TenRate) << row->m_strID;
    // The pool has to hold something of the bonus grade, or the pack could not give what it
    // promises.
    EXPECT_TRUE(pool.DrawOfGrade(peer().chance, pack.bonusGrade())) << row->m_strID;
    // The store shows the first row of each kind to everybody.
    const std::string shown = std::to_string(pack.PriceIn(*row)) + row->str_SimpleRate + row->str_TenRate;
    // Later rows of the same kind may differ in what they hold, but not in price or in the rates
    // shown.
    if (!told.contains(pack.kind)) told.Set(pack.kind, shown);
    EXPECT_EQ(told.value(pack.kind), shown) << row->m_strID;
  }
  // Guards against a loop that checks nothing because all rows were passed over.
  EXPECT_EQ(15, chests);
}

TEST(DrawRecord, IsReadAndWritten) {
  FishingSResGacha draw;
  // The long number is beyond 2^53, so it would lose its last digits if it went through a double
  // on the way.
  draw.DataSetFromJson(JSONObject(R"({"m1":-7,"m5":81985529216486895,"m6":"Rod_0002_01","m15":3})"));
  EXPECT_TRUE(draw.IsCodeEqual(FishingSResGacha::ReturnCode_Fail_NotEnough_ChestNum));
  const JSONObject json = JSONObject::obj();
  draw.DataToJsonNew(json);
  // m16 was not given and is written as an empty list.
  EXPECT_EQ(R"(-7 81985529216486895 Rod_0002_01 3 [])", json["m1"].str() + " " + json["m5"].str() + " " +
                                                            json["m6"].str() + " " + json["m15"].str() + " " +
                                                            json["m16"].ToString());
}

TEST(HotProducts, AreNewsAfterTheyHaveChanged) {
  // The cases fit goods that change at 1:00 and 13:00. From 0:30 to 0:59 lies no change, from 0:30
  // to 1:00 there is one, as the hour itself counts. From 14:00 the next is at 1:00 on the
  // following day, here also the first of a new month. The last case is earlier in the day than
  // 1:00 but two days on, so comparing hours alone would miss it.
  struct Case {
    DateTime last, now;
    bool isNews;
  };
  for (const Case& one : {Case{{2024, 1, 31, 0, 30}, {2024, 1, 31, 0, 59}, false},
                          {{2024, 1, 31, 0, 30}, {2024, 1, 31, 1, 0}, true},
                          {{2024, 1, 31, 12, 10}, {2024, 1, 31, 13, 0}, true},
                          {{2024, 1, 31, 14, 0}, {2024, 1, 31, 23, 0}, false},
                          {{2024, 1, 31, 14, 0}, {2024, 2, 1, 0, 30}, false},
                          {{2024, 1, 31, 14, 0}, {2024, 2, 1, 1, 0}, true},
                          {{2024, 1, 31, 14, 0}, {2024, 2, 2, 0, 30}, true}}) {
    EXPECT_EQ(one.isNews, IconLimitShop::HasNews(one.last, one.now)) << one.now.Text();
  }
}

}  // namespace
}  // namespace game
