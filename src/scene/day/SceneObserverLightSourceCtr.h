// Sun and moon, with the glow around them.
#pragma once

#include "scene/day/sky/SkyLayer.h"

namespace game {

// The glow that something in the sky spreads around itself and over the water below it.
class LensFlare : public Component {
 public:
  float brightness = 0;
  Color color = White;

 protected:
  void OnHidden() override;
  void LateTick() override;
};

// Leads a flare to what it should be.
class SceneLightYunCtr : public Component {
 public:
  Ref<LensFlare> m_LensFlare;
  float targetBrightness = 0;
  Color targetColor = White;
  float time = 0;  // so much of the way in a frame

 protected:
  void OnCreated() override;
  void Tick() override;
};

class SceneObserverLightSourceCtr : public SkyLayer {
 public:
  // For each state.
  std::vector<Vec3> m_Position, m_Rotation, m_Scale;
  std::vector<Vec3> m_Way;  // on which it goes on from there, a second
  std::vector<Color> m_lensFlareColor;
  std::vector<float> m_lensFlareBright, m_cameraLensCtr;  // the second while the camera looks up
  Ref<SceneLightYunCtr> m_lensFlare;

  void Behavior(DayState targetDayState) override;
  void ChangeLightYun(bool isUp);  // the camera looks up into the sky

 protected:
  void OnStarted() override;
  void Appear(DayState state) override;
  void Tick() override;

 private:
  void changeLightyun();
  bool m_cameraMoveUp = false;
  DayState m_dayState = DayState::dayNull;
  Vec3 m_way{0};
  FIELDS(SceneObserverLightSourceCtr, m_Position, m_Rotation, m_Scale, m_Way, m_lensFlareColor, m_lensFlareBright,
         m_cameraLensCtr, m_lensFlare)
};

}  // namespace game
