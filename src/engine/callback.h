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

template <class Signature>
class Callback;

template <class R, class... Args>
class Callback<R(Args...)> {
 public:
  using Result = R;

  Callback() = default;
  Callback(std::nullptr_t) {}

  // A method of an object. The first form chooses among overloads.
  template <class T, class C>
    requires std::is_base_of_v<C, T>
  Callback(T* target, R (C::*method)(Args...)) : Callback(Method(target, method)) {}
  template <class T, class F>
  Callback(T* target, F operation) : Callback(Method(target, std::move(operation))) {}
  template <class T, class C>
    requires std::is_base_of_v<C, T>
  Callback(const Ref<T>& target, R (C::*method)(Args...)) : Callback(Method(&*target, method)) {}
  template <class T, class F>
  Callback(const Ref<T>& target, F operation) : Callback(Method(&*target, std::move(operation))) {}

  // A function or a bare lambda.
  template <class F>
    requires(!std::is_base_of_v<Callback, std::decay_t<F>> &&
             (std::is_invocable_v<std::decay_t<F>&, Args...> || std::is_invocable_v<std::decay_t<F>&>))
  Callback(F&& function) {
    using Plain = std::decay_t<F>;
    if constexpr (std::is_pointer_v<Plain> || requires { static_cast<bool>(function); }) {
      if (!function) return;
    }
    Add(std::make_shared<FreePart<Plain>>(std::forward<F>(function)));
  }

  explicit operator bool() const { return m_parts && !m_parts->empty(); }
  bool empty() const { return !*this; }
  std::size_t size() const { return m_parts ? m_parts->size() : 0; }

  // Runs all parts and gives the last one's result; without parts a neutral value.
  R operator()(Args... args) const {
    DropDead([](const Life& life) { return life.absent.load(); });
    return RunParts(args...);
  }
  // The same for an object's own last events: parts run as long as their target still works, to the end of the frame
  // in which it was destroyed.
  R RunLast(Args... args) const {
    DropDead([](const Life& life) { return life.gone.load(); });
    return RunParts(args...);
  }

  Callback& operator+=(const Callback& other) {
    if (other.m_parts) {
      auto parts = m_parts ? std::make_shared<List>(*m_parts) : std::make_shared<List>();
      parts->insert(parts->end(), other.m_parts->begin(), other.m_parts->end());
      m_parts = std::move(parts);
    }
    return *this;
  }
  Callback& operator-=(const Callback& other) {
    if (!m_parts || !other.m_parts) return *this;
    auto parts = std::make_shared<List>(*m_parts);
    for (const auto& gone : *other.m_parts) {
      for (std::size_t i = parts->size(); i-- > 0;) {
        if (!Same(*(*parts)[i], *gone)) continue;
        parts->erase(parts->begin() + static_cast<std::ptrdiff_t>(i));
        break;
      }
    }
    m_parts = std::move(parts);
    return *this;
  }
  friend Callback operator+(Callback a, const Callback& b) { return a += b; }
  friend Callback operator-(Callback a, const Callback& b) { return a -= b; }

  friend bool operator==(const Callback& a, const Callback& b) {
    if (a.size() != b.size()) return false;
    for (std::size_t i = 0; i < a.size(); ++i) {
      if (!Same(*(*a.m_parts)[i], *(*b.m_parts)[i])) return false;
    }
    return true;
  }

  // Whether any part's target is this object.
  bool Targets(const Tracked* object) const {
    for (std::size_t i = 0; i < size(); ++i) {
      if ((*m_parts)[i]->life == object->life()) return true;
    }
    return false;
  }
  // The class of the last part's target, for log lines.
  std::string name() const { return *this ? TypeNameOf(*m_parts->back()->type) : "nothing"; }

 private:
  struct Part {
    virtual ~Part() {
      if (life) life->Release();
    }
    virtual R Run(Args... args) const = 0;

    Life* life = nullptr;                    // of a tracked target
    const void* target = nullptr;            // of any other
    const std::type_info* type = nullptr;    // the target's class, or the function's
    const std::type_info* kind = nullptr;    // the method's type
    std::array<unsigned char, 16> method{};  // its bytes; none for lambdas, which are the same only as themselves
  };
  using List = std::vector<std::shared_ptr<const Part>>;
  using Parts = std::shared_ptr<const List>;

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

  template <class T, class F>
  static std::shared_ptr<const Part> Method(T* target, F operation) {
    return std::make_shared<MethodPart<T, F>>(target, std::move(operation));
  }
  explicit Callback(std::shared_ptr<const Part> part) { Add(std::move(part)); }
  void Add(std::shared_ptr<const Part> part) { m_parts = std::make_shared<const List>(List{std::move(part)}); }

  static bool Same(const Part& a, const Part& b) {
    if (&a == &b) return true;
    return a.kind && b.kind && *a.kind == *b.kind && a.life == b.life && a.target == b.target && a.method == b.method;
  }

  R RunParts(Args... args) const {
    const Parts parts = m_parts;  // nothing of this object is used once the first part runs
    if (!parts || parts->empty()) return R();
    for (std::size_t i = 0; i + 1 < parts->size(); ++i) (*parts)[i]->Run(args...);
    return parts->back()->Run(args...);
  }

  template <class IsDead>
  void DropDead(IsDead isDead) const {
    if (!m_parts) return;
    const auto dead = [isDead](const auto& part) { return part->life && isDead(*part->life); };
    bool any = false;
    for (const auto& part : *m_parts) any = any || dead(part);
    if (!any) return;
    auto living = std::make_shared<List>();
    for (const auto& part : *m_parts) {
      if (!dead(part)) living->push_back(part);
    }
    m_parts = std::move(living);
  }

  mutable Parts m_parts;
};

// Calls one-shot callbacks: takes the callback out first, so that it may set a new one or destroy its owner.
template <class R, class... Args, class... Given>
R RunOnce(Callback<R(Args...)>& callback, Given&&... args) {
  const Callback<R(Args...)> now = std::exchange(callback, nullptr);
  return now(std::forward<Given>(args)...);
}

}  // namespace engine
