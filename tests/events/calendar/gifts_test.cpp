// What the hub of gifts gives, from the tap in the harbour or at the water to the page, and back.
#include "data/tables/ShopTables.h"
#include "debug/Beginner.h"
#include "engine/widgets.h"
#include "events/calendar/EnergyTime.h"
#include "events/calendar/FreeGift1.h"
#include "events/calendar/IconFreeGift.h"
#include "events/calendar/SignLandDayUI.h"
#include "events/calendar/SignLandManager.h"
#include "events/framework/EventHub.h"
#include "events/framework/ViewTiny_WelfareMainUImanager.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/results/QuickRound.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/icons/IBaseIcon.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/Ask.h"
#include "tutorial/Guided.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/popup/ViewQueue.h"

namespace game {
namespace {

using Hub = ViewTiny_WelfareMainUImanager;

// Plays the hub of gifts against a server that is ruled by written orders. Save() has to run
// before the game starts, since the login brings what it writes. After that At() moves the clock,
// Enter() opens the hub by an icon and Leave() goes back out. Buttons and labels are found by the
// names of their nodes.
struct GiftHub : QuickRound {
  // At that time of 7 March 2024, by default on the player's third day.
  void Save(const char* time, const std::string& base, const std::string& created = "2024-03-05 15:00:00") {
    // The base text is put into the Base object as it stands, so it has to be members without the
    // braces around them, such as "Level":14,"Exp":9000.
    const std::string save =
        R"({"Base":{)" + base +
        R"(},"PlayData":{"TutRace":"2024-03-01 10:00:00","CastingCnt":99,"CatchCnt":30,"CatchCntSTwo":3,"IsSkipTut":1,
        "MaxPlaceIdx":2,"CreateTime":")" +
        created + R"("}})";
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    Files::Write(file, save);
    Files::MakeFolder(server.board);
    Files::Write(server.board + "/activities.json",
                 R"({"activities":[{"kind":12,"status":1012,"start":"2024-01-01 00:00:00","days":36500}]})");
    server::Order(server, "player " + file);
    drive::Frames();  // the clock of tests begins
    At(time);
  }
  // A bare time has 8 characters and gets 7 March 2024 put before it; anything longer is taken as
  // date and time. So "10:59:59" becomes "2024-03-07 10:59:59", while "2024-03-08 12:00:00" stays
  // as it is.
  void At(const std::string& time) const {
    server::Order(server, "clock " + (time.size() > 8 ? time : "2024-03-07 " + time));
  }
  // Taps again until a tap is taken, so a window that still moves or a mask that still lies above
  // only delays it. False when the waiting ends without one.
  static bool TapWhenFree(const drive::Place& place) {
    return drive::Until([&place] { return drive::Tap(place); });
  }
  static Ref<Node> Icon(const char* name) { return Node::FindActive(name); }
  static bool Shows(const char* icon) { return Icon(icon)->Get<IBaseIcon>()->IsShow; }
  static bool HasNews(const char* icon) { return Icon(icon)->FindDeep("m_RedDot")->active(); }
  // An open window isn't enough: while View_Masks holds its lock, the next tap could be lost.
  static bool Enter(const char* icon) {
    const bool isTapped = TapWhenFree(Icon(icon)->Below<ClickDad>());
    return isTapped && drive::Until([] { return SingleView<Hub>::IsLifeOn(true) && !View_Masks::IsLock(); });
  }
  static Ref<Node> Part(const char* name) { return SingleView<Hub>::Living()->node()->FindDeep(name); }
  static bool IsLive(const char* button) { return Part(button)->Get<ClickDad>()->isEnabled(); }
  // What lies above it goes first.
  static void Leave() {
    // Five tries are the limit, so a window that can't be left fails the check below instead of
    // holding up the test.
    for (int i = 0; i < 5 && SingleView<Hub>::IsLifeOn(false); ++i) {
      drive::Back();
      drive::Run(2);
    }
    EXPECT_FALSE(SingleView<Hub>::IsLifeOn(false));
  }
  static int Energy() { return zq_UserInfo::UserData()->m_nEnergy(); }
};

// From before noon to the next noon, while the game runs.
TEST_F(GiftHub, FollowTheClock) {
  Save("10:59:50", R"("Level":14,"Exp":9000)");
  ASSERT_TRUE(Start());
  drive::Run(1);
  drive::Picture("gifts_morning");
  // The icon comes at 11:00, an hour ahead of the first period, while its button waits until
  // 12:00. The clock is set to the last second before each change and runs over it, so the change
  // has to be seen without a restart.
  At("10:59:59");
  EXPECT_FALSE(Shows("hub_energy"));
  EXPECT_TRUE(drive::Until([] { return Shows("hub_energy"); }));
  ASSERT_TRUE(Enter("hub_energy"));
  drive::Run(1);
  drive::Picture("gifts_energy_early");
  EXPECT_FALSE(IsLive("m_BtnVitReward"));
  EXPECT_EQ("12:00-14:00", Part("m_lblTime")->Get<Label>()->text());

  At("11:59:59");
  ASSERT_TRUE(drive::Until([] { return IsLive("m_BtnVitReward"); }));
  const int before = Energy();
  drive::Picture("gifts_energy_noon");
  EXPECT_TRUE(drive::Tap(Part("m_BtnVitReward")));
  // Tapped twice in a row, yet the 12 are given a single time, as the check of before + 12 shows.
  drive::Tap(Part("m_BtnVitReward"));
  ASSERT_TRUE(drive::Until([before] { return Energy() > before; }));
  drive::Run(0.5F);
  drive::Picture("gifts_energy_taken");
  EXPECT_EQ(before + 12, Energy());
  EXPECT_FALSE(IsLive("m_BtnVitReward"));
  EXPECT_EQ("21:00-23:00", Part("m_lblTime")->Get<Label>()->text());

  At("20:59:59");
  ASSERT_TRUE(drive::Until([] { return IsLive("m_BtnVitReward"); }));
  // The server has given the energy when the line closes, so asking again must not give it again:
  // 24 in all, not 36.
  server::Order(server, "once close ReqDailyEnergyRewardEve");  // the answer is lost with the line
  EXPECT_TRUE(drive::Tap(Part("m_BtnVitReward")));
  ASSERT_TRUE(drive::Until([before] { return Energy() > before + 12; }));
  drive::Run(0.5F);
  drive::Picture("gifts_energy_evening");
  EXPECT_EQ(before + 24, Energy());
  EXPECT_FALSE(IsLive("m_BtnVitReward"));
  Leave();
  EXPECT_TRUE(drive::Until([] { return !Shows("hub_energy"); }));

  ASSERT_TRUE(Enter("hub_calendar"));
  drive::Run(1);
  const Ref<Grid> days = SingleView<Hub>::Living()->node()->Below<NewPlayerSign>()->node()->Below<Grid>();
  // Cells are counted from 0 and days from 1. The player was created on 5 March, so 7 March is his
  // day 3, at Child(2).
  const auto sign = [&days](std::size_t day) {
    EXPECT_TRUE(TapWhenFree(days->node()->Child(day - 1)->FindDeep("m_BtnSign")));
    EXPECT_TRUE(drive::Until([&] { return days->node()->Child(day - 1)->FindDeep("m_LeadObj")->active(); }));
  };
  EXPECT_TRUE(HasNews("hub_calendar"));
  drive::Picture("gifts_calendar");
  sign(3);
  drive::Run(0.5F);
  drive::Picture("gifts_calendar_signed");
  EXPECT_FALSE(HasNews("hub_calendar"));
  // One request stays unanswered around midnight, and the calendar must turn to the new day all
  // the same.
  server::Order(server, "once silent ReqDailyEnergyGetBool");
  At("23:59:59");
  EXPECT_TRUE(drive::Until([] { return HasNews("hub_calendar"); }));
  EventHub::Open(WelfareRewardUIType::THRITY_DAY_SIGN, "");  // signing has led on to the cards
  drive::Run(0.5F);
  EXPECT_TRUE(days->node()->Child(3)->FindDeep("m_EffectObj")->active());
  sign(4);
  Leave();
  At("2024-03-08 12:00:00");
  EXPECT_TRUE(drive::Until([] { return Shows("hub_energy") && HasNews("hub_energy"); }));
}

TEST_F(GiftHub, WaitOneAfterTheOther) {
  Save("08:00:00", R"("Level":10,"Exp":3600,"Energy":10)", "2023-03-05 15:00:00");  // level 10, and no newcomer
  ASSERT_TRUE(Start());
  drive::Run(1);
  drive::Picture("presents_house");
  EXPECT_FALSE(Shows("hub_calendar"));
  // Opens the present that is next and gives its title back. The title is read before the tap,
  // which may change the page.
  const auto take = [](const char* picture) {
    EXPECT_TRUE(TapWhenFree(UI_HouseMenu::Instance->node()->FindDeep("m_freeGift")));
    EXPECT_TRUE(drive::Until([] { return SingleView<Hub>::IsLifeOn(true) && !View_Masks::IsLock(); }));
    drive::Run(1);
    drive::Picture(picture);
    const std::string title = Part("m_GiftTitle")->Get<Label>()->text();
    EXPECT_TRUE(drive::Tap(Part("m_ReceiveGift")));
    return title;
  };
  const int jewels = zq_UserInfo::UserData()->m_nCash();
  // The first answer gets lost, and the 10 jewels must still be paid just once. The second present
  // adds 15, which makes the 25 below.
  server::Order(server, "once close ReqFreeSpecialGift");
  EXPECT_EQ("Lv. 5 gift", take("presents_five"));
  EXPECT_TRUE(drive::Until([jewels] { return zq_UserInfo::UserData()->m_nCash() == jewels + 10; }));
  drive::Run(1);
  drive::Picture("presents_taken");
  EXPECT_FALSE(IsLive("m_ReceiveGift"));
  Leave();
  EXPECT_EQ("Lv. 10 gift", take("presents_ten"));
  EXPECT_TRUE(drive::Until([jewels] { return zq_UserInfo::UserData()->m_nCash() == jewels + 25; }));
  Leave();
  // At level 10 the third present can be looked at but not taken, so the jewels stay at + 25.
  EXPECT_EQ("Lv. 15 gift", take("presents_fifteen"));  // which is too early
  drive::Run(1);
  EXPECT_EQ(jewels + 25, zq_UserInfo::UserData()->m_nCash());
  Leave();
  EXPECT_TRUE(ViewInner_CommTops::IsInMain());
}

// The server has given it, and both its answers got lost.
TEST_F(GiftHub, APresentThatHeHasIsOfferedNoMore) {
  Save("08:00:00", R"("Level":9,"Exp":2900)", "2023-03-05 15:00:00");
  ASSERT_TRUE(FishingScene::Enter());
  drive::Run(1);
  const Ref<Node> icon = ViewInner_InGame::Instance->icon_FreeGift->node();
  const auto isReady = [&icon] { return icon->FindDeep("glow")->active(); };
  EXPECT_TRUE(isReady());
  for (int i = 0; i < 2; ++i) server::Order(server, "once silent ReqFreeSpecialGift");
  EXPECT_TRUE(TapWhenFree(icon));
  EXPECT_TRUE(drive::Until([] { return SingleView<Hub>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(Part("m_ReceiveGift")));
  // The next present is now the one for level 10, so the first counts as taken. At level 9 that
  // one is too early, and the icon at the water no longer glows.
  EXPECT_TRUE(drive::Until([] { return PreStart::Instance->Lv == 10; }));
  Leave();
  EXPECT_FALSE(isReady());
}

// The save comes while he fishes.
TEST_F(GiftHub, APresentThatHeHasLeavesTheWater) {
  Save("08:00:00", R"("Level":9,"Exp":2900)", "2023-03-05 15:00:00");
  ASSERT_TRUE(FishingScene::Enter());
  const Ref<Node> glow = ViewInner_InGame::Instance->icon_FreeGift->node()->FindDeep("glow");
  EXPECT_TRUE(glow->active());
  // Asked past the hub and without a handler, so the glow doesn't go out by way of the page.
  // Doubt() then has the save fetched, and that is what the icon has to follow.
  Ask<proto::ReqFreeSpecialGift, std::string>(
      {{"FreeGiftID", PreStart::Instance->m_rewardData->m_ID}, {"GiftState", "1"}}, {});
  NetLogin::Doubt();
  drive::Run(1);
  EXPECT_FALSE(glow->active());
}

// Fishes on to level 5, is led to his present and back, and casts again.
TEST_F(GiftHub, TheFirstPresentIsALesson) {
  Save("08:00:00", R"("Level":4,"Exp":445)");
  ASSERT_TRUE(FishingScene::Enter());
  drive::Run(1);
  ASSERT_TRUE(Land());
  Beginner player;  // answers what comes up first
  // A limit in frames, so that a lesson that doesn't come fails the test and doesn't hang it.
  constexpr int most = 3600;
  for (int i = 0; i < most && !Tut_Switch::sm_bTutFreeGift; ++i) {
    player.Step();
    drive::Frames();
  }
  ASSERT_TRUE(drive::Until([] { return bool(Guided::Target()); }));
  drive::Picture("lesson_begins");
  // Two steps, the present and the way back; then nothing of the lesson may remain: no mode, no
  // mask, no open hub.
  EXPECT_EQ((Steps{"m_ReceiveGift", "m_btnBack"}), Guided::Obey("present"));
  EXPECT_FALSE(Tut_Switch::IsTutMode());
  EXPECT_FALSE(PreStart::Instance->commonMask);
  EXPECT_FALSE(SingleView<Hub>::IsLifeOn(false));
  drive::Picture("lesson_ends");
}

TEST_F(GiftHub, ARefusedPresentHoldsNobody) {
  Save("08:00:00", R"("Level":5,"Exp":460)");
  // The request for the present is refused, so the lesson can't end by a present given. It has to
  // let go of the player all the same, mask included, and leave him able to cast.
  server::Order(server, "state -10 ReqFreeSpecialGift");
  ASSERT_TRUE(FishingScene::Enter());
  ASSERT_TRUE(drive::Until([] { return bool(Guided::Target()); }));
  drive::Run(1);
  drive::Tap(Vec2(PreStart::Instance->commonMask->node()->FindDeep("mainHand")->position()));
  EXPECT_TRUE(drive::Until([] { return !Tut_Switch::IsTutMode() && !PreStart::Instance->commonMask; }));
  drive::Run(1);
  drive::Picture("present_refused");
  drive::Tap({0, -140});  // what the server says
  drive::Run(1);
  Leave();
  EXPECT_TRUE(drive::Until([] { return IsReady(); }));
}

// The calendar comes up by itself while today can be signed, and the lesson on the next place leads through it.
TEST_F(GiftHub, TheCalendarComesByItself) {
  Save("08:00:00", R"("Level":6,"Exp":800)");
  ASSERT_TRUE(Arrive());
  ASSERT_TRUE(drive::Until([] { return SingleView<Hub>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(1);
  drive::Picture("calendar_start");
  EXPECT_EQ(WelfareRewardUIType::THRITY_DAY_SIGN, SingleView<Hub>::Living()->CurUIType());
  Leave();
  EXPECT_FALSE(ViewQueue::IsQueue());
}

}  // namespace
}  // namespace game
