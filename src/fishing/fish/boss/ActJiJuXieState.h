// The giant hermit crab: a rock of the scene until it wakes. It turns to the player before it strikes.
#pragma once

#include "fishing/fish/boss/HeroState.h"

namespace game {

class ActJiJuXieState : public HeroState {
 public:
  void InitActFishAppearState() override;
  void InitActFishPatrolState() override;
  void InitActFishSkillState() override;

 protected:
  void Enter(float left) override;

 private:
  void Patrol();
  void Strike();
  void TurnTo(Vec3 way);
  bool Faces(Vec3 way, float share) const;
  void Walk();

  float _currSpeed = 0;
  Ref<Node> _clone;  // the rock
  bool _isSkilling = false;
};

}  // namespace game
