// A value that several threads read and write, each time as a whole.
#pragma once

#include <mutex>
#include <utility>

namespace game {

template <class T>
class Shared {
 public:
  operator T() const { return Get(); }
  T Get() const {
    const std::scoped_lock lock(m_lock);
    return m_value;
  }
  void operator=(T value) {
    const std::scoped_lock lock(m_lock);
    m_value = std::move(value);
  }

  // For one that lives as long as the program. It is never freed: threads may still ask while the program ends.
  static Shared& Lasting() { return *new Shared; }

 private:
  mutable std::mutex m_lock;
  T m_value{};
};

}  // namespace game
