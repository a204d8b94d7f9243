// State machines: each controller of a fishing round owns one. Once a frame its current state does its work
// (`Execute_Event`) and then decides whether to ask for another state (`Change_Rule`).
#pragma once

#include "core/fsm/FSMRule.h"
#include "engine/life.h"

namespace game {
using namespace engine;

// A state: its own id, and which rules lead to which other states.
class FSM : public Tracked {
 public:
  explicit FSM(FSMEvent id = FSMEvent::NullEvent) : fsmEvent(id) {}

  virtual void Entering() {}
  virtual void Leaving() {}
  virtual void Change_Rule() = 0;
  virtual void Execute_Event() = 0;

  // The first target of a rule stays.
  void AddRuleAndEvent(FSMRule rule, FSMEvent target);
  void DeleteRule(FSMRule rule);
  FSMEvent GetOutputState(FSMRule rule) const;  // NullEvent when the rule leads nowhere

  FSMEvent fsmEvent;

 private:
  Map<FSMRule, FSMEvent> RE_FSM;
};

class FSMSystem {
 public:
  // The first state added is the current one at once, without `Entering`.
  void AddState(Ptr<FSM> state);
  void DeleteState(FSMEvent id);
  // Changes the state inside this call; a state may ask for the next rule from within `Entering`.
  void PerformRule(FSMRule rule);

  // The id that the last rule led to, also when no state has it; then the current state has stayed.
  FSMEvent CurrentEvent() const { return currentEvent; }
  const Ptr<FSM>& CurrentFSM() const { return currentFSM; }

 private:
  Ptr<FSM> Find(FSMEvent id) const;

  std::vector<Ptr<FSM>> fsm;
  FSMEvent currentEvent = FSMEvent::NullEvent;
  Ptr<FSM> currentFSM;
};

}  // namespace game
