/*
 * Checks clips read from XML text, played on a node either directly by a ClipPlayer or through the
 * states of a StateAnimator. The fixture puts a Hearer on the parent node to record the calls
 * clips make, and the player on the child that they move. Tests start a clip, let frames pass with
 * drive::Frames, and compare the node with values worked out from the keys. A frame without a
 * given length lasts 1/60 s, so six frames make 0.1 s.
 */
#include "engine/animator.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/resources.h"
#include "engine/testing.h"
#include "engine/tween.h"
#include "engine/widgets.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;

namespace {

// Notes what clips call.
class Hearer : public Component {
 public:
  std::vector<std::string> heard;
  Callback<void()> next, late;
  void LateTick() override { RunOnce(late); }
  void Opened() {
    heard.emplace_back("opened");
    RunOnce(next);
  }
  void Say(std::string word) { heard.push_back(word); }
  OPERATIONS(Hearer, Opened, Say)
};
REGISTER(Hearer, Component)

class Clips : public ::testing::Test {
 protected:
  void Add(const char* xml) { player->clips.push_back(Clip::FromText(xml)); }
  float x() const { return node->localPosition().x; }

  // The order matters, as each later initialiser uses the member before it. The hearer sits on the
  // parent, so a clip's calls have to travel up from the animated node.
  Ref<Hearer> hearer = Node::New("window")->Add<Hearer>();
  Ref<Node> node = Node::New("animated", hearer->node());
  Ref<ClipPlayer> player = node->Add<ClipPlayer>();
};

constexpr const char* kOpen = R"(
  <clip name="open" length="0.2">
    <key at="0" scale="0"/> <key at="0.1" scale="1.2"/> <key at="0.2" scale="1"/>
    <key path="light" at="0" position="0 50" active="false" rotation="0 0 350"/>
    <key path="light" at="0.1" position="10 50" active="true" rotation="0 0 370"/>
    <call at="0.2" name="Opened"/> <call at="0" name="Say" argument="begins"/>
  </clip>)";

TEST_F(Clips, MoveTheirObjectAndCallItsOperations) {
  Add(kOpen);
  const Ref<Node> light = Node::New("light", node);
  EXPECT_TRUE(player->Start());
  EXPECT_FLOAT_EQ(0.2F, player->Length("open"));
  const Ending ending = player->ending();
  // Three frames reach 0.05, halfway between the first two keys: scale 0.6, x 5, and an angle of
  // 360 that reads as 0. The active flag isn't blended; it keeps the value of its last key until
  // 0.1 is reached.
  drive::Frames(3);
  EXPECT_NEAR(0.6, node->localScale().x, 1e-4);
  EXPECT_NEAR(5, light->localPosition().x, 1e-3);
  EXPECT_NEAR(0, light->localEuler().z, 1e-3);
  EXPECT_FALSE(light->active());
  EXPECT_THAT(hearer->heard, ElementsAre("begins"));
  drive::Frames(8);
  EXPECT_TRUE(player->isPlaying("open"));
  EXPECT_FALSE(ending.over());
  drive::Frames(1);
  EXPECT_TRUE(light->active());
  EXPECT_EQ(Vec3(1), node->localScale());
  EXPECT_FALSE(player->isPlaying());
  EXPECT_TRUE(ending.over());
  EXPECT_THAT(hearer->heard, ElementsAre("begins", "opened"));
  drive::Frames(5);
  EXPECT_EQ(2U, hearer->heard.size());
}

TEST_F(Clips, MissNoCallInALongFrame) {
  Add(kOpen);
  player->clips[0]->AddCall(0.15F, "Say", "late");
  player->clips[0]->AddCall(0.1F, "Nobody");
  hearer->next = [this] { player->Start(); };  // again, from its own last call
  player->Start();
  // One frame of 0.3 s passes the whole clip of 0.2. Its calls still run, by their times and not
  // in the order they were added, and the one without a receiver is merely logged.
  drive::Frames(1, 0.3F);
  EXPECT_THAT(hearer->heard, ElementsAre("begins", "late", "opened"));
  EXPECT_TRUE(drive::Logged("Nobody"));
  EXPECT_TRUE(player->isPlaying());
  // The restart from within the last call left the clip playing from its start, so a second long
  // frame makes the same three calls again: 3 + 3 = 6.
  drive::Frames(1, 0.3F);
  EXPECT_EQ(6U, hearer->heard.size());

  Add(R"(<clip name="loop" length="0.1" wrap="Loop"><call at="0.05" name="Say" argument="."/></clip>)");
  hearer->heard.clear();
  // The long frame covers three rounds of 0.1 s and so three calls, at 0.05, 0.15 and 0.25; six
  // short frames add the fourth at 0.35.
  player->Start("loop");
  drive::Frames(1, 0.3F);
  drive::Frames(6);
  EXPECT_EQ(4U, hearer->heard.size());
}

TEST_F(Clips, AreOverWhenTheirObjectIsHidden) {
  Add(R"(<clip name="a"><key at="0" position.x="0"/><key at="1" position.x="60"/></clip>)");
  player->Start();
  const Ending ending = player->ending();
  drive::Frames(30);
  node->active(false);
  EXPECT_TRUE(ending.over());
  EXPECT_FALSE(player->Start());
  node->active(true);
  EXPECT_FALSE(player->isPlaying());
  // With playsOnShow the clip starts anew when shown: one frame at 60 units per second gives 1,
  // where going on from the half second before would give 31.
  player->playsOnShow = true;
  node->active(false);
  node->active(true);
  drive::Frames(1);
  EXPECT_NEAR(1, x(), 1e-3);
}

TEST_F(Clips, AreSeenAsTheyBegin) {
  Add(kOpen);
  const Ref<ClipPlayer> second = Node::New("second")->Add<ClipPlayer>();
  second->clips.push_back(Clip::FromText(
      R"(<clip name="a"><key path="late" at="0" position="7 0"/><key path="late" at="1" position="67 0"/></clip>)"));
  // Made by the callback after its clip has started: the track's path finds no node at Start, and
  // must still take hold of it once it exists.
  Ref<Node> late;
  hearer->next = [&] {  // after the clips' step
    second->Start();
    late = Node::New("late", second->node());
  };
  const Ref<Node> last = Node::New("last");
  last->active(false);
  last->Add<ClipPlayer>()->clips.push_back(Clip::FromText(R"(<clip name="a"><key at="0" position.x="5"/></clip>)"));
  const Ref<StateAnimator> animator = last->Add<StateAnimator>();
  animator->states = {{"A", "a", 1}};
  animator->soft = 0.1F;
  // Shown in LateTick, the animator must still write its first key within the same frame. Although
  // soft is 0.1, there is no earlier state to blend from, so x is 5 at once.
  hearer->late = [&] { last->active(true); };
  player->Start();
  drive::Frames(1, 0.3F);
  EXPECT_EQ(7, late->localPosition().x);
  EXPECT_EQ(5, last->localPosition().x);
  drive::Frames(1);
  EXPECT_NEAR(8, late->localPosition().x, 1e-3);
}

TEST_F(Clips, CanBeSteered) {
  Add(R"(<clip name="a" wrap="Loop"><key at="0" position.x="0"/><key at="1" position.x="60"/></clip>)");
  Add(R"(<clip name="b" wrap="Loop"><key at="0" position.x="100"/><key at="1" position.x="100"/></clip>)");
  player->Start("a");
  drive::Frames(15);
  player->Start("a");  // goes on
  (*player)["a"].speed = 2;
  drive::Frames(15);
  EXPECT_NEAR(45, x(), 1e-3);
  // The clip is 1 s long, so 45 of 60 units is a normal time of 0.75: 15 frames at speed 1 gave
  // 15, and 15 more at speed 2 gave 30.
  const float time = (*player)["a"].normalTime();
  player->Stop();
  (*player)["a"].normalTime(time);  // holds its pose and goes on from there
  drive::Frames(5);
  EXPECT_NEAR(45, x(), 1e-3);
  (*player)["a"].speed = 0;
  // Held at speed 0, a keeps x at 45, so halfway through the 0.1 s to b's 100 the blend is about
  // 72.5.
  player->CrossFade("a");
  player->CrossFade("b", 0.1F);
  drive::Frames(3);
  EXPECT_NEAR(72.5, x(), 20);
  EXPECT_TRUE(player->isPlaying("a"));
  drive::Frames(4);
  EXPECT_EQ(100, x());
  EXPECT_FALSE(player->isPlaying("a"));
  // In real time while the game stands still.
  Time::scale(0);
  player->Start("a");
  (*player)["a"].normalTime(0.5F);
  player->Sample();
  EXPECT_EQ(30, x());
  drive::Frames(2);
  EXPECT_EQ(30, x());
  player->Rewind("a");
  player->Sample();
  player->Stop("a");
  EXPECT_EQ(0, x());
}

TEST_F(Clips, ThatAreMissingHaveNoLength) {
  EXPECT_EQ(0, player->Length("gone"));
  EXPECT_EQ(0, player->Length("gone"));
  EXPECT_FALSE(player->Start("gone"));
  // Three requests for the same missing clip leave a single warning.
  EXPECT_EQ(1U, drive::Lines(LogKind::Warning).size());
  EXPECT_THROW((*player)["gone"], Missing);
}

TEST_F(Clips, MoveListedMembers) {
  node->Add<Panel>();
  node->Add<Sprite>();
  // Members may be named with or without their component, and Widget.depth reaches the Sprite as
  // it is a Widget. The colour text has no alpha of its own and leaves the 0.5 in place; an
  // unknown name doesn't stop the rest.
  Add(R"(<clip name="a" length="0.1"><key at="0.1" alpha="0.5" Sprite.fill="0.25" Panel.clipOffset.y="7" color="FF0000"
             Widget.depth="3" unknown="1"/></clip>)");
  player->Start();
  drive::Frames(6);
  const Ref<Sprite> sprite = node->Get<Sprite>();
  EXPECT_EQ((Color{1, 0, 0, 0.5F}), sprite->color());
  EXPECT_EQ(0.25F, sprite->fill());
  EXPECT_EQ(3, sprite->depth());
  EXPECT_EQ(7, node->Get<Panel>()->clipOffset().y);
}

TEST_F(Clips, RunSmoothlyThroughTheirKeysWhenAsked) {
  const Ptr<Clip> clip = Clip::FromText(
      "<clip smooth='true'><key at='0' alpha='0'/><key at='1' alpha='1'/><key at='2' alpha='4'/>"
      "<key at='3' alpha='4'/></clip>");
  const ClipTrack& track = clip->tracks.at(0);
  for (const auto& [at, value] : {std::pair(0.0F, 0.0F), {1.0F, 1.0F}, {2.0F, 4.0F}, {3.0F, 4.0F}}) {
    EXPECT_NEAR(track.At(at), value, 1e-4F);
  }
  constexpr float step = 0.01F;
  // Starting from 0 demands that the curve begins at rest too. Straight lines would have slopes of
  // 1, 3 and 0, with jumps far above the 0.2 allowed here.
  float speed = 0;
  for (float time = step; time < 3; time += step) {
    const float next = (track.At(time) - track.At(time - step)) / step;
    EXPECT_GE(next, -1e-3F);         // never back
    EXPECT_NEAR(next, speed, 0.2F);  // no jerk at a key
    speed = next;
  }
}

TEST_F(Clips, TellWhatIsWrongInTheirText) {
  for (const char* xml : {"<clip", "<clip><key at='x'/></clip>", "<clip><key scale='big'/></clip>",
                          "<clip><kee/></clip>", "<clip wrap='Never'/>", "<clip><key color='red'/></clip>"}) {
    EXPECT_THROW(Clip::FromText(xml), std::runtime_error) << xml;
  }
}

TEST_F(Clips, OfStatesFollowParametersAndTriggers) {
  Add(R"(<clip name="rest" wrap="Loop"><key at="1" position.x="1"/></clip>)");
  Add(R"(<clip name="jump" length="0.1"><key at="0" position.x="5"/><curve name="Y"><key at="0" value="2"/></curve>
           <call at="0.1" name="Opened"/></clip>)");
  const Ref<StateAnimator> animator = node->Add<StateAnimator>();
  animator->states = {{"Rest", "rest", 1}, {"Jump", "jump", 1}, {"Fight", "rest", 2}};
  // An empty source lets the change to Jump start from Rest without naming it; an empty condition
  // waits for the clip's end. The final true turns the condition round, so Fight is left once
  // fights is false.
  animator->changes = {{"", "Jump", "jumps"},
                       {"Jump", "Rest", ""},
                       {"Rest", "Fight", "fights"},
                       {"Fight", "Rest", "fights", 0.5F, true}};
  std::vector<std::string> ended;
  animator->onStateEnd = [&](std::string state) { ended.push_back(state); };
  // The animator was added before it had states; showing the node again makes it enter the first
  // of them.
  node->active(false);
  node->active(true);
  EXPECT_EQ("Rest", animator->state());
  animator->SetTrigger("unknown");
  animator->SetTrigger("jumps");
  drive::Frames(1);
  EXPECT_EQ("Jump", animator->state());
  EXPECT_EQ(2, animator->GetFloat("Y"));
  EXPECT_EQ(5, x());
  EXPECT_THAT(ended, ElementsAre("Rest"));
  drive::Frames(5);
  EXPECT_THAT(ended, ElementsAre("Rest", "Jump"));
  EXPECT_THAT(hearer->heard, ElementsAre("opened"));
  EXPECT_EQ(1, animator->normalTime());
  drive::Frames(1);
  EXPECT_EQ("Rest", animator->state());
  animator->SetBool("fights", true);
  drive::Frames(1);
  EXPECT_EQ("Fight", animator->state());
  animator->SetBool("fights", false);
  drive::Frames(1);
  EXPECT_THAT(ended, ElementsAre("Rest", "Jump", "Rest", "Fight"));
}

TEST_F(Clips, OfStatesTakeOverSoftly) {
  Add(R"(<clip name="rest" wrap="Loop"><key at="0" position.x="10"/></clip>)");
  Add(R"(<clip name="jump" length="1"><key at="0" position.x="20"/></clip>)");
  const Ref<StateAnimator> animator = node->Add<StateAnimator>();
  animator->states = {{"Rest", "rest", 1}, {"Jump", "jump", 1}};
  animator->soft = 0.1F;
  node->active(false);
  node->active(true);
  drive::Frames(1);
  EXPECT_EQ(10, x());  // there was none before
  animator->Play("Jump");
  // Half of the 0.1 s of blending brings x halfway from 10 to 20.
  drive::Frames(3);
  EXPECT_NEAR(15, x(), 0.01);
  drive::Frames(3);
  EXPECT_NEAR(20, x(), 0.01);
}

TEST(AnimatedTemplates, BringTheirClipsStatesAndTweens) {
  Resources::assets(SOURCE_DIR "/tests/engine/assets");
  const Ref<Node> fish = Resources::Make("Window/Animated");
  const Ref<StateAnimator> animator = fish->Below<StateAnimator>();
  ASSERT_TRUE(animator);
  const Ref<Node> node = animator->node();
  drive::Frames(30);
  EXPECT_NEAR(30, node->localPosition().x, 0.01);
  EXPECT_EQ(2, fish->Below<TweenScale>()->value().x);
  EXPECT_FLOAT_EQ(0.5F, animator->Get<ClipPlayer>()->Length("Jump"));
  animator->SetTrigger("jumps");
  drive::Frames(3);
  EXPECT_NEAR(80, node->localPosition().y, 0.01);
}

}  // namespace
}  // namespace game
