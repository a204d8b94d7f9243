// Slots by which scripts replace operations of the game. The first line of a hookable operation is
//
//   SCRIPT_HOOK(zq_GameData, GetFish, id);                   a static one
//   SCRIPT_HOOK(PreStart, Logined, this, text);              a method: its object first
//   SCRIPT_HOOK_ROUTINE(PreStart, LoadScene, this, name);    a routine: the script waits by coroutine.yield(seconds)
//   SCRIPT_HOOK_CONSTRUCTOR(PreStart);                       scripts call it by the name of the class
//
// While the slot is empty that costs one test. Else the script's function gets the arguments, and its result is the
// operation's; if it wants the operation itself, it empties the slot meanwhile. Scripts see lists as tables; records,
// maps and components as handles with their listed members. Lists and maps are copies: one that a script has changed
// has to be set anew.
//
// A class's .cpp lists the class-wide values that scripts read and set by their names: `zq_GameData.ActHeroLv = 20`.
//
//   SCRIPT_VALUES(zq_GameData, ListFish, ActHeroLv);
#pragma once

#include <array>
#include <initializer_list>
#include <span>
#include <string>
#include <string_view>
#include <tuple>
#include <type_traits>
#include <vector>

#include "engine/fields.h"
#include "engine/routine.h"

namespace engine {

struct ScriptState;

// A value of the game's on its way to a script.
struct ScriptValue {
  const ValueType* type;
  const void* value;
};

// A script's call of an operation of the game.
class ScriptCall {
 public:
  explicit ScriptCall(void* state) : m_state(state) {}
  void Take(int index, const ValueType& type, void* value) const;
  void Give(const ValueType& type, const void* value);
  int results() const { return m_results; }

 private:
  void* m_state;
  int m_results = 0;
};

class HookSlot {
 public:
  using Invoke = void (*)(ScriptCall& call);
  HookSlot(const char* owner, const char* operation, Invoke invoke);

  bool filled() const { return m_function != 0; }
  const char* owner() const { return m_owner; }          // "zq_GameData"
  const char* operation() const { return m_operation; }  // "GetFish"
  Invoke invoke() const { return m_invoke; }             // the operation itself, for scripts; null when it has none

  static HookSlot* Find(std::string_view owner, std::string_view operation);
  // All slots of a class, or of all.
  static std::vector<HookSlot*> All(std::string_view owner = "");

  // Runs the script's function; the result is not touched when it gives none.
  void Call(std::span<const ScriptValue> arguments, const ValueType* type, void* result) const;
  Routine Wait(std::span<const ScriptValue> arguments) const;

 private:
  friend struct ScriptState;
  const char* m_owner;
  const char* m_operation;
  Invoke m_invoke;
  HookSlot* m_next;
  ScriptState* m_script = nullptr;
  int m_function = 0;
};

// A class-wide value that scripts reach by its name.
struct ClassValue {
  const char* name;
  const ValueType* type;
  void* (*place)();
  bool isVariable;  // what a function gives can only be read

  // Null when the class doesn't list it.
  static const ClassValue* Find(std::string_view owner, std::string_view name);
};

namespace detail {

// What stands for a parameter or result while a script has it: texts for views of them, references to tracked objects
// for pointers.
template <class T>
struct Stored {
  using Type = std::remove_cvref_t<T>;
};
template <class T>
  requires std::is_same_v<std::remove_cvref_t<T>, std::string_view> ||
           std::is_same_v<std::remove_cvref_t<T>, const char*>
struct Stored<T> {
  using Type = std::string;
};
template <class T>
  requires std::is_pointer_v<std::remove_cvref_t<T>> && (!std::is_same_v<std::remove_cvref_t<T>, const char*>)
struct Stored<T> {
  using Target = std::remove_const_t<std::remove_pointer_t<std::remove_cvref_t<T>>>;
  using Type = std::conditional_t<std::is_base_of_v<Tracked, Target>, Ref<Target>, std::optional<Target>>;
};

template <class T>
typename Stored<T>::Type Store(const T& value) {
  if constexpr (std::is_pointer_v<T> && !std::is_same_v<T, const char*>) {
    using Target = std::remove_const_t<std::remove_pointer_t<T>>;
    if constexpr (std::is_base_of_v<Tracked, Target>) {
      return const_cast<Target*>(value);
    } else {
      return value ? typename Stored<T>::Type(*value) : std::nullopt;
    }
  } else {
    return typename Stored<T>::Type(value);
  }
}

// Back to the parameter's or result's own type; what is stored outlives it.
template <class T, class Kept>
T Restore(Kept& stored) {
  if constexpr (std::is_pointer_v<T> && std::is_same_v<typename Stored<T>::Type, Kept>) {
    if constexpr (std::is_same_v<T, const char*>) {
      return stored.c_str();
    } else if constexpr (requires { stored.has_value(); }) {
      return stored ? &*stored : nullptr;
    } else {
      return stored.get();
    }
  } else if constexpr (std::is_rvalue_reference_v<T>) {
    return std::move(stored);
  } else {
    return stored;
  }
}

template <class Signature>
struct Method;
template <class R, class... A>
struct Method<R (*)(A...)> {
  using Result = R;
  using Target = void;
  using Parameters = std::tuple<A...>;
};
template <class R, class C, class... A>
struct Method<R (C::*)(A...)> {
  using Result = R;
  using Target = C;
  using Parameters = std::tuple<A...>;
};
template <class R, class C, class... A>
struct Method<R (C::*)(A...) const> : Method<R (C::*)(A...)> {};

template <class R>
void GiveResult(ScriptCall& call, const R& result) {
  const auto stored = Store(result);
  call.Give(ValueTypeOf<std::remove_const_t<decltype(stored)>>(), &stored);
}

template <auto method, class R, class C, class... A, std::size_t... I>
void InvokeWith(ScriptCall& call, std::tuple<A...>*, std::index_sequence<I...>) {
  constexpr int first = std::is_void_v<C> ? 1 : 2;
  std::tuple<typename Stored<A>::Type...> stored;
  (call.Take(first + static_cast<int>(I), ValueTypeOf<typename Stored<A>::Type>(), &std::get<I>(stored)), ...);
  const auto run = [&]() -> R {
    if constexpr (std::is_void_v<C>) {
      return method(Restore<A>(std::get<I>(stored))...);
    } else {
      Ref<C> object;
      call.Take(1, ValueTypeOf<Ref<C>>(), &object);
      return ((*object).*method)(Restore<A>(std::get<I>(stored))...);
    }
  };
  if constexpr (std::is_void_v<R>) {
    run();
  } else {
    GiveResult<std::remove_cvref_t<R>>(call, run());
  }
}

template <auto method>
void InvokeMethod(ScriptCall& call) {
  using Its = Method<decltype(method)>;
  using Parameters = typename Its::Parameters;
  InvokeWith<method, typename Its::Result, typename Its::Target>(
      call, static_cast<Parameters*>(nullptr), std::make_index_sequence<std::tuple_size_v<Parameters>>());
}

template <auto method>
constexpr HookSlot::Invoke InvokeOf() {
  if constexpr (std::is_null_pointer_v<decltype(method)>) {
    return nullptr;
  } else if constexpr (std::is_same_v<typename Method<decltype(method)>::Result, Routine>) {
    return nullptr;
  } else {
    return &InvokeMethod<method>;
  }
}

// One for each hookable operation; `Name` is a type of its own, so its slot is there before the program begins.
template <class Name, auto method = nullptr>
struct Hook {
  static HookSlot slot;

  template <class R, class... A>
  static R Run(const A&... arguments) {
    return RunStored<R>(Store(arguments)...);
  }
  template <class... A>
  static Routine Wait(const A&... arguments) {
    return WaitStored(Store(arguments)...);
  }

 private:
  template <class R, class... A>
  static R RunStored(const A&... arguments) {
    const std::array<ScriptValue, sizeof...(A)> values{{{&ValueTypeOf<A>(), &arguments}...}};
    if constexpr (std::is_void_v<R>) {
      slot.Call(values, nullptr, nullptr);
    } else {
      using Kept = typename Stored<R>::Type;
      if constexpr (std::is_same_v<R, Kept>) {
        Kept result{};
        slot.Call(values, &ValueTypeOf<Kept>(), &result);
        return result;
      } else {
        // The caller gets a reference or a view: what it shows stays until the next call.
        static Kept kept;
        Kept result{};
        slot.Call(values, &ValueTypeOf<Kept>(), &result);
        kept = std::move(result);
        return Restore<R>(kept);
      }
    }
  }
  template <class... A>
  static Routine WaitStored(const A&... arguments) {
    const std::array<ScriptValue, sizeof...(A)> values{{{&ValueTypeOf<A>(), &arguments}...}};
    return slot.Wait(values);
  }
};
template <class Name, auto method>
HookSlot Hook<Name, method>::slot(Name::Owner(), Name::Operation(), InvokeOf<method>());

template <auto member>
ClassValue ListedValue(const char* name) {
  if constexpr (requires { member(); }) {
    using Value = std::remove_cvref_t<decltype(member())>;
    return {name, &ValueTypeOf<Value>(), []() -> void* { return const_cast<Value*>(&member()); }, false};
  } else {
    using Value = std::remove_pointer_t<decltype(member)>;
    return {name, &ValueTypeOf<Value>(), []() -> void* { return member; }, true};
  }
}
bool EnterValues(const char* owner, std::initializer_list<ClassValue> values);

}  // namespace detail

#define ENGINE_HOOK(C, operation, ...)                              \
  struct HookName_ {                                                \
    static constexpr const char* Owner() { return #C; }             \
    static constexpr const char* Operation() { return #operation; } \
  };                                                                \
  using Hook_ = ::engine::detail::Hook<HookName_ __VA_OPT__(, ) __VA_ARGS__>

#define SCRIPT_HOOK(C, operation, ...)      \
  ENGINE_HOOK(C, operation, &C::operation); \
  if (Hook_::slot.filled()) [[unlikely]]    \
  return Hook_::template Run<typename ::engine::detail::Method<decltype(&C::operation)>::Result>(__VA_ARGS__)

#define SCRIPT_HOOK_ROUTINE(C, operation, ...) \
  ENGINE_HOOK(C, operation);                   \
  if (Hook_::slot.filled()) [[unlikely]] {     \
    co_await Hook_::Wait(__VA_ARGS__);         \
    co_return;                                 \
  }

#define SCRIPT_HOOK_CONSTRUCTOR(C)         \
  ENGINE_HOOK(C, C);                       \
  if (Hook_::slot.filled()) [[unlikely]] { \
    Hook_::template Run<void>(this);       \
    return;                                \
  }

#define ENGINE_VALUE(C, member) ::engine::detail::ListedValue<&C::member>(#member),
#define SCRIPT_VALUES(C, ...)                                           \
  [[maybe_unused]] static const bool ENGINE_CAT(values_, __COUNTER__) = \
      ::engine::detail::EnterValues(#C, {ENGINE_EACH(ENGINE_VALUE, C, __VA_ARGS__)})

}  // namespace engine
