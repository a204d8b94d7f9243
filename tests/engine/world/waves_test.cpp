/*
 * Checks the simulated water in three ways: by the heights that dents leave, by the motion of
 * things that float, and by the pixels of drawn pictures. A dent changes the surface that
 * HeightAt() reads, and the frames that follow let it spread and die away. The fixture clears the
 * shared environment first and switches its waves off, so that still water lies at exactly 0 and
 * what moves it comes from the tests.
 */
#include "engine/waves.h"

#include <gtest/gtest.h>

#include <cmath>

#include "engine/camera.h"
#include "engine/environment.h"
#include "engine/model.h"
#include "engine/physics.h"
#include "engine/picture.h"
#include "engine/testing.h"
#include "engine/world/basin.h"

namespace game {
using namespace engine;
namespace {

struct Water : testing::Test {
  Water() {
    Environment::Get() = {};
    Environment::Get().waves = 0;
    drive::Frames();
  }
};

TEST_F(Water, RingsRunAwayFromADentAndCalmDown) {
  const Vec3 middle{3, -0.3F, 9}, beside{4.5F, 0, 9};
  Waves::Dent(middle, 0.3F, 0.1F);
  EXPECT_NEAR(Waves::HeightAt(middle), -0.1F, 0.03F);
  EXPECT_EQ(Waves::HeightAt(beside), 0);
  float high = 0;
  for (int frame = 0; frame < 120; ++frame) {
    drive::Frames();
    high = std::max(high, Waves::HeightAt(beside));
  }
  EXPECT_GT(high, 0.002F);
  EXPECT_LT(high, 0.1F);
  // The slope is read 3 away from the first dent, and the second dent falls at x = 12. No frame
  // passes between the two readings, so a difference could only come from the dent shifting what
  // is already there.
  const auto slope = [] { return Basin::Get().SlopeAt(Basin::Get().At(6, 9)).x; };  // where the first ring is now
  const float before = slope();
  Waves::Dent(middle + Vec3(9, 0, 0), 0.3F, 0.1F);
  EXPECT_NEAR(before, slope(), 1e-5F) << "rings are seen where they were";
  drive::Run(8);
  EXPECT_EQ(Waves::HeightAt(middle), 0);
  EXPECT_EQ(Waves::HeightAt(beside), 0);
  for (int i = 0; i < 40; ++i) Waves::Dent({static_cast<float>(i * i * 3 % 50), 0, static_cast<float>(-i * 7)}, 2, 1);
  // A place that is no number must not get into the heights. NaN < 2 is false, so the check below
  // would fail.
  Waves::Dent({NAN, 0, 0}, 1, 1);
  drive::Run(1);
  EXPECT_LT(std::abs(Waves::HeightAt({0, 0, -273})), 2);
}

TEST_F(Water, WhatFloatsRidesOnTheWaves) {
  const Ref<Node> boat = Node::New("boat");
  boat->position({0, 0.1F, 9});
  boat->euler({0, 40, 0});
  const Ref<Afloat> afloat = boat->Add<Afloat>();
  afloat->size = {0.4F, 0.6F};
  afloat->still = 0.2F;
  drive::Run(2);
  // In still water the boat keeps the height it was given and its heading; the motion below is
  // measured from there.
  EXPECT_NEAR(boat->position().y, 0.1F, 1e-4F);
  EXPECT_NEAR(boat->euler().y, 40, 0.01F);
  float high = 0, turned = 0;
  for (int frame = 0; frame < 240; ++frame) {
    if (frame % 30 == 0) Waves::Dent({0, 0, 11}, 0.5F, 0.3F);
    drive::Frames();
    high = std::max(high, std::abs(boat->position().y - 0.1F));
    turned = std::max(turned, Math::Angle(boat->up(), {0, 1, 0}));
  }
  EXPECT_GT(high, 0.002F);
  EXPECT_GT(turned, 0.2F);
  EXPECT_LT(turned, 20);
}

// It would show the sky in the middle of the shore's image.
TEST_F(Water, MirrorsNoHoleWhereSomethingHangsNear) {
  const Ref<Node> eye = Node::New("eye");
  eye->tag("MainCamera");
  eye->position({0, 1.3F, 0});
  eye->Add<Camera>();
  const auto make = [](const char* shape, const char* shader, Vec3 place, Vec3 size) {
    const Ref<Node> node = Node::New(shape);
    node->position(place);
    node->localScale(size);
    const Ref<Renderer> renderer = node->Add<Renderer>();
    renderer->mesh = Mesh::Ready(shape);
    renderer->shared = Material::New(shader);
    renderer->shared->color({0, 0, 0, 1});
  };
  Environment::Get().skyTop = Environment::Get().skyBottom = White;
  make("plane", "Water", {0, 0, 0}, {2400, 1, 2400});
  make("box", "Unlit", {0, 0, 60}, {400, 80, 1});
  Canvas canvas;
  canvas.Resize(160, 284);
  const auto brightest = [&canvas] {
    drive::Frames();
    EXPECT_TRUE(WorldPicture::behind(canvas));
    std::uint32_t most = 0;
    // Rows 170 to 283, where the water is. The sky is white and the shore black, so sky that is
    // mirrored in the shore's place shows as a bright pixel. As nothing here has a hue, one colour
    // byte is enough.
    for (int y = canvas.height * 6 / 10; y < canvas.height; ++y) {
      for (int x = 0; x < canvas.width; ++x) most = std::max(most, canvas.line(y)[x] >> 8 & 0xFF);
    }
    return most;
  };
  const std::uint32_t before = brightest();
  make("box", "Unlit", {0, 2, 6}, {0.3F, 1, 0.3F});
  EXPECT_LE(brightest(), before + 8);
}

TEST_F(Water, BodyIsCarriedAndLevelledByForcesAtItsCorners) {
  const Ref<Node> node = Node::New("raft");
  node->position({0, 1, 0});
  node->euler({0, 30, 25});
  const Ref<Body> body = node->Add<Body>();
  body->center = {0, -0.2F, 0};
  body->drag = 0.5F;
  body->turnDrag = 1;
  node->Add<Collider>()->size = {2, 0.5F, 4};
  for (int step = 0; step < 1200; ++step) {
    for (const Vec3& corner : {Vec3(-1, 0, -2), Vec3(1, 0, -2), Vec3(-1, 0, 2), Vec3(1, 0, 2)}) {
      const Vec3 place = node->ToWorld(corner);
      const float deep = Waves::HeightAt(place) - place.y;
      // A spring and a damper at each corner: the push grows with the depth and shrinks with the
      // upward speed, without which the raft would go on bobbing much longer.
      body->PushAt({0, deep * 10 - body->VelocityAt(place).y * 2, 0}, place);
    }
    drive::Frames(1, 0.02F);
  }
  // At rest the four corners together lift 4 * 10 * depth, which has to equal the weight; for a
  // mass of 1 the depth is Gravity / 40.
  EXPECT_NEAR(node->position().y, -Physics::Gravity / 40, 0.02F);
  EXPECT_LT(Math::Angle(node->up(), {0, 1, 0}), 1);
  EXPECT_LT(Math::Length(body->spin), 1);
}

TEST_F(Water, ShowsWhatIsSeeThroughJustBelowItsSurface) {
  const auto put = [](const char* shape, Vec3 place, const char* shader, Color color, float size) {
    const Ref<Node> node = Node::New(shape);
    node->position(place);
    node->localScale({size, 1, size});
    const Ref<Renderer> renderer = node->Add<Renderer>();
    renderer->mesh = Mesh::Ready(shape);
    renderer->shared = Material::New(shader);
    renderer->shared->color(color);
    return renderer;
  };
  put("plane", Vec3(0), "Water", {0, 0, 0.4F, 1}, 200);
  const Ref<Renderer> ring = put("plane", {0, -0.3F, 6}, "Glass", {1, 0, 0, 1}, 1);
  const Ref<Node> eye = Node::New("eye");
  eye->position({0, 4, 0});
  // Looking 34 degrees down from a height of 4, the middle of the view meets the surface at 4 /
  // tan(34) = 5.9, close to the ring at z = 6. So red() can judge by the middle pixel alone.
  eye->euler({34, 0, 0});
  eye->Add<Camera>();
  Canvas canvas;
  canvas.Resize(64, 96);
  const auto red = [&] {
    drive::Frames();
    EXPECT_TRUE(WorldPicture::behind(canvas));
    return canvas.line(48)[32] & 0xFF;
  };
  EXPECT_GT(red(), 200U);
  ring->node()->position({0, -2, 6});
  EXPECT_LT(red(), 150U);
}

}  // namespace
}  // namespace game
