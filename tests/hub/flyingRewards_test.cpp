/*
 * Plays fades, flying rewards, panels that pop in and clips, and looks at them at chosen moments.
 * A test starts an animation, lets time pass with drive::Run or drive::Frames, and compares
 * brightness, scale or position with what the seconds run so far should give. The shared counter
 * ended tells how often an animation has reported its end; within a test it is a running total.
 */
#include "hub/topbar/flyingRewards.h"
#include "boot/PreStart.h"
#include "core/util/animations.h"
#include "engine/animator.h"
#include "hub/topbar/GoldPosition.h"
#include "ui/effects/fades.h"
#include "ui/stage.h"

namespace game {
namespace {

class Animations : public UiScene {
 protected:
  int ended = 0;
  const ActionDefault end = [this] { ++ended; };
};

TEST_F(Animations, FadesGoToBlackAndBack) {
  ZqUtil::UICamerMask(zq_UICamerMaskMode::black, 0.5F, true, end);
  // Half of the 0.5 s fade, so half the light; 0.3 s more makes 0.55 s and passes its end.
  drive::Run(0.25F);
  EXPECT_NEAR(Screen::brightness(), 0.5F, 0.05F);
  EXPECT_EQ(ended, 0);
  drive::Run(0.3F);
  EXPECT_EQ(Screen::brightness(), 0);
  EXPECT_EQ(ended, 1);
  ZqUtil::UICamerMask(zq_UICamerMaskMode::white, 0, false, end);
  drive::Frames(2);
  EXPECT_EQ(Screen::brightness(), 1);
  EXPECT_EQ(Screen::whiteness(), 0);
  EXPECT_EQ(ended, 2);
}

TEST_F(Animations, OfTwoOppositeFadesTheLaterOneWinsAndBothEnd) {
  ZqUtil::UICamerMask(zq_UICamerMaskMode::black, 0.5F, true, end);
  drive::Run(0.1F);
  ZqUtil::UICamerMask(zq_UICamerMaskMode::black, 0.5F, false, end);
  drive::Run(0.1F);
  // At 0.2 s the first fade, due at 0.5 s, has already reported: being replaced counts as its end.
  // The second starts at 0.1 s and is due at 0.6 s.
  EXPECT_EQ(ended, 1);
  drive::Run(0.5F);
  EXPECT_EQ(Screen::brightness(), 1);
  EXPECT_EQ(ended, 2);
}

TEST_F(Animations, RewardsFlyOneAfterAnother) {
  const Ref<Node> chest = Node::New("chest", Popups());
  const auto icons = [&chest] { return chest->AllBelow<GoldPosition>().size(); };
  drive::ForgetLeft();
  ZqUtil::PlayCurrencyAnim(chest, 3, "Ie_vit_01");
  ZqUtil::PlayCurrencyAnim(chest, 0, "Ie_exp_01");
  ZqUtil::PlayCurrencyAnim(chest, 5, "Rod_0001_01");
  // Three calls at once still start a single icon; the others follow, 2 by 0.15 s and 3 by 0.3 s.
  EXPECT_EQ(icons(), 1U);
  drive::Run(0.15F);
  EXPECT_EQ(icons(), 2U);
  drive::Run(0.15F);
  EXPECT_EQ(icons(), 3U);
  drive::Run(2);
  EXPECT_EQ(icons(), 0U);

  ZqUtil::PlayCurrencyAnim(chest, 3);
  drive::ForgetLines();
  // The node goes while the animation is under way; whatever goes on with it must notice and log
  // no error.
  Destroy(chest);
  drive::Run(0.5F);
  EXPECT_TRUE(drive::Lines(LogKind::Error).empty());
}

TEST_F(Animations, PanelsPopIn) {
  const Ref<Panel> panel = Node::New("panel", Popups())->Add<Panel>();
  // A scale other than 1 shows that the panel grows back to its own size and not to full size.
  panel->node()->localScale({0.8F, 0.8F, 1});
  PreStart::GoCoroutine(ZqUtil::ShowAnim(panel));
  EXPECT_EQ(panel->node()->localScale(), Vec3(0));
  drive::Run(0.5F);
  EXPECT_EQ(panel->node()->localScale(), Vec3(0.8F, 0.8F, 1));
  EXPECT_EQ(panel->alpha(), 1);
}

TEST_F(Animations, ClipsPlayOnWhileTheGameStandsStill) {
  const Ref<ClipPlayer> model = Node::New("bait")->Add<ClipPlayer>();
  const Ptr<Clip> clip = Clip::FromText(
      R"(<clip name="Drag" length="1"><key at="0" position="0 0"/><key at="1" position="100 0"/></clip>)");
  model->Add(clip);
  const auto x = [&model] { return model->node()->localPosition().x; };
  // At scale 0 game time stands, so the clip has to move by real time: 0.5 s of its 1 s gives x =
  // 50.
  Time::scale(0);
  PreStart::GoCoroutine(ZqUtil::PlayDragAnim(model, "Drag", true, end));
  drive::Run(0.5F);
  EXPECT_NEAR(x(), 50, 3);
  drive::Run(0.6F);
  EXPECT_EQ(x(), 100);
  EXPECT_EQ(ended, 1);

  clip->wrap = Wrap::PingPong;
  PreStart::GoCoroutine(ZqUtil::PlayDragAnim(model, "Drag", true, end));
  // 1 s forth and 0.5 s back from 100 gives 50, and 0.25 s more gives 25.
  drive::Run(1.5F);
  EXPECT_NEAR(x(), 50, 5);
  drive::Run(0.25F);
  EXPECT_NEAR(x(), 25, 5);
  Destroy(model->node());
  drive::Run(3);
  EXPECT_EQ(ended, 1);
}

}  // namespace
}  // namespace game
