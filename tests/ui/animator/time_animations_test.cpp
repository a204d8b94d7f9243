/*
 * Drives timed animations by hand and compares what they report with the time that has passed. The
 * plain animation objects are moved on by Tick, so a step is a frame followed by a Tick; the
 * components on nodes move with the frames alone. The time scale is shared by the tests, so the
 * one that changes it sets it back.
 */
#include "ui/animator/TimeAnimations.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/testing.h"
#include "engine/widgets.h"
#include "ui/animator/FlipBooks.h"

namespace game {
using ::testing::ElementsAre;
using ::testing::FloatNear;
using ::testing::Pair;

namespace {

using Ani = zq_TimeAnimation::Ani;

// One frame of a tenth of a second.
template <class T>
void Step(T& animation, int frames = 1) {
  // The frame comes before the Tick, which would otherwise find that no time has passed.
  for (; frames > 0; --frames) {
    drive::Frames(1, 0.1F);
    animation.Tick();
  }
}

TEST(Animators, ShowTurnsRoundOnItsWay) {
  drive::Frames();
  std::vector<std::pair<float, Ani>> calls;
  zq_TimeAnimation animation(1, [&calls](float value, Ani ani) { calls.emplace_back(value, ani); });
  animation.Show(false);
  EXPECT_TRUE(calls.empty());
  animation.Show(true);
  Step(animation, 4);
  calls.clear();
  // The second Show(true) reports nothing. Turning round after four steps ends the showing at 0.4
  // and begins the hiding from there, so two steps are too few to reach 0, but five are enough.
  animation.Show(true);
  animation.Show(false);
  EXPECT_THAT(calls,
              ElementsAre(Pair(FloatNear(0.4F, 1e-4F), Ani::EndShow), Pair(FloatNear(0.4F, 1e-4F), Ani::BeginHide)));
  Step(animation, 2);
  EXPECT_FALSE(animation.IsHideComplete());
  Step(animation, 3);
  EXPECT_TRUE(animation.IsHideComplete());
  EXPECT_EQ(std::pair(0.0F, Ani::EndHide), calls.back());
  animation.ForcedShow();
  EXPECT_TRUE(animation.IsShowComplete());
  Step(animation, 11);
  EXPECT_EQ(std::pair(1.0F, Ani::EndShow), calls.back());
}

TEST(Animators, EndlessOnesReportEachReturnAlsoWhilePaused) {
  drive::Frames();
  Time::scale(0);
  int loops = 0, ramps = 0;
  std::vector<float> values;
  zq_LoopAnimation loop(0.95F);
  loop.SetAni({}, [&loops] { ++loops; });
  zq_RepeatAnimation ramp(0.25F);
  ramp.SetAni([&values](float value) { values.push_back(value); }, [&ramps] { ++ramps; });
  Step(loop);
  EXPECT_EQ(0, loop.Value());
  loop.Play();
  ramp.Play();
  for (int i = 0; i < 20; ++i) {
    Step(loop);
    // Step has already moved the clock, so the ramp just needs its Tick; another Step would move
    // time twice.
    ramp.Tick();
    if (i == 9) EXPECT_EQ(1, loop.Value());
  }
  // A loop goes there and back: its 0.95 s are full at the tenth step, and it has returned at the
  // twentieth. The ramp gains 0.1 / 0.25 = 0.4 a step and falls to 0 at every third, so 20 steps
  // make 6 returns.
  EXPECT_EQ(1, loops);
  EXPECT_EQ(6, ramps);
  EXPECT_THAT(std::vector<float>(values.begin(), values.begin() + 4),
              ElementsAre(FloatNear(0.4F, 1e-3F), FloatNear(0.8F, 1e-3F), 0, FloatNear(0.4F, 1e-3F)));
  Time::scale(1);
}

TEST(Animators, FlipBookPausesAfterEachPass) {
  const Ref<Node> node = Node::New("flip");
  // Holding the hooks lets the fields be filled in before the book starts with them.
  node->HoldHooks();
  const Ref<Sprite> sprite = node->Add<Sprite>();
  const Ref<SpriteAnima> book = node->Add<SpriteAnima>();
  book->m_fMaxValue = 4;
  book->m_bLoop = true;
  book->m_strPrefix = "fish";
  book->m_fFrameTimer = 0.1F;
  book->m_fUpdateTime = 1;
  node->ReleaseHooks();
  std::string shown = sprite->sprite;
  // An entry is a picture and the number of frames in a row that showed it.
  std::vector<std::pair<std::string, int>> pictures{{shown, 0}};
  for (int i = 0; i < 90; ++i) {  // frames of 20 ms
    drive::Frames(1, 0.02F);
    if (sprite->sprite != pictures.back().first) pictures.emplace_back(sprite->sprite, 0);
    ++pictures.back().second;
  }
  ASSERT_GE(pictures.size(), 5U);
  EXPECT_EQ("fish0", pictures[0].first);
  EXPECT_EQ("fish1", pictures[1].first);
  EXPECT_EQ("fish3", pictures[3].first);
  EXPECT_NEAR(60, pictures[3].second, 3);  // 1.2 s
  EXPECT_EQ("fish1", pictures[4].first);
}

TEST(Animators, GroupPulsesTogether) {
  const Ref<AutoBoom> boom = Node::New("boom")->Add<AutoBoom>();
  const Ref<Node> a = Node::New("a"), b = Node::New("b");
  std::vector<Ref<Node>> joining{b};
  boom->AddTo(a);
  boom->AddTo(joining);
  EXPECT_TRUE(joining.empty());
  drive::Frames(45);
  EXPECT_GT(a->localScale().x, 1.01F);
  EXPECT_EQ(a->localScale(), b->localScale());
  boom->RemoveTo(a);
  // A destroyed member has to leave ListTarget by itself, while the other is taken out by RemoveTo
  // and must keep its scale from then on.
  DestroyNow(b);
  drive::Frames(2);
  const Vec3 left = a->localScale();
  drive::Frames(5);
  EXPECT_EQ(left, a->localScale());
  EXPECT_TRUE(boom->ListTarget.empty());
}

TEST(Animators, FlipBooksCanBeHeldAndRewound) {
  const Ref<Node> node = Node::New("book");
  const Ref<Sprite> sprite = node->Add<Sprite>();
  const Ref<FlipBook> book = node->Add<FlipBook>();
  int ends = 0;
  book->onEnd = [&ends] { ++ends; };
  book->prefix = "wifi";
  book->rate = 10;
  book->loops = false;
  book->Stop();
  book->Rewind();
  drive::Frames(5, 0.1F);
  EXPECT_EQ("wifi0", sprite->sprite);
  book->Play();
  drive::Frames(2, 0.1F);
  EXPECT_EQ("wifi2", sprite->sprite);
  // Seven frames at ten pictures a second would lead to wifi7; without looping the book stays at
  // wifi3 and reports its end once.
  drive::Frames(5, 0.1F);
  EXPECT_EQ("wifi3", sprite->sprite);
  EXPECT_EQ(1, ends);
  node->active(false);
  node->active(true);
  EXPECT_EQ("wifi0", sprite->sprite);
  EXPECT_TRUE(book->isPlaying());
}

}  // namespace
}  // namespace game
