/*
 * Checks scrolling lists by touch, wheel, bar and code, and the grids and tables that place their
 * cells. The fixture builds a ScrollView on a clipping Panel with a Grid of ten cells below it.
 * Scrolling moves the panel's own node and shifts its clip offset by the opposite amount, so the
 * window stays in place while the content goes by. Tests press and drag the view directly through
 * Fling, or send touches through drive, and then let time pass until the list rests.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/testing.h"
#include "engine/touch.h"
#include "engine/widgets.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;

namespace {

// A list 300 high, with cells of 100 each.
class Lists : public ::testing::Test {
 protected:
  Lists() {
    panel->clipSize({200, 300});
    grid->perLine = 1;
    // The window reaches from 150 down to -150, so the first cell, 100 high and centred on 100,
    // touches its top. Ten cells of 100 less the 300 in sight leave 700 to scroll, the far end
    // that the tests below expect.
    grid->node()->localPosition({0, 100, 0});
    Fill(10);
  }
  void Fill(int count) {
    for (const Ref<Node>& cell : grid->node()->children()) Destroy(cell);
    for (int i = 0; i < count; ++i) Node::New(std::to_string(i), grid->node())->Add<Widget>();
    grid->Reposition();
  }
  float y() const { return panel->node()->localPosition().y; }
  std::vector<float> Places() const {
    std::vector<float> places;
    for (const Ref<Node>& cell : grid->node()->children()) places.push_back(cell->localPosition().y);
    return places;
  }
  void Fling(Vec2 step, int steps = 5) {
    view->Press(true);
    for (int i = 0; i < steps; ++i) {
      // A frame before each drag gives the movement a duration, and none follows the last, so the
      // finger lets go in full motion. Five steps of 20 move the list by 100.
      drive::Frames(1);
      view->Drag(step);
    }
    view->Press(false);
  }

  Ref<Panel> panel = Node::New("list")->Add<Panel>();
  Ref<ScrollView> view = panel->node()->Add<ScrollView>();
  Ref<Grid> grid = Node::New("grid", panel->node())->Add<Grid>();
};

TEST_F(Lists, RunOnAfterADragAndComeToRest) {
  int moves = 0, ends = 0;
  panel->onClipMove = [&] { ++moves; };
  view->onDragEnded = [&] { ++ends; };
  Fling({30, 20});
  EXPECT_EQ(1, ends);
  EXPECT_EQ(5, moves);
  EXPECT_EQ(100, y());
  EXPECT_EQ(0, panel->node()->localPosition().x);
  EXPECT_LT(0, view->momentum().y);
  drive::Run(3);
  EXPECT_LT(150, y());
  EXPECT_GT(700, y());
  EXPECT_EQ(-y(), panel->clipOffset().y);
  EXPECT_EQ(Vec3(0), view->momentum());
  const float rest = y();
  const int before = moves;
  drive::Frames(30);
  EXPECT_EQ(rest, y());
  EXPECT_EQ(before, moves);
}

TEST_F(Lists, StandWhereTheFingerStoodStill) {
  view->Press(true);
  drive::Frames(1);
  view->Drag({0, 50});
  drive::Frames(30);
  view->Press(false);
  drive::Run(1);
  EXPECT_EQ(50, y());
}

TEST_F(Lists, SpringBackAtTheirEnds) {
  // Five steps of -20 would give -100; past its end the list follows by less, so it stands between
  // -100 and 0.
  Fling({0, -20});
  EXPECT_GT(0, y());
  EXPECT_LT(-100, y());  // it pulls
  drive::Run(2);
  EXPECT_EQ(0, y());
  EXPECT_EQ(0, panel->clipOffset().y);
  view->momentum({0, 9000, 0});
  drive::Run(3);
  EXPECT_FLOAT_EQ(700, y());
}

TEST_F(Lists, SpringToAPlaceExactly) {
  int arrived = 0;
  view->SpringTo({0, 100, 0}, 8, [&] { ++arrived; });
  // Replaces the first spring, whose callback then doesn't run: arrived is 10 and not 11. With the
  // time scale at 0, arriving at all shows that springs run in real time.
  view->SpringTo({0, 123.4F, 0}, 10, [&] { arrived += 10; });
  Time::scale(0);
  drive::Frames(3);
  EXPECT_LT(0, y());
  EXPECT_TRUE(view->isSpringing());
  drive::Run(2);
  EXPECT_EQ(123.4F, y());
  EXPECT_EQ(-123.4F, panel->clipOffset().y);
  EXPECT_EQ(10, arrived);
  view->SpringTo({0, 500, 0});
  view->Press(true);  // a finger stops it
  view->Press(false);
  drive::Run(1);
  EXPECT_EQ(123.4F, y());
}

TEST_F(Lists, ThatFitStayUnlessToldOtherwise) {
  // Three cells fill exactly 300, so there is nothing to scroll.
  Fill(3);
  Fling({0, 30});
  EXPECT_EQ(0, y());
  view->stillWhenItFits = false;
  view->onMomentum = [this] { view->SpringTo(Vec3(0), 8); };
  Fling({0, 30});
  EXPECT_LT(0, y());
  drive::Run(2);
  EXPECT_EQ(0, y());
}

TEST_F(Lists, AreTurnedWithTheirScreen) {
  const Ref<Node> screen = Node::New("turned");
  screen->localEuler({0, 0, 90});
  panel->node()->parent(screen);
  // The screen's quarter turn maps its own up onto -x in the world, so five steps of -20 in x
  // scroll by 100.
  Fling({-20, 0});  // up, as the player holds it
  EXPECT_NEAR(100, y(), 1e-3);
}

TEST_F(Lists, FollowTheirBarAndShowTheirPlaceInIt) {
  const Ref<Slider> bar = Node::New("bar")->Add<Slider>();
  view->bar = bar;
  drive::Frames(2);
  EXPECT_EQ(0, bar->value());
  // The value is a share of the 700: 0.5 gives 350. It passes between list and bar in both
  // directions, and takes a frame to get across.
  view->value(0.5F);
  EXPECT_FLOAT_EQ(350, y());
  drive::Frames(1);
  EXPECT_FLOAT_EQ(0.5F, bar->value());
  bar->value(1);
  drive::Frames(1);
  EXPECT_FLOAT_EQ(700, y());
  view->Reset();
  EXPECT_EQ(0, y());
}

TEST_F(Lists, AreDraggedByTheirButtons) {
  const Ref<Node> cell = grid->node()->Child(1);
  cell->Get<Widget>()->size({100, 80});
  cell->Add<BoxCollider>();
  Ref<Node> released;
  TouchListener::Of(cell)->onPress = [&](Ref<Node>, bool isPressed) {
    if (!isPressed) released = Touch::under();
  };
  const Vec2 place(cell->position());
  drive::Drag(place, place + Vec2(0, 60));
  EXPECT_LT(40, y());
  EXPECT_FALSE(released);  // it came along, and wasn't meant
  drive::Run(2);
  view->Reset();
  drive::Press(place);
  drive::Move(place + Vec2(0, 60));
  drive::Press(place - Vec2(0, 100), 1);
  drive::Release(1);
  drive::Release();
  EXPECT_FALSE(released);  // the other finger hasn't let go of the list
  drive::Run(2);
  view->Reset();
  EXPECT_TRUE(drive::Tap(cell));
  EXPECT_EQ(cell, released);
  const float rest = y();
  view->enabled(false);
  drive::Drag(Vec2(cell->position()), Vec2(cell->position()) + Vec2(0, 60));
  EXPECT_EQ(rest, y());
}

TEST_F(Lists, AreDraggedByCellsThatTakeNoTouches) {
  const Ref<Node> behind = Node::New("behind");
  behind->Add<Panel>()->depth(-1);
  const auto cover = [](const Ref<Node>& parent) {
    const Ref<Node> made = Node::New("cover", parent);
    made->Add<Widget>()->size({400, 400});
    made->Add<BoxCollider>();
    return made;
  };
  // No cell has a collider, so the touch falls on the cover behind, and the list must still take
  // the drag. The second cover, in a panel in front, keeps the touch from the list.
  cover(behind);
  drive::Drag(Vec2(0, -50), Vec2(0, 10));
  EXPECT_LT(40, y());
  drive::Run(2);
  const float rest = y();
  const Ref<Node> window = Node::New("window");
  window->Add<Panel>()->depth(1);
  cover(window);
  drive::Drag(Vec2(0, -50), Vec2(0, 10));
  EXPECT_EQ(rest, y());
}

TEST_F(Lists, RunOnWithTheWheelAboveThem) {
  const Ref<Node> cell = grid->node()->Child(1);
  cell->Add<BoxCollider>();
  const auto turn = [](Vec2 units, float steps) {
    Touch::Wheel(Screen::ToPixels(units), steps);
    drive::Run(2);
  };
  turn({0, 200}, -1);  // beside the list
  const Ref<Panel> window = Node::New("window")->Add<Panel>();
  window->depth(1);
  const Ref<Node> cover = Node::New("cover", window->node());
  cover->Add<Widget>()->size({400, 400});
  cover->Add<BoxCollider>();
  turn({0, 0}, -1);  // below a window
  EXPECT_EQ(0, y());
  Destroy(window->node());
  turn({0, -100}, -1);  // between the cells
  EXPECT_LT(80, y());
  // Twenty steps back go far beyond the start, and the list has to settle at 0 again.
  turn({0, -100}, 20);
  EXPECT_NEAR(0, y(), 0.01F);
  turn({0, 0}, -1);
  EXPECT_LT(80, y());
  EXPECT_GT(160, y());
  turn(Vec2(cell->position()), 20);
  EXPECT_NEAR(0, y(), 0.01F);
  Fill(2);  // they fit
  drive::Frames();
  grid->node()->Child(0)->Add<BoxCollider>();
  turn({0, 100}, -1);
  EXPECT_EQ(0, y());
}

TEST_F(Lists, LayOutTheirCellsOnlyWhenAsked) {
  Fill(3);
  EXPECT_THAT(Places(), ElementsAre(0, -100, -200));
  Destroy(grid->node()->Child(0));
  grid->node()->Child(0)->localPosition({5, 5, 0});
  drive::Frames(1);  // laid out again: a child has gone since
  EXPECT_THAT(Places(), ElementsAre(0, -100));
  grid->node()->Child(0)->localPosition({5, 5, 0});
  // Adding a child doesn't cause a new layout, unlike removing one: the moved cell stays at 5 and
  // the new one at 0.
  Node::New("new", grid->node());
  drive::Frames(2);
  EXPECT_THAT(Places(), ElementsAre(5, -100, 0));
  // An inactive cell takes no room: the third moves up to -100, and the hidden one stays where it
  // was, at -100 too.
  grid->node()->Child(1)->active(false);
  grid->RepositionLater();
  EXPECT_EQ(5, Places()[0]);
  drive::Frames(1);
  EXPECT_THAT(Places(), ElementsAre(0, -100, -100));
  grid->withInactive = grid->sorted = true;
  grid->Reposition();
  EXPECT_THAT(Places(), ElementsAre(0, -100, -200));
}

TEST(Grids, StandAroundTheirPivot) {
  const Ref<Grid> grid = Node::New("grid")->Add<Grid>();
  for (int i = 0; i < 5; ++i) Node::New("cell", grid->node());
  const struct {
    Pivot pivot;
    int perLine;
    bool downwards;
    Vec3 first, last;
  } cases[] = {{Pivot::TopLeft, 0, false, {0, 0, 0}, {400, 0, 0}},
               {Pivot::TopLeft, 2, false, {0, 0, 0}, {0, -100, 0}},
               {Pivot::Center, 3, false, {-100, 25, 0}, {0, -25, 0}},
               {Pivot::BottomRight, 3, true, {-100, 100, 0}, {0, 50, 0}},
               {Pivot::Top, 0, false, {-200, 0, 0}, {200, 0, 0}}};
  // With 3 per line about the centre, five cells take two rows, 200 wide and 50 high between
  // centres: the first stands at (-100, 25), the fifth, second in its row, at (0, -25). Downwards
  // turns lines into columns, and a perLine of 0 puts the five in one line.
  grid->cell = {100, 50};
  for (const auto& one : cases) {
    grid->pivot = one.pivot;
    grid->perLine = one.perLine;
    grid->downwards = one.downwards;
    grid->Reposition();
    const bool isTwo = one.perLine == 2;
    EXPECT_EQ(one.first, grid->node()->Child(0)->localPosition());
    EXPECT_EQ(one.last, grid->node()->Child(4)->localPosition()) << isTwo;
  }
}

TEST(Tables, GiveEachCellItsRoom) {
  const Ref<Table> table = Node::New("table")->Add<Table>();
  table->columns = 2;
  table->padding = {5, 0};
  for (const Vec2& size : {Vec2(100, 20), Vec2(40, 60), Vec2(20, 20)}) {
    Node::New("cell", table->node())->Add<Widget>()->size(size);
  }
  const auto at = [&](std::size_t i) { return table->node()->Child(i)->localPosition(); };
  // Columns are as wide as their widest cell plus padding on both sides, 110 and 50, and the first
  // row is 60 high. So the second cell stands at x 110 + 5 + 20 = 135, and the third, to the left
  // in its column, at x 5 + 10 = 15 and y -60 - 10 = -70.
  drive::Frames(1);
  EXPECT_EQ(Vec3(55, -10, 0), at(0));
  EXPECT_EQ(Vec3(135, -30, 0), at(1));
  EXPECT_EQ(Vec3(15, -70, 0), at(2));
  table->upwards = true;
  table->Reposition();
  EXPECT_EQ(Vec3(15, 70, 0), at(2));
}

}  // namespace
}  // namespace game
