// A pool of components by their class. Units at work stand below a node "work", idle ones below a hidden node "idle".
#pragma once

#include "core/pool/BaseBehavior.h"

namespace game {

class Pool_Comp;

enum class zq_Pool_Type { Idle, Work };

class Pooled_BehaviorUnit : public BaseBehavior {
 public:
  zq_Pool_Type state() const { return m_state; }
  // Gives itself back to the pool that made it.
  void restore();

 private:
  friend class Pool_Comp;
  zq_Pool_Type m_state = zq_Pool_Type::Idle;
  Ref<Pool_Comp> m_pool;
};

class Pool_Comp : public BaseBehavior {
 public:
  // An idle unit, else a new one: a copy of the class's template or, without one, an empty object of the class's name.
  template <class T>
  Ref<T> takeUnit() {
    return Take(TypeNameOf(typeid(T)), [](Node& node) -> Ref<Pooled_BehaviorUnit> { return node.GetOrAdd<T>(); })
        .template As<T>();
  }
  template <class T>
  void setTemplate(Ref<Node> original) {
    m_lists[TypeNameOf(typeid(T))].original = original;
  }
  void restoreUnit(Ref<Pooled_BehaviorUnit> unit);
  void WorkRestore();  // all units at work
  void SetLayer(int layer) override;

 protected:
  void OnInitFirst() override;
  void OnInitEnable() override {}
  void OnInitSecond() override {}
  void OnInitDisable() override {}
  void OnUpdate() override {}

 private:
  struct UnitList {
    Ref<Node> original;
    std::vector<Ref<Pooled_BehaviorUnit>> idle, work;
    int created = 0;
  };
  using Maker = Ref<Pooled_BehaviorUnit> (*)(Node& node);
  Ref<Pooled_BehaviorUnit> Take(const std::string& type, Maker make);
  Ref<Pooled_BehaviorUnit> NewUnit(const std::string& type, UnitList& list, Maker make);

  Map<std::string, UnitList> m_lists;
  Ref<Node> m_work, m_idle;
};

}  // namespace game
