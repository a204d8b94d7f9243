// A pool of components by their class. Units at work stand below a node "work", idle ones below a hidden node "idle".
#pragma once

#include "core/pool/BaseBehavior.h"
#include "core/pool/Pool_UnitList.h"

namespace game {

class Pooled_BehaviorUnit : public BaseBehavior {
 public:
  zq_Pool_Type state() const { return m_state; }
  // Gives itself back to the pool that made it.
  void restore() {
    if (m_parentList) m_parentList->restoreUnit(this);
  }

  // For the list.
  void state(zq_Pool_Type state) { m_state = state; }
  void setParentList(Ref<Pool_UnitList<Pooled_BehaviorUnit>> list) { m_parentList = list; }

 private:
  zq_Pool_Type m_state = zq_Pool_Type::Idle;
  Ref<Pool_UnitList<Pooled_BehaviorUnit>> m_parentList;
};

class Pool_Comp : public BaseBehavior {
 public:
  // An idle unit, else a new one: a copy of the class's template or, without one, an empty object of the class's name.
  template <class T>
  Ref<T> takeUnit() {
    return getList<T>().takeUnit().template As<T>();
  }
  template <class T>
  void setTemplate(Ref<Node> original) {
    getList<T>().original = original;
  }
  void WorkRestore();  // all units at work
  void SetLayer(int layer) override;

 protected:
  void OnInitFirst() override;
  void OnInitEnable() override {}
  void OnInitSecond() override {}
  void OnInitDisable() override {}
  void OnUpdate() override {}

 private:
  using Unit = Ref<Pooled_BehaviorUnit>;
  using Maker = Unit (*)(Node& node);
  struct UnitList : Pool_UnitList<Pooled_BehaviorUnit> {
    UnitList(Pool_Comp& pool, std::string name, Maker make) : pool(pool), name(std::move(name)), make(make) {}
    Unit createNewUnit() override;
    void OnUnitChangePool(const Unit& unit) override;

    Pool_Comp& pool;
    std::string name;
    Maker make;
    Ref<Node> original;
  };

  template <class T>
  UnitList& getList() {
    return ListOf(ClassOf<T>(), [](Node& node) -> Unit { return node.GetOrAdd<T>(); });
  }
  UnitList& ListOf(const ClassType& type, Maker make);

  Map<std::string, Ptr<UnitList>> m_lists;  // by class
  Ref<Node> m_work, m_idle;
};

}  // namespace game
