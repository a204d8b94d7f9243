/*
 * Tests the fish apart from the fight's display: its health, speed, chance to leap and changes of
 * state, then the motion of the models. FishOnTheLine fills one row of fish data and gives it to a
 * GameFishCtrl and a GameFishStateCtrl, which share their state through TargetFishing. Tests that
 * need a certain outcome fix the next random draw before the step that uses it. The last two tests
 * do without the fixture and play clips on models.
 */
#include <filesystem>

#include "data/tables/FishTables.h"
#include "engine/animator.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fish/FishAnimY.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/round/TargetFishing.h"
#include "player/profile/SaveData_User.h"
#include "scene/place/ScenePlace.h"
#include "ui/stage.h"

namespace game {
namespace {

using enum FSMRule;
using Fish = TargetFishing;

// A fish on the line, in a scene without anything else.
struct FishOnTheLine : UiScene {
  FishOnTheLine() {
    LoadPlayer();
    row->m_strID = "Fish_01_01_02";
    row->m_iLandingType = 1;
    row->m_fStamina = 10;
    row->m_iZoomInJumpChance = 30;
    row->m_iZoomInJumpChanceUp = 20;
    // Least and greatest speeds are equal, which leaves no room for chance; the speeds checked
    // below can be exact.
    row->m_fMoveSpeedMin = row->m_fMoveSpeedMax = row->m_fCenterSpeedMin = row->m_fCenterSpeedMax = 1;
    Fish::CurFishData(row);
    // The state is static, so what an earlier test left in it has to be cleared.
    Fish::FishState = NullRule;
    const Ref<Node> scene = Node::New("Scene");
    scene->Add<NewFishData>();
    fish = scene->Add<GameFishCtrl>();
    cycle = scene->Add<GameFishStateCtrl>();
  }
  Ptr<zq_FishData> row = Ptr<zq_FishData>::New();
  Ref<GameFishCtrl> fish;
  Ref<GameFishStateCtrl> cycle;
};

TEST_F(FishOnTheLine, IsAsStrongAsTheLessonsNeedIt) {
  struct Case {
    int caught, caughtAtSecondPlace, place;
    bool isTaught;
    double points;
  };
  SaveData_User& player = *zq_UserInfo::UserData();
  Fish::m_fFishLenRelateHP = 500;
  // The early catches have health of their own, such as 119 for the second fight. 500, taken from
  // the length of the fish, comes through unchanged after five catches, and after 30 with one at
  // the second place. Lessons raise the fourth fight from 170 to 300.
  for (const Case& c : {Case{0, 0, 1, false, 100}, Case{1, 0, 1, false, 119}, Case{2, 0, 1, false, 100},
                        Case{3, 0, 1, false, 170}, Case{4, 0, 1, false, 80}, Case{5, 0, 1, false, 500},
                        Case{3, 0, 1, true, 300}, Case{3, 0, 2, true, 113}, Case{30, 1, 2, false, 500}}) {
    SCOPED_TRACE(testing::Message() << c.caught << " caught, place " << c.place);
    player.m_nCatchCnt = c.caught;
    player.m_nCatchCntSTwo = c.caughtAtSecondPlace;
    ScenePlace::LastEnterStageIdx = c.place;
    player.m_nIsSkipTut = c.isTaught ? 0 : 1;
    fish->SetFightingFishInfo();
    EXPECT_EQ(c.points, Fish::m_fHP);
    EXPECT_EQ(c.points, Fish::m_fCurHP);
  }
  fish->RecalcRetryCurrentHP();
  // A retry gives back 95 percent: the last case has left 500, and 500 * 0.95 = 475.
  EXPECT_NEAR(475, Fish::m_fCurHP, 0.001);
}

TEST_F(FishOnTheLine, ReachesItsLastSpeedAndKeepsIt) {
  // Each rule gets three frames, so the next one comes before the change of speed need be over.
  // The last rule alone decides where the speed settles.
  for (const FSMRule rule : {Fighting1StepCycle_R, Fighting3StepCycle_R, Fighting2StepCycle_R}) {
    cycle->ChangeRule(rule);
    drive::Frames(3);
  }
  drive::Run(1);
  EXPECT_EQ(1.3F, fish->fMoveSpeed());
  EXPECT_EQ(1.3F, fish->fTargetSpeed());
  cycle->ChangeRule(StunCycle_R);
  drive::Run(1);
  EXPECT_EQ(0, fish->fMoveSpeed());
}

TEST_F(FishOnTheLine, IsMoreLikelyToLeapWithEachMissedChance) {
  zq_UserInfo::UserData()->m_nCatchCnt = 30;
  fish->SetFightingFishInfo();
  Fish::m_fVirDist = 20;
  // Fixes the draw and asks once. A miss raises the odds for the next call, so the order of the
  // calls below matters.
  const auto leaps = [this](FSMRule state, double draw) {
    Fish::FishState = state;
    Random::Draws({draw});
    return fish->IsZoomInJump();
  };
  // A stunned fish doesn't leap even with the luckiest draw, and this doesn't count as a missed
  // chance: the odds stay at 30.
  EXPECT_FALSE(leaps(StunCycle_R, 0));
  EXPECT_EQ(30, Fish::m_nJumpOdds);
  // The odds start at 30 percent and grow by 20 with each miss. 0.31 misses 0.30, 0.51 misses
  // 0.50, and 0.69 is within 0.70.
  EXPECT_FALSE(leaps(Fighting1StepCycle_R, 0.31));
  EXPECT_FALSE(leaps(Fighting1StepCycle_R, 0.51));
  EXPECT_TRUE(leaps(Fighting1StepCycle_R, 0.69));

  Fish::m_fVirDist = 10;  // too near
  EXPECT_FALSE(leaps(Fighting1StepCycle_R, 0));
  // This flag overrides both the short distance and the worst draw.
  Fish::m_bBossBeginJump = true;
  EXPECT_TRUE(leaps(RunAwayCycle_R, 1));

  // What is no fish never jumps, so the round must not wait for it.
  row->m_iLandingType = 2;
  zq_UserInfo::UserData()->m_nCatchCnt = 2;
  fish->SetFightingFishInfo();
  EXPECT_FALSE(Fish::m_bBeginJump || Fish::m_bBossBeginJump);
}

TEST_F(FishOnTheLine, FightsByItsPatternsOnceAPeriod) {
  zq_UserInfo::UserData()->m_nCatchCnt = 30;
  row->m_iFightingPattern1 = 30;
  row->m_iFightingPattern2 = 70;
  fish->SetFightingFishInfo();
  // A quarter of its health makes the fish a tired one.
  Fish::m_fCurHP = Fish::m_fHP / 4;
  Fish::m_bFightTime = false;
  cycle->ChangeRule(Fighting3StepCycle_R);
  // Runs the time at 60 frames a second and steps the cycle by hand after each frame.
  const auto fight = [this](float seconds) {
    for (int frame = 0; frame < seconds * 60; ++frame) {
      drive::Frames();
      cycle->Step();
    }
    return Fish::FishState;
  };
  fight(7);
  EXPECT_FALSE(Fish::m_bFightTime);  // a tired one waits for three quarters of its period
  // The change falls between the seventh and the eighth second. As three quarters of the period,
  // that fits one of about ten seconds, of which 7.5 would be waited.
  Random::Draws({0.5});
  EXPECT_EQ(Fighting2StepCycle_R, fight(1));

  cycle->ChangeRule(DizzyCycle_R);
  // A beaten fish stays dizzy: the change to another rule is refused.
  cycle->ChangeRule(Fighting1StepCycle_R);
  EXPECT_EQ(DizzyCycle_R, Fish::FishState);
}

TEST_F(FishOnTheLine, BeginsTheNextFightWildAfterOneWasLostSo) {
  cycle->ChangeRule(Fighting3StepCycle_R);
  fish->ChangeRule(FishReady_R);
  fish->Step();
  EXPECT_EQ(RunAwayCycle_R, Fish::FishState);
  // The same rule as before the new fight. It must take effect again instead of being passed over
  // as unchanged, and the shared state and the cycle's own must agree.
  cycle->ChangeRule(Fighting3StepCycle_R);
  EXPECT_EQ(Fighting3StepCycle_R, Fish::FishState);
  EXPECT_EQ(FSMEvent::Fighting3StepCycle_E, cycle->State());
}

// The jump ends only when the mouth has been above the water and is below it again.
TEST(FishModels, LeapOutOfTheWaterAndDiveIn) {
  Resources::assets(SOURCE_DIR "/assets");
  // Goes through every folder of models, so a new fish is tested as soon as its folder is there.
  // The model must bear the name of its folder and have the mouth and the clip that are looked up
  // below.
  for (const auto& folder : std::filesystem::directory_iterator(SOURCE_DIR "/assets/Android/shark")) {
    const std::string name = folder.path().filename();
    SCOPED_TRACE(name);
    const Ref<Node> model = Resources::Make("Android/shark/" + name + "/" + name);
    ASSERT_TRUE(model);
    const Ref<Node> mouth = model->FindDeep("yachi01");
    const Ref<ClipPlayer> player = model->Below<ClipPlayer>();
    ASSERT_TRUE(mouth && player);
    player->Start("ty01");
    float highest = 0;
    while (player->isPlaying()) {
      drive::Frames();
      highest = std::max(highest, mouth->position().y);
    }
    EXPECT_GT(highest, 1);
    EXPECT_LT(mouth->position().y, -1);
  }
}

TEST(BossModel, FollowsTheCurvesOfItsStateAndTellsWhenThatEnds) {
  const Ref<Node> model = Node::New("Boss");
  // Kept inactive until the clip, the states and the callback are all in place, so that nothing
  // starts half built.
  model->active(false);
  model->localScale(2);
  model->position({0, 1, 0});
  model->Add<ClipPlayer>()->clips.push_back(
      Clip::FromText(R"(<clip name="rise" length="0.5"><curve name="Y"><key at="0" value="1.5"/></curve></clip>)"));
  const Ref<StateAnimator> animator = model->Add<StateAnimator>();
  animator->states = {{"Idle", "", 1}, {"Chuchang", "rise", 1}};
  animator->changes = {{"", "Chuchang", "Chuchang"}};
  model->Add<FishAnimY>()->states = {"Chuchang"};
  int ends = 0;
  FishAnimY::CurrState = "Chuchang";
  FishAnimY::OnExitDic.Set("Chuchang", [&ends] { ++ends; });
  model->active(true);
  drive::Frames(2);
  // Still at its own height, although CurrState already names the state: the animator has not
  // entered it yet.
  EXPECT_EQ(1, model->position().y);
  animator->SetTrigger("Chuchang");
  drive::Frames(5);
  // The curve's 1.5 is scaled by the model's 2 and added to the height at which it stood: 1 + 1.5
  // * 2 = 4.
  EXPECT_EQ(4, model->position().y);
  EXPECT_EQ(0, ends);
  drive::Run(1);
  // The clip of half a second is over, and its end is told once, not in each frame after it.
  EXPECT_EQ(1, ends);
  // The callback refers to a local variable and the dictionary is static, so it must not outlive
  // the test.
  FishAnimY::OnExitDic.clear();
}

}  // namespace
}  // namespace game
