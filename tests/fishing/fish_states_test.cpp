// The hooked fish from the bite to the boat, and when it gets away.
#include "core/ToolTime.h"
#include "fishing/FishingScene.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/round/TargetFishing.h"
#include "fishing/round/camera/GameCameraCtrl.h"
#include "fishing/round/rig/GameLineCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "player/profile/SaveData_User.h"

namespace game {
namespace {

using enum FSMEvent;
using enum FSMRule;
using Fish = TargetFishing;

class HookedFishTest : public FishingScene {
 protected:
  // A cast up to the bite, for a player with so many catches. The server's answer is mostly there before the bite.
  static bool Hook(int catches) {
    zq_UserInfo::UserData()->m_nCatchCnt = catches;
    GameRodCtrl::Instance->ChangeRule(RodPreCast_R);
    for (int frames = 360; Round() != GameHook_R && frames > 0; --frames) drive::Frames();
    return drive::Until([] { return Round() == GameHook_R; });
  }
  // With a line that is neither slack nor too tight.
  static void Frame() {
    zq_EquipInfo::m_fCurTensCalc = zq_EquipInfo::m_fTensCount * 0.4F;
    drive::Frames();
  }
  static bool Comes(FSMEvent state, float seconds = 10) {
    for (int frames = static_cast<int>(seconds * 60); State() != state && frames > 0; --frames) Frame();
    return State() == state;
  }
  static void KeepBelow() { Fish::m_nJumpOdds = Fish::m_nJumpOddsUp = 0; }
  // From now on the fish doesn't jump by chance.
  static bool Fights() {
    const bool comes = Comes(FishFighting_E);
    KeepBelow();
    Frame();
    return comes && Round() == GameFighting_R;
  }
  static FSMEvent At(float distance) {
    Fish::m_fVirDist = distance;
    Frame();
    return State();
  }
  // Each line of a lesson is tapped away, the last one by the press alone. Nothing moves meanwhile.
  static void Listen(int lines) {
    const FSMEvent during = State();
    for (; lines > 0; --lines) {
      EXPECT_EQ(0, Time::scale());
      EXPECT_EQ(during, State());
      drive::Run(0.5F);
      EXPECT_TRUE(drive::Tap({0, 0}));
    }
    EXPECT_EQ(1, Time::scale());
  }
  static Vec3 LineEnd() { return GameLineCtrl::Instance->tmEndPoint->position(); }
  static FSMEvent State() { return GameFishCtrl::Instance->State(); }
  static FSMRule Round() { return GameMainCtrl::Instance->GetCtrl_R(); }
};

TEST_F(HookedFishTest, JumpsGetsAwayAndIsLandedAtLast) {
  ASSERT_TRUE(Enter());
  ASSERT_TRUE(Hook(30));
  EXPECT_EQ(FishHook_E, State());
  EXPECT_LT((ToolTime::SerTimeNewest - Fish::StarTTime).totalSeconds(), 0.1);
  ASSERT_TRUE(Fights());
  EXPECT_EQ(FishFighting_E, At(40));

  Fish::m_nJumpOdds = 100;
  ASSERT_TRUE(Comes(FishPreJump_E, 60));
  ASSERT_TRUE(Comes(FishPostJump_E));
  EXPECT_FLOAT_EQ(10.5F, GameFishCtrl::Instance->vFishPos.z);
  KeepBelow();
  Fish::m_fVirDist = 40;  // all of the line isn't out yet
  float longest = 0;      // way of the line's end in a frame
  for (int frame = 0; frame < 60; ++frame) {
    const Vec3 before = LineEnd();
    Frame();
    longest = std::max(longest, glm::distance(before, LineEnd()));
  }
  EXPECT_LT(longest, 0.18F) << "the fish grows level by and by";
  ASSERT_TRUE(Fights());
  EXPECT_FALSE(Fish::m_bJump);
  EXPECT_GT(Fish::m_fVirDist, 11);

  GameFishStateCtrl::Instance->ChangeRule(Fighting3StepCycle_R);
  GameMainCtrl::Instance->ChangeRule(GameDefeat_R);
  EXPECT_EQ(FishIdle_E, State());
  GameMainCtrl::Instance->ChangeRule(GameRetry_R);
  EXPECT_EQ(FishRetry_E, State());
  ASSERT_TRUE(Comes(FishReady_E));
  EXPECT_NEAR(Fish::m_fHP * 0.95, Fish::m_fCurHP, 0.01);
  ASSERT_TRUE(Comes(FishIdle_E));
  EXPECT_EQ(RunAwayCycle_R, Fish::FishState);
  GameMainCtrl::Instance->ChangeRule(GameHook_R);
  ASSERT_TRUE(Fights());
  EXPECT_NE(RunAwayCycle_R, Fish::FishState);

  EXPECT_EQ(FishFighting_E, At(10.5F));
  EXPECT_EQ(FishPreLand_E, At(10.4F));
  EXPECT_EQ(FishStru_E, At(10.4F));
  EXPECT_EQ(FishFighting_E, At(10.5F));
  EXPECT_EQ(FishPreLand_E, At(8));
  EXPECT_EQ(FishStru_E, At(8));
  EXPECT_EQ(FishStru_E, At(5));
  EXPECT_EQ(FishLifting_E, At(4.9F));
  EXPECT_EQ(GameLanding_R, Round());
  const double begin = Time::real();
  while (State() == FishLifting_E) Frame();
  EXPECT_LT(Time::real() - begin, 5.1);
  EXPECT_EQ(1, Time::scale());
  for (int frames = 300; State() == FishWhiteOut_E && frames > 0; --frames) Frame();
  EXPECT_TRUE(State() == FishPostHang_E || Round() == GameReady_R);
}

TEST_F(HookedFishTest, TeachesBeginners) {
  ASSERT_TRUE(Enter());
  ASSERT_TRUE(Hook(0));
  while (State() == FishHook_E && Time::scale() == 1) drive::Frames();
  drive::Picture("bite_lesson");
  EXPECT_GT(GameCameraCtrl::Instance->tmThis->forward().y, -0.5F);  // at the lure, not down to the parked fish
  Listen(2);
  ASSERT_TRUE(Fights());
  GameMainCtrl::Instance->ChangeRule(GameReady_R);
  drive::Run(1);
  EXPECT_EQ(FishIdle_E, State());

  // The round waits for a fish that opens the fight with a jump, and for what is told about it.
  ASSERT_TRUE(Hook(1));
  Fish::m_bBossBeginJump = true;
  ASSERT_TRUE(Comes(FishBossPreJump_E, 60));
  ASSERT_TRUE(Comes(FishBossPostJump_E));
  drive::Run(1.9F);
  EXPECT_EQ(1, Time::scale());
  drive::Run(0.2F);
  EXPECT_EQ(GameHook_R, Round());
  Listen(3);
  ASSERT_TRUE(Fights());
}

}  // namespace
}  // namespace game
