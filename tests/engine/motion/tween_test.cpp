/*
 * Checks tweens, which move a value of a node over time, their repeats and callbacks, the
 * component form used in templates, and sequences that put tweens, waits and calls on one time
 * line. The fixture owns a node to move and a list of words; callbacks made by Say add to it, so
 * its order shows the order of events. Frames last 1/60 s unless a length is given, so a tween of
 * 0.1 s takes six of them.
 */
#include "engine/tween.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/testing.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;

namespace {

class Tweens : public ::testing::Test {
 protected:
  float x() const { return node->localPosition().x; }
  Callback<void()> Say(std::string word) {
    return [this, word] { said.push_back(word); };
  }

  Ref<Node> node = Node::New("moved");
  std::vector<std::string> said;
};

TEST(Eases, StartAtNothingAndEndExactly) {
  for (Ease ease : EnumValues<Ease>()) {
    EXPECT_EQ(0, Eased(ease, 0)) << EnumName(ease);
    EXPECT_EQ(1, Eased(ease, 1)) << EnumName(ease);
    EXPECT_NEAR(0, Eased(ease, 0.0001F), 0.02) << EnumName(ease);
    EXPECT_NEAR(1, Eased(ease, 0.9999F), 0.02) << EnumName(ease);
    float before = 0;
    for (int i = 1; i <= 1000; ++i) {  // without a jump anywhere
      const float now = Eased(ease, static_cast<float>(i) / 1000);
      EXPECT_NEAR(before, now, 0.07) << EnumName(ease) << " at " << i;
      before = now;
    }
  }
  // OutQuad at half time is 1 - 0.5 * 0.5 = 0.75, OutBack runs beyond its goal before it settles,
  // and OutBounce first touches 1 at 1 / 2.75.
  EXPECT_FLOAT_EQ(0.75F, Eased(Ease::OutQuad, 0.5F));
  EXPECT_LT(1.05F, Eased(Ease::OutBack, 0.7F));
  EXPECT_FLOAT_EQ(1, Eased(Ease::OutBounce, 1 / 2.75F));
}

TEST_F(Tweens, EndExactlyAndReportOnce) {
  Tween::MoveX(node, 0.1F, 0.1F).OnEnd(Say("end"));
  drive::Frames(5);
  EXPECT_LT(0.09F, x());
  EXPECT_THAT(said, ElementsAre());
  drive::Frames(1);
  EXPECT_EQ(0.1F, x());
  EXPECT_THAT(said, ElementsAre("end"));
  node->localPosition({7, 0, 0});
  drive::Frames(3);
  EXPECT_EQ(7, x());
  EXPECT_EQ(1U, said.size());
}

TEST_F(Tweens, ReadTheirStartWhenTheyStart) {
  Tween::MoveX(node, 10, 0.1F).Delayed(0.1F).Ease(Ease::Linear);
  drive::Frames(5);
  node->localPosition({20, 0, 0});
  // Three frames after the delay the tween is halfway from 20 to 10. Had it read its start when it
  // was made, x would be 5.
  drive::Frames(4);
  EXPECT_NEAR(15, x(), 0.01);
}

TEST_F(Tweens, TheLaterOneWritesLast) {
  Tween::MoveX(node, 1, 1);
  drive::Frames(1);
  Tween::MoveX(node, 2, 1);
  Tween::MoveY(node, 3, 1);
  drive::Frames(61);
  EXPECT_EQ(Vec3(2, 3, 0), node->localPosition());
}

TEST_F(Tweens, FollowGameTimeUnlessToldOtherwise) {
  Time::scale(0);
  Tween::MoveX(node, 1, 0.1F);
  Tween::MoveY(node, 1, 0.1F).Unscaled();
  drive::Frames(10);
  EXPECT_EQ(Vec3(0, 1, 0), node->localPosition());
}

TEST_F(Tweens, GoOnWhileHiddenAndEndSilentlyWithTheirTarget) {
  node->active(false);
  const Tween moving = Tween::MoveX(node, 1, 0.1F).OnEnd(Say("end"));
  drive::Frames(3);
  EXPECT_LT(0, x());
  Destroy(node);
  drive::Frames(5);
  EXPECT_THAT(said, ElementsAre());
  EXPECT_TRUE(moving.ending().over());
  EXPECT_FALSE(moving.isAlive());
}

TEST_F(Tweens, CanBeKilledFromInsideOthers) {
  Tween second;
  // The first and second end in the same frame, but the first runs its callback before and kills
  // the second, which then doesn't report. The tween made after KillAll is not hit by it.
  Tween::MoveX(node, 1, 0.1F).OnEnd([&] {
    said.emplace_back("first");
    Tween::KillAll(node);
    Tween::MoveY(node, 5, 0.1F).OnEnd(Say("new"));
  });
  second = Tween::MoveY(node, 1, 0.1F).OnEnd(Say("second"));
  Tween self;
  self = Tween::MoveZ(node, 1, 1).OnStep([&] { self.Kill(); }).OnEnd(Say("self"));
  EXPECT_EQ(3, Tween::Count(node));
  drive::Frames(20);
  EXPECT_THAT(said, ElementsAre("first", "new"));
  EXPECT_EQ(5, node->localPosition().y);
  EXPECT_EQ(0, Tween::Count(node));
}

TEST_F(Tweens, PlayForwardAndBackAndReportBothEnds) {
  const Tween slide = Tween::MoveX(node, 10, 0.1F).Kept().Paused().OnEnd(Say("out")).OnRewound(Say("in"));
  drive::Frames(10);
  EXPECT_EQ(0, x());
  slide.PlayBack();  // where it stands already
  drive::Frames(2);
  slide.Play();
  drive::Frames(10);
  EXPECT_EQ(10, x());
  // Playing towards an end where it already stands reports that end again, hence the second out,
  // just as the first PlayBack gave an in.
  slide.Play();
  drive::Frames(2);
  slide.PlayBack();
  drive::Frames(3);
  EXPECT_TRUE(slide.isPlaying());
  drive::Frames(3);
  EXPECT_EQ(0, x());
  EXPECT_THAT(said, ElementsAre("in", "out", "out", "in"));
  slide.Restart();
  slide.Complete();
  drive::Frames(2);
  EXPECT_EQ(10, x());
  EXPECT_EQ(5U, said.size());
}

TEST_F(Tweens, Repeat) {
  Tween::MoveX(node, 1, 0.1F).Loops(2, Loop::Yoyo);
  Tween::MoveY(node, 1, 0.1F).Loops(3, Loop::Add).OnEnd(Say("end"));
  const Tween endless = Tween::MoveZ(node, 1, 0.1F).Loops(-1).Ease(Ease::Linear);
  // One and a half rounds: z is halfway. Another nine frames make three: the yoyo is back at 0,
  // and Loop::Add has begun each round where the last ended, 1 + 1 + 1 = 3.
  drive::Frames(9);
  EXPECT_NEAR(0.5, node->localPosition().z, 0.001);
  drive::Frames(9);
  EXPECT_EQ(0, x());
  EXPECT_EQ(3, node->localPosition().y);
  EXPECT_TRUE(endless.isPlaying());
}

TEST_F(Tweens, TurnTheShorterWay) {
  node->localEuler({0, 0, 350});
  Tween::Rotate(node, {0, 0, 30}, 0.1F).Ease(Ease::Linear);
  // From 350 to 30 the short way is 40 through zero, so halfway is 370, read as 10.
  drive::Frames(3);
  EXPECT_NEAR(10, node->localEuler().z, 0.01);
  drive::Frames(3);
  // Half turns go the way of their sign, also on from there.
  node->localEuler(Vec3(0));
  Tween::Rotate(node, {0, 0, -180}, 0.1F);
  drive::Frames(1);
  EXPECT_LT(180, node->localEuler().z);
  drive::Frames(5);
  // On from -180 by another half turn: halfway is -270, read as 90.
  Tween::Rotate(node, {0, 0, -360}, 0.1F).Ease(Ease::Linear);
  drive::Frames(3);
  EXPECT_NEAR(90, node->localEuler().z, 0.01);
}

TEST_F(Tweens, SwingAboutTheirStartAndFollowPaths) {
  node->localPosition({1, 2, 3});
  Tween::Shake(node, {10, 10, 0}, 0.2F);
  Tween::PunchScale(node, Vec3(0.5F), 0.2F);
  drive::Frames(1);
  EXPECT_NE(Vec3(1, 2, 3), node->localPosition());
  EXPECT_LT(1, node->localScale().x);
  drive::Frames(11);
  EXPECT_EQ(Vec3(1, 2, 3), node->localPosition());
  EXPECT_EQ(Vec3(1), node->localScale());

  node->localPosition(Vec3(0));
  Tween::Path(node, {{10, 0, 0}, {10, 30, 0}}, 0.2F, false).Ease(Ease::Linear);
  // Speed is even along the whole path of 10 + 30 = 40: half of it is 20, past the corner and 10
  // up.
  drive::Frames(6);
  EXPECT_NEAR(10, node->localPosition().y, 0.01);
  drive::Frames(6);
  EXPECT_EQ(Vec3(10, 30, 0), node->localPosition());
}

TEST_F(Tweens, OneThatFailsEndsAlone) {
  Tween::To(nullptr, [] { return 0.0F; }, [](float) { throw Missing("gone"); }, 1, 1);
  Tween::MoveX(node, 1, 0.1F).OnStart([] { throw Missing("no matter"); });
  drive::Frames(6);
  EXPECT_EQ(1, x());
  EXPECT_TRUE(drive::Logged("gone"));
}

TEST_F(Tweens, OfTemplatesGoOnFromWhereTheyStand) {
  const Ref<TweenPosition> part = node->Add<TweenPosition>();
  part->playsOnShow = false;
  part->duration = 0.1F;
  part->to = {10, 0, 0};
  part->onEnd = Say("end");
  part->Play();
  drive::Frames(7);
  EXPECT_EQ(10, part->value().x);
  part->Play();  // there already
  drive::Frames(3);
  EXPECT_THAT(said, ElementsAre("end"));
  part->PlayBack();
  drive::Frames(3);
  part->enabled(true);
  node->active(false);
  drive::Frames(3);
  node->active(true);
  drive::Frames(3);
  EXPECT_EQ(0, x());
  part->Play();
  drive::Frames(9);
  // Play does nothing while the part stands at its end, but new ends make it run again, from 10
  // towards 30.
  part->from = {10, 0, 0};
  part->to = {30, 0, 0};
  part->Play();
  drive::Frames(1);
  EXPECT_GT(25, x());
  drive::Frames(6);
  EXPECT_EQ(30, x());
  EXPECT_EQ(4U, said.size());
  part->playsOnShow = true;
  part->from = {7, 0, 0};
  node->active(false);
  Tween::Delay(0).OnEnd([&] {  // after the Ticks
    // The start value is changed after the node is shown and 8 still appears, so it is read later
    // in the same frame.
    node->active(true);
    part->from = {8, 0, 0};
  });
  while (!node->active()) drive::Frames();
  EXPECT_EQ(8, x()) << "seen as it begins";
}

// --- Sequences

class Sequences : public Tweens {};

TEST_F(Tweens, CanTurnTheirNodeAheadOnAPath) {
  Tween::Path(node, {{0, 0, 10}, {10, 0, 10}}, 1, false, 0.3F).Ease(Ease::Linear);
  drive::Frames(6);
  EXPECT_NEAR(1, Math::Dot(node->forward(), {0, 0, 1}), 0.001);
  // After 27 frames it has gone 9 of 20 units. Looking ahead by 0.3 of the path, 6 units, it faces
  // a point past the corner at 10 while still moving along z.
  drive::Frames(21);  // it looks around the corner
  EXPECT_GT(node->forward().x, 0.3F);
  EXPECT_GT(node->forward().z, 0.1F);
  drive::Frames(40);
  EXPECT_EQ(Vec3(10, 0, 10), node->localPosition());
  EXPECT_NEAR(1, node->forward().x, 0.001);
}

TEST_F(Tweens, PunchARotationAndComeBack) {
  node->localEuler({0, 0, 10});
  Tween::PunchRotation(node, {0, 0, 5}, 1, 10, 1);
  float least = 10, most = 10;
  for (int i = 0; i < 61; ++i) {
    drive::Frames();
    least = std::min(least, node->localEuler().z);
    most = std::max(most, node->localEuler().z);
  }
  EXPECT_GT(most, 13);
  EXPECT_LT(least, 7);
  EXPECT_NEAR(10, node->localEuler().z, 0.001);
}

TEST_F(Sequences, RunTheirStepsInOrder) {
  // On the time line x runs from 0 to 0.1, y joins it at 0 and lasts until 0.2, where the call
  // comes; after the wait x goes back from 0.3 to 0.4. Insert sets the scale at 0.05 without
  // moving the other steps.
  Sequence()
      .Append(Tween::MoveX(node, 1, 0.1F).OnEnd(Say("moved")))
      .Join(Tween::MoveY(node, 1, 0.2F))
      .Call(Say("both"))
      .Wait(0.1F)
      .Append(Tween::MoveX(node, 0, 0.1F))
      .Insert(0.05F, Tween::Scale(node, 2, 0.1F).OnStart(Say("grows")))
      .OnEnd(Say("end"));
  drive::Frames(6);
  EXPECT_EQ(1, x());
  EXPECT_THAT(said, ElementsAre("grows", "moved"));
  drive::Frames(6);
  EXPECT_EQ(1, node->localPosition().y);
  EXPECT_THAT(said, ElementsAre("grows", "moved", "both"));
  drive::Frames(5);
  EXPECT_EQ(1, x());
  drive::Frames(7);
  EXPECT_EQ(0, x());
  EXPECT_EQ("end", said.back());
  EXPECT_EQ(Vec3(2), node->localScale());
}

TEST_F(Sequences, SkipNothingInALongFrame) {
  Sequence()
      .Append(Tween::MoveX(node, 10, 0.1F))
      .Append(Tween::To(
                  node, [this] { return x() * 2; }, [this](float y) { node->localPosition({x(), y, 0}); }, 5, 0.1F)
                  .OnStep([this] { said.push_back(std::to_string(static_cast<int>(x()))); }))
      .Call(Say("end"));
  // The frame of 0.3 s passes both tweens. The first is brought to its end before the second
  // starts, so the second's step sees x at 10, and it steps just once.
  drive::Frames(1, 0.3F);
  EXPECT_EQ(Vec3(10, 5, 0), node->localPosition());
  EXPECT_THAT(said, ElementsAre("10", "end"));
}

TEST_F(Sequences, OutliveTheTargetsOfTheirSteps) {
  const Ref<Node> other = Node::New("other");
  // A step whose target is gone is passed over without its callback, and the sequence goes on to
  // its call and end. One with an Owner ends with it in silence, and an endless one with no live
  // tween left ends too instead of circling for ever.
  Sequence().Append(Tween::MoveX(other, 1, 0.1F).OnEnd(Say("never"))).Call(Say("call")).OnEnd(Say("end"));
  Sequence owned = Sequence().Append(Tween::MoveX(node, 1, 0.1F)).Owner(other);
  owned.OnEnd(Say("never"));
  const Tween endless = Sequence().Append(Tween::MoveX(other, 1, 0.1F)).Wait(0.1F).Loops(-1);
  drive::Frames(1);
  Destroy(other);
  drive::Frames(10);
  EXPECT_THAT(said, ElementsAre("call", "end"));
  EXPECT_FALSE(owned.isAlive());
  EXPECT_FALSE(endless.isAlive());
}

TEST_F(Sequences, RepeatAndPlayBack) {
  const Tween pulse =
      Sequence().Append(Tween::Scale(node, 2, 0.1F)).Append(Tween::Scale(node, 1, 0.1F)).Call(Say("pulse")).Loops(-1);
  drive::Frames(30);
  EXPECT_NEAR(2, node->localScale().x, 0.01);
  EXPECT_THAT(said, ElementsAre("pulse", "pulse"));
  pulse.Kill();
  said.clear();

  const Tween menu = Sequence()
                         .Append(Tween::MoveX(node, 1, 0.1F))
                         .Call(Say("turn"))
                         .Append(Tween::MoveY(node, 1, 0.1F))
                         .Kept()
                         .OnEnd(Say("open"))
                         .OnRewound(Say("closed"));
  drive::Frames(12);
  EXPECT_EQ(Vec3(1, 1, 0), node->localPosition());
  // Played back, the call between the steps runs again as it is passed, and the steps are undone
  // in reverse: y first, then x.
  menu.PlayBack();
  drive::Frames(6);
  EXPECT_EQ(0, node->localPosition().y);
  drive::Frames(6);
  EXPECT_EQ(Vec3(0), node->localPosition());
  EXPECT_THAT(said, ElementsAre("turn", "open", "turn", "closed"));
}

TEST_F(Sequences, CanStartAnewInTheirLastCall) {
  Tween again;
  int rounds = 0;
  // The lambda takes again by reference because it is assigned after the lambda is made; the call
  // runs in a later frame, when it holds the sequence. Three rounds of six frames fit into the 30.
  again = Sequence().Append(Tween::MoveX(node, 1, 0.1F)).Call([&] {
    if (++rounds < 3) again.Restart();
  });
  drive::Frames(30);
  EXPECT_EQ(3, rounds);
  EXPECT_FALSE(again.isAlive());
}

}  // namespace
}  // namespace game
