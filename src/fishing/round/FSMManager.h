// The controllers of the fishing scene. Each frame it steps them in a fixed order.
#pragma once

#include "fishing/round/CtrlManager.h"

namespace game {

class GameActHeroFishCtrl;
class GameCameraCtrl;
class GameFishCtrl;
class GameFishStateCtrl;
class GameLineCtrl;
class GameLureCtrl;
class GameMainCtrl;
class GameReelCtrl;
class GameReelUICtrl;
class GameRodCtrl;
class InGameCoreCtrlV2;
class TutDragCtrl;

// What the windows before it leave of the scene (hub/topbar/screens.cpp).
enum class Water { Whole, WithoutBars, Hidden };

class FSMManager : public Only<FSMManager> {
 public:
  Water water = Water::Whole;
  Ref<Node> root;  // of the fishing scene
  Ref<GameMainCtrl> gameMainCtrl;
  Ref<GameRodCtrl> gameRodCtrl;  // rod, reel, lure and the reel's input come with the equipment and the screen
  Ref<GameReelCtrl> gameReelCtrl;
  Ref<GameReelUICtrl> gameReelUICtrl;
  Ref<GameLineCtrl> gameLineCtrl;
  Ref<GameLureCtrl> gameLureCtrl;
  Ref<GameFishCtrl> gameFishCtrl;
  Ref<GameActHeroFishCtrl> gameActHeroFishCtrl;
  Ref<GameFishStateCtrl> gameFishStateCtrl;
  Ref<GameCameraCtrl> gameCameraCtrl;
  Ref<InGameCoreCtrlV2> ingameCoreCtrl;
  Ref<TutDragCtrl> tutDragCtrl;  // in place of the round's, while its lesson runs

  Ref<GameMainCtrl> GetGameMainCtrl() const;
  Ref<GameReelUICtrl> GetGameReelUICtrl() const;
  // None outside the fishing scene.
  static Ref<GameFishCtrl> GetGameFishCtrl();
  static Ref<GameActHeroFishCtrl> GetGameActHeroFishCtrl();
  static Ref<GameFishStateCtrl> GetGameFishStateCtrl();
  static Ref<GameCameraCtrl> GetGameCameraCtrl();
  static Ref<InGameCoreCtrlV2> GetGameCoreCtrl();

  bool IsReadyState() const;  // for a cast
  bool IsGetGameSate(FSMRule rule) const;

  // Behind a full-screen window, and back.
  void HideScene();
  void ShowScene(bool refreshAction);
  // Rod, lure and line back to their first states: for a new round, or after other equipment has been put on.
  void SceneFishingEquipRefresh();
  void SceneFishingEquipRefresh_Fail();  // leaves the equipment bar alone

  // Routines that end with the scene.
  RoutineHandle GoCoroutine(Routine routine, std::string_view name = "");
  void EndCoroutine(std::string_view name) { Stop(name); }

 protected:
  void Tick() override;

 private:
  void StepBoss();
  void StepCycle();
  Routine LureWait();
  FIELDS(FSMManager, root, gameMainCtrl, gameLineCtrl, gameFishCtrl, gameActHeroFishCtrl, gameFishStateCtrl,
         gameCameraCtrl, ingameCoreCtrl)
};

}  // namespace game
