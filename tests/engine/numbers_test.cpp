/*
 * Checks blending between two ends, points drawn at random, and time spans written as text.
 */
#include "engine/numbers.h"

#include <gtest/gtest.h>

namespace game {
using namespace engine;
namespace {

TEST(Numbers, LieBetweenOthers) {
  EXPECT_EQ(4, SmoothStep(4, 8, -1));
  // With t = 0.25, 3t² - 2t³ is 0.15625, and 4 + 4 * 0.15625 = 4.625.
  EXPECT_FLOAT_EQ(4.625F, SmoothStep(4, 8, 0.25F));
  EXPECT_EQ(8, SmoothStep(4, 8, 2));
  EXPECT_EQ((Color{0.5F, 0.5F, 0.5F, 1}), Mix(White, Black, 0.5F));
  EXPECT_EQ(Black, Mix(White, Black, 7));
}

TEST(Numbers, FillADiscAndASphereEvenly) {
  Random::Seed(5);
  int inner = 0, core = 0;
  for (int i = 0; i < 4000; ++i) {
    const float away = Math::Length(PointInDisc(2)), deep = Math::Length(PointInSphere(2));
    ASSERT_LE(away, 2.0001F);
    ASSERT_LE(deep, 2.0001F);
    inner += away < 1;
    core += deep < 1;
  }
  // Half the radius holds a quarter of a disc and an eighth of a sphere: 1000 and 500 of 4000.
  EXPECT_NEAR(1000, inner, 100);
  EXPECT_NEAR(500, core, 80);
}

TEST(Numbers, SpansHaveAText) {
  EXPECT_EQ("00:00:00", TextOf(TimeSpan()));
  EXPECT_EQ("-01:02:03", TextOf(-TimeSpan::FromSeconds(3723)));
  EXPECT_EQ("2.03:00:00.5000000", TextOf(TimeSpan::FromSeconds(2 * 86400 + 3 * 3600 + 0.5)));
}

}  // namespace
}  // namespace game
