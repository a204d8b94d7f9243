// What the coins of events buy, from the harbour to what the player has after it, with the events of the real file.
#include "data/tables/ShopTables.h"
#include "data/zq_GameData.h"
#include "engine/widgets.h"
#include "events/festival/AutumnActData.h"
#include "events/festival/EventDay.h"
#include "events/festival/ViewTiny_DoubleGolds.h"
#include "events/festival/shops/EventShop.h"
#include "events/festival/shops/InnerItem.h"
#include "events/framework/ActItem.h"
#include "events/framework/ActivityDataManager.h"
#include "events/framework/ViewTiny_Activity.h"
#include "events/framework/ViewTiny_RewardMainUImanager.h"
#include "fishing/results/CatchCard.h"
#include "fishing/results/IViewInGame_Success.h"
#include "items/market/ViewTiny_DecompositionEquip.h"
#include "net/session/AskSurely.h"
#include "net/transport/records/ShopRecords.h"
#include "ui/mask/View_Masks.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"

namespace game {
namespace {

// Here a player with a filled purse buys in the shop of an event by tapping, starting from the 500
// gold of the save in EventDay. Arrive must come first and Open second, since rows and buttons are
// looked up through the page that Open waits for. After a purchase the tests wait for the window
// of the reward, put it away, and compare gold and coins with what the offer should have changed.
struct EventShops : EventDay {
  using Hub = ViewTiny_RewardMainUImanager;

  // With so many of each kind.
  bool Arrive(const std::string& day, int event, int coins, const char* language = "English", int width = 640) {
    Map<std::string, int> purse;
    // All four kinds get the same number, even where the event asks for fewer, so a purchase never
    // fails here for want of one kind alone.
    for (int kind = 1; kind <= 4; ++kind) purse[zq_GameData::ReturnCurrCoinsID(event, kind)] = coins;
    return EventDay::Arrive(day, purse, "", language, width);
  }
  static bool Open(WelfareRewardUIType tab) {
    EventHub::Open(tab, "");
    return drive::Until([] { return static_cast<bool>(Page()); });
  }
  // Null while there is no hub or while its open tab holds no shop, which lets Open poll it. Row
  // and Button don't check for that, so they need a page that is there.
  static Ref<EventShop> Page() {
    const auto hub = SingleView<Hub>::Living();
    return hub ? hub->node()->Below<EventShop>() : nullptr;
  }
  static Ref<InnerItem> Row(std::size_t place) { return Page()->node()->AllBelow<InnerItem>().at(place); }
  static Ref<ClickDad> Button(std::size_t place) { return Row(place)->node()->FindDeep("button")->Get<ClickDad>(); }
  // A Tap declared here hides both of EventDay's, so the base has to be named; without that the
  // call would not find the one for nodes.
  static bool Tap(const Ref<ClickDad>& button) { return EventDay::Tap(button->node()); }
  static bool IsShown() { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }
  // False if the window of the reward is still there after the tap, so that a test stops before it
  // taps on something covered.
  static bool PutAway() {
    drive::Run(1);
    drive::Tap(Vec2(0, -440));
    return drive::Until([] { return !IsShown(); });
  }
  static int Held(const std::string& coin) { return zq_UserInfo::UserData()->m_DCoinS.value(coin); }
  static int Gold() { return zq_UserInfo::UserData()->m_nGold(); }
};

// One event and how to reach its shop. For event 133 the cost is 4, so the player arrives with 8
// coins of each kind, has 4 after the first purchase and none after the second.
struct Week {
  int event;
  WelfareRewardUIType tab;
  const char* day;
  int cost;  // of the first offer, 2000 gold, in each of so many kinds
  int kinds;
  const char* language;
  int width;  // of the screen, in pixels
};
// The name of each test is made from this through PrintToStringParamName, so it must print letters
// and digits only, and something different for each week.
void PrintTo(const Week& week, std::ostream* out) { *out << week.event; }

struct EachEventShop : EventShops, ::testing::WithParamInterface<Week> {};

TEST_P(EachEventShop, TakesCoinsAndGivesWhatTheyBuy) {
  const Week& week = GetParam();
  const std::string name = "shop_" + std::to_string(week.event), coin = zq_GameData::ReturnCurrCoinsID(week.event, 1);
  // Enough for exactly two purchases, so that the third try below meets an empty purse.
  ASSERT_TRUE(Arrive(week.day, week.event, 2 * week.cost, week.language, week.width));
  ASSERT_TRUE(Open(week.tab));
  drive::Run(1);
  drive::Picture(name);
  ASSERT_TRUE(Tap(Button(0)));
  ASSERT_TRUE(drive::Until([] { return IsShown(); }));
  EXPECT_EQ(2500, Gold());
  EXPECT_EQ(week.cost, Held(coin));
  ASSERT_TRUE(PutAway());
  // A lock left behind would swallow the taps that follow.
  EXPECT_FALSE(View_Masks::IsLock());

  // The answer is lost on the way; the server gives it once.
  server::Order(server, "once silent ReqActShop");
  // One tap is all the player does; the request has to be repeated without him. Given twice, the
  // gold would be 6500 instead of 2500 + 2000 = 4500.
  ASSERT_TRUE(Tap(Button(0)));
  ASSERT_TRUE(drive::Until([] { return IsShown(); }));
  EXPECT_EQ(4500, Gold());
  EXPECT_EQ(0, Held(coin));
  ASSERT_TRUE(PutAway());

  // And then there are none left.
  drive::Picture(name + "_poor");
  // Two ways of saying no. Events 133, 134 and 150 disable the button when coins are short; 135
  // and 136, with two kinds, leave it enabled, and the tap itself must be refused without changing
  // the gold.
  if (week.kinds == 1 || week.event == 150) {
    EXPECT_FALSE(Button(0)->isEnabled());
  } else {
    ASSERT_TRUE(Tap(Button(0)));
    // Waiting for the lock to go lets the refusal run to its end before the gold is compared.
    ASSERT_TRUE(drive::Until([] { return Button(0)->isEnabled() && !View_Masks::IsLock(); }));
  }
  EXPECT_EQ(4500, Gold());

  // The list moves wherever the finger begins.
  for (const float x : {-200.0F, 0.0F}) {
    // Read anew in each round, because the first drag has already moved the list. The finger goes
    // up by 100, so the row must end higher than it began.
    const float before = Row(0)->node()->position().y;
    drive::Drag({x, -300}, {x, -200}, 10);
    EXPECT_LT(before, Row(0)->node()->position().y) << x;
  }
}

// A finish stays for ever, so nobody needs it twice.
TEST_F(EventShops, SellsALookOnce) {
  ASSERT_TRUE(Arrive("2027-01-04 12:00:00", 133, 200));
  ASSERT_TRUE(Open(WelfareRewardUIType::COLLECT_NEWYEAR));
  drive::Run(1);
  // A long drag upwards, to bring the seventh offer to where a finger can reach it.
  drive::Drag({0, -300}, {0, 300}, 10);
  drive::Run(1);
  ASSERT_TRUE(Tap(Button(6)));
  ASSERT_TRUE(drive::Until([] { return IsShown(); }));
  drive::Run(1);
  drive::Picture("shop_finish");
  ASSERT_TRUE(PutAway());
  drive::Run(0.5F);
  drive::Picture("shop_owned");
  EXPECT_FALSE(Button(6)->isEnabled());
  // The next offer can still be bought, so the one above is closed because he owns it and not
  // because his coins have run out.
  EXPECT_TRUE(Button(7)->isEnabled());
  // Empty until the reply comes, which keeps "no answer yet" apart from an answer with state 0.
  // The reply writes into this variable, so the test has to wait for it before it ends.
  std::optional<int> state;
  // The request is sent without the button, which is disabled by now, so that the server has to
  // refuse on its own.
  AskSurely<proto::ReqActShop, ResForfunteWheel>(
      7, [&state](const ResForfunteWheel& reply) { state = reply.Base->State; });
  EXPECT_TRUE(drive::Until([&state] { return state.has_value(); }));
  // The finish took 60 of the 200 coins, and the refused request took none of the remaining 140.
  EXPECT_EQ(std::pair(std::optional(0), 140), std::pair(state, Held("Ie_act_133_01")));
}

TEST_F(EventShops, ClosesWithItsEvent) {
  ASSERT_TRUE(Arrive("2027-01-10 23:50:00", 133, 20));
  ASSERT_TRUE(Open(WelfareRewardUIType::COLLECT_NEWYEAR));
  drive::Run(1);
  // The page stays open over midnight, so it has to find out by itself that the event has ended.
  server::Order(server, "clock 2027-01-11 00:10:00");
  ASSERT_TRUE(drive::Until([] { return Page()->IsOver(); }));
  drive::Run(2);
  // The button still takes the tap once the event is over, but it brings a reminder, and the 500
  // gold and 20 coins stay as they were on arrival.
  ASSERT_TRUE(Tap(Button(0)));
  drive::Run(1);
  drive::Picture("shop_over");
  EXPECT_TRUE(Node::FindActive("UIReminder"));
  drive::Run(2);
  EXPECT_EQ(std::pair(500, 20), std::pair(Gold(), Held("Ie_act_133_01")));
}

// One festival follows another at once, while the player looks at something else.
TEST_F(EventShops, HaveTheirOwnTabs) {
  using enum WelfareRewardUIType;
  ASSERT_TRUE(Arrive("2027-02-12 23:50:00", 136, 20));
  // Another tab is in front, so the change happens behind it. Fireworks and the shop of event 136
  // use the same tab one after the other.
  EventHub::Open(FORTUNE_WHEEL, "");
  const auto shows = [] { return SingleView<Hub>::Living()->Shows(ACTIVITYSPECIALFISH); };
  ASSERT_TRUE(drive::Until(shows));  // fireworks
  server::Order(server, "clock 2027-02-13 00:10:00");
  // The open hub drops the tab when the fireworks end; the shop gets its place when the hub is
  // opened again.
  EXPECT_TRUE(drive::Until([shows] { return !shows(); }));
  SingleView<Hub>::Living()->Out();
  drive::Run(1);
  // Open waits for an EventShop, so a fireworks page left over under this tab would not pass.
  EXPECT_TRUE(Open(ACTIVITYSPECIALFISH));
}

// The player leaves before the answer.
TEST_F(EventShops, GivesWithoutItsPage) {
  ASSERT_TRUE(Arrive("2027-01-25 12:00:00", 135, 20));
  ASSERT_TRUE(Open(WelfareRewardUIType::ACTIVITYSPECIALFISH));
  drive::Run(1);
  // The delay gives the player time to close the hub while his purchase is still on its way.
  server::Order(server, "once slow 1500 ReqActShop");
  ASSERT_TRUE(Tap(Button(0)));
  SingleView<Hub>::Living()->Out();
  // Gold, coins and the window of the reward must not depend on the page: 500 + 2000 gold, and 20
  // - 5 coins.
  EXPECT_TRUE(drive::Until([] { return Gold() == 2500; }));
  EXPECT_EQ(15, Held("Ie_act_135_01"));
  ASSERT_TRUE(drive::Until([] { return IsShown(); }));
  ASSERT_TRUE(PutAway());
  EXPECT_FALSE(View_Masks::IsLock());
}

TEST_F(EventShops, ShowsWhatItsOffersBring) {
  ASSERT_TRUE(Arrive("2027-01-25 12:00:00", 135, 20));
  ASSERT_TRUE(Open(WelfareRewardUIType::ACTIVITYSPECIALFISH));
  drive::Run(1);
  // Finds a box whether or not it is shown, so the checks below ask for active() and not merely
  // whether it exists.
  const auto box = [](const char* name) { return Page()->node()->FindDeep(name); };
  ASSERT_TRUE(Tap(Row(0)->node()->FindDeep("buttonReward")->Get<ClickDad>()));
  drive::Run(0.5F);
  drive::Picture("shop_reward");
  EXPECT_TRUE(box("GetReward_MainBg")->active());
  EXPECT_EQ(150, box("rewardParent")->localPosition().x);
  // Back must take away only the box on top. After the second one below, the shop itself still has
  // to be there.
  drive::Back();
  ASSERT_TRUE(Tap(box("Btn_GetBingJing")->Get<ClickDad>()));
  drive::Run(0.5F);
  drive::Picture("shop_rules");
  EXPECT_FALSE(box("GetReward_MainBg")->active());
  EXPECT_TRUE(box("m_goGetBing")->active());
  drive::Back();
  drive::Run(0.5F);
  EXPECT_TRUE(Page() && !box("m_goGetBing")->active());
}

// --- Events that only tell of themselves

struct Midweeks : EventShops {
  // These tabs hold no EventShop, so a node with a known name tells that the page has come. Null
  // until then, which suits the waiting in the tests.
  static Ref<Node> PageOf(const char* name) {
    const auto hub = SingleView<Hub>::Living();
    const Ref<Node> page = hub ? hub->node()->FindDeep(name) : nullptr;
    return page;
  }
};

TEST_F(Midweeks, MoreLitterIsMarkedAsLongAsItRuns) {
  ASSERT_TRUE(Arrive("2026-12-29 12:00:00", 137, 0));
  EventHub::Open(WelfareRewardUIType::ACTIVITYCAN, "");
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(PageOf("lbl_Desc")); }));
  drive::Run(1);
  drive::Picture("midweek_litter");
  // The page has been open for a while by now, and having looked at it must not take the mark
  // away.
  EXPECT_TRUE(ActivityDataManager::HasNews(WelfareRewardUIType::ACTIVITYCAN));
}

TEST_F(Midweeks, TheMarketsTabLeadsThere) {
  ASSERT_TRUE(Arrive("2026-12-26 12:00:00", 137, 0));
  EventHub::Open(WelfareRewardUIType::ACTIVITYDECOM, "");
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(PageOf("btn_GoDecom")); }));
  drive::Run(1);
  drive::Picture("midweek_market");
  ASSERT_TRUE(Tap(PageOf("btn_GoDecom")->Get<ClickDad>()));
  EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_DecompositionEquip>::IsLifeOn(true); }));
  drive::Run(2);
  drive::Picture("midweek_market_open");
}

// What the list of events tells, the card promises and the purse gets.
TEST_F(Midweeks, DoubleGold) {
  ASSERT_TRUE(Arrive("2026-12-22 12:00:00", 130, 0));
  SingleView<ViewTiny_Activity>::Instance()->Open();
  drive::Run(1);
  drive::Picture("double_gold_row");
  const auto rows = SingleView<ViewTiny_Activity>::Living()->node()->AllBelow<ActItem>();
  // The double gold is the last row of the list on this day.
  ASSERT_TRUE(Tap(rows.back()->node()->FindDeep("ReturnToActivitySceneBtn")->Get<ClickDad>()));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_DoubleGolds>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture("double_gold");
  drive::Back();
  drive::Run(1);
  EXPECT_TRUE(SingleView<ViewTiny_Activity>::IsLifeOn(true));
  // The list is closed before the trip, so that it doesn't lie over the water.
  SingleView<ViewTiny_Activity>::Living()->Out();

  ZqUtil::GoFishing(1, false, true, "");
  ASSERT_TRUE(GetReady());
  ASSERT_TRUE(Land("Fish_01_01_01"));
  int answers = 0;
  // Used as a pause: the condition first holds when it is asked for the 21st time. The catch must
  // reach the server before the clock jumps past the end of the event, or it would count as caught
  // afterwards.
  drive::Until([&answers] { return ++answers > 20; });  // the server knows of it
  server::Order(server, "clock 2026-12-25 00:00:10");   // when the event ends
  drive::Run(4);
  drive::Tap({0, -500});  // the photo of a new species
  // Searches hidden nodes too, because the photo comes before the card is shown.
  const auto card = [] { return IViewInGame_Success::Current()->node()->Below<CatchCard>(Node::Inactive); };
  ASSERT_TRUE(drive::Until([card] { return card()->m_btnSell->node()->active(); }));
  drive::Run(1);
  drive::Picture("double_gold_card");
  // The result holds the gold before doubling. With 50 there, the card must say "+100" and the
  // sale must add 100, even though the event has ended since the catch.
  const int before = Gold(), plain = zq_UserInfo::m_latestFishRes->RewardGold;
  EXPECT_EQ("+" + std::to_string(2 * plain), card()->node()->FindDeep("m_lblGold")->Get<Label>()->text());
  ASSERT_TRUE(Tap(card()->m_btnSell));
  EXPECT_TRUE(drive::Until([&] { return Gold() == before + 2 * plain; })) << Gold() - before << " " << plain;
}

TEST(Autumn, SwitchesAreOnByName) {
  // The name appears twice, and the entry with 1 is enough although one with 0 follows. A 2 does
  // not count as on, and neither does a name that is missing.
  AutumnActData::m_ListAutumnAc = {{"BGoldTen", 1}, {"BGoldTen", 0}, {"Baptize", 2}};
  EXPECT_TRUE(AutumnActData::AO(AutumnActData::BGold10));
  EXPECT_FALSE(AutumnActData::AO(AutumnActData::Baptize));
  EXPECT_FALSE(AutumnActData::AO(AutumnActData::FishGUp));
}

using enum WelfareRewardUIType;
// Languages and screen widths are spread over the events instead of being tried in every
// combination, which would start the game far more often. The first argument is empty, so the
// names of the tests get no prefix.
INSTANTIATE_TEST_SUITE_P(
    , EachEventShop,
    ::testing::Values(Week{133, COLLECT_NEWYEAR, "2027-01-04 12:00:00", 4, 1, "ChineseSimplified", 540},
                      Week{134, ACTIVITYSPECIALFISH, "2027-01-11 12:00:00", 15, 1, "Indonesian", 852},
                      Week{135, ACTIVITYSPECIALFISH, "2027-01-25 12:00:00", 5, 2, "Indonesian", 524},
                      Week{136, ACTIVITYSPECIALFISH, "2027-02-13 12:00:00", 5, 2, "ChineseSimplified", 852},
                      Week{150, ACTIVITYCNGREEN, "2027-01-05 12:00:00", 3, 4, "English", 524}),
    ::testing::PrintToStringParamName());

}  // namespace
}  // namespace game
