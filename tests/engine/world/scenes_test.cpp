/*
 * Loads each listed scene in a started game, draws it from its main camera into a small canvas,
 * and takes it as worth looking at when no error was logged and the pixels hold more than 500
 * different values. The camera is then turned through twelve poses, and the scene must be drawable
 * in all of them. A second test pins where the numbered places stand in the scene list.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <set>

#include "engine/camera.h"
#include "engine/render.h"
#include "engine/testing.h"
#include "fishing/FishingScene.h"

namespace game {
using namespace engine;
namespace {

// Fishing places need a player.
struct Scenes : StartedGame, testing::WithParamInterface<const char*> {};

TEST_P(Scenes, LoadsAndIsWorthLookingAt) {
  const std::string name = GetParam();
  ASSERT_TRUE(Start());
  Scene::Load(name);
  drive::Frames(3);
  EXPECT_THAT(drive::Lines(LogKind::Error), testing::IsEmpty());
  ASSERT_EQ(Scene::active(), name);
  if (const char* folder = std::getenv("PICTURES")) {
    drive::Frames(60);
    EXPECT_TRUE(drive::SavePicture(folder + ("/" + name + ".png")));
  }
  const Ref<Camera> camera = Camera::Main();
  if (name == "Race") return;  // it comes to a place that has a camera
  ASSERT_TRUE(camera);
  Canvas canvas;
  canvas.Resize(160, 284);
  ASSERT_TRUE(WorldPicture::behind(canvas));
  EXPECT_GT(std::set(canvas.pixels.begin(), canvas.pixels.end()).size(), 500U);
  for (int turn = 0; turn < 12; ++turn) {  // whatever is met on the way
    // The three angles change at different rates: x jumps between -20 and 37 degrees, y goes round
    // by 30, z grows to 77. Turn 5 gives 65 % 60 - 20 = -15, 150 and 35.
    camera->node()->euler(
        {static_cast<float>(turn * 13 % 60 - 20), static_cast<float>(turn * 30), static_cast<float>(turn * 7)});
    EXPECT_TRUE(WorldPicture::behind(canvas));
  }
}

// All but the first two, which lead on to others.
INSTANTIATE_TEST_SUITE_P(All, Scenes,
                         testing::Values("UIMain", "Place_1", "Place_2", "Place_3", "Place_4", "Place_5", "Place_6",
                                         "Place_7", "Place_8", "Place_9", "Aquarium", "Race", "ActHero_01",
                                         "ActHero_02", "WorldBoss_01"),
                         [](const auto& info) { return std::string(info.param); });

TEST(SceneList, PlacesFollowTheThreeFixedScenes) {
  ASSERT_EQ(Scene::names().size(), 19U);
  // Place_n stands at index n + 2.
  EXPECT_EQ(Scene::names()[3], "Place_1");
  EXPECT_EQ(Scene::names()[11], "Place_9");
}

}  // namespace
}  // namespace game
