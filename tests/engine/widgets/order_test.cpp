/*
 * Checks in which order panels and widgets are drawn, with which opacity and clipping, and how
 * widgets keep their shape and follow edges. Most tests build a small tree of nodes, change it and
 * ask DrawOrder() again, without frames in between, so each change has to show at once. Drawn()
 * turns the result into a text such as "low:bca high:d ", panels and widgets from back to front.
 * Anchored widgets are different: their size and place are read after frames have run.
 */
#include "engine/order.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/testing.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;
using ::testing::IsEmpty;

namespace {

Ref<Panel> MakePanel(const char* name, int depth, Ref<Node> parent = nullptr) {
  const Ref<Panel> panel = Node::New(name, parent)->Add<Panel>();
  panel->depth(depth);
  return panel;
}

Ref<Widget> MakeWidget(const char* name, const Ref<Node>& parent, int depth = 0) {
  const Ref<Widget> widget = Node::New(name, parent)->Add<Widget>();
  widget->depth(depth);
  return widget;
}

// All visible widgets from the back to the front.
std::string Drawn() {
  std::string text;
  for (const PanelDraw& panel : DrawOrder()) {
    text += panel.panel->node()->name() + ":";
    for (const WidgetDraw& draw : panel.widgets) text += draw.widget->node()->name();
    text += " ";
  }
  return text;
}

TEST(DrawOrder, FollowsDepthThenHierarchyThroughEveryChange) {
  const Ref<Panel> low = MakePanel("low", 1), high = MakePanel("high", 5), twin = MakePanel("twin", 1);
  const Ref<Widget> a = MakeWidget("a", low->node(), 2), b = MakeWidget("b", low->node()),
                    c = MakeWidget("c", b->node());
  MakeWidget("d", high->node());
  MakeWidget("e", twin->node());
  MakeWidget("lost", nullptr);
  const Ref<Panel> nested = MakePanel("nested", -3, high->node());
  MakeWidget("f", nested->node());
  // Depth counts across the whole tree, so "nested" with -3 comes first although it lies inside
  // "high". At equal depth the hierarchy decides: "b" before its child "c", and "low" before
  // "twin". "lost" has no panel and is not drawn.
  EXPECT_EQ(Drawn(), "nested:f low:bca twin:e high:d ");

  a->depth(0);
  EXPECT_EQ(Drawn(), "nested:f low:abc twin:e high:d ");
  // All three widgets have depth 0 now, so moving "a" behind its sibling "b" is enough to draw it
  // last.
  a->node()->index(1);
  EXPECT_EQ(Drawn(), "nested:f low:bca twin:e high:d ");
  nested->depth(9);
  low->node()->parent(high->node());
  EXPECT_EQ(Drawn(), "low:bca twin:e high:d nested:f ");
  b->node()->active(false);
  twin->enabled(false);
  // With "b" inactive its child "c" is gone too.
  EXPECT_EQ(Drawn(), "low:a high:d nested:f ");
  b->node()->active(true);
  Destroy(c);
  Destroy(nested->node());
  // Destroyed nodes are left out at once, not only after the next frame.
  EXPECT_EQ(Drawn(), "low:ba high:d ");
  drive::Frames();
  EXPECT_EQ(Drawn(), "low:ba high:d ");
  Screen::on(false);
  EXPECT_EQ(Drawn(), "");
}

TEST(DrawOrder, GivesRenderQueuesBelowThoseOfModelsInFront) {
  for (int i = 0; i < 120; ++i) MakeWidget("w", MakePanel("panel", i)->node());
  const Ref<Panel> asked = MakePanel("asked", -1);
  MakeWidget("w", asked->node());
  // A queue that is asked for outweighs depth: this panel has the lowest depth, -1, and still
  // comes last.
  asked->startQueue = 3150;
  const std::vector<PanelDraw>& order = DrawOrder();
  ASSERT_EQ(order.size(), 121u);
  EXPECT_EQ(order.front().queue, 3000);
  EXPECT_EQ(order[1].queue, 3001);
  // Counting on from 3000 would give 3119 to the panel at index 119, but it gets 3099.
  EXPECT_EQ(order[119].queue, 3099);
  EXPECT_EQ(order.back().panel, asked.get());
}

TEST(DrawOrder, FadesAllBelowAndLeavesOutWhatCannotBeSeen) {
  const Ref<Panel> outer = MakePanel("outer", 0), inner = MakePanel("inner", 1, MakeWidget("g", outer->node())->node());
  const Ref<Widget> group = outer->node()->Child(0)->Get<Widget>(), leaf = MakeWidget("leaf", inner->node());
  outer->alpha(0.5F);
  group->color({0, 0, 0, 0.5F});
  inner->alpha(0.5F);
  leaf->alpha(0.5F);
  // Four halves apply to the leaf: outer panel, colour of the group, inner panel and its own, 0.5
  // * 0.5 * 0.5 * 0.5 = 0.0625. Disabling the group takes one of them away and leaves 0.125.
  EXPECT_EQ(DrawOrder().back().widgets.at(0).alpha, 0.0625F);
  EXPECT_EQ(leaf->visibleAlpha(), 0.0625F);

  group->enabled(false);  // then it is not there
  EXPECT_EQ(Drawn(), "inner:leaf ");
  EXPECT_EQ(leaf->visibleAlpha(), 0.125F);
  inner->alpha(0.001F);
  EXPECT_EQ(Drawn(), "");
  // Opaque again, so that only the distance of 8000 can hide the leaf below.
  inner->alpha(1);
  outer->node()->localPosition({0, 0, 8000});
  EXPECT_EQ(Drawn(), "");
}

TEST(DrawOrder, ClipsInThePanelsOwnSpace) {
  const Ref<Panel> outer = MakePanel("outer", 0), inner = MakePanel("inner", 1, outer->node());
  MakeWidget("w", inner->node());
  EXPECT_THAT(DrawOrder().at(0).clips, IsEmpty());
  // The quarter turn makes the 400 by 100 area stand upright, 50 to each side and 200 up and down.
  // The inner offset of 150 to the right turns into 150 up, so the inner area spans 100 to 200 in
  // height.
  outer->node()->localEuler({0, 0, 90});
  outer->clipSize({400, 100});
  inner->clipSize({100, 100});
  inner->clipOffset({150, 0});
  const std::vector<ClipArea>& clips = DrawOrder().at(0).clips;
  ASSERT_EQ(clips.size(), 2u);
  EXPECT_TRUE(clips[0].Contains({0, 190}));
  EXPECT_FALSE(clips[0].Contains({190, 0}));
  EXPECT_TRUE(clips[1].Contains({0, 190}));
  EXPECT_FALSE(clips[1].Contains({0, 90}));
  // Nothing is left of the area at scale 0, so even its middle counts as outside.
  outer->node()->localScale(0);
  EXPECT_FALSE(DrawOrder().at(0).clips[0].Contains({0, 0}));
}

TEST(Widgets, KeepTheirProportionAndPlace) {
  const Ref<Widget> widget = MakeWidget("w", nullptr);
  widget->size({200, 100});
  widget->aspect(Aspect::ByWidth);
  // The proportion of 2 to 1 has to survive a width of 0, where it could not be worked out from
  // the size. The height of 7 is overruled, as the width of 50 demands 25.
  widget->width(0);
  widget->width(50);
  widget->height(7);
  EXPECT_EQ(widget->size(), Vec2(50, 25));
  widget->node()->localPosition({10, 0, 0});
  widget->MovePivot(Pivot::TopRight);
  // The box stays where it is while its pivot moves from the middle to the corner, by half of 50
  // by 25: 10 + 25 = 35 and 12.5.
  EXPECT_EQ(widget->node()->localPosition(), Vec3(35, 12.5F, 0));
  EXPECT_EQ(widget->boxMin(), Vec2(-50, -25));
}

TEST(Widgets, FollowTheEdgesAroundThem) {
  Screen::Resize(1280, 1136);
  const Ref<Panel> panel = MakePanel("panel", 0);
  const Ref<Widget> bar = MakeWidget("bar", panel->node()), end = MakeWidget("end", bar->node());
  bar->anchored = end->anchored = true;
  // Distances from the left, right, bottom and top edges. Of 1280 by 1136 this leaves 1240 by 100
  // at the bottom, with its middle at x = (-630 + 610) / 2 = -10.
  bar->anchorOffsets = {10, 30, 0, 1036};
  // Measured from the edges of "bar": 1240 - 1140 = 100 wide and 100 - 40 = 60 high. With the
  // pivot at the left, x is -620 + 1140 = 520.
  end->anchorOffsets = {1140, 0, 20, 20};
  end->pivot(Pivot::Left);
  const Ref<Widget> landscape = MakeWidget("landscape", panel->node());
  landscape->size({640, 1136});
  landscape->aspect(Aspect::ByWidth);
  landscape->anchored = true;
  const Ref<Node> lying = Node::New("lying", panel->node());
  lying->localEuler({0, 0, -90});
  const Ref<Widget> shade = MakeWidget("shade", lying);
  shade->anchored = true;
  drive::Frames();
  // The width fills the screen and the height follows the proportion, twice 1136, even beyond the
  // edges.
  EXPECT_EQ(landscape->size(), Vec2(1280, 2272));
  EXPECT_EQ(landscape->node()->position(), Vec3(0));
  // Its parent lies on its side, so the width has to match the height of the screen.
  EXPECT_NEAR(1136, shade->width(), 0.01F);
  EXPECT_NEAR(1280, shade->height(), 0.01F);
  EXPECT_EQ(bar->size(), Vec2(1240, 100));
  EXPECT_EQ(bar->node()->position(), Vec3(-10, -518, 0));
  EXPECT_EQ(end->size(), Vec2(100, 60));
  EXPECT_EQ(end->node()->localPosition(), Vec3(520, 0, 0));
}

}  // namespace

}  // namespace game
