/*
 * Exercises the state machine: states map rules to target events, and FSMSystem follows these maps
 * from its current state. The states used here write "+name" on entering and "-name" on leaving
 * into one list, which shows the exact order of the moves. The last test checks that the rule and
 * event enumerations run in parallel.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "core/Debugger.h"
#include "core/fsm/FSM.h"
#include "engine/testing.h"

namespace game {
using ::testing::ElementsAre;

namespace {

// Shared by all tests of the file, so the fixture empties it for each new test.
std::vector<std::string> steps;

struct State : FSM {
  State(FSMEvent id, std::string name) : FSM(id), name(std::move(name)) {}
  void Entering() override {
    steps.push_back("+" + name);
    // Most tests leave this callback unset, so calling an empty Callback has to do nothing.
    entered();
  }
  void Leaving() override { steps.push_back("-" + name); }
  void Change_Rule() override {}
  void Execute_Event() override {}

  std::string name;
  Callback<void()> entered;
};

// Each state gets the same four rules, one of which leads back to itself. GamePause_E has no state
// behind it, which the test of unknown targets relies on. The state added first becomes the
// current one without being entered, so no "+init" is recorded.
struct StateMachines : ::testing::Test {
  StateMachines() {
    steps.clear();
    for (const Ptr<State>& state : {init, ready, cast}) {
      state->AddRuleAndEvent(FSMRule::GameInit_R, FSMEvent::GameInit_E);
      state->AddRuleAndEvent(FSMRule::GameReady_R, FSMEvent::GameReady_E);
      state->AddRuleAndEvent(FSMRule::GameCast_R, FSMEvent::GameCast_E);
      state->AddRuleAndEvent(FSMRule::GamePause_R, FSMEvent::GamePause_E);
      machine.AddState(state);
    }
  }

  Ptr<State> init = Ptr<State>::New(FSMEvent::GameInit_E, "init");
  Ptr<State> ready = Ptr<State>::New(FSMEvent::GameReady_E, "ready");
  Ptr<State> cast = Ptr<State>::New(FSMEvent::GameCast_E, "cast");
  FSMSystem machine;
};

TEST_F(StateMachines, RulesLeadFromStateToState) {
  EXPECT_EQ(machine.CurrentFSM(), init);
  // The id is already taken, so the first state keeps it: the steps below show "+ready" and not
  // "+another". A null state is ignored.
  machine.AddState(Ptr<State>::New(FSMEvent::GameReady_E, "another"));
  machine.AddState(nullptr);
  machine.PerformRule(FSMRule::GameReady_R);
  // A rule that leads to the current state still leaves and enters it again. The two rules after
  // it have no target here and change nothing.
  machine.PerformRule(FSMRule::GameReady_R);
  machine.PerformRule(FSMRule::NullRule);
  machine.PerformRule(FSMRule::GameHook_R);
  EXPECT_THAT(steps, ElementsAre("-init", "+ready", "-ready", "+ready"));
  EXPECT_EQ(machine.CurrentEvent(), FSMEvent::GameReady_E);
}

TEST_F(StateMachines, AStateMayAskForTheNextWhileItIsEntered) {
  // The second move starts while the first is still inside Entering. By then ready must already be
  // the current state, or the rule would be looked up in init; and the outer call must not
  // overwrite cast when it resumes.
  ready->entered = [this] { machine.PerformRule(FSMRule::GameCast_R); };
  machine.PerformRule(FSMRule::GameReady_R);
  EXPECT_THAT(steps, ElementsAre("-init", "+ready", "-ready", "+cast"));
  EXPECT_EQ(machine.CurrentFSM(), cast);
}

TEST_F(StateMachines, AnUnknownTargetMovesTheEventOnly) {
  // The current event moves to the target even without a state for it, while the state stays and
  // neither leaves nor enters. Event and state may therefore differ, as they do after the deleted
  // cast is asked for.
  machine.PerformRule(FSMRule::GamePause_R);
  machine.DeleteState(FSMEvent::GameCast_E);
  machine.PerformRule(FSMRule::GameCast_R);
  EXPECT_THAT(steps, ElementsAre());
  EXPECT_EQ(machine.CurrentFSM(), init);
  EXPECT_EQ(machine.CurrentEvent(), FSMEvent::GameCast_E);
}

TEST_F(StateMachines, ARuleKeepsItsFirstTarget) {
  Debugger::useLog = true;
  // The rule already leads to GameReady_E, and that target stays. A null rule and a null event are
  // refused as well.
  init->AddRuleAndEvent(FSMRule::GameReady_R, FSMEvent::GameCast_E);
  init->AddRuleAndEvent(FSMRule::NullRule, FSMEvent::GameCast_E);
  init->AddRuleAndEvent(FSMRule::GameHook_R, FSMEvent::NullEvent);
  EXPECT_EQ(init->GetOutputState(FSMRule::GameReady_R), FSMEvent::GameReady_E);
  EXPECT_EQ(init->GetOutputState(FSMRule::GameHook_R), FSMEvent::NullEvent);
  EXPECT_TRUE(drive::Logged("状态GameInit_E已经存在该规则GameReady_R不可能分配给另一个状态"));
  init->DeleteRule(FSMRule::GameReady_R);
  init->DeleteRule(FSMRule::GameReady_R);
  EXPECT_EQ(init->GetOutputState(FSMRule::GameReady_R), FSMEvent::NullEvent);
  // Three refused additions and the second deletion of the same rule make four errors.
  EXPECT_EQ(drive::Lines(LogKind::Error).size(), 4U);
}

TEST(RuleNumbers, RulesAndEventsShareThem) {
  const std::vector<FSMRule> rules = EnumValues<FSMRule>();
  const std::vector<FSMEvent> events = EnumValues<FSMEvent>();
  ASSERT_EQ(rules.size(), 170U);
  ASSERT_EQ(events.size(), 170U);
  // Index 0 is left out, since NullRule and NullEvent differ in more than their last letter. For
  // the others, GameInit_R and GameInit_E both become "GameInit_" once that letter is cut.
  for (std::size_t i = 1; i < rules.size(); ++i) {
    EXPECT_EQ(+rules[i], static_cast<int>(i));
    EXPECT_EQ(+events[i], static_cast<int>(i));
    const std::string rule = EnumName(rules[i]), event = EnumName(events[i]);
    EXPECT_EQ(rule.substr(0, rule.size() - 1), event.substr(0, event.size() - 1));
  }
}

}  // namespace
}  // namespace game
