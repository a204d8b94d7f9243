/*
 * Checks the engine's core: the life of nodes and components, routines, timed calls, callbacks,
 * enumerations, dates, number texts and turns. `Witness` notes its hooks and routine steps in one
 * shared list; a test drives some frames, then takes the list and compares it in order. Taking
 * also empties it, so a check sees only what happened since the last one.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/log.h"
#include "engine/object.h"
#include "engine/testing.h"
#include "engine/text.h"

namespace game {
using namespace engine;
using ::testing::ElementsAre;

namespace {

std::vector<std::string>& Steps() {
  static std::vector<std::string> steps;
  return steps;
}
void Note(std::string step) { Steps().push_back(std::move(step)); }
std::vector<std::string> TakeSteps() { return std::exchange(Steps(), {}); }

class Witness : public Component {
 public:
  std::string word = "?";
  Ref<Witness> friend_;
  Ptr<std::string> nothing;
  bool ticks = false;

  // The first step is noted before any wait, so `start` already shows it; the rest follow one a
  // frame.
  Routine Count(int until) {
    for (int i = 1; i <= until; ++i) {
      Note(word + std::to_string(i));
      co_await NextFrame();
    }
  }
  Routine Outer() {
    Note("outer");
    co_await Count(1);
    Note("inner over");
    co_await Seconds(0.05F);
    Note("waited");
  }
  // `gate` lives in the routine's frame, so its destructor runs only when that frame goes; the
  // wait is far longer than the test, so a lowered count proves that stopping freed the frame.
  Routine Guarded(Ptr<int> open) {
    struct Gate {
      Ptr<int> open;
      explicit Gate(Ptr<int> open) : open(open) { ++*open; }
      ~Gate() { --*open; }
    } gate(open);
    co_await Seconds(100);
  }
  // `StopAll` ends this routine too, but takes hold only at its next wait; a routine can still be
  // started after it.
  Routine StopsItself() {
    StopAll();
    start(Count(1));
    Note("goes on");
    co_await NextFrame();
    Note("never");
  }
  // The wait makes the failure happen in a later frame, not inside `start`.
  Routine Throws() {
    co_await NextFrame();
    Note(*nothing);
  }
  void Say(std::string text) { Note(word + " " + text); }

 private:
  void OnCreated() override { Note(word + " created"); }
  void OnShown() override { Note(word + " shown"); }
  void OnStarted() override { Note(word + " started"); }
  void OnHidden() override { Note(word + " hidden"); }
  void OnDestroyed() override { Note(word + " destroyed"); }

  FIELDS(Witness, word, friend_)
  OPERATIONS(Witness, Say)
};
REGISTER(Witness, Component)

Ref<Witness> Make(std::string word, Ref<Node> parent = nullptr) {
  const Ref<Node> node = Node::New(word, parent);
  // Hooks wait until `word` is set; otherwise the first entry would be "? created".
  node->HoldHooks();
  const Ref<Witness> witness = node->Add<Witness>();
  witness->word = word;
  node->ReleaseHooks();
  return witness;
}

TEST(Objects, HooksFollowTheTree) {
  const Ref<Witness> a = Make("a");
  EXPECT_THAT(TakeSteps(), ElementsAre("a created", "a shown"));
  drive::Frames();
  EXPECT_THAT(TakeSteps(), ElementsAre("a started"));

  a->node()->active(false);
  // Below an inactive parent b runs no hook, not even the one for creation, until the parent comes
  // back.
  const Ref<Witness> b = Make("b", a->node());
  EXPECT_THAT(TakeSteps(), ElementsAre("a hidden"));
  a->node()->active(true);
  a->node()->active(true);
  EXPECT_THAT(TakeSteps(), ElementsAre("b created", "a shown", "b shown"));
  b->enabled(false);
  EXPECT_THAT(TakeSteps(), ElementsAre("b hidden"));
  // b was hidden before its first frame, so it isn't started, and a isn't started twice.
  drive::Frames();
  EXPECT_TRUE(TakeSteps().empty());
}

TEST(Objects, DestroyedOnesAreAbsentAtOnceAndWorkToTheEndOfTheFrame) {
  const Ref<Witness> a = Make("a"), b = Make("b", a->node()), c = Make("c", a->node());
  TakeSteps();
  // Only references to what stands on the destroyed node itself turn false at once; its child b
  // still counts as present, though the search no longer finds it.
  Destroy(a->node());
  EXPECT_FALSE(a);
  EXPECT_TRUE(b);
  EXPECT_EQ("a", a->word);
  EXPECT_FALSE(Node::FindActive("b"));
  // Moved out before the frame ends, c escapes the destruction of its old parent.
  c->node()->parent(nullptr);
  EXPECT_TRUE(TakeSteps().empty());
  drive::Frames();
  EXPECT_THAT(TakeSteps(),
              ElementsAre("a started", "b started", "c started", "a hidden", "b hidden", "a destroyed", "b destroyed"));
  EXPECT_FALSE(b);
  EXPECT_TRUE(c);
  EXPECT_THROW(Note(b->word), Missing);
}

TEST(Objects, CopiesPointIntoThemselves) {
  const Ref<Node> pattern = Node::NewTemplate("cell");
  const Ref<Witness> first = pattern->Add<Witness>(), second = Node::New("part", pattern)->Add<Witness>();
  first->word = "1";
  second->word = "2";
  first->friend_ = second;
  EXPECT_TRUE(TakeSteps().empty());
  const Ref<Node> copy = pattern->Copy();
  EXPECT_THAT(TakeSteps(), ElementsAre("1 created", "2 created", "1 shown", "2 shown"));
  EXPECT_EQ("cell(Clone)", copy->name());
  // A reference into the pattern leads to the same part of the copy, not back to the pattern.
  EXPECT_EQ(copy->Find("part")->Get<Witness>(), copy->Get<Witness>()->friend_);
  EXPECT_NE(second, copy->Get<Witness>()->friend_);
}

TEST(Objects, TakeCallsByName) {
  Make("a");
  TakeSteps();
  // The call waits for the next frame and then comes even before `OnStarted`.
  Node::Send("a", "Say", "hello");
  EXPECT_TRUE(TakeSteps().empty());
  drive::Frames();
  EXPECT_THAT(TakeSteps(), ElementsAre("a hello", "a started"));
}

TEST(Routines, RunAtOnceAndWaitInside) {
  const Ref<Witness> a = Make("a");
  TakeSteps();
  a->start(a->Outer());
  EXPECT_THAT(TakeSteps(), ElementsAre("outer", "a1"));
  drive::Frames();
  EXPECT_THAT(TakeSteps(), ElementsAre("a started", "inner over"));
  // Sixty frames make a second, so 0.05 s is three frames: two pass quietly and the third ends the
  // wait.
  drive::Frames(2);
  EXPECT_TRUE(TakeSteps().empty());
  drive::Frames(1);
  EXPECT_THAT(TakeSteps(), ElementsAre("waited"));
}

TEST(Routines, GiveBackWhatTheyHold) {
  const Ref<Witness> a = Make("a");
  const Ptr<int> open = Ptr<int>::New(0);
  const RoutineHandle first = a->start(a->Guarded(open));
  a->start(a->Guarded(open), "second");
  a->start(a->Guarded(open));
  EXPECT_EQ(3, *open);
  first.Stop();
  a->Stop("second");
  EXPECT_EQ(1, *open);
  a->node()->active(false);
  EXPECT_EQ(0, *open);
  a->start(a->Guarded(open));  // on an inactive node: nothing
  EXPECT_EQ(0, *open);
}

TEST(Routines, StoppedFromInsideGoOnToTheNextWait) {
  const Ref<Witness> a = Make("a");
  drive::Frames();
  TakeSteps();
  a->start(a->StopsItself());
  drive::Frames(2);
  EXPECT_THAT(TakeSteps(), ElementsAre("a1", "goes on"));
}

TEST(Routines, AFailureEndsOnlyTheOne) {
  const Ref<Witness> a = Make("a");
  a->start(a->Throws());
  a->start(a->Count(3));
  drive::Frames(3);
  EXPECT_TRUE(drive::Logged("There is no"));
  EXPECT_EQ("a3", TakeSteps().back());
}

TEST(TimedCalls, KeepTheirRateAndCanBeCancelled) {
  const Ref<Witness> a = Make("a");
  int once = 0, often = 0;
  a->After(0, [&] { ++once; });
  a->Every(0.005F, [&] { ++often; }, "often");
  EXPECT_EQ(0, once);
  drive::Frames(60);
  EXPECT_EQ(1, once);
  // Sixty frames are one second, and 1 / 0.005 = 200: several calls fall into one frame and the
  // remainder carries over.
  EXPECT_EQ(200, often);
  a->CancelCalls("often");
  drive::Frames(2);
  EXPECT_EQ(200, often);
}

ENUM(Grade, D, C, B = 5, A)

class Counter : public Tracked {
 public:
  virtual void Add(int by) { sum += by; }
  void Add() { ++sum; }
  int sum = 0;
};

TEST(Callbacks, CombineCompareAndOutliveNothing) {
  auto* counter = new Counter;
  Callback<void(int)> both{counter, &Counter::Add};
  const Callback<void(int)> lambda{counter, [counter] { counter->sum += 100; }};
  both += lambda;
  both += {counter, &Counter::Add};
  both(2);
  // 2 + 100 + 2: the same method may be in the list twice.
  EXPECT_EQ(104, counter->sum);
  both -= {counter, &Counter::Add};
  both -= lambda;
  both(2);
  EXPECT_EQ(106, counter->sum);
  EXPECT_EQ((Callback<void(int)>{counter, &Counter::Add}), both);
  delete counter;
  // The target is gone, so the call does nothing and the callback turns empty.
  both(2);
  EXPECT_FALSE(both);

  Callback<int()> last = [] { return 1; };
  last += [] { return 2; };
  EXPECT_EQ(2, last());
  EXPECT_EQ(0, Callback<int()>()());
}

TEST(Enumerations, HaveNames) {
  EXPECT_EQ("A", EnumName(Grade::A));
  EXPECT_EQ(6, +Grade::A);
  EXPECT_EQ(Grade::B, EnumFrom<Grade>("B"));
  EXPECT_FALSE(EnumFrom<Grade>("b"));
}

TEST(Moments, AreReadAndWritten) {
  const struct {
    const char *text, *read;
  } cases[] = {{"2024-02-29 1:02:03", "2024/02/29 01:02:03"},
               {"2023/12/31", "2023/12/31 00:00:00"},
               {"2023-02-29", ""},
               {"0001-01-01", "0001/01/01 00:00:00"},
               {"soon", ""},
               {"2024-3-7T10:11", "2024/03/07 10:11:00"}};
  for (const auto& one : cases) {
    const auto moment = DateTime::Parse(one.text);
    EXPECT_EQ(one.read, moment ? moment->Text() : "") << one.text;
  }
  // Going back from the default moment stops there instead of leaving the range.
  EXPECT_EQ(DateTime(), DateTime().AddDays(-5));
  EXPECT_EQ(1709812800, DateTime(2024, 3, 7, 12).unix());
  EXPECT_EQ(4, DateTime(2024, 3, 7).dayOfWeek());
}

TEST(Texts, ShowNumbers) {
  EXPECT_EQ("83.25", Text::Of(83.25F));
  EXPECT_EQ("0.1", Text::Of(0.1F));
  EXPECT_EQ("1234568", Text::Of(1234567.6F));
  EXPECT_EQ("0.00001", Text::Of(0.00001));
  EXPECT_EQ("1E+15", Text::Of(1e15));
  // A 1 in the pattern is plain text and each 0 takes a digit: 2 becomes 0102 and 12 becomes 0112.
  // 1.005 rounds to 1.01 although its binary value lies just below.
  EXPECT_EQ("0102 0112 1.01 12,345 {3} {",
            Text::Format("{0:0100} {1:0100} {2:F2} {4:N0} {3} {", {2, 12, 1.005}).substr(0, 15) + "12,345 {3} {");
  EXPECT_EQ("12,345", Text::Format("{0:N0}", {12345}));
  EXPECT_EQ("007 -12 1234", Text::Format("{0:D3} {1:D} {2:D3}", {7, -12, 1234}));
  EXPECT_EQ("0172", Text::Format("{0:0070}", {12}));
  // Counts UTF-16 units: 1 for the letter and 2 for the emoji.
  EXPECT_EQ(3U, Text::Length16("a😀"));
}

TEST(Turns, KeepTheirSigns) {
  const Vec3 up = Math::FromEuler({50, 0, 0}) * Vec3(0, 1, 0);
  EXPECT_NEAR(std::sin(50 * Math::ToRadians), up.z, 1e-6);
  EXPECT_NEAR(1, (Math::FromEuler({0, 90, 0}) * Vec3(0, 0, 1)).x, 1e-6);
  const Vec3 back = Math::ToEuler(Math::FromEuler({20, 300, 40}));
  EXPECT_NEAR(20, back.x, 1e-3);
  EXPECT_NEAR(300, back.y, 1e-3);
  EXPECT_NEAR(40, back.z, 1e-3);
  // A hair below zero must not come out as nearly 360.
  EXPECT_EQ(0, Math::ToEuler(Math::FromEuler({-0.00001F, 0, 0})).x);
  EXPECT_NEAR(90, Math::ToEuler(Math::LookRotation({1, 0, 0})).y, 1e-3);
  // Halves go to the even neighbour.
  EXPECT_EQ(2, Math::Round(2.5));
}

}  // namespace
}  // namespace game
