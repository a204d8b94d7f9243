/*
 * Steers two cameras by mouse, both from a pair of angles and a distance that are turned into a
 * place each frame. ExampleCamera glides towards the wanted distance around a target that can be
 * moved. RotateCameraControl waits until a player is found, then stays behind its head and moves
 * in when a ray meets something.
 */
#include "debug/scenes/cameras.h"

#include <cmath>

#include "engine/mouse.h"
#include "engine/physics.h"
#include "engine/time.h"

namespace game {

REGISTER(ExampleCamera, Component)
REGISTER(RotateCameraControl, Component)

// --- ExampleCamera

void ExampleCamera::Init() {
  const Ref<Node> camera = node();
  // Only a missing target is made, straight ahead of the camera. The distance is then measured
  // anew, and all three distances start equal, so nothing glides at first.
  if (!target) {
    target = Node::New("Cam Target");
    target->position(camera->position() + camera->forward() * distance);
  }
  distance = currentDistance = desiredDistance = Math::Distance(camera->position(), target->position());
  rotation = camera->rotation();
  xDeg = Math::Angle(Vec3(1, 0, 0), camera->right());
  yDeg = Math::Angle(Vec3(0, 1, 0), camera->up());
}

// Takes off one turn at most, then clamps: with limits of -80 and 80, 370 becomes 10 and 200
// becomes 80.
float ExampleCamera::ClampAngle(float angle, float min, float max) {
  if (angle < -360) angle += 360;
  if (angle > 360) angle -= 360;
  return Math::Clamp(angle, min, max);
}

void ExampleCamera::LateTick() {
  constexpr float margin = 120;  // pixels at the left that belong to others
  // Leaves before the gliding too, so the zoom halts while the mouse is there.
  if (Mouse::position().x < margin) return;
  const float step = Time::delta() * static_cast<float>(zoomRate);
  // Must come before the plain middle button, which would otherwise catch this case and move the
  // target.
  if (Mouse::isHeld(Mouse::Middle) && Mouse::hasZoomKeys()) {
    desiredDistance -= Mouse::movement().y * step * 0.125F * std::abs(desiredDistance);
  } else if (Mouse::isHeld(Mouse::Left)) {
    Turn();
  } else if (Mouse::isHeld(Mouse::Middle)) {
    MoveTarget();
  }
  // The step grows with the distance. With a wheel of 0.1, a frame of 0.02 seconds and a rate of
  // 40, a distance of 5 becomes 5 - 0.1 * 0.8 * 5 = 4.6.
  desiredDistance -= Mouse::wheel() * step * std::abs(desiredDistance);
  desiredDistance = Math::Clamp(desiredDistance, minDistance, maxDistance);
  currentDistance = Math::Lerp(currentDistance, desiredDistance, Time::delta() * zoomDampening);
  node()->position(target->position() - (rotation * Vec3(0, 0, currentDistance) + targetOffset));
}

void ExampleCamera::Turn() {
  xDeg += Mouse::movement().x * xSpeed * Time::delta();
  yDeg -= Mouse::movement().y * ySpeed * Time::delta();
  yDeg = ClampAngle(yDeg, static_cast<float>(yMinLimit), static_cast<float>(yMaxLimit));
  const Quat wanted = Math::FromEuler({yDeg, xDeg, 0});
  // Runs only while the button is held, so letting go stops the turn short; the wanted angles
  // remain and the next press goes on towards them.
  rotation = Math::Slerp(node()->rotation(), wanted, Time::delta() * zoomDampening);
  node()->rotation(rotation);
}

void ExampleCamera::MoveTarget() {
  // The target takes the camera's rotation first, so that its right is the camera's right below.
  target->rotation(node()->rotation());
  const Vec2 by = Mouse::movement() * panSpeed;
  target->position(target->position() - target->right() * by.x - node()->up() * by.y);
}

// --- RotateCameraControl

void RotateCameraControl::OnStarted() {
  constexpr float again = 0.5F;
  _currentDistance = _desiredDistance = distance;
  _correctedDistance = distance - 0.2F;
  init();
  // Looks again every half second. The name must be the one that init() cancels once it has found
  // a player.
  if (!_playerTran) Every(again, {this, &RotateCameraControl::init}, "init");
}

void RotateCameraControl::init() {
  _playerTran = Node::FindTagged("Player");
  if (!_playerTran) return;
  const Quat turn = Math::FromEuler({_y, _x, 0});
  node()->rotation(turn);
  node()->position(_playerTran->position() + turn * Vec3(0, 0, 20));
  CancelCalls("init");
}

void RotateCameraControl::Steer() {
  constexpr float step = 0.02F;
  if (Mouse::isHeld(Mouse::Right)) {
    // A fixed step, not the frame's time: a movement of 1 turns by 250 * 0.02 = 5 degrees.
    _x += Mouse::movement().x * static_cast<float>(xSpeed) * step;
    _y -= Mouse::movement().y * static_cast<float>(ySpeed) * step;
  }
  _y = Math::Clamp(_y, static_cast<float>(yMinLimit), static_cast<float>(yMaxLimit));
  _desiredDistance -= Mouse::wheel() * static_cast<float>(wheelSpeed);
  // With the default limits, both 2.5, the wheel changes nothing.
  _correctedDistance = _desiredDistance = Math::Clamp(_desiredDistance, minDis, maxDis);
}

void RotateCameraControl::Tick() {
  if (!_playerTran) return;
  Steer();
  const Quat turn = Math::FromEuler({_y, _x, 0});
  const Vec3 back = turn * Vec3(0, 0, -1), head = _playerTran->position() + Vec3(0, PlayerHeight, 0);
  if (const auto hit = Physics::Cast(head, back, _desiredDistance)) {
    // Moves in at once, so that the camera isn't behind the obstacle even for a frame. The way
    // back out glides: a frame of 0.02 seconds closes a fifth of the gap.
    _currentDistance = _correctedDistance = hit->distance;
  } else if (_correctedDistance > _currentDistance) {
    _currentDistance = Math::Lerp(_currentDistance, _correctedDistance, Time::delta() * 10);
  } else {
    _currentDistance = _correctedDistance;
  }
  node()->rotation(turn);
  node()->position(head + back * _currentDistance + Vec3(0, 0.05F, 0));
}

}  // namespace game
