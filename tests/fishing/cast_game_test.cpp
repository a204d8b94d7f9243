/*
 * Tests the timing of a cast in the tap game and in the power meter. The tap game gets its random
 * draws in advance, so each case knows which size of the circle is right, taps at that size and
 * watches whether the game lives on. The meter is stepped frame by frame and stopped, and its lit
 * points, distance and bonus are compared with a table.
 */
#include "fishing/round/CastGame.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/resources.h"
#include "engine/testing.h"
#include "fishing/FishingScene.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/hud/InGameUICtrlS.h"
#include "fishing/round/InGameInfoS.h"
#include "fishing/round/SubCtrl_CastSPower.h"
#include "ui/stage.h"

namespace game {
namespace {

struct Tap {
  const char* what;
  double inside, ring;  // draws: 0 asks for the ring's inside; the ring's size
  float at;             // the circle's size when the finger comes
  bool isRight;
};

class CastGames : public UiScene, public ::testing::WithParamInterface<Tap> {};

TEST_P(CastGames, NeedATapAtTheRightMoment) {
  const Tap& tap = GetParam();
  drive::Frames();
  // Queued before the game is made, so that its draws come from here.
  Random::Draws({0.5, tap.inside, tap.ring});
  const Ref<CastGame> game = Resources::Make("View/VInGame/CastGame")->Get<CastGame>();
  ASSERT_TRUE(drive::Until([&] { return game->_tmPointCircle->localScale().x <= tap.at; }));
  drive::Tap({0, 0});
  drive::Frames(2);
  // The reference turns false once the game is destroyed. A hit survives these two frames, but is
  // gone three seconds later as well.
  EXPECT_EQ(tap.isRight, static_cast<bool>(game)) << "a miss ends it at once";
  drive::Run(3);
  EXPECT_FALSE(game);
}

// The same two moments are used for both draws: 0.5 hits and 0.75 misses when the inside is asked
// for, and the other way round when it isn't.
INSTANTIATE_TEST_SUITE_P(All, CastGames,
                         ::testing::Values(Tap{"inside", 0, 0.4, 0.5F, true}, Tap{"outside", 0, 0.4, 0.75F, false},
                                           Tap{"between", 0.9, 0.4, 0.75F, true}, Tap{"below", 0.9, 0.4, 0.5F, false}),
                         [](const auto& test) { return std::string(test.param.what); });

TEST_F(FishingScene, ThePowerMeterTellsHowFarACastGoes) {
  ASSERT_TRUE(Enter());
  const Ref<SubCtrl_CastSPower> meter = InGameUICtrlS::GetCtrl_CastPower();
  ASSERT_TRUE(meter);
  meter->m_fTimeInterval = 0;  // a step each frame
  zq_EquipInfo::m_fRodCastDist = 50;
  int casts = 0;
  // The third begins on the way down, where the second has ended.
  const struct {
    int steps, lit;
    // The points light up to ten and go out again, so 12 steps leave 8. With a rod of 50, eight
    // points give just 50 and ten give 60.
    float distance, bonus;
  } all[] = {{2, 2, 20, 0.0133333F}, {10, 10, 60, 0.06F}, {1, 0, 5, 0}, {12, 8, 50, 0.0466667F}};
  for (const auto& [steps, lit, distance, bonus] : all) {
    meter->Begin([&casts] { ++casts; });
    drive::Frames(steps);
    EXPECT_EQ(lit, std::ranges::count(meter->m_goArrPointNode, true, [](const auto& part) { return part->active(); }));
    const int before = casts;
    meter->EndJudge();
    // Stopping twice must still report one cast.
    meter->EndJudge();
    EXPECT_EQ(before + 1, casts);
    EXPECT_FLOAT_EQ(distance, zq_EquipInfo::m_fCurCastedDist);
    EXPECT_NEAR(bonus, zq_CastingResultData::fAdjustWeightAddition, 1e-6);
  }
  // These values are static and would carry over into later tests.
  zq_EquipInfo::m_fRodCastDist = 0;
  zq_EquipInfo::m_fCurCastedDist = 10;
  zq_CastingResultData::fAdjustWeightAddition = 0;
}

}  // namespace
}  // namespace game
