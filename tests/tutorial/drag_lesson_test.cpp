// The lesson on jumps, which the twelfth fish gives.
#include "debug/TestFishForTop.h"
#include "engine/widgets.h"
#include "fishing/Angler.h"
#include "fishing/fight/ISubCtrl_Tension.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/results/IViewInGame_Success.h"
#include "fishing/round/zq_FishDefData.h"
#include "net/transport/records/FishingRecords.h"
#include "player/profile/SaveData_User.h"
#include "tutorial/TutDragCtrl.h"
#include "tutorial/Tut_Switch.h"

namespace game {
namespace {

// Plays the lesson on jumps as a scripted player: a save goes to the server, the round is driven
// through the lesson's states, and the fight runs until the reel opens for a jerk. Hook has to
// succeed first, since it leaves the round at TutDragIntroduce_R, from where a tap on the reel
// starts the fight. The tests then read and set the static values of the fish and the fight
// directly.
class DragLesson : public Angler {
 protected:
  bool Hook() {
    const std::string file = Files::NewTemporaryFolder() + "/player.json";
    // Eleven catches are on record, so the fish hooked next is the twelfth.
    Files::Write(file, R"({"Base":{"Exp":300},"Quest":{"ID":"Q01010","Progress":0},
                           "PlayData":{"CastingCnt":14,"CatchCnt":11,"IsSkipTut":-1,"MaxPlaceIdx":1}})");
    server::Order(server, "player " + file);
    if (!Enter() || !drive::Until([] { return Round() == FSMRule::TutDragLead_R; })) return false;
    drive::Run(1);
    return Cast() && drive::Until([] { return Round() == FSMRule::TutDragIntroduce_R; });
  }
};

TEST_F(DragLesson, TeachesToAnswerJumps) {
  ASSERT_TRUE(Hook());
  drive::Run(1);
  drive::Picture("introduction");
  EXPECT_EQ(FSMRule::TutDragIntroduce_R, Round()) << "as long as it takes to read";
  drive::Tap(kReel);
  drive::Run(0.2F);
  ASSERT_EQ(FSMRule::TutDragPause_R, Round());
  ASSERT_TRUE(FightUntil([] { return GameReelUICtrl::Instance->bReelJerkLROpen; }));
  drive::Run(0.4F);
  drive::Picture("jump");
  drive::Run(2);
  drive::Picture("jump waits");
  EXPECT_EQ(0, Time::scale()) << "the fish waits for the answer";
  EXPECT_TRUE(FightUntil([] { return Round() == FSMRule::GameLanding_R; }));
  drive::Run(6);
  EXPECT_EQ(1, Time::scale());
  drive::Picture("caught");
  EXPECT_THAT(drive::Lines(LogKind::Error), testing::IsEmpty());
}

TEST_F(DragLesson, TakesTheFishOfATesterButNotItsStars) {
  // Set before Hook, because the fish is settled on the way to the bite. The ID is taken over,
  // while an lv of 4 must still leave Grade at 0.
  TestFishForTop::bEnhanceTestFishId = true;
  TestFishForTop::_strCurrFishId = "Fish_01_01_06";
  TestFishForTop::lv = 4;
  ASSERT_TRUE(Hook());
  EXPECT_EQ("Fish_01_01_06", zq_UserInfo::m_latestFishRes->ID);
  EXPECT_EQ(0, zq_UserInfo::m_latestFishRes->Grade);
}

// Else the lesson waits for a fish that has nothing to show.
TEST_F(DragLesson, TheFishLeapsWhereverItIs) {
  ASSERT_TRUE(Hook());
  drive::Run(1);
  GameFishCtrl& fish = *FSMManager::GetGameFishCtrl();
  for (int i = 0; i < 20; ++i) {
    // An even i puts the fish at RightMax, an odd one at LeftMax. For i = 0 m_bMoveRight must come
    // out false, for i = 1 true.
    fish.vFishPos.x = i % 2 == 0 ? fish.RightMax : fish.LeftMax;
    fish.ResetMovementVariable();
    ASSERT_EQ(i % 2 != 0, TargetFishing::m_bMoveRight) << "it goes to the middle, where it leaps";
  }
  drive::Tap(kReel);  // now it may leap at any moment
  // Only 0.1 beyond the dizzy distance, so the leap must come even with a fish that is nearly
  // there.
  TargetFishing::m_fVirDist = zq_FishDefData::fFishDizzyDist + 0.1F;
  const double since = Time::game();
  ASSERT_TRUE(FightUntil([] { return GameReelUICtrl::Instance->bReelJerkLROpen; }));
  EXPECT_LT(Time::game() - since, 40) << "the lesson keeps it strong for so long";
}

// It no longer asks for an answer then, so nothing may wait for one.
TEST_F(DragLesson, GoesOnWhenTheFishTiresInTheAir) {
  ASSERT_TRUE(Hook());
  drive::Run(1);
  drive::Tap(kReel);
  ASSERT_TRUE(FightUntil([] { return GameReelUICtrl::Instance->bReelJerkLROpen; }));
  // The reel is asking for a jerk at this point. Without health in the fish, time must run again
  // and the reel widget be back, though nobody answered.
  TargetFishing::m_fCurHP = 0;
  drive::Run(1);
  EXPECT_EQ(1, Time::scale());
  EXPECT_TRUE(GameReelUICtrl::Instance->widgetReel->node()->active());
  const Ref<ISubCtrl_Tension> bar = InGameUICtrlS::GetCtrl_Tension();
  bar->TutDrag("Draghook_teaching_02", 300);
  drive::Run(0.1F);
  drive::Picture("beaten");
  EXPECT_FALSE(bar->M_tutAngerReleaseBg->node()->active()) << "a beaten fish doesn't leap";
}

}  // namespace
}  // namespace game
