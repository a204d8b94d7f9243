// Skies that are seen at night, but not in the close style.
#pragma once

#include "scene/day/sky/SkyLayer.h"

namespace game {

class SceneObserverSky2 : public SkyLayer {
 public:
  SceneObserverSky2() { isNeedBaitian = isNeedBangwan = false; }
  void Behavior(DayState targetDayState) override;
};

ENUM(TextureOrder, NullTex, FirstTex, SecondTex, ThirdTex)

// Shows three pictures in turn. They stand behind an empty one, in the order of TextureOrder.
class SceneObserverSky2_06 : public SkyLayer {
 public:
  float m_ChangeTime = 5;  // seconds for each
  void Behavior(DayState targetDayState) override;

 private:
  void ChangeTexture(TextureOrder picture);
  void ChangeTime();
  Routine ChangeDay();
  Routine FadeFadeIn(bool isShow);

  float m_Time = 0, changeTime = 0;
  DayState dayState = DayState::dayNull;
  FIELDS(SceneObserverSky2_06, m_ChangeTime)
};

}  // namespace game
