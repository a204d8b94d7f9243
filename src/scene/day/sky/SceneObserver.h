// Layers of the sky whose picture fades into that of the next state of the day.
#pragma once

#include "scene/day/sky/SkyLayer.h"

namespace game {

class SceneObserver : public SkyLayer {
 public:
  void Behavior(DayState targetDayState) override;

 protected:
  void OnCreated() override;
  void OnHidden() override { m_rising = DayState::dayNull; }

 private:
  Routine ChangeDay();
  float changeTime = 0.01F;               // the first picture is there at once
  DayState m_rising = DayState::dayNull;  // whose picture comes in the second slot
};

// Comes and goes with the states that need it.
class SceneObserverCloudMove : public SceneObserver {
 public:
  void Behavior(DayState targetDayState) override;

 protected:
  void OnCreated() override;

 private:
  Routine Change(DayState state);
};

// Runs across the sky, but not in the close style.
class SceneObserverSkyMoveCtr : public SceneObserver {
 public:
  MoveDirection m_moveDir = MoveDirection::rightDir;
  float m_OffsetTine = 1;
  void Behavior(DayState targetDayState) override;

 private:
  void SkyMove();
  Vec2 _TexOffset{0};
  FIELDS(SceneObserverSkyMoveCtr, m_moveDir, m_OffsetTine)
};

// Has its lights on at night.
class SceneObserverTrain : public SceneObserver {
 public:
  Ref<Node> TrainLight;
  void Behavior(DayState targetDayState) override;

 private:
  FIELDS(SceneObserverTrain, TrainLight)
};

}  // namespace game
