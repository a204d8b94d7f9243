/*
 * Makes units and moves them between two parent nodes by their state. ListOf creates the list of a
 * class when it is first asked for; that list calls createNewUnit when it has no idle unit, and
 * OnUnitChangePool after a change of state.
 */
#include "core/pool/Pool_Comp.h"

namespace game {

REGISTER(Pool_Comp, Component)

void Pool_Comp::OnInitFirst() {
  m_work = Node::New("work", node());
  m_idle = Node::New("idle", node());
  m_idle->active(false);
}

void Pool_Comp::SetLayer(int layer) {
  for (const Ref<Node>& one : {node(), m_work, m_idle}) one->layer(layer);
}

void Pool_Comp::WorkRestore() {
  for (const auto& [name, list] : m_lists) list->restoreAll();
}

Pool_Comp::UnitList& Pool_Comp::ListOf(const ClassType& type, Maker make) {
  Ptr<UnitList>& list = m_lists[type.fullName];
  if (!list) list = Ptr<UnitList>::New(*this, type.name, make);
  return *list;
}

Pool_Comp::Unit Pool_Comp::UnitList::createNewUnit() {
  const Ref<Node> made = original ? original->Copy() : Node::New(name);
  // The list raises m_createdNum after this call, so the first name ends in "_0".
  made->name(made->name() + "_" + std::to_string(m_createdNum));
  const Unit unit = make(*made);
  unit->DoInit(zq_InitState::SecondInited);
  return unit;
}

void Pool_Comp::UnitList::OnUnitChangePool(const Unit& unit) {
  unit->node()->Attach(unit->state() == zq_Pool_Type::Work ? pool.m_work : pool.m_idle, true);
}

}  // namespace game
