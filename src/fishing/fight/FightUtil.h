// The formulas of a fight: tension, distance and hit points from the turning of the reel.
#pragma once

#include "core/fsm/FSMRule.h"
#include "fishing/fight/zq_EquipInfo.h"
#include "fishing/fight/zq_FightingInfo.h"
#include "fishing/round/TargetFishing.h"

namespace game {

struct FightUtil {
  static float SetRotCricle(float degrees);  // as turns
  static void SetTargetFishFighting();       // what holds for one fight
  static void UpdatePull(float degrees);
  static void UpdateReelTen(float degrees);
  static void UpdateReleTen();
  static void UpdateFishDist(float degrees, float weight);
  static void UpdateReelDist(float degrees, float weight);
  static void UpdateReleDist();
  static void ChangeFishHp(float degrees);
  static float UpdateDamage(float degrees);
  static void ReduceFishHp(float damage);  // by a drag or the anger skill
  static void RefeshStunDGM();

  static inline float RotCircle = 0, fequipDamage = 0, fishDefense = 0, VSROfI = 0, PVECRL = 0, PVECRLMultiple = 0,
                      ran = 0, VSTensionSpeed_loosen = 0, VSTensionSpeed_Press = 0, VSdist_TAKEUP = 0,
                      VSdist_ESCAPE = 0, tensionnum = 0;
  static inline double fCurHP = 0;  // before the last hit

  static double fCurHp() { return TargetFishing::m_fCurHP; }
  static void fCurHp(double value);  // a world boss never falls below 1
};

}  // namespace game
