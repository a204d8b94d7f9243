// The root of a fishing scene: it knows the rig that lies in it.
#pragma once

#include "core/Singletons.h"

namespace game {

class GameMainCtrl;

class SceneObject : public Component {
 public:
  Ref<Node> m_goRod, m_goReel, m_goLure;
  Ref<GameMainCtrl> gameMainCtrl;

  void FishingSceneCtrl(bool b);
  static void SetShader(const Ref<Node>& go, std::string_view shader, bool isNol);

 protected:
  void OnCreated() override;
  void OnDestroyed() override;
  FIELDS(SceneObject, gameMainCtrl)
};

}  // namespace game
