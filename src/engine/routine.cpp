/*
 * Runs coroutines in step with the frame. Each co_await records a Waiting with a fresh ticket, in
 * a list of the Scheduler or in that of the routine or Ending it waits for, and the coroutine
 * sleeps until Run, RunAtStep or RunAtEndOfFrame takes the entry out and resumes it. When a
 * routine or Ending is over, its waiters move to the ready list instead of being resumed on the
 * spot. There are no locks, so all of it must stay on one thread.
 */
#include "engine/routine.h"

#include <algorithm>

#include "engine/log.h"
#include "engine/object.h"
#include "engine/stage.h"
#include "engine/time.h"

namespace engine {

namespace {

// One wait of one routine. It counts only while the routine is still at that wait.
struct Waiting {
  detail::RoutinePtr routine;
  std::uint64_t ticket;
  std::int64_t frame;  // in which it began
  double due;          // for lengths of time
};

}  // namespace

// Owns the coroutine frame, while the promise inside the frame points back without owning. A
// routine that is dropped before it ends loses its frame in the destructor.
struct detail::RoutineState : std::enable_shared_from_this<RoutineState> {
  std::coroutine_handle<Routine::promise_type> frame;
  Ref<Component> owner;
  Ref<Tracked> self;  // whose method it is
  std::string name;
  RoutinePtr inner;  // the one it waits for inside itself
  bool running = false, stopped = false, over = false;
  std::uint64_t ticket = 0;
  std::vector<Waiting> waiting;  // for its end

  ~RoutineState() {
    if (frame) frame.destroy();
  }
};

struct Ending::State {
  bool over = false;
  std::vector<Waiting> waiting;
};

namespace {

using detail::RoutinePtr;
using detail::RoutineState;

struct Scheduler {
  std::vector<Waiting> nextFrame, gameTime, realTime, endOfFrame, nextStep;
  std::vector<Waiting> ready;  // what they waited for is over
  std::uint64_t tickets = 0;

  static Scheduler& Get() {
    static Scheduler& scheduler = *new Scheduler;
    return scheduler;
  }
};

// The new ticket makes an older entry of this routine void, in whatever list it stands.
Waiting WaitOf(RoutineState* state, double due = 0) {
  state->ticket = ++Scheduler::Get().tickets;
  return {state->shared_from_this(), state->ticket, Time::frame(), due};
}

void Stop(const RoutinePtr& state);

void Finish(const RoutinePtr& state) {
  if (state->over) return;
  // Set first, because destroying the frame runs destructors of its locals, which may call Stop on
  // this routine again.
  state->over = true;
  if (const RoutinePtr inner = std::exchange(state->inner, nullptr)) Stop(inner);
  if (const auto frame = std::exchange(state->frame, nullptr)) frame.destroy();
  for (Waiting& waiting : std::exchange(state->waiting, {})) Scheduler::Get().ready.push_back(std::move(waiting));
}

void Stop(const RoutinePtr& state) {
  if (state->over) return;
  state->stopped = true;
  // A coroutine cannot be destroyed while its code runs. One that stops itself therefore goes on
  // to its next co_await, and Run finishes it there.
  if (!state->running) Finish(state);
}

void Run(const RoutinePtr& state) {
  state->running = true;
  state->frame.resume();
  state->running = false;
  if (state->stopped || state->frame.done()) Finish(state);
}

void RunAll(std::vector<Waiting>& due) {
  std::ranges::sort(due, {}, &Waiting::ticket);  // in the order in which they began to wait
  for (const Waiting& waiting : due) {
    const RoutinePtr state = waiting.routine;
    if (state->over || state->ticket != waiting.ticket) continue;
    // The inner routine is no longer waited for. If it stayed here, the end of this one would stop
    // it.
    state->inner = nullptr;
    const bool orphan = state->self.life() && state->self.life()->gone;
    if (orphan) {
      Stop(state);
    } else {
      Run(state);
    }
  }
}

void TakeDue(std::vector<Waiting>& list, std::vector<Waiting>& due, double now) {
  std::size_t kept = 0;
  for (std::size_t i = 0; i < list.size(); ++i) {
    // What began in this frame stays, so even a wait of 0 seconds lasts until the next frame. For
    // nextFrame, due and now are both 0 and the frame number alone decides.
    const bool later = list[i].frame >= Time::frame() || list[i].due > now;
    if (!later) {
      // Kept entries close up in place: with A due and B and C not, B moves to 0 and C to 1, and
      // the resize cuts off the rest.
      due.push_back(std::move(list[i]));
    } else if (kept++ != i) {
      list[kept - 1] = std::move(list[i]);
    }
  }
  list.resize(kept);
}

void RunReady() {
  // Lets a chain end in one frame: if A waits for B and B for C, the end of C resumes B in one
  // round, and the end of B resumes A in the next.
  while (!Scheduler::Get().ready.empty()) {
    std::vector<Waiting> due = std::exchange(Scheduler::Get().ready, {});
    RunAll(due);
  }
}

}  // namespace

// --- Steps of the frame

void Routines::Run() {
  constexpr double hair = 1e-6;  // sums of frame times fall a little short
  Scheduler& scheduler = Scheduler::Get();
  std::vector<Waiting> due = std::exchange(scheduler.ready, {});
  TakeDue(scheduler.nextFrame, due, 0);
  TakeDue(scheduler.gameTime, due, Time::game() + hair);
  TakeDue(scheduler.realTime, due, Time::real() + hair);
  // All lists run as one, so tickets 7 and 9 from nextFrame and 8 from gameTime resume as 7, 8, 9.
  RunAll(due);
  RunReady();
}

void Routines::RunAtStep() {
  // The list is swapped out first, so a routine that waits for another step lands in the new list
  // and is not resumed twice in this one.
  std::vector<Waiting> due = std::exchange(Scheduler::Get().nextStep, {});
  RunAll(due);
}

void Routines::RunAtEndOfFrame() {
  std::vector<Waiting> due = std::exchange(Scheduler::Get().endOfFrame, {});
  RunAll(due);
}

// --- Waits

Routine Routine::promise_type::get_return_object() {
  auto state = std::make_shared<RoutineState>();
  state->frame = std::coroutine_handle<promise_type>::from_promise(*this);
  state->self = m_self;
  m_state = state.get();
  return Routine(std::move(state));
}

// The error ends here: the coroutine counts as done, and those who wait for it go on as after a
// normal end.
void Routine::promise_type::unhandled_exception() {
  const Component* owner = m_state->owner.get();
  const std::string who = owner ? " of " + TypeNameOf(typeid(*owner)) : "";
  Log::Error("routine " + m_state->name + who + ": " + Log::Failure());
}

Routine::Wait Routine::promise_type::await_transform(NextFrame) {
  Scheduler::Get().nextFrame.push_back(WaitOf(m_state));
  return {};
}
Routine::Wait Routine::promise_type::await_transform(EndOfFrame) {
  Scheduler::Get().endOfFrame.push_back(WaitOf(m_state));
  return {};
}
Routine::Wait Routine::promise_type::await_transform(NextStep) {
  Scheduler::Get().nextStep.push_back(WaitOf(m_state));
  return {};
}
Routine::Wait Routine::promise_type::await_transform(Seconds wait) {
  Scheduler::Get().gameTime.push_back(WaitOf(m_state, Time::game() + static_cast<double>(wait.seconds)));
  return {};
}
Routine::Wait Routine::promise_type::await_transform(RealSeconds wait) {
  Scheduler::Get().realTime.push_back(WaitOf(m_state, Time::real() + static_cast<double>(wait.seconds)));
  return {};
}

Routine::Wait Routine::promise_type::await_transform(Routine routine) {
  const RoutinePtr inner = std::exchange(routine.m_state, nullptr);
  if (!inner) return await_transform(NextFrame());
  inner->owner = m_state->owner;
  if (inner->name.empty()) inner->name = m_state->name;
  // The inner routine runs at once up to its first wait. If that already ends it, the outer one
  // still waits a frame. Otherwise it is kept as inner, so that stopping the outer one stops it
  // too.
  engine::Run(inner);
  if (inner->over) return await_transform(NextFrame());
  m_state->inner = inner;
  inner->waiting.push_back(WaitOf(m_state));
  return {};
}

Routine::Wait Routine::promise_type::await_transform(const RoutineHandle& routine) {
  if (routine.over()) return await_transform(NextFrame());
  // Unlike an inner routine, this one runs on when the waiter is stopped.
  routine.m_state->waiting.push_back(WaitOf(m_state));
  return {};
}

Routine::Wait Routine::promise_type::await_transform(const Ending& ending) {
  if (ending.over()) return await_transform(NextFrame());
  ending.m_state->waiting.push_back(WaitOf(m_state));
  return {};
}

Ending::Ending() : m_state(std::make_shared<State>()) {}
bool Ending::over() const { return m_state->over; }
void Ending::End() const {
  m_state->over = true;
  for (Waiting& waiting : std::exchange(m_state->waiting, {})) Scheduler::Get().ready.push_back(std::move(waiting));
}

bool RoutineHandle::over() const { return !m_state || m_state->over; }
void RoutineHandle::Stop() const {
  if (m_state) engine::Stop(m_state);
}
const std::string& RoutineHandle::name() const {
  static const std::string none;
  return m_state ? m_state->name : none;
}

// --- Owners

RoutineHandle Component::start(Routine routine, std::string_view name) {
  const RoutinePtr state = std::exchange(routine.m_state, nullptr);
  if (!state) return {};
  if (!m_node || !m_node->active()) {
    Log::Warning(TypeNameOf(typeid(*this)) + " is not active, so its routine " + std::string(name) + " does not start");
    return {};
  }
  state->owner = this;
  state->name = name;
  std::erase_if(m_routines, [](const RoutineHandle& handle) { return handle.over(); });
  // Entered before the first run, because the routine may call StopAll or Stop with its own name
  // before its first wait.
  m_routines.push_back(RoutineHandle(state));
  engine::Run(state);
  return RoutineHandle(state);
}

void Component::Stop(std::string_view routineName) {
  // A copy, since stopping destroys locals of the routine, whose destructors may change
  // m_routines.
  const std::vector<RoutineHandle> routines = m_routines;
  for (const RoutineHandle& routine : routines) {
    if (routine.name() == routineName) routine.Stop();
  }
}

void Component::StopAll() {
  const std::vector<RoutineHandle> routines = std::exchange(m_routines, {});
  for (const RoutineHandle& routine : routines) routine.Stop();
}

void StartRoutine(Component* owner, Routine routine) { owner->start(std::move(routine)); }

}  // namespace engine
