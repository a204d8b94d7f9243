/*
 * Runs work on other threads: one action on a detached thread, the numbered steps of a batch
 * shared between the caller and a fixed set of helpers, or an action repeated by a timer. A batch
 * lives on its caller's stack and is listed in m_batches. m_lock guards that list and the batch's
 * counters, and is let go while a step runs.
 */
#include "engine/system/threads.h"

#include <pthread.h>

#include <algorithm>
#include <condition_variable>
#include <thread>
#include <vector>

#include "engine/clock.h"
#include "engine/log.h"

namespace engine {

namespace {

thread_local bool isBeside = false;  // leaves the other cores to the frames

// Threads that wait for work and never end: each has a heap of its own, which new ones would leave behind. Whoever asks
// works too, and so a step may ask for help itself.
class Helpers {
 public:
  static Helpers& Get() {
    // Never deleted, as the detached helpers use its lock until the process ends.
    static Helpers& helpers = *new Helpers;
    return helpers;
  }

  void Run(int count, const std::function<void(int)>& step) {
    Batch batch{step, count};
    std::unique_lock lock(m_lock);
    if (count > 1 && !isBeside) {
      m_batches.push_back(&batch);
      m_changed.notify_all();
    }
    Work(batch, lock);
    // Off the list before the wait, so no helper can newly find it. Those still in it are counted
    // by busy, and the batch must outlive them.
    std::erase(m_batches, &batch);
    m_done.wait(lock, [&batch] { return batch.busy == 0; });
  }

 private:
  struct Batch {
    const std::function<void(int)>& step;
    int count, next = 0, busy = 0;
  };

  Helpers() {
    // Eight cores give seven helpers, as the caller is the eighth. An unknown count is 0 and gives
    // none; the caller then does every step.
    const int threads = std::clamp(static_cast<int>(std::thread::hardware_concurrency()), 1, 8);
    for (int i = 1; i < threads; ++i) RunBeside([this] { Help(); });
  }

  void Help() {
    ::pthread_setname_np(::pthread_self(), "helper");
    // RunBeside has set it, but a step that calls Run from here should get help too.
    isBeside = false;
    std::unique_lock lock(m_lock);
    while (true) {
      const auto open = std::ranges::find_if(m_batches, [](const Batch* batch) { return batch->next < batch->count; });
      if (open == m_batches.end()) {
        m_changed.wait(lock);
      } else {
        Work(**open, lock);
      }
    }
  }

  void Work(Batch& batch, std::unique_lock<std::mutex>& lock) {
    ++batch.busy;
    while (batch.next < batch.count) {
      // Taken under the lock, so each number goes to one thread only.
      const int i = batch.next++;
      lock.unlock();
      Log::Guard("thread", [&] { batch.step(i); });
      lock.lock();
    }
    if (--batch.busy == 0) m_done.notify_all();
  }

  std::mutex m_lock;
  std::condition_variable m_changed, m_done;
  std::vector<Batch*> m_batches;
};

}  // namespace

void RunBeside(std::function<void()> action) {
  std::thread([action = std::move(action)]() mutable {
    isBeside = true;
    Log::Guard("thread", action);
    Log::Guard("thread", [&] { action = nullptr; });
  }).detach();
}

void RunTogether(int count, const std::function<void(int)>& step) { Helpers::Get().Run(count, step); }

void RunInBands(int first, int end, int band, const std::function<void(int, int)>& step) {
  // Rounded up: 0 to 10 in bands of 4 makes (10 + 3) / 4 = 3 calls, for 0-4, 4-8 and 8-10. The
  // band must be above 0.
  RunTogether((end - first + band - 1) / band, [&](int i) {
    const int from = first + i * band;
    step(from, std::min(from + band, end));
  });
}

bool PeriodicTimer::Start(double everySeconds, std::function<void()> action, double pause) {
  const std::scoped_lock lock(m_lock);
  if (m_stopped) return false;
  // Each start has a flag of its own, shared with its thread: a Start right after Stop can't
  // revive the old thread, and the flag outlasts the timer object.
  const auto stopped = std::make_shared<std::atomic<bool>>(false);
  RunBeside(
      [stopped, start = Clock::Elapsed() + pause, step = std::max(everySeconds, 0.001), action = std::move(action)] {
        // Counted from the planned time, not from the action's end, so delays don't add up: a
        // start at 2 with steps of 0.5 aims at 2, 2.5 and 3.
        for (double next = start;; next += step) {
          Clock::Wait(next, *stopped);
          if (*stopped) return;
          Log::Guard("timer", action);
        }
      });
  m_stopped = stopped;
  return true;
}

// Doesn't wait for the thread: an action under way may still be running when this returns.
bool PeriodicTimer::Stop() {
  const std::scoped_lock lock(m_lock);
  if (!m_stopped) return false;
  *m_stopped = true;
  m_stopped = nullptr;
  Clock::Wake();
  return true;
}

bool PeriodicTimer::running() const {
  const std::scoped_lock lock(m_lock);
  return m_stopped != nullptr;
}

}  // namespace engine
