/*
 * Drives toggles, sliders, input fields and popup lists with taps, drags and typing, and compares
 * what their onChange handlers report. The fixture puts each control with a box and a collider
 * under one panel and collects the reports in "told", whose order matters as much as its content.
 * The recurring rule is that a handler hears of changes only, not of values set again. The last
 * test loads the controls from a layout, where a component's operations take the place of the
 * handlers.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/resources.h"
#include "engine/testing.h"
#include "engine/text.h"
#include "engine/touch.h"
#include "engine/widgets.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;

namespace {

// Notes in "told" what the controls of the layout report. The fields and operations are listed by
// name below and the class is registered, which lets the layout create it and connect it.
class CellControlsTest : public Component {
 public:
  Ref<Toggle> m_tab;
  Ref<Slider> m_count;
  Ref<InputField> m_name;
  std::vector<std::string> told;
  void Turned(bool on) { told.push_back(on ? "on" : "off"); }
  void Counted(float value) { told.push_back(Text::Of(value)); }
  void Named(std::string name) { told.push_back(name); }
  FIELDS(CellControlsTest, m_tab, m_count, m_name)
  OPERATIONS(CellControlsTest, Turned, Counted, Named)
};
REGISTER(CellControlsTest, Component)

class Controls : public ::testing::Test {
 protected:
  // The sprite gives the control its 200 by 40 units, and the collider makes it something a tap
  // can hit. Controls in one test need places far enough apart that their boxes do not overlap.
  template <class T>
  Ref<T> Make(const char* name, Vec2 at = Vec2(0)) {
    const Ref<Node> node = Node::New(name, panel->node());
    node->localPosition({at.x, at.y, 0});
    node->Add<Sprite>()->size({200, 40});
    node->Add<BoxCollider>();
    return node->Add<T>();
  }
  Ref<Label> MakeLabel(const Ref<Component>& of) { return Node::New("text", of->node())->Add<Label>(); }

  Ref<Panel> panel = Node::New("panel")->Add<Panel>();
  std::vector<std::string> told;
};

TEST_F(Controls, TogglesOfAGroupTurnEachOtherOff) {
  const Ref<Toggle> a = Make<Toggle>("a", {0, 100}), b = Make<Toggle>("b"), other = Make<Toggle>("other", {0, -100});
  for (const Ref<Toggle>& toggle : {a, b, other}) {
    toggle->group = 1;
    toggle->onChange = [this, name = toggle->node()->name()](bool on) { told.push_back(name + (on ? "+" : "-")); };
  }
  // Group 0 means no group: "other" can be tapped off again below, while the second tap on "a"
  // changes and reports nothing.
  other->group = 0;
  drive::Tap(a);
  drive::Tap(a);
  drive::Tap(other);
  a->node()->active(false);
  drive::Tap(b);
  b->value(true);
  // "a" is reported off before "b" is reported on, although the node of "a" is inactive. Setting
  // "b" to true once more adds nothing.
  EXPECT_THAT(told, ElementsAre("a+", "other+", "a-", "b+"));
  drive::Tap(other);
  EXPECT_FALSE(other->value());
  // A handler that insists wins, and the overruled one reports nothing false.
  told.clear();
  b->onChange += [b](bool) { b->value(true); };
  // Turning "a" on turns "b" off, and the second handler of "b" turns it on again at once, which
  // turns "a" off. So "a+" would be false by the time it could be told, and it is left out.
  a->value(true);
  EXPECT_THAT(told, ElementsAre("b-", "a-", "b+"));
}

TEST_F(Controls, SlidersFollowTheFingerAndReportOnlyChanges) {
  const Ref<Slider> slider = Make<Slider>("slider");
  slider->bar = Node::New("bar", slider->node())->Add<Sprite>();
  slider->thumb = Node::New("thumb", slider->node());
  slider->steps = 11;
  slider->onChange = [this](float value) { told.push_back(Text::Of(value)); };
  // Eleven steps lie 0.1 apart, so 0.52 becomes 0.5 and the next call is no change.
  slider->value(0.52F);
  slider->value(0.5F);
  // 7 is cut to 1, the right end, 100 units from the middle of the 200 wide slider.
  slider->SetSilently(7);
  EXPECT_EQ(slider->value(), 1);
  EXPECT_EQ(slider->thumb->localPosition(), Vec3(100, 0, 0));
  // Not a number counts as 0. The drag then starts at (-60 + 100) / 200 = 0.2 and ends far beyond
  // the right edge, which gives 1.
  slider->value(NAN);
  drive::Drag({-60, 0}, {400, 0}, 2);
  EXPECT_THAT(told, ElementsAre("0.5", "0", "0.2", "1"));
  EXPECT_EQ(slider->bar.As<Sprite>()->fill(), 1);

  const Ref<Slider> progress = Make<Slider>("progress", {0, 200});
  progress->bar = Node::New("bar", progress->node())->Add<Widget>();
  progress->value(0.25F);
  // The length comes from the full 100 units and not from the 25 left by the value before, so it
  // is 50.
  progress->value(0.5F);
  EXPECT_EQ(progress->bar->size(), Vec2(50, 100));
  drive::Tap(progress);
  EXPECT_EQ(progress->value(), 0.5F);
  // A copy knows how long the full bar is.
  const Ref<Slider> copy = progress->node()->Copy(panel->node())->Get<Slider>();
  copy->value(1);
  EXPECT_EQ(copy->bar->size(), Vec2(100, 100));
}

TEST_F(Controls, InputFieldsTakeWhatIsTyped) {
  const Ref<InputField> name = Make<InputField>("name"), phone = Make<InputField>("phone", {0, 100});
  name->label = MakeLabel(name);
  name->hint = "Your name";
  name->limit = 5;
  name->onChange = [this](std::string text) { told.push_back(text); };
  phone->kind = InputKind::Phone;
  name->value("");
  EXPECT_EQ(name->label->text(), "Your name");

  drive::Type("lost");
  drive::Tap(name);
  drive::Type("[b]鱼\n");
  drive::Type("🐟");  // two units, and only one is left
  // The line break is dropped. Four of the five units are used, so the fish does not fit until one
  // is erased.
  EXPECT_EQ(name->value(), "[b]鱼");
  EXPECT_FALSE(name->label->marks());
  Touch::EraseTyped();
  drive::Type("🐟");
  EXPECT_EQ(name->value(), "[b]🐟");
  Touch::EraseTyped();
  Touch::SubmitTyped();
  drive::Type("late");
  // Erasing removes the fish as a whole, not one of its two units. What is typed before the tap or
  // after submitting reaches no field.
  EXPECT_THAT(told, ElementsAre("[b]鱼", "[b]", "[b]🐟", "[b]"));

  drive::Tap(name);
  drive::Tap(phone);
  drive::Type("+49 (0) 12a");
  // Only the digits and the leading plus are kept.
  EXPECT_EQ(phone->value(), "+49012");
  drive::Tap({0, 500});
  EXPECT_FALSE(InputField::Selected());
}

TEST_F(Controls, InputFieldsReplaceWhatIsSelected) {
  const Ref<InputField> field = Make<InputField>("name");
  field->label = MakeLabel(field);
  field->onChange = [this](std::string text) { told.push_back(text); };
  const auto select = [] {
    Touch::SelectTyped();
    drive::Frames();
  };
  drive::Tap(field);
  drive::Type("one");
  select();
  drive::Picture("selected");
  EXPECT_EQ("one", field->label->text());
  drive::Type("two");
  drive::Type("!");
  select();
  // The tap gives up the selection, so "?" is added to "two!" instead of replacing it. Erasing a
  // selection below removes all of it.
  drive::Tap(field);  // no longer
  drive::Type("?");
  select();
  Touch::EraseTyped();
  drive::Type("x");
  EXPECT_THAT(told, ElementsAre("one", "two", "two!", "two!?", "", "x"));
}

TEST_F(Controls, InputFieldsShowTheEndOfWhatIsTooLong) {
  const Ref<InputField> field = Make<InputField>("line");
  field->label = MakeLabel(field);
  field->label->size({200, 40});
  field->label->font(20);
  field->value("short");
  EXPECT_EQ("short", field->label->text());
  field->value(std::string(59, 'w') + "x");
  // The font may shrink from 20, but not below 15. What still does not fit is cut at the front,
  // while value() keeps all 60 letters.
  EXPECT_GE(field->label->printedFont(), 15);
  EXPECT_THAT(field->label->text(), testing::AllOf(testing::StartsWith("…www"), testing::EndsWith("wwx")));
  EXPECT_EQ(60U, field->value().size());
}

TEST_F(Controls, PopupListsOfferTheirItems) {
  const Ref<PopupList> list = Make<PopupList>("list");
  list->items = {"one", "two", "three"};
  list->label = MakeLabel(list);
  list->onChange = [this](std::string item) { told.push_back(item); };
  drive::Tap(list);
  ASSERT_TRUE(list->isOpen());
  drive::Tap({0, -80});
  EXPECT_EQ(list->label->text(), "two");
  EXPECT_FALSE(list->isOpen());
  drive::Tap(list);
  // A tap outside closes the list without choosing, so "two" is the only report.
  drive::Tap({0, 400});
  EXPECT_FALSE(list->isOpen());
  EXPECT_THAT(told, ElementsAre("two"));
}

TEST_F(Controls, FromLayoutsStartWithTheirValuesAndReportOnlyLaterOnes) {
  Resources::assets(SOURCE_DIR "/tests/engine/assets");
  const Ref<Node> cell = Resources::Make("Window/Cell_Controls");
  const Ref<CellControlsTest> owner = cell->Get<CellControlsTest>();
  EXPECT_TRUE(owner->m_tab->value());
  EXPECT_EQ(owner->m_count->value(), 0.3F);
  EXPECT_EQ(owner->m_name->label->text(), "Anna");
  EXPECT_THAT(owner->told, ElementsAre());
  owner->m_count->value(1);
  cell->FindDeep("second")->Get<Toggle>()->value(true);
  owner->m_name->value("Annabel");
  owner->m_name->Submit();
  // Turning on "second" turns off m_tab, which reports "off". Of "Annabel" only "Anna" is
  // reported, and just once for both calls.
  EXPECT_THAT(owner->told, ElementsAre("1", "off", "Anna"));
}

}  // namespace

}  // namespace game
