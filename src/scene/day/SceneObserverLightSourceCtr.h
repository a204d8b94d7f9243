// Sun and moon, with their flare.
#pragma once

#include "scene/day/SceneEnvCtrl.h"

namespace game {

class SceneObserverLightSourceCtr : public IObserver {
 public:
  void Behavior(DayState targetDayState) override;
  void ChangeLightYun(bool isUp);  // the camera looks up into the sky
};

}  // namespace game
