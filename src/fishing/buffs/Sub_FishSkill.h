// Marks that flash up when a skill of the fish begins or ends. Skill effects and clips call them by name.
#pragma once

#include "core/Singletons.h"

namespace game {

class Sub_FishSkill : public Only<Sub_FishSkill> {
 public:
  void HPSmall_B() { Restart(FishSkill_HPSmall); }
  void HPBig_B() { Restart(FishSkill_HPBig); }
  void Speed_B() { Restart(FishSkill_Speed); }
  void Speed_E() { FishSkill_Speed->active(false); }
  void SuperFish_B() { Restart(FishSkill_SuperFish); }
  void SuperFish_E() { FishSkill_SuperFish->active(false); }
  void DefenSmall_B() { Restart(FishSkill_DefenSmall); }
  void DefenSmall_E() { FishSkill_DefenSmall->active(false); }
  void DefenBig_B() { Restart(FishSkill_DefenBig); }
  void DefenBig_E() { FishSkill_DefenBig->active(false); }
  void GbMode_B();
  void GbMode_E();
  void Blindness_B();  // the player sees nothing soon after

 private:
  static void Restart(const Ref<Node>& mark);

  Ref<Node> FishSkill_HPSmall, FishSkill_HPBig, FishSkill_Speed, FishSkill_SuperFish, FishSkill_Blindness,
      FishSkill_DefenSmall, FishSkill_DefenBig, FishSkill_GbMode_B, FishSkill_GbMode_E;
  FIELDS(Sub_FishSkill, FishSkill_HPSmall, FishSkill_HPBig, FishSkill_Speed, FishSkill_SuperFish, FishSkill_Blindness,
         FishSkill_DefenSmall, FishSkill_DefenBig, FishSkill_GbMode_B, FishSkill_GbMode_E)
  OPERATIONS(Sub_FishSkill, HPSmall_B, HPBig_B, Speed_B, Speed_E, SuperFish_B, SuperFish_E, DefenSmall_B, DefenSmall_E,
             DefenBig_B, DefenBig_E, GbMode_B, GbMode_E, Blindness_B)
};

}  // namespace game
