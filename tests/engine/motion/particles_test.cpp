/*
 * Checks the life of particle effects, the directions and places of their grains, and a whole
 * splash as it is drawn. An effect starts when it is added or shown, counts as playing while
 * effects below it do, and is followed here through frames of 1/60 s. The last test looks at drawn
 * pixels instead of grains.
 */
#include "engine/particles.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/camera.h"
#include "engine/picture.h"
#include "engine/testing.h"

namespace game {
using namespace engine;
namespace {

TEST(ParticleEffects, PlayUntilTheLastGrainHasGone) {
  const Ref<Particles> sparks = Node::New("sparks")->Add<Particles>();
  const Ref<Particles> below = Node::New("below", sparks->node())->Add<Particles>();
  below->life = 1.5F;
  drive::Frames(30);
  EXPECT_NEAR(10, sparks->count(), 1);
  drive::Frames(60);
  const int left = sparks->count();
  EXPECT_LT(0, left);
  drive::Frames(35);
  EXPECT_EQ(0, sparks->count());
  EXPECT_TRUE(sparks->isPlaying());  // what stands below it does
  EXPECT_TRUE(below->isPlaying());
  drive::Frames(30);
  EXPECT_FALSE(sparks->isPlaying());
  sparks->node()->active(false);
  sparks->node()->active(true);
  EXPECT_TRUE(sparks->isPlaying());
  drive::Frames(10);
  // Stop alone leaves effects below untouched; with true it ends them as well.
  sparks->Stop();
  EXPECT_TRUE(below->isPlaying());
  sparks->Stop(true);
  EXPECT_FALSE(below->isPlaying());
}

TEST(ParticleEffects, FlyInAConeAndStayInTheWorld) {
  const Ref<Node> boat = Node::New("boat");
  boat->position({10, 0, 0});
  boat->localScale(Vec3(2));
  const Ref<Particles> spray = Node::New("spray", boat)->Add<Particles>();
  // The effect began when it was added, so it is stopped before its settings change.
  spray->Stop(true);
  spray->cone = {10, 30};
  spray->speed = Vec2(3);
  spray->burst = 50;
  spray->rate = 0;
  spray->inWorld = true;
  spray->Play();
  ASSERT_EQ(50, spray->count());
  bool isDeep = false;
  for (const Particles::Grain& grain : spray->grains()) {
    EXPECT_EQ(Vec3(10, 0, 0), spray->PlaceOf(grain));
    EXPECT_NEAR(6, Math::Length(grain.speed), 0.001);  // in the units of a boat twice as large
    const float away = Math::Angle(grain.speed, Vec3(0, 1, 0));
    EXPECT_TRUE(away > 9.9F && away < 30.1F) << away;
    isDeep = isDeep || std::abs(grain.speed.z) > 0.5F;
  }
  EXPECT_TRUE(isDeep);
  const float before = spray->PlaceOf(spray->grains()[0]).x;
  // Grains in the world stay when their emitter moves. After the switch below the boat carries
  // them, and as no frame has run since Play they stand right at its 60.
  boat->position({50, 0, 0});
  EXPECT_EQ(before, spray->PlaceOf(spray->grains()[0]).x);
  spray->inWorld = false;
  spray->Play();
  boat->position({60, 0, 0});
  EXPECT_EQ(60, spray->PlaceOf(spray->grains().back()).x);
}

TEST(ParticleEffects, ASplashIsSeenInTheWorld) {
  Resources::assets(SOURCE_DIR "/assets");
  const Ref<Node> eye = Node::New("eye");
  eye->position({0, 1, -4});
  eye->Add<Camera>()->clear = ClearWith::Color;
  eye->Get<Camera>()->background = Black;
  drive::Frames();
  // Counts bright pixels before a black background, so what is counted is the effect itself: none
  // before, some during, none after its end.
  const auto light = [] {
    Canvas canvas;
    canvas.Resize(90, 160);
    WorldPicture::behind(canvas);
    return std::ranges::count_if(canvas.pixels, [](std::uint32_t pixel) { return (pixel & 0xFF) > 60; });
  };
  EXPECT_EQ(0, light());
  const Ref<Node> splash = Resources::Make("Effect/Splash");
  drive::Run(0.3F);
  EXPECT_GT(light(), 150);
  drive::Run(2);
  EXPECT_EQ(0, light());
  EXPECT_FALSE(splash->Below<Particles>()->isPlaying());
}

}  // namespace
}  // namespace game
