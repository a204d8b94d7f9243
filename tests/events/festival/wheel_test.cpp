// The lucky wheel, from the tap in the harbour to what the player has after it.
#include "data/tables/EventTables.h"
#include "engine/resources.h"
#include "events/RunEvent.h"
#include "events/festival/EventDay.h"
#include "events/festival/wheels/ViewTiny_LuckyWheel.h"
#include "events/festival/wheels/WheelKinds.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "events/season/recharge/RechargeData.h"
#include "platform/Till.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {
namespace {

struct LuckyWheels : EventDay {
  using Hub = ViewTiny_RewardMainUImanager;

  // With all wheels.
  bool ArriveAtHome(int jewels, const std::string& coins = "{}") {
    // ActivityCoin is the purse of event 130: four are enough for one turn at 3, with one left
    // over.
    const std::string save = R"({"Base":{"Exp":17000,"Level":20,"Gold":500,"ActivityCoin":4,"Jewel":)" +
                             std::to_string(jewels) + R"(},"CoinActivity":{"Coins":)" + coins +
                             R"(},"PlayData":{"CastingCnt":99,"CatchCnt":30,"CatchCntSTwo":3,"IsSkipTut":1,)"
                             R"("MaxPlaceIdx":2},"FreeGiftInfo":{"lv_5":{"State":1}}})";
    std::string events;
    // The title carries the prices, for one turn and then for ten: with "10,90" a hundred jewels
    // become 90 after one turn and 0 after ten more. Code 139 has a single price. The status is
    // 1000 more than the code, so 130 gets 1130.
    for (const auto& [code, price] :
         {std::pair{13, "10,90"}, {130, "3,27"}, {131, "5,5"}, {137, "15,15"}, {138, "3,27"}, {139, "30"}}) {
      events += std::string(events.empty() ? "" : ",") + R"({"kind":)" + std::to_string(code) + R"(,"status":)" +
                std::to_string(1000 + code) + R"(,"start":"2024-03-06 00:00:00","days":9,"level":9,"title":")" + price +
                (code == 137 ? R"(","apart":true})" : "\"}");
    }
    events = R"({"activities":[{"kind":30,"status":1030,"start":"2024-03-06 00:00:00","days":9,"level":9,"tiers":[)"
             R"({"recharge":50,"R1":"Ie_gold_01","N1":500}]},)" +
             events + "]}";
    return ArriveWith(save, Bytes(events.begin(), events.end()));
  }
  // True once the hub is on that tab and its wheel exists. The other helpers use Page() without a
  // check, so a test has to wait for this first.
  static bool Open(WelfareRewardUIType tab) {
    EventHub::Open(tab, "ForTuneWheel");
    const auto isThere = [tab] {
      const auto hub = SingleView<Hub>::Living();
      return hub && hub->CurUIType() == tab && Page();
    };
    const bool is = drive::Until(isThere);
    drive::Run(1);
    return is;
  }
  bool Arrive(int jewels) { return ArriveAtHome(jewels) && Open(WelfareRewardUIType::FORTUNE_WHEEL); }
  // Asked for afresh by each helper and not kept, because another tab brings another page and one
  // test destroys the hub. Null without a hub or a wheel in it.
  static Ref<ViewTiny_LuckyWheel> Page() {
    const auto hub = SingleView<Hub>::Living();
    return hub ? hub->node()->Below<ViewTiny_LuckyWheel>() : nullptr;
  }
  // True means that the finger has reached the button, not that a turn has begun: a refused turn
  // gives true as well.
  static bool Tap(const char* button) {
    return drive::Until([button] { return drive::Tap(Page()->node()->FindDeep(button)); });
  }
  // Compares where the first slot is before and after some frames; at rest it stays in place.
  static bool IsTurning() {
    const Vec3 before = Page()->node()->FindDeep("slot_0")->position();
    drive::Frames();
    return Page()->node()->FindDeep("slot_0")->position() != before;
  }
  static bool IsShown() { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }
  // All that the player has is what he began with, less what he has paid and with what he has won.
  static void ExpectMoney(int gold, int jewels) {
    // Goes through the whole history, so callers pass the starting sums less everything paid so
    // far, and leave the prizes out. After one turn from 100 jewels they pass 90; had it won 20
    // jewels, 110 would be expected.
    for (const Ptr<GeneralKVI>& won : Won()) {
      if (won->ID == "Ie_gold_01") gold += won->Val;
      if (won->ID == "Ie_jewel_01") jewels += won->Val;
    }
    EXPECT_EQ(gold, zq_UserInfo::UserData()->m_nGold());
    EXPECT_EQ(jewels, zq_UserInfo::UserData()->m_nCash());
  }
  // The player's own list, not a copy: it grows with each prize and is never emptied here, so
  // tests count on from turn to turn.
  static std::vector<Ptr<GeneralKVI>>& Won() { return zq_UserInfo::UserData()->m_listFWRewardHistory; }
  static std::string UnderThePointer() {
    for (const auto& cell : Page()->node()->AllBelow<FortuneWheelItemSlotWidget>()) {
      // Measured from the wheel's centre, the parent of the slots. The pointer is at the top, and
      // a cell counts if it is within a tenth of its height from the vertical: (10, 200) does,
      // (30, 200) doesn't. The last digit of its name is the index in Sectors, so slot_3 gives the
      // fourth.
      const Vec3 at = cell->node()->position() - Page()->node()->FindDeep("slot_0")->parent()->position();
      if (at.y > 0 && std::abs(at.x) < at.y * 0.1F)
        return Page()->Sectors.at(cell->node()->name().back() - '0')->m_spriteId;
    }
    return "";
  }
};

TEST_F(LuckyWheels, TurnOnceAndTenTimes) {
  ASSERT_TRUE(Arrive(100));
  drive::Run(1);
  drive::Picture("wheel");
  ASSERT_TRUE(Tap("bt_roll_once"));
  drive::Run(3);
  drive::Picture("wheel_turning");
  ASSERT_TRUE(View_Masks::IsLock());
  ExpectMoney(500, 100);  // not yet
  // The ten jewels are already counted as spent, as 100 tenths, while the player's own sum still
  // reads 100. Only what he sees waits for the wheel to stop.
  const auto spent = ActivityDataManager::Of<RechargeData>(CallBoardCSProtocal::JewelExpend);
  ASSERT_TRUE(spent);
  EXPECT_EQ(100, spent->CurRechCnt()) << "in tenths, and whatever it will bring";
  ASSERT_TRUE(drive::Until([] { return IsShown(); }));
  drive::Run(1);
  drive::Picture("wheel_prize");
  EXPECT_FALSE(View_Masks::IsLock());
  ASSERT_EQ(1U, Won().size());
  EXPECT_EQ(Won()[0]->ID, UnderThePointer());
  ExpectMoney(500, 90);
  // A tap beside the prize closes it. The wait matters, since the window would otherwise still be
  // there for the next tap.
  drive::Tap(Vec2(0, -500));
  ASSERT_TRUE(drive::Until([] { return !IsShown(); }));
  ASSERT_TRUE(Tap("bt_roll_ten"));
  ASSERT_TRUE(drive::Until([] { return IsShown(); }));
  drive::Run(1);
  drive::Picture("wheel_prizes");
  // The one from before and ten new ones; the 90 jewels left are just the price of ten turns.
  EXPECT_EQ(11U, Won().size());
  ExpectMoney(500, 0);
}

TEST_F(LuckyWheels, LeadToTheStoreAndTurnOn) {
  // Set before the player arrives, so that the purchase below goes through the test server's
  // payments.
  Till::Use(server.payments());
  ASSERT_TRUE(Arrive(5));
  // Unlike the fixture's Tap, this looks through all active nodes, since the later buttons aren't
  // on the wheel's page.
  const auto tap = [](const char* button) {
    return drive::Until([button] {
      const Ref<Node> node = Node::FindActive(button);
      return node && drive::Tap(node);
    });
  };
  // Five jewels are too few for a turn at 10, so the first tap leads towards the store instead of
  // turning the wheel.
  for (const char* button : {"bt_roll_once", "btn_QuickBuyJewel", "m_btnAquaB"}) ASSERT_TRUE(tap(button)) << button;
  ASSERT_TRUE(drive::Until([] { return zq_UserInfo::UserData()->m_nCash() > 5; }));
  drive::Run(2);
  drive::Tap(Vec2(0, -500));
  ASSERT_TRUE(tap("bt_roll_once"));
  EXPECT_TRUE(drive::Until([] { return IsShown(); }));
}

// The answer is lost on the way, then the line; and the hub goes while the wheel turns.
TEST_F(LuckyWheels, GiveWhatTheyHaveDrawnInAnyCase) {
  ASSERT_TRUE(Arrive(100));
  int turns = 0;
  // In both cases the turn must still show its prize and be paid for just once: 90 jewels after
  // the first, 80 after the second.
  for (const char* trouble : {"once silent ReqWheel", "once close ReqWheel"}) {
    server::Order(server, trouble);
    ASSERT_TRUE(Tap("bt_roll_once")) << trouble;
    ASSERT_TRUE(drive::Until([] { return IsShown(); })) << trouble;
    drive::Run(1);
    drive::Tap(Vec2(0, -500));
    ASSERT_TRUE(drive::Until([] { return !IsShown(); }));
    ExpectMoney(500, 100 - 10 * ++turns);
  }
  ASSERT_TRUE(Tap("bt_roll_once"));
  ASSERT_TRUE(drive::Until([] { return IsTurning(); }));
  drive::Run(1);
  EXPECT_TRUE(View_Masks::IsLock());
  // The third prize is held back while the wheel turns, so the history still has two.
  EXPECT_EQ(2U, Won().size());
  // With the hub gone no wheel can come to rest and end the turn. Its going must hand over the
  // prize and lift the mask, or the player would lose what he paid for and could touch nothing.
  Destroy(SingleView<Hub>::Living()->node());
  drive::Run(1);
  EXPECT_FALSE(View_Masks::IsLock());
  EXPECT_EQ(3U, Won().size());
  ExpectMoney(500, 70);
}

// Each takes its own coins, of which there are enough for one turn; and its first answer is lost.
TEST_F(LuckyWheels, TakeTheCoinsOfTheirEvents) {
  using enum WelfareRewardUIType;
  // One more than a turn costs: 6 for 5, 16 for 15, 4 for 3, 31 for 30. With the save's four for
  // event 130, each wheel ends with one coin, which is too few for another turn.
  ASSERT_TRUE(ArriveAtHome(0, R"({"Ie_act_131_01":6,"Ie_act_137_01":16,"Ie_WaterCore_01":4,"Ie_act_139_01":31})"));
  int turns = 0;
  for (const auto& [tab, code, request] : {std::tuple{FORTUNE_WHEEL_ACTIVITY, 130, "ReqWheelActivity"},
                                           {FORTUNE_WHEEL_NEWYEAR, 131, "ReqWheelNewYear"},
                                           {ACTIVITYSPECIALFISH, 137, "ReqWheelNewYear"},
                                           {FORTUNE_WHEEL_MERMAIL, 138, "ReqWheelNewYear"},
                                           {FORTUNE_WHEEL_KUN, 139, "ReqWBFortuneWheel"}}) {
    const std::string name = "wheel_" + std::to_string(code);
    ASSERT_TRUE(Open(tab)) << name;
    // Ordered after the page has opened and for one request only. Three of the events share a
    // request, so it must be given anew for each.
    server::Order(server, std::string("once silent ") + request);
    ASSERT_TRUE(Tap("bt_roll_once")) << name;
    ASSERT_TRUE(drive::Until([] { return IsTurning(); })) << name;
    drive::Run(3);
    drive::Picture(name + "_turning");
    const Ref<Label> left = Page()->node()->FindDeep("m_lblBingJingNum")->Get<Label>();
    EXPECT_FALSE(left->text() == "1" || left->text() == "x1") << name;  // not yet
    ASSERT_TRUE(drive::Until([] { return IsShown(); })) << name;
    drive::Run(1);
    drive::Picture(name + "_prize");
    // The history is common to all wheels, so the count runs on from one to the next.
    ASSERT_EQ(static_cast<std::size_t>(++turns), Won().size()) << name;
    EXPECT_EQ(Won().back()->ID, UnderThePointer()) << name;
    drive::Tap(Vec2(0, -500));
    ASSERT_TRUE(drive::Until([] { return !IsShown(); }));
    // The next one is refused, and again: the button serves as before.
    for (int i = 0; i < 2; ++i) {
      EXPECT_TRUE(Tap("bt_roll_once")) << name;
      drive::Run(0.5F);
      drive::Picture(name + "_refused");
      ASSERT_TRUE(drive::Until([] { return !View_Masks::IsLock(); })) << name;
    }
    drive::Run(2);
    // Two refusals have cost nothing, and the label now agrees with what is held.
    EXPECT_EQ(1, WheelKind::Of(code)->Held()) << name;
    EXPECT_TRUE(left->text() == "1" || left->text() == "x1") << name << " " << left->text();
    EXPECT_EQ(static_cast<std::size_t>(turns), Won().size()) << name;

    // Each lists its own. The back key closes that, and the hub stays.
    EXPECT_TRUE(Tap("history")) << name;
    drive::Run(0.5F);
    const Ref<Node> list = Page()->node()->FindDeep("rewardHistory_Panel");
    // One line for each prize. By the last wheel the player's history has five, yet the page shows
    // only the one from its own event.
    EXPECT_EQ(1, std::ranges::count(list->FindDeep("m_HistoryDisplay")->Get<Label>()->text(), '\n')) << name;
    drive::Back();
    drive::Run(1);
    EXPECT_FALSE(list->active()) << name;
    ASSERT_TRUE(SingleView<Hub>::IsLifeOn(true)) << name;
  }
}

// A page that no tab leads to yet. When its event ends before the player's eyes it asks nothing any more.
TEST_F(PlayedWindows, TheFestiveWheelTurnsUntilItsEventEnds) {
  const Ref<Node> hub = Node::New("hub", Popups());
  hub->Add<Panel>();
  for (const int code : {131, 137}) {
    Play([](SaveData& save) {
      save.Base.Level = 20;
      save.CoinActivity.Coins = {{"Ie_act_131_01", 17}, {"Ie_act_137_01", 17}};
    });
    // The server needs the event to answer a turn, and the page needs an entry to show it. Both
    // are made by hand with the same prices, as no hub does it here.
    RunEvent(peer(), CallBoardCSProtocal{code})->title = "5,5";
    const auto entry = Ptr<ActivityItemData>::New();
    entry->returnenum = code;
    entry->title = "5,5";
    entry->starttime = ToolTime::SerTimeNewest.AddDays(-1);
    entry->overtime = ToolTime::SerTimeNewest.AddDays(1);
    const Ref<Node> page = Resources::Make("View/VTiny/events/ViewTiny_LuckyWheel_NewYear", hub);
    page->Call("Show", entry);
    drive::Run(1);
    drive::Picture("wheel_festive_" + std::to_string(code));
    EXPECT_EQ("x17", TextOf(page, "m_lblBingJingNum"));
    // The first turn takes five of 17. Then the clock is set to the event's end, so the second tap
    // must leave the 12 alone and lift the mask too. The next code's times are reckoned from the
    // clock as moved.
    for (const char* left : {"x12", "x12"}) {
      Click(page->FindDeep("bt_roll_once")->Get<ClickDad>());
      drive::Run(12);
      EXPECT_EQ(left, TextOf(page, "m_lblBingJingNum"));
      EXPECT_FALSE(View_Masks::IsLock());
      ToolTime::SerTimeNewest = entry->overtime;
    }
    Destroy(page);
    drive::Run(1);
  }
}

}  // namespace
}  // namespace game
