// Moves a harbour whose parts stand in the scene by themselves: on arrival, and on the way to the water or the tank.
#pragma once

#include "core/Callbacks.h"
#include "engine/object.h"

namespace game {

enum class zq_GoSceneType : int;

class ThreeDCameraMove : public Component {
 public:
  static Ref<ThreeDCameraMove> Instance;

  void MainSceneShow();  // the water begins to flow, and all comes to its place
  // The action runs once it stands there. Other ways do nothing.
  void GoScene(zq_GoSceneType Type, const ActionDefault& actGo);

 protected:
  void OnCreated() override { Instance = this; }

 private:
  void SetWater();
  Routine Arrive();
  Routine Leave(Vec3 turn, Vec3 place, ActionDefault actGo);
  std::array<Ref<Node>, 3> Parts() const { return {node(), m_tfAqua, m_tfGofishing}; }

  Ref<Node> m_tfAqua, m_tfGofishing, m_tmWaterSurface;
  FIELDS(ThreeDCameraMove, m_tfAqua, m_tfGofishing, m_tmWaterSurface)
};

}  // namespace game
