/*
 * Loads materials from test asset files, checks the values read and who shares them, and then
 * renders one to see its two pictures blend. MaterialFiles switches the global asset folder for
 * the length of a test and puts the game's own back afterwards, as the setting outlives the
 * fixture.
 */
#include <gtest/gtest.h>

#include "engine/camera.h"
#include "engine/model.h"
#include "engine/particles.h"
#include "engine/picture.h"
#include "engine/testing.h"

namespace game {
using namespace engine;
namespace {

struct MaterialFiles : testing::Test {
  MaterialFiles() { Resources::assets(SOURCE_DIR "/tests/engine/assets"); }
  ~MaterialFiles() override { Resources::assets(SOURCE_DIR "/assets"); }
};

TEST_F(MaterialFiles, ComeFromFilesAndElements) {
  const Ptr<Material> sky = Resources::Load<Material>("Material/Sky");
  ASSERT_TRUE(sky);
  EXPECT_EQ("Sky", sky->name);
  EXPECT_EQ("Custom/WC_Sky", sky->shader);
  EXPECT_EQ(2950, sky->queue);
  EXPECT_EQ(Vec2(0.5F, 0), sky->offset());
  EXPECT_EQ(0.25F, sky->number("_Blend"));
  EXPECT_EQ(Color::FromHex("FF8800"), sky->color("_Rim"));
  ASSERT_TRUE(sky->texture() && sky->texture("_Texture2"));

  const Ref<Node> users = Resources::Make("Material/Users");
  // The very same object, not an equal one: a change to it reaches these users together.
  EXPECT_EQ(sky, users->Find("sky")->Get<Renderer>()->shared);
  EXPECT_EQ(sky, users->Find("sparks")->Get<Particles>()->material);
  EXPECT_EQ(3150, users->Find("glow")->Get<Particles>()->material->queue);
  const Ref<Renderer> gem = users->Find("gem")->Get<Renderer>();
  EXPECT_EQ("Glow", gem->shared->shader);
  ASSERT_EQ(1U, gem->sharedOfParts.size());
  EXPECT_EQ("Unlit", gem->sharedOfParts[0]->shader);
  EXPECT_FALSE(Resources::Load<Material>("Material/Users"));
  EXPECT_TRUE(drive::Logged("is not the root"));
}

TEST_F(MaterialFiles, FadeBetweenTwoPictures) {
  const Ref<Node> eye = Node::New("eye");
  eye->position({0, 0, -3});
  eye->Add<Camera>()->clear = ClearWith::Color;
  eye->Get<Camera>()->background = Black;
  const Ref<Node> users = Resources::Make("Material/Users");
  // Works on a copy, so the shared sky keeps the values from its file.
  const Ptr<Material> sky = users->Find("sky")->Get<Renderer>()->material();
  sky->color(White);
  const auto seen = [] {
    drive::Frames();
    Canvas canvas;
    canvas.Resize(20, 20);
    WorldPicture::behind(canvas);
    // With alpha masked out, the shift by 16 in the check leaves blue alone.
    return canvas.line(10)[10] & 0xFFFFFF;
  };
  const auto expect = [&](int red, int blue) {
    const std::uint32_t pixel = seen();
    EXPECT_NEAR(red, pixel & 0xFF, 3);
    EXPECT_NEAR(blue, pixel >> 16, 3);
  };
  // The first picture is red, the second blue: a blend of 0.25 gives 255 * 0.75 = 191 and 255 *
  // 0.25 = 64.
  expect(191, 64);
  sky->number("_Blend", 0);
  expect(255, 0);
  sky->number("_Blend", 1);
  expect(0, 255);
  // The second blend fades the result to black: 255 * 0.5 = 127.
  sky->number("_Blend2", 0.5F);
  expect(0, 127);
  sky->number("_Blend2", 1);
  expect(0, 0);
}

}  // namespace
}  // namespace game
