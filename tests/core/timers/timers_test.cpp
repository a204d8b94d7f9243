/*
 * Drives four kinds of timers with frames of fixed length and compares what they report.
 * CountDownTimer has no update of its own and works out the elapsed time when it is read, while
 * the two managers call back from frames or from Update. The last test formats the time left until
 * a deadline by the server's clock.
 */
#include <gtest/gtest.h>

#include "core/ToolTime.h"
#include "core/timers/CountDownTimer.h"
#include "core/timers/MyTimerManagerS.h"
#include "core/timers/TTimerManager.h"
#include "engine/testing.h"
#include "engine/widgets.h"
#include "ui/text/CountBackWardsTimer.h"
#include "ui/text/LocalizationFishS.h"

namespace game {
namespace {

TEST(CountDowns, MoveWhenTheyAreRead) {
  drive::Frames();
  CountDownTimer timer(2, false, true);
  drive::Frames(2, 0.25F);
  // Two frames of 0.25 s leave 1.5 of 2 seconds, and the percentage is the part that has passed:
  // 0.5 / 2.
  EXPECT_FLOAT_EQ(timer.CurrentTime(), 1.5F);
  EXPECT_FLOAT_EQ(timer.GetPercent(), 0.25F);
  drive::Frames(1, 0.25F);
  timer.Pause();
  drive::Frames(4, 0.25F);
  EXPECT_FLOAT_EQ(timer.CurrentTime(), 1.25F);
  timer.Continue();
  drive::Frames(6, 0.25F);
  // The remaining 1.25 s minus six frames gives -0.25. Once the time is up the value stands still,
  // and the percentage stops at 1.
  EXPECT_FLOAT_EQ(timer.CurrentTime(), -0.25F);
  drive::Frames();
  EXPECT_FLOAT_EQ(timer.CurrentTime(), -0.25F);
  EXPECT_TRUE(timer.IsTimeUp());
  EXPECT_EQ(timer.GetPercent(), 1);

  timer.Start();
  drive::Frames(2, 0.25F);
  // Discards the time since the last reading, so only the frame after it counts: 2 - 0.25.
  timer.UpdateLastTimeInfo();
  drive::Frames(1, 0.25F);
  EXPECT_FLOAT_EQ(timer.CurrentTime(), 1.75F);
}

TEST(CountDowns, RepeatFromTheirFullLength) {
  drive::Frames();
  CountDownTimer timer(0.5F, true, true);
  drive::Frames(3, 0.25F);
  EXPECT_TRUE(timer.IsTimeUp());
  // Reading again within the same frame gives the same answer. The restart comes with the next
  // frame, at the full length and without carrying over the excess.
  EXPECT_TRUE(timer.IsTimeUp());
  drive::Frames();
  EXPECT_EQ(timer.CurrentTime(), 0.5F);

  CountDownTimer none(-3, false, true);
  EXPECT_EQ(none.Duration, 0);
  EXPECT_TRUE(none.IsTimeUp());
}

TEST(NumberedTimers, EndOnceAfterMoreThanTheirTime) {
  drive::Frames();
  const Ref<TTimerManager> timers = Node::New("timers")->Add<TTimerManager>();
  int ended = 0, updated = 0;
  timers->AddTimer(
      1, 0.5F,
      [&] {
        ++ended;
        TTimerManager::Instance->StartTimer(1);  // undone, because the stop comes after it
      },
      [&] { ++updated; });
  drive::Frames(3, 0.25F);
  EXPECT_EQ(updated, 0);
  // A timer that was added does not run until it is started. Starting an unknown number does
  // nothing.
  timers->StartTimer(1);
  timers->StartTimer(2);
  drive::Frames(2, 0.25F);
  // Exactly 0.5 s have passed, which is not yet more than the timer's length, so it is still
  // updating. The next frame ends it without another update.
  EXPECT_EQ(updated, 2);
  drive::Frames(5, 0.25F);
  EXPECT_EQ(updated, 2);
  EXPECT_EQ(ended, 1);
}

TEST(NamedTimers, CallAgainUntilTheyAreReleased) {
  drive::Frames();
  MyTimerManagerS& timers = MyTimerManagerS::Instance();
  int calls = 0, released = 0;
  timers.CreateTimer("Zone", 0.5F, [&] {
    if (++calls == 3) timers.ReleaseTimerNew("zONE", [&] { ++released; });
  });
  // Names ignore case, so this one is taken and the first timer stays. The timer of length 0 below
  // never calls at all; either call would set the count to 100.
  timers.CreateTimer("zone", 0, [&] { calls = 100; });
  timers.CreateTimer("endless", 0, [&] { calls = 100; });
  for (int frame = 0; frame < 8; ++frame) {
    drive::Frames(1, 0.25F);
    timers.Update();
    // The first call comes in the third frame, at 0.75 s, and then one in each frame until the
    // third call releases the timer.
    EXPECT_EQ(calls, frame < 2 ? 0 : std::min(frame - 1, 3)) << frame;
  }
  // The name is already released, so this callback is not run.
  timers.ReleaseTimerNew("zone", [&] { ++released; });
  EXPECT_EQ(released, 1);
}

TEST(CountDowns, ShowOnlyTheUnitsThatAreLeft) {
  Node::New("languages")->Add<LangS>();
  LocalizationFishS::LoadFont(R"({"StringData":[{"t1":"*GiftRemainTime","t2":"{0}d {1}h {2}m {3}s"}]})");
  ToolTime::SerTimeNewest = DateTime(2024, 3, 7, 12, 30, 10);
  const Ref<Label> label = Node::New("left")->Add<Label>();
  struct Case {
    int minutes, result;
    const char* text;
  };
  // At 12:30:10, 90 minutes from 12:00 leave 59m 50s. The result is the minutes part alone, hence
  // 0 for 1h 0m 50s, and -1 once the time is over. In that case the label keeps its former text,
  // so the third case depends on the second.
  for (const Case& one : {Case{90, 59, "59m 50s"},
                          {31, 0, "50s"},
                          {30, -1, "50s"},
                          {91, 0, "1h 0m 50s"},
                          {30 + 1441, 0, "1d 0h 0m 50s"}}) {
    EXPECT_EQ(CountBackWardsTimer::CountBackWards(one.minutes, label, "2024-03-07 12:00:00"), one.result);
    EXPECT_EQ(label->text(), one.text);
  }
}

}  // namespace
}  // namespace game
