// The base of all controllers of a fishing round: each owns a state machine, which FSMManager steps once a frame.
//
//   class GameRodCtrl : public Only<GameRodCtrl, CtrlManager> { … void MakeFSM() override; };
//   struct RodIdleState : StateOf<GameRodCtrl> { void Entering() override; void Change_Rule() override; };
//   void GameRodCtrl::MakeFSM() {
//     Add<RodReadyState>(FSMEvent::RodReady_E, {FSMRule::RodIdle_R});
//     Add<RodIdleState>(FSMEvent::RodIdle_E, {FSMRule::RodReady_R, FSMRule::RodPreCast_R});
//   }
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "core/Singletons.h"
#include "core/fsm/FSM.h"

namespace game {

class CtrlManager : public Component {
 public:
  bool bReadyOK = false;  // may be stepped

  // Asks for another state; the same rule twice counts once. A rule that the present state doesn't take changes only
  // what GetCtrl_R answers.
  virtual void ChangeRule(FSMRule R);
  virtual FSMRule GetCtrl_R() const { return _ctrl_R; }  // what has been asked for last
  FSMEvent State() const { return fsmSystem.CurrentFSM() ? fsmSystem.CurrentFSM()->fsmEvent : FSMEvent::NullEvent; }
  // The present state's work, then the decision of the state that is present after it.
  void Step();

 protected:
  void OnCreated() override;
  virtual void InitializeFSM() { fsmSystem = {}; }
  virtual void MakeFSM() {}

  using Way = std::pair<FSMRule, FSMEvent>;
  // The first state added is the present one at once, without Entering. Each of its rules leads to the state of the
  // same number; `elsewhere` lists those that lead to another one, or nowhere on purpose.
  template <class State>
  void Add(FSMEvent id, const std::vector<FSMRule>& rules, const std::vector<Way>& elsewhere = {}) {
    const Ptr<State> state = Ptr<State>::New();
    state->ctrl = static_cast<typename State::Controller*>(this);
    Add(state, id, rules, elsewhere);
  }

  FSMSystem fsmSystem;
  FSMRule _ctrl_R = FSMRule::NullRule;

 private:
  void Add(const Ptr<FSM>& state, FSMEvent id, const std::vector<FSMRule>& rules, const std::vector<Way>& elsewhere);
  std::vector<FSMEvent> m_states, m_targets;
};

// A state of a kind of controller.
template <class C>
struct StateOf : FSM {
  using Controller = C;
  C* ctrl = nullptr;  // owns it

  void Change_Rule() override {}
  void Execute_Event() override {}

 protected:
  // Asks for the next state, unless something else than the present one has been asked for last.
  void GoOn(FSMRule next) {
    if (+ctrl->GetCtrl_R() == +fsmEvent) ctrl->ChangeRule(next);
  }
};

}  // namespace game
