/*
 * Turns a state of the day into targets for the main light, the drifting fog and the water. Each
 * Behavior looks up the targets and takes the length of that frame as the share by which the Ticks
 * come nearer. With 1/60 about 36 percent of the way is left after 60 frames. The fog has no Tick
 * and gets its colour in one go.
 */
#include "scene/day/light.h"

#include "engine/numbers.h"
#include "engine/time.h"
#include "scene/water/WaterAWaterS.h"

namespace game {

REGISTER(SceneObserverLightCtr, Component)
REGISTER(SceneObserverMainLight, Component)
REGISTER(SceneObserverFogCtr, Component)
REGISTER(SceneObserverWaterCtr, Component)
REGISTER(SceneObserverWaterHSVCtr, Component)

namespace {

// Null if the observer finds no water; both water observers then do nothing in Tick and look again
// at the next state.
Ptr<Material> WaterOf(const Component& observer) {
  const Ref<WaterAWaterS> water = observer.Get<WaterAWaterS>();
  return water ? water->m_matSprite : nullptr;
}

void Approach(const Ptr<Material>& material, std::string_view property, float target, float share) {
  material->number(property, Math::Lerp(material->number(property), target, share));
}

}  // namespace

Ref<Light> SceneObserverLightCtr::M_Light() {
  // Looked up at the first use and kept, so the light may be added after this component.
  if (!m_Light) m_Light = Get<Light>();
  return m_Light;
}

void SceneObserverLightCtr::Tick() {
  const Ref<Light> light = M_Light();
  light->strength = Math::Lerp(light->strength, targetIntensity, time);
  light->color = Mix(light->color, targetColor, time);
}

void SceneObserverMainLight::OnCreated() {
  if (!m_MianLight) m_MianLight = Get<SceneObserverLightCtr>();
}

void SceneObserverMainLight::Behavior(DayState targetDayState) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  // Twice the pace for the first state told, so that the scene settles sooner.
  m_MianLight->time = Time::delta() * (isOnce ? 2.0F : 1.0F);
  isOnce = false;
  // max and dayNull have no light of their own; the old targets stay, though the pace is new.
  if (targetDayState > DayState::wanshang) return;
  m_MianLight->targetIntensity = OfState(m_LightTargetIntensity, targetDayState);
  m_MianLight->targetColor = OfState(m_LightColors, targetDayState);
}

void SceneObserverFogCtr::Behavior(DayState targetDayState) {
  if (SceneEnvCtrl::IsSceneOn()) m_FogParticle->startColor = OfState(m_Color, targetDayState);
}

void SceneObserverWaterCtr::Init() { m_Material = WaterOf(*this); }

void SceneObserverWaterCtr::Behavior(DayState targetDayState) {
  if (!SceneEnvCtrl::IsSceneOn()) return;
  time = Time::delta();
  if (!m_Material) Init();
  targetRefRate = OfState(m_RefRates, targetDayState);
  targetDistortion = OfState(m_Distortions, targetDayState);
}

void SceneObserverWaterCtr::Tick() {
  // Asked in each frame too, so the water stops half-way when the scene goes off and moves on when
  // it is back.
  if (!m_Material || !SceneEnvCtrl::IsSceneOn()) return;
  Approach(m_Material, "_RefRate", targetRefRate, time);
  Approach(m_Material, "_Distortion", targetDistortion, time);
}

void SceneObserverWaterHSVCtr::Init() { matWater = WaterOf(*this); }

// Unlike the others it doesn't ask whether the scene is on. An empty list gives 0, not the 1 that
// the fields begin with, so saturation and value need entries.
void SceneObserverWaterHSVCtr::Behavior(DayState targetDayState) {
  tTime = Time::delta();
  if (!matWater) Init();
  tarHue = OfState(hsvHue, targetDayState);
  tarSaturation = OfState(hsvSaturation, targetDayState);
  tarValue = OfState(hsvValue, targetDayState);
}

void SceneObserverWaterHSVCtr::Tick() {
  if (!matWater) return;
  Approach(matWater, "_Saturation", tarSaturation, tTime);
  Approach(matWater, "_Value", tarValue, tTime);
  // The hue jumps to its target, while the other two glide.
  matWater->number("_Hue", tarHue);
}

}  // namespace game
