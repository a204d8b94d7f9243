// Packs of places, which greet the player there for a day, and the packs of the house.
#include <gmock/gmock.h>

#include "core/ToolTime.h"
#include "data/Equip.h"
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/resources.h"
#include "events/competitive/Race.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/QuickRound.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "hub/house/UI_HouseMenu.h"
#include "items/BagDataTool.h"
#include "items/StoreItem.h"
#include "items/ViewTiny_NewBag.h"
#include "items/equipment/page/ViewTiny_IconItemCompare.h"
#include "net/transport/records/RaceRecords.h"
#include "payment/gifts.h"
#include "payment/house/ViewTiny_GiftFour01.h"
#include "payment/house/ViewTiny_GiftItem01.h"
#include "payment/house/ViewTiny_GiftPackItem.h"
#include "payment/paying.h"
#include "payment/places/IconMapGift.h"
#include "payment/places/IconSurpriseGift.h"
#include "payment/places/ViewTiny_MapGift.h"
#include "payment/places/ViewTiny_SurpriseGift.h"
#include "platform/Till.h"
#include "server/features/payment/placegifts.h"
#include "server/played.h"
#include "shop/store.h"
#include "ui/button/ClickDad.h"
#include "ui/language.h"
#include "ui/popup/ViewQueue.h"

namespace game {
namespace {

// Plays the packs sold at fishing places, in a whole game with its server, and those of the house.
// Visit writes a save, has the server load it, starts the game and goes to the place, where the
// pack's window greets the player. Once closed, the pack waits in an icon until it is bought or
// its day is over. The windows share ViewQueue, so one that leaves has to free it for the next.
// The tests of the house put level, gold and jewels straight into the save, and Agree holds the
// game's copy against the server's.
struct PacksOfPlaces : QuickRound {
  // At the second place, by a save that has never been there.
  bool Visit(const std::string& more = "") {
    Till::Use(server.payments());
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    const std::string save = "{" + more +
                             R"("Base":{"Exp":1300,"Level":7,"Gold":5000,"Jewel":500},"PlayData":{"CastingCnt":40,)"
                             R"("CatchCnt":30,"CatchCntSTwo":3,"IsSkipTut":1,"MaxPlaceIdx":2},)"
                             R"("FreeGiftInfo":{"lv_5":{"State":1}}})";
    Files::Write(file, Bytes(save.begin(), save.end()));
    server::Order(server, "player " + file);
    return Start() && GoThere();
  }
  // A derived test replaces only the way to the place, while Visit keeps the save and the start.
  // True once the player is ready there.
  virtual bool GoThere() {
    ZqUtil::GoFishing(2, false, true, "");
    return drive::Until([] { return IsReady(); });
  }
  template <class Window>
  static bool Shows() {
    return SingleView<Window>::IsLifeOn(true);
  }
  template <class Window>
  static bool Tap(const char* button) {
    // The window has to be living already, so a test waits for Shows or opens it first.
    return drive::Tap(SingleView<Window>::Living()->node()->FindDeep(button));
  }
  static const Ref<IconMapGift>& Icon() { return ViewInner_InGame::Instance->icon_MapGift; }
};

TEST_F(PacksOfPlaces, GreetThePlayerAndWaitInTheirIcon) {
  ASSERT_TRUE(Visit());
  ASSERT_TRUE(drive::Until([] { return Shows<ViewTiny_MapGift>(); }));
  drive::Run(1);
  drive::Picture("place pack");
  EXPECT_TRUE(Tap<ViewTiny_MapGift>("m_btnClose"));
  drive::Film("place pack closing", 12);
  EXPECT_FALSE(SingleView<ViewTiny_MapGift>::Living());
  EXPECT_FALSE(ViewQueue::IsQueue());
  EXPECT_TRUE(Icon()->IsShow);
  drive::Run(1);
  drive::Picture("place pack icon");
  EXPECT_TRUE(drive::Tap(Icon()));
  drive::Run(1);
  EXPECT_TRUE(Tap<ViewTiny_MapGift>("m_btnBuy"));
  drive::Run(1);
  EXPECT_TRUE(paying::Answer(true));
  EXPECT_TRUE(drive::Until([] { return !SingleView<ViewTiny_MapGift>::Living(); }));
  drive::Run(1);
  drive::Picture("place pack bought");
  // Closing the window left the icon in place; buying the pack takes it away.
  EXPECT_FALSE(Icon()->IsShow);
}

TEST_F(PacksOfPlaces, AStoryWaitsUntilThePlayerHasSeenThatItIsHis) {
  ASSERT_TRUE(Visit());
  ASSERT_TRUE(drive::Until([] { return Shows<ViewTiny_MapGift>(); }));
  bool isTold = false;
  // Stands in line behind the pack's window. Its turn has to end with End_ChangeExecute, or the
  // queue would stay taken.
  ViewQueue::Begin_Add(QueueType::MainQuestRead, [&isTold] {
    isTold = true;
    ViewQueue::End_ChangeExecute();
  });
  drive::Run(1);
  ASSERT_TRUE(Tap<ViewTiny_MapGift>("m_btnBuy"));
  drive::Run(1);
  ASSERT_TRUE(paying::Answer(true));
  // The pack's window is gone, but the thanks stand in its place, and the queue mustn't move on
  // yet. Back closes them, and then the story gets its turn.
  ASSERT_TRUE(drive::Until([] { return !SingleView<ViewTiny_MapGift>::Living(); }));
  drive::Run(3);
  drive::Picture("place pack thanks");
  EXPECT_FALSE(isTold);
  drive::Back();
  EXPECT_TRUE(drive::Until([&isTold] { return isTold; }));
}

struct PacksInARace : PacksOfPlaces {
  bool GoThere() override {
    RaceInfoDetail race;
    race.RaceID = 7;
    // Counted from 0 here, while GoFishing calls the same place 2.
    race.Place = 1;  // the second
    race.Type = RaceType::AllWeight;
    race.TimeEnd = ToolTime::SerTimeNewest.AddMinutes(5);
    Race::Begin(race);
    return drive::Until([] { return IsReady(); });
  }
};
TEST_F(PacksInARace, WaitForAVisitWithoutAClock) {
  ASSERT_TRUE(Visit());
  // Time enough for a greeting, which must not come while the race's clock runs.
  drive::Run(8);
  EXPECT_FALSE(Shows<ViewTiny_MapGift>());
  Race::IsMyTimeOut = true;  // or he would be asked
  // Names the base class to get the usual visit, since a plain GoThere would begin another race.
  ASSERT_TRUE(PacksOfPlaces::GoThere());
  EXPECT_TRUE(drive::Until([] { return Shows<ViewTiny_MapGift>(); }));
}

TEST_F(PacksOfPlaces, AreGoneAtOnceOverALostFish) {
  ASSERT_TRUE(Visit());
  ASSERT_TRUE(drive::Until([] { return Shows<ViewTiny_MapGift>(); }));
  drive::Run(1);
  drive::Back();
  drive::Run(2);
  ASSERT_TRUE(Lose());
  ASSERT_TRUE(drive::Until([] { return Shows<ViewInGame_FailV2>(); }));
  drive::Run(2);
  SingleView<ViewTiny_MapGift>::Instance()->Show(ZqUtil::MapGiftByMapIdx());
  drive::Run(1);
  drive::Picture("place pack at a lost fish");
  EXPECT_TRUE(Tap<ViewTiny_MapGift>("m_btnClose"));
  // Only three frames: over the fail window the pack has to go at once, without the closing that
  // is filmed in the first test.
  drive::Frames(3);
  EXPECT_FALSE(SingleView<ViewTiny_MapGift>::Living());
  drive::Run(1);
  drive::Picture("lost fish without pack");
  EXPECT_TRUE(Shows<ViewInGame_FailV2>());
}

TEST_F(PacksOfPlaces, EndWithTheirDayAndComeBackAWeekLater) {
  ASSERT_TRUE(Visit());
  ASSERT_TRUE(drive::Until([] { return Shows<ViewTiny_MapGift>(); }));
  // The days given to pass count from this fixed moment and not from the last call, so 7.9 and 8.1
  // are both days since the first visit.
  const DateTime now = ToolTime::SerTimeNewest;
  const auto pass = [&](double days) { server::Order(server, "clock " + now.AddDays(days).Text()); };
  pass(1.1);
  // The day ends while the window stands open, so it has to close by itself and leave the queue
  // free.
  EXPECT_TRUE(drive::Until([] { return !SingleView<ViewTiny_MapGift>::Living(); }));
  drive::Run(1);
  EXPECT_FALSE(Icon()->IsShow);
  EXPECT_FALSE(ViewQueue::IsQueue());
  EXPECT_TRUE(IsReady());
  const auto visit = [] {
    ZqUtil::GoFishing(2, false, true, "");
    drive::Run(1);
    return GetReady();
  };
  // One day of sale and a week of rest make 8: at 7.9 the icon is still away, at 8.1 it comes
  // back.
  pass(7.9);
  ASSERT_TRUE(visit());
  EXPECT_FALSE(Icon()->IsShow);
  pass(8.1);
  ASSERT_TRUE(visit());
  EXPECT_TRUE(drive::Until([] { return Icon()->IsShow; }));
}

TEST_F(PacksOfPlaces, SurprisesWaitInAnIconOfTheirOwn) {
  // State 0 with an end still ahead is a surprise on sale at place 2. The comma at the end joins
  // it to Base.
  ASSERT_TRUE(Visit(R"("SurpriseGiftInfo":{"2":{"State":0,"OutTime":"2024-03-08 11:00:00"}},)"));
  ASSERT_TRUE(drive::Until([] { return Shows<ViewTiny_MapGift>(); }));
  drive::Run(1);
  // The greeting of the place stands in front and has to be closed before the other icon can be
  // tapped.
  drive::Back();
  drive::Run(2);
  const Ref<IconSurpriseGift> icon = ViewInner_InGame::Instance->icon_Surprise;
  drive::Picture("surprise icon");
  EXPECT_TRUE(drive::Tap(icon));
  drive::Run(1);
  drive::Picture("surprise");
  EXPECT_TRUE(Tap<ViewTiny_SurpriseGift>("m_btnClose"));
  drive::Frames(3);
  EXPECT_FALSE(SingleView<ViewTiny_SurpriseGift>::Living());
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(icon));
  drive::Run(1);
  EXPECT_TRUE(Tap<ViewTiny_SurpriseGift>("m_btnBuy"));
  drive::Run(1);
  EXPECT_TRUE(paying::Answer(true));
  EXPECT_TRUE(drive::Until([] { return !SingleView<ViewTiny_SurpriseGift>::Living(); }));
  // The two kinds don't touch each other: the bought surprise loses its icon, the place's pack
  // keeps its own.
  EXPECT_FALSE(icon->IsShow);
  EXPECT_TRUE(Icon()->IsShow);
}

// --- The house

struct PacksOfTheHouse : PlayedWindows {
  PacksOfTheHouse() { Speak(Language::Lan_English); }
  void Begin(int level, int gold, int jewels) {
    Play([=](SaveData& save) {
      save.Base.Level = level;
      // The least Exp for this level, so that the save doesn't contradict itself.
      save.Base.Exp = zq_GameData::GetMinExp(level);
      save.Base.Gold = gold;
      save.Base.Jewel = jewels;
    });
    // Payments are set up only if no HttpPayCtrl is there yet, so Begin may be called again.
    if (!HttpPayCtrl::Instance) paying::Begin();
  }
  static void Open(const char* pack) {
    SingleView<ViewTiny_GiftFour01>::Instance()->Init(zq_GameData::m_dicGiftData1.at(pack));
    drive::Run(1);
  }
  // What game and server know is the same.
  void Agree(const std::string& item, int count) const {
    const SaveData_User& player = *zq_UserInfo::UserData();
    EXPECT_EQ(save().Base.Gold, player.m_nGold());
    EXPECT_EQ(save().Base.Jewel, player.m_nCash());
    // An item that a side doesn't have counts as 0, so a count of 0 proves that nothing came on
    // either.
    const Ptr<Equip> own = zq_UserInfo::Instance().GetProp(item);
    const Ptr<Equip> kept = server::Request(peer().realm, peer().player, ToolTime::SerTimeNewest).Owned(item);
    EXPECT_EQ(count, own ? own->Count : 0) << item;
    EXPECT_EQ(count, kept ? kept->Count : 0) << item;
  }
};

TEST_F(PacksOfTheHouse, CostJewelsOrGoldOnce) {
  Begin(7, 1000, 50);
  Open("gift_lake_1");
  Press<ViewTiny_GiftFour01>("m_btnBuy");
  drive::Run(0.5F);
  Agree("Rod_0003_01", 20);
  EXPECT_EQ(20, save().Base.Jewel);
  EXPECT_FALSE(IsOpen<ViewTiny_GiftFour01>());
  EXPECT_FALSE(zq_GameData::GetSceneGift(0)->front()->GiftId == "gift_lake_1");
  ViewTiny_GiftFour01::JewelGift("gift_lake_1", 0);  // again, by a game that has been tampered with
  // The price named in these calls is 0 or below. Were it believed, they would be gifts; but the
  // rods stay at 20, and so do the jewels, which are the 50 less the true price of 30.
  ViewTiny_GiftFour01::JewelGift("gift_lake_2", 0);
  ViewTiny_GiftFour01::JewelGift("gift_bait_1", 0);
  ViewTiny_GiftFour01::JewelGift("chaoji_01", 0);
  ViewTiny_GiftFour01::JewelGift("nothing", -5);
  drive::Run(0.5F);
  Agree("Rod_0003_01", 20);
  EXPECT_EQ(20, save().Base.Jewel);
  Open("gift_bait_1");
  drive::Picture("house pack for gold");
  peer().losesOneIn = 1;  // the game has to ask again
  Press<ViewTiny_GiftFour01>("m_btnBuy");
  drive::Run(20);
  Agree("Bait_0003_01", 40);
  // The price of 900 is taken once, although the game had to ask twice. The 2400 are gold that
  // came with what he bought.
  EXPECT_EQ(1000 + 2400 - 900, save().Base.Gold);
  EXPECT_TRUE(zq_GameData::GetSceneGift(0)->empty());
}

TEST_F(PacksOfTheHouse, TellWhatIsMissing) {
  // One short of either price, 900 gold and 30 jewels, so both purchases must fail and change
  // nothing.
  Begin(7, 899, 29);
  Open("gift_lake_1");
  Press<ViewTiny_GiftFour01>("m_btnBuy");
  drive::Run(0.5F);
  drive::Picture("house pack too dear");
  Open("gift_bait_1");
  Press<ViewTiny_GiftFour01>("m_btnBuy");
  drive::Run(0.5F);
  drive::Picture("house pack without gold");
  Agree("Bait_0003_01", 0);
  EXPECT_EQ(29, save().Base.Jewel);
}

TEST_F(PacksOfTheHouse, ShowTheirItems) {
  Begin(20, 0, 0);
  BagDataTool::GetListItem();
  const Ref<Node> window = Node::New("Cells", Popups());
  window->Add<Panel>();
  int place = 0;
  const auto cell = [&](const char* id, int count, bool isUpgraded, const Ref<Node>& model = nullptr) {
    const Ref<Node> made = Resources::Make("View/Collaborative/GiftItem01", window);
    // Each cell stands 150 to the right of the one before: at -230, -80 and 70.
    made->localPosition({static_cast<float>(150 * place++ - 230), 0, 0});
    made->Get<ViewTiny_GiftItem01>()->Init(id, count, isUpgraded, model);
    return made;
  };
  const Ref<Node> gold = cell("Ie_gold_01", 500, false);
  EXPECT_EQ("x500", TextOf(gold, "m_LblCount"));
  EXPECT_FALSE(gold->FindDeep("m_sprCorner")->active());
  const Ref<Node> model = Node::New("Model", window);
  // With isUpgraded the number is the level and not the count, so the cell shows x1 and, in its
  // other label, 3.
  const Ref<Node> rod = cell("Rod_0008_01", 3, true, model);
  EXPECT_EQ("x1", TextOf(rod, "m_LblCount"));
  EXPECT_EQ("3", TextOf(rod, "m_lblUpgrade"));
  EXPECT_EQ("Sea", TextOf(rod, "m_LblCorner"));
  cell("D_Sr_0009_01", 10, false);
  const Ref<Node> held = Resources::Make("View/Collaborative/GiftPackItem", window);
  held->localPosition({0, -250, 0});
  const Ptr<StoreItem> line = StoreItem::CreateStoreItemData("Line_0005_01");
  line->m_nBuyAmount = 40;
  // Only the ID is filled in. The 40 on the cell comes from the line's m_nBuyAmount.
  Equip own;
  own.ID = line->m_strPropID;
  held->Get<ViewTiny_GiftPackItem>()->Init(*line, own);
  EXPECT_EQ("X40", TextOf(held, "m_lblCount"));
  const Ref<Widget> tip = held->FindDeep("m_goAttrInfo")->Get<Widget>();
  drive::Run(0.1F);
  EXPECT_EQ(0, tip->alpha());
  // Press holds the finger down until Release, and the tip must stay for as long and then fade to
  // 0.
  drive::Press(held->FindDeep("m_btnIconBg"));
  drive::Run(1);
  drive::Picture("house pack cells");
  EXPECT_EQ(1, tip->alpha());
  drive::Release();
  drive::Run(1);
  EXPECT_EQ(0, tip->alpha());
  EXPECT_TRUE(drive::Tap(rod->FindDeep("btn_EquipDetail")));
  drive::Run(1);
  drive::Picture("house pack compared");
  EXPECT_TRUE(IsOpen<ViewTiny_IconItemCompare>());
  // The comparison hides the model that was handed to Init and has to show it again when it
  // closes.
  EXPECT_FALSE(model->active());
  drive::Back();
  drive::Run(1);
  EXPECT_TRUE(model->active());
}

TEST_F(PlayedWindows, OneRoundInTenBringsASurpriseForADay) {
  server::Request request(peer().realm, peer().player, ToolTime::SerTimeNewest);
  const auto wins = [&request](int place) {
    int won = 0;
    // The time in request stands still here, so all 2000 draws fall into the same day and the
    // first win blocks the others at its place.
    for (int i = 0; i < 2000; ++i) won += server::DrawSurprise(request, place).empty() ? 0 : 1;
    return won;
  };
  // With one chance in ten, 2000 draws would bring some, so 0 means that these two places have no
  // surprises at all.
  EXPECT_EQ(0, wins(1) + wins(101));
  EXPECT_EQ(1, wins(2));  // none while one is open there
  int won = 0;
  for (int i = 0; i < 1000; ++i) {
    // A day later the surprise won before has ended, so each draw has its chance again.
    request.now = request.now.AddDays(1);
    won += server::DrawSurprise(request, 3).empty() ? 0 : 1;
  }
  // One in ten of 1000 is 100, with a spread of about 9.5. The 40 allowed are more than four times
  // that, so bad luck hardly ever fails the test.
  EXPECT_NEAR(100, won, 40);
}

TEST_F(StartedGame, TheHouseHasRoomForAllOffers) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/customer.json");
  ASSERT_TRUE(Start());
  for (const auto& [name, width, height] : {std::tuple("usual", 640, 1136), {"tall", 540, 1200}, {"low", 768, 1024}}) {
    drive::ScreenSize(width, height);
    drive::Run(1);
    drive::Picture(std::string("house offers ") + name);
  }
  // The taps below are made at the usual size again, not on the low screen that the loop ends
  // with.
  drive::ScreenSize(640, 1136);
  EXPECT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnGifts")));
  drive::Run(1);
  drive::Picture("house pack");
  EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_GiftFour01>::Living()->node()->FindDeep("m_btnBuy")));
  // The pack is paid with jewels and no till is asked, so the sale shows in the sum falling below
  // 500.
  EXPECT_TRUE(drive::Until([] { return zq_UserInfo::UserData()->m_nCash() < 500; }));
  drive::Run(1);
  drive::Picture("house pack bought");
  // Here Answer says yes to the question that follows the purchase, and the new bag opens.
  EXPECT_TRUE(paying::Answer(true));
  EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_NewBag>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture("house pack in the bag");
}

}  // namespace
}  // namespace game
