// Whole rounds, played with the finger.
#include "data/tables/FishTables.h"
#include "debug/TestFishForTop.h"
#include "engine/camera.h"
#include "engine/device.h"
#include "engine/waves.h"
#include "fishing/Angler.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/ViewInner_InGame.h"
#include "fishing/hud/ViewTiny_GameSuspended.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/results/ViewInGame_FailV2.h"
#include "fishing/results/ViewInGame_Success.h"
#include "fishing/round/SceneEnvCon.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "fishing/round/scene/ShakeCtrl.h"
#include "handbook/photos/ViewTiny_FishPhotoLanding.h"
#include "handbook/photos/photoPath.h"
#include "net/session/Ask.h"
#include "net/session/Netres.h"
#include "net/transport/records/FishingRecords.h"
#include "net/transport/records/ShopRecords.h"
#include "player/profile/SaveData_User.h"
#include "player/topbar/ViewTiny_LevelUPError.h"
#include "ui/button/ClickDad.h"
#include "ui/mask/View_Masks.h"
#include "ui/popup/ViewQueue.h"
#include "ui/prompt/ViewTiny_CommonPrompt.h"
#include "ui/reward/ViewTiny_MainQuestReward.h"
#include "ui/window/UI_ViewPool.h"

namespace game {
namespace {

// Also while the hand holds it up.
Ref<Node> SellButton() {
  // The button is reached through the view's card, so the success view must be living before this
  // is called; both users wait for IsLifeOn() first.
  return SingleView<ViewInGame_Success>::Living()->node()->Below<CatchCard>()->m_btnSell->node();
}

// The three statics of TestFishForTop are written before Cast(), so that they stand when the fish
// is chosen. The wish is then checked in two places: the ID in the cast's answer and the grade the
// round itself works with.
TEST_F(Angler, HooksTheFishThatATesterWants) {
  ASSERT_TRUE(Enter());
  TestFishForTop::bEnhanceTestFishId = true;
  TestFishForTop::_strCurrFishId = "Fish_01_01_07";
  TestFishForTop::lv = 3;
  ASSERT_TRUE(Cast());
  EXPECT_EQ("Fish_01_01_07", zq_UserInfo::m_latestFishRes->ID);
  EXPECT_EQ(3, TargetFishing::m_nFishGrade);
}

// Two whole rounds run in one scene, so that whatever the first leaves behind would disturb the
// second: the lure, the quest, the queue of windows.
TEST_F(Angler, CatchesOneFishAfterTheOther) {
  ASSERT_TRUE(Enter());
  for (int caught = 1; caught <= 2; ++caught) {
    drive::Run(1);
    drive::Picture("ready " + std::to_string(caught));
    ASSERT_TRUE(Cast());
    Fight(true);
    ASSERT_EQ(FSMRule::GameLanding_R, Round());
    ASSERT_TRUE(drive::Until([] { return SingleView<ViewInGame_Success>::IsLifeOn(true); }));
    drive::Run(4);
    drive::Picture("caught " + std::to_string(caught));
    // The count equals the loop's number because this player starts without a catch, and every
    // round adds exactly one before the success view is put away.
    EXPECT_EQ(caught, zq_UserInfo::UserData()->m_nCatchCnt);
    PutAwayTheDrop();
    const Ref<Node> sell = SellButton();
    ASSERT_TRUE(sell);
    EXPECT_TRUE(drive::Tap(sell));
    ASSERT_TRUE(drive::Until([] { return IsReady(); }));
    // The lure has to come back to the rod even if a frame of a millisecond falls in between. The
    // distance below would show a lure that was left where the fish was landed.
    drive::Frames(1, 0.001F);  // too short for a step of the physics
    drive::Run(1);
    const Vec3 tip = GameRodCtrl::Instance->GetGuideToEnd()->position();
    EXPECT_LT(Math::Distance(GameLureCtrl::Instance->node()->position(), tip), 0.5F);
    // What follows belongs to the first catch alone. After the second, the loop ends and the
    // progress of the next quest is looked at instead.
    if (caught > 1) continue;
    // That was the first quest. Its reward comes by itself, and then the next one.
    ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_MainQuestReward>::IsLifeOn(true); }));
    drive::Run(1);
    drive::Picture("reward");
    const SaveData_User& player = *zq_UserInfo::UserData();
    // Both the quest's change and the empty queue are awaited before the next cast. Otherwise the
    // second catch could count for the old quest, or the finger could meet a window.
    ASSERT_TRUE(drive::Until([&] { return player.CurrQuestID == "Q01002" && player.CurrQuestProgress == 0; }));
    ASSERT_TRUE(drive::Until([] { return !ViewQueue::IsQueue(); }));
  }
  // Progress was 0 when Q01002 began, so the second catch alone makes this 1.
  EXPECT_EQ(1, zq_UserInfo::UserData()->CurrQuestProgress);
  drive::Run(1);
  drive::Picture("next quest");
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

// One thumb holds the reel from the bite on, and the fish leaps whenever it can.
class Leaps : public Angler {
 protected:
  // Returns with the thumb still down on the reel. A test must go on from there: it may move this
  // finger, lift it, or add a second one with index 1.
  bool Hook() {
    server::Order(server, "player " SOURCE_DIR "/tests/server/boss.json");
    if (!Enter(3)) return false;
    // Written after Enter(), so that it stands whatever count came with the player's file.
    zq_UserInfo::UserData()->m_nCatchCnt = 12;
    TestFishForTop::bEnhanceTestFishId = true;
    TestFishForTop::_strCurrFishId = "Fish_01_03_10";
    TestFishForTop::lv = 1;
    if (!Cast()) return false;
    drive::Press(kReel);
    return true;
  }
  // Stands in for drive::Until in this class and caps the tension before asking for the moment.
  // With a limit of 10, a tension of 9.8 becomes 9 while 4 stays 4, so a long wait does not end
  // with a broken line.
  static bool Until(const std::function<bool()>& moment) {
    return drive::Until([&moment] {
      float& tension = zq_EquipInfo::m_fCurTensCalc;
      tension = std::min(tension, 0.9F * zq_EquipInfo::m_fTensCount);  // the line bears it
      return moment();
    });
  }
  static const GameReelUICtrl& Reel() { return *GameReelUICtrl::Instance; }
  // The side is read from the reel at the time of the call, so ask for it only once the leap has
  // opened the drag; it may differ from leap to leap. The result lies 200 to that side of the
  // reel.
  static Vec2 Aside() { return kReel + Vec2(Reel().ReelDragType == GameReelUICtrl::DragType::Left ? -200 : 200, 0); }
};

// Finger 0 stays on the reel from Hook() to the end, and finger 1 makes the swipes. This shows
// that an answer needs no lifting of the first thumb.
TEST_F(Leaps, AreAnsweredWithTheOtherThumb) {
  ASSERT_TRUE(Hook());
  const auto isOver = [] { return Round() != FSMRule::GameHook_R && Round() != FSMRule::GameFighting_R; };
  int leaps = 0;
  // Ends the wait for a leap as well as for the end of the fight, so the loop has to ask isOver()
  // again to tell them apart. Until two leaps are counted, each check refills the hit points and
  // keeps the fish at 20 or farther: a distance of 12 becomes 20, one of 35 stays.
  const auto isAsked = [&] {
    if (leaps < 2) {  // else it may be beaten or taken in first
      TargetFishing::m_fCurHP = TargetFishing::m_fHP;
      TargetFishing::m_fVirDist = std::max(TargetFishing::m_fVirDist, 20.0F);
    }
    return Reel().bReelJerkLROpen || isOver();
  };
  while (Until(isAsked) && !isOver()) {
    ++leaps;
    drive::Press(kReel, 1);
    drive::Move(Aside(), 1);
    drive::Release(1);
    // Compared inside the loop, so that the first swipe which is not counted, or is counted twice,
    // shows up with its own number.
    EXPECT_EQ(leaps, TargetFishing::m_iDragTime);
  }
  EXPECT_EQ(FSMRule::GameLanding_R, Round());
  EXPECT_LT(1, leaps);
}

// Here the thumb lets go at once, because the hint is meant for a player who is not reeling when
// the leap comes.
TEST_F(Leaps, TakeTheHintToHoldTheReelAway) {
  ASSERT_TRUE(Hook());
  drive::Release();
  const auto isHinted = [] { return Reel().m_hintTextBg->active() || Reel().m_goLineWidget->active(); };
  ASSERT_TRUE(Until(isHinted));
  ASSERT_TRUE(Until([] {
    // This runs after the cap in Until() and so has the last word: half the tension and half the
    // greatest distance at every check. Neither the line nor the landing can then end the fight
    // before the leap.
    zq_EquipInfo::m_fCurTensCalc = 0.5F * zq_EquipInfo::m_fTensCount;  // the line stays taut without him
    TargetFishing::m_fVirDist = TargetFishing::m_fMaxDist / 2;
    return Reel().bReelJerkLROpen;
  }));
  drive::Run(0.8F);
  drive::Picture("swipe");
  // The hint has to give way while the swipe is still being asked for, not merely vanish together
  // with it.
  EXPECT_TRUE(Reel().bReelJerkLROpen);
  EXPECT_FALSE(isHinted());
}

// "Perfect timing" is a setting.
TEST_F(Leaps, SlowTheGameWhenTheyAreAnsweredAtTheirHeight) {
  // Set before the fight begins, so that the whole round is played with it.
  Preferences::Set("SetDragAnger", 1);
  ASSERT_TRUE(Hook());
  // Both conditions must hold at the same check, since the swipe may open before the fish is at
  // its height, and an answer then would not be a perfect one.
  ASSERT_TRUE(Until([] { return Reel().bReelJerkLROpen && FSMManager::GetGameFishCtrl()->IsFishJumpPerfect(); }));
  // No press is needed: the thumb from Hook() is still down and simply slides to the side.
  drive::Move(Aside());
  // The panel is looked up while it is still active and then kept. The same bar is thus watched as
  // it fades and as it comes back.
  const Ref<Panel> bar = Node::FindActive("panel_Tension")->Get<Panel>();
  EXPECT_TRUE(Until([&bar] { return Time::scale() < 0.5F && bar->alpha() < 0.1F; }));
  drive::Picture("perfect timing");
  // The speed must return to exactly 1; anything near it would leave the rest of the round
  // slightly slow.
  EXPECT_TRUE(Until([&bar] { return Time::scale() == 1 && bar->alpha() > 0.9F; }));
}

// The parameter is the value written to FightingStyle, so the same fight is judged once for each
// style.
class FightStyle : public Angler, public ::testing::WithParamInterface<int> {
 protected:
  // Or nearly: the rod's tip may pass the edge for a moment.
  static bool IsSeen(Vec3 place) {
    // The picture reaches from 0 to 1 in both directions. With this margin, -0.1 and 1.1 still
    // count as seen, while 1.2 does not.
    constexpr float beyond = 0.15F;
    const Vec3 at = GameCameraCtrl::Instance->MainCamera->WorldToView(place);
    // The depth has to be positive too, because a place behind the camera can also come out with x
    // and y inside the picture.
    return at.z > 0 && std::min(at.x, at.y) > -beyond && std::max(at.x, at.y) < 1 + beyond;
  }
};

TEST_P(FightStyle, KeepsRodAndLureInThePicture) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/boss.json");
  // Start() and GoFishing() take the place of Enter() here, so that the style can be written
  // between them, before the scene opens.
  ASSERT_TRUE(Start());
  zq_UserInfo::m_MainTen->FightingStyle = GetParam();
  ZqUtil::GoFishing(3, false, true, "");
  ASSERT_TRUE(GetReady());
  TestFishForTop::bEnhanceTestFishId = true;
  TestFishForTop::_strCurrFishId = "Fish_01_03_10";  // strong, and it leaps
  TestFishForTop::lv = 4;
  ASSERT_TRUE(Cast());
  int withoutLure = 0, withoutRod = 0;
  // Keyed by the number of leaps so far. Only the entries 1 and 2 are compared in the end.
  Map<int, float> heights;  // of each leap
  // The condition is also the place where things are done and measured: at each check it may
  // provoke the second leap, notes the lure's height and counts bad pictures, and only then says
  // whether the fish is landed.
  FightUntil([&] {
    // Once the first leap is over and the fish fights again, it is made to leap straight away. As
    // soon as the count reaches 2 this no longer applies, and later leaps are left to the game.
    if (TargetFishing::m_iJumpTime == 1 && GameFishCtrl::Instance->GetCtrl_R() == FSMRule::FishFighting_R) {
      TargetFishing::m_nJumpOdds = 100;
      GameFishCtrl::Instance->JumpMainCtrl();  // at once again
    }
    float& height = heights[TargetFishing::m_iJumpTime];
    height = std::max(height, GameLureCtrl::Instance->node()->position().y);
    const GameCameraCtrl& camera = *GameCameraCtrl::Instance;
    // A narrower field of view means that the camera has closed in. If the widest were 60, the rod
    // would be excused below 54; the lure is never excused.
    const bool isNear = camera.MainCamera->view < SceneEnvCon::MaxFieldOfView * 0.9F;  // beyond the rod
    // Checks during a wobble or outside the fight are left out, since the picture moves on purpose
    // there.
    if (Round() == FSMRule::GameFighting_R && !camera.bWobble) {
      withoutLure += !IsSeen(GameLureCtrl::Instance->node()->position());
      withoutRod += !isNear && !IsSeen(GameRodCtrl::Instance->GetGuideToEnd()->position());
    }
    return Round() == FSMRule::GameLanding_R;
  });
  // Has to stop the test, because heights.at(2) below needs an entry for the second leap.
  ASSERT_LT(1, TargetFishing::m_iJumpTime);
  // A leap begun right after another must not start from the height of the first and climb on top
  // of it.
  EXPECT_NEAR(heights.at(1), heights.at(2), 0.3F);
  EXPECT_EQ(0, withoutLure);
  EXPECT_EQ(0, withoutRod);
}

// The prefix is empty, so the names end simply in /0 and /1, the index of the style.
INSTANTIATE_TEST_SUITE_P(, FightStyle, ::testing::Values(0, 1));

TEST_F(Angler, MayTryAgainAfterALoss) {
  ASSERT_TRUE(Enter());
  // Loses the fight, waits for the view and taps the named button, trying until the tap succeeds.
  // It uses EXPECT inside because ASSERT returns without a value and cannot stand in a function
  // that returns bool.
  const auto loseAndTap = [this](const char* button) {
    Fight(false);
    EXPECT_EQ(FSMRule::GameDefeat_R, Round());
    EXPECT_TRUE(drive::Until([] { return SingleView<ViewInGame_FailV2>::IsLifeOn(true); }));
    drive::Run(1);
    drive::Picture("lost");
    // Before somebody offers help.
    return drive::Until(
        [button] { return drive::Tap(SingleView<ViewInGame_FailV2>::Living()->node()->FindDeep(button)); });
  };
  ASSERT_TRUE(Cast());
  ASSERT_TRUE(loseAndTap("m_btnQuit"));
  // Quitting leads back to a ready rod, and the next round needs a cast of its own.
  ASSERT_TRUE(drive::Until([] { return IsReady(); }));
  drive::Run(2);
  ASSERT_TRUE(Cast());
  ASSERT_TRUE(loseAndTap("m_btnAgain"));
  // Trying again brings the bite without another cast. Both states are accepted, because the hook
  // may have turned into the fight before it is looked at.
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameHook_R || Round() == FSMRule::GameFighting_R; }));
  Fight(true);
  EXPECT_EQ(FSMRule::GameLanding_R, Round());
}

TEST_F(Angler, LeavesCalmWaterWhenHeLetsAFishGo) {
  ASSERT_TRUE(Enter());
  ASSERT_TRUE(Cast());
  // Searches the scene anew at every call, so that ripples made or removed in the meantime count
  // as well.
  const auto stirs = [] {
    const auto all = FSMManager::Instance->root->AllBelow<Ripples>();
    return std::ranges::any_of(all, [](const Ref<Ripples>& one) { return one->every > 0; });
  };
  // Waits for water that really stirs; without this the last look at calm water would prove
  // nothing.
  ASSERT_TRUE(FightUntil([&] { return Round() == FSMRule::GameFighting_R && stirs(); }));
  drive::Press(kReel);
  drive::Frames(6);  // it swells
  // The round restarts while the thumb still holds the swollen reel, and the finger is lifted only
  // afterwards. The button must find its way back to full size although its press was cut short.
  ViewTiny_GameSuspended::ReStart();
  drive::Release();
  drive::Run(1);
  EXPECT_FALSE(stirs());
  EXPECT_EQ(Vec3(1), GameReelUICtrl::Instance->tmReelButton->localScale());
}

TEST_F(Angler, CastsAgainWithoutAnAnswerToo) {
  ASSERT_TRUE(Enter());
  // One cast is refused and the other gets no reply. Each order holds for one request, so the cast
  // after the loop is answered as usual.
  for (const char* trouble : {"once state -1 ReqFishing", "once silent ReqFishing"}) {
    SCOPED_TRACE(trouble);
    drive::Run(1);
    Order(server, trouble);
    drive::Drag(kReel, kReel + Vec2(0, 300));
    // The two waits follow each other on purpose: the round was ready before the flick too, so
    // seeing it ready proves something only after it has been seen waiting.
    ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameWait_R; }));
    ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameReady_R; }));
    drive::Run(1);
    drive::Tap({0, -140});  // the notice
    drive::Run(1);
    EXPECT_TRUE(ViewInner_InGame::Instance->node()->active());  // the way out, and the gear
  }
  EXPECT_TRUE(Cast());
}

TEST_F(Angler, WaitsOnForABiteIfHeWants) {
  ASSERT_TRUE(Enter());
  server::Order(server, "silent");
  drive::Drag(kReel, kReel + Vec2(0, 300));
  ASSERT_TRUE(drive::Until([] { return View_Masks::IsFishingErr; }));
  server::Order(server, "normal");
  drive::Run(1);
  EXPECT_TRUE(drive::Tap(ViewTiny_CommonPrompt::Instance->node()->FindDeep("m_btnAquaA")));
  // Waiting for the end of the wait alone would also accept a return to the ready rod, so the next
  // line asks for the hook itself.
  EXPECT_TRUE(drive::Until([] { return Round() != FSMRule::GameWait_R; }));
  EXPECT_EQ(FSMRule::GameHook_R, Round());
}

// He has cast since, and nothing may cover the bite. What the game has asked by itself it still hears.
TEST_F(Angler, HearsNoMoreOfWhatHeHasGivenUp) {
  ASSERT_TRUE(Enter());
  server::Order(server, "slow 11000 ReqNamePrice");
  server::Order(server, "slow 11000 ReqDailyEnergyGetBool");
  // The two requests are answered 11 seconds after they are sent. The cast follows after 8, and
  // its own answer takes 5 more, about 13 in all. Both replies therefore arrive while he waits for
  // the bite, and only the one he did not give up may be heard.
  server::Order(server, "slow 5000 ReqFishing");
  std::string heard;
  Ask<proto::ReqNamePrice, std::string>({}, [&heard](const std::string&) { heard += "price "; });
  Ask<proto::ReqDailyEnergyGetBool, std::string>({}, [&heard](const std::string&) { heard += "energy "; });
  drive::Run(8);
  EXPECT_TRUE(Cast());
  EXPECT_EQ("energy ", heard);
}

// Also those to heartbeats: a slow line is no dead one.
TEST_F(Angler, CatchesThoughAllAnswersComeLate) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/angler.json");
  ASSERT_TRUE(Enter());
  // Ordered after Enter(), so that the loading is not slowed. The 40 seconds leave room for
  // several late replies before the cast, whose own answer takes 8 seconds as well.
  server::Order(server, "slow 8000");
  drive::Run(40);
  drive::Drag(kReel, kReel + Vec2(0, 300));
  EXPECT_TRUE(drive::Until([] { return Round() == FSMRule::GameHook_R; }));
}

// He has given up a cast there, and its answer comes while he waits here.
TEST_F(Angler, HooksNoFishOfAnotherWater) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/hero.json");
  ASSERT_TRUE(Enter());
  server::Order(server, "slow 30000 ReqFishing");
  const auto cast = [] { drive::Drag(kReel, kReel + Vec2(0, 300)); };
  cast();
  drive::Run(16);
  ASSERT_TRUE(drive::Tap({0, -140}));  // the notice
  ZqUtil::GoFishing(2, false, true, "");
  drive::Run(4);
  DeclineThePack();
  cast();
  // By now about 16 + 4 + 10 = 30 seconds have passed since the first cast, so its answer falls
  // due here. The second cast's own answer is still some 20 seconds away, which is why the round
  // must go on waiting.
  drive::Run(10);
  EXPECT_EQ(FSMRule::GameWait_R, Round());
}

TEST_F(Angler, IsAskedNoLongerOnceHisCastIsRefused) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/tired.json");
  ASSERT_TRUE(Enter());
  // With energy on this side the cast goes out, and it is the server that refuses it.
  zq_UserInfo::UserData()->m_nEnergy(50);  // the server knows better
  server::Order(server, "slow 16000 ReqFishing");
  View_Masks::NetReminder(true);
  drive::Drag(kReel, kReel + Vec2(0, 300));
  ASSERT_TRUE(drive::Until([] { return View_Masks::IsFishingErr; }));
  drive::Run(1);
  // Keeps hold of this very prompt, so that the last line can tell that it has gone.
  const ViewTiny_CommonPrompt::Self question = ViewTiny_CommonPrompt::Instance;
  EXPECT_TRUE(question);
  EXPECT_EQ(FSMRule::GameWait_R, Round());
  // The refusal comes after 16 seconds, when the question already stands. It must end the wait and
  // take the question away without a tap.
  ASSERT_TRUE(drive::Until([] { return Round() == FSMRule::GameReady_R; }));
  drive::Run(1);
  EXPECT_FALSE(question);
}

TEST_F(Angler, HearsOfANewLevelThoughHeCastsAtOnce) {
  ASSERT_TRUE(Enter());
  // Holds the queue with an entry that does nothing, so the new level has to line up behind it.
  // The cast drops this entry, but the one for the level has to outlast it.
  ViewQueue::Begin_Add(QueueType::HandBook, [] {});  // something still shows
  zq_UserInfo::UserData()->m_iExp(70);
  drive::Run(2);
  ASSERT_TRUE(Cast());
  EXPECT_FALSE(ViewQueue::IsHaveQueue(QueueType::HandBook));
  EXPECT_TRUE(ViewQueue::IsHaveQueue(QueueType::LevelUp));
}

// The finger was down already, and what comes may open a window.
TEST_F(Angler, DoesNotCastWhileAnAnswerIsAwaited) {
  ASSERT_TRUE(Enter());
  server::Order(server, "slow 1000 ReqGetMCardData");
  drive::Press(kReel);
  Ask<proto::ReqGetMCardData, ResMCard2>({}, [](const ResMCard2&) {});
  // The same flick of 300 as elsewhere, but in pieces, because the request has to go out between
  // the press and the movement.
  for (const float height : {100.0F, 200.0F, 300.0F}) drive::Move(kReel + Vec2(0, height));
  drive::Release();
  drive::Run(0.7F);
  // Looked at after 0.7 seconds, before the answer that takes one second. Two seconds later it has
  // come, and the same flick casts again.
  EXPECT_EQ(FSMRule::GameReady_R, Round());
  drive::Run(2);
  EXPECT_TRUE(Cast());
}

// The window comes a second after the gain: before the flick, or after the fight.
class NewLevel : public Angler, public ::testing::WithParamInterface<float> {};

TEST_P(NewLevel, IsNotCelebratedOverAFight) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/twelve_catches.json");
  ASSERT_TRUE(Enter());
  zq_UserInfo::UserData()->m_iExp(120);
  drive::Run(GetParam());
  drive::Drag(kReel, kReel + Vec2(0, 300));
  drive::Run(3);
  const bool isCelebrated = SingleView<ViewTiny_LevelUPError>::IsLifeOn(true);
  // Either the window is up and the rod still ready, or the cast went out and no window is there.
  // A window over a running round fails, and so does a flick that led to neither.
  EXPECT_EQ(isCelebrated, Round() == FSMRule::GameReady_R);
  EXPECT_TRUE(ViewQueue::IsHaveQueue(QueueType::LevelUp));
}

// Two values lie before that second and one behind it; 0.9 brings flick and window closest
// together.
INSTANTIATE_TEST_SUITE_P(, NewLevel, ::testing::Values(0.7F, 0.9F, 1.2F));

TEST_F(Angler, TakesAPhotoOfTheFirstOfAKind) {
  server::Order(server, "player " SOURCE_DIR "/tests/server/twelve_catches.json");
  ASSERT_TRUE(Enter());
  ASSERT_TRUE(Cast());
  Fight(true);
  ASSERT_EQ(FSMRule::GameLanding_R, Round());
  // The photo comes before the success view, which appears only once the photo is closed.
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewTiny_FishPhotoLanding>::IsLifeOn(true); }));
  drive::Run(2);
  drive::Picture("photo");
  EXPECT_TRUE(drive::Tap(SingleView<ViewTiny_FishPhotoLanding>::Living()->node()->FindDeep("m_btnClose")));
  ASSERT_TRUE(drive::Until([] { return SingleView<ViewInGame_Success>::IsLifeOn(true); }));
  drive::Run(4);
  PutAwayTheDrop();
  EXPECT_TRUE(drive::Tap(SellButton()));
  // The file is awaited rather than looked for once, since it may be written after the views have
  // gone.
  EXPECT_TRUE(
      drive::Until([] { return Files::Exists(ZqUtil::FishPhotoPathCtrl(TargetFishing::CurFishData()->m_strID)); }));
}

// The player's fourteenth.
class SharkCatch : public Angler {
 protected:
  // Succeeds while the fish is still being lifted, so a test can read the player's values, or give
  // the server an order, before the round is settled.
  bool LiftsTheFish() {
    server::Order(server, "player " SOURCE_DIR "/tests/server/shark.json");
    if (!Enter()) return false;
    drive::Run(1);
    if (!Cast()) return false;
    Fight(true);
    return Round() == FSMRule::GameLanding_R && drive::Until([] { return bool(ShakeCtrl::obj); });
  }
  // Call this after the lifted fish has gone and the round is ready again; it ends with a cast
  // that must find a bite.
  static void ExpectNewRound() {
    EXPECT_FALSE(ShakeCtrl::isPay);
    EXPECT_FALSE(SingleView<ViewInGame_Success>::IsLifeOn(true));
    drive::Run(2);
    drive::Picture("after the shark");
    EXPECT_EQ(SceneEnvCon::vMainCamFightPos, GameCameraCtrl::Instance->tmThis->position()) << "it stands where it did";
    EXPECT_TRUE(Cast());
  }
};

TEST_F(SharkCatch, LeavesOnlyTheExperience) {
  ASSERT_TRUE(LiftsTheFish());
  const SaveData_User& player = *zq_UserInfo::UserData();
  // Read after the landing and before the reward, so the differences below are those of this catch
  // alone.
  const int gold = player.m_nGold(), experience = player.m_iExp();
  drive::Film("shark", 40);
  ASSERT_TRUE(drive::Until([] { return !ShakeCtrl::obj && IsReady(); }));
  // The player's file gives 13 catches, as the next test shows, and this one is added.
  EXPECT_EQ(14, player.m_nCatchCnt);
  EXPECT_EQ(gold, player.m_nGold());
  EXPECT_EQ(experience + zq_UserInfo::m_latestFishRes->RewardExp, player.m_iExp());
  ExpectNewRound();
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(SharkCatch, EndsTheRoundWithoutAnAnswerToo) {
  ASSERT_TRUE(LiftsTheFish());
  // Ordered only now, so that the cast has been answered as usual and just the result of the fight
  // is refused. The count therefore stays at 13, yet the round must end.
  server::Order(server, "state -104 ReqFishingResult");
  ASSERT_TRUE(drive::Until([] { return !ShakeCtrl::obj && IsReady(); }));
  EXPECT_EQ(13, zq_UserInfo::UserData()->m_nCatchCnt);
  drive::Run(1);
  drive::Tap({0, -141});  // what the server says to it
  ExpectNewRound();
}

}  // namespace
}  // namespace game
