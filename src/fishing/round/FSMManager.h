// The controllers of the fishing scene.
#pragma once

#include "core/fsm/FSMRule.h"
#include "engine/object.h"

namespace game {
using namespace engine;

// The round.
class GameMainCtrl : public Component {
 public:
  FSMRule GetCtrl_R() const;  // the rule that led to its present state
};

class FSMManager : public Component {
 public:
  static inline Ref<FSMManager> Instance;  // none outside the scene
  Ref<GameMainCtrl> GetGameMainCtrl() const { return m_GameMainCtrl; }

 private:
  Ref<GameMainCtrl> m_GameMainCtrl;
};

}  // namespace game
