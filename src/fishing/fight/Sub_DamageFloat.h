// Numbers that float up from the fish: ordinary damage, critical hits, and skills or answered jerks.
#pragma once

#include <optional>

#include "core/Singletons.h"

namespace game {

class Sub_DamageFloat : public Only<Sub_DamageFloat> {
 public:
  // Each counts as damage of the round at once and is shown in the next frame; a later one in the same frame takes its
  // place.
  void DamageNormalRunning(int damage);
  void DamageCRLRunning(int damage);
  void DamageSkillRunning(int damage);
  void RiseBelow(bool isBelow);  // the ring, above which a lesson may stand

 protected:
  void Tick() override;

 private:
  template <class Number>
  void Show(std::optional<int>& damage, const Ref<Node>& original, void (Number::*init)(int));

  std::optional<int> iNormalDamage, iCRLDamage, iSkillDamage;  // that wait to be shown
  Ref<Panel> mainPanel;
  Ref<Node> pool;  // the numbers stand below it
  Ref<Node> goDamageNormal, goDamageCRL, goDamageSkill;
  FIELDS(Sub_DamageFloat, mainPanel, pool, goDamageNormal, goDamageCRL, goDamageSkill)
};

}  // namespace game
