// The day's quests, with a server in this process.
#include "engine/widgets.h"
#include "fishing/FishingScene.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "hub/house/UI_HouseMenu.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "items/ViewTiny_NewBag.h"
#include "net/session/Ask.h"
#include "net/transport/records/RaceRecords.h"
#include "quests/FishQuestParam.h"
#include "quests/NewMainQuest.h"
#include "quests/ViewInner_QuestAnim.h"
#include "quests/ViewX_QQQuest.h"
#include "quests/daily/DailyPrice.h"
#include "quests/daily/NewDailyItem.h"
#include "quests/daily/ViewTiny_QuestStatus.h"
#include "quests/quests.h"
#include "server/features/fishing/Catch.h"
#include "server/played.h"
#include "shop/chests/ViewTiny_OpenBoxAnim.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"

namespace game {
namespace {

TEST(DailyQuests, CostMoreWithEachRefresh) {
  struct Case {
    int refreshes;
    float seconds;
    bool gentle;
    int amount;
    bool isJewels;
  };
  // The first refreshes are free, then each quarter of an hour begun costs gold. 4000 seconds are
  // 5 quarters, which makes 5 x 50 = 250 after 5 refreshes, 5 x 100 after 7 and 5 x 150 after 12.
  // With 13 the gentle price is still gold and the other is jewels; with 16 the gentle one is
  // jewels too.
  for (const Case& one : {Case{2, 4000, true, 0, false},
                          {5, 4000, true, 250, false},
                          {7, 4000, true, 500, false},
                          {12, 4000, true, 750, false},
                          {13, 4000, false, 3, true},
                          {13, 800, false, 1, true},
                          {13, 4000, true, 1068, false},
                          {16, 3000, true, 1, true}}) {
    const DailyPrice price = DailyPrice::Of(one.seconds, one.refreshes, one.gentle);
    EXPECT_EQ(one.amount, price.amount) << one.refreshes;
    EXPECT_EQ(one.isJewels, price.isJewels) << one.refreshes;
  }
}

// Starts the game with a player whose four quests are in different states: one complete (-1), two
// under way and one waiting for its successor (-2).
struct DailyQuestWindow : FishingScene {
  // Has to run before the game starts, as the server is told which player file to load.
  void Known(int catchesAtPlace2 = 9) {
    const std::string_view save =
        R"({"Base":{"Level":14,"Exp":9000,"Gold":5000},"PlayData":{"CastingCnt":90,"CatchCnt":80,
    "CatchCntSTwo":9,"IsSkipTut":1,"MaxPlaceIdx":3},"DailyQuest":{"ResetDate":"2024-03-07 08:00:00","RefreshTime":5,
    "DailyItem":[{"ID":"EvdQ0021","MapIdx":1,"Prog":-1},{"ID":"EvdQ0030","MapIdx":1,"Prog":1},
    {"ID":"EvdQ0027","MapIdx":1,"Prog":0},{"ID":"EvdQ0032","MapIdx":1,"Prog":-2,"Date":"2024-03-07 13:00:00","Sec":-3600}]}})";
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    const std::string count = "\"CatchCntSTwo\":";
    // Swaps the number in the text of the save: Known(0) turns the 9 after the key into 0. The key
    // and its 9 must therefore stay written together in the save.
    Files::Write(file, engine::Text::Replace(std::string(save), count + "9", count + std::to_string(catchesAtPlace2)));
    server::Order(server, "player " + file);
  }
  static Ref<ViewTiny_QuestStatus> Window() { return SingleView<ViewTiny_QuestStatus>::Living(); }
  // Asks for the window first, since there may be none, and counts it as open once it runs and the
  // mask no longer locks the screen.
  static bool IsOpen() { return Window() && Window()->Running() && !View_Masks::IsLock(); }
};

TEST_F(DailyQuestWindow, PaysAndGivesWay) {
  Known();
  ASSERT_TRUE(Start());
  drive::Run(3);
  ASSERT_TRUE(drive::Tap(UI_HouseMenu::Instance->node()->FindDeep("m_btnDaily")));
  ASSERT_TRUE(drive::Until(&IsOpen));
  drive::Run(1);
  drive::Picture("daily");
  const auto cards = Window()->node()->AllBelow<NewDailyItem>();
  // A reference to the player's own list, so the checks below see each change that the server's
  // answers bring.
  const auto& own = zq_UserInfo::UserData()->m_listQuestDailyParam;
  ASSERT_EQ(4U, cards.size());

  EXPECT_TRUE(drive::Tap(cards[3]->btnRefresh->node()));  // 4 quarters of an hour: 200 gold
  // The waiting quest is replaced at once by a new one with no progress. The save has 5 refreshes,
  // so a quarter costs 50 gold and 5000 - 200 = 4800 remain.
  EXPECT_TRUE(drive::Until([&] { return own[3]->m_iParam == 0; }));
  EXPECT_EQ(4800, zq_UserInfo::UserData()->m_nGold());
  EXPECT_TRUE(drive::Tap(cards[1]->btnGiveUp->node()));
  // Giving up leads to the same state as a collected reward: -2, waiting for the next quest.
  EXPECT_TRUE(drive::Until([&] { return own[1]->m_iParam == -2; }));
  drive::Run(1);
  drive::Picture("daily_changed");
  EXPECT_TRUE(drive::Tap(cards[0]->btnReward->node()));
  const Ref<Node> stamp = cards[0]->node()->FindDeep("m_stamp");
  EXPECT_TRUE(drive::Until([&] { return stamp->active(); }));
  drive::Run(0.5F);
  drive::Picture("daily_stamped");
  // The stamp is meant to be seen first, so the chest must not have opened half a second after it
  // appears, and the stamp is gone when the chest does open.
  EXPECT_FALSE(SingleView<ViewTiny_OpenBoxAnim>::IsLifeOn(true));
  EXPECT_TRUE(drive::Until([] { return SingleView<ViewTiny_OpenBoxAnim>::IsLifeOn(true); }));
  EXPECT_FALSE(stamp->active());
  drive::Run(2);
  drive::Picture("daily_chest");
  EXPECT_EQ(-2, own[0]->m_iParam);
  // The refresh had left 4800, so the chest brought at least 200 gold. This is a lower bound, as
  // the exact contents aren't fixed here.
  EXPECT_GE(zq_UserInfo::UserData()->m_nGold(), 5000);
  // Each tap moves the opening on. The limit of 20 ends the loop even if the view never closes.
  for (int i = 0; i < 20 && SingleView<ViewTiny_OpenBoxAnim>::IsLifeOn(true); ++i) {
    drive::Tap(Vec2(0, 0));
    drive::Run(1);
  }
  // To the bag and back.
  EXPECT_TRUE(drive::Tap(cards[2]->m_btnGoTO->node()));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_NewBag>::IsLifeOn(true) && !View_Masks::IsLock(); }));
  drive::Run(1);
  // Going back from the bag leads to the quests it was opened from; the second time leads to the
  // house.
  drive::Back();
  ASSERT_TRUE(drive::Until(&IsOpen));
  drive::Run(1);
  drive::Picture("daily_after_the_bag");
  drive::Back();
  ASSERT_TRUE(drive::Until([] { return !Window() && ViewInner_CommTops::IsInMain(); }));
  drive::Run(1);
  drive::Picture("house_after_daily");
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(PlayedWindows, ADailyChestShowsWhatEachCardBrings) {
  Play([](SaveData& save) {
    save.Base.Exp = 10400;
    save.Base.Level = 16;
    // One quest that is complete, with its reward still to be collected.
    save.DailyQuest = {"2024-03-07 08:00:00", 0, {Ptr<DailyItem>::New(DailyItem{"EvdQ0032", 1, -1, "", 0})}};
  });
  // The chest waits in this queue until it is allowed to open, further below.
  Node::New("Managers")->Add<ViewQueue>();
  const Ref<ViewTiny_QuestStatus> quests = SingleView<ViewTiny_QuestStatus>::Instance();
  quests->Show();
  drive::Run(1);
  // Keeps the scripted server from answering, so that the test can send a reward of its own
  // choice.
  peer().isSilent = true;
  Click(quests->node()->AllBelow<NewDailyItem>().at(0)->btnReward);
  drive::Frames(3);
  // Two cards with the same bait are the point here: a card must show its own 10, while the bag
  // receives 10 + 10 = 20.
  server->Answer<proto::ResRewardDaily>(
      1, R"({"S":1,"T":7200,"ArrEquips":[{"ID":"Bait_0009_01","Count":10},{"ID":"Bait_0009_01","Count":10}]})");
  drive::Frames(3);
  ViewQueue::RudiVize();
  drive::Run(9);
  const auto opening = SingleView<ViewTiny_OpenBoxAnim>::Living();
  ASSERT_TRUE(opening);
  EXPECT_EQ("x10", TextOf(opening->node(), "lbl_Count"));
  EXPECT_EQ(20, zq_UserInfo::Instance().GetProp("Bait_0009_01")->Count);
  opening->Out();
  // With the chest out of the way, the quest window must be able to close itself.
  quests->_AutoCloseNew();
  drive::Run(1);
  EXPECT_FALSE(IsOpen<ViewTiny_QuestStatus>());
}

// After a cut line.
TEST_F(PlayedWindows, TheNextDailyQuestComesNoLaterWhenTheSaveIsToldAgain) {
  Play([](SaveData& save) {
    save.Base.Exp = 10400;
    // The quest is waiting, with an hour to go until the next.
    save.DailyQuest = {"2024-03-07 08:00:00", 0, {Ptr<DailyItem>::New(DailyItem{"EvdQ0032", 1, -2, "", -3600})}};
    save.DailyQuest.DailyItem[0]->Date = "2024-03-07 13:00:00";
  });
  SingleView<ViewTiny_QuestStatus>::Instance()->Show();
  drive::Run(1);
  // Tells the same save again as if 20 minutes had passed. The hour must go on running and not
  // start anew: 60 - 20 leaves 40 minutes, and the seconds run since then bring the display to
  // 00:39.
  peer().replies.TellSave(peer().player, ToolTime::SerTimeNewest.AddMinutes(20));
  drive::Run(2);
  EXPECT_THAT(Text<ViewTiny_QuestStatus>("m_lblCountDown"), ::testing::StartsWith("00:39:"));
}

TEST_F(PlayedWindows, AFishSoldInARaceCountsAtOnce) {
  Play([](SaveData& save) {
    save.Base.Exp = 10400;
    save.DailyQuest = {"2024-03-07 08:00:00", 0, {Ptr<DailyItem>::New(DailyItem{"EvdQ0024", 1, 0, "", 0})}};
  });
  // Puts a landed fish worth 600 gold on the server's side, so that the request below has
  // something to sell. Its number has to match the fid sent.
  server::CurrentFish landed;
  landed.fate = server::Fate::Landed;
  landed.fish.FID = 7;
  landed.fish.RewardGold = 600;
  peer().player.Note(landed);
  // The callback does nothing, so the quest's progress has to arrive without help from the caller.
  Ask<proto::ReqRewardRaceFishWin, ResRewardRaceFish>({{"fid", "7"}}, [](const ResRewardRaceFish&) {});
  drive::Run(0.5F);
  // Complete and ready to collect, right after the sale.
  EXPECT_EQ(-1, zq_UserInfo::UserData()->m_listQuestDailyParam.at(0)->m_iParam);
}

TEST_F(DailyQuestWindow, ItsBadgeComesWithTheButton) {
  // Without a catch at the second place the button for the daily quests isn't shown yet.
  Known(0);
  ASSERT_TRUE(Enter());
  drive::Run(2);
  const Ref<Node> badge = ViewX_QQQuest::Instance->node()->FindDeep("m_sprRedDotOut");
  EXPECT_TRUE(badge->active());  // one waits
  // The badge is switched on but must not be seen. Its visible alpha shows that, while its active
  // state alone would not.
  EXPECT_EQ(0, badge->Get<Widget>()->visibleAlpha());
  drive::Picture("no_daily_yet");
}

// It would start the next popup over one that still shows.
TEST_F(DailyQuestWindow, TheMainQuestsArrowEndsNobodysPopup) {
  Known();
  ASSERT_TRUE(Enter());
  // Popups of the start have to be over, or the entry added next would not be the one at the
  // front.
  ASSERT_TRUE(drive::Until([] { return !ViewQueue::IsQueue(); }));
  // Its action is empty and nothing here ends it, so it stays in the queue unless the arrow
  // wrongly ends it.
  ViewQueue::Begin_Add(QueueType::LevelUp, [] {});
  drive::Run(1);
  const Ref<Node> arrow = Node::FindType<NewMainQuest>()->node()->FindDeep("m_BtnUICtr");
  for (int taps = 0; taps < 2; ++taps) {  // away, and back
    EXPECT_TRUE(drive::Tap(arrow));
    drive::Run(1);
  }
  EXPECT_TRUE(ViewQueue::IsHaveQueue(QueueType::LevelUp));
  // Ends the entry by hand, so the queue isn't left occupied.
  ViewQueue::End_ChangeExecute();
}

// Once he has put it away, the next popup to close brings it back.
TEST_F(DailyQuestWindow, TheMainQuestsArrowDoesWhatItShows) {
  Known();
  ASSERT_TRUE(Enter());
  ASSERT_TRUE(drive::Until([] { return !ViewQueue::IsQueue(); }));
  const Ref<Node> panel = Node::FindType<NewMainQuest>()->node();
  const Ref<Node> arrow = panel->FindDeep("m_BtnUICtr"), card = panel->FindDeep("m_TwPos");
  // Taps the arrow, waits for the card's movement and returns where it came to rest: 0 is in
  // place, below 0 is put away to the left.
  const auto tapped = [&] {
    EXPECT_TRUE(drive::Tap(arrow));
    drive::Run(1);
    return card->localPosition().x;
  };
  EXPECT_GT(0, tapped());
  EXPECT_TRUE(arrow->Get<Sprite>()->flippedX);
  // Brings the card back without the arrow, as a closing popup does. The arrow must turn with it,
  // so that the next tap puts the card away and the one after returns it.
  ZqUtil::MainQuestCtr();
  drive::Run(1);
  EXPECT_EQ(0, card->localPosition().x);
  EXPECT_FALSE(arrow->Get<Sprite>()->flippedX);
  EXPECT_GT(0, tapped());
  EXPECT_EQ(0, tapped());
}

TEST_F(DailyQuestWindow, CoversTheRound) {
  Known();
  ASSERT_TRUE(Enter());
  drive::Run(2);
  const Ref<ViewX_QQQuest> sign = ViewX_QQQuest::Instance;
  const Ref<Node> reel = GameReelUICtrl::Instance->m_goReelParent, light = sign->node()->FindDeep("m_light");
  // Measured before the window opens, since the reel is expected back at this very height.
  const float home = reel->localPosition().y;
  EXPECT_TRUE(light->active());  // one waits
  drive::Picture("daily_sign");
  ASSERT_TRUE(drive::Tap(sign->node()->FindDeep("m_btnDailyIn")));
  ASSERT_TRUE(drive::Until(&IsOpen));
  drive::Run(1);
  drive::Picture("daily_at_the_water");
  // The controls make room: the reel sinks by more than 300 and the main quest's arrow is hidden
  // until the window has closed.
  EXPECT_LT(reel->localPosition().y, home - 300);
  const Ref<Node> mainQuest = Node::FindType<NewMainQuest>()->node()->FindDeep("m_BtnUICtr");
  EXPECT_FALSE(mainQuest->active());
  drive::Back();
  ASSERT_TRUE(drive::Until([] { return !Window() && !View_Masks::IsLock(); }));
  drive::Run(1);
  EXPECT_FLOAT_EQ(home, reel->localPosition().y);
  EXPECT_TRUE(mainQuest->active());

  // Plain widgets stand in for the list and its button, as the sign takes whichever pair it is
  // given.
  const auto button = Node::New("button", sign->node())->Add<Widget>();
  const auto list = Node::New("list", sign->node())->Add<Widget>();
  sign->DisplayIn(list, button);
  drive::Run(1);
  EXPECT_TRUE(list->node()->active() && !button->node()->active());
  sign->DisplayOut(list, button);
  drive::Run(1);
  EXPECT_TRUE(!list->node()->active() && button->node()->active());
  // Sliding back in, the button has to come to rest at its place.
  EXPECT_FLOAT_EQ(-87, button->node()->localPosition().x);

  // Set to true beforehand, so that false after Go shows that the banner cleared it at once.
  InGameCoreCtrlV2::QuestTryShow = true;
  bool hasEnded = false;
  const auto banner = SingleView<ViewInner_QuestAnim>::Living;
  SingleView<ViewInner_QuestAnim>::Instance()->Go(true, "Finn", [&hasEnded] { hasEnded = true; });
  EXPECT_FALSE(InGameCoreCtrlV2::QuestTryShow);
  drive::Run(1.1F);
  drive::Picture("quest_banner");
  // After 1.1 seconds the banner still shows and the callback hasn't run; by 2.6 seconds both the
  // banner has gone and the callback has been called.
  EXPECT_TRUE(banner() && !hasEnded);
  drive::Run(1.5F);
  EXPECT_TRUE(!banner() && hasEnded);
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
