// Units of one kind that are used again: those at work, and idle ones, the longest idle first.
#pragma once

#include "engine/life.h"

namespace game {
using namespace engine;

enum class zq_Pool_Type { Idle, Work };

// T is told its list and its state by `setParentList` and `state`.
template <class T>
class Pool_UnitList : public Tracked {
 public:
  Ref<T> takeUnit() {
    std::erase(m_idleList, nullptr);  // destroyed by others
    Ref<T> unit;
    if (m_idleList.empty()) {
      unit = createNewUnit();
      unit->setParentList(this);
      ++m_createdNum;
    } else {
      unit = m_idleList.front();
      m_idleList.erase(m_idleList.begin());
    }
    m_workList.push_back(unit);
    Change(unit, zq_Pool_Type::Work);
    return unit;
  }
  // Does nothing for a unit that isn't at work here.
  void restoreUnit(const Ref<T>& unit) {
    if (!unit || std::erase(m_workList, unit) == 0) return;
    m_idleList.push_back(unit);
    Change(unit, zq_Pool_Type::Idle);
  }
  void restoreAll() {
    for (const Ref<T>& unit : std::vector(m_workList)) restoreUnit(unit);
  }

 protected:
  virtual Ref<T> createNewUnit() = 0;
  virtual void OnUnitChangePool(const Ref<T>& unit) = 0;  // its state is another one now

  int m_createdNum = 0;

 private:
  void Change(const Ref<T>& unit, zq_Pool_Type state) {
    unit->state(state);
    OnUnitChangePool(unit);
  }

  std::vector<Ref<T>> m_idleList, m_workList;
};

}  // namespace game
