// The sea dragon: it never stands still.
#pragma once

#include "fishing/fish/boss/HeroState.h"

namespace game {

class ActHaiLaongState : public HeroState {
 public:
  void InitActFishPatrolState() override;
  void InitActFishSkillState() override;

 protected:
  void Enter(float left) override;

 private:
  void Patrol();
  void Strike();
  void TurnTo(Vec3 way, float share);
};

}  // namespace game
