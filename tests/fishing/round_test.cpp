#include "fishing/FishingScene.h"

namespace game {
namespace {

TEST_F(FishingScene, IsReachedFromTheHouse) {
  ASSERT_TRUE(Enter());
  EXPECT_EQ("Place_1", Scene::active());
  drive::Picture("ready");
}

}  // namespace
}  // namespace game
