// The root of a fishing scene: it knows the rig that lies in it.
#pragma once

#include "core/Singletons.h"

namespace game {

class GameMainCtrl;

class SceneObject : public Component {
 public:
  Ref<Node> m_goRod, m_goReel, m_goLure;
  Ref<GameMainCtrl> gameMainCtrl;
  Ref<Node> FishingSceneBegin;  // laid over the scene as fishing starts

  static constexpr const char* m_shaderBt = "Unlit/FishBt";
  static constexpr const char* m_shaderNorCut = "Unlit/Transparent Cutout";
  static constexpr const char* m_shaderNorColor = "Unlit/Transparent Colored";

  void FishingSceneCtrl(bool b);
  // Of a model's first part; `isNol` cuts out what has one material only.
  static void SetShader(const Ref<Node>& go, std::string_view shader, bool isNol);

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  Ref<Node> fishingSceneBegion;
  FIELDS(SceneObject, gameMainCtrl, FishingSceneBegin)
};

}  // namespace game
