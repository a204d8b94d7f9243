// What the worn rod, reel, line and lure can do, each at its level, with its look and options.
#pragma once

#include <string>
#include <vector>

#include "engine/fields.h"

namespace game {
using namespace engine;

struct zq_EquipAbilityInfo {
  std::vector<std::string> listArr, listSkill;  // options and skills of rod and reel
  int ReelBaseDmg = 0, RodBaseDmg = 0;
  std::string RodWaterType, ReelWaterType;

  // What the options add.
  float RodDmgBonus = 0, RodOceanDmg = 0, RodLakeDmg = 0, RodRiverDmg = 0, RodNightDmg = 0, RodNightFallDmg = 0,
        RodLightDmg = 0, RodLittleDmg = 0, RodBigDmg = 0, RodDragDmg = 0, RodStunDmg = 0, RodStunSpeed = 0,
        RodRofiAdd = 0, RodCrlAdd = 0, RodCrlMulAdd = 0, RodTakeUpspeed = 0, RodAddTakeUpSpeedRatio = 0,
        RodDragTensionSpeed = 0, RodLine = 0, RodAngerPostion = 0;
  float ReelDmgBonus = 0, ReelOceanDmg = 0, ReelLakeDmg = 0, ReelRiverDmg = 0, ReelNightDmg = 0, ReelNightFallDmg = 0,
        ReelLightDmg = 0, ReelLittleDmg = 0, ReelBigDmg = 0, ReelDragDmg = 0, ReelStunDmg = 0, ReelStunSpeed = 0,
        ReelRofiAdd = 0, ReelCrlAdd = 0, ReelCrlMulAdd = 0, ReelTakeUpspeed = 0, ReelAddTakeUpSpeedRatio = 0,
        ReelDragTensionSpeed = 0, ReelLine = 0, ReelAngerPostion = 0;
  FIELDS(zq_EquipAbilityInfo, listArr, listSkill, ReelBaseDmg, RodBaseDmg, RodWaterType, ReelWaterType, RodDmgBonus,
         RodOceanDmg, RodLakeDmg, RodRiverDmg, RodNightDmg, RodNightFallDmg, RodLightDmg, RodLittleDmg, RodBigDmg,
         RodDragDmg, RodStunDmg, RodStunSpeed, RodRofiAdd, RodCrlAdd, RodCrlMulAdd, RodTakeUpspeed,
         RodAddTakeUpSpeedRatio, RodDragTensionSpeed, RodLine, RodAngerPostion, ReelDmgBonus, ReelOceanDmg, ReelLakeDmg,
         ReelRiverDmg, ReelNightDmg, ReelNightFallDmg, ReelLightDmg, ReelLittleDmg, ReelBigDmg, ReelDragDmg,
         ReelStunDmg, ReelStunSpeed, ReelRofiAdd, ReelCrlAdd, ReelCrlMulAdd, ReelTakeUpspeed, ReelAddTakeUpSpeedRatio,
         ReelDragTensionSpeed, ReelLine, ReelAngerPostion)
};

}  // namespace game
