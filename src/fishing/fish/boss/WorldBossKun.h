// The giant fish that all players fight together. It stays where its scene has it.
#pragma once

#include "fishing/fish/boss/ActFishState.h"

namespace game {

class WorldBossKun : public ActFishState {
 public:
  void InitActFishAppearState() override;
  void InitActFishPatrolState() override;
  void InitActFishSkillState() override;

 private:
  void Patrol();
  static Routine Devour(Ref<Node> swirl);
  static Routine Leap(Ref<Node> gathering, Ref<Node> splash);

  Ref<Node> EatFX, JumpFX, Standby;
  FIELDS(WorldBossKun, EatFX, JumpFX, Standby)
};

}  // namespace game
