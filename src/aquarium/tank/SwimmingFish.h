// What makes a fish swim by itself: phases in which it grows quicker and slower, turns, and a pull towards the middle
// of its waters. The player's own fish and those of decorations differ in where they may be and how they turn back.
#pragma once

#include "engine/object.h"

namespace engine {
class ClipPlayer;
class Collider;
}  // namespace engine

namespace game {
using namespace engine;

ENUM(FISH_ROTATE, InvalidState = -1, Go, Big_turn, Short_turn, U_turn_pre, U_turn, U_Up_turn_Pre, U_Up_turn)
ENUM(FISH_SPEED, InvalidState = -1, Up, Down, Escape, Escape_post)
ENUM(AquaFishState, MoveFree, Show)  // by itself, or held before the eye
ENUM(FISH_SWIM, Small, Normal, Big)
ENUM(zq_FISH_DIR, Right, Left)

class SwimmingFish : public Component {
 public:
  AquaFishState m_enFishState = AquaFishState::MoveFree;
  FISH_SWIM SwimType = FISH_SWIM::Small;  // big ones follow their nose alone
  float Range = 1;                        // the larger, the weaker the pull to the middle
  float DefaultVel = 0.15F, EscVelRat = 1.2F;

  // The middle of its waters; the fish goes there.
  virtual void CenterPos(Vec3 center);
  void AnimSpeed(float speed);
  void SetVelRat(float min, float max);             // of its usual speed
  void SetSpeedDurationTime(float min, float max);  // of a phase
  void SetNextRotTime(float min, float max);        // from turn to turn
  // Yaws at which it may swim to either side.
  void SetActRad(float rightMin, float rightMax, float leftMin, float leftMax);
  virtual void SetRandomPlacement() = 0;

  void SetFishRotState(FISH_ROTATE state);
  void SetFishSpeedState(FISH_SPEED state);
  FISH_ROTATE rotState() const { return m_eFishState; }
  FISH_SPEED speedState() const { return m_eFishSpeedState; }

  // Whether the ray meets it.
  bool IsHit(Vec3 from, Vec3 direction) const;

 protected:
  // Begins to swim. The model is the first thing below its node.
  void Begin();
  void Turn();  // a frame's part
  void ChangeSpeed();

  virtual void WhileGoing() = 0;
  virtual Vec3 NextCenter() const = 0;  // when it turns back
  virtual Quat Limited(const Quat& rotation) const { return rotation; }
  void TurnToCenter(bool alwaysDown);

  float velocity() const { return m_fVelocity; }
  bool hasWaited() const { return m_fRotTime >= m_fNextRotTime; }

  Vec3 m_PosCenter{0, 0, 1};
  Vec3 m_vWorldPosMax{0};  // the corner of what the camera shows at that depth
  Ref<Node> m_tmAniFish;   // the model

 private:
  struct Part {
    float min, max;
    float Draw() const;
  };
  void EnterTurn(FISH_ROTATE state);
  void TurnTo(float yaw);
  float DurationOf(float degrees) const;
  void DrawSpeed(bool quick);
  void SwimOn();
  Ref<ClipPlayer> clips() const;

  FISH_ROTATE m_eFishState = FISH_ROTATE::Go;
  FISH_SPEED m_eFishSpeedState = FISH_SPEED::Down;
  zq_FISH_DIR m_eFishDir = zq_FISH_DIR::Left;
  Part m_ratio{0.5F, 3}, m_phase{2, 4}, m_wait{1, 3}, m_right{45, 135}, m_left{225, 315};

  float m_fVelocity = 0.15F, m_fTargetVel = 0, m_fDeltaVelocity = 0;
  float m_fSpeedTime = 0, m_fNextSpeedTime = 0;
  float m_fRotTime = 0, m_fNextRotTime = 0;
  float m_fRotContinueTime = 0, m_fRotAngle = 0;
  Quat m_rotFrom{1, 0, 0, 0}, m_rotTo{1, 0, 0, 0};
  Vec3 m_v3RotAxis{0, 1, 0};
  float m_fAnimSpeed = 0;
  bool bFromTurnUp = false;  // it may turn back at once
};

}  // namespace game
