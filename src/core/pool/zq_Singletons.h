// Components of which there is one for each name, on a scene object of that name.
#pragma once

#include "core/pool/BaseBehavior.h"

namespace game {

class zq_Singletons {
 public:
  // Made anew when the last one was destroyed.
  template <class T>
  static Ref<T> Get(std::string_view name) {
    Ref<BaseBehavior>& one = m_singletons[name];
    if (!one) one = Node::New(name)->Add<T>();
    return one.As<T>();
  }
  static void Destroy(std::string_view name) {
    const Ref<BaseBehavior> one = m_singletons.value(name);
    if (!one) return;
    m_singletons.erase(name);
    DestroyNow(one->node());
  }
  static void Clear() {
    for (const std::string& name : m_singletons.keys()) Destroy(name);
  }

 private:
  static inline Map<std::string, Ref<BaseBehavior>> m_singletons;
};

}  // namespace game
