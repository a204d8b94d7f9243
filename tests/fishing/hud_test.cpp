/*
 * Plays the fishing screen through its windows: coming in and leaving, a fight with its pause, and
 * the hand that points at gear in the bag. The tests drive the screen as a player does, with taps
 * and Back, and set the round's rule or the bars by hand where playing up to that point would take
 * long. Time has to run between a press and its check, since windows come and go over several
 * frames. Two things outlast a window and are checked after it: the time scale, which a pause sets
 * to 0, and the list of logged errors.
 */
#include "boot/PreStart.h"
#include "engine/sound.h"
#include "fishing/FishingScene.h"
#include "fishing/hud/EquipSItem.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/UI_InGame.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/hud/ViewTiny_GameSuspended.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "hub/topbar/ViewInner_CommTops.h"
#include "net/transport/records/FishingRecords.h"
#include "tutorial/Tut_Switch.h"
#include "tutorial/ViewTiny_HandMask.h"
#include "ui/button/ClickDad.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
namespace {

using testing::IsEmpty;

bool IsOpen(const char* window) { return UI_ViewPool::IsLifeOn(window, true); }

// Back leads to the house only in a round that is ready. The same wish during GameCast_R has to
// leave Place_1 active.
TEST_F(FishingScene, ComesInAndLeadsBackToTheHouse) {
  ASSERT_TRUE(Enter());
  const Ref<UI_InGame> screen = UI_InGame::Instance();
  EXPECT_TRUE(screen->Running());
  EXPECT_FALSE(screen->m_btnPause->active());
  drive::Picture("ready");

  // Not while a line is out.
  const auto go = [](FSMRule rule) {
    GameMainCtrl::Instance->ChangeRule(rule);
    drive::Run(0.1F);
  };
  go(FSMRule::GameCast_R);
  // Asks the top bar itself to leave, and the second that follows gives a wrong change of scene
  // the time to show.
  ViewInner_CommTops::Instance()->TryExit();
  drive::Run(1);
  EXPECT_EQ("Place_1", Scene::active());
  go(FSMRule::GameWait_R);
  go(FSMRule::GameReady_R);

  // The bars have made room for a window that hasn't come.
  screen->m_actionCtrl->ActiveOnReady(false);
  drive::Run(1);
  drive::Back();
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "UIMain"; }));
  drive::Run(2);
  EXPECT_TRUE(IsOpen("UI_House"));
  // A Ref turns false once its object is gone, so this shows that the fishing screen didn't
  // survive the change of scene.
  EXPECT_FALSE(screen);
  drive::Picture("home");
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
}

TEST_F(FishingScene, ShowsAFightAndItsPause) {
  ASSERT_TRUE(Enter());
  const Ref<UI_InGame> screen = UI_InGame::Instance();
  const Ref<ViewTiny_InGameFighting> fight = InGameUICtrlS::InGameFighting();
  // No fish was hooked in this test, so an empty answer stands in for what the server would have
  // told about one.
  zq_UserInfo::m_latestFishRes = Ptr<ResFishing>::New();
  screen->m_actionCtrl->ActiveOnCast();
  fight->JudgeState_ActiveTopBar(true);
  screen->m_btnPause->active(true);
  fight->TimerMianCtrl(3725.5F);
  drive::Run(1);
  EXPECT_TRUE(fight->Running());
  drive::Picture("fight");

  EXPECT_TRUE(drive::Tap(screen->m_btnPause));
  drive::Run(0.3F);
  ASSERT_TRUE(IsOpen("ViewTiny_GameSuspended"));
  EXPECT_EQ(0, Time::scale());
  drive::Picture("pause");
  // Who goes on isn't asked any more whether he gives up, though the window takes a moment to go.
  const Ref<Node> pause = SingleView<ViewTiny_GameSuspended>::Living()->node();
  EXPECT_TRUE(drive::Tap(pause->FindDeep("m_btnReturnMain")));
  // The sound is stopped between two presses of the same button. The second press must not start
  // it again, which the check on BG_Fish shows.
  FSMManager::GetGameCoreCtrl()->StopFightingSound();  // the fish gets away in this very moment
  EXPECT_TRUE(drive::Tap(pause->FindDeep("m_btnReturnMain")));
  EXPECT_FALSE(Node::FindActive("BG_Fish")->Get<SoundSource>()->isPlaying());
  // The press still reaches the button of the closing window, but the prompt must not open,
  // because going on was chosen first.
  EXPECT_TRUE(drive::Tap(pause->FindDeep("m_btnStop")));
  drive::Run(0.5F);
  EXPECT_FALSE(IsOpen("ViewTiny_CommonPrompt"));
  EXPECT_FALSE(IsOpen("ViewTiny_GameSuspended"));
  EXPECT_EQ(1, Time::scale());

  // Given up: the round is ready again.
  EXPECT_TRUE(drive::Tap(screen->m_btnPause));
  drive::Run(0.3F);
  EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_GameSuspended>::Living()->node()->FindDeep("m_btnStop")));
  drive::Run(0.3F);
  drive::Picture("give_up");
  EXPECT_TRUE(drive::Tap(ViewTiny_CommonPrompt::Instance->m_btnAquaA));
  drive::Run(1);
  // Giving up has to set time going again as well. A scale left at 0 would freeze the next round.
  EXPECT_EQ(1, Time::scale());
  EXPECT_TRUE(IsReady());
  EXPECT_FALSE(screen->m_btnPause->active());

  fight->JudgeState_ActiveTopBar(false);
  drive::Run(0.2F);
  EXPECT_FALSE(fight->node()->active());
  EXPECT_THAT(drive::Lines(LogKind::Error), IsEmpty());
}

// The hand comes in two ways. After a bubble it leaves by itself within about four seconds; with
// sm_ShowCanLevelUp it is still there after five and goes only with the bag.
TEST_F(FishingScene, TheHandShowsInTheBagWhatCanBeMadeStronger) {
  const std::string save = Files::NewTemporaryFolder() + "/player.json";
  Files::Write(save,
               R"({"Base": {"Exp": 450, "Gold": 9000}, "FreeGiftInfo": {"lv_5": {"State": 1}},
    "PlayData": {"CastingCnt": 99, "CatchCnt": 60, "IsSkipTut": 1, "MaxPlaceIdx": 1},
    "HaveItems": [{"ID": "Rod_0001_01", "UpgLv": 1}, {"ID": "Rod_0002_01", "UpgLv": 1, "Count": 90},
                  {"ID": "Sr_0001_01", "UpgLv": 1}, {"ID": "Line_0001_01", "Count": 20},
                  {"ID": "Bait_0001_01", "Count": 20}]})");
  server::Order(server, "player " + save);
  ASSERT_TRUE(Enter());
  const Ref<ViewInner_InGame> panel = ViewInner_InGame::Instance;
  // A reference, not a copy: the mask is made later, and a copied Ref would stay empty.
  const Ref<ViewTiny_HandMask>& hand = PreStart::Instance->commonMask;
  panel->CommonHelpAppear();
  drive::Run(1);
  drive::Picture("bubble before the bag");
  ASSERT_TRUE(UI_InGame::changeEquip_Rod);
  EXPECT_TRUE(drive::Tap(panel->m_equipArr[0]->node()->FindDeep("m_btn")));
  ASSERT_TRUE(drive::Until([&hand] { return bool(hand); }));
  drive::Run(1);
  drive::Picture("hand in the bag");
  drive::Run(3);
  EXPECT_FALSE(hand);
  drive::Back();
  drive::Run(2);
  EXPECT_TRUE(panel->Running());

  // Lost fish have led him here.
  Tut_Switch::sm_ShowCanLevelUp = true;
  EXPECT_TRUE(drive::Tap(panel->m_equipArr[0]->node()->FindDeep("m_btn")));
  ASSERT_TRUE(drive::Until([&hand] { return bool(hand); }));
  drive::Run(5);
  drive::Picture("hand at the worn rod");
  EXPECT_TRUE(hand);
  drive::Back();
  drive::Run(2);
  // Leaving the bag must also take back the flag, or the hand would come again at the next visit.
  EXPECT_FALSE(hand || Tut_Switch::sm_ShowCanLevelUp);
  EXPECT_TRUE(IView_Tiny::StackUI().empty());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
