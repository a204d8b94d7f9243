/*
 * Enters a place and checks that changed equipment shows in the running round. The second test
 * goes through both ways of updating equipment and compares the rod and lure controls before and
 * after, while the round must stay ready and log no errors.
 */
#include "data/zq_PropType.h"
#include "fishing/FishingScene.h"
#include "fishing/round/rig/GameLureCtrl.h"
#include "fishing/round/rig/GameRodCtrl.h"
#include "items/equipment/upgrades.h"

namespace game {
namespace {

TEST_F(FishingScene, IsReachedFromTheHouse) {
  ASSERT_TRUE(Enter());
  EXPECT_EQ("Place_1", Scene::active());
  drive::Picture("ready");
}

TEST_F(FishingScene, ShowsWhatIsWorn) {
  ASSERT_TRUE(Enter());
  const FSMManager& round = *FSMManager::Instance;
  // A new rod brings a new lure with it, a new line replaces the lure alone, and a new reel leaves
  // both as they are.
  const struct {
    void (*change)(zq_PropType);
    zq_PropType kind;
    bool newRod, newLure;
  } cases[] = {{&ZqUtil::UpdateEquipInGame, zq_PropType::PT_Rod, true, true},
               {&ZqUtil::UpdateEquipInGame, zq_PropType::PT_Line, false, true},
               {&ZqUtil::OneKeyUpdateEquipInGame, zq_PropType::PT_Rod, true, true},
               {&ZqUtil::OneKeyUpdateEquipInGame, zq_PropType::PT_Reel, false, false}};
  for (const auto& [change, kind, newRod, newLure] : cases) {
    // Copies of the references keep the former objects for comparison, so a rebuilt one is told by
    // its identity.
    const Ref<GameRodCtrl> rod = round.gameRodCtrl;
    const Ref<GameLureCtrl> lure = round.gameLureCtrl;
    change(kind);
    drive::Run(0.5F);
    EXPECT_EQ(newRod, rod != round.gameRodCtrl) << +kind;
    EXPECT_EQ(newLure, lure != round.gameLureCtrl) << +kind;
    EXPECT_TRUE(round.gameRodCtrl && round.gameLureCtrl && round.IsReadyState()) << +kind;
  }
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
