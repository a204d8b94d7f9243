/*
 * Plays touches on small scenes of buttons and compares what the buttons were told, and in which
 * order, with the expected words. MakeButton puts an Ear on a node; it appends a word per callback
 * to one string shared by the tests, which Heard() hands out and empties. At() looks up the node
 * under a point without a touch. Presses, moves and releases given to Touch directly are only
 * queued and take effect in the next drive::Frames().
 */
#include "engine/touch.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/testing.h"
#include "engine/text.h"
#include "engine/time.h"
#include "engine/widgets.h"

namespace game {
using namespace engine;

namespace {

std::string heard;
std::string Heard() { return std::exchange(heard, ""); }

class Ear : public Component {
 public:
  std::function<void()> whenPressed, whenReleased;
  void OnPress(bool pressed) override {
    // A release counts as off when the finger is no longer over this very node. The word is noted
    // before the hook runs, so it is heard even when the hook throws or destroys the node.
    Note(pressed ? "press" : Touch::under() == node() ? "release" : "release-off");
    if (const auto& then = pressed ? whenPressed : whenReleased) then();
  }
  void OnClick() override { Note("click"); }
  void OnDoubleClick() override { Note("double"); }
  void OnDragStarted() override { Note("start"); }
  void OnDrag(Vec2 delta) override { Note("drag" + std::to_string(std::lround(delta.x))); }
  void OnDragEnded() override { Note("end"); }

 private:
  void Note(const std::string& what) { heard += (node()->name().empty() ? "" : node()->name() + ".") + what + " "; }
};

// The collider gets no size of its own; it takes the widget's, which reaches half to each side:
// 100 wide at 0 covers -50 to 50.
Ref<Ear> MakeButton(const char* name, const Ref<Node>& parent, Vec2 at = Vec2(0), Vec2 size = Vec2(100)) {
  const Ref<Node> node = Node::New(name, parent);
  node->localPosition({at.x, at.y, 0});
  node->Add<Widget>()->size(size);
  node->Add<BoxCollider>();
  return node->Add<Ear>();
}

// Takes interface units counted from the middle of the screen. A node without a name looks like no
// hit, so nodes looked up here need names.
std::string At(float x, float y) {
  const Ref<Node> found = Touch::Find(Screen::ToPixels({x, y}));
  return found ? found->name() : "";
}

class Touches : public ::testing::Test {
 protected:
  Ref<Panel> panel = Node::New("panel")->Add<Panel>();
  Ref<Node> top = panel->node();
};

TEST_F(Touches, MeetOnlyTheTopmostThatCanBeSeen) {
  const Ref<Ear> below = MakeButton("below", top), above = MakeButton("above", top);
  const Ref<Widget> widget = above->Get<Widget>();
  const Ref<BoxCollider> collider = above->Get<BoxCollider>();
  EXPECT_EQ(At(0, 0), "above");
  EXPECT_EQ(At(50, -50), "above");
  EXPECT_EQ(At(51, 0), "");
  below->Get<Widget>()->depth(1);
  EXPECT_EQ(At(0, 0), "below");
  below->Get<Widget>()->depth(0);

  collider->enabled(false);
  EXPECT_EQ(At(0, 0), "below");
  collider->enabled(true);
  // A widget this faint lets touches through, unless its collider is set to always; a panel as
  // faint shuts out even that one.
  widget->alpha(0.002F);
  EXPECT_EQ(At(0, 0), "below");
  collider->always = true;
  EXPECT_EQ(At(0, 0), "above");
  panel->alpha(0.001F);
  EXPECT_EQ(At(0, 0), "");
  panel->alpha(1);

  panel->clipSize({300, 300});
  // The clip ends at x = 150 and the button now begins there (200 - 50), so only that one column
  // is both visible and covered.
  above->node()->localPosition({200, 0, 0});
  EXPECT_EQ(At(149, 0), "");
  EXPECT_EQ(At(150, 0), "above");
  EXPECT_EQ(At(151, 0), "");
  Screen::on(false);
  EXPECT_EQ(At(0, 0), "");
}

TEST_F(Touches, DoNotReachWhatIsPutAside) {
  const Ref<Ear> button = MakeButton("button", top);
  for (const Vec3& place : {Vec3(0, 8000, 0), Vec3(3000, 0, 0), Vec3(0, 0, 8000)}) {
    top->localPosition(place);
    EXPECT_EQ(At(0, 0), "");
  }
  // The end of a long list, on the other hand, is there.
  top->localPosition({0, 800000, 0});
  button->node()->localPosition({0, -800000, 0});
  EXPECT_EQ(At(0, 0), "button");
}

TEST_F(Touches, FollowTurnedAndScaledPanels) {
  MakeButton("wide", top, {200, 0}, {100, 20});
  // Turning by 90 degrees and doubling moves the centre from (200, 0) to (0, 400) and makes 100 x
  // 20 into 40 wide and 200 high: x from -20 to 20, y from 300 to 500.
  top->localEuler({0, 0, 90});
  top->localScale(2);
  EXPECT_EQ(At(0, 400), "wide");
  EXPECT_EQ(At(-19, 499), "wide");
  EXPECT_EQ(At(0, 501), "");
  EXPECT_EQ(At(21, 400), "");
  top->localEuler({0, 90, 0});  // seen from its edge
  EXPECT_EQ(At(0, 0), "");
}

TEST_F(Touches, RankACollidersAloneWithWhatIsBelowIt) {
  // Without a widget of its own the collider ranks by those under it: the picture's 5 beats the
  // ground's 3.
  const Ref<Node> button = Node::New("button", top);
  button->Add<BoxCollider>()->size = Vec2(100);
  Node::New("picture", button)->Add<Widget>()->depth(5);
  MakeButton("ground", top, Vec2(0), Vec2(400))->Get<Widget>()->depth(3);
  EXPECT_EQ(At(0, 0), "button");
  // It does not cover what takes touches below it.
  MakeButton("part", button, {40, 0}, {20, 20})->Get<Widget>()->depth(4);
  EXPECT_EQ(At(40, 0), "part");
  EXPECT_EQ(At(0, 0), "button");

  const Ref<Panel> masks = Node::New("masks")->Add<Panel>();
  masks->depth(600);
  const Ref<Node> blocker = Node::New("blocker", masks->node());
  blocker->Add<BoxCollider>()->size = {640, 1136};
  EXPECT_EQ(At(0, 0), "blocker");
  masks->alpha(0);
  EXPECT_EQ(At(0, 0), "button");
}

TEST_F(Touches, TellInOneOrder) {
  const Ref<Ear> button = MakeButton("", top);
  ASSERT_TRUE(drive::Tap(button));
  EXPECT_EQ(Heard(), "press release click ");
  drive::Tap(button);
  EXPECT_EQ(Heard(), "press release click double ");
  // A third quick tap begins a new count. The pause after it is needed, as a fourth at once would
  // make a double click.
  drive::Tap(button);
  EXPECT_EQ(Heard(), "press release click ");
  drive::Run(0.4F);
  drive::Tap(button);
  EXPECT_EQ(Heard(), "press release click ");
  // All of it within one frame, with a movement too small for a drag.
  const Vec2 middle = Screen::ToPixels(Vec2(0));
  drive::Run(0.4F);
  Touch::Press(middle);
  Touch::Move(middle + Vec2(4, 0));
  Touch::Move(middle + Vec2(7, 0));
  Touch::Release(middle + Vec2(8, 0));
  // Still queued. The next frame tells the steps of 4, 3 and 1 as a single drag of 8, and so small
  // a way keeps the click.
  EXPECT_EQ(Heard(), "");
  drive::Frames();
  EXPECT_EQ(Heard(), "press start drag8 end release click ");
}

TEST_F(Touches, ThatDragDoNotClick) {
  const Ref<Ear> button = MakeButton("", top);
  Screen::Resize(1280, 2272);
  drive::Press(button);
  drive::Move({10, 0});  // 20 pixels: a thumb rolls so far when it taps a phone
  drive::Release();
  EXPECT_EQ(Heard(), "press start drag10 end release click ");
  drive::Press(button);
  drive::Move({10, 0});
  drive::Frames();
  drive::Move({14, 0});
  // drive::Move takes places, not ways: 10, 14, 0 is heard as 10, 4, -14. Going back to the start
  // does not bring the click back once the finger has been 28 pixels away.
  drive::Move({0, 0});
  drive::Release();
  EXPECT_EQ(Heard(), "press start drag10 drag4 drag-14 end release ");
  drive::Drag(button, {200, 0}, 1);
  EXPECT_EQ(Heard(), "press start drag200 end release-off ");
}

TEST_F(Touches, ClickOnlyWhatIsStillOnTop) {
  const Ref<Ear> button = MakeButton("", top);
  drive::Press(button);
  const Ref<Ear> blocker = MakeButton("blocker", top);
  drive::Release();
  EXPECT_EQ(Heard(), "press release-off ");
  EXPECT_FALSE(drive::Tap(button));
  EXPECT_TRUE(drive::Logged("blocker"));
}

TEST_F(Touches, TellNothingMoreToWhatWasHiddenOrDestroyed) {
  const Ref<Node> window = Node::New("window", top);
  const Ref<Ear> button = MakeButton("", window);
  drive::Press(button);
  // One frame of being inactive ends the touch for good; the button is back before the release and
  // still hears none.
  window->active(false);
  drive::Frames();
  window->active(true);
  drive::Release();
  EXPECT_EQ(Heard(), "press ");

  button->whenReleased = [window] { Destroy(window); };
  drive::Tap(button);
  EXPECT_EQ(Heard(), "press release ");
}

TEST_F(Touches, GoOnAfterAFailure) {
  const Ref<Ear> button = MakeButton("", top);
  // Both Ears on the node are told, the disabled one too, and the first one's exception does not
  // keep the second from hearing. Time scale 0 shows that touches do not wait for game time.
  button->node()->Add<Ear>()->enabled(false);
  button->whenPressed = [] { throw std::runtime_error("broken button"); };
  Time::scale(0);
  drive::Tap(button);
  EXPECT_EQ(Heard(), "press press release release click click ");
  EXPECT_TRUE(drive::Logged("broken button"));
}

TEST_F(Touches, ComeFromSeveralFingers) {
  // During a callback Touch::position() is that of the finger it is about, here finger 0, while
  // finger 7 is elsewhere.
  MakeButton("a", top, {-100, 0})->whenReleased = [] { EXPECT_EQ(Touch::position(), Screen::ToPixels({-100, 0})); };
  MakeButton("b", top, {100, 0});
  drive::Press({-100, 0});
  drive::Press({100, 0}, 7);
  ASSERT_EQ(Touch::fingers().size(), 2U);
  EXPECT_EQ(Touch::fingers()[1].position, Screen::ToPixels({100, 0}));
  drive::Move({120, 0}, 7);
  drive::Release(0);
  EXPECT_TRUE(Touch::isDown());
  drive::Release(7);
  EXPECT_EQ(Heard(), "a.press b.press b.start b.drag20 a.release a.click b.end b.release ");
  drive::Frames();
  EXPECT_TRUE(Touch::fingers().empty());

  drive::Press({110, 0});
  drive::Press({90, 0}, 7);
  drive::Move({100, 0}, 7);
  // While finger 0 still holds the button, lifting the other ends only its drag; release and click
  // wait for the last one.
  drive::Release(7);
  EXPECT_EQ(Heard(), "b.press b.press b.start b.drag10 b.end ");
  drive::Release(0);
  EXPECT_EQ(Heard(), "b.release b.click ");

  drive::Press({100, 0}, 7);  // the system takes it for a gesture of its own, and never tells its end
  // A second press with an id that is still down closes the old touch first, off its button and
  // without a click.
  drive::Press({-100, 0}, 7);
  drive::Release(7);
  EXPECT_EQ(Heard(), "b.press b.release-off a.press a.release a.click ");
}

TEST_F(Touches, CanBePolledFrameByFrame) {
  const auto seen = [] {
    std::string text;
    for (const Touch::Finger& finger : Touch::fingers()) {
      text += std::to_string(finger.id) + EnumName(finger.phase) + Text::Of(finger.movement.x) + " ";
    }
    return text;
  };
  // A flick within one frame loses neither its begin nor its way.
  Touch::Press({100, 50});
  Touch::Move({110, 50});
  Touch::Release({130, 50});
  drive::Frames();
  // The way is held back by one frame, so that Began is seen alone; the next frame shows Ended
  // with 130 - 100 = 30.
  EXPECT_EQ(seen(), "0Began0 ");
  EXPECT_TRUE(Touch::isDown());
  Touch::Press({10, 10});  // the next tap comes at once
  drive::Frames();
  EXPECT_EQ(seen(), "0Ended30 0Began0 ");
  Touch::Press({300, 10}, 4);
  drive::Frames();
  EXPECT_EQ(seen(), "0Resting0 4Began0 ");
  Touch::Move({15, 10});
  Touch::Move({18, 10});
  Touch::Release({290, 10}, 4);
  drive::Frames();
  EXPECT_EQ(seen(), "0Moved8 4Ended-10 ");
  Touch::Release({18, 10});
  drive::Frames();
  EXPECT_EQ(seen(), "0Ended0 ");
  EXPECT_FALSE(Touch::isDown());
  drive::Frames();
  EXPECT_EQ(seen(), "");
}

TEST_F(Touches, ReachListenersAddedAtRunTime) {
  const Ref<Node> reel = MakeButton("", top)->node();
  const Ref<TouchListener> listener = TouchListener::Of(reel);
  // Hides the global of the same name, to which the button's own Ear still writes.
  std::string heard;
  listener->onPress = [&](Ref<Node> node, bool pressed) { heard += node == reel ? pressed ? "down " : "up " : "?"; };
  listener->onDrag = [&](Ref<Node>, Vec2 way) { heard += Text::Of(std::round(way.y)) + " "; };
  drive::Drag(reel, Vec2(0, 60), 2);
  EXPECT_EQ(heard, "down 30 30 up ");
  EXPECT_EQ(TouchListener::Of(reel), listener);
}

TEST_F(Touches, TheBackKeyIsPressedForOneFrame) {
  drive::Back();
  EXPECT_TRUE(Touch::backPressed());
  drive::Frames();
  EXPECT_FALSE(Touch::backPressed());
}

}  // namespace

}  // namespace game
