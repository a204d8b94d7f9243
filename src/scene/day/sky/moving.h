// What moves over the sky.
#pragma once

#include "scene/day/sky/SkyLayer.h"

namespace game {

// Drifts to its left, again and again from the same place on.
class SceneObserverThingCtr_06 : public SkyLayer {
 public:
  Vec3 StartPosition{0}, LastPosition{0};
  float MoveSpeed = 0.005F;  // a frame
  void Behavior(DayState targetDayState) override;

 protected:
  void Tick() override;

 private:
  FIELDS(SceneObserverThingCtr_06, StartPosition, LastPosition, MoveSpeed)
};

// A strip that runs on by day and night.
class MainSceneSkyCtr : public Component {
 public:
  MoveDirection m_moveDir = MoveDirection::rightDir;
  float m_OffsetTine = 1, Speed = 0.02F;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  Ref<Renderer> m_SpriteMeshInstance;
  Ptr<Material> m_Material;
  Vec2 _TexOffset{0};
  FIELDS(MainSceneSkyCtr, m_moveDir, m_OffsetTine, Speed)
};

}  // namespace game
