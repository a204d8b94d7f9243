// Objects that tell under their own name: "name:event" on the bus of named events.
#pragma once

#include <functional>

#include "core/zq_EventManager.h"

namespace game {

class Publisher {
 public:
  virtual ~Publisher() = default;
  virtual std::string Name() const = 0;
  void Notify(std::string_view name, const std::vector<Any>& args = {}) const {
    zq_EventManager::Notify(Name() + ":" + std::string(name), args);
  }
};

// Tells which values of an object have changed since the last look:
//
//   struct PurseObserver : Observer<Purse> {
//     explicit PurseObserver(Ptr<Purse> purse) : Observer(purse) { Observe("gold", &Purse::gold); }
//     std::string Name() const override { return "purse"; }
//   };
template <class T>
class Observer : public Publisher {
 public:
  explicit Observer(Ptr<T> object) : m_object(std::move(object)) {}
  Observer(const Observer&) = delete;

  // "valueChanged" with the object and the value's name, for each that has, in the order in which they were named.
  void Refresh() {
    for (const auto& look : m_looks) look();
  }

 protected:
  // A member or an operation that gives a value.
  template <class M>
  void Observe(std::string name, M T::* member) {
    m_looks.push_back([this, name = std::move(name), member, last = std::invoke(member, *m_object)]() mutable {
      auto now = std::invoke(member, *m_object);
      if (now == last) return;
      Notify("valueChanged", {m_object, name});
      last = std::move(now);
    });
  }

 private:
  Ptr<T> m_object;
  std::vector<std::function<void()>> m_looks;
};

}  // namespace game
