// Parts of a harbour's scene that come closer to what they should be in each frame: a light, a surface, the water.
#pragma once

#include <vector>

#include "engine/world.h"

namespace game {
using namespace engine;

class MainSceneLighrCtr : public Component {
 public:
  float targetIntensity = 1;
  Color targetColor = White;

 protected:
  void Tick() override;

 private:
  Ref<Light> m_Light;
  float time = 0.05F;  // the share of the way in a frame
  FIELDS(MainSceneLighrCtr, targetIntensity, targetColor, m_Light, time)
};

// Mixes its second texture in.
class MainSceneShipCtr : public Component {
 public:
  float TargetBlendValue = 0;

 protected:
  void OnCreated() override;
  void Tick() override;

 private:
  Ptr<Material> m_Material;
  float changeTime = 0.02F;
  FIELDS(MainSceneShipCtr, TargetBlendValue, changeTime)
};

class MainSceneSunCtr : public Component {
 public:
  void XianshiSun(bool isxianshi) { node()->active(isxianshi); }
};

// How much the water mirrors, and how much that trembles.
class MainSceneWaterCtr : public Component {
 public:
  float targetRefRate = 0, targetDistortion = 0;

 protected:
  void Tick() override;

 private:
  std::vector<float> m_RefRates, m_Distortions;  // the first ones are the targets at first
  Ptr<Material> m_Material;
  float time = 0.05F;
  FIELDS(MainSceneWaterCtr, m_RefRates, m_Distortions, time)
};

}  // namespace game
