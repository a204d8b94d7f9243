/*
 * Moves a controller from state to state: the current state's own table turns a rule into a target
 * id, which the system then looks up among its states. A rule without a target changes nothing and
 * is reported under a debug switch. At least one state must be added before the first rule is
 * performed, since the lookup starts from the current state.
 */
#include "core/fsm/FSM.h"

#include <algorithm>

#include "core/DebugSwitches.h"
#include "core/Debugger.h"

namespace game {

namespace {

void Warn(const std::string& text) {
  if (zq_DebugSwitch::NewFSM) Debugger::LogError("状态机系统警告: " + text);
}

}  // namespace

void FSM::AddRuleAndEvent(FSMRule rule, FSMEvent target) {
  if (rule == FSMRule::NullRule) {
    Debugger::LogError("状态机警告: NullRule 不允许成为真正的规则被使用");
  } else if (target == FSMEvent::NullEvent) {
    Debugger::LogError("状态机警告: NullEvent 不允许成为真正的事件被使用");
  } else if (RE_FSM.contains(rule)) {
    Debugger::LogError("状态机警告: 状态" + EnumName(fsmEvent) + "已经存在该规则" + EnumName(rule) +
                       "不可能分配给另一个状态");
  } else {
    RE_FSM.Add(rule, target);
  }
}

void FSM::DeleteRule(FSMRule rule) {
  if (rule == FSMRule::NullRule) {
    Debugger::LogError("状态机警告: NullRule 不允许被删除");
  } else if (!RE_FSM.erase(rule)) {
    Debugger::LogError("状态机警告: 规则 " + EnumName(rule) + " 通过 " + EnumName(fsmEvent) + "不存在该规则");
  }
}

FSMEvent FSM::GetOutputState(FSMRule rule) const { return RE_FSM.value(rule, FSMEvent::NullEvent); }

void FSMSystem::AddState(Ptr<FSM> state) {
  if (!state) return Warn("空不允许被添加");
  // Also true after the last state was deleted, so the next one added takes over as current.
  if (fsm.empty()) {
    currentFSM = state;
    currentEvent = state->fsmEvent;
  } else if (Find(state->fsmEvent)) {
    return Warn("没有添加当前的状态" + EnumName(state->fsmEvent) + "该状态已经被添加过");
  }
  fsm.push_back(std::move(state));
}

void FSMSystem::DeleteState(FSMEvent id) {
  if (id == FSMEvent::NullEvent) return Warn("空事件不允许被删除");
  const Ptr<FSM> state = Find(id);
  if (!state) return Warn("尝试删除状态失败 " + EnumName(id) + "该状态不在列表中");
  // Only the list forgets it: a deleted current state stays current until a rule leads away.
  std::erase(fsm, state);
}

void FSMSystem::PerformRule(FSMRule rule) {
  if (rule == FSMRule::NullRule) Warn("输出空的规则是不被允许作为规则来进行转换的");
  const FSMEvent target = currentFSM->GetOutputState(rule);
  if (target == FSMEvent::NullEvent) {
    return Warn("状态 " + EnumName(currentEvent) + " 状态中的执行事件没有对应的目标规则" + EnumName(rule));
  }
  // Without a GameHook state, a rule from GameWait to GameHook_E still changes the id, while later
  // rules use GameWait's table.
  currentEvent = target;
  const Ptr<FSM> next = Find(target);
  if (!next) return;
  const Ptr<FSM> last = currentFSM;
  last->Leaving();
  // Must precede `Entering`, so that a rule performed in there starts from the new state.
  currentFSM = next;
  next->Entering();
}

Ptr<FSM> FSMSystem::Find(FSMEvent id) const {
  const auto found = std::find_if(fsm.begin(), fsm.end(), [id](const Ptr<FSM>& one) { return one->fsmEvent == id; });
  return found == fsm.end() ? nullptr : *found;
}

}  // namespace game
