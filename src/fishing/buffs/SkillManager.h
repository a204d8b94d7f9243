// What happens in a fight, as flags, and the conditions on which skills are triggered.
#pragma once

#include <string_view>

#include "engine/fields.h"

namespace game {
using namespace engine;

ENUM(ESkillManager, DontHave, Combo, UseDrag, FishAnger, FishNormal, UseSkill, UseCount_1, CRL, FishHpMoreTop,
     FishHpDottom, FishHpMoreDottom, Counter, CRLByFixedTime, FightBegin, FightBegin3Second, FightBegin1Second,
     TimeBeginToEnd, TimeFrame, OnceHPPercent, LineWarning, DistBottom)

struct SkillManager {
  static void Combo() { isCombo = true; }
  static void UnCombo() { isCombo = false; }
  static bool IsCombo() { return isCombo; }
  static void Drag() { isDrag = true; }
  static void UnDrag() { isDrag = false; }
  static bool IsDrag() { return isDrag; }
  static void Skill() { isSkill = true; }
  static void UnSkill() { isSkill = false; }
  static bool IsSkill() { return isSkill; }
  static void SkillCount() { ++isSkillCount; }
  static void UnSkillCount() { isSkillCount = 0; }
  static int IsSkillCount() { return isSkillCount; }
  static void CRL() { isCRL = true; }
  static void UnCRL() { isCRL = false; }
  static bool IsCRL() { return isCRL; }
  static void Counter() { isCounter = true; }
  static void UnCounter() { isCounter = false; }
  static bool IsCounter() { return isCounter; }

  // Many critical hits within two seconds. Each question counts a hit that still shows, so it is asked once a frame.
  static bool IsCRLNumComplete();
  static void CRLNumComplete() { isCRLNumComplete = true; }
  static void UnCRLNumComplete();  // takes effect after so many calls

  static bool Holds(ESkillManager condition);
  static bool GetAction(std::string_view condition);  // by its name

  // Damage counts only once for a condition.
  static void RestoreOnceHPPercent();
  static void RestoreDamage();

 private:
  static inline bool isCombo = false, isDrag = false, isSkill = false, isCRL = false, isCounter = false;
  static inline int isSkillCount = 0;
  static constexpr float CRLTimerOriginal = 2;
  static constexpr int CRLLimitNum = 4, RestoreTimer_Original = 10;
  static inline float CRLTimer = CRLTimerOriginal;
  static inline int CRLNum = 0, RestoreTimer = RestoreTimer_Original;
  static inline bool isCRLNumComplete = false;
};

}  // namespace game
