// The scene between two scenes: a fish, a tip, and the way to what GlobeBundle::ETargetScene names.
#pragma once

#include <optional>

#include "core/Callbacks.h"
#include "engine/object.h"
#include "engine/resources.h"
#include "ui/mask/View_Masks.h"

namespace game {

class IconItem;

class SceneLoading : public Component {
 public:
  static Ref<SceneLoading> instance;

 protected:
  void OnCreated() override;
  void OnStarted() override;

 private:
  void ShowFish();
  void ShowTip();
  void GoToHouse();
  void GoToRound();
  Routine RunExitActions();

  std::optional<InputLock> m_lock;  // the top bar stays, and nothing may open meanwhile
  Ptr<Scene::Loading> async3;       // the house, held back until it is allowed
  Ref<Panel> m_panel;
  Ref<IconItem> fishIconItem;
  Ref<Label> lblHint, lblDescribe;
  FIELDS(SceneLoading, m_panel, fishIconItem, lblHint, lblDescribe)
};

}  // namespace game
