// Callbacks that can be combined, compared and taken apart again.
//
//   button->onClick = {this, &ViewTiny_Set::Out};          a method; ends with its object
//   button->onClick += {this, [this] { Refresh(); }};      a lambda that uses its object; ends with it too
//   prompt->Show(text, [id] { Buy(id); });                 a bare lambda captures values only
//
// The parts run in the order of adding over a snapshot. A part whose target was destroyed before the call is dropped.
// `-=` takes out the last part with the same target and method; a lambda is removed through the variable that keeps
// its callback. A part that throws ends the call there, and the failure reaches the caller.
#pragma once

#include <array>
#include <concepts>
#include <cstring>
#include <memory>
#include <type_traits>
#include <vector>

#include "engine/life.h"

namespace engine {

class Routine;

// What callbacks of all signatures have in common; compiled once.
class CallbackParts {
 public:
  explicit operator bool() const { return m_parts && !m_parts->empty(); }
  bool empty() const { return !*this; }
  std::size_t size() const { return m_parts ? m_parts->size() : 0; }
  // Whether any part's target is this object.
  bool Targets(const Tracked* object) const;
  // The class of the last part's target, for log lines.
  std::string name() const;

 protected:
  struct AnyPart {
    virtual ~AnyPart() {
      if (life) life->Release();
    }

    Life* life = nullptr;                    // of a tracked target
    const void* target = nullptr;            // of any other
    const std::type_info* type = nullptr;    // the target's class, or the function's
    const std::type_info* kind = nullptr;    // the method's type
    std::array<unsigned char, 16> method{};  // its bytes; none for lambdas, which are the same only as themselves
  };
  using List = std::vector<std::shared_ptr<const AnyPart>>;

  void Begin(const AnyPart* part);  // takes it
  void Append(const CallbackParts& other);
  void Remove(const CallbackParts& other);
  bool Equals(const CallbackParts& other) const;
  // The parts to run, without those whose target is absent, or gone.
  std::shared_ptr<const List> Living(std::atomic<bool> Life::* dead) const;

 private:
  mutable std::shared_ptr<const List> m_parts;
};

template <class Signature>
class Callback;

template <class R, class... Args>
class Callback<R(Args...)> : public CallbackParts {
 public:
  using Result = R;

  Callback() = default;
  Callback(std::nullptr_t) {}

  // A method of an object. The first form chooses among overloads.
  template <class T, class C>
    requires std::is_base_of_v<C, T>
  Callback(T* target, R (C::*method)(Args...)) {
    Begin(new MethodPart<T, R (C::*)(Args...)>(target, method));
  }
  template <class T, class F>
  Callback(T* target, F operation) {
    Begin(new MethodPart<T, F>(target, std::move(operation)));
  }
  template <class T, class C>
    requires std::is_base_of_v<C, T>
  Callback(const Ref<T>& target, R (C::*method)(Args...)) : Callback(&*target, method) {}
  template <class T, class F>
  Callback(const Ref<T>& target, F operation) : Callback(&*target, std::move(operation)) {}

  // A function or a bare lambda.
  template <class F>
    requires(!std::is_base_of_v<Callback, std::decay_t<F>> &&
             (std::is_invocable_v<std::decay_t<F>&, Args...> || std::is_invocable_v<std::decay_t<F>&>))
  Callback(F&& function) {
    using Plain = std::decay_t<F>;
    if constexpr (std::is_pointer_v<Plain> || requires { static_cast<bool>(function); }) {
      if (!function) return;
    }
    Begin(new FreePart<Plain>(std::forward<F>(function)));
  }

  // Runs all parts and gives the last one's result; without parts a neutral value.
  R operator()(Args... args) const { return RunParts(Living(&Life::absent), args...); }
  // The same for an object's own last events: parts run as long as their target still works, to the end of the frame
  // in which it was destroyed.
  R RunLast(Args... args) const { return RunParts(Living(&Life::gone), args...); }

  Callback& operator+=(const Callback& other) {
    Append(other);
    return *this;
  }
  Callback& operator-=(const Callback& other) {
    Remove(other);
    return *this;
  }
  friend Callback operator+(Callback a, const Callback& b) { return a += b; }
  friend Callback operator-(Callback a, const Callback& b) { return a -= b; }
  friend bool operator==(const Callback& a, const Callback& b) { return a.Equals(b); }

 private:
  struct Part : AnyPart {
    virtual R Run(Args... args) const = 0;
  };

  template <class F, class... Before>
  static R Fit(F& function, Before... before, Args... args) {
    if constexpr (std::is_invocable_v<F&, Before..., Args...>) {
      return static_cast<R>(std::invoke(function, before..., args...));
    } else {
      return static_cast<R>(std::invoke(function, before...));
    }
  }

  template <class F>
  struct FreePart : Part {
    template <class G>
    explicit FreePart(G&& given) : function(std::forward<G>(given)) {
      this->type = &typeid(F);
      if constexpr (std::is_pointer_v<F>) {
        this->kind = &typeid(F);
        std::memcpy(this->method.data(), &function, sizeof function);
      }
    }
    R Run(Args... args) const override { return Fit<F>(function, args...); }
    mutable F function;
  };

  template <class T, class F>
  struct MethodPart : Part {
    MethodPart(T* object, F given) : object(object), operation(std::move(given)) {
      this->type = &typeid(*object);
      if constexpr (std::is_base_of_v<Tracked, T>) {
        this->life = object->Tracked::life();
        this->life->Hold();
      } else {
        this->target = object;
      }
      if constexpr (std::is_member_function_pointer_v<F>) {
        this->kind = &typeid(R(Args...));
        std::memcpy(this->method.data(), &operation, sizeof operation);
      }
    }
    R Run(Args... args) const override {
      if constexpr (std::is_member_function_pointer_v<F>) {
        if constexpr (std::is_invocable_v<F&, T*, Args...>) {
          return Hand<std::invoke_result_t<F&, T*, Args...>>([&] { return std::invoke(operation, object, args...); });
        } else {
          return Hand<std::invoke_result_t<F&, T*>>([&] { return std::invoke(operation, object); });
        }
      } else if constexpr (std::is_invocable_v<F&, Args...>) {
        return Hand<std::invoke_result_t<F&, Args...>>([&] { return std::invoke(operation, args...); });
      } else {
        return Hand<std::invoke_result_t<F&>>([&] { return std::invoke(operation); });
      }
    }
    // A method that waits is started on its object.
    template <class Got, class Call>
    R Hand(Call&& call) const {
      if constexpr (std::is_same_v<Got, Routine>) {
        StartRoutine(object, call());
      } else {
        return static_cast<R>(call());
      }
    }
    T* object;
    mutable F operation;
  };

  // Nothing of this object is used once the first part runs.
  static R RunParts(const std::shared_ptr<const List>& parts, Args... args) {
    if (!parts || parts->empty()) return R();
    for (std::size_t i = 0; i + 1 < parts->size(); ++i) static_cast<const Part&>(*(*parts)[i]).Run(args...);
    return static_cast<const Part&>(*parts->back()).Run(args...);
  }
};

// Calls one-shot callbacks: takes the callback out first, so that it may set a new one or destroy its owner.
template <class R, class... Args, class... Given>
R RunOnce(Callback<R(Args...)>& callback, Given&&... args) {
  const Callback<R(Args...)> now = std::exchange(callback, nullptr);
  return now(std::forward<Given>(args)...);
}

}  // namespace engine
