// Light, fog and water of a place by day, at dusk and at night. Lists have an entry for each state; what is on its way
// comes nearer by a share of the rest in each frame.
#pragma once

#include <vector>

#include "engine/model.h"
#include "engine/particles.h"
#include "scene/day/SceneEnvCtrl.h"

namespace game {

class SceneObserverLightCtr : public Component {
 public:
  float targetIntensity = 0;
  Color targetColor = White;
  float time = 0;
  Ref<Light> M_Light();

 protected:
  void Tick() override;

 private:
  Ref<Light> m_Light;
};

class SceneObserverMainLight : public IObserver {
 public:
  Ref<SceneObserverLightCtr> m_MianLight;
  std::vector<Color> m_LightColors;
  std::vector<float> m_LightTargetIntensity;
  void Behavior(DayState targetDayState) override;

 protected:
  void OnCreated() override;

 private:
  bool isOnce = true;
  FIELDS(SceneObserverMainLight, m_LightColors, m_LightTargetIntensity)
};

// The colour of what drifts over the water.
class SceneObserverFogCtr : public IObserver {
 public:
  Ref<Particles> m_FogParticle;
  std::vector<Color> m_Color;
  void Behavior(DayState targetDayState) override;

 private:
  FIELDS(SceneObserverFogCtr, m_FogParticle, m_Color)
};

// How much the water mirrors, and how far its waves bend that.
class SceneObserverWaterCtr : public IObserver {
 public:
  std::vector<float> m_RefRates, m_Distortions;
  void Init();
  void Behavior(DayState targetDayState) override;

 protected:
  void Tick() override;

 private:
  Ptr<Material> m_Material;
  float targetRefRate = 0, targetDistortion = 0, time = 0;
  FIELDS(SceneObserverWaterCtr, m_RefRates, m_Distortions)
};

class SceneObserverWaterHSVCtr : public IObserver {
 public:
  std::vector<float> hsvHue, hsvSaturation, hsvValue;
  void Init();
  void Behavior(DayState targetDayState) override;

 protected:
  void Tick() override;

 private:
  Ptr<Material> matWater;
  float tarHue = 0, tarSaturation = 1, tarValue = 1, tTime = 0;
  FIELDS(SceneObserverWaterHSVCtr, hsvHue, hsvSaturation, hsvValue)
};

}  // namespace game
