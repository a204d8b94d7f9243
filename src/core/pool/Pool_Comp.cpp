#include "core/pool/Pool_Comp.h"

namespace game {

REGISTER(Pool_Comp, Component)

void Pooled_BehaviorUnit::restore() {
  if (m_pool) m_pool->restoreUnit(this);
}

void Pool_Comp::OnInitFirst() {
  m_work = Node::New("work", node());
  m_idle = Node::New("idle", node());
  m_idle->active(false);
}

void Pool_Comp::SetLayer(int layer) {
  for (const Ref<Node>& one : {node(), m_work, m_idle}) one->layer(layer);
}

Ref<Pooled_BehaviorUnit> Pool_Comp::NewUnit(const std::string& type, UnitList& list, Maker make) {
  const Ref<Node> made = list.original ? list.original->Copy() : Node::New(type.substr(type.rfind(':') + 1));
  made->name(made->name() + "_" + std::to_string(list.created++));
  const Ref<Pooled_BehaviorUnit> unit = make(*made);
  unit->DoInit(zq_InitState::SecondInited);
  unit->m_pool = this;
  return unit;
}

Ref<Pooled_BehaviorUnit> Pool_Comp::Take(const std::string& type, Maker make) {
  UnitList& list = m_lists[type];
  Ref<Pooled_BehaviorUnit> unit;
  std::erase(list.idle, nullptr);  // destroyed by others
  if (list.idle.empty()) {
    unit = NewUnit(type, list, make);
  } else {
    unit = list.idle.front();
    list.idle.erase(list.idle.begin());
  }
  list.work.push_back(unit);
  unit->m_state = zq_Pool_Type::Work;
  unit->node()->Attach(m_work, true);
  return unit;
}

void Pool_Comp::restoreUnit(Ref<Pooled_BehaviorUnit> unit) {
  if (!unit || unit->m_state != zq_Pool_Type::Work) return;
  for (auto& [name, list] : m_lists) {
    if (std::erase(list.work, unit) > 0) list.idle.push_back(unit);
  }
  unit->m_state = zq_Pool_Type::Idle;
  unit->node()->Attach(m_idle, true);
}

void Pool_Comp::WorkRestore() {
  for (auto& [name, list] : m_lists) {
    for (const Ref<Pooled_BehaviorUnit>& unit : std::vector(list.work)) restoreUnit(unit);
  }
}

}  // namespace game
