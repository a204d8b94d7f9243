/*
 * Runs bodies, springs and colliders through frames and compares where they end up with values
 * worked out by hand. Forces act in physics steps of 0.02 s while a frame lasts 1/60 s, so a test
 * lets two frames or more pass before it expects a push or a contact to show. NewBody, Join and
 * NewCollider build the scenes; Watcher and Listener keep what the engine tells them for the
 * checks.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cmath>

#include "engine/camera.h"
#include "engine/physics.h"
#include "engine/testing.h"

namespace game {
using namespace engine;
namespace {

Ref<Body> NewBody(const char* name, Vec3 place, float mass = 1, float drag = 0) {
  const Ref<Node> node = Node::New(name);
  node->position(place);
  const Ref<Body> body = node->Add<Body>();
  body->mass = mass;
  body->drag = drag;
  return body;
}

TEST(Bodies, ThrownLureMeetsTheWaterWhereTheRoundExpectsIt) {
  const Ref<Body> lure = NewBody("lure", {0, 4, 1}, 0.5F);
  lure->Push(Math::FromEuler({50, 0, 0}) * Vec3(0, 1, 0) * 180.0F);
  drive::Frames(2);
  // The push is a force that acts for one step: 180 * 0.02 / 0.5 = 7.2 in all, of which sin(50
  // degrees) = 0.766 goes along z, about 5.5.
  EXPECT_NEAR(lure->velocity.z, 180 * std::sin(50 * Math::ToRadians) * 0.02F / 0.5F, 0.01F);
  int frames = 0;
  while (lure->node()->position().y > 0 && ++frames < 300) drive::Frames();
  EXPECT_NEAR(lure->node()->position().z, 9.14F, 0.15F);
  // The count leaves out the two frames above: 1.44 s + 0.03 s at 5.5 per second, from z = 1,
  // gives the 9.1 expected.
  EXPECT_NEAR(static_cast<float>(frames) / 60, 1.44F, 0.08F);
}

TEST(Bodies, FixedOnesStayAndDragSlows) {
  const Ref<Body> fixed = NewBody("fixed", {1, 2, 3});
  fixed->fixed = true;
  fixed->Push({100, 0, 0});
  const Ref<Body> slow = NewBody("slow", Vec3(0), 1, 7.5F);
  slow->gravity = false;
  slow->velocity = {10, 0, 0};
  drive::Run(2);
  EXPECT_EQ(fixed->node()->position(), Vec3(1, 2, 3));
  // Drag takes away speed in proportion to the speed, so the whole way tends to speed / drag =
  // 1.33.
  EXPECT_NEAR(slow->node()->position().x, 10 / 7.5F, 0.05F);
  EXPECT_LT(slow->velocity.x, 0.01F);
}

struct Watcher : Component {
  Ref<Body> watched;
  std::vector<float> seen;
  void OnImageRendered() override { seen.push_back(watched->node()->position().x); }
};

// Though a step is longer than a frame.
TEST(Bodies, MoveInEveryPicture) {
  const Ref<Node> eye = Node::New("eye");
  eye->Add<Camera>();
  const Ref<Watcher> watcher = eye->Add<Watcher>();
  watcher->watched = NewBody("gull", Vec3(0));
  watcher->watched->gravity = false;
  watcher->watched->velocity = {6, 0, 0};
  drive::Frames(13);
  ASSERT_EQ(13U, watcher->seen.size());
  // At 6 per second a picture moves on by 0.1. Whole steps alone would show jumps of 0.12 and now
  // and then none, so the position drawn must not wait for the next step.
  for (std::size_t i = 1; i < 13; ++i) EXPECT_NEAR(0.1F, watcher->seen[i] - watcher->seen[i - 1], 0.001F) << i;
}

Ref<Spring> Join(Ref<Body> body, Ref<Body> other, float strength, float damper) {
  const Ref<Spring> spring = body->node()->Add<Spring>();
  spring->other = other;
  spring->strength = strength;
  spring->damper = damper;
  spring->longest = 0.01F;
  return spring;
}

TEST(Springs, LureHangsQuietlyFromTheTipAndFallsWhenFreed) {
  const Ref<Body> tip = NewBody("tip", {0, 4, 1});
  tip->fixed = true;
  const Ref<Body> lure = NewBody("lure", {0, 4, 1}, 0.001F, 7.5F);
  const Ref<Spring> spring = Join(lure, tip, 0.1F, 0.001F);
  drive::Run(4);
  // At rest the spring's pull equals the weight, so it stretches past longest by mass * gravity /
  // strength, roughly 0.098 for a gravity of 9.8, and the lure hangs near 3.89.
  EXPECT_NEAR(lure->node()->position().y, 4 - 0.01F - 0.001F * Physics::Gravity / 0.1F, 0.003F);
  EXPECT_LT(Math::Length(lure->velocity), 0.01F);
  spring->other = nullptr;
  drive::Run(1);
  EXPECT_LT(lure->node()->position().y, 3);
}

// A line of 15 points between the rod's tip and the lure.
struct Chain {
  Ref<Body> tip = NewBody("tip", {0, 4, 1}), lure = NewBody("lure", {0, 4, 1}, 0.5F);
  std::vector<Ref<Body>> points;

  Chain() {
    tip->fixed = true;
    for (int i = 0; i < 15; ++i) {
      points.push_back(NewBody("point", {0, 4, 1}, 0.0003F, 7.9F));
      // The new point is already the last in the list, so its neighbour towards the tip is at
      // size() - 2; the first hangs from the tip itself.
      Join(points.back(), i == 0 ? tip : points[points.size() - 2], 0.09F, 0.01F);
    }
    Join(lure, points.back(), 0.1F, 0.01F);
    drive::Run(0.1F);
  }
  // Serves as the alarm for springs that swing themselves up: points this light would soon reach
  // huge speeds.
  float Fastest() const {
    float fastest = 0;
    for (const Ref<Body>& point : points) fastest = std::max(fastest, Math::Length(point->velocity));
    return fastest;
  }
};

TEST(Springs, ChainOfLightPointsFollowsTheLureAndComesToRest) {
  Chain chain;
  // The constructor let the lure move for 0.1 s; put back and at rest, it starts just like the
  // throw without a line, and may land only slightly elsewhere.
  chain.lure->velocity = Vec3(0);
  chain.lure->node()->position({0, 4, 1});
  chain.lure->Push(Math::FromEuler({50, 0, 0}) * Vec3(0, 1, 0) * 180.0F);
  for (int frame = 0; frame < 300 && chain.lure->node()->position().y > 0; ++frame) {
    drive::Frames();
    ASSERT_LT(chain.Fastest(), 30);
  }
  EXPECT_NEAR(chain.lure->node()->position().z, 9.1F, 0.4F);
  chain.lure->fixed = true;
  drive::Run(10);
  EXPECT_LT(chain.Fastest(), 0.02F);
  // It sags, in order, and nowhere leaves the room between both ends.
  float before = 1;
  for (const Ref<Body>& point : chain.points) {
    EXPECT_GT(point->node()->position().z, before - 0.01F);
    before = point->node()->position().z;
  }
  EXPECT_LT(before, chain.lure->node()->position().z + 0.01F);
}

TEST(Springs, BrokenChainFliesUpAndHangsDown) {
  Chain chain;
  const Vec3 start = chain.tip->node()->position(), end{0, -0.3F, 9};
  for (int i = 0; i < 15; ++i) {
    const Ref<Body>& point = chain.points[static_cast<std::size_t>(i)];
    point->node()->position(Math::Lerp(start, end, static_cast<float>(i + 1) / 16));
    point->Get<Spring>()->longest = 0.1F;
  }
  chain.lure->Get<Spring>()->other = nullptr;
  const Ref<Body> last = chain.points.back();
  last->mass = 1;
  // (0, 7.8, -8) * 390 for one step on a mass of 1 gives about 61 upwards. Nothing pushes along x,
  // which is why x must still be 0 at the end.
  last->Push((start + Vec3(0, 3.5F, 0) - end) * 390.0F);
  drive::Frames(10);
  EXPECT_GT(last->node()->position().y, 5);
  drive::Run(30);
  for (const Ref<Body>& point : chain.points) ASSERT_TRUE(std::isfinite(point->node()->position().y));
  EXPECT_NEAR(last->node()->position().x, 0, 0.01F);
}

// --- Colliders

struct Listener : Component {
  std::vector<std::string> heard;
  void OnVolumeEntered(Ref<Node> other) override { heard.push_back("entered " + other->name()); }
  void OnContactStarted(Ref<Node> other) override { heard.push_back("met " + other->name()); }
};

// How size is read depends on the shape: a sphere takes x as its radius, a capsule x as its radius
// and y as its whole height, a box its full edges.
Ref<Collider> NewCollider(const char* name, Shape shape, Vec3 place, Vec3 size) {
  const Ref<Node> node = Node::New(name);
  node->position(place);
  const Ref<Collider> collider = node->Add<Collider>();
  collider->shape = shape;
  collider->size = size;
  return collider;
}

TEST(Colliders, RaysMeetTheNearestOfTheLayersAskedFor) {
  NewCollider("ball", Shape::Sphere, {0, 0, 10}, {2, 0, 0});
  const Ref<Collider> box = NewCollider("box", Shape::Box, {0, 0, 20}, {4, 4, 2});
  box->node()->layer(3);
  NewCollider("post", Shape::Capsule, {10, 0, 0}, {1, 6, 0});
  // Gives the name and the distance in hundredths. The length of way does not matter: {0, 0, 5}
  // still meets the ball at 10 - 2 = 8.
  const auto cast = [](Vec3 from, Vec3 way, float longest = 1e6F, int layers = -1) {
    const auto hit = Physics::Cast(from, way, longest, layers);
    return hit ? hit->node->name() + " " + std::to_string(std::lround(hit->distance * 100)) : "nothing";
  };
  EXPECT_EQ(cast(Vec3(0), {0, 0, 5}), "ball 800");
  EXPECT_EQ(cast(Vec3(0), {0, 0, 5}, 1e6F, 1 << 3), "box 1900");
  EXPECT_EQ(cast(Vec3(0), {0, 0, 1}, 7), "nothing");
  EXPECT_EQ(cast(Vec3(0), {0, 0, -1}), "nothing");
  // The round end is centred at y = 2, so half a unit above that the radius of 1 has shrunk to
  // 0.866: 10 - 0.866 = 9.13.
  EXPECT_EQ(cast({0, 2.5F, 0}, {1, 0, 0}), "post 913");  // its round end
  EXPECT_EQ(cast({0, 1, 0}, {1, 0, 0}), "post 900");
  EXPECT_EQ(cast({10, 9, 0}, {0, -1, 0}), "post 600");
  EXPECT_EQ(cast({0, 0, 20}, {0, 1, 0}), "box 0");  // from inside
  EXPECT_EQ(cast(Vec3(0), Vec3(0)), "nothing");
  EXPECT_EQ(Physics::Cast({0, 9, 20}, {0, -1, 0})->normal, Vec3(0, 1, 0));
  box->node()->localEuler({0, 0, 45});
  // Turned by 45 degrees its edge points up, at 2 * 1.414 = 2.83, and 9 - 2.83 = 6.17.
  EXPECT_EQ(cast({0, 9, 20}, {0, -1, 0}), "box 617");
  EXPECT_NEAR(Physics::Cast(*box, Vec3(0), {0, 0, 1})->distance, 19, 0.001);  // behind the ball
  EXPECT_FALSE(Physics::Cast(*box, Vec3(0), {0, 0, 1}, 18));
  EXPECT_FALSE(Physics::Cast(*box, Vec3(0), {0, 1, 0}));
}

TEST(Colliders, TellOnceWhoEntersOrTouches) {
  const Ref<Collider> pond = NewCollider("pond", Shape::Box, {0, 0, 0}, {4, 4, 4});
  pond->volume = true;
  const Ref<Listener> water = pond->node()->Add<Listener>();
  const Ref<Collider> fish = NewCollider("fish", Shape::Capsule, {-9, 0, 0}, {0.5F, 2, 0});
  const Ref<Listener> swimmer = fish->node()->Add<Listener>();
  const Ref<Body> body = fish->node()->Add<Body>();
  body->gravity = false;
  body->velocity = {3, 0, 0};
  drive::Run(2);
  // The pond begins at x = -2 and the fish reaches 0.5 ahead; after 2 s it is at -3 and has not
  // touched yet. By 4 s it has gone in and out, yet both sides heard of it once.
  EXPECT_TRUE(swimmer->heard.empty());
  drive::Run(2);
  EXPECT_THAT(swimmer->heard, testing::ElementsAre("entered pond"));
  EXPECT_THAT(water->heard, testing::ElementsAre("entered fish"));
  drive::Run(3);  // out again
  pond->volume = false;
  fish->node()->position({-1, 0, 0});
  drive::Frames(2);
  EXPECT_THAT(swimmer->heard, testing::ElementsAre("entered pond", "met pond"));
  // Ceasing to collide for a step ends the contact, so it is told as new afterwards.
  body->collides = false;
  drive::Frames(2);
  body->collides = true;
  drive::Frames(2);
  EXPECT_EQ(swimmer->heard.size(), 3U);
}

}  // namespace
}  // namespace game
