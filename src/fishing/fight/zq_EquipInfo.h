// What the worn set is worth in a fight.
#pragma once

#include "fishing/fight/zq_EquipAbilityInfo.h"

namespace game {

struct zq_EquipInfo {
  static inline float m_fPower = 0, m_fCrlmultiple = 0, m_fCrl = 0, m_fAngerSpeed = 0, m_fAngerDamage = 0,
                      m_fdragdamage = 0, m_fReelTakeUpSpeed = 0, m_fLineTotalLen = 0;

  static inline Ptr<zq_EquipAbilityInfo> m_lastEquipAttrSet = Ptr<zq_EquipAbilityInfo>::New();
  // Worked out anew when other equipment is worn.
  static const Ptr<zq_EquipAbilityInfo>& GetCurEquip() { return m_lastEquipAttrSet; }
  // After a change of what is worn already.
  static void ResetEquipAttrSet();
  // After a new level: the player's damage grows with it.
  static void RefreshUserDamage();
};

}  // namespace game
