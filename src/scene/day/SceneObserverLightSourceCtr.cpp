/*
 * Moves sun or moon to the place of each state and leads its glow there. Behavior starts the fade
 * of SkyLayer, which calls Appear while the picture is gone, and sets targets that
 * SceneLightYunCtr nears in its Tick; LensFlare then writes the result into the shared
 * Environment. ChangeLightYun picks other targets when the camera turns up or down, without a new
 * state.
 */
#include "scene/day/SceneObserverLightSourceCtr.h"

#include "engine/camera.h"
#include "engine/environment.h"
#include "engine/numbers.h"
#include "engine/time.h"
#include "fishing/round/camera/GameCameraCtrl.h"

namespace game {

REGISTER(LensFlare, Component)
REGISTER(SceneLightYunCtr, Component)
REGISTER(SceneObserverLightSourceCtr, SkyLayer)

void LensFlare::OnHidden() { Environment::Get().glow = Black; }

void LensFlare::LateTick() {
  const Ref<Camera> eye = Camera::Main();
  if (!eye) return;
  Environment& air = Environment::Get();
  air.glow = {color.r * brightness, color.g * brightness, color.b * brightness, 1};
  // Only the direction from the eye counts, not the distance.
  air.glowFrom = Math::Normal(node()->position() - eye->node()->position());
}

void SceneLightYunCtr::OnCreated() {
  if (!m_LensFlare) m_LensFlare = Get<LensFlare>();
}

void SceneLightYunCtr::Tick() {
  m_LensFlare->brightness = Math::Lerp(m_LensFlare->brightness, targetBrightness, time);
  m_LensFlare->color = Mix(m_LensFlare->color, targetColor, time);
}

// The camera comes from another file.
void SceneObserverLightSourceCtr::OnStarted() {
  const Ref<GameCameraCtrl>& camera = GameCameraCtrl::Instance;
  // The first to start is kept; later ones don't replace it.
  if (camera && !camera->m_LightSourceCtr) camera->m_LightSourceCtr = this;
}

void SceneObserverLightSourceCtr::Behavior(DayState targetDayState) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  m_dayState = targetDayState;
  node()->active(true);
  // A share of the rest for each frame, fixed here until the next state is told.
  m_lensFlare->time = Time::delta();
  ChangeTo(targetDayState, 0.01F);
  changeLightyun();
}

void SceneObserverLightSourceCtr::Appear(DayState state) {
  node()->localPosition(OfState(m_Position, state));
  node()->localEuler(OfState(m_Rotation, state));
  // Without entries the scale is 1, as the usual default of 0 would shrink it to nothing.
  node()->localScale(OfState(m_Scale, state, Vec3(1)));
  m_way = OfState(m_Way, state);
  SkyLayer::Appear(state);
}

void SceneObserverLightSourceCtr::Tick() {
  if (m_way != Vec3(0)) node()->localPosition(node()->localPosition() + m_way * Time::delta());
}

void SceneObserverLightSourceCtr::changeLightyun() {
  // A state that doesn't need it turns the node off at once and leaves the glow's targets as they
  // were.
  if (!IsNeeded(m_dayState)) return node()->active(false);
  m_lensFlare->targetColor = OfState(m_lensFlareColor, m_dayState);
  // m_cameraMoveUp outlasts a change of state, so a new state told while the camera looks up also
  // takes m_cameraLensCtr.
  m_lensFlare->targetBrightness = OfState(m_cameraMoveUp ? m_cameraLensCtr : m_lensFlareBright, m_dayState);
}

void SceneObserverLightSourceCtr::ChangeLightYun(bool isUp) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  SortIntoStyle();
  m_cameraMoveUp = isUp;
  changeLightyun();
}

}  // namespace game
