// The panel of the fishing screen between two casts.
#include "aquarium/screens/IAquaUI.h"
#include "aquarium/tank/AquaCore.h"
#include "data/tables/EquipmentTables.h"
#include "data/zq_GameData.h"
#include "data/zq_MailData.h"
#include "data/zq_PropCommon.h"
#include "engine/device.h"
#include "engine/widgets.h"
#include "events/competitive/RaceIConCtr.h"
#include "events/competitive/worldboss/WBIcon.h"
#include "events/competitive/worldboss/WorldBossActivity.h"
#include "events/competitive/zq_EquipChallenge.h"
#include "events/framework/EventHub.h"
#include "fishing/FishingScene.h"
#include "fishing/hud/BaitWindowCtr.h"
#include "fishing/hud/CommonHelp.h"
#include "fishing/hud/EquipSItem.h"
#include "fishing/hud/IGA_OneKeyAnim.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "items/StoreItem.h"
#include "platform/Activity.h"
#include "platform/UsePackage.h"
#include "server/played.h"
#include "social/mails.h"
#include "tutorial/Guided.h"
#include "tutorial/Tut_Switch.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/toast/CommUIRem.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

// Fishing screen tests that need a player of a certain level with the bars in place.
struct PanelOfTheScreen : FishingScene {
  // The player has reached this level while the bars were out.
  static const Ref<ViewInner_InGame>& At(int level) {
    // The level is set first, then the buttons and the bars follow it. The second of waiting lets
    // the bars arrive, as a tap on a moving button could miss.
    const Ref<ViewInner_InGame>& panel = ViewInner_InGame::Instance;
    zq_UserInfo::Instance().SetLevel(level);
    panel->BtnClickCtrl();
    panel->TryTweenIn(true);
    drive::Run(1);
    return panel;
  }
};

// Goes through the buttons of the folded list one by one. Each has to answer with a window or with
// a short notice, and never with both.
TEST_F(PanelOfTheScreen, EachFunctionOpensOrSaysWhenItWill) {
  // He still is no beginner when the line was cut and the server tells his save again.
  server::Order(server, "player " SOURCE_DIR "/tests/server/collector.json");
  ASSERT_TRUE(Enter());
  EXPECT_FALSE(drive::Tap(At(2)->m_btnShowFunctionList));  // beginners have enough to look at
  const ViewInner_InGame& panel = *At(9);
  // The cells of the gear make room for the list: their parent stands at x 400 while it is open
  // and at 0 when it is folded.
  const Ref<Node> gear = panel.m_equipArr[0]->node()->parent();
  for (const auto& button : {panel.m_btnChest, panel.btn_LimitShop, panel.btn_Decomposition, panel.btn_Frind,
                             panel.m_btnMailBox, panel.btn_Setting, panel.m_btnHandBook, panel.m_btnAch}) {
    SCOPED_TRACE(button->node()->name());
    // Some buttons leave the list open, others fold it. A tap on an open list would fold it, so it
    // is tapped only when closed.
    if (panel.eFunctionType == FunctionType::Close) {
      // Once the server has answered what the last one asked.
      EXPECT_TRUE(drive::Until([&panel] { return drive::Tap(panel.m_btnShowFunctionList); }));
      drive::Run(1);
      drive::Picture("functions");
      EXPECT_EQ(400, gear->localPosition().x);
    }
    EXPECT_TRUE(drive::Tap(button));
    // Some ask the server first.
    EXPECT_TRUE(drive::Until([] { return Node::FindType<Destroy_>() || !IView_Tiny::StackUI().empty(); }));
    drive::Run(1);
    // A notice says that the function isn't there yet, so a window beside it would mean that the
    // button did both.
    EXPECT_FALSE(Node::FindType<Destroy_>() && !IView_Tiny::StackUI().empty());
    while (!IView_Tiny::StackUI().empty()) {  // the fish book goes back to its first page before
      drive::Back();
      drive::Run(1.5F);
    }
    // Gives a notice the time to vanish. One left over would end the wait for the next button at
    // once, whatever that button did.
    drive::Run(2.5F);
  }
  if (panel.eFunctionType == FunctionType::Open) drive::Tap(panel.m_btnShowFunctionList);
  drive::Run(1);
  EXPECT_EQ(0, gear->localPosition().x);

  drive::Tap(panel.m_btnShowFunctionList);
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(panel.m_btnAqua));
  // The core of the aquarium and its main window are awaited together, because either can be there
  // before the other.
  EXPECT_TRUE(drive::Until([] { return AquaCore::Instance && IAquaUI::Instance(AquaUIInterface::AquaMainUI); }));
  drive::Run(2);
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// No finger could close it there.
TEST_F(PanelOfTheScreen, TakesNothingThatOpensByItselfToTheAquarium) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/collector.json");
  ASSERT_TRUE(Enter());
  const Ref<ViewInner_InGame>& panel = At(9);
  // The gift is queued just before the player leaves, so its turn could come during the change or
  // in the aquarium.
  ViewQueue::Begin_Add(QueueType::FreeGift, [] { EventHub::Open(WelfareRewardUIType::FREE_GIFT, "FreeGiftIcon"); });
  panel->InGameToAqua(InGameActionEntry::EntryAqua);
  EXPECT_TRUE(drive::Until([] { return AquaCore::Instance && IAquaUI::Instance(AquaUIInterface::AquaMainUI); }));
  EXPECT_THAT(IView_Tiny::StackUI(), ::testing::IsEmpty());
}

// Casting while the list is still unfolding has to end with the list folded, both in eFunctionType
// and in what is shown. A late end of the unfolding must not bring the buttons back.
TEST_F(PanelOfTheScreen, FoldsItsFunctionsWhenTheLineFliesOut) {
  ASSERT_TRUE(Enter());
  const ViewInner_InGame& panel = *At(9);
  drive::Tap(panel.m_btnShowFunctionList);
  drive::Run(0.2F);  // they are still on their way
  // A stroke of 300 units upwards throws the line.
  drive::Drag({0, -390}, {0, -90});
  EXPECT_TRUE(drive::Until([] { return GameMainCtrl::Instance->GetCtrl_R() == FSMRule::GameWait_R; }));
  EXPECT_FALSE(panel.m_btnChest->node()->active());
  EXPECT_EQ(FunctionType::Close, panel.eFunctionType);
  drive::Picture("line out");
}

// Back is held in two cases, by sm_bFirstInGame and by sm_bNovice, and works once both are off.
// Each flag is set alone, so that neither can hide that the other has no effect.
TEST_F(PanelOfTheScreen, LetsNobodyLeaveBeforeTheFirstCast) {
  ASSERT_TRUE(Enter());
  Tut_Switch::sm_bFirstInGame = true;
  drive::Back();
  drive::Run(0.5F);
  EXPECT_TRUE(Node::FindType<Destroy_>());  // it says what to do
  // Long enough for a change of scene to show, if Back had started one after all.
  drive::Run(3);
  EXPECT_EQ("Place_1", Scene::active());
  Tut_Switch::sm_bFirstInGame = false;
  Tut_Switch::sm_bNovice = true;
  drive::Back();
  drive::Run(3);
  EXPECT_EQ("Place_1", Scene::active());
  Tut_Switch::sm_bNovice = false;
  drive::Back();
  EXPECT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
}

// The lesson consists of the single step "talk" here. It has to end tutorial mode and move
// m_nTutIndex to 4, and Back has to lead to the house afterwards.
TEST_F(PanelOfTheScreen, LetsThePlayerGoAfterTheLessonOnDailyTasks) {
  ASSERT_TRUE(Enter());
  zq_UserInfo::UserData()->m_nCatchCnt = 5;
  Tut_Switch::isDailyDue = true;
  At(5);
  EXPECT_EQ(Steps{"talk"}, Guided::Obey("daily tasks"));  // which he can't have yet
  EXPECT_FALSE(Tut_Switch::IsTutMode());
  EXPECT_EQ(4, zq_UserInfo::UserData()->m_nTutIndex);
  drive::Run(1);
  drive::Back();
  EXPECT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
}

TEST_F(PanelOfTheScreen, EventsCountDownBesideTheWater) {
  ASSERT_TRUE(Enter());
  const Ref<ViewInner_InGame> panel = At(50);
  drive::Picture("no icons");
  const auto text = [](const Ref<IBaseIcon>& icon) {
    return icon->node()->FindDeep("m_lblTime")->Get<Label>()->text();
  };
  EXPECT_FALSE(drive::Tap(panel->m_RaceTime));
  panel->SetRaceTime(RaceSituation::WillStart, TimeSpan::FromSeconds(270));
  // 270 seconds are 4 minutes and 30 seconds. The text is read before another frame runs, so the
  // countdown can't have changed it yet.
  EXPECT_EQ("04:30", text(panel->m_RaceTime));

  const Ptr<WorldBossActivity> boss = WorldBossActivity::GetCurrWoldBoss();  // it comes at noon
  panel->wBicon->Init();
  drive::Run(0.5F);
  drive::Picture("icons");
  // Only the form can be checked, since the time left depends on the clock: minutes and seconds,
  // each from 00 to 59, such as 07:05.
  EXPECT_THAT(text(panel->wBicon), ::testing::MatchesRegex("[0-5][0-9]:[0-5][0-9]"));
  EXPECT_TRUE(drive::Tap(panel->wBicon));

  // Shows even the icons whose events aren't running, to have a picture of all of them side by
  // side.
  for (const auto& icon : panel->node()->AllBelow<IBaseIcon>()) icon->Show();
  drive::Run(1);
  drive::Picture("all icons");

  panel->ActiveOnCast();
  EXPECT_FALSE(drive::Tap(panel->wBicon));
  // Both events end while the bars are out. When the bars come back, they must not bring the icons
  // along.
  panel->SetRaceTime(RaceSituation::Close, {});
  // The icon takes the state from the activity in Init(), so the state is changed first.
  boss->MActiveState = ActivityState::CloseActivity;
  panel->wBicon->Init();
  panel->ActiveOnReady(true);
  drive::Run(1);
  EXPECT_FALSE(drive::Tap(panel->m_RaceTime));
  EXPECT_FALSE(drive::Tap(panel->wBicon));
}

// There is one word for all the cells, and it moves below the cell that needs it. The test plays
// it on the rod, then on the reel while the first run may still be going.
TEST_F(PanelOfTheScreen, AWordAboutTheWaterSlidesOutOfACell) {
  ASSERT_TRUE(Enter());
  const Ref<EquipSItem> rod = At(10)->m_equipArr[0], reel = At(10)->m_equipArr[1];
  const Ref<Node> word = rod->node()->parent()->FindDeep("wrongWater");
  EXPECT_FALSE(word->active());
  rod->PlayAnim(BagViewItemType::Rod);
  drive::Run(0.5F);
  drive::Picture("wrong water");
  EXPECT_TRUE(word->active() && word->IsBelow(rod->node().get()));
  reel->PlayAnim(BagViewItemType::Reel);
  // Checked without a frame in between: the move to the other cell happens within PlayAnim().
  EXPECT_TRUE(word->active() && word->IsBelow(reel->node().get()));
  drive::Run(0.5F);
  // The same cell asks again half a second into its run. The word still has to be gone a second
  // later.
  reel->PlayAnim(BagViewItemType::Reel);
  drive::Run(1);
  EXPECT_FALSE(word->active());
}

// Type, difficulty and kind of scene are static or shared state that outlives the screen. If
// leaving didn't reset them, the next ordinary visit would count as a challenge.
TEST_F(PanelOfTheScreen, LeavesAnEquipmentChallengeForGood) {
  ASSERT_TRUE(Enter());
  UISceneManager::Instance->sceneType = InGameSceneType::EquipChallenge;
  zq_EquipChallenge::m_ChallengeType = EquipChallengeType::Lake;
  zq_EquipChallenge::m_ChallengeDif = EquipChallengeDif::Novice;
  ViewInner_InGame::Instance->EqpChallengeTipCtr();
  drive::Run(0.5F);
  drive::Picture("challenge");
  drive::Back();
  // The scene's name changes before the masks are lifted, so both are awaited.
  EXPECT_TRUE(drive::Until([] { return Scene::active() == "UIMain" && !View_Masks::IsLock(); }));
  EXPECT_EQ(InGameSceneType::Ordinary, UISceneManager::Instance->sceneType);
  EXPECT_EQ(EquipChallengeType::Null, zq_EquipChallenge::m_ChallengeType);
  EXPECT_EQ(EquipChallengeDif::None, zq_EquipChallenge::m_ChallengeDif);
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(PanelOfTheScreen, NewsOfMailAndFriendsShowAtTheWater) {
  ASSERT_TRUE(Enter());
  const ViewInner_InGame& panel = *At(50);
  const Ref<Node> mail = panel.m_btnMailBox->node()->FindDeep("m_sprTips");
  drive::Tap(panel.m_btnShowFunctionList);
  drive::Run(1);
  EXPECT_TRUE(mail->active()) << "the first letter";
  // Marks the letter as read on this side only. The tips don't watch the data, so ShowMailTips()
  // has to work them out anew.
  zq_UserInfo::m_dicMailInfo.at("1")->Read = 1;
  ZqUtil::ShowMailTips();
  EXPECT_FALSE(mail->active() || panel.btn_Frind->IsShin());
  // Sent before the mail, so that the friend's mark can be checked without a wait of its own once
  // the mail's mark is there.
  server::Order(server, R"(push PushFriendWait {"UID": 7, "Name": "Ann"})");
  server::Order(server,
                R"(push MailPushs {"MailData": [{"t1": "41", "t3": "Hello"}], "MailInfo": {"41": {"Read": 0}}})");
  EXPECT_TRUE(drive::Until([&] { return mail->active(); }));
  EXPECT_TRUE(panel.btn_Frind->IsShin());
  EXPECT_TRUE(zq_GameData::m_dicMailData.contains("41"));
  drive::Picture("news");

  server::Order(server, R"(push MailPushs {"MailData": [], "MailInfo": {"41": {"Read": 1}}})");
  // The second push tells when the first has been handled: they come in order, so once "42" is
  // known, the news about "41" has been dealt with. Without it the check below could pass simply
  // by being early.
  server::Order(server, R"(push MailPush {"MailData": {"t1": "42"}, "MailInfo": {"Read": 0}})");
  EXPECT_TRUE(drive::Until([] { return zq_UserInfo::m_dicMailInfo.contains("42"); }));
  EXPECT_EQ(0, zq_UserInfo::m_dicMailInfo.at("41")->Read);  // how far the player has read is known here already
}

TEST_F(PanelOfTheScreen, APauseShowsTheChannelsAdvert) {
  ASSERT_TRUE(Enter());
  std::string asked;
  // Takes the place of the platform: it keeps the name of the called method and gives the same
  // name back as the answer.
  Activity::host = [&asked](const std::string& method, const std::string&) { return asked = method; };
  UsePackage(PayType_Online::mz);
  ViewInner_InGame::ShowIntertitialAd();
  EXPECT_EQ("", asked);
  // Until this switch is on, the call must not reach the platform, which the empty name above
  // shows.
  zq_UserInfo::Instance().ADShow.m_iShowInterstitialPause = 1;
  ViewInner_InGame::ShowIntertitialAd();
  EXPECT_EQ("com.pelagor.cast.invoke.Invoke.showInterstitialAd", asked);
}

// With an energy of 2 the hint is not there at once. It shows by 3.5 seconds after the bars came
// in and is gone again by 8.5.
TEST_F(PanelOfTheScreen, TellsWhenEnergyRunsOut) {
  ASSERT_TRUE(Enter());
  zq_UserInfo::UserData()->m_nEnergy(2);
  At(8)->In();
  const Ref<Node> hint = ViewInner_InGame::Instance->node()->FindDeep("anim_TipForEnergy");
  EXPECT_FALSE(hint->active());
  drive::Run(3.5F);
  EXPECT_TRUE(hint->active());
  drive::Picture("energy");
  drive::Run(5);
  EXPECT_FALSE(hint->active());
}

// A remembered success makes the bubble due; asking without one brings nothing. Having been shown
// uses it up, so UserLv() is false at the end.
TEST_F(PanelOfTheScreen, ABubbleComesOnceItIsDueAndCounts) {
  ASSERT_TRUE(Enter());
  const Ref<ViewInner_InGame> panel = At(10);
  panel->CommonHelpAppear();
  EXPECT_FALSE(Node::FindType<CommonHelp>());
  BaitWindowCtr::RemumberSuccessNum();
  panel->CommonHelpAppear();
  drive::Run(1);
  const Ref<CommonHelp> bubble = Node::FindType<CommonHelp>();
  ASSERT_TRUE(bubble);
  drive::Picture("bubble");
  EXPECT_TRUE(drive::Tap(bubble->node()->FindDeep("m_btnClose")));
  drive::Run(2);
  // The Ref turns false when the bubble is really destroyed, and not just hidden.
  EXPECT_FALSE(bubble);
  EXPECT_FALSE(BaitWindowCtr::UserLv());
}

TEST_F(PanelOfTheScreen, PutsOnTheBestGearWithOnePress) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/collector.json");
  ASSERT_TRUE(Enter());
  drive::Picture("best gear");
  const Ref<Node> button = ViewInner_InGame::Instance->node()->FindDeep("OneKeyChangeEquip");
  server::Order(server, "once silent ReqEquipRodReel");  // the answer is lost, and told again
  ASSERT_TRUE(drive::Tap(button));
  // A reference, so that the wait below sees the gear change when the answer comes in.
  const EquipOn& worn = zq_UserInfo::UserData()->m_EquipOn;
  EXPECT_TRUE(drive::Until([&] { return worn.RodID == "Rod_0002_01" && worn.ReelID == "Sr_0002_01"; }));
  drive::Run(1);
  drive::Picture("best gear on");
  EXPECT_EQ("Rod_0002_01", ViewInner_InGame::Instance->m_equipArr[0]->id());
  // With the best gear on there is nothing left to offer, so the button hides itself.
  EXPECT_FALSE(button->active());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(PanelOfTheScreen, PutsOnTheBestRodThoughItsLookIsOver) {
  const std::string player = Files::NewTemporaryFolder() + "/player.json";
  // The better rod, at upgrade level 9 against 1, wears a skin whose end lies in 2020. The skin's
  // end must not keep the rod itself from being chosen and put on.
  ASSERT_TRUE(Files::Write(player, R"({
      "PlayData": {"CastingCnt": 14, "CatchCnt": 13, "IsSkipTut": 1, "MaxPlaceIdx": 1}, "Base": {"Exp": 4000, "Level": 10},
      "HaveItems": [{"ID": "Rod_0001_01", "UpgLv": 1}, {"ID": "Rod_0005_01", "UpgLv": 9, "Skin": 2}, {"ID": "Sr_0001_01", "UpgLv": 1},
                    {"ID": "Line_0001_01", "Count": 20}, {"ID": "Bait_0001_01", "Count": 20}],
      "EquipSkin": {"Rod_0005_01": [{"Skin": "S_Rod_0005_02", "EndT": "2020-01-01 00:00:00"}]}})"));
  server::Order(server, "player " + player);
  ASSERT_TRUE(Enter());
  const Ref<Node> button = ViewInner_InGame::Instance->node()->FindDeep("OneKeyChangeEquip");
  ASSERT_TRUE(drive::Tap(button));
  EXPECT_TRUE(drive::Until([] { return zq_UserInfo::UserData()->m_EquipOn.RodID == "Rod_0005_01"; }));
  drive::Run(1);
  // The button would stay if the panel still held another rod for the better one.
  EXPECT_FALSE(button->active());
}

// The animation is made by hand below the panel, with an old reel and its value given to the panel
// first. It locks the screen while it plays, and has to lift the lock when it removes itself.
TEST_F(PanelOfTheScreen, ShowsWhatBetterGearHasBrought) {
  ASSERT_TRUE(Enter());
  const Ref<ViewInner_InGame> panel = At(10);
  panel->ReelID = "Sr_0001_01";
  panel->ReelRofi = 12;
  Resources::Make("View/Collaborative/IGA_OneKeyAnim", panel->node());
  drive::Run(1.2F);
  EXPECT_TRUE(View_Masks::IsLock());
  drive::Picture("better gear");
  drive::Run(2);
  EXPECT_FALSE(Node::FindType<IGA_OneKeyAnim>());
  EXPECT_FALSE(View_Masks::IsLock());
}

// The rules for the hint about a better lure, without a fishing scene: the losses are reported
// directly and the clock is set by hand.
struct LureHints : PlayedWindows {
  static void Wear(int stars) {
    // Goes through the whole table, so the last lure with so many stars is worn. If there is none,
    // the worn one stays.
    for (const auto& lure : zq_PropCommon::m_listPropLure) {
      if (lure->m_nStar == stars) zq_UserInfo::UserData()->m_EquipOn.LureID = lure->m_strID;
    }
  }
  static void LoseThree() {
    for (int i = 0; i < 3; ++i) BaitWindowCtr::RemumberFailedNum();
  }
};

// Three losses make the hint due only with a fitting lure, not too soon after the last hint, and
// at most twice on one day.
TEST_F(LureHints, ComeAfterThreeLossesTwiceADay) {
  ToolTime::SerTimeNewest = DateTime(2024, 1, 31, 9);
  BaitWindowCtr::Reset();
  Wear(2);
  LoseThree();
  // The same three losses with a lure of two stars bring nothing, while those with four stars do
  // below.
  EXPECT_FALSE(BaitWindowCtr::FailedNum());
  Wear(4);
  // The minutes add up from one entry to the next. Starting at 9:00 the losses fall at 9:00, 9:10,
  // 10:20 and 11:30, then 60 days later on 31 March. At 11:30 enough time has passed, but two
  // hints were shown that day. The last entry fails if days are compared by their number in the
  // month alone.
  const struct {
    int minutes;
    bool isDue;
  } losses[] = {
      {0, true}, {10, false}, {70, true}, {70, false}, {60 * 24 * 60, true}};  // two months later, on the 31st again
  for (const auto& [minutes, isDue] : losses) {
    SCOPED_TRACE(minutes);
    ToolTime::SerTimeNewest = ToolTime::SerTimeNewest.AddMinutes(minutes);
    // Clears the counted losses, so that each round starts from none. What was shown before has to
    // survive it, or the entry at 9:10 would be due.
    BaitWindowCtr::Reset();
    LoseThree();
    EXPECT_EQ(isDue, BaitWindowCtr::FailedNum());
    // Only a hint that was really shown counts towards the two a day and starts the wait for the
    // next.
    if (isDue) BaitWindowCtr::FailedNumShown();
  }
}

}  // namespace
}  // namespace game
