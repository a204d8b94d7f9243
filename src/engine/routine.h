// Routines: operations that go on over several frames.
//
//   Routine ViewTiny_Set::Open() {
//     co_await Seconds(0.3F);        a length of game time; RealSeconds ignores the time scale
//     co_await Slide();              another routine, inside this one
//     co_await NextFrame();
//   }
//   start(Open());                   runs it at once up to its first wait; Open() alone runs nothing
//
// A routine belongs to the component that started it and ends when its node is deactivated or destroyed; a member
// routine ends with its own object too. When it is stopped its locals are destroyed, so guards give back what it held.
// Parameters are values: a pointer or reference may be dead after the first wait. Lambdas are never routines.
#pragma once

#include <coroutine>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/life.h"

namespace engine {

class Component;
class Node;
class Routine;

// Waits. All of them end on a later frame, also those of no length.
struct NextFrame {};
struct EndOfFrame {};
struct NextStep {};  // the next physics step
struct Seconds {
  explicit Seconds(float seconds) : seconds(seconds) {}
  float seconds;
};
struct RealSeconds {
  explicit RealSeconds(float seconds) : seconds(seconds) {}
  float seconds;
};

namespace detail {
struct RoutineState;
using RoutinePtr = std::shared_ptr<RoutineState>;
}  // namespace detail

// Something that will be over: a tween, a load, a request. Routines wait for it with `co_await`; several may.
class Ending {
 public:
  Ending();
  bool over() const;
  // Also for what failed, was stopped or lost its target: those who wait go on in any case.
  void End() const;

 private:
  friend class Routine;
  struct State;
  std::shared_ptr<State> m_state;
};

// A started routine. It can be waited for, and stopped, also from inside: it then runs on to its next wait.
class RoutineHandle {
 public:
  RoutineHandle() = default;
  explicit RoutineHandle(detail::RoutinePtr state) : m_state(std::move(state)) {}
  bool over() const;
  void Stop() const;
  const std::string& name() const;

 private:
  friend class Routine;
  detail::RoutinePtr m_state;
};

class [[nodiscard("a routine does nothing until it is started or waited for")]] Routine {
 public:
  class promise_type;

  Routine() = default;  // one that is over at once
  Routine(Routine&&) noexcept = default;
  Routine& operator=(Routine&&) noexcept = default;

  // What `co_await` makes of each kind of wait.
  struct Wait {
    bool await_ready() const noexcept { return false; }
    void await_suspend(std::coroutine_handle<>) const noexcept {}
    void await_resume() const noexcept {}
  };

  class promise_type {
   public:
    promise_type() = default;
    template <class First, class... Rest>
    explicit promise_type(First& first, Rest&...) : m_self(Self(first)) {}

    Routine get_return_object();
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception();

    Wait await_transform(NextFrame);
    Wait await_transform(EndOfFrame);
    Wait await_transform(NextStep);
    Wait await_transform(Seconds wait);
    Wait await_transform(RealSeconds wait);
    Wait await_transform(Routine routine);
    Wait await_transform(const RoutineHandle& routine);
    Wait await_transform(const Ending& ending);
    // A tween, a load, a request: whatever tells its ending.
    template <class T>
      requires requires(const T& thing) { Ending(thing.ending()); }
    Wait await_transform(const T& thing) {
      return await_transform(Ending(thing.ending()));
    }
    template <class T>
      requires requires(const T& thing) { Ending(thing->ending()); }
    Wait await_transform(const T& thing) {
      return thing ? await_transform(Ending(thing->ending())) : await_transform(NextFrame());
    }

   private:
    friend class Routine;
    template <class T>
    static Tracked* Self(T& first) {
      if constexpr (std::is_base_of_v<Tracked, T>) {
        return &first;
      } else {
        return nullptr;
      }
    }
    Ref<Tracked> m_self;
    detail::RoutineState* m_state = nullptr;
  };

 private:
  friend class Component;
  explicit Routine(detail::RoutinePtr state) : m_state(std::move(state)) {}
  detail::RoutinePtr m_state;
};

// Starts a routine on a component; callbacks do this with methods that wait.
void StartRoutine(Component* owner, Routine routine);

namespace detail {

template <class T>
constexpr bool isValue = !std::is_reference_v<T> && !std::is_pointer_v<T> && !std::is_same_v<T, std::string_view>;

template <class... Parameters>
struct RoutineParameters {
  static constexpr bool good = (isValue<Parameters> && ...);
};
// The object of a member routine arrives as a reference.
template <class First, class... Rest>
struct RoutineParameters<First&, Rest...> {
  static constexpr bool good = std::is_base_of_v<Tracked, First> && !std::is_const_v<First> && (isValue<Rest> && ...);
};

}  // namespace detail
}  // namespace engine

template <class... Parameters>
struct std::coroutine_traits<engine::Routine, Parameters...> {
  static_assert(engine::detail::RoutineParameters<Parameters...>::good,
                "Parameters of a routine are values (a Ref or Ptr in place of a pointer or reference), "
                "and its object is a component or another Tracked one.");
  using promise_type = engine::Routine::promise_type;
};
