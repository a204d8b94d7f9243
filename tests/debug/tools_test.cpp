// The testers' console and scenes, from the tap in the harbour on.
#include "debug/Tools.h"
#include "core/Debugger.h"
#include "debug/console/TestSoundUI.h"
#include "debug/scenes/TryFishOnBeta.h"
#include "debug/scenes/smallScripts.h"
#include "engine/mouse.h"
#include "engine/widgets.h"
#include "engine/window.h"
#include "fishing/FishingScene.h"
#include "fishing/round/scene/CreateFishing.h"
#include "hub/house/UI_House.h"

namespace game {
namespace {

struct TestersTools : StartedGame {
  // A node that is not found counts as a tap that missed. The half second passes in either case,
  // and the result says only that the tap met the node, so callers check its effect themselves.
  static bool TapOn(const char* name) {
    const Ref<Node> node = Node::FindActive(name);
    const bool isMet = node && drive::Tap(node);
    drive::Run(0.5F);
    return isMet;
  }
  static bool IsHome() {
    // The scene's name alone is not enough: the house's view must be on as well before the tests
    // go on tapping.
    return drive::Until([] { return Scene::active() == "UIMain" && SingleView<UI_House>::IsLifeOn(true); });
  }
};

TEST_F(TestersTools, AreNotThereWithoutBeingAskedFor) {
  ASSERT_TRUE(Start());
  EXPECT_FALSE(Node::FindActive("TestLevel"));
  EXPECT_FALSE(Node::FindActive("TestAniamte"));
}

TEST_F(TestersTools, ConsoleOpensAtTheSecondPress) {
  // Comes before Start in each test that wants the tools; the test above shows that without it the
  // buttons are missing.
  Tools::Open();
  ASSERT_TRUE(Start());
  drive::Picture("harbour");
  EXPECT_TRUE(TapOn("TestLevel"));
  EXPECT_FALSE(Node::FindType<TestSoundUI>());
  EXPECT_TRUE(TapOn("TestLevel"));
  const Ref<TestSoundUI> sounds = Node::FindType<TestSoundUI>();
  ASSERT_TRUE(sounds);
  drive::Run(1);
  drive::Picture("console");

  EXPECT_TRUE(TapOn("_tog45"));
  EXPECT_EQ(45, Window::rate);
  const std::vector<Ref<Slider>> volumes = sounds->node()->AllBelow<Slider>();
  ASSERT_EQ(30U, volumes.size());
  // Drops what earlier taps left behind, so that the count of one below belongs to this tap alone.
  drive::ForgetLeft();
  EXPECT_TRUE(drive::Tap(Vec2(volumes[2]->node()->parent()->Find("lbl")->position())));
  EXPECT_EQ(1, std::ranges::count_if(drive::Left(), [](const auto& left) { return left.starts_with("sound"); }));
  volumes[2]->value(0.5F);
  EXPECT_EQ("0.50", volumes[2]->node()->Find("lbl")->Get<Label>()->text());
  EXPECT_TRUE(drive::Tap(Node::FindActive("BuyGod")));
  drive::Run(0.5F);
  drive::Picture("sample");

  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

TEST_F(TestersTools, TheServerAnswersTheConsole) {
  Tools::Open();
  // The port is known only once the test server runs, so the address is put together here, before
  // the game starts.
  URL::UseNotices("127.0.0.1:" + std::to_string(server.notices()));
  Debugger::useLog = true;
  ASSERT_TRUE(Start());
  TapOn("TestLevel");
  TapOn("TestLevel");
  for (const auto& [button, logged] : {std::pair("m_btnGet", "res header key"),
                                       {"m_btnPost", "res header key"},
                                       {"m_btnPostH", "res header key"},
                                       {"m_btnNewPost", "Status Code: 200"}}) {
    // Three of the four buttons wait for the same words. A line left by the button before would
    // let the next one pass without an answer.
    drive::ForgetLines();
    EXPECT_TRUE(TapOn(button)) << button;
    EXPECT_TRUE(drive::Until([logged = logged] { return drive::Logged(logged); })) << button;
  }
}

TEST_F(TestersTools, LeadToTheirScenesAndBack) {
  Tools::Open();
  ASSERT_TRUE(Start());
  ASSERT_TRUE(TapOn("TestAniamte"));
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "TestFishAnimate"; }));
  drive::Run(1);
  drive::Picture("first fish");
  const Ref<TryFishOnBeta> fish = Node::FindType<TryFishOnBeta>();
  ASSERT_TRUE(fish && fish->IsAreadyFish("Fish_01_01_09"));
  EXPECT_FALSE(fish->IsAreadyFish("Fish_01_01_99"));
  EXPECT_TRUE(drive::Tap(fish->node()->FindDeep("grid")->Child(8)));
  Mouse::Move({400, 500});
  drive::Frames();
  // The drag starts with a press at 400 and ends at 400 + 10 * 19 = 590. Frames run after each
  // move, so the game sees many small movements instead of one jump.
  Mouse::Hold(Mouse::Left, true);
  for (int i = 0; i < 20; ++i) {
    Mouse::Move({400 + 10 * i, 500});
    drive::Frames();
  }
  Mouse::Hold(Mouse::Left, false);
  drive::Run(1);
  drive::Picture("shark from the side");
  EXPECT_TRUE(TapOn("leave"));
  ASSERT_TRUE(IsHome());
  EXPECT_TRUE(CreateFishing::Instance);  // or nothing would bite any more
  drive::Run(4);

  // Coming back from a scene does not leave the console open: it takes two taps again. If they
  // fail, the tap on TestScripts tells.
  TapOn("TestLevel");
  TapOn("TestLevel");
  EXPECT_TRUE(TapOn("TestScripts"));
  ASSERT_TRUE(drive::Until([] { return Scene::active() == "TestScripts"; }));
  drive::Run(2);
  drive::Picture("scripts");
  EXPECT_TRUE(TestSwitchS::bTestFishing);
  EXPECT_TRUE(TapOn("leave"));
  EXPECT_TRUE(IsHome());
  EXPECT_THAT(drive::Lines(LogKind::Error), ::testing::IsEmpty());
}

}  // namespace
}  // namespace game
