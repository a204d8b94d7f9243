// Work beside the main thread.
#pragma once

#include <atomic>
#include <functional>
#include <memory>
#include <mutex>

namespace engine {

// Runs on a thread of its own that nobody waits for, also not when the program ends: what the action uses, it holds by
// value or as a std::shared_ptr. An exception is logged.
void RunBeside(std::function<void()> action);

// Runs step(0) to step(count - 1), several of them at a time, and returns when all are done. Exceptions are logged.
// What runs beside does all by itself and leaves the other cores to the frames.
void RunTogether(int count, const std::function<void(int)>& step);
// The same for what lies from `first` to before `end`, in parts of `band` each: step(from, to).
void RunInBands(int first, int end, int band, const std::function<void(int, int)>& step);

// Runs an action on a thread of its own: at once or after a pause, then in even steps by the program's clock, and never
// two runs at a time. Any thread may start and stop it.
class PeriodicTimer {
 public:
  PeriodicTimer() = default;
  ~PeriodicTimer() { Stop(); }
  PeriodicTimer(const PeriodicTimer&) = delete;
  PeriodicTimer& operator=(const PeriodicTimer&) = delete;

  // False, and nothing changes, when it is running already.
  bool Start(double everySeconds, std::function<void()> action, double pause = 0);
  // No run begins any more. One that is under way goes on, and is not waited for; it may be the caller.
  bool Stop();
  bool running() const;

 private:
  mutable std::mutex m_lock;
  std::shared_ptr<std::atomic<bool>> m_stopped;
};

}  // namespace engine
