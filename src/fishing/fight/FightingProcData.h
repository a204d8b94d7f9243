// Damage on its way from the formulas to what shows it.
#pragma once

namespace game {

struct FightingProcData {
  static inline double fDamage = 0;                                 // by reeling, since the last number
  static inline bool isCRL = false;                                 // with a critical hit among it
  static inline float fDamage_TOSKILL = 0, fSkillOrDragDamage = 0;  // the last number, and the last skill or drag
};

}  // namespace game
