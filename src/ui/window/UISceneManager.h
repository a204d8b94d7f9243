// The roots under which windows hang, which scene is current, and the back key.
#pragma once

#include "core/MessageCenter.h"
#include "ui/window/UI_ViewPool.h"

namespace game {

ENUM(InGameSceneType, Ordinary, Race, ActHero, EquipChallenge, WorldBoss)

class UISceneManager : public Component {
 public:
  static Ref<UISceneManager> Instance;
  static inline bool EscapeLock = false;
  static inline bool IsInFail = false;  // the fishing failure screen is up

  InGameSceneType sceneType = InGameSceneType::Ordinary;
  // Run by the loading scene, one a frame, on the way to the next scene.
  static inline std::vector<ActionDefault> listActionDefault;

  static Ref<Node> IViewScene();
  static Ref<Node> IViewTiny();
  static bool IsInMain();
  static bool IsInGame();
  static bool IsInAqua();

  void CurrSceneTypeCtrlNew(SCENEType target) { m_CurrSceneType = target; }
  SCENEType GetPreScene() const { return m_CurrSceneType; }
  // Leaves the house for a fishing round.
  static void GoFishing();
  void ViewLock(bool isLock);  // a counted lock of all touches
  // The back key without any popup open: what the current screen does with it.
  void Escape();

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  SCENEType m_CurrSceneType = SCENEType::UI_Main;
  Ref<Node> tmViewScene, tmViewTiny;
  FIELDS(UISceneManager, tmViewScene, tmViewTiny)
};

// Opens a window when the message bus carries "OpenUI" with its class name as key.
class UIManager : public Component {
 public:
  static Ref<IView> GetInstance(std::string_view className) { return UI_ViewPool::Give(className).As<IView>(); }
  static Ref<IView_Tiny> GetTopViewTiny();
  static bool IsLifeOn(Ref<IView_Tiny> popup);

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OpenUI(KeyValuesUpdate v);
};

}  // namespace game
