// Checked references to objects that can be destroyed while others still know them.
#pragma once

#include <atomic>
#include <typeinfo>
#include <utility>

#include "engine/values.h"

namespace engine {

// What outlives a tracked object and tells of it.
struct Life {
  std::atomic<int> holders{1};
  std::atomic<bool> absent{false};  // destroyed, but perhaps still working
  std::atomic<bool> gone{false};    // its memory is no longer there

  void Hold() { holders.fetch_add(1, std::memory_order_relaxed); }
  void Release() {
    if (holders.fetch_sub(1, std::memory_order_acq_rel) == 1) delete this;
  }
};

// The base of everything that a Ref or the target of a Callback can point to: nodes, components, and other long-lived
// objects of the game that have member routines or hand out callbacks.
class Tracked {
 public:
  Tracked() : m_life(new Life) {}
  Tracked(const Tracked&) : Tracked() {}
  Tracked& operator=(const Tracked&) { return *this; }
  virtual ~Tracked() {
    m_life->absent = true;
    m_life->gone = true;
    m_life->Release();
  }

  Life* life() const { return m_life; }
  // Destroyed already, though it may still be working to the end of the frame.
  bool absent() const { return m_life->absent; }

 private:
  Life* m_life;
};

// Refers to an object of the scene or a component. It reads as empty as soon as the object has been destroyed; `->`
// still works until the object is gone at the end of the frame, then it throws.
template <class T>
class Ref {
 public:
  using Target = T;

  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) : m_object(object), m_life(object ? object->Tracked::life() : nullptr) {
    if (m_life) m_life->Hold();
  }
  Ref(const Ref& other) : m_object(other.m_object), m_life(other.m_life) {
    if (m_life) m_life->Hold();
  }
  Ref(Ref&& other) noexcept
      : m_object(std::exchange(other.m_object, nullptr)), m_life(std::exchange(other.m_life, nullptr)) {}
  template <class U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>)
  Ref(const Ref<U>& other)
      : m_object(other.m_life && !other.m_life->gone ? other.m_object : nullptr),
        m_life(m_object ? other.m_life : nullptr) {
    if (m_life) m_life->Hold();
  }
  Ref& operator=(Ref other) noexcept {
    std::swap(m_object, other.m_object);
    std::swap(m_life, other.m_life);
    return *this;
  }
  ~Ref() {
    if (m_life) m_life->Release();
  }

  explicit operator bool() const { return m_life && !m_life->absent; }
  // The object, or null when there is none or it has been destroyed.
  T* get() const { return *this ? m_object : nullptr; }
  T* operator->() const {
    if (!m_life || m_life->gone) ThrowMissing(m_life ? "No longer there:" : "There is no", typeid(T*).name());
    return m_object;
  }
  T& operator*() const { return *operator->(); }

  // The same object as another type, or none.
  template <class U>
  Ref<U> As() const {
    return Ref<U>(dynamic_cast<U*>(get()));
  }

  // Two references are the same when they point to the same living object or when both are empty.
  template <class U>
  friend bool operator==(const Ref& a, const Ref<U>& b) {
    const bool there = static_cast<bool>(a);
    return there == static_cast<bool>(b) && (!there || a.life() == b.life());
  }
  friend bool operator==(const Ref& a, const T* b) { return a.get() == b; }
  friend bool operator==(const Ref& a, std::nullptr_t) { return !a; }

  // Identity, also of what has been destroyed: for keys and lists.
  const Life* life() const { return m_life; }
  friend bool operator<(const Ref& a, const Ref& b) { return std::less<>()(a.m_life, b.m_life); }

 private:
  template <class U>
  friend class Ref;

  T* m_object = nullptr;
  Life* m_life = nullptr;
};

}  // namespace engine

template <class T>
struct std::hash<engine::Ref<T>> {
  std::size_t operator()(const engine::Ref<T>& ref) const { return std::hash<const void*>()(ref.life()); }
};
