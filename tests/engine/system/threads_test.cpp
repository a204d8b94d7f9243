/*
 * Checks that a periodic timer runs at once and then every two seconds of driven time, and that
 * RunTogether may be nested. The timer's runs signal a semaphore, so the test waits for them
 * instead of guessing when they have happened.
 */
#include "engine/system/threads.h"

#include <gtest/gtest.h>

#include <semaphore>

#include "engine/testing.h"

namespace game {
using namespace engine;
namespace {

TEST(Timers, RunAtOnceAndThenInEvenSteps) {
  drive::Frames();
  struct Runs {
    std::counting_semaphore<> begun{0};
    std::atomic<int> count{0};
  };
  const auto runs = std::make_shared<Runs>();
  const auto timer = std::make_shared<PeriodicTimer>();
  const auto run = [runs, timer] {
    if (++runs->count == 4) timer->Stop();
    runs->begun.release();
    throw std::runtime_error("goes on all the same");
  };
  EXPECT_TRUE(timer->Start(2, run));
  EXPECT_FALSE(timer->Start(2, run));
  runs->begun.acquire();
  drive::Run(1.9F);
  EXPECT_EQ(1, runs->count);
  // 1.9 + 4.2 = 6.1 seconds pass the steps at 2, 4 and 6, so runs two to four follow, and the
  // fourth stops the timer from within.
  drive::Run(4.2F);
  for (int i = 0; i < 3; ++i) runs->begun.acquire();
  EXPECT_FALSE(timer->running());
  EXPECT_FALSE(timer->Stop());

  // The count is already 4, so later runs do not stop the timer themselves and this Stop() still
  // finds it running.
  EXPECT_TRUE(timer->Start(2, run));
  runs->begun.acquire();
  EXPECT_TRUE(timer->Stop());
}

TEST(Threads, StepsMayAskForHelpThemselves) {
  std::atomic<int> done = 0;
  for (int round = 0; round < 50; ++round) {
    RunTogether(20, [&done](int) {
      RunTogether(20, [&done](int i) {
        ++done;
        if (i == 3) throw std::runtime_error("the others go on");
      });
    });
  }
  EXPECT_EQ(50 * 20 * 20, done);
}

}  // namespace
}  // namespace game
