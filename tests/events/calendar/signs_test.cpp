// Signing in day by day, from the harbour: first for jewels, then until the mermaid comes.
#include <gmock/gmock.h>

#include "aquarium/sim/AquaSave.h"
#include "boot/View_GameStartLoading.h"
#include "data/tables/EquipmentTables.h"
#include "data/tables/EventTables.h"
#include "data/zq_PropCommon.h"
#include "events/calendar/JewelSignActivity.h"
#include "events/calendar/ViewTiny_SevenDaysSign.h"
#include "events/framework/ActItem.h"
#include "events/framework/Commondata_Act.h"
#include "events/framework/EventHub.h"
#include "events/framework/ViewTiny_Activity.h"
#include "fishing/FishingScene.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/coupons.h"
#include "net/session/Ask.h"
#include "net/transport/records/EventRecords.h"
#include "server/played.h"
#include "ui/button/ClickDad.h"
#include "ui/icon/IconItem.h"
#include "ui/mask/View_Masks.h"

namespace game {
namespace {

// Takes a level 14 player through two sign-ins that follow one another. The jewels run from 6 to
// 19 March and the mermaid from 20 March to 2 April, each for 14 days out of 28. Arrive() writes
// the save and the events before the game starts, and Day() then counts from 6 March: Day(0) to
// Day(13) belong to the jewels, Day(14) and the days after it to the mermaid.
struct SignIns : StartedGame {
  bool Arrive() {
    const std::string save =
        R"({"Base":{"Exp":8000,"Level":14},"Aqua":{"id":"Aqua_01_01","a":["Aqua_01_01"],"p":{"Aqua_01_01":[]}},"PlayData":{"CastingCnt":99,"CatchCnt":30,"CatchCntSTwo":3,"IsSkipTut":1,"MaxPlaceIdx":2}})";
    const std::string events = R"({"activities":[
        {"kind":14,"status":12,"start":"2024-03-06 00:00:00","days":14,"every":28,"level":6},
        {"kind":16,"status":1016,"start":"2024-03-20 00:00:00","days":14,"every":28,"level":3,"icon":"board_mermaid"}]})";
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, Bytes(save.begin(), save.end()));
    Files::MakeFolder(server.board);
    Files::Write(server.board + "/activities.json", Bytes(events.begin(), events.end()));
    server::Order(server, "player " + file);
    if (!Start()) return false;
    const bool isThere = drive::Until([] { return !View_GameStartLoading::Instance; });
    drive::Run(6);
    return isThere;
  }
  // By the server's clock, from 6 March on.
  void Day(int number) {
    const DateTime day = DateTime(2024, 3, 6, 12).AddDays(number);
    server::Order(server, "clock " + day.Text("yyyy-MM-dd HH:mm:ss"));
    // The order goes to the server, and the game's own clock follows later, so its date is waited
    // for before a test looks at the new day.
    EXPECT_TRUE(drive::Until([day] { return ToolTime::SerTimeNewest.date() == day.date(); }));
    drive::Run(1);
  }
  static bool TapWhenFree(const drive::Place& place) {
    return drive::Until([&place] { return drive::Tap(place); });
  }
  template <class T>
  static Ref<T> There() {
    return Node::FindType<T>();
  }
  // A missing button counts as closed, just like a disabled one. Where that matters, a test has to
  // look for the page as well, as HaveNoSignWhenTheyAreOver does at its end.
  static bool IsOpen(const char* name) {
    const Ref<Node> button = Node::FindActive(name);
    return button && button->Get<ClickDad>()->isEnabled();
  }
  static bool IsInTank() {
    const Ptr<PsionicFish> tank = zq_UserInfo::m_dicPsionicFish.value("Aqua_01_01");
    return tank && tank->_PsionicFishInfo.contains("Ie_Mermaid");
  }
  // Counts the cells whose goComplete shows, each true adding 1. The page has to be open, as the
  // result of There() is used without a check.
  static int Signed() {
    int count = 0;
    for (const auto& day : There<JewelSignActivity>()->node()->AllBelow<JewelSignDay>()) {
      count += day->node()->FindDeep("goComplete")->active();
    }
    return count;
  }
};

TEST_F(SignIns, PayForFourWeeks) {
  ASSERT_TRUE(Arrive());
  const SaveData_User& player = *zq_UserInfo::UserData();
  const int jewels = player.m_nCash(), gold = player.m_nGold();
  for (int day = 1; day <= 12; ++day) {
    Day(day);
    // The page is opened on day 1 and, having been closed after day 7, again on day 8. On the
    // other days it stays open over midnight and has to turn to the new day by itself.
    if (day == 1 || day == 8) {
      ASSERT_TRUE(TapWhenFree(Node::FindActive("hub_events")->Below<ClickDad>()));
      drive::Run(1);
      EventHub::Open(WelfareRewardUIType::JEWEL_SIGN, "");  // the windows take turns with what they show first
    }
    ASSERT_TRUE(drive::Until([] { return static_cast<bool>(There<JewelSignActivity>()); })) << day;
    EXPECT_TRUE(drive::Until([day] { return Signed() == day - 1 && IsOpen("m_btnSign"); })) << day;
    drive::Run(1);
    if (day == 1 || day == 11) drive::Picture("sign_" + std::to_string(day));
    if (day == 5) server::Order(server, "once close ReqSign");  // the answer is lost, and comes with the next request
    EXPECT_TRUE(TapWhenFree(Node::FindActive("m_btnSign"))) << day;
    EXPECT_TRUE(drive::Until([day] { return Signed() == day; }));
    EXPECT_FALSE(IsOpen("m_btnSign"));
    drive::Run(0.2F);
    if (day == 1 || day == 12) drive::Picture("signed_" + std::to_string(day));
    if (day != 7 && day != 12) continue;
    drive::Back();
    drive::Run(2);
  }
  EXPECT_EQ(jewels + 120, player.m_nCash());
  EXPECT_EQ(gold + 3000, player.m_nGold());
  EXPECT_EQ(80, ZqUtil::GetBestCoupon("Shop_Box_A_1")->Discount);

  for (int day = 14; day <= 20; ++day) {
    Day(day);
    if (day == 14) {
      drive::Picture("sign_house");
      ASSERT_TRUE(TapWhenFree(Node::FindActive("m_btnActivity")));
      drive::Run(1);
      drive::Picture("sign_list");
      const auto events = There<ViewTiny_Activity>()->node()->AllBelow<ActItem>();
      ASSERT_EQ(2U, events.size());  // the season is there too
      ASSERT_TRUE(TapWhenFree(events.back()->node()->FindDeep("ReturnToActivitySceneBtn")));
      drive::Run(1);
      EXPECT_FALSE(SingleView<ViewTiny_Activity>::IsLifeOn(true));
    }
    ASSERT_TRUE(drive::Until([] { return IsOpen("m_btnReward7"); })) << day;
    if (day == 14 || day == 20) drive::Picture("mermaid_" + std::to_string(day));
    if (day == 16) server::Order(server, "once close ReqPFishSignIn");
    EXPECT_TRUE(TapWhenFree(Node::FindActive("m_btnReward7"))) << day;
    EXPECT_TRUE(drive::Until([] { return !IsOpen("m_btnReward7"); })) << day;
  }
  drive::Picture("mermaid_all");
  // The mermaid is first kept in IdleAqua. At the end the test moves her to the tank Aqua_01_01,
  // which is where IsInTank() looks.
  const auto mermaid = zq_UserInfo::m_dicPsionicFish.at("IdleAqua")->_PsionicFishInfo.value("Ie_Mermaid");
  ASSERT_TRUE(mermaid);
  EXPECT_EQ(1, mermaid->Star);
  drive::Back();
  drive::Run(1);
  EXPECT_TRUE(SingleView<ViewTiny_Activity>::IsLifeOn(true));
  drive::Back();
  drive::Run(1);

  ASSERT_TRUE(TapWhenFree(Node::FindActive("Menu")->FindDeep("m_btnAqua")));
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "Aquarium"; }));
  drive::Run(4);
  EXPECT_TRUE(TapWhenFree(Node::FindActive("GoSylphlikeFish")));
  drive::Run(2);
  drive::Picture("mermaid_idle");
  EXPECT_TRUE(TapWhenFree(Node::FindActive("Ie_Mermaid")->FindDeep("m_BtnFishInfo")));
  drive::Run(2);
  EXPECT_TRUE(TapWhenFree(Node::FindActive("m_PutInOrOut")));
  EXPECT_TRUE(drive::Until([] { return IsInTank(); }));
  drive::Run(2);
  drive::Picture("mermaid_tank");
}

// He looks at its page, and has left some of its days.
TEST_F(SignIns, HaveNoSignWhenTheyAreOver) {
  ASSERT_TRUE(Arrive());
  // Day(13) is 19 March, the last day of the jewels. The clock is then set two seconds before
  // midnight and left to run, and the button and the icon's sign have to go without a tap or a
  // restart.
  Day(13);
  EventHub::Open(WelfareRewardUIType::JEWEL_SIGN, "");
  ASSERT_TRUE(drive::Until([] { return IsOpen("m_btnSign"); }));
  const Ref<Node> sign = There<JewelSignIconCtr>()->node()->FindDeep("m_CanReceiveObj");
  EXPECT_TRUE(sign->active());
  server::Order(server, "clock 2024-03-19 23:59:58");
  EXPECT_TRUE(drive::Until([] { return !IsOpen("m_btnSign"); }));
  EXPECT_TRUE(drive::Until([sign] { return !sign->active(); }));
  EXPECT_TRUE(There<JewelSignActivity>());
}

TEST_F(SignIns, HoldNobodyUpForASlowServer) {
  ASSERT_TRUE(Arrive());
  server::Order(server, "slow 8000 ReqPFishSignInfo");
  SingleView<ViewTiny_SevenDaysSign>::Instance()->Open();
  drive::Run(9);
  for (int second = 0; second < 15; ++second) {
    drive::Run(1);
    EXPECT_FALSE(View_Masks::IsShowWait()) << second;
  }
}

// The server's rules, between two midnights.
struct SignRules : PlayedWindows {
  SignRules() {
    Play([](SaveData& save) { save.Base.Level = 6; });
  }
  // Puts an event on the server that begins on 7 March 2024, lasts for the given days and comes
  // again after the given interval. It asks for level 6, which the constructor has given the
  // player.
  void Run(CallBoardCSProtocal kind, int status, double days, double every) {
    const auto event = Ptr<server::Activity>::New();
    event->kind = kind;
    event->status = status;
    event->start = "2024-03-07 00:00:00";
    event->days = days;
    event->every = every;
    event->level = 6;
    peer().realm.activities.Add(event);
  }
  // What the server answers, by its states.
  template <class Request, class Reply>
  static std::vector<int> States(int times = 1) {
    // The requests go out together, without waiting for one another, so two of them act like a
    // double tap. The answers write into this local list, so the wait has to come before the
    // return. A missing answer shows as a shorter list.
    std::vector<int> states;
    for (int i = 0; i < times; ++i) {
      Ask<Request, Reply>({}, [&states](const Reply& reply) { states.push_back(reply.State); });
    }
    drive::Run(0.2F);
    return states;
  }
  static void GoTo(int day, int hour = 12) { ToolTime::SerTimeNewest = DateTime(2024, 3, day, hour); }
};

TEST_F(SignRules, PayOnceADayAndBeginAnewWithEachRun) {
  using States = std::vector<int>;
  // The alias above hides the method States(), so it is called with its class.
  const auto sign = [](int times = 1) { return SignRules::States<proto::ReqSign, ResRevSign>(times); };
  // Four days out of seven, so the runs are 7 to 10 March and 14 to 17 March. Three days pay,
  // which leaves 10 March empty although the event is still on. On 14 March the count begins anew
  // with the first day's 10 jewels, which makes 20 in all.
  Run(CallBoardCSProtocal::DailyReward30, 3, 4, 7);
  const UserBase& base = save().Base;
  const int jewels = base.Jewel, gold = base.Gold;
  save().Base.Level = 5;
  EXPECT_EQ(States{0}, sign());
  save().Base.Level = 6;
  EXPECT_EQ((States{1, 0}), sign(2));
  EXPECT_EQ(jewels + 10, base.Jewel);
  for (const int day : {8, 9}) {
    GoTo(day);
    EXPECT_EQ(States{1}, sign()) << day;
  }
  EXPECT_EQ(gold + 1000, base.Gold);
  for (const int day : {10, 12}) {  // its three days are over, then the event
    GoTo(day);
    EXPECT_EQ(States{0}, sign()) << day;
  }
  GoTo(14);
  EXPECT_EQ(States{1}, sign());
  EXPECT_EQ(jewels + 20, base.Jewel);
}

TEST_F(SignRules, EachDayShowsWhatItPays) {
  const auto cell = Resources::Make("View/VTiny/events/JewelSignDay", Popups())->Get<JewelSignDay>();
  const auto& [look, row] = *zq_PropCommon::m_dicPropSkin.begin();
  struct Case {
    std::string id;
    int count, minutes;
    std::string picture, told, coupon;
  };
  // The jewels' picture changes at 60 and at 680, so both sides of each step are tried.
  // D_Rod_0002_01 borrows the rod's picture but shows a bare number, where the rod shows +1. For a
  // coupon the number after the colon decides: 80 gives the discount text, 0 the one for free.
  for (const Case& one : {Case{"Ie_gold_01", 1000, 0, "Ie_gold_01", "1000", ""},
                          {"Ie_jewel_01", 59, 0, "Icon_4_1", "59", ""},
                          {"Ie_jewel_01", 60, 0, "Icon_4_2", "60", ""},
                          {"Ie_jewel_01", 679, 0, "Icon_4_3", "679", ""},
                          {"Ie_jewel_01", 680, 0, "Icon_4_4", "680", ""},
                          {"Rod_0002_01", 1, 0, "Rod_0002_01", "+1", ""},
                          {"D_Rod_0002_01", 5, 0, "Rod_0002_01", "5", ""},
                          {"Line_0003_01", 20, 0, "Line_0003_01", "20", ""},
                          {look, 1, -1, row->m_strIcon, "Permanent", ""},
                          {"Coupons_Shop_Box_A_10:80", 1, 0, "", "1", "_ItemList_discount"},
                          {"Coupons_Shop_Box_A_1:0", 1, 0, "", "1", "_Free"}}) {
    // One cell takes all the rows in turn, so what the last one left has to go: m_boxNum, shown
    // for the coupon ending in 10:80, must be hidden again for the next.
    cell->SetDaily({1, 1, one.count, one.id, one.minutes});
    const auto icon = cell->node()->FindDeep("IconSpr")->Get<IconItem>();
    if (!one.picture.empty()) EXPECT_EQ(one.picture, icon->spriteName());
    EXPECT_EQ(one.told, TextOf(cell->node(), "Count")) << one.id;
    EXPECT_EQ(one.coupon, TextOf(cell->node(), "m_couponNum")) << one.id;
    EXPECT_EQ(one.id.ends_with("10:80"), cell->node()->FindDeep("m_boxNum")->active()) << one.id;
  }
}

// The answer is lost with the line, and comes when the next day can be signed already.
TEST_F(SignRules, ALateAnswerLeavesTheNextDayOpen) {
  Run(CallBoardCSProtocal::DailyReward30, 12, 14, 28);
  // The game's side of the event is made by hand and has to match the server's: the same status,
  // 12, and an end at 7 March + 14 days = 21 March.
  const auto event = Ptr<ActivityItemData>::New();
  event->status = 12;
  event->overtime = DateTime(2024, 3, 21);
  const auto page = Resources::Make("View/VTiny/events/JewelSignActivity", Popups())->Get<JewelSignActivity>();
  page->Show(event);
  GoTo(7, 23);
  drive::Run(0.2F);
  // The tap falls on 7 March at 23:00 and its answer comes on the 8th. The server must have
  // counted one day, and the button must be open for the second.
  peer().losesOneIn = 1;
  page->OnSign();
  drive::Frames();
  peer().losesOneIn = 0;
  GoTo(8, 0);
  drive::Run(20);
  EXPECT_EQ(1, save().Sign.SignDay);
  EXPECT_EQ(save().Base.Jewel, zq_UserInfo::UserData()->m_nCash());
  EXPECT_TRUE(page->node()->FindDeep("m_btnSign")->Get<ClickDad>()->isEnabled());
  EXPECT_EQ("_Sign_In", TextOf(page->node()->FindDeep("m_btnSign"), "text"));

  // No answer comes at all. The next tap finds the day signed, and the page shows it.
  peer().losesOneIn = 1;
  peer().losesRepeated = true;
  Random::Draws({0, 0.9, 0, 0.9});  // for good
  page->OnSign();
  drive::Run(40);
  peer().losesOneIn = 0;
  // The server has the second day, though the page has heard nothing and still offers it. The next
  // tap brings the page up to date.
  EXPECT_EQ(2, save().Sign.SignDay);
  page->OnSign();
  drive::Run(1);
  EXPECT_FALSE(page->node()->FindDeep("m_btnSign")->Get<ClickDad>()->isEnabled());
  EXPECT_EQ("_Signed", TextOf(page->node()->FindDeep("m_btnSign"), "text"));
}

TEST_F(SignRules, BringTheMermaidOnceAndThenHerParts) {
  using States = std::vector<int>;
  const auto claim = [] { return SignRules::States<proto::ReqPFishSignIn, ResPSignData>(); };
  Run(CallBoardCSProtocal::DailyReward7, 1016, 7, 7);
  for (int day = 8; day < 28; ++day) {  // a day late, so that he goes on in the next run, and begins anew in the third
    GoTo(day, 23);
    // The runs are 7 to 13, 14 to 20 and 21 to 27 March. He starts on the 8th, so his seventh
    // claim falls on the 14th and brings the mermaid (1); the rest of that run gives nothing (0).
    // From the 21st he claims anew, and the seventh, on the 27th, brings parts because he has her
    // already (2). The days that lead up to a seventh claim answer 3. A second claim on the same
    // day is refused.
    const int expected = day == 14 ? 1 : day == 27 ? 2 : day > 14 && day < 21 ? 0 : 3;
    EXPECT_EQ(States{expected}, claim()) << day;
    EXPECT_EQ(States{0}, claim()) << day;
  }
  EXPECT_EQ(10, save().Psionic->PsionicAqua->at("IdleAqua").at("Ie_Mermaid")->Debris);
}

}  // namespace
}  // namespace game
