// A fish that bites only during an event: it brings coins, and so many count each day.
#include "debug/TestFishForTop.h"
#include "engine/widgets.h"
#include "events/EventSave.h"
#include "fishing/results/QuickRound.h"

namespace game {
namespace {

struct SpecialFish : QuickRound, ::testing::WithParamInterface<const char*> {};

TEST_P(SpecialFish, BringsCoinsOfItsEvent) {
  // For "Fish_134_01_01" the three characters from index 5 are "134", which makes "Ie_act_134_0".
  // The last digit is left out so that every kind of this event's coins is counted.
  const std::string species = GetParam(), coin = "Ie_act_" + species.substr(5, 3) + "_0";
  ASSERT_TRUE(Enter());
  // The fish is settled before the line is cast, so what bites is not left to chance.
  TestFishForTop::bEnhanceTestFishId = true;
  TestFishForTop::_strCurrFishId = species;
  ASSERT_TRUE(Land());
  EXPECT_EQ(species, zq_UserInfo::m_latestFishRes->ID);
  drive::Run(4);
  drive::Picture(species + "_coins");
  PutAwayTheDrop();
  drive::Run(2);
  drive::Picture(species);
  int coins = 0;
  for (const auto& [id, count] : zq_UserInfo::UserData()->m_DCoinS) coins += id.starts_with(coin) ? count : 0;
  // Fish 132 brings exactly one coin; the others bring 6 to 9, added up over all kinds.
  EXPECT_TRUE(species == "Fish_132_01_01" ? coins == 1 : coins >= 6 && coins <= 9) << coins;
  const Ptr<ActivityCanSave>& today = zq_UserInfo::UserData()->activityCanSave;
  ASSERT_TRUE(today);
  // Event 150 keeps a daily count of its own, apart from the one the others share.
  EXPECT_EQ(1, species == "Fish_150_01_01" ? today->CNGreenFishTimes : today->SpecialFishTimes);
}

INSTANTIATE_TEST_SUITE_P(, SpecialFish,
                         ::testing::Values("Fish_132_01_01", "Fish_134_01_01", "Fish_135_01_01", "Fish_136_01_01",
                                           "Fish_137_01_01", "Fish_150_01_01"));

}  // namespace
}  // namespace game
