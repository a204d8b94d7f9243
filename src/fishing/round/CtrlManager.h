// The base of all controllers of a fishing round.
#pragma once

#include "core/fsm/FSMRule.h"
#include "engine/object.h"

namespace game {
using namespace engine;

class CtrlManager : public Component {
 public:
  virtual void ChangeRule(FSMRule R);  // asks for another state; the same rule twice counts once
  virtual FSMRule GetCtrl_R() const;   // what has been asked for last
};

}  // namespace game
