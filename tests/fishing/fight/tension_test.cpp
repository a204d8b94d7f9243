/*
 * Pulls at the tension bars of both fighting styles and follows their warnings, their anger gauge
 * and their end. TensionBars builds a bare round around one bar, and the last test repeats the
 * essentials in the whole scene. Pull feeds in a tension for one frame, while FramesUntil lets
 * frames pass until the gauge reaches a state, so that durations can be checked. Much of the state
 * is static and shared, so each test sets what it depends on before it reads the bar.
 */
#include "data/constants/zq_CommonValue.h"
#include "data/tables/FishTables.h"
#include "engine/widgets.h"
#include "events/competitive/zq_ActHeroFishing.h"
#include "fishing/FishingScene.h"
#include "fishing/buffs/BuffProcessor.h"
#include "fishing/fight/NewFishData.h"
#include "fishing/fight/NewPersonData.h"
#include "fishing/fight/tension/SubCtrl_STension.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/fish/GameFishCtrl.h"
#include "fishing/fish/GameFishStateCtrl.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/hud/ViewTiny_InGameFighting.h"
#include "fishing/reel/GameReelUICtrl.h"
#include "fishing/round/TargetFishing.h"
#include "player/profile/SaveData_User.h"
#include "player/save/SaveData.h"

namespace game {
namespace {

using Fight = zq_FightingInfo;
using Zone = zq_Tension_CautionState;
using enum POWER_STATE;

// One frame of a fight.
void Pull(const Ref<ISubCtrl_Tension>& bar, float rate) {
  // The bar and the shared rate get the same value before the frame runs, as the bar's own update
  // may overwrite the shared one.
  zq_EquipInfo::m_fCurTensRate = rate;
  bar->TensionValueTo(rate);
  drive::Frames(1);
}

// How long it takes the gauge to get into this state; -1 when it never does.
int FramesUntil(const Ref<ISubCtrl_Tension>& bar, POWER_STATE state) {
  // The state is looked at before a frame passes, so a gauge that is already there gives 0. 600
  // frames are ten seconds.
  for (int frames = 0; frames < 600; ++frames) {
    if (bar->GetDizzyState() == state) return frames;
    drive::Frames(1);
  }
  return -1;
}

// The bars alone, with as much of a round as they ask for.
struct TensionBars : testing::TestWithParam<int> {
  // The parts of the round come first, then the reel and the bar, which are made beneath the same
  // node. The test's parameter becomes the fighting style before the bar is asked for.
  TensionBars() {
    Resources::assets(SOURCE_DIR "/assets");
    const Ref<Node> round = Node::New("Round");
    round->Add<NewPersonData>();
    round->Add<NewFishData>();
    round->Add<GameMainCtrl>();
    round->Add<GameFishStateCtrl>();
    round->Add<GameFishCtrl>();
    Resources::Make("View/VInGame/Reel", round);
    reel = GameReelUICtrl::Instance;
    Resources::Make("View/VInGame/Tension", round);
    zq_UserInfo::m_MainTen = Ptr<MainTain>::New();
    zq_UserInfo::m_MainTen->FightingStyle = GetParam();
    zq_UserInfo::Instance().LoadWithNet(SaveData());
    // Well past the counts of 0 to 6 with which the tests of the first fights call up the lessons.
    zq_UserInfo::UserData()->m_nCatchCnt = 20;
    TargetFishing::m_fCurHP = 100;
    TargetFishing::CurFishData(Ptr<zq_FishData>::New());
    bar = SubCtrl_STension::Instance();
    bar->In();
  }
  int Until(POWER_STATE state) const { return FramesUntil(bar, state); }
  bool Warns() const { return bar->BorderRed->node()->active(); }
  Ref<GameReelUICtrl> reel;
  Ref<ISubCtrl_Tension> bar;
};

TEST_P(TensionBars, WarnBeyondTheirLimitsOnly) {
  struct Step {
    float rate;
    bool warns;
  };
  // The order matters, since the warning depends on where the tension comes from. 0.1 and 0.78 are
  // calm when reached from within, but once 0.0999 or 0.781 has set off the warning, it stays on
  // at exactly these limits and goes out at 0.11 or 0.77. The 0.001 at the start doesn't warn yet.
  for (const Step& step : {Step{0.001F, false},
                           {0.1F, false},
                           {0.78F, false},
                           {0.0999F, true},
                           {0.1F, true},
                           {0.11F, false},
                           {0.781F, true},
                           {0.78F, true},
                           {0.77F, false}}) {
    Pull(bar, step.rate);
    EXPECT_EQ(step.warns, Warns()) << step.rate;
  }
  // After Out the frame itself puts the shared rate back to 0, although Pull has just written 0.5.
  bar->JudgeState(Zone::Out);
  Pull(bar, 0.5F);
  EXPECT_EQ(0, zq_EquipInfo::m_fCurTensRate);
  // In this state the bar is frozen: a pull of 0.9 must leave the fill as it was.
  bar->SetDizzyState(Invalid);
  const float shown = bar->m_texTension->fill;
  Pull(bar, 0.9F);
  EXPECT_EQ(shown, bar->m_texTension->fill);
}

TEST_P(TensionBars, GiveThePowerZoneByWhereAngerBegins) {
  // The place is raised to the next step of the scale, with 0.65 as the least and 0.94 as the
  // greatest ratio. 0.93 and 0.929 lie on either side of a step.
  for (const auto& [place, ratio] : {std::pair{1.2F, 0.94F},
                                     {0.93F, 0.94F},
                                     {0.929F, 0.9F},
                                     {0.89F, 0.9F},
                                     {0.84F, 0.85F},
                                     {0.79F, 0.8F},
                                     {0.74F, 0.75F},
                                     {0.69F, 0.7F},
                                     {0.5F, 0.65F}}) {
    NewPersonData::Instance->AngerPostion_Person = place;
    // The ratio follows from the place when the bar comes in, so In is called again for each one.
    bar->In();
    EXPECT_EQ(ratio, zq_InGameData::fPowerZoneRatio) << place;
  }
}

TEST_P(TensionBars, FillWithAngerAndFireIt) {
  // Each pass ends with an empty gauge in Idle, from which the next one can start.
  for (const bool isDouble : {false, true}) {
    SCOPED_TRACE(isDouble);
    BuffProcessor::DoubleAnger = isDouble;
    // A negative amount must not take the gauge below 0.
    bar->DizzyDamage(-10);
    EXPECT_EQ(0, Fight::m_fCurStunValue);
    bar->DizzyDamage(50);
    EXPECT_NEAR(40, Until(Increase) + Until(Idle), 3);
    EXPECT_NEAR(0.5F, bar->PowerValueOne, 0.01F);
    // 50 + 70 = 120 is held at 100. With two gauges 50 + 170 + 120 + 50 = 390 points are given in
    // all, and 200 remain.
    bar->DizzyDamage(isDouble ? 170 : 70);
    EXPECT_NEAR(40, Until(WaitForUnlock), 3);
    if (isDouble) {
      bar->DizzyDamage(120);
      EXPECT_NEAR(80, Until(FullTwo), 3);
      bar->DizzyDamage(50);
    }
    EXPECT_EQ(isDouble ? 200 : 100, Fight::m_fCurStunValue);
    // A full gauge doesn't fire by itself, it waits for the flag of the reel below.
    drive::Frames(30);
    EXPECT_EQ(isDouble ? FullTwo : WaitForUnlock, bar->GetDizzyState());
    reel->bReelDragUpFinish = true;
    const double health = TargetFishing::m_fCurHP;
    EXPECT_GE(Until(Enable), 0);
    reel->bReelDragUpFinish = false;
    EXPECT_LE(TargetFishing::m_fCurHP, health);
    EXPECT_TRUE(bar->IsStunActive());
    // Anger that is earned while the stun runs is not kept: the gauge still ends at 0. One gauge
    // takes 120 frames to run out, two take 240.
    bar->DizzyDamage(50);
    EXPECT_NEAR(isDouble ? 240 : 120, Until(Idle), 3);
    EXPECT_EQ(0, bar->PowerValueOne);
  }
}

INSTANTIATE_TEST_SUITE_P(Styles, TensionBars, testing::Values(0, 1));

TEST_F(FishingScene, TheTensionBarTellsWhetherToReelOrToLetGo) {
  ASSERT_TRUE(Enter());
  zq_UserInfo::UserData()->m_nCatchCnt = 20;
  TargetFishing::m_bAllowFishJump = true;
  const Ref<ViewTiny_InGameFighting> fight = InGameUICtrlS::InGameFighting();
  for (const int style : {1, 0}) {
    zq_UserInfo::m_MainTen->FightingStyle = style;
    // The bar is fetched again after this call, because the style has changed.
    fight->JudgeState_ActiveTopBar(true);
    const Ref<ISubCtrl_Tension> bar = fight->tension;
    for (const int percent : {5, 12, 40, 72, 80, 95}) {
      GameReelUICtrl::Instance->bReelOnPress = percent < 90;
      Fight::m_fCurStunValue = static_cast<float>(percent + 5);
      for (int i = 0; i < 40; ++i) Pull(bar, static_cast<float>(percent) / 100);
      // The limits are those of the bars alone: 5, 80 and 95 percent warn, while 12, 40 and 72
      // don't.
      EXPECT_EQ(percent < 10 || percent > 78, bar->BorderRed->node()->active()) << percent;
      drive::Picture("tension_" + std::to_string(style) + "_" + std::to_string(percent));
    }
    using enum TargetFishing::LineBreak;
    // How long the bar stays depends on why the line broke: 0.8 seconds are 48 frames and 0.5 are
    // 30, give or take 4. After BeyondLineLen it goes almost at once.
    for (const auto& [why, seconds] : {std::pair{PullLow, 0.8F}, {PullHigh, 0.5F}, {BeyondLineLen, 0.0F}}) {
      TargetFishing::m_lastLineBreakWhy = why;
      bar->In();
      bar->JudgeState(Zone::Out);
      bar->Out();
      drive::Frames(1);
      drive::Picture("tension_" + std::to_string(style) + "_" + EnumName(why));
      EXPECT_NEAR(seconds * 60, FramesUntil(bar, Invalid), 4) << EnumName(why);
    }
    fight->node()->active(false);
  }
}

}  // namespace
}  // namespace game
