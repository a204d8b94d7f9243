/*
 * Takes a fishing place through its day states, first by hand and then by its own clock, and
 * checks the ambient light, the changes of state and the colour of the water. Both tests enter the
 * place before they ask for the clock or the water.
 */
#include "engine/environment.h"
#include "fishing/FishingScene.h"
#include "scene/day/SceneEnvCtrl.h"
#include "scene/water/WaterAWaterS.h"

namespace game {
namespace {

class DayTest : public FishingScene {};

TEST_F(DayTest, APlaceDarkensAndTheClockGoesOn) {
  ASSERT_TRUE(Enter());
  const Ref<SceneEnvCtrl> clock = SceneEnvCtrl::Instance;
  ASSERT_TRUE(clock);
  clock->m_bAutoSwitch = false;
  std::vector<float> light;
  for (const DayState state : {DayState::baitian, DayState::bangwan, DayState::wanshang}) {
    clock->Notify(state);
    drive::Run(4);
    EXPECT_EQ(clock->m_eCurrDayState, state);
    light.push_back(Environment::Get().ambient.g);
    drive::Picture("day" + std::to_string(static_cast<int>(state)));
  }
  EXPECT_GT(light[0], light[1]);
  EXPECT_GT(light[1], light[2]);

  clock->m_bAutoSwitch = true;
  std::vector<DayState> seen;
  // Sampled once a second, a state is recorded only when it differs from the last one kept, so
  // three entries mean at least two changes within the 92 seconds.
  for (int second = 0; second < 92; ++second) {
    drive::Run(1);
    if (seen.empty() || seen.back() != clock->m_eCurrDayState) seen.push_back(clock->m_eCurrDayState);
  }
  EXPECT_GE(seen.size(), 3U);
}

TEST_F(DayTest, TheWaterFollowsFromTheFirstStateOn) {
  ASSERT_TRUE(Enter(8));
  drive::Run(3);
  EXPECT_LT(Node::FindType<WaterAWaterS>()->m_matSprite->number("_Saturation"), 0.95F);  // the fjord is pale by day
}

}  // namespace
}  // namespace game
