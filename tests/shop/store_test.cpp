// The store, from the ways there to what the server keeps of a purchase.
#include <gmock/gmock.h>

#include <algorithm>

#include "aquarium/screens/ViewTiny_BuyofAqua.h"
#include "core/MessageCenter.h"
#include "core/ToolTime.h"
#include "data/Equip.h"
#include "engine/resources.h"
#include "events/RunEvent.h"
#include "fishing/FishingScene.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "hub/topbar/screens.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/page/ViewTiny_GetEquipRoad.h"
#include "items/equipment/page/ViewTiny_NewBagItemInfo.h"
#include "payment/paying.h"
#include "platform/AdTransfer.h"
#include "player/profile/SaveData_User.h"
#include "quests/daily/NewDailyItem.h"
#include "quests/daily/ViewTiny_QuestStatus.h"
#include "server/features/shop/Discounts.h"
#include "server/played.h"
#include "shop/DiscountData.h"
#include "shop/ViewTiny_BuyLimit_MakeSure.h"
#include "shop/ViewTiny_NotJewel.h"
#include "shop/ViewTiny_QuickBuyEnergy.h"
#include "shop/ViewTiny_RandomStore.h"
#include "shop/chests/ViewTiny_BuyBox_MakeSure.h"
#include "shop/chests/ViewTiny_OpenBoxAnim.h"
#include "shop/purchases.h"
#include "shop/store.h"
#include "tutorial/Tut_Switch.h"
#include "ui/language.h"
#include "ui/mask/View_Masks.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

using Question = ViewTiny_BuyLimit_MakeSure;
using Shortfall = ViewTiny_NotJewel;

// Sets up a player, opens the store and presses its buttons. save() is what the server keeps and
// Player() what the client holds; a test changes something through the windows and then compares
// the two with ExpectTheSame. Begin comes before Visit where the purse matters, and Part and Buy
// need an open store.
class Store : public PlayedWindows {
 protected:
  Store() { Speak(Language::Lan_English); }
  // Gives a player of level 16 with the purse asked for. A test may call it again to start over
  // with other sums.
  void Begin(int gold, int jewels) {
    Play([=](SaveData& save) {
      save.Base.Exp = 10400;
      save.Base.Level = 16;
      save.PlayData.MaxPlaceIdx = 4;
      save.Base.Gold = gold;
      save.Base.Jewel = jewels;
    });
    // Begin can run several times within a test, so payment is set up only while there is no
    // controller yet.
    if (!HttpPayCtrl::Instance) paying::Begin();
  }
  // The second after opening lets the window build its shelves before a test looks for cells.
  static void Visit() {
    ViewTiny_RandomStore::Instance()->Open();
    drive::Run(1);
  }
  // Searches below the living store window, so it must not be called once the store has closed.
  static Ref<Node> Part(std::string_view name) {
    return SingleView<ViewTiny_RandomStore>::Living()->node()->FindDeep(name);
  }
  // Only presses the button on the shelf. A sale that asks first is not made until the test also
  // presses btn_Buy in the Question; the 0.6 seconds let that window come up.
  static void Buy(const Ref<Node>& cell) {
    Click(cell->FindDeep("btn_Buy")->Get<ClickDad>());
    drive::Run(0.6F);
  }
  // Gives an empty text when no toast is up, so comparing with "" checks that nothing was said.
  static std::string Notice() {
    const Ref<Node> toast = Popups()->Find("UIReminder");
    return toast ? TextOf(toast, "Zarn_Label") : "";
  }
  static const SaveData_User& Player() { return *zq_UserInfo::UserData(); }
  void ExpectTheSame() const {
    EXPECT_EQ(save().Base.Gold, Player().m_nGold());
    EXPECT_EQ(save().Base.Jewel, Player().m_nCash());
    EXPECT_EQ(save().Base.Energy, Player().m_nEnergy());
    EXPECT_EQ(save().PlayData.TutLimitShop, Player().m_nTutLimitShop);
    // Goes through the items on the server's side. One that the client does not hold counts as 0
    // there, so an item with a count of 0 may be absent from the client.
    for (const Ptr<Equip>& item : save().HaveItems) {
      const Ptr<Equip> held = zq_UserInfo::Instance().GetStoredProp(item->ID);
      EXPECT_EQ(item->Count, held ? held->Count : 0) << item->ID;
    }
  }

  // Counts how often close was called. Tests hand close to the code that opens windows and read
  // the number afterwards.
  int closed = 0;
  const ActionDefault close = [this] { ++closed; };
};

// --- The ways there

TEST_F(Store, TheNoticeOfTooLittleComesFirst) {
  std::vector<std::string> steps;
  ZqUtil::Zarn_JewelMark(false, [&] { steps.emplace_back("first"); }, close, "Wheel");
  // The callback has run by the time the call returns, while the store waits for the toast: the
  // event name is still empty here and set three seconds later.
  EXPECT_EQ(steps.size(), 1U);
  EXPECT_EQ(Notice(), LocalizationFishS::Get("_BuyFail_NotEnughJewel"));
  EXPECT_EQ(ZqUtil::RewardEvtName, "");
  drive::Run(3);
  EXPECT_EQ(ZqUtil::RewardEvtName, "Wheel");
  // With the store already open, the name "Bag" is not taken over, but the callback is still kept
  // for the closing.
  ZqUtil::Zarn_JewelMark(true, {}, close, "Bag");  // the visit goes on
  EXPECT_EQ(ZqUtil::RewardEvtName, "Wheel");
  ZqUtil::Zarn_BoxMark({}, close);
  ZqUtil::Zarn_GoldMark();  // as the purse above it does
  SingleView<ViewTiny_RandomStore>::Living()->Close({});
  // One closing answers the three calls that passed close: those for "Wheel" and "Bag" and the one
  // for chests. The call for gold passed none.
  EXPECT_EQ(closed, 3);
}

TEST_F(Store, EachFailureOfAPurchaseHasItsAnswer) {
  struct Case {
    int state;
    const char* notice;
    bool goesToStore = false;
  };
  // Negative states are failures, for which DoBuyError returns true; 0 and 5 are not and leave the
  // player where he is. An empty notice means that no toast may appear, as with -4, which leads
  // straight to the store.
  for (const Case& one : {Case{5, ""},
                          {0, ""},
                          {-3, "_Energy_NotEnough", true},
                          {-4, "", true},
                          {-8, "", true},
                          {-10, "_LvNotEnough"},
                          {-11, "_Reinforcement_level"},
                          {-12, "打折券已过期"},
                          {-13, "打折券已使用"},
                          {-14, "", true}}) {
    EXPECT_EQ(ZqUtil::DoBuyError(one.state, 10, std::to_string(one.state)), one.state < 0);
    EXPECT_EQ(ZqUtil::RewardEvtEnterName, std::to_string(one.state));
    EXPECT_EQ(Notice(), *one.notice ? LocalizationFishS::Get(one.notice) : "") << one.state;
    // Long enough for the toast to go and for the store to open after it. The store is then
    // removed, so that the next state starts without one.
    drive::Run(3);
    EXPECT_EQ(IsOpen<ViewTiny_RandomStore>(), one.goesToStore) << one.state;
    SingleView<ViewTiny_RandomStore>::TryKill();
    drive::Run(0.1F);
  }
  // The same -10 that brought a toast above now calls the callback once and shows none.
  EXPECT_TRUE(ZqUtil::DoBuyError(-10, 0, "", close));
  EXPECT_EQ(closed, 1);
  EXPECT_EQ(Notice(), "");
}

TEST_F(Store, OffersWhatCoversTheGap) {
  struct Case {
    int currency, missing;
    const char *count, *price;
  };
  // Currency 1 is gold, sold for jewels, and 0 is jewels, sold for money. The smallest pack that
  // covers the gap is offered: 5000 gives 10000, but 10001 is one too many for it and gives 60000.
  // A gap beyond the packs, such as 700000, gets 200000.
  for (const Case& one : {Case{1, 5000, "10000", "100"},
                          {1, 10001, "60000", "600"},
                          {1, 700000, "200000", "2000"},
                          {0, 1, "60", "6.00"},
                          {0, 61, "300", "30.00"},
                          {0, 10000, "6480", "648.00"}}) {
    Shortfall::Show(one.currency, one.missing);
    drive::Run(0.6F);
    EXPECT_EQ(one.count, Text<Shortfall>("lbl_Count")) << one.missing;
    EXPECT_EQ(one.price, Text<Shortfall>("lbl_price")) << one.missing;
    drive::Picture(std::string("shortfall ") + one.count);
    SingleView<Shortfall>::TryKill();
    drive::Run(0.1F);
  }
  // Bought at once, it closes; "more" leads to the store.
  Begin(100, 250);
  Shortfall::Show(1, 5000);
  drive::Run(0.6F);
  Press<Shortfall>("btn_QuickBuy");
  EXPECT_FALSE(IsOpen<Shortfall>());
  // 100 gold and the pack of 10000. Its price of 100 jewels leaves 150 of the 250.
  EXPECT_EQ(10100, Player().m_nGold());
  ExpectTheSame();
  Shortfall::Show(0, 5);
  drive::Run(0.6F);
  Press<Shortfall>("btn_QuickBuyJewel");
  ASSERT_TRUE(paying::Answer(true));
  // A gap of 5 offers the pack of 60, which is credited twice over here: 150 + 120 = 270.
  EXPECT_EQ(150 + 120, save().Base.Jewel);
  // The server's side has the jewels as soon as the payment is answered. The client gets three
  // seconds to follow before both are compared.
  drive::Run(3);
  ExpectTheSame();
  EXPECT_FALSE(IsOpen<Shortfall>());
  Shortfall::Show(0, 5);
  drive::Run(0.6F);
  Press<Shortfall>("m_btnMore");
  drive::Run(1);
  EXPECT_TRUE(IsOpen<ViewTiny_RandomStore>());
  EXPECT_FALSE(IsOpen<Shortfall>());
}

// Not what covers the whole price.
TEST_F(Store, OffersWhatTanksAndUpgradesLack) {
  // Both sums lie just below a price, so that the gap and the whole price would lead to different
  // packs.
  Begin(40000, 270);
  const auto rod = Ptr<Equip>::New();
  rod->ID = "Rod_0011_01";
  rod->UpgLv = 44;
  rod->Count = 100;
  save().HaveItems.push_back(rod);
  save().Base.Exp = 187000;
  // The rod and the experience were written to the server's side alone. Reloading after these
  // edits lets the client start from them.
  Reload();
  // Reads the pack on offer and removes the window, so that the second question is not answered by
  // the first one's window.
  const auto offered = [] {
    drive::Run(3);
    const std::string count = Text<Shortfall>("lbl_Count");
    SingleView<Shortfall>::TryKill();
    drive::Run(0.1F);
    return count;
  };
  ViewTiny_NewBagItemInfo::Instance()->Open(StoreItem::CreateStoreItemData(rod->ID), false, true);
  drive::Run(0.6F);
  Press<ViewTiny_NewBagItemInfo>("m_BtnUpgMax");
  // 43,925 less 40,000 leaves 3,925, which 10000 covers. Going by the whole price would have
  // offered 60000.
  EXPECT_EQ("10000", offered());  // it costs 43,925
  const Ref<ViewTiny_BuyofAqua> tank = SingleView<ViewTiny_BuyofAqua>::Instance();
  tank->Init("Aqua_05_01", UPDATE_WAY::UPDATE2_OTHER, false);
  tank->Open();
  Press<ViewTiny_BuyofAqua>("btnYes");
  // 280 less 270 leaves 10, so the pack of 60 is enough. For the whole 280 it would have been 300.
  EXPECT_EQ("60", offered());  // of 280
}

// --- What it shows

TEST_F(Store, ShowsAllThatItSells) {
  Begin(5000, 500);
  Visit();
  drive::Picture("store hot");
  EXPECT_EQ(6U, Part("grid_HotProduct")->children().size());
  EXPECT_EQ(6U, Part("grid_JewelProduct")->children().size());
  EXPECT_EQ(3U, Part("grid_GoldProduct")->children().size());
  EXPECT_EQ(4U, Part("grid_EnergyProduct")->children().size());  // one is a gift
  // Compares hours and minutes only, nine characters, since the seconds run on while the window
  // opens.
  EXPECT_EQ("00 h 59 m", TextOf(Part("hot"), "lbl_Time").substr(0, 9));
  const std::tuple<StoreType, const char*, const char*> sections[] = {
      {StoreType::BoxStore, "bg_Box", "store chests"},
      {StoreType::JewelStore, "bg_Jewel", "store jewels"},
      {StoreType::GoldStore, "bg_Gold", "store gold"},
      {StoreType::EnergyStore, "bg_Energy", "store energy"}};
  for (const auto& [section, name, picture] : sections) {
    SingleView<ViewTiny_RandomStore>::Living()->LocateStore(section);
    // The list needs time to scroll to the section; its position is checked after it has come to
    // rest.
    drive::Run(1.5F);
    drive::Picture(picture);
    // Its title is at the top of the list.
    EXPECT_THAT(Part(name)->position().y, ::testing::AllOf(::testing::Gt(340), ::testing::Lt(400))) << name;
  }
  drive::Drag({100, -300}, {100, 500});
  drive::Run(1);
  drive::Picture("store cards");
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// --- Purchases

TEST_F(Store, SellsHotProducts) {
  Begin(50000, 500);
  // Opened before the store, so that it lies below it and has to take in the purchase without
  // being opened again.
  const Ref<ViewTiny_NewBagItemInfo> rod = ViewTiny_NewBagItemInfo::Instance();
  rod->Open(StoreItem::CreateStoreItemData("Rod_0002_01"), false, false);
  Visit();
  const Ref<Node> cell = Part("grid_HotProduct")->Child(0);
  EXPECT_TRUE(cell->FindDeep("lbl_PriceFree")->active());
  Buy(cell);
  drive::Picture("hot product");
  Press<Question>("btn_Buy");
  EXPECT_EQ(50000, save().Base.Gold);  // the first one is a present
  EXPECT_EQ(1, save().PlayData.TutLimitShop);
  drive::Run(2);
  EXPECT_FALSE(IsOpen<Question>());
  EXPECT_TRUE(Part("grid_HotProduct")->Child(0)->FindDeep("go_Buyed")->active());
  // A sold product stays on the shelf, but its button no longer opens the question.
  Buy(Part("grid_HotProduct")->Child(0));
  EXPECT_FALSE(IsOpen<Question>());

  Buy(Part("grid_HotProduct")->Child(1));
  Press<Question>("btn_Buy");
  drive::Run(2);
  // Gold and jewels are added up because the product may cost either: 50000 + 500 before, and less
  // than that whichever was charged.
  EXPECT_LT(save().Base.Gold + save().Base.Jewel, 50500);
  drive::Picture("hot products sold");
  ExpectTheSame();
  SingleView<ViewTiny_RandomStore>::Living()->Close({});
  EXPECT_THAT(TextOf(rod->node(), "m_DebrisNum"), ::testing::HasSubstr("10[FFFFFFFF]/10"));  // his page, below it
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(Store, SellsPacksAndGivesEnergyAway) {
  Begin(100, 250);
  Visit();
  Buy(Part("grid_GoldProduct")->Child(0));
  drive::Picture("pack");
  Press<Question>("btn_Buy");
  EXPECT_FALSE(IsOpen<Question>());
  EXPECT_EQ(10100, save().Base.Gold);
  EXPECT_EQ(150, save().Base.Jewel);
  Buy(Part("grid_EnergyProduct")->Child(1));
  Press<Question>("btn_Buy");
  // Read after the energy pack has been paid for, so that the 10 added below are the gift's alone.
  const int energy = save().Base.Energy;
  Click(Part("m_ReceiveGift")->Get<ClickDad>());
  drive::Run(0.6F);
  EXPECT_EQ(energy + 10, save().Base.Energy);
  // The gift leaves the shelf once taken: four cells before, three now.
  EXPECT_EQ(3U, Part("grid_EnergyProduct")->children().size());
  ExpectTheSame();

  // At most 150 jewels are left, and the largest gold pack costs 2000. The purchase ends in the
  // offer of jewels, 3280 of them, which covers the gap.
  Buy(Part("grid_GoldProduct")->Child(2));  // too dear
  Press<Question>("btn_Buy");
  drive::Run(3);
  EXPECT_TRUE(IsOpen<Shortfall>());
  EXPECT_EQ("3280", Text<Shortfall>("lbl_Count"));
  ExpectTheSame();
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(Store, AllThatIsBoughtCountsForTheQuest) {
  const auto fromGrid = [](const char* grid) {
    Visit();
    Buy(Part(grid)->Child(0));
    Press<Question>("btn_Buy");
  };
  // Three ways to spend: a gold pack, an energy pack and a chest. The chest has its own window to
  // confirm in and needs no visit to the store.
  const std::function<void()> purchases[] = {[&] { fromGrid("grid_GoldProduct"); },
                                             [&] { fromGrid("grid_EnergyProduct"); },
                                             [] {
                                               ViewTiny_BuyBox_MakeSure::Instance()->Show(1);
                                               drive::Run(1);
                                               Press<ViewTiny_BuyBox_MakeSure>("btn_Buy");
                                             }};
  for (const auto& buy : purchases) {
    Begin(50000, 5000);
    // Sets the quest on both sides at once, since a change to save() alone does not reach the
    // client.
    save().Quest->ID = zq_UserInfo::UserData()->CurrQuestID = "Q02009";
    save().Quest->Progress = 0;
    buy();
    EXPECT_EQ(-1, save().Quest->Progress);
    EXPECT_EQ(-1, Player().CurrQuestProgress);
    // A chest leaves its animation open and a pack leaves the store. Both are tried after each
    // round, and whichever is missing is passed over.
    SingleView<ViewTiny_OpenBoxAnim>::TryKill();
    SingleView<ViewTiny_RandomStore>::TryKill();
    drive::Run(0.5F);
  }
}

// The shelf follows what a chest has brought.
TEST_F(Store, HotPartsAreCountedAnewAfterAChest) {
  Begin(0, 0);
  Visit();
  // Looks the cell up anew on each call, so that it still finds the right one if the shelf is
  // rebuilt in between.
  const auto parts = [] { return TextOf(Part("grid_HotProduct")->Child(0), "m_DebrisNum"); };
  EXPECT_THAT(parts(), ::testing::HasSubstr("0[FFFFFFFF]/10"));
  // The purse is empty, so the chest cannot be paid for; the switch is on for this one press. It
  // is static and would carry over into later tests if it were left on.
  Tut_Switch::sm_bTutNewChest = true;
  ViewTiny_BuyBox_MakeSure::Instance()->Show(5);
  drive::Run(1);
  Press<ViewTiny_BuyBox_MakeSure>("btn_Buy");
  Tut_Switch::sm_bTutNewChest = false;
  drive::Run(0.5F);
  // From 0 to 10 of the 10 parts, in the store that was open all the while.
  EXPECT_THAT(parts(), ::testing::HasSubstr("10[FFFFFFFF]/10"));
}

// One of the day's quests asks for energy, and the player tops up over their list.
TEST_F(Store, TheQuestsBelowKnowWhatWasBought) {
  Play([](SaveData& save) {
    save.Base.Exp = 10400;
    save.Base.Level = 16;
    save.Base.Jewel = 100;
    save.DailyQuest = {"2024-03-07 08:00:00", 0, {Ptr<DailyItem>::New(DailyItem{"EvdQ0028", 1, 0, "", 0})}};
  });
  const Ref<ViewTiny_QuestStatus> quests = SingleView<ViewTiny_QuestStatus>::Instance();
  quests->Show();
  drive::Run(1);
  // Held from before the purchase. The list is not shown again afterwards, so this very button has
  // to change when the energy is bought.
  const Ref<Node> reward = quests->node()->AllBelow<NewDailyItem>().at(0)->btnReward->node();
  EXPECT_FALSE(reward->active());
  Visit();
  Buy(Part("grid_EnergyProduct")->Child(0));
  Press<Question>("btn_Buy");
  SingleView<ViewTiny_RandomStore>::Living()->Close({});
  EXPECT_TRUE(reward->active());
}

TEST_F(Store, HalfAnAnswerBuysNothing) {
  Begin(100, 250);
  Visit();
  Buy(Part("grid_GoldProduct")->Child(0));
  // Keeps the server from answering by itself, so that the reply written below is the one that the
  // client gets.
  peer().isSilent = true;
  Press<Question>("btn_Buy");
  // State 4 is no failure, yet the reply lacks part of what a purchase tells. The client must drop
  // it whole: the question stays open, and gold booked from it would show up as a difference from
  // the save.
  server->Answer<proto::ResBuyLimitProduct>(1, R"({"state":4,"moneyType":2,"property":5})");
  drive::Run(0.6F);
  EXPECT_TRUE(IsOpen<Question>());
  ExpectTheSame();
}

TEST_F(Store, AnEventLowersThePrices) {
  Begin(50000, 500);
  RunEvent(peer(), CallBoardCSProtocal::ShopActivity, {80, 45});  // and none for the third
  Visit();
  drive::Picture("discounts");
  const Ref<ViewTiny_RandomStore> store = SingleView<ViewTiny_RandomStore>::Living();
  // The event gives the percentage still to be paid, the badge what is taken off: 80 shows as 20%
  // and 45 as 55%. Without a discount the star is hidden, which reads as "" here.
  const std::pair<std::size_t, const char*> badges[] = {{1, "20%"}, {2, "55%"}, {5, ""}};
  for (const auto& [place, badge] : badges) {
    const Ref<Node> cell = Part("grid_HotProduct")->Child(static_cast<int>(place));
    const Ref<Node> star = cell->FindDeep("spr_Discount");
    EXPECT_EQ(badge, star->active() ? TextOf(star, "lbl_DisCountNum") : "");
    Buy(cell);
    Press<Question>("btn_Buy");
    drive::Run(2);
  }
  ExpectTheSame();

  // It ends before the player's eyes: the question tells what will be charged.
  Buy(Part("grid_HotProduct")->Child(3));
  // Moves the end of the event to the present server time, which ends it without touching the
  // clock that other parts go by.
  ActivityDataManager::Of(WelfareRewardUIType::LiMITSHOP)->data->overtime = ToolTime::SerTimeNewest;
  OpenScreen::Renew();  // as at midnight
  // The open question must agree with the store's renewed list, not with the price it was opened
  // with.
  EXPECT_EQ(Text<Question>("lbl_price"), std::to_string(store->list_HotProducts[3]->price));
}

TEST_F(Store, ThePaymentThatComesLateFindsNoQuestion) {
  Visit();
  Buy(Part("grid_GoldProduct")->Child(0));
  drive::Back();
  drive::Run(0.6F);
  EXPECT_FALSE(IsOpen<Question>());
  // The question was left by the back key, so this message finds no window to close and must do no
  // harm. The second one below comes while a question is open and closes it.
  MessageCenter::SendMessage(MsgType::CallBack_Pay);
  Buy(Part("grid_GoldProduct")->Child(0));
  MessageCenter::SendMessage(MsgType::CallBack_Pay);
  drive::Run(0.6F);
  EXPECT_FALSE(IsOpen<Question>());
}

TEST_F(Store, EnergyCanBeBoughtByItself) {
  Begin(0, 100);
  const Ref<ViewTiny_QuickBuyEnergy> popup = SingleView<ViewTiny_QuickBuyEnergy>::Instance();
  popup->Show();
  drive::Run(0.6F);
  drive::Picture("energy");
  Press<ViewTiny_QuickBuyEnergy>("btn_QuickBuy");
  EXPECT_FALSE(IsOpen<ViewTiny_QuickBuyEnergy>());
  // The pack costs 20 of the 100 jewels.
  EXPECT_EQ(80, save().Base.Jewel);
  ExpectTheSame();
}

TEST_F(Store, AdvertsGiveEnergyThreeTimesADay) {
  ActionDefault watched;
  // Stands in for the advert and keeps the callback, so that the test decides when it has been
  // watched. It refers to a local variable, which is why the provider is cleared at the end.
  AdTransfer::provider = [&](std::string_view, const ActionDefault& done) { watched = done; };
  Visit();
  const int energy = save().Base.Energy;
  for (int i = 0; i < 3; ++i) {
    const Ref<ClickDad> button = Part("grid_EnergyProduct")->FindDeep("btn_Advert")->Get<ClickDad>();
    ASSERT_TRUE(button->isEnabled()) << i;
    Click(button);
    watched();
    drive::Run(1);
    drive::Picture("advert");
    drive::Tap({0, 0});
    drive::Run(1);
    // The button may be greyed out or hidden; either way it cannot be used.
    EXPECT_FALSE(button->isEnabled() && button->node()->active());
    // Fifteen minutes are too few, and the check below still finds the button blocked. After
    // fifteen more the next round needs it enabled, so the wait ends somewhere between the two.
    ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddMinutes(15);
    drive::Run(0.1F);
    EXPECT_FALSE(button->isEnabled() && button->node()->active());
    ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddMinutes(15);
    drive::Run(0.1F);
  }
  // Three adverts of 5 energy each.
  EXPECT_EQ(energy + 15, save().Base.Energy);
  EXPECT_EQ(energy + 15, Player().m_nEnergy());
  AdTransfer::provider = nullptr;
}

// Whatever is asked for, however often it comes, and whichever answers are lost.
TEST_F(Store, BothSidesKeepTheSame) {
  Begin(100'000, 30'000);
  // Ids that no shelf has: empty, unknown, negative, with a quote in it, and a number too large
  // for an int. The real ones from the table are added below.
  std::vector<std::string> ids{"", "nothing", "-1", "Hot_01' OR 1", "999999999999"};
  for (const auto& row : peer().tables.Rows<zq_LimitProduct>("StoreData")) ids.push_back(row->t1);
  std::map<int, int> answers;
  peer().losesOneIn = 10;
  for (int i = 0; i < 2000; ++i) {
    // 0 stands for no answer yet. The loop below runs frames until the callback has written
    // another state, or gives up after 1200.
    int state = 0;
    ZqUtil::BuyLimitProduct(ids[static_cast<std::size_t>(Random::Range(0, static_cast<int>(ids.size())))],
                            [&state](const StructBuyLimitProduct& reply) { state = reply.state; });
    int frames = 0;
    for (; state == 0 && frames < 1200; ++frames) drive::Frames();
    // The callback refers to the state of this round, so a late answer has to arrive before the
    // round ends.
    if (frames > 60) drive::Run(8);  // the first answer may still come, beside that to the second request
    ASSERT_NE(0, state) << i;
    ++answers[state];
    // Six hours in every fifty rounds make 40 steps, ten days in all, so that purchases also meet
    // the change of day.
    if (i % 50 == 0) ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddHours(6);
  }
  // Counts the different states, not the replies: four kinds must have come up among the 2000
  // purchases.
  EXPECT_EQ(4U, answers.size());  // all of them came
  ExpectTheSame();
}

// Taps on whatever there is, in the store and in what opens from it, on a line that loses answers.
TEST_F(Store, RandomVisitsLeaveBothSidesAlike) {
  Begin(60'000, 4000);
  for (int step = 1; step <= 1500; ++step) {
    // Of each fifty steps, those with a remainder from 0 to 24 lose one answer in four, and the
    // rest are set to 0. Purchases thus meet both a bad line and a good one.
    peer().losesOneIn = step % 50 < 25 ? 4 : 0;
    // A random tap may have closed the last window. The store is then opened again at one of its
    // five sections, as the upper bound of Range is not included.
    if (IView_Tiny::StackUI().empty()) {
      ViewTiny_RandomStore::Instance()->Open();
      drive::Run(0.8F);
      SingleView<ViewTiny_RandomStore>::Living()->LocateStore(static_cast<StoreType>(Random::Range(0, 5)));
    }
    std::vector<Ref<Node>> buttons;
    // Looks at the topmost window alone, since those below are covered, and leaves out buttons
    // that are hidden.
    for (const Ref<ClickDad>& button : IView_Tiny::StackUI().back()->node()->AllBelow<ClickDad>()) {
      if (button->node()->active()) buttons.push_back(button->node());
    }
    // One number more than there are buttons: with 7 of them it gives 0 to 7, and 7 scrolls the
    // list instead of tapping.
    const int which = Random::Range(0, static_cast<int>(buttons.size()) + 1);
    if (which < static_cast<int>(buttons.size())) {
      drive::Tap(buttons[static_cast<std::size_t>(which)]);
    } else {
      drive::Drag({0, 200}, {0, -200});
    }
    drive::Run(Random::Range(0.05F, 1.0F));
    if (step % 50 != 0) continue;
    drive::Run(24);  // an order of chests is repeated after ten seconds
    // Compared only after the long wait, because in between a purchase may be booked on the server
    // while its answer is still on the way.
    ASSERT_NO_FATAL_FAILURE(ExpectTheSame()) << "after " << step;
    // A mask still locked by now would keep the player from tapping anything.
    ASSERT_FALSE(View_Masks::IsLock()) << "after " << step;
  }
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// --- In the game itself

void Leave() {
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack->node()));
  // Waits for the window to be gone and the mask to lift, so that the caller can tap at once.
  ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_RandomStore>::IsLifeOn(false) && !View_Masks::IsLock(); }));
  drive::Run(1);
}

// A store that is alive behind a locked mask does not count yet, since it could not be tapped.
bool IsThere() { return SingleView<ViewTiny_RandomStore>::IsLifeOn(true) && !View_Masks::IsLock(); }

TEST_F(StartedGame, TheStoreOpensFromTheHouse) {
  // The player is set on the server before the game starts, so that the login already brings this
  // one.
  server::Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
  ASSERT_TRUE(Start());
  EXPECT_EQ(6U, JewelPacks(zq_UserInfo::PayMallInfo).products.size());
  drive::Run(3);
  // The first request for the shop's state goes unanswered. The wait below ends only when
  // LimitAdvertInfo is there, so the store has to get it in spite of that.
  server::Order(server, "once silent ReqLimitShopInfo");
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnChest")));
  ASSERT_TRUE(drive::Until([] { return IsThere() && SingleView<ViewTiny_RandomStore>::Living()->LimitAdvertInfo; }));
  drive::Run(2);
  drive::Picture("store from the house");
  Leave();
  drive::Picture("house after the store");

  // Gold, by the top bar; it closes when the hot products change, even if the game has slept over it.
  ASSERT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnGold->node()));
  ASSERT_TRUE(drive::Until(&IsThere));
  drive::Run(2);
  drive::Picture("store for gold");
  const Ref<Node> pack = SingleView<ViewTiny_RandomStore>::Living()->node()->FindDeep("grid_GoldProduct")->Child(0);
  const int gold = zq_UserInfo::UserData()->m_nGold();
  ASSERT_TRUE(drive::Tap(pack->FindDeep("btn_Buy")));
  drive::Run(0.6F);
  ASSERT_TRUE(drive::Tap(SingleView<Question>::Living()->node()->FindDeep("btn_Buy")));
  // The answer comes from the server process, so the gold is waited for rather than read after a
  // fixed time.
  EXPECT_TRUE(drive::Until([gold] { return zq_UserInfo::UserData()->m_nGold() == gold + 10000; }));
  drive::Run(0.3F);
  drive::Picture("gold flies");
  drive::Run(2);
  drive::Picture("gold has come");
  // Leaves a question open on purpose: the change of day below has to close it along with the
  // store.
  ASSERT_TRUE(drive::Tap(pack->FindDeep("btn_Buy")));
  drive::Run(0.6F);
  // A whole day passes at once, which changes the hot products while the store is open.
  server::Order(server, "clock " + ToolTime::SerTimeNewest.AddDays(1).Text());
  drive::Run(3);
  EXPECT_FALSE(SingleView<ViewTiny_RandomStore>::IsLifeOn(false));
  EXPECT_FALSE(SingleView<Question>::IsLifeOn(false));
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
  // The house must take taps again, with nothing left over it from the windows that were closed
  // from outside.
  EXPECT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnChest")));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(StartedGame, TheStoreOpensOverTheBag) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
  ASSERT_TRUE(Start());
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnBag")));
  // Used twice: to wait for the bag at first, and to see that it is back and usable after the
  // store.
  const auto isBagThere = [] { return SingleView<ViewTiny_NewBag>::IsLifeOn(true) && !View_Masks::IsLock(); };
  ASSERT_TRUE(drive::Until(isBagThere));
  drive::Run(1);
  ViewTiny_GetEquipRoad::Instance()->Show("Rod_0002_01");
  drive::Run(1);
  // The second of the ways to get this rod leads to the store.
  ASSERT_TRUE(drive::Tap(SingleView<ViewTiny_GetEquipRoad>::Living()->node()->FindDeep("m_gridListBtn")->Child(1)));
  ASSERT_TRUE(drive::Until(&IsThere));
  drive::Run(2);
  drive::Picture("store over the bag");
  // The top bar hides this part while the store lies over the bag.
  EXPECT_FALSE(ViewInner_CommTops::Instance()->node()->FindDeep("m_BagAndStoreParent")->active());
  Leave();
  drive::Picture("bag after the store");
  EXPECT_TRUE(isBagThere());
  // The list of ways may still be open over the bag. It is closed first, so that the back button
  // is meant for the bag.
  if (const auto ways = SingleView<ViewTiny_GetEquipRoad>::Living()) ways->Close();
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnBack->node()));
  ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_NewBag>::IsLifeOn(false) && !View_Masks::IsLock(); }));
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnChest")));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// Out of energy: the cast leads to the store, and from there back to the cast.
TEST_F(FishingScene, TheStoreHasTheEnergyForTheNextCast) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/tired.json");
  ASSERT_TRUE(Enter());
  drive::Run(1);
  // The same drag that casts at the end of this test. Without enough energy it opens the store
  // instead.
  drive::Drag({0, -390}, {0, -90});
  ASSERT_TRUE(drive::Until(&IsThere));
  drive::Run(2);
  drive::Picture("store for energy");
  const Ref<Node> pack = SingleView<ViewTiny_RandomStore>::Living()->node()->FindDeep("grid_EnergyProduct")->Child(0);
  ASSERT_TRUE(drive::Tap(pack->FindDeep("btn_Buy")));
  drive::Run(0.6F);
  ASSERT_TRUE(drive::Tap(SingleView<Question>::Living()->node()->FindDeep("btn_Buy")));
  // Waits until the client holds at least 30 energy, so that the next cast does not lead back to
  // the store.
  ASSERT_TRUE(drive::Until([] { return zq_UserInfo::UserData()->m_nEnergy() >= 30; }));
  drive::Run(1);
  Leave();
  drive::Drag({0, -390}, {0, -90});
  // Reaching this state shows that the cast was made and that the scene takes input again after
  // the store.
  EXPECT_TRUE(drive::Until([] { return GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameHook_R; }));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(FishingScene, TheStoreOpensAtTheWater) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
  ASSERT_TRUE(Enter());
  drive::Run(1);
  // Here the top bar opens the store by its jewel button, with no lack of energy involved.
  ASSERT_TRUE(drive::Tap(ViewInner_CommTops::Instance()->m_btnJewel->node()));
  ASSERT_TRUE(drive::Until(&IsThere));
  drive::Run(2);
  drive::Picture("store at the water");
  Leave();
  drive::Picture("water after the store");
  // A cast right after the visit checks that the fishing went on as before.
  drive::Drag({0, -390}, {0, -90});
  EXPECT_TRUE(drive::Until([] { return GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameHook_R; }));
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
