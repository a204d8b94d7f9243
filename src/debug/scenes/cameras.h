// Cameras that testers steer with the mouse.
#pragma once

#include "engine/object.h"

namespace game {
using namespace engine;

// Circles around a point: the left button turns, the middle one moves the point, the wheel comes nearer.
class ExampleCamera : public Component {
 public:
  void Init();  // from where the camera stands
  static float ClampAngle(float angle, float min, float max);

 protected:
  void OnShown() override { Init(); }
  void LateTick() override;

 private:
  void Turn();
  void MoveTarget();

  Ref<Node> target;
  Vec3 targetOffset{0};
  float distance = 5, maxDistance = 20, minDistance = 0.6F;
  float xSpeed = 200, ySpeed = 200;
  int yMinLimit = -80, yMaxLimit = 80, zoomRate = 40;
  float panSpeed = 0.3F, zoomDampening = 5;
  float xDeg = 0, yDeg = 0, currentDistance = 0, desiredDistance = 0;
  Quat rotation{1, 0, 0, 0};
  FIELDS(ExampleCamera, target, targetOffset, distance, maxDistance, minDistance, xSpeed, ySpeed, yMinLimit, yMaxLimit,
         zoomRate, panSpeed, zoomDampening)
};

// Follows what is tagged "Player" from behind and above; the right button turns. What stands between brings it nearer.
class RotateCameraControl : public Component {
 protected:
  void OnCreated() override { node()->name("PlayerCamera"); }
  void OnStarted() override;
  void Tick() override;

 private:
  void init();
  void Steer();

  float _x = 0, _y = 20;  // degrees
  int xSpeed = 250, ySpeed = 120, yMinLimit = 5, yMaxLimit = 40, wheelSpeed = 8;
  float distance = 2.5F, minDis = 2.5F, maxDis = 2.5F, PlayerHeight = 1.85F;
  Ref<Node> _playerTran;
  float _desiredDistance = 0, _correctedDistance = 0, _currentDistance = 0;
  FIELDS(RotateCameraControl, _x, _y, xSpeed, ySpeed, yMinLimit, yMaxLimit, wheelSpeed, distance, minDis, maxDis,
         PlayerHeight)
};

}  // namespace game
