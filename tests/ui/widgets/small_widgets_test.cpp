/*
 * Checks small components one at a time, on nodes made by hand and without the stage of windows.
 * The tests set the fields that a layout would fill in, step frames or seconds, and read back
 * position, scale, alpha or fill. Several of them repeat a step or go back, to show that a
 * component starts again properly or acts just once.
 */
#include "engine/tween.h"
#include "ui/stage.h"
#include "ui/widgets/ItemStar.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/SkinScaleCtr.h"
#include "ui/widgets/UIFollow.h"
#include "ui/widgets/splashEffect.h"

namespace game {
using ::testing::ElementsAre;

namespace {

// Gives the x of each star in the order of the children, hidden ones included.
std::vector<int> Places(const Ref<ItemStar>& stars) {
  std::vector<int> places;
  for (const Ref<Node>& star : stars->node()->children()) places.push_back(static_cast<int>(star->localPosition().x));
  return places;
}

TEST(SmallWidgets, StarsStandAroundTheirPivot) {
  const Ref<ItemStar> stars = Node::New("stars")->Add<ItemStar>();
  stars->AutoSpan = 20;
  for (int i = 0; i < 5; ++i) Node::New("star", stars->node())->Add<Sprite>();
  stars->Star(3, true, "Star_2");
  // An odd number has its first star on the pivot and the others by turns left and right, 20
  // apart. The two hidden stars are placed and given their picture too.
  EXPECT_THAT(Places(stars), ElementsAre(0, -20, 20, -40, 40));
  EXPECT_TRUE(stars->node()->Child(2)->active());
  EXPECT_FALSE(stars->node()->Child(3)->active());
  EXPECT_EQ("Star_2", stars->node()->Child(4)->Get<Sprite>()->sprite);
  stars->Star(2);
  // An even number leaves the pivot free: two stars stand at -10 and 10, half a span to each side.
  EXPECT_THAT(Places(stars), ElementsAre(-10, 10, -30, 30, -50));
  stars->Pivot = StarFitPivot::Right;
  stars->Star(0);
  // From the right pivot the stars go left one span at a time, even when none is shown.
  EXPECT_THAT(Places(stars), ElementsAre(0, -20, -40, -60, -80));
  EXPECT_FALSE(stars->node()->Child(0)->active());
}

TEST(SmallWidgets, SplashBlocksForOneFrame) {
  const Ref<splashEffect> splash = Node::New("splash")->Add<splashEffect>();
  splash->mSprWrite = Node::New("white", splash->node())->Add<Sprite>();
  const Ref<BoxCollider> blocker = splash->mSprWrite->node()->Add<BoxCollider>();
  blocker->enabled(false);
  drive::Frames();
  std::string steps;
  splashEffect::Instance->PlayAnima([&steps] { steps += "first "; }, 0.3F, [&steps] { steps += "second"; });
  // The first callback runs inside PlayAnima, the second a frame later, and the blocker is on only
  // between the two.
  EXPECT_EQ("first ", steps);
  EXPECT_EQ(0, splash->mSprWrite->alpha());
  EXPECT_TRUE(blocker->enabled());
  drive::Frames();
  EXPECT_EQ("first second", steps);
  EXPECT_FALSE(blocker->enabled());
}

TEST(SmallWidgets, CarouselCardsGrowTowardsTheMiddle) {
  const Ref<SkinScaleCtr> card = Node::New("card")->Add<SkinScaleCtr>();
  card->MBg = Node::New("bg", card->node())->Add<Sprite>();
  card->WH = 10;
  int chosen = 0;
  card->m_Act = [&chosen] { ++chosen; };
  card->node()->localPosition({40, 0, 0});
  drive::Frames(3);
  EXPECT_FLOAT_EQ(0.6F, card->node()->localScale().x);
  EXPECT_FLOAT_EQ(0.6F, card->MBg->alpha());
  EXPECT_EQ(0, chosen);
  card->node()->localPosition({0, 0, 0});
  drive::Frames(5);
  EXPECT_EQ(Vec3(1), card->node()->localScale());
  // Five frames in the middle call m_Act twice, not once per frame.
  EXPECT_EQ(2, chosen);
}

TEST(SmallWidgets, FollowersStopAtTheirLimit) {
  const Ref<UIFollow> follower = Node::New("follower")->Add<UIFollow>();
  const Ref<Panel> panel = Node::New("list")->Add<Panel>();
  follower->m_ScrollView = panel->node()->Add<ScrollView>();
  follower->m_ScrollOff = 30;
  follower->targetTF = Node::New("target");
  follower->range = {0, 100};
  // Moves the target, lets two frames pass for the follower to react and tells where it is then.
  const auto at = [&](float y) {
    follower->targetTF->localPosition({7, y, 0});
    drive::Frames(2);
    return follower->node()->localPosition().y;
  };
  EXPECT_EQ(60, at(60));
  // The target is beyond the range, so the follower stops at 100 and the list is moved by
  // m_ScrollOff instead.
  EXPECT_EQ(100, at(150));
  EXPECT_EQ(-30, panel->clipOffset().y);
  EXPECT_EQ(80, at(80));
  // Back inside the range, the list returns to where it was.
  EXPECT_EQ(0, panel->clipOffset().y);
  follower->x = true;
  at(0);
  // With x set the follower takes only the target's x of 7; its y stays at 80 though the target
  // went to 0.
  EXPECT_EQ(Vec3(7, 80, 0), follower->node()->localPosition());
}

TEST(SmallWidgets, TicksAreDrawnOnEveryShow) {
  const Ref<Node> node = Node::New("done");
  node->active(false);
  const Ref<DuiHao> tick = node->Add<DuiHao>();
  tick->m_Sprite = Node::New("tick", node)->Add<Sprite>();
  tick->lable = Node::New("text", node);
  // The second round shows that hiding and showing the node draws the tick again from an empty
  // fill.
  for (int round = 0; round < 2; ++round) {
    node->active(true);
    EXPECT_EQ(0, tick->m_Sprite->fill());
    drive::Run(0.6F);
    EXPECT_EQ(1, tick->m_Sprite->fill());
    drive::Run(0.8F);
    EXPECT_EQ(Vec3(1), tick->lable->localScale());
    node->active(false);
  }
}

TEST(SmallWidgets, RecoverRisesFallsAndIsGone) {
  const Ref<Node> node = Node::New("recover");
  node->Add<RecoverCtrl>();
  drive::Run(0.25F);
  // Taken on the way or at the top; 0.4 seconds later the node must be lower but still there.
  const float top = node->localPosition().y;
  EXPECT_GT(top, 30);
  drive::Run(0.4F);
  EXPECT_LT(node->localPosition().y, top);
  EXPECT_TRUE(node);
  drive::Run(0.2F);
  EXPECT_FALSE(node);
}

TEST(SmallWidgets, FramesFadeInAndOutOnce) {
  const Ref<Widget> widget = Node::New("frame")->Add<Widget>();
  // A plain object and no component, so nothing ticks it but the loop below, once after each
  // frame.
  FrameStyle style(widget);
  style.Init(0.5F, 1, 0.5F);
  style.Begin();
  const auto after = [&](int frames) {
    for (; frames > 0; --frames) {
      drive::Frames();
      style.Tick();
    }
    return widget->alpha();
  };
  // The frames add up over the calls: alpha is still 0 after 28, about 0.5 after 60 and after 106,
  // and 0 again by 126, where Run is off.
  EXPECT_EQ(0, after(28));
  EXPECT_NEAR(0.5F, after(32), 0.05F);
  EXPECT_NEAR(0.5F, after(46), 0.08F);
  EXPECT_EQ(0, after(20));
  EXPECT_FALSE(style.Run);
}

}  // namespace
}  // namespace game
