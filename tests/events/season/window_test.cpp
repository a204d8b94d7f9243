// The season's window and the way to it, as a player meets them.
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "events/season/SeasonQuestWay.h"
#include "events/season/SeasonTheoryCtrl.h"
#include "events/season/SeasonTheoryQuestItem.h"
#include "events/season/ViewTiny_SeasonTheory.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/results/QuickRound.h"
#include "hub/icons/IBaseIcon.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/session/NetLogin.h"
#include "quests/QuestTarget.h"
#include "quests/QuestType.h"
#include "ui/button/ClickDad.h"
#include "ui/list/RecyclingList.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/window/OpenWindows.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

// Plays the season's window in the running game: it is opened from its icon, its buttons are
// tapped, and the state that follows is compared with the texts and signs on the screen. Part,
// Level and Quest look into the open window and need a successful Open before them, while State
// reads the game's own copy of the season. Tests lose answers or move the server's clock between
// two taps. SeasonWays at the end uses the same helpers to follow quests to other windows and
// back, from the harbour and from the water.
class SeasonWindow : public QuickRound {
 protected:
  static Ref<Node> Icon() { return Node::FindActive("hub_season"); }
  static bool HasNews() { return Icon()->FindDeep("m_RedDot")->active(); }
  static bool Open() {
    // The tap alone isn't enough: until the window stands and the lock is gone, Part and Tap can't
    // be used.
    const bool isTapped = drive::Tap(Icon()->FindDeep("btn_FirstPay"));
    return isTapped && drive::Until([] { return OpenWindows::IsSeasonTheory() && !View_Masks::IsLock(); });
  }
  static Ref<Node> Part(std::string_view name) {
    return SingleView<ViewTiny_SeasonTheory>::Living()->node()->FindDeep(name);
  }
  // And waits for the answer.
  static bool Tap(const Ref<Node>& button) {
    drive::Run(0.6F);
    // A missing button gives false. True means only that the lock has gone, not that the server
    // agreed: after lost answers it is true as well, with the old state.
    const bool isTapped = button && drive::Tap(button);
    return isTapped && drive::Until([] { return !View_Masks::IsLock(); });
  }
  static bool Tap(std::string_view button) { return Tap(Part(button)); }
  // Counts the cells from the top of the list, so it fits the level only while the list stands at
  // its beginning.
  static Ref<Node> Level(int level) { return Part("grid")->Get<RecyclingList>()->cells().at(level - 1); }
  static Ref<Node> Quest(int place) { return Part("gridQuest")->Child(place); }
  static std::string State() {
    const SeasonTheory& season = *zq_UserInfo::UserData()->seasonTheory;
    return "level " + std::to_string(season.Lv) + ", " + std::to_string(season.Exp) + ", taken " +
           std::to_string(season.NReward);
  }
};

// Each answer gets lost once, one with the whole connection, and nothing counts twice.
TEST_F(SeasonWindow, PaysOnALineThatLosesAnswers) {
  server::Order(server, "player " SOURCE_DIR "/tests/events/season/guide.json");
  ASSERT_TRUE(Start());
  drive::Picture("season_harbour");
  ASSERT_TRUE(HasNews() && Open());
  for (const char* trouble :
       {"silent ReqSeasonTheoryFreeExp", "close ReqSeasonTheoryNormalReward", "silent ReqSeasonTheoryOneKeyReward"}) {
    // Each order waits for its own request, so all three can be given ahead, and each hits one tap
    // below.
    server::Order(server, std::string("once ") + trouble);
  }
  EXPECT_TRUE(Tap("btnGetExp") && Tap("btnGetFreeExp"));
  EXPECT_EQ("level 2, 100, taken 0", State());
  drive::Picture("season_quests");
  EXPECT_FALSE(Part("goQuestNew")->active());
  EXPECT_TRUE(Tap("toggleReward") && Tap(Level(1)->FindDeep("btnRewardStandard")));
  EXPECT_EQ(5600, zq_UserInfo::UserData()->m_nGold());
  drive::Run(1);
  EXPECT_TRUE(SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true));
  drive::Picture("season_reward");
  drive::Tap({0, -500});
  drive::Run(1);
  const Ref<ViewTiny_SeasonTheory> window = SingleView<ViewTiny_SeasonTheory>::Living();
  window->SeasonTheoryGetRewardActive(false);  // the offer that follows
  EXPECT_TRUE(Tap("btnOneKeyReward"));
  window->SeasonTheoryOneKeyShowActive(false);
  // One reward was taken by the button of level 1 and one by the button for all.
  EXPECT_EQ("level 2, 100, taken 2", State());
  drive::Run(1);
  drive::Picture("season_taken");
  EXPECT_FALSE(Part("btnOneKeyReward")->active() || Part("goRewardNew")->active());

  // The server has the same.
  zq_UserInfo::UserData()->seasonTheory = nullptr;
  // The game's own copies are wiped first, so what is read after this can only have come from the
  // server.
  zq_UserInfo::UserData()->m_nGold(0);
  NetLogin::Doubt();
  ASSERT_TRUE(drive::Until([] { return static_cast<bool>(zq_UserInfo::UserData()->seasonTheory); }));
  EXPECT_EQ("level 2, 100, taken 2", State());
  EXPECT_EQ(5600, zq_UserInfo::UserData()->m_nGold());
  ViewInner_CommTops::TryExit();
  EXPECT_TRUE(drive::Until([] { return ViewInner_CommTops::IsInMain() && !View_Masks::IsLock(); }));
  EXPECT_FALSE(HasNews());
}

// No answer comes, not even to the second request: the chest is open all the same, and looks so as soon as the game
// knows.
TEST_F(SeasonWindow, ShowsWhatTheServerHasAfterALostLine) {
  server::Order(server, "player " SOURCE_DIR "/tests/events/season/guide.json");
  ASSERT_TRUE(Start());
  ASSERT_TRUE(Open() && Tap("btnGetExp"));
  // The first request and its repetition both stay without an answer, so the tap ends with the old
  // state.
  for (int i = 0; i < 2; ++i) server::Order(server, "once silent ReqSeasonTheoryFreeExp");
  ASSERT_TRUE(Tap("btnGetFreeExp"));
  EXPECT_EQ("level 1, 0, taken 0", State());
  // The chest's 100 arrive later, when the game learns the server's state by itself; no second tap
  // is made.
  EXPECT_TRUE(drive::Until([] { return State() == "level 2, 100, taken 0"; }));
  EXPECT_TRUE(Part("goFreeExpRight")->active());
  EXPECT_EQ("2", Part("lblLv")->Get<Label>()->text());
}

TEST_F(SeasonWindow, CountsWhatIsDoneAtTheWater) {
  server::Order(server, "player " SOURCE_DIR "/tests/events/season/almost.json");
  ASSERT_TRUE(Enter());
  EXPECT_FALSE(HasNews());
  ASSERT_TRUE(Land("Fish_01_01_01"));  // a rare one is talked about
  const Ref<Node> result = IViewInGame_Success::Current()->node();
  // The card is still hidden behind the catch, and would not be found without Inactive.
  const Ref<Node> sell = result->Below<CatchCard>(Node::Inactive)->m_btnSell->node();
  drive::Run(8);
  drive::Tap({0, -490});  // a photo for the book
  // The photo covers the result for a while, so both it and its button have to be back before the
  // tap.
  ASSERT_TRUE(drive::Until([&] { return result->active() && sell->active(); }));
  drive::Run(1);
  PutAwayTheDrop();
  ASSERT_TRUE(drive::Tap(sell) && drive::Until([] { return IsReady(); }));
  // The main quest pays for its first catch too.
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }));
  // Waits for the end only after the reward has been seen. In the other order this would pass at
  // once, before it came up.
  ASSERT_TRUE(
      drive::Until([] { return !ViewQueue::IsQueue() && !SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }));
  drive::Run(1);
  drive::Picture("season_news_at_the_water");
  EXPECT_TRUE(HasNews());
  ASSERT_TRUE(Open() && Tap("btnGetExp"));
  drive::Picture("season_reached");
  EXPECT_TRUE(Tap(Quest(0)->FindDeep("btnReward")));
  // The quest's 70 are just enough for level 2. No level's reward is taken here, so the 1 comes
  // from the save.
  EXPECT_EQ("level 2, 70, taken 1", State());
  EXPECT_TRUE(Quest(0)->FindDeep("lblComplete")->active());
  EXPECT_TRUE(Quest(2)->FindDeep("btnGoTo")->active());
  ViewInner_CommTops::TryExit();
  // The window was opened at the water, so leaving it must lead back there and not to the harbour,
  // and the next catch must work.
  EXPECT_TRUE(drive::Until([] { return IsReady() && !View_Masks::IsLock(); }));
  EXPECT_TRUE(Land());
}

TEST_F(SeasonWindow, FollowsTheDays) {
  server::Order(server, "player " SOURCE_DIR "/tests/events/season/almost.json");
  ASSERT_TRUE(Start());
  ASSERT_TRUE(Open() && Tap("btnGetExp"));
  EXPECT_TRUE(Part("goFreeExpRight")->active());
  // The second tab is the next day, still closed on the first.
  EXPECT_TRUE(Tap(Part("scrollViewDay")->AllBelow<SeasonDayTab>().at(1)->node()));
  EXPECT_TRUE(Part("goQuestLock")->active());
  drive::Picture("season_locked_day");
  server::Order(server, "clock 2024-03-07 23:59:58");
  // Midnight comes while the window is open: it must offer the new chest and open the second day
  // without being opened again.
  EXPECT_TRUE(drive::Until([] { return Part("goFreeExpNew")->active(); }));
  EXPECT_FALSE(Part("goQuestLock")->active());
  EXPECT_TRUE(Part("gridQuest")->active());
  server::Order(server, "clock 2024-03-13 12:00:00");
  drive::Run(2);
  // Away and back again, so that the quests are drawn anew for the last day.
  EXPECT_TRUE(Tap("toggleReward") && Tap("toggleQuest"));
  drive::Run(1);
  drive::Picture("season_last_day");
  server::Order(server, "clock 2024-03-13 23:59:58");
  // The season ends with March 13, and the next one starts at level 1 in the same open window.
  EXPECT_TRUE(drive::Until([] { return State() == "level 1, 0, taken 0"; }));
  drive::Run(2);
  drive::Picture("season_next");
  EXPECT_NE(Quest(0)->localPosition(), Quest(3)->localPosition());  // that day had fewer
  EXPECT_TRUE(Tap("btnGetFreeExp"));
  EXPECT_EQ("level 2, 100, taken 0", State());
  ViewInner_CommTops::TryExit();
  EXPECT_TRUE(drive::Until([] { return ViewInner_CommTops::IsInMain() && !View_Masks::IsLock(); }));
  EXPECT_TRUE(Icon()->Get<IBaseIcon>()->IsShow);
}

// Where a quest leads, and whether the season's window waits below that.
struct Way {
  int kind;
  const char* window;
  // True where the target opens above the season's window; the others take its place.
  bool staysBelow = false;
};
// The plus turns the name of a kind into its number, which is what the table holds.
constexpr Way ways[] = {{+QuestType::energybuy, "ViewTiny_RandomStore", true},
                        {+QuestType::attendbox, "ViewTiny_RandomStore", true},
                        {61, "ViewTiny_RandomStore", true},
                        {60, "ViewTiny_NewBag"},
                        {62, "ViewTiny_Friends"},
                        {64, "ViewTiny_Liveness"},
                        {67, "ViewTiny_QuestStatus"},
                        {78, "ViewTiny_DecompositionEquip"}};

class SeasonWays : public SeasonWindow {
 protected:
  static void Go(int kind) {
    UserTargetDesc quest;
    // Only the kind is set: it is what the ways in the table differ by.
    quest.Category = kind;
    SeasonQuestWay::Go(quest);
  }
  // Each way there, and back.
  void TryAll(bool (*isBack)()) {
    for (const Way& way : ways) {
      // Open again only after a way that closed the window; after one that left it below, it is
      // still there.
      if (!OpenWindows::IsSeasonTheory()) ASSERT_TRUE(Open()) << way.window;
      Go(way.kind);
      // The lock is part of the wait, as a step back during the change would be lost.
      EXPECT_TRUE(drive::Until([&] { return UI_ViewPool::IsLifeOn(way.window, true) && !View_Masks::IsLock(); }))
          << way.kind;
      drive::Run(1);
      drive::Picture("way_" + std::to_string(way.kind) + (UISceneManager::IsInMain() ? "" : "_water"));
      // Looked at while the target is still open; later it would not tell whether the window had
      // stayed or come back.
      EXPECT_EQ(way.staysBelow, OpenWindows::IsSeasonTheory()) << way.kind;
      isBack() ? drive::Back() : ViewInner_CommTops::TryExit();  // popups leave the bar as it is
      // With the season's window still below, the place under it isn't in view, so only the
      // target's end is waited for. Otherwise the player must be back where he started.
      const auto isThere = way.staysBelow ? [] { return true; } : isBack;
      EXPECT_TRUE(drive::Until([&] {
        return !UI_ViewPool::IsLifeOn(way.window, true) && isThere() && !View_Masks::IsLock();
      })) << way.kind;
      drive::Run(1);
      drive::Picture("way_" + std::to_string(way.kind) + (UISceneManager::IsInMain() ? "_back" : "_water_back"));
    }
  }
};

TEST_F(SeasonWays, FromTheHarbour) {
  server::Order(server, "player " SOURCE_DIR "/tests/events/season/veteran.json");
  ASSERT_TRUE(Start());
  TryAll(&ViewInner_CommTops::IsInMain);
  ASSERT_TRUE(Open());
  // This kind leads out to the water and not to a window, so it isn't in the table, and goes last
  // as it leaves the harbour.
  Go(+QuestType::fishall);
  EXPECT_TRUE(drive::Until([] { return IsReady(); }));
}

TEST_F(SeasonWays, FromTheWater) {
  server::Order(server, "player " SOURCE_DIR "/tests/events/season/veteran.json");
  ASSERT_TRUE(Enter());
  TryAll(&ViewInner_CommTops::IsInGame);
  // That of the day's first start may have waited until now.
  OpenWindows::Visit("ViewTiny_SeasonTheoryNotice");
  drive::Run(1);
  drive::Back();
  // The notice has to be gone before the icon can be tapped again.
  EXPECT_TRUE(drive::Until(&ViewInner_CommTops::IsInGame));
  ASSERT_TRUE(Open());
  // From the water this one leads to another scene, so nothing may follow that needs the fishing
  // place.
  Go(+QuestType::maturesell);
  EXPECT_TRUE(drive::Until([] { return UISceneManager::IsInAqua(); }));
}

}  // namespace
}  // namespace game
