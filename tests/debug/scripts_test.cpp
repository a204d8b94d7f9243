// The testers' small scripts, each by itself.
#include "core/Debugger.h"
#include "debug/RandomSortList.h"
#include "debug/console/PostTest.h"
#include "debug/console/TestSDrag.h"
#include "debug/console/frameRate.h"
#include "debug/files.h"
#include "debug/scenes/cameras.h"
#include "debug/scenes/pictures.h"
#include "debug/scenes/smallScripts.h"
#include "debug/scenes/turning.h"
#include "engine/model.h"
#include "engine/mouse.h"
#include "engine/physics.h"
#include "engine/system/files.h"
#include "engine/system/http_server.h"
#include "net/session/URL.h"
#include "shop/chests/ChestType.h"
#include "ui/mask/View_Masks.h"
#include "ui/stage.h"
#include "ui/window/UISceneManager.h"

namespace game {
namespace {

struct TestersScripts : UiScene {
  // With all that their listed members refer to.
  static Ref<Node> Make(const std::string& xml) {
    // Each call gets a folder of its own, so a test can make several scenes without one file
    // replacing another.
    const std::string file = Files::NewTemporaryFolder() + "/scripts.xml";
    Files::Write(file, xml);
    const Ref<Node> made = Layouts::ReadTemplate(file)->Copy();
    // Lets the new nodes live through two frames, so that a test meets them already running.
    drive::Frames(2);
    return made;
  }
};

// --- Cameras

TEST_F(TestersScripts, OneCameraCirclesWithinLimits) {
  // Angles are brought into one turn before they are limited: -400 is -40, which lies within the
  // limits, and isn't cut to -80.
  EXPECT_EQ(80, ExampleCamera::ClampAngle(100, -80, 80));
  EXPECT_EQ(-40, ExampleCamera::ClampAngle(-400, -80, 80));
  const Ref<Node> camera = Make(R"(<camera component="ExampleCamera" without="target" at="0 0 -5"/>)");
  const auto distance = [&camera] { return Math::Length(camera->position()); };
  // Puts the pointer in a known place first, so that the drag is measured from there and not from
  // where an earlier test left it.
  Mouse::Move({300, 300});
  drive::Frames();
  Mouse::Hold(Mouse::Left, true);
  // Drags much further than the limit needs, 119 steps of 40, so the angle has to stop at 80. The
  // distance must still be 5, as circling doesn't change it.
  for (int i = 1; i < 120; ++i) {
    Mouse::Move({300, 300 - 40 * i});  // down: the eye rises
    drive::Frames();
  }
  Mouse::Hold(Mouse::Left, false);
  EXPECT_NEAR(80, camera->euler().x, 1);
  EXPECT_NEAR(5, distance(), 0.01F);
  // Far more wheel than the way needs: the camera stops at 0.6 and doesn't pass through the
  // middle.
  for (int i = 0; i < 200; ++i) {
    Mouse::Wheel(3);
    drive::Frames();
  }
  EXPECT_NEAR(0.6F, distance(), 0.01F);
  Mouse::Move({100, 300});  // over the list at the left
  Mouse::Wheel(-100);
  drive::Run(1);
  EXPECT_NEAR(0.6F, distance(), 0.01F);
}

TEST_F(TestersScripts, TheOtherFollowsThePlayer) {
  const Ref<Node> camera = Make(R"(<camera component="RotateCameraControl" at="0 0 -50"/>)");
  EXPECT_EQ(-50, camera->position().z);  // nobody is there yet
  // The player comes after the camera, which therefore has to go on looking for the tag. Once it
  // has found him it keeps 2.5 away from a point 1.9 above his feet.
  const Ref<Node> player = Node::New("somebody");
  player->tag("Player");
  drive::Run(1);
  const auto distance = [&] { return Math::Distance(camera->position(), Vec3(0, 1.9F, 0)); };
  EXPECT_NEAR(2.5F, distance(), 0.01F);
  Mouse::Move({0, 0});
  drive::Frames();
  Mouse::Hold(Mouse::Right, true);
  // Drags up far beyond what is allowed; the camera stops at 5 degrees.
  Mouse::Move({0, 5000});
  drive::Frames(2);
  Mouse::Hold(Mouse::Right, false);
  EXPECT_NEAR(5, camera->euler().x, 0.1F);

  // The wall is 0.2 thick around z = -1.1, so its near face is at -1. That is closer than 2.5, and
  // the camera has to come in front of it.
  const Ref<Node> wall = Make(R"(<node component="Collider" Collider.size="9 9 0.2" at="0 1 -1.1"/>)");
  EXPECT_NEAR(1, distance(), 0.05F);
  Destroy(wall);
  drive::Frames(3);
  EXPECT_GT(2, distance());  // it goes back slowly
  drive::Run(2);
  EXPECT_NEAR(2.5F, distance(), 0.01F);
}

TEST_F(TestersScripts, DragsTurnByAThird) {
  const Ref<Node> scene = Make(R"(<node><node name="a"/><node name="b"/>
      <node name="first" component="TestAroundUpdate" m_tmAround="a"/><node name="second" component="TestCubeAround" TmAround="b"/></node>)");
  const auto first = scene->Find("first")->Get<TestAroundUpdate>();
  const auto second = scene->Find("second")->Get<TestCubeAround>();
  const Ref<Node> a = scene->Find("a"), b = scene->Find("b");
  // Too short a drag to count as one, so nothing may have turned after a moment.
  first->OnDrag({2.9F, 0});
  drive::Run(0.1F);
  EXPECT_EQ(0, a->localEuler().y);
  // A drag to the right turns by -120 degrees and one to the left by 120. Two to the right and one
  // to the left leave -120, which is the 240 expected below.
  for (const float way : {1.0F, 1.0F, -1.0F}) {
    first->OnDrag({9 * way, 0});
    second->OnDrag({9 * way, 0});
    drive::Frames(3);
    // If this opposite drag counted, it would take back the turn under way and spoil the sum.
    first->OnDrag({-9 * way, 0});  // while it turns nothing else counts
    drive::Run(4);
    second->OnDrag({0, 0});  // it counts how the drag changes
    drive::Run(4);
  }
  EXPECT_NEAR(240, a->localEuler().y, 0.01F);
  // Only a multiple of 120 is asked for, since letting go is a change for this one as well. The
  // added 0.01 keeps an angle just short of a multiple from leaving almost 120: 239.999 becomes
  // 240.009 and leaves 0.009.
  EXPECT_NEAR(0, std::fmod(b->localEuler().y + 0.01F, 120), 0.02F);
}

TEST_F(TestersScripts, ManyMeshesBecomeOne) {
  const Ref<Node> whole = Make(
      R"(<node component="Combie_Test"><model shape="box" at="0 5 0"/><node active="false"><model shape="sphere"/></node><model shape="box"/></node>)");
  const Ref<Renderer> renderer = whole->Get<Renderer>();
  ASSERT_TRUE(renderer);
  const std::size_t box = Mesh::Ready("box")->vertices.size();
  // Two boxes and no sphere: what is switched off doesn't go into the common mesh.
  EXPECT_EQ(2 * box, renderer->mesh->vertices.size());
  EXPECT_EQ(1U, renderer->mesh->parts.size());
  // The first box was 5 higher than the second, and its vertices have to keep that place in the
  // common mesh. The nodes they came from are switched off, so that nothing is drawn twice.
  EXPECT_EQ(5, renderer->mesh->vertices.front().y - renderer->mesh->vertices[box].y);
  EXPECT_FALSE(whole->Child(0)->active());
  EXPECT_TRUE(whole->active());
}

// --- The strip

TEST_F(TestersScripts, TheStripGoesOnForEver) {
  const Ref<Node> scene = Make(R"(<widget component="TestSDrag" size="600 200"><node id="Target"><node id="m_tmCenter"/>
      <node id="TargetChild"/><node id="TargetChild" at="200 0"/><node id="TargetChild" at="-200 0"/></node></widget>)");
  const Ref<TestSDrag> strip = scene->Get<TestSDrag>();
  const Ref<Node> target = scene->Find("Target");
  std::vector<int> middles;
  strip->onFinish = [&middles](int slot) { middles.push_back(slot); };
  // Each short swipe moves the strip by a whole slot of 200. The escape key is locked only while
  // the finger is down; after that the mask locks input until the strip has come to rest.
  for (int i = 1; i <= 4; ++i) {
    strip->OnPress(true);
    EXPECT_TRUE(UISceneManager::EscapeLock);
    strip->OnDragNew({30, 0});
    strip->OnPress(false);
    EXPECT_TRUE(View_Masks::IsLock() && !UISceneManager::EscapeLock);
    drive::Run(3);
    EXPECT_EQ(Vec3(200.0F * static_cast<float>(i), 0, 0), target->localPosition());
    EXPECT_FALSE(View_Masks::IsLock());
  }
  // A swipe to the right brings in the neighbour on the left, first the child at -200, which is
  // slot 2. The target itself moves on to 800, while its three children are moved round every 600,
  // so the fourth swipe meets slot 2 again.
  EXPECT_EQ((std::vector{2, 1, 0, 2}), middles);
  strip->CenterOn(ChestType::King);
  drive::Run(3);
  EXPECT_EQ(0, middles.back());

  strip->CenterOn(ChestType::King);
  strip->OnPress(true);  // a finger stops it
  strip->OnDragNew({400, 0});
  drive::Frames();
  // The sum is where the first child stands within the strip, and 0 is the middle.
  EXPECT_NEAR(0, target->localPosition().x + target->Find("TargetChild")->localPosition().x, 0.1F);
  strip->OnPress(false);
  // Letting go has started a movement that can no longer end by itself once the scene is off. The
  // lock has to be given up all the same, or input would stay blocked.
  scene->active(false);  // in the middle of it
  EXPECT_FALSE(View_Masks::IsLock());
}

// --- Web requests

TEST_F(TestersScripts, WebRequestsTellWhatCameOfThem) {
  std::vector<std::string> calls;
  std::mutex mutex;
  const HttpServer web([&](const HttpCall& call) {
    const std::lock_guard lock(mutex);
    calls.push_back(call.method + " " + call.path + " " + call.text() + " " + call.headers.value("clearance"));
    // The call is already in the list when it is counted, so the third request gets 201. That is
    // the second press of m_btnNewPost below; another press before it would move the 201 to the
    // wrong button.
    return HttpReply{.status = calls.size() == 3 ? 201 : 200, .body = "fine"};
  });
  Node::New("URL")->Add<URL>();
  URL::UseNotices("127.0.0.1:" + std::to_string(web.port()));
  Debugger::useLog = true;
  const Ref<Node> panel = Make(R"(<node component="PostTest" urlGet="pay?version=1.5" clearance="OPEN">
      <button id="m_btnGet"/><button id="m_btnPost"/><button id="m_btnPostH"/><button id="m_btnNewPost"/></node>)");
  const auto press = [&](const char* button, const char* logged) {
    // Old lines are dropped first, as one could pass for the answer: "res header key" is logged by
    // the first button and awaited again for the last.
    drive::ForgetLines();
    Click(panel->Find(button)->Get<ClickDad>());
    EXPECT_TRUE(drive::Until([logged] { return drive::Logged(logged); })) << button;
  };
  press("m_btnGet", "res header key : Content-Type , value : application/json ");
  press("m_btnNewPost", "NEW post text: fine");
  press("m_btnNewPost", "Status Code: 201");
  press("m_btnPost", "res header key");
  // The handler adds to the list under this lock, so it is read under it too.
  const std::lock_guard lock(mutex);
  EXPECT_EQ(
      (std::vector<std::string>{"GET /pay?version=1.5  ", "POST /test 1 OPEN", "POST /test 1 OPEN", "POST /test 1 "}),
      calls);
}

// --- Files and lists

TEST(TestersFiles, AreReadAndWrittenWhereTheyAreTold) {
  // Blanks and line breaks go only outside of quotes. The escaped quote doesn't end its text, so
  // the blank behind it stays.
  EXPECT_EQ(R"({"a b":"c \" d","e":1})", DeJson::compress("{ \"a b\" :\r\n\t\"c \\\" d\", \"e\" : 1 }\n"));
  // A real line break inside a text becomes the letters r and n, each behind two backslashes.
  EXPECT_EQ("\"a\\\\r\\\\nb\"", DeJson::compress("\"a\nb\""));
  const std::string folder = Files::NewTemporaryFolder();
  Files::Write(folder + "/data.txt", R"({"Other":[1],"FishData":[{"t1": "7"}]})");
  // Only the value of FishData is written, without the table beside it and without blanks. A
  // document that isn't an object, or a missing file, gives false and leaves no file behind.
  EXPECT_TRUE(TestUnUserInfo::SaveJsonObj(folder + "/data.txt", folder + "/fish.txt"));
  EXPECT_EQ(R"([{"t1":"7"}])", Files::ReadText(folder + "/fish.txt"));
  Files::Write(folder + "/data.txt", "[1]");
  EXPECT_FALSE(TestUnUserInfo::SaveJsonObj(folder + "/data.txt", folder + "/none.txt"));
  EXPECT_FALSE(TestUnUserInfo::SaveJsonObj(folder + "/missing.txt", folder + "/none.txt"));
  EXPECT_FALSE(Files::Exists(folder + "/none.txt"));

  for (const int number : {1, 2, 8}) {
    Files::Write(folder + "/in/" + std::to_string(number) + ".png", std::to_string(number));
  }
  Files::Write(folder + "/out/2.png", "old");
  TestRenameFile::RenameAllFile(folder + "/in", folder + "/out");
  EXPECT_THAT(Files::List(folder + "/out"), ::testing::ElementsAre("1.png", "22.png", "23.png", "25.png"));
  // The new name depends on the number in the old one: 2 becomes 1 and 1 becomes 25. As each file
  // contains its old number, the contents tell which one went where.
  EXPECT_EQ("2", Files::ReadText(folder + "/out/1.png"));
  EXPECT_EQ("1", Files::ReadText(folder + "/out/25.png"));
}

TEST(TestersFiles, SwitchesComeFromTheDataFolder) {
  const std::string file = Resources::dataFolder() + "/TempFiles/TestFiles/TestSwitch.txt";
  // The file has to be there before Instance is first asked. Of the values, 1.0 and "1" switch on;
  // a JSON true doesn't, and neither does a missing key. The factor comes from the first entry of
  // Cast, so it is 1.5 and not 9.
  Files::Write(
      file, R"({"bTestOn":1.0,"bTestFishID":true,"bTestSuccessFishing":"1","Cast":[{"fFactor":1.5},{"fFactor":9}]})");
  const Ref<TestSwitchS> switches = TestSwitchS::Instance();
  EXPECT_EQ(switches, TestSwitchS::Instance());
  EXPECT_TRUE(TestSwitchS::bTestOn && TestSwitchS::bTestSuccessFishing);
  EXPECT_FALSE(TestSwitchS::bTestFishID || TestSwitchS::bTestFishing);
  EXPECT_EQ(1.5F, switches->m_fCastFactor);
  // Each call adds a line and keeps those before it.
  TestSwitchS::WriteAssertFile("one");
  TestSwitchS::WriteAssertFile("two");
  EXPECT_EQ("one\ntwo\n", Files::ReadText(TestSwitchS::GetFilePath()));
}

TEST(TestersFiles, TheFirstOfAListComesLast) {
  EXPECT_EQ((std::vector{2, 1}), RandomSortList(std::vector{1, 2}));
  // The order of the others is left to chance, so only the last place is certain. Beyond that the
  // list must neither lose nor repeat anything. With two numbers there is nothing left to mix,
  // which is why the line above can name the whole result.
  const std::vector<int> mixed = RandomSortList(std::vector{1, 2, 3, 4, 5});
  EXPECT_EQ(1, mixed.back());
  EXPECT_THAT(mixed, ::testing::UnorderedElementsAre(1, 2, 3, 4, 5));
}

}  // namespace
}  // namespace game
