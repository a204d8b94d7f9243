/*
 * Reads layout files from the test assets and checks the nodes and components that come out. The
 * component classes at the top are what the files fill: `FIELDS` and `OPERATIONS` list what a file
 * can name, and `REGISTER` makes a class known. `LayoutFiles` points the resources at the assets;
 * `ShortLayouts` also sets wording and language before it reads its window. The last test goes the
 * other way and compares the messages for faulty files.
 */
#include "engine/layout.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/animator.h"
#include "engine/resources.h"
#include "engine/testing.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;
using ::testing::HasSubstr;
using ::testing::SizeIs;

namespace {

ENUM(Grade, Wood, Gold = 3)

class CellTest : public Component {
 public:
  Ref<Sprite> m_spr;
  Ref<Node> m_tmTip;
  Grade m_grade = Grade::Wood;
  std::vector<Color> m_colors;
  Vec2 m_size{0};
  FIELDS(CellTest, m_spr, m_tmTip, m_grade, m_colors, m_size)
};
REGISTER(CellTest, Component)

class TestButton : public Component {
 public:
  std::string m_strPress;
  // A file names an operation here, which is looked up on this node and those above; the click
  // then calls it.
  Link click;
  void OnClick() override { click(); }
  FIELDS(TestButton, m_strPress, click)
};
REGISTER(TestButton, Component)
const bool button = Layouts::AddElement("testbutton", [](Ref<Node> node) {
  // The bool only gives the registration a reason to run before the tests; this body runs later,
  // on the node of each `testbutton` element.
  node->Add<Sprite>();
  node->Add<BoxCollider>();
  node->Add<TestButton>();
});

// No component, only a value: a file can fill a list of these, each with its own reference to a
// node.
struct Price {
  int id = 0;
  float weight = 0;
  Ref<Node> spot;
  FIELDS(Price, id, weight, spot)
};

class ViewTest_Set : public Component {
 public:
  Ref<Widget> m_box;
  Ref<Label> m_lblSet, m_lblMusic, m_lblAlso;
  std::vector<Ref<Toggle>> m_on;
  Ref<TestButton> m_btnClose;
  Ref<CellTest> m_first, m_cell;
  Ref<Node> m_tmLater;
  std::vector<Price> prices;
  std::vector<std::string> words;
  int outs = 0;
  void Out() { ++outs; }
  FIELDS(ViewTest_Set, m_box, m_lblSet, m_lblMusic, m_lblAlso, m_on, m_btnClose, m_first, m_cell, m_tmLater, prices,
         words)
  OPERATIONS(ViewTest_Set, Out)
};
REGISTER(ViewTest_Set, Component)

class ControlsFileTest : public Component {
 public:
  Ref<Node> m_target;
  Ref<ScrollView> list;
  Ref<InputField> m_input;
  Ref<Slider> m_slider;
  Ref<Panel> m_effect;
  Ref<TweenAlpha> m_fade;
  Ref<BoxCollider> m_blocker;
  int done = 0;
  void Done() { ++done; }
  FIELDS(ControlsFileTest, m_target, list, m_input, m_slider, m_effect, m_fade, m_blocker)
  OPERATIONS(ControlsFileTest, Done)
};
REGISTER(ControlsFileTest, Component)

const bool frame = Layouts::AddFrame("testframe", R"(<window><panel name="Panel"><sprite name="frame" size="1 1">
    <inside/></sprite></panel></window>)");

Vec2 PlaceOf(Ref<Component> component) { return Vec2(component->node()->localPosition()); }

class LayoutFiles : public ::testing::Test {
 protected:
  void SetUp() override { Resources::assets(SOURCE_DIR "/tests/engine/assets"); }
};

TEST_F(LayoutFiles, FillTheMembersOfTheirClass) {
  // The path is matched whatever its case; the name of the result is in mixed case nonetheless.
  const Ref<Node> window = Resources::Make("window/viewtest_set");
  EXPECT_THAT(drive::Lines(LogKind::Error), ElementsAre());
  ASSERT_TRUE(window);
  EXPECT_EQ("ViewTest_Set(Clone)", window->name());
  const Ref<ViewTest_Set> view = window->Get<ViewTest_Set>();
  EXPECT_EQ(window->Find("Panel/m_box/m_lblSet"), view->m_lblSet->node());
  EXPECT_EQ(view->m_lblMusic, view->m_lblAlso);
  EXPECT_EQ(36, view->m_lblSet->font());
  EXPECT_EQ(7, window->Find("Panel")->Get<Panel>()->depth());
  EXPECT_TRUE(window->Find("Panel/bgCollider")->Get<BoxCollider>());

  ASSERT_THAT(view->m_on, SizeIs(2));
  EXPECT_EQ("tick", view->m_on[0]->mark.As<Sprite>()->sprite);
  EXPECT_EQ(2, view->m_on[1]->group);

  EXPECT_EQ("Close", view->m_btnClose->node()->Find("text")->Get<Label>()->text());
  EXPECT_EQ("down", view->m_btnClose->m_strPress);
  // Goes from the button through its `click` to `Out` on the view above it.
  view->m_btnClose->OnClick();
  EXPECT_EQ(1, view->outs);

  ASSERT_THAT(view->prices, SizeIs(2));
  EXPECT_EQ(3, view->prices[0].id);
  EXPECT_EQ(window->Find("here"), view->prices[0].spot);
  EXPECT_EQ(2, view->prices[1].weight);
  // The comma belongs to the first entry and doesn't split it.
  EXPECT_THAT(view->words, ElementsAre("first, of all", "second"));

  // One copy stands in the window; the other member is the template itself.
  EXPECT_EQ(window, view->m_first->node()->parent()->parent());
  EXPECT_FALSE(view->m_first->node()->isTemplate());
  EXPECT_TRUE(view->m_cell->node()->isTemplate());
  const Ref<CellTest> cell = view->m_cell->node()->Copy(window)->Get<CellTest>();
  EXPECT_EQ(cell->node()->Find("arm/tip"), cell->m_tmTip);
  EXPECT_EQ(Grade::Gold, cell->m_grade);
  EXPECT_THAT(cell->m_colors, ElementsAre(Color{1, 0, 0, 1}, Color{0, 1, 0, 128 / 255.0F}));
  EXPECT_EQ(Vec2(20, 30), cell->m_size);
  EXPECT_EQ(0.5F, cell->m_spr->alpha());
  EXPECT_NEAR(90, cell->m_spr->node()->localEuler().z, 1e-3);

  Destroy(view->m_cell->node());
  EXPECT_TRUE(Resources::Make("Window/Cell_Star"));
}

TEST_F(LayoutFiles, RowsAndColumnsArrangeWhatHasNoPlace) {
  const Ref<ViewTest_Set> view = Resources::Make("Window/ViewTest_Set")->Get<ViewTest_Set>();
  EXPECT_EQ(Vec2(250, 390), PlaceOf(view->m_btnClose));
  // The heading takes the width of the column, and both lines stand in its middle, 16 apart.
  EXPECT_EQ(Vec2(560, 45), view->m_lblSet->size());
  // 45 for the heading, 16 between and 40 for the row make 101. From the top at 50.5 the heading's
  // middle lies at 50.5 - 22.5 = 28, and the row's at 50.5 - 45 - 16 - 20 = -30.5.
  EXPECT_EQ(Vec2(0, 28), PlaceOf(view->m_lblSet));
  const Ref<Node> row = view->m_lblMusic->node()->parent();
  EXPECT_EQ(Vec3(0, -30.5F, 0), row->localPosition());
  // Its label takes what both switches leave.
  EXPECT_EQ(360, view->m_lblMusic->width());
  EXPECT_EQ(Vec2(-100, 0), PlaceOf(view->m_lblMusic));
  EXPECT_EQ(Vec2(135, 0), PlaceOf(view->m_on[0]));
  EXPECT_EQ(Vec2(235, 0), PlaceOf(view->m_on[1]));
}

TEST_F(LayoutFiles, HoldControlsTweensAndClips) {
  const Ref<Node> window = Resources::Make("Window/Controls");
  EXPECT_THAT(drive::Lines(LogKind::Error), ElementsAre());
  ASSERT_TRUE(window);
  const Ref<ControlsFileTest> test = window->Get<ControlsFileTest>();
  EXPECT_EQ(Vec2(500, 600), test->list->Get<Panel>()->clipSize());
  EXPECT_EQ(test->list->node()->Find("grid"), test->m_target);
  EXPECT_EQ(4, test->m_target->Get<Grid>()->perLine);

  EXPECT_EQ(24, test->m_input->label->font());
  EXPECT_EQ(Vec2(284, 42), test->m_input->label->size());
  test->m_input->Submit();
  EXPECT_EQ(1, test->done);
  EXPECT_EQ(0.25F, test->m_slider->value());
  EXPECT_TRUE(test->m_slider->bar);
  EXPECT_THAT(window->Find("popup")->Get<PopupList>()->items, ElementsAre("One", "Two of them"));

  EXPECT_EQ(0.5F, test->m_effect->alpha());
  // The panel starts disabled and at half alpha; once the fade has played, alpha is 1 and `Done`
  // has come a second time.
  EXPECT_FALSE(test->m_effect->enabled());
  test->m_fade->Play();
  EXPECT_EQ(0.3F, test->m_effect->Get<ClipPlayer>()->Length("open"));
  drive::Run(1);
  EXPECT_EQ(2, test->done);
  EXPECT_EQ(1, test->m_effect->alpha());

  EXPECT_TRUE(test->m_blocker->always);
  EXPECT_EQ(Vec2(30, 40), test->m_blocker->size);
}

class ShortLayouts : public LayoutFiles {
 protected:
  void SetUp() override {
    LayoutFiles::SetUp();
    // Set before the window is read, since its labels fetch their text through this.
    Wording::text = [](std::string_view key) { return "text of " + std::string(key); };
    window = Read("English");
  }
  static Ref<Node> Read(const char* language) {
    Wording::language = [language] { return language; };
    return Resources::Make("Window/Short");
  }
  template <class T>
  Ref<T> Part(std::string_view name) {
    return window->FindDeep(name)->Get<T>();
  }
  Ref<Node> window;
};

TEST_F(ShortLayouts, SayWhatStandsSeveralTimes) {
  EXPECT_THAT(drive::Lines(LogKind::Error), ElementsAre());
  EXPECT_EQ(Vec2(300, 200), window->Find("Panel/frame")->Get<Widget>()->size());
  EXPECT_EQ(4U, Part<Grid>("stars")->node()->childCount());
  const Ref<Node> second = window->FindDeep("second");
  EXPECT_EQ((Color{0, 1, 0, 1}), second->Get<Sprite>()->color());
  EXPECT_EQ("B", second->Find("word")->Get<Label>()->text());
  EXPECT_EQ("A", window->FindDeep("first")->Find("word")->Get<Label>()->text());
  EXPECT_EQ(3, second->Find("word")->Get<Label>()->depth());  // in front of its box
}

TEST_F(ShortLayouts, DependOnTheLanguage) {
  const auto box = [](const Ref<Node>& node) { return node->Get<CellTest>()->m_spr; };
  EXPECT_EQ(Vec2(20, 10), box(window)->size());
  EXPECT_EQ(0.5F, box(window)->alpha());
  // Reading the same file again under another language changes the width from 20 to 30 and leaves
  // the height alone.
  EXPECT_EQ(Vec2(30, 10), box(Read("Indonesian"))->size());
  EXPECT_EQ(Vec2(10, 10), box(Read(""))->size());

  const Ref<Label> label = Part<Label>("key");
  EXPECT_EQ("text of _Fish", label->text());
  Wording::text = [](std::string_view) { return "another"; };
  // A copy asks for the text of its key again, so it shows the new wording.
  EXPECT_EQ("another", window->Copy()->FindDeep("key")->Get<Label>()->text());
  label->text("set by code");
  // A text set by code takes the place of the key: the copy takes it over instead of asking again.
  EXPECT_EQ("set by code", window->Copy()->FindDeep("key")->Get<Label>()->text());
}

TEST_F(ShortLayouts, KeepLiveRowsInOrder) {
  const Ref<Node> coin = window->FindDeep("coin"), off = window->FindDeep("off");
  const Ref<Label> amount = Part<Label>("amount");
  // The coin is 30 wide and first in its row, so in a centred row its middle lies 15 right of the
  // left edge. The row is arranged anew in a frame, hence the frame before the check.
  const auto expectMiddle = [&](float width) {
    drive::Frames();
    EXPECT_FLOAT_EQ(-width / 2 + 15, coin->localPosition().x);
  };
  // Coin, gap of 10, amount: the inactive `off` takes neither room nor a gap.
  expectMiddle(30 + 10 + amount->width());
  const float before = amount->width();
  amount->text("5000000");
  EXPECT_GT(amount->width(), before);
  expectMiddle(30 + 10 + amount->width());
  off->active(true);
  expectMiddle(30 + 10 + amount->width() + 10 + 50);
  // `off` is 50 wide and last, so its middle is 25 from the right edge while the coin's is 15 from
  // the left: 10 nearer to the centre.
  EXPECT_FLOAT_EQ(off->localPosition().x, -coin->localPosition().x - 10);
  amount->node()->active(false);
  // A row of 90: the coin stands at -45 + 15 = -30.
  expectMiddle(30 + 10 + 50);
  // The row keeps the place of a child that is attached elsewhere for a while, so the coin doesn't
  // move.
  off->Attach(window, true);  // for a while
  expectMiddle(30 + 10 + 50);
}

TEST_F(LayoutFiles, TellEveryFaultOfAFile) {
  struct {
    const char* file;
    std::vector<std::string> faults;
  } const cases[] = {
      {"Members",
       {"Members.xml:1: <window> m_grade: \"Iron\" is no Grade (Wood, Gold)",
        ":2: <sprite> sise: is no member of Sprite", ":3: <label> CellTest.m_spr: is filled twice",
        ":4: <label> size: \"1 2 3 4 5\" is no list of 2 numbers",
        ":5: <node> there is no component class \"NoSuchClass\"",
        ":5: <node> id: no component above has a member \"m_nobody\"",
        ":6: <testbutton> click: no component here or above lists an operation \"Nothing\"",
        ":7: <bottom> is no element, component class or member of CellTest",
        ":8: <node> cannot hold the text \"words\"", ":9: <cell> at: belongs into the file of the template",
        ":9: <cell> CellTest.m_spr: is filled twice"}},
      {"Missing",
       {":1: <window> CellTest.m_tmTip: nothing fills it", ":1: <window> without: there is no member \"m_other\""}},
      {"Broken", {"Broken.xml:3: "}},
      {"Itself", {"Itself.xml: contains itself"}},
  };
  for (const auto& [file, faults] : cases) {
    // Lines pile up across files; without this `lines[0]` would be the message for the file
    // before.
    drive::ForgetLines();
    EXPECT_FALSE(Resources::Make("Fault/" + std::string(file)));
    const std::vector<std::string> lines = drive::Lines(LogKind::Error);
    ASSERT_FALSE(lines.empty()) << file;
    for (const std::string& fault : faults) EXPECT_THAT(lines[0], HasSubstr(fault));
    // All faults of a file come in one message, a line each, so the 11 of the first case mean 10
    // line breaks; an unexpected extra one fails here.
    EXPECT_EQ(faults.size(), static_cast<std::size_t>(std::ranges::count(lines[0], '\n')) + 1) << lines[0];
  }
}

}  // namespace
}  // namespace game
