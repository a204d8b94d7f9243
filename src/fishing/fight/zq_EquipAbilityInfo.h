// What the worn rod, reel, line and lure can do, each at its level, with its look and options.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/zq_PropType.h"
#include "engine/fields.h"

namespace game {
using namespace engine;

struct EquipLookData;
struct zq_PropData;

struct zq_EquipAbilityInfo {
  // Takes in an item of the set, with the look that it wears if it has one.
  void EquipProp(const Ptr<zq_PropData>& row, zq_PropType kind, const Map<std::string, std::string>& attributes,
                 const Map<std::string, std::string>& skills, int upgradeLevel, const Ptr<EquipLookData>& skin);
  void RodAndReel_OptionCtrl(bool isRod, const Map<std::string, std::string>& attributes);
  void RodAndReel_SkillCtrl(const Map<std::string, std::string>& skills);
  // The player's damage by the anger skill and by an answered jerk, against the present fish.
  float GetStunDGM();
  float GetDragDGM();

  std::string rodID, reelID, lineID, lureID;
  std::vector<std::string> listArr, listSkill;  // options and skills of rod and reel
  float LureWeightBonus = 0, LureRareBonus = 0, LureDilicious = 0;
  int LineBaseLen = 0;
  float userStunDGM = 0, userDragDGM = 0;

  int RodStar = 0, RodUpg = 0, RodBaseDmg = 0, RodBaseDmgNoUpg = 0;
  int ReelStar = 0, ReelUpg = 0, ReelBaseDmg = 0, ReelBaseDmgNoUpg = 0;
  std::string RodWaterType, ReelWaterType, RodTensionType, ReelTensionType;
  float RodLen = 0, RodCrlmultiple = 0, ReelTakeUpSpeed = 0;
  float RodRowCrlmultiple = 0;  // without its look
  float RodBaseRofi = 0, RodBaseCrl = 0, RodBaseAngerSpeed = 0, RodBaseAngerDmg = 0, RodBaseDragDmg = 0,
        RodCircleSpeed = 0;
  float ReelBaseRofi = 0, ReelBaseCrl = 0, ReelBaseAngerSpeed = 0, ReelBaseAngerDmg = 0, ReelBaseDragDmg = 0,
        ReelCircleSpeed = 0;
  // How well each does in its own water and in others, and with the tension.
  float RodMate = 0, RodMisMate = 0, RodDragTension = 0, RodPutTension = 0, RodTakeUpSpeedRatio = 0;
  float ReelMate = 0, ReelMisMate = 0, ReelDragTension = 0, ReelPutTension = 0, ReelTakeUpSpeedRatio = 0;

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
