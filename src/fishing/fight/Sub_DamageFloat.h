// Numbers that float up from the fish: ordinary damage, critical hits, and skills or answered jerks.
#pragma once

#include "core/Singletons.h"

namespace game {

class Sub_DamageFloat : public Only<Sub_DamageFloat> {
 public:
  // Shown in the next frame; a later one in the same frame takes its place.
  void DamageNormalRunning(int damage);
  void DamageCRLRunning(int damage);
  void DamageSkillRunning(int damage);
};

}  // namespace game
