/*
 * Builds a controller's state machine and passes rules to it. OnCreated lets MakeFSM fill it
 * through Add, then logs rule targets that no state has; bReadyOK needs a present state.
 */
#include "fishing/round/CtrlManager.h"

#include <algorithm>

#include "engine/log.h"

namespace game {

REGISTER(CtrlManager, Component)

void CtrlManager::OnCreated() {
  bReadyOK = false;
  InitializeFSM();
  MakeFSM();
  for (const FSMEvent target : m_targets) {
    if (std::ranges::find(m_states, target) == m_states.end()) {
      Log::Error(EnumName(target) + " is led to, but no state of the controller has it");
    }
  }
  bReadyOK = static_cast<bool>(fsmSystem.CurrentFSM());
}

void CtrlManager::ChangeRule(FSMRule R) {
  if (R == _ctrl_R) return;
  _ctrl_R = R;
  // _ctrl_R is already set, so whatever PerformRule runs reads the new rule from GetCtrl_R.
  if (fsmSystem.CurrentFSM()) fsmSystem.PerformRule(R);
}

void CtrlManager::Step() {
  // Kept while they run: either may change the state.
  if (const Ptr<FSM> state = fsmSystem.CurrentFSM()) state->Execute_Event();
  if (const Ptr<FSM> state = fsmSystem.CurrentFSM()) state->Change_Rule();
}

void CtrlManager::Add(const Ptr<FSM>& state, FSMEvent id, const std::vector<FSMRule>& rules,
                      const std::vector<Way>& elsewhere) {
  state->fsmEvent = id;
  for (const FSMRule rule : rules) {
    // Rule and event share a number. Targets in `elsewhere` stay out of m_targets and so out of
    // the check in OnCreated.
    const auto target = static_cast<FSMEvent>(+rule);
    state->AddRuleAndEvent(rule, target);
    m_targets.push_back(target);
  }
  for (const auto& [rule, target] : elsewhere) state->AddRuleAndEvent(rule, target);
  m_states.push_back(id);
  fsmSystem.AddState(state);
}

}  // namespace game
