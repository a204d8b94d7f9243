/*
 * Moves a drifting thing and an endless strip by a fixed way per frame, whatever the frame's
 * length.
 */
#include "scene/day/sky/moving.h"

namespace game {

REGISTER(SceneObserverThingCtr_06, SkyLayer)
REGISTER(MainSceneSkyCtr, Component)

void SceneObserverThingCtr_06::Behavior(DayState targetDayState) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  node()->active(true);
  ChangeTo(targetDayState, 0.1F);
}

void SceneObserverThingCtr_06::Tick() {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  // LastPosition.x has to be below StartPosition.x, or it would be put back in each frame.
  if (LastPosition.x >= node()->localPosition().x) node()->localPosition(StartPosition);
  node()->localPosition(node()->localPosition() - node()->localRotation() * Vec3(MoveSpeed, 0, 0));
}

void MainSceneSkyCtr::OnCreated() {
  m_SpriteMeshInstance = Get<Renderer>();
  m_Material = m_SpriteMeshInstance->material();
}

void MainSceneSkyCtr::Tick() {
  // By default 0.02 * 0.5 / 150 a frame, so a round takes some 15000 frames.
  m_OffsetTine = RunOn(m_OffsetTine, Speed * 0.5F * static_cast<float>(m_moveDir));
  _TexOffset.x = m_OffsetTine;
  m_Material->offset(_TexOffset);
}

}  // namespace game
