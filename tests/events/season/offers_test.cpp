// What the season pass tells by itself and sells, as a player meets it.
#include "core/ToolTime.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/season/ViewTiny_SeasonTheory.h"
#include "fishing/FishingScene.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "payment/paying.h"
#include "platform/Till.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
namespace {

using server::Order;

// Plays the season pass through its notice, its windows and the till, with payments that are
// refused, lost on the line or late. A test picks a saved player first, then ArriveAtNotice starts
// the game and clears the way to the notice, and Enter goes on to the season's window. Purchases
// are judged by State, which puts the player's season into one line of text, and Becomes waits for
// that line. The late payments also need the clock moved by order, and CloseTheGame before a
// second start.
class SeasonOffers : public StartedGame {
 protected:
  // The till is set before the game starts, so the first purchase already goes to the test
  // server's payments.
  SeasonOffers() { Till::Use(server.payments()); }

  static Ref<Node> Part(std::string_view name) { return Node::FindActive(name); }
  static bool Tap(const Ref<Node>& part) {
    drive::Run(0.6F);
    const bool isTapped = part && drive::Tap(part);
    drive::Run(0.6F);
    return isTapped && drive::Until([] { return !View_Masks::IsLock(); });
  }
  // Waits before it looks the part up, since the part may still be on its way in. The other Tap
  // then waits again, which makes 1.2 seconds before the touch.
  static bool Tap(std::string_view name) {
    drive::Run(0.6F);
    return Tap(Part(name));
  }
  static bool Shows(std::string_view window) {
    return drive::Until([window] { return UI_ViewPool::IsLifeOn(window, true) && !View_Masks::IsLock(); });
  }
  // And back.
  static void SeeStore() {
    const Ref<ViewInner_CommTops> bar = ViewInner_CommTops::Instance();
    // A failed assertion leaves just this function. The test goes on, but is marked as failed.
    ASSERT_TRUE(drive::Tap(bar->m_btnJewel) && Shows("ViewTiny_RandomStore"));
    drive::Run(1);
    EXPECT_TRUE(drive::Tap(bar->node()->FindDeep("m_btnBack")));
    drive::Run(1);
  }
  static bool IsHome() {
    return drive::Until([] { return ViewInner_CommTops::IsInMain() && !View_Masks::IsLock(); });
  }
  // All else that opens by itself is put away.
  bool ArriveAtNotice(std::string_view notice) {
    if (!Arrive()) return false;
    // Thirty rounds of half a second give the notice about 15 seconds to come up.
    constexpr int most = 30;
    for (int i = 0; i < most && !UI_ViewPool::IsLifeOn(notice, true); ++i) {
      const Ref<IView_Tiny> top = UIManager::GetTopViewTiny();
      // Nothing is closed while the queue is at the season's own entry, or the notice itself could
      // be put away before it is seen.
      if (top && !View_Masks::IsLock() && ViewQueue::CurrentQueueType() != QueueType::SeasonTheory) {
        // In the main view the top window is closed by its class name; elsewhere the top bar's way
        // out is taken.
        ViewInner_CommTops::IsInMain() ? OpenWindows::Close(ClassNameOf(*top)) : ViewInner_CommTops::TryExit();
      }
      drive::Run(0.5F);
    }
    return Shows(notice);
  }
  // To the season's window. On the first look a preview lies above it.
  bool Enter(std::string_view button) {
    const bool isThere = Tap(button) && Shows("ViewTiny_SeasonTheory");
    drive::Run(1);
    return isThere;
  }
  // The store has taken the money, and the server hasn't heard of it.
  static bool PayLate() {
    // Both halves count: the store's answer, and the line in the log that shows the game has got
    // it.
    return paying::Answer(true) && drive::Until([] { return drive::Logged("PayResult: "); });
  }
  static void CloseTheGame() {
    // Destroying the roots ends the game without any farewell, and the short run lets the
    // destruction happen before Arrive starts it again.
    for (const Ref<Node>& root : Node::Roots()) Destroy(root);
    drive::Run(0.1F);
  }

  // Gives for example "season 1, level 6, bought, taken 6", where "bought" appears for a style
  // above 0. Without a season it is empty.
  static std::string State() {
    const Ptr<SeasonTheory>& season = zq_UserInfo::UserData()->seasonTheory;
    if (!season) return "";
    return "season " + std::to_string(season->Season) + ", level " + std::to_string(season->Lv) +
           (season->Style > 0 ? ", bought" : "") + ", taken " + std::to_string(season->NReward);
  }
  static bool Becomes(const std::string& state) {
    // The state is compared again a second after it was reached, so one that is only passed
    // through fails. The comparison also prints the real state when the wait runs out.
    const bool isReached = drive::Until([&] { return State() == state; });
    drive::Run(1);
    EXPECT_EQ(state, State());
    return isReached;
  }
};

TEST_F(SeasonOffers, LeadFromTheNoticeToLevelsAndTheOtherTrack) {
  Order(server, "player " SOURCE_DIR "/tests/events/season/guide.json");
  ASSERT_TRUE(ArriveAtNotice("ViewTiny_SeasonTheoryNotice"));
  drive::Run(1);
  drive::Picture("season_notice");
  ASSERT_TRUE(Enter("m_btnGo"));
  drive::Picture("season_preview");
  ASSERT_TRUE(Tap("btnClose") && Tap("btnBuyLv"));
  // The panel starts with one level, so four taps make five: from level 1 to 6.
  for (int i = 0; i < 4; ++i) ASSERT_TRUE(Tap("btnPlus"));
  drive::Picture("season_levels");
  // A refused payment must leave the level as it was, with the panel still open for the next try.
  ASSERT_TRUE(Tap("btnBuy") && paying::Answer(false));
  EXPECT_EQ("season 1, level 1, taken 0", State());
  // The line is cut at the first report of the payment. The levels must come all the same, and the
  // panel must close.
  Order(server, "once close ReqPayResult");
  ASSERT_TRUE(Tap("btnBuy") && paying::Answer(true));
  ASSERT_TRUE(Becomes("season 1, level 6, taken 0"));
  EXPECT_FALSE(Part("SeasonTheoryBuyLv(Clone)"));

  ASSERT_TRUE(Tap("btnOneKeyReward"));
  drive::Run(1);
  drive::Picture("season_taken");
  EXPECT_EQ(4U, Part("gridAll")->childCount());
  ASSERT_TRUE(Tap("btnClose"));
  drive::Picture("season_offer");
  ASSERT_TRUE(Tap("btnClose"));
  // Called directly with the window already open, to bring up the panel for risen levels.
  SingleView<ViewTiny_SeasonTheory>::Living()->SeasonTheoryLvUpShowClick(true);
  drive::Run(1);
  drive::Picture("season_risen");
  ASSERT_TRUE(Tap("btnSeeSeasonTheory") && Shows("ViewTiny_SeasonTheoryBuy"));
  drive::Run(1);
  // Leaving the purchase window must bring back the panel it was opened from.
  ViewInner_CommTops::TryExit();
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(Part("SeasonTheoryLvUpShow(Clone)")); }));
  ASSERT_TRUE(Tap("btnSure") && Tap("btnSeasonTheoryRewardShow"));
  SeeStore();  // in place of the panel
  ASSERT_TRUE(Tap("btnSeasonTheoryRewardShow"));
  ASSERT_TRUE(Tap("btnBuySeasonTheory") && Shows("ViewTiny_SeasonTheoryBuy"));
  drive::Picture("season_track");
  SeeStore();
  // Two answers are lost in a row, for the payment and for the change of style. The player must
  // still end with the other track.
  Order(server, "once silent ReqPayResult");
  Order(server, "once silent ReqSeasonTheoryChangeStyle");
  ASSERT_TRUE(Tap("btnBuy") && paying::Answer(true));
  ASSERT_TRUE(Becomes("season 1, level 6, bought, taken 6"));
  drive::Picture("season_bought");
  EXPECT_FALSE(Part("btnBuy"));
  ASSERT_TRUE(Tap("btnSure") && Tap("btnOneKeyReward"));
  // Six more rewards, after the four taken earlier, can be had once the other track is bought.
  EXPECT_EQ(6U, Part("gridAll")->childCount());
  ASSERT_TRUE(Tap("btnClose"));
  EXPECT_FALSE(Part("SeasonTheoryGetReward(Clone)"));
  ViewInner_CommTops::TryExit();
  EXPECT_TRUE(IsHome());
  drive::Run(1);
  drive::Picture("season_home");
}

TEST_F(SeasonOffers, GiveWithTheNextStartWhatWasPaidFor) {
  Order(server, "player " SOURCE_DIR "/tests/events/season/guide.json");
  ASSERT_TRUE(ArriveAtNotice("ViewTiny_SeasonTheoryNotice"));
  ASSERT_TRUE(Enter("m_btnGo") && Tap("btnClose") && Tap("btnBuyLv") && Tap("btnPlus"));
  // The payment comes through after 60 seconds. The game is closed before that, and the next
  // start, at 12:10, finds it done.
  Order(server, "pay late 60");
  ASSERT_TRUE(Tap("btnBuy") && PayLate());
  CloseTheGame();
  Order(server, "clock 2024-03-07 12:10:00");
  ASSERT_TRUE(Arrive());
  ASSERT_TRUE(Becomes("season 1, level 3, taken 0"));
  // Five more seconds show that it isn't given twice: one tap makes two levels, so 1 becomes 3,
  // and a second time would make 5.
  drive::Run(5);
  EXPECT_EQ("season 1, level 3, taken 0", State());
}

// At its last minute, when the payment takes two more.
TEST_F(SeasonOffers, CountForTheNextSeasonAfterTheEnd) {
  Order(server, "player " SOURCE_DIR "/tests/events/season/last_day.json");
  ASSERT_TRUE(ArriveAtNotice("ViewTiny_SeasonTheoryNotice"));
  drive::Run(1);
  drive::Picture("season_last_day");
  EXPECT_EQ("[b]77", Part("lblWarnNum")->Get<Label>()->text());
  EXPECT_EQ(11U, Part("gridAdvance")->childCount());
  // Just after noon on the last day a little less than twelve hours remain.
  EXPECT_THAT(Part("lblWarn")->Get<Label>()->text(), ::testing::StartsWith("11 59 "));
  ASSERT_TRUE(Enter("m_btnReward") && Tap("btnBadgeBig"));
  Order(server, "clock 2024-03-07 23:59:00");
  // Paid at 23:59:00 and 120 seconds late, it arrives at 00:01:00, after the season's end. The
  // clock is then set ten seconds beyond that.
  Order(server, "pay late 120");
  ASSERT_TRUE(Tap("btnBuyMax") && PayLate());
  Order(server, "clock 2024-03-08 00:01:10");
  EXPECT_TRUE(Becomes("season 2, level 30, bought, taken 0"));
  drive::Run(1);
  drive::Picture("season_paid_late");
  // A second start shows that the server has kept the purchase for the new season, and that it
  // isn't only on the screen.
  CloseTheGame();
  ASSERT_TRUE(Arrive());
  EXPECT_TRUE(Becomes("season 2, level 30, bought, taken 0"));
}

TEST_F(SeasonOffers, TellOfTheSecondSeason) {
  drive::Frames();  // the clocks are the test's from now on
  Order(server, "clock 2024-03-10 12:00:00");
  Order(server, "player " SOURCE_DIR "/tests/events/season/last_day.json");
  ASSERT_TRUE(ArriveAtNotice("ViewTiny_SeasonTheoryNoticeOld"));
  drive::Run(1);
  drive::Picture("season_two");
  EXPECT_EQ("When: 10/03/2024 00:00 - 17/03/2024 00:00", Part("lblTime")->Get<Label>()->text());
  ASSERT_TRUE(Tap("btnRewardStandard"));
  drive::Picture("season_two_taken");
  EXPECT_EQ("season 2, level 1, taken 1", State());
  drive::Run(1);
  // This touches a point and not a part, so it goes without the waits of Tap; the second of
  // running before it takes their place.
  ASSERT_TRUE(drive::Tap({0, -500}) && Tap("btnShowTime"));
  EXPECT_FALSE(Part("goModel"));
  drive::Picture("season_two_story");
  // The first step back closes the story and shows the model again, the second leaves the notice.
  drive::Back();
  drive::Run(1);
  EXPECT_TRUE(Part("goModel"));
  drive::Back();
  EXPECT_TRUE(IsHome());
  drive::Run(1);
  EXPECT_FALSE(ViewQueue::IsHaveQueue(QueueType::SeasonTheory));
}

TEST_F(SeasonOffers, NameThePlayersDays) {
  Order(server, "player " SOURCE_DIR "/tests/events/season/guide.json");
  ASSERT_TRUE(Arrive());
  // The player's clock is five hours behind the server's, so midnight on 7 March there is 19:00 on
  // 6 March here. It is set before the window is made, which writes the dates.
  ToolTime::LocalZoneOffset(ToolTime::SerZoneOffset() - 5 * 3600);
  const Ref<IView_Tiny> notice = UI_ViewPool::GiveTinyUI("ViewTiny_SeasonTheoryNotice");
  EXPECT_EQ("06/03/2024~13/03/2024", notice->node()->FindDeep("lblTime")->Get<Label>()->text());
}

TEST_F(SeasonOffers, LetGoOfTheBarWithTheBackKey) {
  Order(server, "player " SOURCE_DIR "/tests/events/season/guide.json");
  ASSERT_TRUE(ArriveAtNotice("ViewTiny_SeasonTheoryNotice"));
  drive::Run(1);
  drive::Back();
  EXPECT_TRUE(IsHome());
  drive::Run(1);
  drive::Picture("season_declined");
  // Both must be false: a notice that is closed but still queued would hold up what comes after
  // it.
  EXPECT_FALSE(OpenWindows::IsSeasonTheoryNotice() || ViewQueue::IsHaveQueue(QueueType::SeasonTheory));
}

}  // namespace
}  // namespace game
