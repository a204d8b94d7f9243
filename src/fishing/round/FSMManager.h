// The controllers of the fishing scene.
#pragma once

#include "fishing/round/CtrlManager.h"

namespace game {

class InGameCoreCtrlV2;
class TutDragCtrl;

// The round, the rod, the lure and the line.
class GameMainCtrl : public CtrlManager {};
class GameRodCtrl : public CtrlManager {};
class GameLureCtrl : public CtrlManager {};
class GameLineCtrl : public CtrlManager {};

class FSMManager : public Component {
 public:
  static inline Ref<FSMManager> Instance;  // none outside the scene
  Ref<GameMainCtrl> gameMainCtrl;
  Ref<GameRodCtrl> gameRodCtrl;
  Ref<GameLureCtrl> gameLureCtrl;
  Ref<GameLineCtrl> gameLineCtrl;
  Ref<InGameCoreCtrlV2> ingameCoreCtrl;
  Ref<TutDragCtrl> tutDragCtrl;  // in place of the round's, while its lesson runs

  Ref<GameMainCtrl> GetGameMainCtrl() const { return gameMainCtrl; }
  static Ref<InGameCoreCtrlV2> GetGameCoreCtrl() { return Instance->ingameCoreCtrl; }
};

}  // namespace game
